using static Game.WeaponManager;

namespace Game;

/// <summary>
/// The rules for loadouts: which weapons the three classes of soldiers may carry, and which slots a large piece of gear takes up.
/// </summary>
public static class LoadoutRules
{
    public const int SLOT_PRIMARY = 0, SLOT_SECONDARY = 1, SLOT_GEAR_1 = 2, SLOT_GEAR_2 = 3, SLOT_GEAR_3 = 4;
    private const string HEAVY_MACHINE_GUNS = "重机枪", PISTOLS = "手枪";

    private static readonly string[] gear = ["GRENADES", "ANTI ARMOR", "EQUIPMENT"];
    private static readonly string[][] primary =
    [
        ["突击步枪", "限时武器", "通行证"],
        ["冲锋枪", "突击步枪", "限时武器", "通行证"],
        [HEAVY_MACHINE_GUNS, "狙击枪", "限时武器", "通行证"],
    ];
    private static readonly string[][] secondary =
    [
        [PISTOLS, "近战", "通行证", "其他2"],
        [PISTOLS, "发射器", "通行证", "其他1"],
        [PISTOLS, "发射器", "近战", "通行证"],
    ];

    /// <summary>
    /// Translates the tags by which bots and teams know weapons into the groups of the player's lists on the loadout screen.
    /// </summary>
    private static readonly Dictionary<string, string> usualGroups = new()
    {
        ["ASSAULT"] = "突击步枪", ["CLOSE QUARTERS"] = "冲锋枪", ["MARKSMAN"] = "狙击枪", ["HANDGUNS"] = PISTOLS, ["PDW"] = PISTOLS,
    };

    /// <summary>The class that the player has chosen: 1 to 3, or 0 while he has chosen none.</summary>
    public static int SoldierClass => Preferences.Get("Customs", 0);

    /// <summary>The tags of the weapons that a class may put into a slot, in the order of the menus.</summary>
    public static string[] TagsFor(WeaponSlot slot, int soldierClass) => slot switch
    {
        WeaponSlot.Primary => primary.ElementAtOrDefault(soldierClass - 1) ?? [],
        WeaponSlot.Secondary => secondary.ElementAtOrDefault(soldierClass - 1) ?? [],
        _ => gear,
    };

    /// <summary>
    /// Finds the group of the player's lists in which a weapon is shown, and adds it to the weapon's tags. So authors of mods need not know
    /// these groups.
    /// </summary>
    /// <returns>False when no list has any of the weapon's tags. The weapon is then shown among those that can do the same.</returns>
    public static bool FindPlace(WeaponEntry entry)
    {
        string[][] groups = entry.slot switch { WeaponSlot.Primary => primary, WeaponSlot.Secondary => secondary, _ => [gear] };
        if (Place())
            return true;
        var own = entry.tags;
        WeaponManager.AssignAutomaticTag(entry);
        entry.tags = [.. entry.tags, .. own];
        Place();
        return own.Length == 0;

        bool Place()
        {
            if (entry.tags.Any(tag => groups.Any(group => group.Contains(tag))))
                return true;
            if (Array.Find(entry.tags, tag => usualGroups.TryGetValue(tag, out var group) && groups.Any(known => known.Contains(group))) is not { } usual)
                return false;
            entry.tags = [usualGroups[usual], .. entry.tags];
            return true;
        }
    }

    /// <summary>The name of the list on the loadout screen in which a weapon stands, as authors of mods write it in the weapon's tags.</summary>
    public static string ListOf(WeaponEntry entry) => usualGroups.FirstOrDefault(group => group.Value == entry.tags[0]).Key ?? entry.tags[0];

    /// <summary>All weapons that a class may put into a slot. A player who has not chosen one gets the first.</summary>
    public static List<WeaponEntry> Candidates(WeaponSlot slot, int soldierClass)
    {
        if (slot is WeaponSlot.Gear or WeaponSlot.LargeGear)
            return instance.allWeapons.FindAll(entry => entry.slot is WeaponSlot.Gear or WeaponSlot.LargeGear);
        var tags = TagsFor(slot, soldierClass);
        var found = new List<WeaponEntry>();
        foreach (var entry in instance.allWeapons)
        {
            var kind = Array.Find(entry.tags, tags.Contains);
            if (kind is null)
                continue;
            if (slot == WeaponSlot.Secondary && kind == PISTOLS)
                found.Insert(0, entry);
            else if (kind == HEAVY_MACHINE_GUNS && found.Count > 0)
                found.Insert(1, entry);
            else
                found.Add(entry);
        }
        return found;
    }

    /// <summary>Whether the player finds this weapon in his lists and may take it along.</summary>
    public static bool IsAvailable(WeaponEntry entry) => IsListed(entry) && !IsToBeWon(entry);

    /// <summary>Whether this weapon is a prize of the league that the player has not won yet.</summary>
    public static bool IsToBeWon(WeaponEntry entry) => entry.IsSuperMacth && !SuperMacthMangger.GetMacthWeapon(entry.name);

    /// <summary>Whether the player's level is too low for this weapon, and he has not earned it by advertisements either.</summary>
    public static bool IsToBeEarned(WeaponEntry entry) => RunForever.ins.EnableADReward && ActorManager.instance.playerLevel < entry.unlockLevel
        && ConfigDyncmicClient.ins.WillWatchAD(entry.name) && !RunForever.GetHasWatchAD(entry.name) && !RunForever.HasTimesLimitUp(entry.name);

    /// <summary>
    /// Whether the player's lists show this weapon: his team has it, or the match gives him all weapons. In the menu, the match that is
    /// being set up there counts.
    /// </summary>
    public static bool IsListed(WeaponEntry entry)
    {
        if (entry.hidden)
            return false;
        var (hasAll, team) = InstantActionMaps.instance is { IsAlive: true } page ? (page.GivesAllWeapons, page.PlayerTeam)
            : (GameManager.GameParameters().playerHasAllWeapons, GameManager.PlayerTeam());
        return hasAll || team is not (0 or 1) || GameManager.instance.teamInfo.team[team].IsWeaponEntryAvailable(entry);
    }

    /// <summary>Whether this weapon takes up two slots when it is carried as gear. Large gear does, and so do primary weapons.</summary>
    public static bool IsLarge(WeaponEntry? entry) => entry?.slot is WeaponSlot.Primary or WeaponSlot.LargeGear;

    /// <summary>Puts a weapon into one of the five slots. A large piece of gear goes into the second slot for gear and empties the third.</summary>
    public static void Put(LoadoutSet loadout, int slot, WeaponEntry? entry)
    {
        switch (slot)
        {
            case SLOT_PRIMARY: loadout.primary = entry; break;
            case SLOT_SECONDARY: loadout.secondary = entry; break;
            case SLOT_GEAR_1 when IsLarge(entry):
                loadout.gear1 = loadout.gear2 is not null && !IsLarge(loadout.gear2) ? loadout.gear2 : loadout.gear3;
                (loadout.gear2, loadout.gear3) = (entry, null);
                break;
            case SLOT_GEAR_1: loadout.gear1 = entry; break;
            case SLOT_GEAR_2 or SLOT_GEAR_3 when IsLarge(entry): (loadout.gear2, loadout.gear3) = (entry, null); break;
            case SLOT_GEAR_2: loadout.gear2 = entry; break;
            case SLOT_GEAR_3: loadout.gear3 = entry; break;
        }
    }

    public static WeaponEntry? InSlot(LoadoutSet loadout, int slot) => slot switch
    {
        SLOT_PRIMARY => loadout.primary,
        SLOT_SECONDARY => loadout.secondary,
        SLOT_GEAR_1 => loadout.gear1,
        SLOT_GEAR_2 => loadout.gear2,
        _ => loadout.gear3,
    };
}

/*
 * Sorts the weapons that bots may use into lists by slot and by team, and draws from them at
 * random to suit a loadout strategy. SetupAiWeaponEntries has to run first and again whenever the
 * permitted weapons change, since the getters and CanBeUsedByAi read only these lists. While a
 * list is empty, its getter returns null.
 */
using static Game.WeaponManager.WeaponEntry;

namespace Game;

/// <summary>What the bots of each side may carry, and how they choose from it.</summary>
public sealed partial class WeaponManager
{
    /// <summary>
    /// The index is the team, 0 or 1. Gear of either size is in aiAllGear and again in the list for
    /// its size.
    /// </summary>
    private readonly List<WeaponEntry>[] aiPrimary = [[], []], aiSecondary = [[], []], aiAllGear = [[], []], aiSmallGear = [[], []], aiLargeGear = [[], []];

    /// <summary>Updates the lists of weapons that bots may carry.</summary>
    public void SetupAiWeaponEntries(List<WeaponEntry> entries)
    {
        // Emptied first, so that a repeated call does not enter weapons twice.
        foreach (var lists in new[] { aiPrimary, aiSecondary, aiAllGear, aiSmallGear, aiLargeGear })
            foreach (var list in lists)
                list.Clear();
        var game = GameManager.instance;
        for (var team = 0; team < 2; team++)
            foreach (var entry in entries)
            {
                // The zombie condition binds only team 1, and only in zombie mode; team 0 keeps
                // its full choice.
                if (!entry.usableByAi || !game.teamInfo.team[team].IsWeaponEntryAvailable(entry) || team == 1 && game.isZombieMode && !entry.canUseByZombie)
                    continue;
                ListOf(entry.slot)[team].Add(entry);
                if (entry.slot is WeaponSlot.Gear or WeaponSlot.LargeGear)
                    (entry.slot == WeaponSlot.Gear ? aiSmallGear : aiLargeGear)[team].Add(entry);
            }
    }

    public static bool CanBeUsedByAi(WeaponEntry entry, int team) => instance.ListOf(entry.slot)[team].Contains(entry);

    public static WeaponEntry? GetAiWeaponPrimary(AiActorController.LoadoutPickStrategy strategy, int team) => GetAiEntry(instance.aiPrimary[team], strategy);
    public static WeaponEntry? GetAiWeaponSecondary(AiActorController.LoadoutPickStrategy strategy, int team) => GetAiEntry(instance.aiSecondary[team], strategy);
    public static WeaponEntry? GetAiWeaponAllGear(AiActorController.LoadoutPickStrategy strategy, int team) => GetAiEntry(instance.aiAllGear[team], strategy);
    public static WeaponEntry? GetAiWeaponSmallGear(AiActorController.LoadoutPickStrategy strategy, int team) => GetAiEntry(instance.aiSmallGear[team], strategy);
    public static WeaponEntry? GetAiWeaponLargeGear(AiActorController.LoadoutPickStrategy strategy, int team) => GetAiEntry(instance.aiLargeGear[team], strategy);

    /// <summary>
    /// Both gear slots fall to the default case, so CanBeUsedByAi finds large gear too.
    /// </summary>
    private List<WeaponEntry>[] ListOf(WeaponSlot slot) => slot switch
    {
        WeaponSlot.Primary => aiPrimary,
        WeaponSlot.Secondary => aiSecondary,
        _ => aiAllGear,
    };

    /// <summary>
    /// Picks a weapon that fits the strategy in kind and distance, else one that fits in kind, else any. The search begins at a random place in the
    /// list.
    /// </summary>
    private static WeaponEntry? GetAiEntry(List<WeaponEntry> entries, AiActorController.LoadoutPickStrategy strategy)
    {
        if (entries.Count == 0)
            return null;
        var start = Dice.Game.Range(0, entries.Count);
        var second = entries[start];
        for (var i = 0; i < entries.Count; i++)
        {
            // Wraps round the end: with 5 entries and start 3, the order is 3, 4, 0, 1, 2.
            var entry = entries[(start + i) % entries.Count];
            if (strategy.type != LoadoutType.Normal && strategy.type != entry.type)
                continue;
            if (strategy.distance == Distance.Any || entry.distance == Distance.Any || entry.distance == strategy.distance)
                return entry;
            // Right kind but wrong distance: kept in case nothing better follows. Each later one
            // replaces it, so the last one found is returned.
            second = entry;
        }
        return second;
    }
}

namespace Game;

/// <summary>The groups in which menus show weapons.</summary>
public sealed partial class WeaponManager
{
    public static List<WeaponEntry> GetWeaponByTag(string tag) =>
        [.. from entry in instance.allWeapons from own in entry.tags where own.Length > 0 && own == tag select entry];

    /// <summary>
    /// Groups the weapons of one slot, or of all, by their tags. Official tags come first, even those without weapons; the others follow in the order
    /// in which they are found.
    /// </summary>
    public static Dictionary<string, List<WeaponEntry>> GetWeaponTagDictionary(WeaponSlot slot, List<string> officialTags, out List<string> sortedTags, bool allSlots)
    {
        List<WeaponEntry> entries = allSlots ? [.. instance.allWeapons] : GetWeaponEntriesOfSlot(slot);
        if (!allSlots && slot == WeaponSlot.Gear)
            entries.AddRange(GetWeaponEntriesOfSlot(WeaponSlot.LargeGear));
        sortedTags = [.. officialTags];
        var groups = new Dictionary<string, List<WeaponEntry>>();
        foreach (var entry in entries)
            foreach (var tag in entry.tags)
            {
                var key = tag.ToUpperInvariant();
                if (key.Length == 0)
                    continue;
                if (!groups.TryGetValue(key, out var group))
                    groups[key] = group = [];
                group.Add(entry);
                if (!sortedTags.Contains(key))
                    sortedTags.Add(key);
            }
        foreach (var tag in sortedTags)
            groups.TryAdd(tag, []);
        return groups;
    }

    /// <summary>Gives a weapon the tags that follow from what it can do.</summary>
    public static void AssignAutomaticTag(WeaponEntry entry)
    {
        if (!entry.prefab || entry.prefab.Get<Weapon>() is not { IsAlive: true } weapon)
            return;
        var configuration = weapon.configuration;
        var projectile = configuration.projectilePrefab ? configuration.projectilePrefab.Get<Projectile>() : null;
        var tag = entry.slot switch
        {
            WeaponSlot.Gear or WeaponSlot.LargeGear => projectile switch { GrenadeProjectile => "GRENADES", ExplodingProjectile => "ANTI ARMOR", _ => "EQUIPMENT" },
            WeaponSlot.Secondary => configuration.auto ? "PDW" : "HANDGUNS",
            WeaponSlot.Primary => configuration.projectilesPerShot >= 2 ? "CLOSE QUARTERS" : configuration.auto ? "ASSAULT" : "MARKSMAN",
            _ => "UNTAGGED",
        };
        var isGear = entry.slot is WeaponSlot.Gear or WeaponSlot.LargeGear;
        entry.tags = isGear || configuration.loud ? [tag] : [tag, "STEALTH"];
        Log.Trace(entry.prefab.Name);
    }
}

/*
 * Answers what a team has learned and turns that into its equipment for a battle. The class holds
 * no state: everything is read from and written to the cached campaign state, which must exist
 * before any call. GenerateTeamInfo keeps the groups whose technology is known, then adds their
 * weapons and picks one vehicle and one turret per slot.
 */
namespace Game;

/// <summary>Knows which team has which technologies, and what they give it in battle.</summary>
public static class TechManager
{
    private static TechStatus Status(int team) => CampaignBase.cachedState!.teamTechStatus[team];

    public static void UnlockTechId(int team, string techId) => Status(team).AddTechId(techId);
    public static void UnlockEntry(int team, TechTreeEntry entry) => UnlockTechId(team, entry.techId);
    /// <summary>
    /// A null or empty id counts as unlocked, which is how groups without a technology are
    /// available from the start.
    /// </summary>
    public static bool IsTechIdUnlocked(int team, string? techId) => Status(team).HasTechId(techId);
    public static bool IsEntryUnlocked(int team, TechTreeEntry entry) => IsTechIdUnlocked(team, entry.techId);
    /// <summary>
    /// A tree without entries counts as completed.
    /// </summary>
    public static bool IsTechTreeCompleted(int team, TechTree tree) => tree.entries.TrueForAll(entry => IsEntryUnlocked(team, entry));

    public static TeamInfo GenerateTeamInfo(int team, CampaignTeamPrefabs teamPrefabs)
    {
        var info = new TeamInfo();
        // Weapons add up across groups, and a name that finds no weapon is skipped.
        foreach (var name in teamPrefabs.weaponGroups.Where(group => IsTechIdUnlocked(team, group.techId)).SelectMany(group => group.weaponEntryNames))
            if (WeaponManager.GetWeaponEntryByName(name) is { } weapon)
                info.AddWeaponEntry(weapon);
        // Vehicles compete for their slot: of two entries with priorities 1 and 3, only the second
        // is set. An empty name can win as well, and then puts the usual vehicle into the slot. A
        // slot that no known group mentions isn't set here.
        foreach (var vehicle in Best(teamPrefabs.vehicleGroups.Where(group => IsTechIdUnlocked(team, group.techId)).SelectMany(group => group.entries), entry => entry.slot, entry => entry.priority))
            info.SetVehicle(vehicle.slot, vehicle.vehicleName.Length > 0 ? ModManager.GetVehiclePrefabByName(vehicle.vehicleName) : ActorManager.DefaultVehicle(vehicle.slot));
        foreach (var turret in Best(teamPrefabs.turretGroups.Where(group => IsTechIdUnlocked(team, group.techId)).SelectMany(group => group.entries), entry => entry.slot, entry => entry.priority))
            info.SetTurret(turret.slot, turret.turretName.Length > 0 ? ModManager.GetTurretPrefabByName(turret.turretName) : ActorManager.DefaultTurret(turret.slot));
        return info;
    }

    /// <summary>For each slot, the entry with the highest priority; among equal ones, the first.</summary>
    private static IEnumerable<T> Best<T, TSlot>(IEnumerable<T> entries, Func<T, TSlot> slot, Func<T, int> priority) where T : class =>
        entries.GroupBy(slot).Select(rivals => rivals.MaxBy(priority)!);
}

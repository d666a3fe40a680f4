/*
 * Collects a team's weapons, vehicles, turrets and skin; a new instance has no weapons, and null
 * for the skin and each template.
 */
namespace Game;

/// <summary>What one team fights with.</summary>
public sealed class TeamInfo
{
    public readonly HashSet<WeaponManager.WeaponEntry> availableWeapons = [];
    /// <summary>One template for each kind, or none.</summary>
    public readonly Dictionary<VehicleSpawner.VehicleSpawnType, SceneObject?> vehiclePrefab =
        Enum.GetValues<VehicleSpawner.VehicleSpawnType>().ToDictionary(type => type, _ => (SceneObject?)null);
    /// <summary>
    /// Each declared type is a key from the start, so looking one up succeeds and null means no
    /// template.
    /// </summary>
    public readonly Dictionary<TurretSpawner.TurretSpawnType, SceneObject?> turretPrefab =
        Enum.GetValues<TurretSpawner.TurretSpawnType>().ToDictionary(type => type, _ => (SceneObject?)null);
    public ActorSkin? skin;

    public bool IsWeaponEntryAvailable(WeaponManager.WeaponEntry entry) => availableWeapons.Contains(entry);
}

namespace Game;

/// <summary>Brings vehicles into the match.</summary>
[Proxy("VehicleSpawner")]
public static class VehicleSpawnerProxy
{
    extension(VehicleSpawner self) { public bool HasAvailableVehicle() => self.HasAvailableVehicle(); }

    /// <summary>The template of a side's vehicle of this type; nil if it has none.</summary>
    public static SceneObject? GetPrefab(WTeam team, VehicleSpawner.VehicleSpawnType type) => VehicleSpawner.GetPrefab((int)team, type);
}

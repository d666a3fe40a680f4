namespace Game;

/// <summary>Brings vehicles into the match.</summary>
[Proxy("VehicleSpawner")]
public static class VehicleSpawnerProxy
{
    extension(VehicleSpawner self) { public bool HasAvailableVehicle() => self.HasAvailableVehicle(); }

    /// <summary>The vehicle that a side has of this type.</summary>
    public static SceneObject? GetPrefab(WTeam team, VehicleSpawner.VehicleSpawnType type) => GameManager.instance.teamInfo.team[(int)team].vehiclePrefab.GetValueOrDefault(type);
}

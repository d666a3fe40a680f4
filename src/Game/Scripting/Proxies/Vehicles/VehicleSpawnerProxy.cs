namespace Game;

/// <summary>Brings vehicles into the match.</summary>
[Proxy("VehicleSpawner")]
public static class VehicleSpawnerProxy
{
    extension(VehicleSpawner self) { public bool HasAvailableVehicle() => self.HasAvailableVehicle(); }

    /// <summary>What a side drives of that kind.</summary>
    public static SceneObject? GetPrefab(WTeam team, VehicleSpawner.VehicleSpawnType type) => GameManager.instance.teamInfo.team[(int)team].vehiclePrefab.GetValueOrDefault(type);
}

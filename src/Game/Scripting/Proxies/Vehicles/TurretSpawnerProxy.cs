namespace Game;

/// <summary>
/// A place with a fixed weapon, such as a machine gun. Each side has its own there; the one of the side that holds the point can be used.
/// </summary>
[Proxy("TurretSpawner")]
public static class TurretSpawnerProxy
{
    extension(TurretSpawner self) { public Vehicle? activeTurret => self.GetActiveTurret(); }

    public static SceneObject? GetPrefab(WTeam team, TurretSpawner.TurretSpawnType type) => GameManager.instance.teamInfo.team[(int)team].turretPrefab.GetValueOrDefault(type);
}

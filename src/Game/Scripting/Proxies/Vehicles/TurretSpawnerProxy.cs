namespace Game;

/// <summary>A place with a fixed weapon for each side.</summary>
[Proxy("TurretSpawner")]
public static class TurretSpawnerProxy
{
    extension(TurretSpawner self) { public Vehicle? activeTurret => self.GetActiveTurret(); }

    public static SceneObject? GetPrefab(WTeam team, TurretSpawner.TurretSpawnType type) => GameManager.instance.teamInfo.team[(int)team].turretPrefab.GetValueOrDefault(type);
}

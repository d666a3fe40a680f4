namespace Game;

/// <summary>Sets up a fixed weapon for each team and mans the one of the owner.</summary>
public sealed class TurretSpawner : Component
{
    public enum TurretSpawnType { MachineGun, AntiTank, AntiAir }

    public TurretSpawnType typeToSpawn;
    public SpawnPoint? spawnPoint;

    public void SpawnTurrets() { }
    public void ActivateTurret(int team) { }
}

namespace Game;

/// <summary>Sets up a fixed weapon for each team and mans the one of the owner.</summary>
public sealed class TurretSpawner : Component
{
    public enum TurretSpawnType { MachineGun, AntiTank, AntiAir }

    public TurretSpawnType typeToSpawn;
    public SpawnPoint? spawnPoint;

    /// <summary>Some spawn point looks after it.</summary>
    public bool hasAssignedSpawn;
    /// <summary>One for each team.</summary>
    public readonly Vehicle?[] spawnedTurret = new Vehicle?[2];

    public void SpawnTurrets() { }
    public Vehicle? GetActiveTurret() => null;
    public void ActivateTurret(int team) { }
}

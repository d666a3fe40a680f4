namespace Game;

/// <summary>A fixed weapon is ready for those who hold its point.</summary>
public readonly record struct TurretActivated(Vehicle Turret, TurretSpawner Spawner);

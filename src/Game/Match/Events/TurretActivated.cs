namespace Game;

/// <summary>A fixed weapon is ready for the side that holds its point.</summary>
public readonly record struct TurretActivated(Vehicle Turret, TurretSpawner Spawner);

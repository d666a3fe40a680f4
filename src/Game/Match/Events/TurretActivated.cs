namespace Game;

/// <summary>A fixed weapon was switched on for the side that holds its point.</summary>
public readonly record struct TurretActivated(Vehicle Turret, TurretSpawner Spawner);

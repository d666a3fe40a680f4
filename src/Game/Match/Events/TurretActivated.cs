namespace Game;

/// <summary>A turret is ready for the side that holds its point.</summary>
public readonly record struct TurretActivated(Vehicle Turret, TurretSpawner Spawner);

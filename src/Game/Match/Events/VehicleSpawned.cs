namespace Game;

/// <summary>A vehicle or a fixed weapon came into the match. Some have no spawner.</summary>
public readonly record struct VehicleSpawned(Vehicle Vehicle, VehicleSpawner? Spawner);

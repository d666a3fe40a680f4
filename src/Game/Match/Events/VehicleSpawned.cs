namespace Game;

/// <summary>A vehicle or a turret came into the match. The spawner is null for those that came without one.</summary>
public readonly record struct VehicleSpawned(Vehicle Vehicle, VehicleSpawner? Spawner);

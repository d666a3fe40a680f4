namespace Game;

/// <summary>A vehicle came into the match. Scripts and modes bring some without a spawner.</summary>
public readonly record struct VehicleSpawned(Vehicle Vehicle, VehicleSpawner? Spawner);

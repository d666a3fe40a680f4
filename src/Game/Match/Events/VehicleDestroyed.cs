namespace Game;

/// <summary>A vehicle is a wreck.</summary>
public readonly record struct VehicleDestroyed(Vehicle Vehicle, Actor? Killer);

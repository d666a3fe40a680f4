namespace Game;

/// <summary>A vehicle was destroyed.</summary>
public readonly record struct VehicleDestroyed(Vehicle Vehicle, Actor? Killer);

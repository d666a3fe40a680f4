namespace Game;

/// <summary>Somebody left his seat in a vehicle, alive or dead.</summary>
public readonly record struct VehicleLeft(Vehicle Vehicle, Seat Seat, Actor Actor);

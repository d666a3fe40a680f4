namespace Game;

/// <summary>Somebody took a seat in a vehicle.</summary>
public readonly record struct VehicleBoarded(Vehicle Vehicle, Seat Seat, Actor Actor);

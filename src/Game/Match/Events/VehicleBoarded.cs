namespace Game;

/// <summary>Somebody took a seat.</summary>
public readonly record struct VehicleBoarded(Vehicle Vehicle, Seat Seat, Actor Actor);

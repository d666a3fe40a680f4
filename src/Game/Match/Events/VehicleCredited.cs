namespace Game;

/// <summary>Somebody gets the credit for a vehicle that burns or is destroyed.</summary>
public readonly record struct VehicleCredited(Actor Actor, Vehicle Vehicle, bool IsOnlyDisabled);

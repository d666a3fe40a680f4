namespace Game;

/// <summary>The player has used a repair tool on a vehicle, whether that changed anything or not.</summary>
public readonly record struct PlayerMendedVehicle(Vehicle Vehicle);

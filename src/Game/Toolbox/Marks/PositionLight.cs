namespace Game;

/// <summary>Marks a lamp that shows where a vehicle is.</summary>
public sealed class PositionLight : Component;

namespace Game;

/// <summary>Marks a lamp that shows a position.</summary>
public sealed class PositionLight : Component;

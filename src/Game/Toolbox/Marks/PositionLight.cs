namespace Game;

/// <summary>Marks a lamp that shows where a vehicle is.</summary>
[ForAuthors("Marks")]
public sealed class PositionLight : Component;

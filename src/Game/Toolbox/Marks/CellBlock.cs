namespace Game;

/// <summary>Marks a block of a level's cells.</summary>
public sealed class CellBlock : Component;

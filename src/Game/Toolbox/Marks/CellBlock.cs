namespace Game;

/// <summary>Marks a block of a level's cells.</summary>
[ForAuthors("Marks")]
public sealed class CellBlock : Component;

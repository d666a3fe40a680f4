namespace Game;

/// <summary>An author's note: this object is a block of the cells into which he has divided the level.</summary>
[ForAuthors("Marks")]
public sealed class CellBlock : Component;

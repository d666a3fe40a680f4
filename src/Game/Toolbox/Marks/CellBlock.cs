namespace Game;

/// <summary>Has no effect in the game. Authors who have divided a level into cells mark a block of them with it.</summary>
[ForAuthors("Marks")]
public sealed class CellBlock : Component;

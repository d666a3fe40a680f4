namespace Game;

/// <summary>Has no effect in the game. Authors mark the lamps with it that show others where a vehicle is.</summary>
[ForAuthors("Marks")]
public sealed class PositionLight : Component;

namespace Game;

/// <summary>Has no effect in the game. Authors mark figures with it that move only in films.</summary>
[ForAuthors("Marks")]
public sealed class TestCinematicActor : Component;

namespace Game;

/// <summary>Marks somebody whom only films move.</summary>
[ForAuthors("Marks")]
public sealed class TestCinematicActor : Component;

namespace Game;

/// <summary>Marks somebody whom only films move.</summary>
public sealed class TestCinematicActor : Component;

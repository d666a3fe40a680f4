namespace Game;

/// <summary>Marks somebody in a test scene who is moved by films alone.</summary>
public sealed class TestCinematicActor : Component;

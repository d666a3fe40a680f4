namespace Game;

/// <summary>An author's note: only films move this figure.</summary>
[ForAuthors("Marks")]
public sealed class TestCinematicActor : Component;

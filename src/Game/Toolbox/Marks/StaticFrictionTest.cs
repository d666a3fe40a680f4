namespace Game;

/// <summary>Has no effect in the game. Authors mark objects with it whose friction they want to test.</summary>
[ForAuthors("Marks")]
public sealed class StaticFrictionTest : Component;

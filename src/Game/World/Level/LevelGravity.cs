namespace Game;

/// <summary>
/// Gives a level a gravity of its own. Put it into the scene of a level in a pack. It does nothing in a mutator, which begins too late for
/// it and can set <c>Physics.gravity</c> instead.
/// </summary>
[ForAuthors("Levels")]
public sealed class LevelGravity : Component
{
    /// <summary>The gravity, in metres per second squared.</summary>
    public Vector3 gravity = new(0, -9.81f, 0);
}

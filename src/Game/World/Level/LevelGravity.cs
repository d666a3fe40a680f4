namespace Game;

/// <summary>Gives a level a gravity of its own. It counts in the scene of a pack; a mutator comes too late for it, and has <c>Physics.gravity</c>.</summary>
[ForAuthors("Levels")]
public sealed class LevelGravity : Component
{
    /// <summary>Metres a second squared.</summary>
    public Vector3 gravity = new(0, -9.81f, 0);
}

namespace Game;

/// <summary>Gives a level a gravity of its own.</summary>
public sealed class LevelGravity : Component
{
    public Vector3 gravity = new(0, -9.81f, 0);
}

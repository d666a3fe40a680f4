namespace Game;

/// <summary>The oldest build of the game that a content pack can be played with.</summary>
public sealed class RequireGameVersion : Component
{
    public int version = 21;
}

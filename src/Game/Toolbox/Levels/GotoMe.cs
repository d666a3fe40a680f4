namespace Game;

/// <summary>Marks a place for one team.</summary>
public sealed class GotoMe : Component
{
    public int team;
}

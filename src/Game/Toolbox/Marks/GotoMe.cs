namespace Game;

/// <summary>Marks a place where one team is to go.</summary>
[ForAuthors("Marks")]
public sealed class GotoMe : Component
{
    public int team;
}

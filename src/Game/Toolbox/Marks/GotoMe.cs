namespace Game;

/// <summary>An author's note: one team is to go to this place.</summary>
[ForAuthors("Marks")]
public sealed class GotoMe : Component
{
    public int team;
}

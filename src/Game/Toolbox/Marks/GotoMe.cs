namespace Game;

/// <summary>Has no effect in the game. Authors mark a place with it to which one team should go.</summary>
[ForAuthors("Marks")]
public sealed class GotoMe : Component
{
    public int team;
}

namespace Game;

/// <summary>What the two teams of a match fight with.</summary>
public sealed class GameInfoContainer(TeamInfo team0, TeamInfo team1)
{
    public const int TEAM_EAGLE = 0, TEAM_TOLVAN = 1;

    public readonly TeamInfo[] team = [team0, team1];

    public GameInfoContainer() : this(new TeamInfo(), new TeamInfo()) { }
}

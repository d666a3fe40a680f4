/*
 * Keeps one TeamInfo per side and hands each load request on to both, in index order.
 */
namespace Game;

/// <summary>The weapons, vehicles and skins of both teams of a match.</summary>
public sealed class GameInfoContainer(TeamInfo team0, TeamInfo team1)
{
    public const int TEAM_EAGLE = 0, TEAM_TOLVAN = 1;

    /// <summary>
    /// The index is the team number, matching the constants above; entries can still be replaced,
    /// although the array can't.
    /// </summary>
    public readonly TeamInfo[] team = [team0, team1];

    public GameInfoContainer() : this(new TeamInfo(), new TeamInfo()) { }

    /// <summary>
    /// Builds a new container at each read, so keep the result to go on working with the same one.
    /// </summary>
    public static GameInfoContainer Default => new(TeamInfo.Default, TeamInfo.Default);

    public void LoadOfficial()
    {
        Log.Info("Load official team info");
        foreach (var info in team)
            info.LoadOfficial();
    }

    public void AdditiveLoadSingleMod(ModInformation mod)
    {
        Log.Info("Load mod team info: " + mod.title);
        for (var i = 0; i < team.Length; i++)
            team[i].AdditiveLoadSingleMod(mod, i);
    }
}

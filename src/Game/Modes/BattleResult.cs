namespace Game;

/// <summary>The result of the last battle. The campaign reads it after the level is gone.</summary>
public sealed class BattleResult
{
    public const int DRAW = -1;

    /// <summary>The result of the last battle; null while one runs, or once somebody has taken it.</summary>
    public static BattleResult? latest;

    public int winningTeam = DRAW;
    /// <summary>Whether the mode counted battalions. If not, the campaign only asks who won.</summary>
    public bool gameModeSupportsBattalions;
    public int[] remainingBattalions = new int[2];

    public static void SetWinner(int winningTeam)
    {
        latest = new BattleResult { winningTeam = winningTeam };
        MatchEvents.Raise(new MatchWon(winningTeam));
    }

    public static void AppendBattalionResult(int team0Battalions, int team1Battalions)
    {
        latest ??= new BattleResult();
        latest.gameModeSupportsBattalions = true;
        latest.remainingBattalions = [team0Battalions, team1Battalions];
    }

    /// <summary>Stores who has won a battle of battalions. The loser has no battalion left, whatever was still in the field.</summary>
    internal static void SetWinner(int winningTeam, int team0Battalions, int team1Battalions)
    {
        latest = new BattleResult { winningTeam = winningTeam };
        AppendBattalionResult(team0Battalions, team1Battalions);
        latest.remainingBattalions[1 - winningTeam] = 0;
        MatchEvents.Raise(new MatchWon(winningTeam));
    }

    public static bool HasResult() => latest is not null;
    public static void PopResult() => latest = null;

    [ResetsStatics]
    private static void Reset() => latest = null;
}

namespace Game;

/// <summary>How the last battle ended; the campaign reads it after the level is gone.</summary>
public sealed class BattleResult
{
    public static BattleResult? latest;

    public int winningTeam;
    public int battalionSupport;
    public int[] remainingBattalions = new int[2];

    public static void SetWinner(int winningTeam)
    {
        latest = new BattleResult { winningTeam = winningTeam };
        MatchEvents.Raise("win", ("team", winningTeam));
    }

    [ResetsStatics]
    private static void Reset() => latest = null;
}

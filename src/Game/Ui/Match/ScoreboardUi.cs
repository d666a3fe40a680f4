namespace Game;

/// <summary>The table of all soldiers with what they did.</summary>
public static class ScoreboardUi
{
    public enum ActiveScoreboardUI { Scoreboard, Objective, None }

    public static ActiveScoreboardUI activeScoreboardType;

    public static bool IsOpen() => false;
    public static void AddEntryForActor(Actor actor) { }

    [ResetsStatics]
    private static void Reset() => activeScoreboardType = ActiveScoreboardUI.Scoreboard;
}

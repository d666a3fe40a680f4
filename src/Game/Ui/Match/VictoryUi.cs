namespace Game;

/// <summary>The end of a match.</summary>
public sealed class VictoryUi : Component
{
    public static VictoryUi? instance;

    /// <param name="allowContinueBattle">The battle may go on behind the screen.</param>
    public static void EndGame(int winner, bool allowContinueBattle) { }
    public static bool GameHasEnded() => false;
    public static void FadeInVictoryGraphics() { }
}

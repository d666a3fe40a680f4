namespace Game;

/// <summary>The end of a match.</summary>
public static class VictoryUi
{
    /// <param name="allowContinueBattle">The battle may go on behind the screen.</param>
    public static void EndGame(int winner, bool allowContinueBattle) { }
    public static void FadeInVictoryGraphics() { }
}

namespace Game;

/// <summary>How a match ends, and what follows it.</summary>
public sealed partial class GameManager
{
    /// <summary>How far the match has come. To ask whether it is decided or over, use <see cref="HasWinner"/> and <see cref="gameOver"/>.</summary>
    public static MatchStage stage;
    public static bool HasWinner => stage > MatchStage.Fighting;
    public static bool gameOver => stage == MatchStage.Over;
    /// <summary>Whether the flying saucer was shot down in this match. If the player then wins on the coast, headquarters calls him.</summary>
    public static bool triggeredUfo;
    private bool restartArmed;

    /// <summary>Called by the victory screen: ends the match, unless the battle goes on behind the screen. Always returns true.</summary>
    public static bool OnWin(int winner, bool continueNeverendingBattle)
    {
        if (!continueNeverendingBattle)
        {
            stage = MatchStage.Over;
            KillIndicatorUi.Hide();
            KillCamera.Hide();
        }
        if (triggeredUfo && !IsInCustomLevel() && Scenes.Active.Name.ToLowerInvariant() is "coastline" or "sence_00"
            && GameModeBase.instance is PointMatch or BattleMode && winner == 0 && PlayerTeam() == 0)
        {
            WeaponManager.UnlockSecretWeapon();
            if (!continueNeverendingBattle)     // the call leads out of the match
                instance.Schedule(nameof(CoastlineHqCall), instance.CoastlineHqCall, 7);
        }
        return true;
    }

    private void KeepForCampaign(MatchWon victory) => CampaignBase.KeepResult(BattleResult.latest);

    public void CoastlineHqCall() => Make(hqCallPrefab);

    /// <summary>Plays the same match again. It goes through the menu, so that nothing of the old match is left.</summary>
    public static void RestartLevel()
    {
        if (!IsIngame())
            return;
        if (PackScene.IsOpen)
        {
            PackScene.Begin();
            return;
        }
        instance.restartArmed = true;
        Scenes.Load(MENU);
    }
}

namespace Game;

/// <summary>How a match ends, and what follows it.</summary>
public sealed partial class GameManager
{
    /// <summary>Somebody has won, and the battle does not go on.</summary>
    public static bool gameOver;
    /// <summary>The player woke something that had better slept.</summary>
    public static bool triggeredUfo;
    private bool restartArmed;

    /// <summary>Called by the victory screen.</summary>
    public static bool OnWin(int winner, bool continueNeverendingBattle)
    {
        if (!continueNeverendingBattle)
        {
            gameOver = true;
            KillIndicatorUi.Hide();
            KillCamera.Hide();
        }
        if (triggeredUfo && !IsInCustomLevel() && Scenes.Active.Name.ToLowerInvariant() is "coastline" or "sence_00"
            && GameModeBase.instance && GameModeBase.instance.gameModeType is GameModeType.PointMatch or GameModeType.Battalion
            && winner == 0 && PlayerTeam() == 0)
        {
            instance.Schedule(nameof(CoastlineHqCall), instance.CoastlineHqCall, 7);
            WeaponManager.UnlockSecretWeapon();
        }
        return true;
    }

    private void KeepForCampaign(MatchWon victory) => CampaignBase.KeepResult(BattleResult.latest);

    public void CoastlineHqCall() => Make(hqCallPrefab);

    /// <summary>Plays the same match again; the way leads through the menu, so that nothing of the old one is left.</summary>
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
        Scenes.Load(menu);
    }
}

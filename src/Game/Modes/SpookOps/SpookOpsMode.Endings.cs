/*
 * Ends the night in delayed steps. EndGame stops the wave routines and records the winner; the
 * screen darkens after 2 s, ShowEndScreen fills the panel after 4 s, and ShowEndText reveals the
 * figures after 5.5 s. Once the panel is active, OnFrame lets Return restart the level.
 */
namespace Game;

/// <summary>Ends the haunted night, after the seventh wave or when the player dies.</summary>
public sealed partial class SpookOpsMode
{
    private const float END_SHADE = 0.7f;

    public SceneObject? gameEndPanel;
    public Text? gameEndTitle, gameEndText;
    [State] public bool gameWon;
    public bool gameOver => GameManager.HasWinner;
    /// <summary>
    /// FadeScreen changes from the intro's fade to the final shade as soon as this has been
    /// started.
    /// </summary>
    private TimedAction fadeOutEndScreenAction = new(1);

    private void EndGame(bool won)
    {
        gameWon = won;
        GameManager.stage = MatchStage.Ending;
        StopRoutines();
        // If the player dies within 5 s after EndPhase, the next wave is already scheduled; it
        // would raise currentPhase, which ShowEndScreen counts.
        Cancel(nameof(PrepareNextPhase));
        GameManager.SetTimeScale(1);
        waveUi!.Object.SetActive(false);
        BattleResult.SetWinner(won ? PLAYER_TEAM : SPOOKY_TEAM);
        Schedule("FadeOut", () => fadeOutEndScreenAction.Start(), 2);
        Schedule(nameof(ShowEndScreen), ShowEndScreen, 4);
        Schedule(nameof(ShowEndText), ShowEndText, 5.5f);
    }

    private void ShowEndScreen()
    {
        // currentPhase starts at 0: death during the third wave gives 2, victory in the seventh 6
        // + 1 = 7.
        var cleared = currentPhase + (phaseEnded ? 1 : 0);
        KillCamera.Hide();
        gameEndPanel!.SetActive(true);
        gameEndText!.Enabled = false;
        gameEndTitle!.Value = gameWon ? $"<color=#ffffff>{GameManager.Localized("你赢了", "YOU WON")}</color>" : $"<color=#ff0000>{GameManager.Localized("你死了", "YOU DIED")}</color>";
        gameEndText.Value = GameManager.Localized(
            $"难度 - {difficulty switch { 0 => "简单", 1 => "普通", _ => "困难" }}\n\n击退波数 - {cleared}/7\n\n消灭骸骨 - {skeletonKills}\n\n激活祭坛 - {SkeletonAltar.used}/{altarsSpawned}\n\n\n\n按回车键重新开始",
            $"DIFFICULTY - {difficulty switch { 0 => "EASY", 1 => "NORMAL", _ => "HARD" }}\n\nWAVES CLEARED - {cleared}/7\n\nSKELETONS PURGED - {skeletonKills}\n\nALTARS ACTIVATED - {SkeletonAltar.used}/{altarsSpawned}\n\n\n\nPRESS ENTER TO RESTART");
        PlayerFpParent.ShakePlayer(3, 2);
        gameEndPanel.Get<AudioSource>()!.Play();
    }

    private void ShowEndText()
    {
        gameEndPanel!.Get<AudioSource>()!.Play();
        gameEndText!.Enabled = true;
        PlayerFpParent.ShakePlayer(4, 3);
    }
}

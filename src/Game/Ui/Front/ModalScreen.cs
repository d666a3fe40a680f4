namespace Game;

/// <summary>While its object is on the screen, the match stands still and the player has to answer.</summary>
public sealed class ModalScreen : FrontScreen
{
    public override bool StopsBattle => true;
    public override bool MustBeAnswered => true;

    /// <summary>Whatever else ends a pause: a new scene, another screen.</summary>
    protected override void OnFrame()
    {
        if (!GameManager.IsPaused())
            GameManager.PauseGame();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!OpenScreens.StopBattle)
            GameManager.UnpauseGame();
    }
}

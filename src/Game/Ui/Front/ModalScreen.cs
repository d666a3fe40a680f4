namespace Game;

/// <summary>While its object is on the screen, the match stands still and the player has to answer.</summary>
public sealed class ModalScreen : FrontScreen
{
    public override bool StopsBattle => true;
    public override bool MustBeAnswered => true;

    /// <summary>Also when a script or the menu sets the clock going meanwhile.</summary>
    protected override void OnFrame()
    {
        if (!GameManager.IsPaused())
            GameManager.PauseGame();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GameManager.UnpauseGame();
    }
}

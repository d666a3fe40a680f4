namespace Game;

/// <summary>A screen that pauses the match while it is shown, and that the player has to answer.</summary>
public sealed class ModalScreen : FrontScreen
{
    public override bool StopsBattle => true;
    public override bool MustBeAnswered => true;

    /// <summary>Pauses the match again when a script or the menu has let it go on.</summary>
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

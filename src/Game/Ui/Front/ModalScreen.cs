namespace Game;

/// <summary>A screen that pauses the match while it is shown, and that the player has to answer.</summary>
public sealed class ModalScreen : FrontScreen
{
    public override bool StopsBattle => true;
    public override bool MustBeAnswered => true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        GameManager.PauseGame();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GameManager.UnpauseGame();
    }
}

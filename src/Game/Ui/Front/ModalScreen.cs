namespace Game;

/// <summary>A screen that pauses the match while it is shown, and that the player has to answer.</summary>
public sealed class ModalScreen : FrontScreen
{
    /// <summary>Whether the question is closed without an answer when the player dies or the match ends: it no longer matters then.</summary>
    public bool isOfBattle;

    public override bool StopsBattle => true;
    public override bool MustBeAnswered => true;

    public override void GiveWay()
    {
        if (isOfBattle)
            Object.SetActive(false);
    }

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

namespace Game;

/// <summary>While its object is on the screen, the match stands still and the player has the pointer.</summary>
public sealed class ModalScreen : Component
{
    private static int open;

    public static bool IsOpen => open > 0;

    protected override void OnEnabled() => open++;

    /// <summary>Whatever else ends a pause: a new scene, another screen.</summary>
    protected override void OnFrame()
    {
        if (!GameManager.IsPaused())
            GameManager.PauseGame();
    }

    protected override void OnDisabled()
    {
        open--;
        if (!IsOpen && !IngameMenuUi.IsOpen())
            GameManager.UnpauseGame();
    }

    [ResetsStatics]
    private static void Reset() => open = 0;
}

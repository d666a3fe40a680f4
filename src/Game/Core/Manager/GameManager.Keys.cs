namespace Game;

/// <summary>Handles the keys that have the same function everywhere and cannot be reassigned.</summary>
public sealed partial class GameManager
{
    /// <summary>
    /// Whether the score and the game mode's other HUD elements are shown. The Home key switches them on and off; health, map and markers
    /// always stay.
    /// </summary>
    public bool hudEnabled = true;

    private void StepInput()
    {
        if (KestinInput.IsInitialized())
        {
            KestinInput.Update();
            var player = FpsActorController.instance;
            KestinInput.SetScrollEnabled(!KestinInput.GetButton(KestinInput.KeyBinds.ScopeModifier) && !(player && player.IsCursorFree()));
        }
        if (Input.IsPressed(KeyCode.Home) && !gameOver && !Viewfinder.IsOpen)
            hudEnabled = !hudEnabled;
        if (Input.IsPressed(KeyCode.F11))
            ShowFramerate(!showFps);
        if (Input.IsPressed(KeyCode.Escape) && generateNavCache && IsIngame())
            Window.AskToClose();
    }
}

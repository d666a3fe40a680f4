namespace Game;

/// <summary>The keys that mean the same everywhere and cannot be changed.</summary>
public sealed partial class GameManager
{
    /// <summary>The score and the other signs of the mode are shown; Home switches them. Health, map and marks are not the mode's and stay.</summary>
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

namespace Game;

/// <summary>Goes on to the next scene after a while, or as soon as the player presses anything: after a title or a film.</summary>
public sealed class GotoMenu : Component
{
    /// <summary>Seconds until the next scene begins by itself.</summary>
    public float duration = 10;
    /// <summary>Shown while the next scene loads.</summary>
    public SceneObject? loadingIndicator;
    private TimedAction nextSceneAction = new(1);

    protected override void OnStarted() => nextSceneAction.StartLifetime(duration);

    protected override void OnFrame()
    {
        if (Input.AnyKeyDown || nextSceneAction.TrueDone())
            GotoNextScene();
    }

    public static bool CanSkip() => true;

    private void GotoNextScene()
    {
        loadingIndicator.Switch(true);
        Scenes.Load(Scenes.Active.BuildIndex + 1);
        Enabled = false;
    }
}

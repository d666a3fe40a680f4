namespace Game;

/// <summary>
/// Covers a scene with black, which fades away at the start and returns before <c>GotoMenu</c> loads the next scene. Used for titles and
/// films.
/// </summary>
public sealed class Splash : Component
{
    public Image? overlay;
    private TimedAction fadeInAction = new(2), presentsTitleAction = new(4), endAction = new(20);

    protected override void OnStarted()
    {
        fadeInAction.Start();
        presentsTitleAction.Start();
        var next = Scenes.Find<GotoMenu>();
        endAction.StartLifetime(next ? next.duration : 10);
    }

    protected override void OnFrame()
    {
        if (!overlay)
            return;
        var opening = Math.Clamp(2 - 2 * fadeInAction.Ratio(), 0, 1);
        var closing = Math.Clamp(1 - (endAction.Remaining() - 1), 0, 1);
        overlay.Color = Color.Black.WithAlpha(opening + closing);
    }
}

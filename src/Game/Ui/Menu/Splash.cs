namespace Game;

/// <summary>Covers a scene like a black curtain, which opens after a second and closes before <c>GotoMenu</c> brings the next scene: for a title or a film.</summary>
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

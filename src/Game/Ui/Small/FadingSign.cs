namespace Game;

/// <summary>Makes a part of the HUD appear when something in it has changed, and fade away again: nobody needs to see what stays the same.</summary>
public sealed class FadingSign : Component
{
    /// <summary>Seconds for which the widget stays, and which it takes to appear and to fade.</summary>
    public float hold = 4, rises = 0.15f, falls = 0.5f;
    private CanvasGroup group = null!;
    private float until = float.NegativeInfinity;

    public bool IsAwake => Clock.Time < until;

    protected override void OnCreated()
    {
        group = Get<CanvasGroup>() is { IsAlive: true } own ? own : Object.Add<CanvasGroup>();
        group.Alpha = 0;
    }

    public void Wake() => until = Clock.Time + hold;

    /// <summary>Hides the widget at once, because something else is to be read in its place.</summary>
    public void Sleep()
    {
        until = float.NegativeInfinity;
        group.Alpha = 0;
    }

    /// <summary>Hides the widget when it is switched off: what it said would be out of date when it comes back.</summary>
    protected override void OnDisabled() => Sleep();

    protected override void OnFrame() =>
        group.Alpha = Maths.MoveTowards(group.Alpha, IsAwake ? 1 : 0, Clock.FrameTime / MathF.Max(IsAwake ? rises : falls, 0.001f));
}

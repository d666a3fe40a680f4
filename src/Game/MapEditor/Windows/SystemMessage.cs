namespace Game;

/// <summary>A short message that disappears by itself.</summary>
public sealed class SystemMessage : Component
{
    /// <summary>The message's opacity while it fades out, over the seconds since <see cref="showDuration"/> has passed.</summary>
    public Curve fadeOut = new(new CurveKey(0, 1, 0, 0), new CurveKey(0.5f, 0, 0, 0));
    /// <summary>Seconds for which the message is fully visible.</summary>
    public float showDuration = 3;
    private CanvasGroup? group;
    private float startTime;

    protected override void OnStarted()
    {
        group = this.GetOrCreateComponent<CanvasGroup>();
        startTime = Clock.UnscaledTime;
    }

    protected override void OnFrame()
    {
        var time = Clock.UnscaledTime - startTime - showDuration;
        if (time <= 0)
            return;
        group!.Alpha = Math.Min(group.Alpha, fadeOut.At(time));
        if (time > fadeOut.Keys[^1].Time)
            Object.Destroy();
    }
}

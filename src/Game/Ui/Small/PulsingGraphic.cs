namespace Game;

/// <summary>Fades a graphic in, then makes it pulse.</summary>
public sealed class PulsingGraphic : Component
{
    public float pulseSpeed = 1;
    /// <summary>Seconds until the graphic has its full strength.</summary>
    public float startupTime = 1;
    private Graphic graphic = null!;
    private Color baseColor;
    private TimedAction startupAction = new(1);

    protected override void OnCreated()
    {
        graphic = Get<Graphic>()!;
        baseColor = graphic.Color;
        startupAction.StartLifetime(startupTime);
    }

    protected override void OnFrame()
    {
        var strength = 1 - MathF.Cos(startupAction.Ratio() * MathF.PI / 2);
        graphic.Color = baseColor.WithAlpha(strength * MathF.Abs(MathF.Sin(Clock.Time * pulseSpeed)));
    }
}

namespace Game;

/// <summary>Fades a panel in and out, and tells its caller when that is done.</summary>
public sealed class PanelAnimation : Component
{
    private const float SECONDS = 0.16f;
    private Tween? running;

    /// <summary>Fades the panel in or out, and calls <paramref name="ended"/> afterwards.</summary>
    /// <param name="state">"Enable" or "Disable".</param>
    public void Play(string state, Action ended)
    {
        var group = Get<CanvasGroup>();
        if (!group)
            group = Object.Add<CanvasGroup>();
        running?.Stop();
        var (from, to) = state == "Enable" ? (0f, 1f) : (1f, 0f);
        running = Tween.Run(this, SECONDS, t =>
        {
            group.Alpha = from + (to - from) * t;
            Transform.LocalScale = new Vector3(0.94f + 0.06f * group.Alpha);
        }).With(Ease.Out).Then(ended);
    }
}

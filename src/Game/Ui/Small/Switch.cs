/*
 * Slides the knob from 0 (off) to 1 (on) until it matches the toggle, even while game time is
 * scaled.
 */
namespace Game;

/// <summary>Moves the knob of a toggle that looks like a switch.</summary>
public sealed class Switch : Component
{
    private const float SPEED = 9;

    public RectTransform? knob;
    private Toggle toggle = null!;
    /// <summary>
    /// Negative means not yet placed: the next frame jumps to the end without sliding.
    /// </summary>
    private float at = -1;

    protected override void OnCreated() => toggle = Get<Toggle>()!;
    protected override void OnEnabled() => at = -1;

    protected override void OnFrame()
    {
        var wanted = toggle.IsOn ? 1 : 0;
        if (at == wanted || !knob)
            return;
        at = at < 0 ? wanted : Maths.MoveTowards(at, wanted, Clock.UnscaledFrameTime * SPEED);
        var margin = RectTransform.Of(Object).Size.Y / 2;
        knob.AnchorMin = knob.AnchorMax = new Vector2(at, 0.5f);
        // At height 40 the offset is 20 when off, -20 when on.
        knob.AnchoredPosition = new Vector2(margin * (1 - 2 * at), 0);
    }
}

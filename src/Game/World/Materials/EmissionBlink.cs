/*
 * Blinking starts dark; whenever the timer runs out, OnFrame flips the state through SetEnabled,
 * which sets the colour and restarts the timer with the new phase's length.
 */
namespace Game;

/// <summary>Makes a glowing material blink, for instance that of a lamp.</summary>
[ForAuthors("Looks")]
public sealed class EmissionBlink : Component
{
    public MaterialTarget? target;
    public Color onColor = Color.White, offColor = Color.Black;
    public float onTime = 1, offTime = 1;
    [State] public bool isOn;
    private TimedAction blinkAction;

    public void SetEnabled(bool enabled)
    {
        isOn = enabled;
        blinkAction.StartLifetime(isOn ? onTime : offTime);
        // Get returns the renderer's own copy, so objects sharing the material do not blink along.
        target?.Get()?.SetColor("_EmissionColor", isOn ? onColor : offColor);
    }

    protected override void OnStarted() => SetEnabled(false);

    protected override void OnFrame()
    {
        if (blinkAction.TrueDone())
            SetEnabled(!isOn);
    }
}

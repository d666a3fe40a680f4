namespace Game;

/// <summary>Shows a slider's value beside it.</summary>
public sealed class SliderLabel : Component
{
    public Slider? slider;
    public string prefix = "", suffix = "";
    /// <summary>How finely the number is rounded: 1 for whole numbers, 10 for one decimal place, 0.1 for whole tens.</summary>
    public float decimalMultiplier = 1;
    /// <summary>The slider's value is multiplied by this: 100 shows a share as a percentage.</summary>
    public float unit = 1;
    private Text text = null!;
    private float shown = float.NaN;

    protected override void OnCreated() => text = Get<Text>()!;

    protected override void OnFrame()
    {
        if (!slider || slider.Value == shown)
            return;
        shown = slider.Value;
        text.Value = prefix + (MathF.Round(shown * unit * decimalMultiplier) / decimalMultiplier).ToString("G7") + suffix;
    }
}

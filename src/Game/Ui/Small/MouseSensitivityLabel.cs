namespace Game;

/// <summary>Shows the mouse sensitivity that a slider leads to, which is not the value of the slider itself.</summary>
public sealed class MouseSensitivityLabel : Component
{
    private Text text = null!;
    private OptionSlider.Id id;
    private float shown = float.NaN;

    protected override void OnCreated()
    {
        text = Get<Text>()!;
        id = Transform.Parent!.Object.GetInParents<OptionSlider>(includeInactive: true)!.id;
    }

    protected override void OnFrame()
    {
        var value = MathF.Round(Options.GetScaledMouseSensitivity(id) * 100) / 100;
        if (value == shown)
            return;
        shown = value;
        text.Value = value.ToString("G7");
    }
}

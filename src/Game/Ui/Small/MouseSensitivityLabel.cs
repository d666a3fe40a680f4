namespace Game;

/// <summary>Shows what a sensitivity slider really does to the mouse.</summary>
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

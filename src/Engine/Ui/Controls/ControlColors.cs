namespace Engine;

/// <summary>The tint of a control's target graphic in each of its states.</summary>
public record struct ControlColors()
{
    public Color Normal { get; set; } = Color.White;
    public Color Highlighted { get; set; } = Color.White;
    public Color Pressed { get; set; } = new(0.8f, 0.8f, 0.8f);
    public Color Selected { get; set; } = Color.White;
    public Color Disabled { get; set; } = new(0.8f, 0.8f, 0.8f, 0.5f);
    public float FadeSeconds { get; set; } = 0.1f;
}

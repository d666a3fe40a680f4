namespace Game;

/// <summary>The wheel that sets a mortar's distance, with the metres shown beside it.</summary>
public sealed class RangeWheel : Component
{
    public Mortar? mortar;
    public Text? figure;
    public float degreesPerMetre = 0.4f;
    private float shown = float.NaN;

    protected override void OnFrame()
    {
        if (!mortar || mortar.range == shown)
            return;
        shown = mortar.range;
        Transform.LocalAngles = Transform.LocalAngles with { Z = (mortar.defaultRange - shown) * degreesPerMetre };
        if (figure)
            figure.Value = MathF.Round(shown).ToString();
    }
}

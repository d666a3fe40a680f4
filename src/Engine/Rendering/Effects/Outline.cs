namespace Engine;

/// <summary>
/// Draws an outline around its object and all its children that is visible through walls. The map editor uses it to show what is selected.
/// </summary>
public sealed class Outline : Component
{
    private static readonly List<Outline> active = [];

    internal static List<Outline> Active => active;

    /// <summary>The width of the outline in pixels, on a screen with a height of 1080.</summary>
    public static float Thickness { get; set; }
    public static float Intensity { get; set; }
    /// <summary>How strongly the outline's colour also tints the objects themselves, from 0 to 1.</summary>
    public static float Fill { get; set; }
    public static Color Color { get; set; }

    protected override void OnEnabled() => active.Add(this);
    protected override void OnDisabled() => active.Remove(this);

    [ResetsStatics]
    private static void Reset()
    {
        active.Clear();
        (Thickness, Intensity, Fill, Color) = (1.92f, 1.6f, 0.19f, new Color(1, 0.73f, 0));
    }

    static Outline() => Reset();
}

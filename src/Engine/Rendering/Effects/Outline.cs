namespace Engine;

/// <summary>Draws a line around its object and all objects below it, which is seen through walls too. The map editor shows in this way what is selected.</summary>
public sealed class Outline : Component
{
    private static readonly List<Outline> active = [];

    internal static List<Outline> Active => active;

    /// <summary>Width of the line in pixels, on a screen of 1080 rows.</summary>
    public static float Thickness { get; set; }
    public static float Intensity { get; set; }
    /// <summary>How strongly the colour covers the outlined objects themselves.</summary>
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

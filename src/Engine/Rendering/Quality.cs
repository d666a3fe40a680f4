namespace Engine;

/// <summary>How much work the renderer does in each frame, in three levels: for a weak laptop, a usual machine and a good graphics card.</summary>
public static class Quality
{
    /// <summary>The level: 0, 1 or 2. Without a graphics card it is never more than 1.</summary>
    public static int Level { get => Card.IsSlow ? Math.Min(field, 1) : field; set => field = Math.Clamp(value, 0, 2); }

    /// <summary>
    /// Whether the processor does the drawing, because there is no graphics card. One frame of a whole level then takes a good part of a
    /// second.
    /// </summary>
    public static bool IsSlow => Card.IsSlow;

    /// <summary>Whether bright things glow; never at level 0.</summary>
    public static bool Bloom { get => field && Level > 0; set; }
    /// <summary>Whether corners, and the ground under things, are shaded darker; never at level 0.</summary>
    public static bool ContactShade { get => field && Level > 0; set; }
    /// <summary>Whether edges are smoothed; never at level 0.</summary>
    public static bool SmoothEdges { get => field && Level > 0; set; }

    /// <summary>
    /// Whether light can be brighter than white. If so it fades smoothly into white and glows; otherwise whatever is too bright turns white.
    /// </summary>
    public static bool HighRange { get; set; }

    internal static int Cascades => Level == 0 ? 1 : Level == 1 ? 2 : 3;
    internal static int ShadowSize => Level == 0 ? 1024 : 2048;
    internal static float ShadowDistance => Level == 0 ? 60 : Level == 1 ? 140 : 260;
    internal static bool SoftShadows => Level > 0;
    /// <summary>
    /// Samples for each pixel, which smooth the edges. A processor that draws in place of a graphics card would take too long for them.
    /// </summary>
    internal static int Samples => Card.IsSlow || !SmoothEdges ? 0 : 4;
    /// <summary>The share of the grass that is drawn, 0 to 1. Less grass is also drawn only at shorter distances.</summary>
    internal static float Grass => Level == 0 ? 0.35f : Level == 1 ? 0.7f : 1;
    /// <summary>The smallest share of the view that an object must fill to be drawn.</summary>
    internal static float SmallestSize => Level == 0 ? 0.006f : Level == 1 ? 0.0035f : 0.002f;

    [ResetsStatics]
    private static void Reset()
    {
        Level = 1;
        Bloom = ContactShade = SmoothEdges = HighRange = true;
    }

    static Quality() => Reset();
}

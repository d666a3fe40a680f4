namespace Engine;

/// <summary>How much the renderer does for a picture, in three levels: for a weak laptop, a usual one and a good card.</summary>
public static class Quality
{
    /// <summary>0, 1 or 2.</summary>
    public static int Level { get; set => field = Math.Clamp(value, 0, 2); }

    internal static int Cascades => Level == 0 ? 1 : Level == 1 ? 2 : 3;
    internal static int ShadowSize => Level == 0 ? 1024 : 2048;
    internal static float ShadowDistance => Level == 0 ? 60 : Level == 1 ? 140 : 260;
    internal static bool SoftShadows => Level > 0;
    /// <summary>Samples for each pixel against jagged edges; a processor that draws would take too long.</summary>
    internal static int Samples => Card.IsSlow || Level == 0 ? 0 : 4;
    internal static bool Bloom => Level > 0;
    internal static bool ContactShade => Level > 0;
    /// <summary>Share of grass and of its reach.</summary>
    internal static float Grass => Level == 0 ? 0.35f : Level == 1 ? 0.7f : 1;
    /// <summary>Things that look smaller than this part of the picture are left out.</summary>
    internal static float SmallestSize => Level == 0 ? 0.006f : Level == 1 ? 0.0035f : 0.002f;

    [ResetsStatics]
    private static void Reset() => Level = 1;

    static Quality() => Reset();
}

namespace Engine;

public enum LightType { Sun, Point, Spot }

/// <summary>
/// A lamp that shines from its object's position, or a sun that shines in its object's direction. The brightest sun throws the shadows.
/// </summary>
[UsedAgain]
public sealed class Light : Component
{
    private static readonly List<Light> all = [];

    /// <summary>All lights that are switched on.</summary>
    public static IReadOnlyList<Light> All => all;
    internal static List<Light> Active => all;

    public LightType Type { get; set; } = LightType.Point;
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 10;
    /// <summary>The whole angle of a spotlight's cone, in degrees.</summary>
    public float SpotAngle { get; set; } = 30;
    /// <summary>A bit for each layer that this light falls on.</summary>
    public int CullingMask { get; set; } = -1;
    /// <summary>A bit for each layer whose solid objects block the light of a lamp. They only do so while the lamp stands still.</summary>
    public int WallLayers { get; set; } = 1;
    /// <summary>How dark the shadows of this light are, 0 to 1.</summary>
    public float ShadowStrength { get; set; } = 1;

    /// <summary>
    /// Distance between a shadow and the object that casts it. A larger value avoids stripes on lit ground; a smaller one keeps shadows at
    /// the feet of objects.
    /// </summary>
    public float ShadowBias { get; set; } = UsualShadowBias;

    internal const float UsualShadowBias = 0.35f;

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    [ResetsStatics]
    private static void Reset() => all.Clear();
}

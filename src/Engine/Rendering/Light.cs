namespace Engine;

public enum LightType { Sun, Point, Spot }

/// <summary>Shines from its object's place, or along its direction. The brightest sun throws the shadows.</summary>
[UsedAgain]
public sealed class Light : Component
{
    private static readonly List<Light> all = [];

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<Light> All => all;
    internal static List<Light> Active => all;

    public LightType Type { get; set; } = LightType.Point;
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 10;
    /// <summary>Degrees of a spot's whole cone.</summary>
    public float SpotAngle { get; set; } = 30;
    /// <summary>A bit for each layer that is lit.</summary>
    public int CullingMask { get; set; } = -1;
    /// <summary>A bit for each layer whose solid things a lamp does not shine through, once it stands still.</summary>
    public int WallLayers { get; set; } = 1;
    /// <summary>How dark the shadows are, 0 to 1.</summary>
    public float ShadowStrength { get; set; } = 1;

    /// <summary>How far shadows stand off from what throws them: more hides stripes on lit ground, less keeps shadows at their feet.</summary>
    public float ShadowBias { get; set; } = UsualShadowBias;

    internal const float UsualShadowBias = 0.35f;

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    [ResetsStatics]
    private static void Reset() => all.Clear();
}

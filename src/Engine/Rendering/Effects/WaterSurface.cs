namespace Engine;

/// <summary>
/// The surface of a sea, a lake or a pool, at the height of its object. The deeper something is under water, the less visible it is.
/// </summary>
public sealed class WaterSurface : Component
{
    private static readonly List<WaterSurface> active = [];
    private static readonly Material usual = new("water", "sea");

    internal static List<WaterSurface> Active => active;

    /// <summary>The size in metres along x and z; 0 for a sea that reaches to the horizon.</summary>
    public Vector2 Size { get; set; }
    /// <summary>A material with the shader "water"; null for the usual look of the sea.</summary>
    public Material? Material { get; set; }

    internal Material Look => Material ?? usual;

    /// <summary>The water that a point is in; null if the point is not under water.</summary>
    internal static WaterSurface? Above(Vector3 point)
    {
        foreach (var water in active)
        {
            if (point.Y >= water.Transform.Position.Y)
                continue;
            var local = water.Transform.ToLocalPoint(point);
            if (water.Size == Vector2.Zero || MathF.Abs(local.X) < water.Size.X / 2 && MathF.Abs(local.Z) < water.Size.Y / 2 && local.Y > -30)
                return water;
        }
        return null;
    }

    protected override void OnEnabled() => active.Add(this);
    protected override void OnDisabled() => active.Remove(this);

    [ResetsStatics]
    private static void Reset() => active.Clear();
}

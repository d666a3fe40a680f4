namespace Engine;

/// <summary>
/// The surface of a sea, a lake or a pool, in the plane of its object. The deeper something lies below it, the less it shows through.
/// </summary>
public sealed class WaterSurface : Component
{
    private static readonly List<WaterSurface> active = [];
    private static readonly Material usual = new("water", "sea");

    internal static List<WaterSurface> Active => active;

    /// <summary>Metres along x and z; 0 for a sea that goes on to the horizon.</summary>
    public Vector2 Size { get; set; }
    /// <summary>A material with the shader "water"; without one the water looks like the usual sea.</summary>
    public Material? Material { get; set; }

    internal Material Look => Material ?? usual;

    /// <summary>The water in which a point lies; null for a point that is not under water.</summary>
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

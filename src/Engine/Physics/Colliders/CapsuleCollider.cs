namespace Engine;

/// <summary>A cylinder with round ends, along one axis of its object.</summary>
public sealed class CapsuleCollider : Collider
{
    private Vector3 center;
    private float radius = 0.5f, height = 2;
    private int direction = 1;

    public Vector3 Center { get => center; set { center = value; Touch(); } }
    public float Radius { get => radius; set { radius = value; Touch(); } }
    /// <summary>Metres from tip to tip, round ends included; never less than twice the radius.</summary>
    public float Height { get => height; set { height = value; Touch(); } }
    /// <summary>The long axis of the capsule: 0 for x, 1 for y, 2 for z.</summary>
    public int Direction { get => direction; set { direction = Math.Clamp(value, 0, 2); Touch(); } }

    public override void CollectTriangles(in Bounds area, List<Vector3> corners)
    {
        var shape = new SolidShape();
        if (Place(ref shape))
            AddRoundTriangles(shape.Center, shape.Half, shape.Radius, corners);
    }

    internal override bool Place(ref SolidShape shape)
    {
        ref readonly var placement = ref Transform.Placement;
        var along = direction == 0 ? placement.X : direction == 1 ? placement.Y : placement.Z;
        var (thickness, half) = (MathF.Abs(radius), MathF.Abs(height) / 2);
        var straight = half - thickness;        // half the length of the part between the round ends
        if (!Transform.IsUnscaled)
        {
            var (side, other) = direction switch { 0 => (placement.Y, placement.Z), 1 => (placement.Z, placement.X), _ => (placement.X, placement.Y) };
            thickness *= MathF.Sqrt(MathF.Max(side.LengthSquared(), other.LengthSquared()));
            straight = half - thickness / along.Length();
        }
        shape.Kind = ShapeKind.Capsule;
        shape.Center = (placement.X * center.X + placement.Y * center.Y + placement.Z * center.Z + placement.W).AsVector3();
        shape.Radius = thickness;
        shape.Half = (along * float.MaxNative(straight, 0)).AsVector3();
        return ColliderChecks.HasSize(this, thickness) && ColliderChecks.HasSize(this, thickness + shape.Half.Length());
    }

    /// <summary>Adds a ball or a capsule as triangles: eight sides, and two rings for each round end. That is fine enough for scans of the level.</summary>
    internal static void AddRoundTriangles(Vector3 center, Vector3 half, float radius, List<Vector3> corners)
    {
        const int sides = 8, rings = 5;
        var up = half == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(half);
        var turn = Maths.Look(MathF.Abs(up.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY, up);
        for (var ring = 0; ring < rings; ring++)
        {
            for (var side = 0; side < sides; side++)
            {
                var (a, b) = (Point(ring, side), Point(ring, side + 1));
                var (c, d) = (Point(ring + 1, side), Point(ring + 1, side + 1));
                if (ring > 0)
                    corners.AddRange([a, c, b]);
                if (ring < rings - 1)
                    corners.AddRange([b, c, d]);
            }
        }

        Vector3 Point(int ring, int side)
        {
            // Rings 0 to 2 belong to the lower cap, 3 to 5 to the upper one.
            var tilt = (ring < 3 ? ring * 0.5f - 1 : (ring - 3) * 0.5f) * MathF.PI / 2;
            var around = side % sides * MathF.Tau / sides;
            var way = new Vector3(MathF.Cos(tilt) * MathF.Sin(around), MathF.Sin(tilt), MathF.Cos(tilt) * MathF.Cos(around));
            return center + Vector3.Transform(way, turn) * radius + (ring < 3 ? -half : half);
        }
    }
}

using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

internal enum ShapeKind : byte { Sphere, Capsule, Box, Other }

/// <summary>
/// A ball, a capsule or a box at its place in the world, small enough for plain arrays. For meshes and terrains, queries use the collider
/// itself.
/// </summary>
internal struct SolidShape : ISupportMappable
{
    public Vector3 Center;
    public float Radius;
    /// <summary>
    /// For a box, half its size along its own axes. For a capsule, the vector from its centre to the middle of one round end, along the axes of
    /// the world.
    /// </summary>
    public Vector3 Half;
    public ShapeKind Kind;
    public bool IsTrigger;
    /// <summary>The rotation of a box; balls and capsules need none.</summary>
    public Quaternion Rotation;
    /// <summary>A mask with the bit of the collider's layer.</summary>
    public int Layer;

    public static SolidShape Sphere(Vector3 center, float radius) =>
        new() { Kind = ShapeKind.Sphere, Center = center, Radius = radius };

    public static SolidShape Capsule(Vector3 start, Vector3 end, float radius) =>
        new() { Kind = ShapeKind.Capsule, Center = (start + end) / 2, Half = (end - start) / 2, Radius = radius };

    public static SolidShape Box(Vector3 center, Vector3 half, Quaternion rotation) =>
        new() { Kind = ShapeKind.Box, Center = center, Half = half, Rotation = rotation };

    /// <summary>Half the size of the box around the shape, along the axes of the world.</summary>
    public readonly Vector3 Extent
    {
        get
        {
            if (Kind != ShapeKind.Box)
                return Vector3.Abs(Half) + new Vector3(Radius);
            return Vector3.Abs(Vector3.Transform(Vector3.UnitX, Rotation)) * Half.X
                + Vector3.Abs(Vector3.Transform(Vector3.UnitY, Rotation)) * Half.Y
                + Vector3.Abs(Vector3.Transform(Vector3.UnitZ, Rotation)) * Half.Z;
        }
    }

    public readonly Bounds Bounds
    {
        get
        {
            var extent = Extent;
            return new Bounds(Center - extent, Center + extent);
        }
    }

    /// <summary>
    /// Whether this shape might touch the other one on its way. A quick test of the balls around both, made before the slow and exact one.
    /// </summary>
    public readonly bool MayMeet(Vector3 direction, float reach, in SolidShape other)
    {
        if (other.Kind == ShapeKind.Other)
            return true;
        var way = other.Center - Center;
        way -= direction * Math.Clamp(Vector3.Dot(way, direction), 0, reach);
        var together = Radius + other.Radius + Half.Length() + other.Half.Length() + 0.01f;
        return way.LengthSquared() <= together * together;
    }

    public readonly SolidShape MovedBy(Vector3 way) => this with { Center = Center + way };

    public readonly bool IsUprightCapsule => Kind == ShapeKind.Capsule && Half is { X: 0, Z: 0 };
    public readonly bool IsUprightBox => Kind == ShapeKind.Box && Rotation is { X: 0, Z: 0 };

    /// <summary>
    /// This box, made larger by the length of an upright capsule. The capsule touches the box exactly when a ball at the capsule's centre
    /// touches the larger box.
    /// </summary>
    public readonly SolidShape TallerBy(in SolidShape capsule) => this with { Half = Half + Vector3.Abs(capsule.Half) };

    public readonly Vector3 ToLocal(Vector3 direction) => Vector3.Transform(direction, Quaternion.Conjugate(Rotation));

    /// <summary>The nearest point of the shape; the point itself if it lies inside.</summary>
    public readonly Vector3 ClosestPoint(Vector3 point)
    {
        if (Kind == ShapeKind.Box)
            return Center + Vector3.Transform(Vector3.Clamp(ToLocal(point - Center), -Half, Half), Rotation);
        var core = Kind == ShapeKind.Sphere ? Center : Center + Half * Along(point);
        var way = point - core;
        var distance = way.Length();
        return distance <= Radius ? point : core + way * (Radius / distance);
    }

    /// <summary>Which point of a capsule's middle line is nearest to a given point: −1 is one end, 1 the other.</summary>
    public readonly float Along(Vector3 point)
    {
        var length = Half.LengthSquared();
        return length == 0 ? 0 : Math.Clamp(Vector3.Dot(point - Center, Half) / length, -1, 1);
    }

    // The library's general tests ask this: the farthest point of the shape in a direction. Both are given from the center and before
    // <see cref="Turn"/>. Only boxes turn; the middle line of a capsule is kept along the axes of the world.
    public readonly void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = direction;
        if (Kind == ShapeKind.Box)
        {
            result = Vector3.CopySign(Half, d);
            return;
        }
        var length = d.Length();
        var tip = length > 1e-12f ? d * (Radius / length) : new Vector3(0, Radius, 0);
        result = tip + (Vector3.Dot(d, Half) >= 0 ? Half : -Half);
    }

    public readonly void GetCenter(out JVector point) => point = JVector.Zero;

    /// <summary>The rotation that the physics library applies to the points from <see cref="SupportMap"/>; only boxes need one.</summary>
    public readonly JQuaternion Turn => Kind == ShapeKind.Box ? Simulation.ToSolver(Rotation) : JQuaternion.Identity;
}

/// <summary>A triangle for the library's general tests. Its first corner lies at the origin.</summary>
internal readonly struct TriangleSupport(Vector3 b, Vector3 c) : ISupportMappable
{
    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = direction;
        float alongB = Vector3.Dot(d, b), alongC = Vector3.Dot(d, c);
        result = alongB > 0 && alongB >= alongC ? b : alongC > 0 ? c : Vector3.Zero;
    }

    public void GetCenter(out JVector point) => point = (b + c) / 3;
}

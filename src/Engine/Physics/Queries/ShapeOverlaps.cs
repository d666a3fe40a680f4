using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Tells whether shapes overlap, and how far one must move to end that.</summary>
internal static class ShapeOverlaps
{
    public static bool Test(in SolidShape a, in SolidShape b)
    {
        if (a.Kind == ShapeKind.Sphere)
            return Vector3.DistanceSquared(b.ClosestPoint(a.Center), a.Center) <= a.Radius * a.Radius;
        if (b.Kind == ShapeKind.Sphere)
            return Vector3.DistanceSquared(a.ClosestPoint(b.Center), b.Center) <= b.Radius * b.Radius;
        if (a.IsUprightCapsule && b.IsUprightBox)
            return Vector3.DistanceSquared(b.TallerBy(a).ClosestPoint(a.Center), a.Center) <= a.Radius * a.Radius;
        if (a.Kind == ShapeKind.Capsule && b.Kind == ShapeKind.Capsule)
        {
            var reach = a.Radius + b.Radius;
            return DistanceSquared(a.Center - b.Center, a.Half, b.Half) <= reach * reach;
        }
        return NarrowPhase.Overlap(a, b, a.Turn, b.Turn, JVector.Zero, b.Center - a.Center);
    }

    public static bool Test(in SolidShape shape, Vector3 a, Vector3 b, Vector3 c)
    {
        if (shape.Kind == ShapeKind.Sphere)
            return Vector3.DistanceSquared(ClosestOnTriangle(shape.Center, a, b, c), shape.Center) <= shape.Radius * shape.Radius;
        return NarrowPhase.Overlap(shape, new TriangleSupport(b - a, c - a), shape.Turn, JQuaternion.Identity, JVector.Zero, a - shape.Center);
    }

    /// <summary>The shortest move that takes the first shape out of the second.</summary>
    public static Vector3 WayOut(in SolidShape shape, in SolidShape still) =>
        NarrowPhase.MprEpa(still, shape, still.Turn, shape.Turn, JVector.Zero, shape.Center - still.Center, out _, out _, out var normal, out var depth)
            ? (Vector3)normal * depth : Vector3.Zero;

    /// <summary>The shortest move that takes a shape to the front of a triangle; zero if most of it is behind the triangle.</summary>
    public static Vector3 WayOut(in SolidShape shape, Vector3 a, Vector3 b, Vector3 c)
    {
        var front = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        if (Vector3.Dot(shape.Center - a, front) <= 0)
            return Vector3.Zero;
        return NarrowPhase.MprEpa(new TriangleSupport(b - a, c - a), shape, JQuaternion.Identity, shape.Turn, JVector.Zero, shape.Center - a, out _, out _, out var normal, out var depth)
            && Vector3.Dot(normal, front) > 0 ? (Vector3)normal * depth : Vector3.Zero;
    }

    /// <summary>
    /// Square of the shortest distance between two line segments. Each is given by half its length as a vector; <paramref name="between"/> leads from
    /// the middle of the second one to that of the first.
    /// </summary>
    private static float DistanceSquared(Vector3 between, Vector3 halfA, Vector3 halfB)
    {
        float aa = halfA.LengthSquared(), bb = halfB.LengthSquared(), ab = Vector3.Dot(halfA, halfB);
        float ca = Vector3.Dot(between, halfA), cb = Vector3.Dot(between, halfB);
        var apart = aa * bb - ab * ab;
        var s = apart > 1e-9f * aa * bb ? Math.Clamp((ab * cb - ca * bb) / apart, -1, 1) : 0;
        var t = bb > 0 ? Math.Clamp((ab * s + cb) / bb, -1, 1) : 0;
        if (aa > 0)
            s = Math.Clamp((ab * t - ca) / aa, -1, 1);
        return (between + halfA * s - halfB * t).LengthSquared();
    }

    public static Vector3 ClosestOnTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac, ap) = (b - a, c - a, point - a);
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0)
            return a;
        var bp = point - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3)
            return b;
        var vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0)
            return a + ab * (d1 / (d1 - d3));
        var cp = point - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6)
            return c;
        var vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0)
            return a + ac * (d2 / (d2 - d6));
        var va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0)
            return b + (c - b) * ((d4 - d3) / (d4 - d3 + d5 - d6));
        var sum = va + vb + vc;
        return sum == 0 ? a : a + ab * (vb / sum) + ac * (vc / sum);
    }
}

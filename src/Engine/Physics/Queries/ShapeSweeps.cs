using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Finds where a shape that moves along a straight line hits a single shape or triangle. Overlaps at the start do not count. Spheres, the
/// usual case, are computed directly; other shapes go through the general test of the physics library.
/// </summary>
internal static class ShapeSweeps
{
    /// <summary>Finds where a moving shape meets another.</summary>
    /// <param name="point">The point where the two touch.</param>
    public static bool Cast(in SolidShape moving, Vector3 direction, float reach, in SolidShape shape, out float way, out Vector3 point, out Vector3 normal)
    {
        if (moving.IsUprightCapsule && shape.IsUprightBox)
        {
            var isHit = SphereBox(moving.Center, direction, moving.Radius, shape.TallerBy(moving), out way, out normal) && way <= reach;
            point = shape.ClosestPoint(moving.Center + direction * way);
            return isHit;
        }
        if (moving.Kind != ShapeKind.Sphere)
            return General(moving, direction, reach, shape, shape.Turn, shape.Center, out way, out point, out normal);
        var (center, radius) = (moving.Center, moving.Radius);
        var met = shape.Kind switch
        {
            ShapeKind.Box => SphereBox(center, direction, radius, shape, out way, out normal),
            ShapeKind.Capsule => ShapeRays.Capsule(center, direction, shape.Center, shape.Half, shape.Radius + radius, out way, out normal),
            _ => ShapeRays.Sphere(center, direction, shape.Center, shape.Radius + radius, out way, out normal),
        };
        point = center + direction * way - normal * radius;
        return met && way <= reach;
    }

    /// <summary>
    /// Finds where a moving shape meets a triangle, whose corners go clockwise seen from outside. A shape that moves away from the
    /// triangle's front does not meet it.
    /// </summary>
    public static bool CastTriangle(in SolidShape moving, Vector3 direction, float reach, Vector3 a, Vector3 b, Vector3 c, out float way, out Vector3 point, out Vector3 normal)
    {
        way = 0;
        point = normal = default;
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), direction) >= 0)
            return false;
        if (moving.Kind != ShapeKind.Sphere)
            return General(moving, direction, reach, new TriangleSupport(b - a, c - a), JQuaternion.Identity, a, out way, out point, out normal);
        if (!SphereTriangle(moving.Center, direction, moving.Radius, reach, a, b, c, out way, out normal) || way > reach)
            return false;
        point = moving.Center + direction * way - normal * moving.Radius;
        return true;
    }

    private static bool General<T>(in SolidShape moving, Vector3 direction, float reach, in T still, in JQuaternion turn, Vector3 place, out float way, out Vector3 point, out Vector3 normal)
        where T : struct, ISupportMappable
    {
        point = normal = default;
        // Places are given from the moving shape, so that no digits are lost far from the middle of the world.
        var met = NarrowPhase.Sweep(moving, still, moving.Turn, turn, JVector.Zero, place - moving.Center, direction * reach, JVector.Zero,
            out _, out var touch, out var outward, out way);
        way *= reach;
        if (!met || way > reach || outward == JVector.Zero)
            return false;
        normal = outward;
        if (Vector3.Dot(normal, direction) > 0)
            normal = -normal;
        point = moving.Center + (Vector3)touch;
        return true;
    }

    private static bool SphereBox(Vector3 center, Vector3 direction, float radius, in SolidShape box, out float way, out Vector3 normal)
    {
        var (from, along) = (box.ToLocal(center - box.Center), box.ToLocal(direction));
        way = 0;
        normal = default;
        if (Vector3.DistanceSquared(from, Vector3.Clamp(from, -box.Half, box.Half)) < radius * radius)
            return false;
        var grown = box.Half + new Vector3(radius);
        if (!Holds(grown, from))
        {
            if (!ShapeRays.BoxSlabs(from, along, grown, out way, out normal))
                return false;
            var entry = from + along * way;
            var beyond = Vector3.Abs(entry) - box.Half;
            if ((beyond.X > 0 ? 1 : 0) + (beyond.Y > 0 ? 1 : 0) + (beyond.Z > 0 ? 1 : 0) == 1)
            {
                normal = Vector3.Transform(normal, box.Rotation);
                return true;
            }
        }
        // Near an edge the true, rounded shape lies further in than the grown box.
        if (!RoundedBox(from, along, radius, box.Half, out way, out normal))
            return false;
        normal = Vector3.Transform(normal, box.Rotation);
        return true;
    }

    private static bool Holds(Vector3 half, Vector3 point)
    {
        var distance = Vector3.Abs(point) - half;
        return distance.X < 0 && distance.Y < 0 && distance.Z < 0;
    }

    /// <summary>Tests a ray against a box with round edges: the nearest hit of three boxes, each grown along one axis, and of twelve capsules.</summary>
    private static bool RoundedBox(Vector3 from, Vector3 along, float radius, Vector3 half, out float way, out Vector3 normal)
    {
        way = float.PositiveInfinity;
        normal = default;
        for (var axis = 0; axis < 3; axis++)
        {
            for (var corner = 0; corner < 4; corner++)
            {
                var middle = half;
                middle[axis] = 0;
                middle[(axis + 1) % 3] *= (corner & 1) * 2 - 1;
                middle[(axis + 2) % 3] *= (corner & 2) - 1;
                var end = Vector3.Zero;
                end[axis] = half[axis];
                if (ShapeRays.Capsule(from, along, middle, end, radius, out var t, out var n) && t < way)
                    (way, normal) = (t, n);
            }
            var grown = half;
            grown[axis] += radius;
            if (ShapeRays.BoxSlabs(from, along, grown, out var face, out var outward) && face < way)
                (way, normal) = (face, outward);
        }
        return way < float.PositiveInfinity;
    }

    private static bool SphereTriangle(Vector3 center, Vector3 direction, float radius, float reach, Vector3 a, Vector3 b, Vector3 c, out float way, out Vector3 normal)
    {
        way = float.PositiveInfinity;
        normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        var height = Vector3.Dot(center - a, normal);
        var fall = -Vector3.Dot(direction, normal);
        if (height < 0 || height - radius > fall * reach)
            return false;
        if (height >= radius)
        {
            var t = (height - radius) / fall;
            var foot = center + direction * t - normal * radius;
            if (Inside(foot, a, b, c, normal))
            {
                way = t;
                return true;
            }
        }
        else if (Inside(center - normal * height, a, b, c, normal))
        {
            return false;
        }
        // The ray misses the face: then one of the edges counts, corners included. A ball that overlaps one of them at the start passes.
        return Edge(a, b, ref way, ref normal) & Edge(b, c, ref way, ref normal) & Edge(c, a, ref way, ref normal) && way < float.PositiveInfinity;

        bool Edge(Vector3 from, Vector3 to, ref float nearest, ref Vector3 outward)
        {
            var half = (to - from) / 2;
            var middle = from + half;
            var along = Math.Clamp(Vector3.Dot(center - middle, half) / half.LengthSquared(), -1, 1);
            var distance = Vector3.DistanceSquared(center, middle + half * along);
            if (distance < radius * radius)
                return false;
            if (distance <= (radius + reach) * (radius + reach) && ShapeRays.Capsule(center, direction, middle, half, radius, out var t, out var n) && t < nearest)
                (nearest, outward) = (t, n);
            return true;
        }
    }

    private static bool Inside(Vector3 point, Vector3 a, Vector3 b, Vector3 c, Vector3 normal) =>
        Vector3.Dot(Vector3.Cross(b - a, point - a), normal) >= 0
        && Vector3.Dot(Vector3.Cross(c - b, point - b), normal) >= 0
        && Vector3.Dot(Vector3.Cross(a - c, point - c), normal) >= 0;
}

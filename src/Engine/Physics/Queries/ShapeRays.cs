namespace Engine;

/// <summary>
/// Tests rays against single shapes. A ray misses a shape that contains its start, and triangles seen from behind. Directions must have
/// length 1, so that distances along the ray are in metres.
/// </summary>
internal static class ShapeRays
{
    public static bool Cast(Vector3 origin, Vector3 direction, in SolidShape shape, out float way, out Vector3 normal) => shape.Kind switch
    {
        ShapeKind.Box => Box(origin, direction, shape, out way, out normal),
        ShapeKind.Capsule => Capsule(origin, direction, shape.Center, shape.Half, shape.Radius, out way, out normal),
        _ => Sphere(origin, direction, shape.Center, shape.Radius, out way, out normal),
    };

    public static bool Sphere(Vector3 origin, Vector3 direction, Vector3 center, float radius, out float way, out Vector3 normal)
    {
        // Measured from the point of the ray nearest to the center: over long distances a small radius would be lost in the rounding of the
        // squares.
        var toCenter = center - origin;
        var beside = Vector3.Dot(toCenter, direction);
        var miss = toCenter - direction * beside;
        var room = radius * radius - miss.LengthSquared();
        way = beside - MathF.Sqrt(float.MaxNative(room, 0));
        normal = default;
        if (room < 0 || way < 0)
            return false;
        normal = (direction * way - toCenter) / radius;
        return true;
    }

    /// <summary>Tests a ray against a capsule.</summary>
    /// <param name="half">From the center of the capsule to the middle of one round end.</param>
    public static bool Capsule(Vector3 origin, Vector3 direction, Vector3 center, Vector3 half, float radius, out float way, out Vector3 normal)
    {
        way = 0;
        normal = default;
        // As for the sphere, measured from the point of the ray nearest to the center.
        var toCenter = center - origin;
        var beside = Vector3.Dot(toCenter, direction);
        var from = direction * beside - toCenter;
        var (hh, hd, hf) = (half.LengthSquared(), Vector3.Dot(half, direction), Vector3.Dot(half, from));
        // A rough test first, without a root, that never misses a hit: most rays end here.
        if (from.LengthSquared() > 2 * (radius * radius + hh))
            return false;
        var a = hh - hd * hd;
        var end = hd > 0 ? -half : half;       // the end that the ray meets first when it runs along the middle line
        if (a > 1e-6f * hh)
        {
            var b = hh * Vector3.Dot(direction, from) - hf * hd;
            var c = hh * (from.LengthSquared() - radius * radius) - hf * hf;
            var room = b * b - a * c;
            if (room < 0)
                return false;
            var t = (-b - MathF.Sqrt(room)) / a;
            var along = hf + t * hd;
            if (MathF.Abs(along) < hh)
            {
                way = beside + t;
                if (way < 0)
                    return false;
                normal = (from + direction * t - half * (along / hh)) / radius;
                return true;
            }
            end = along > 0 ? half : -half;
        }
        return Sphere(origin, direction, center + end, radius, out way, out normal);
    }

    public static bool Box(Vector3 origin, Vector3 direction, in SolidShape box, out float way, out Vector3 normal)
    {
        if (!BoxSlabs(box.ToLocal(origin - box.Center), box.ToLocal(direction), box.Half, out way, out normal))
            return false;
        normal = Vector3.Transform(normal, box.Rotation);
        return true;
    }

    /// <summary>Tests a ray against a box at the origin, along the axes of the world.</summary>
    public static bool BoxSlabs(Vector3 origin, Vector3 direction, Vector3 half, out float way, out Vector3 normal)
    {
        var inverse = new Vector3(Inverse(direction.X), Inverse(direction.Y), Inverse(direction.Z));
        var middle = -origin * inverse;
        var reach = half * Vector3.Abs(inverse);
        var (enter, leave) = (middle - reach, middle + reach);
        way = float.MaxNative(enter.X, float.MaxNative(enter.Y, enter.Z));
        normal = default;
        if (!(way >= 0 && way <= float.MinNative(leave.X, float.MinNative(leave.Y, leave.Z))))
            return false;
        normal = way == enter.X ? new Vector3(-MathF.Sign(direction.X), 0, 0)
            : way == enter.Y ? new Vector3(0, -MathF.Sign(direction.Y), 0)
            : new Vector3(0, 0, -MathF.Sign(direction.Z));
        return true;
    }

    /// <summary>1 / x, but a very large number for 0. Unlike infinity, that can be multiplied by 0.</summary>
    public static float Inverse(float x) => MathF.Abs(x) < 1e-20f ? 1e20f : 1 / x;

    /// <summary>
    /// Tests a ray against a triangle, whose corners go clockwise seen from the side that can be hit. The weights tell how near the hit is
    /// to each corner.
    /// </summary>
    public static bool Triangle(Vector3 origin, Vector3 direction, Vector3 a, Vector3 b, Vector3 c, out float way, out float weightB, out float weightC)
    {
        var (ab, ac) = (b - a, c - a);
        var p = Vector3.Cross(direction, ac);
        var facing = Vector3.Dot(ab, p);
        way = weightB = weightC = 0;
        if (facing <= 1e-12f)
            return false;
        var from = origin - a;
        weightB = Vector3.Dot(from, p);
        if (weightB < 0 || weightB > facing)
            return false;
        var q = Vector3.Cross(from, ab);
        weightC = Vector3.Dot(direction, q);
        if (weightC < 0 || weightB + weightC > facing)
            return false;
        way = Vector3.Dot(ac, q) / facing;
        weightB /= facing;
        weightC /= facing;
        return way >= 0;
    }
}

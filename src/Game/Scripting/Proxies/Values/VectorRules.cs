namespace Game;

/// <summary>Calculates with the vectors of scripts, whatever their length: shorter ones are filled up with zeros.</summary>
internal static class VectorRules
{
    /// <summary>
    /// Two vectors nearer to each other than 0.00001 count as the same. This is the square of that distance in single precision.
    /// </summary>
    private const float SAME_SQUARED = 9.99999944e-11f;

    public static bool AreSame(Vector4 a, Vector4 b) => (a - b).LengthSquared() < SAME_SQUARED;

    public static Vector4 Normalized(Vector4 v) => v.Length() is var length and > 1e-5f ? v / length : default;

    public static float Angle(Vector4 from, Vector4 to)
    {
        var lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector4.Dot(from, to) / lengths, -1, 1)) * Maths.RadiansToDegrees;
    }

    public static Vector4 ClampMagnitude(Vector4 v, float longest) => v.LengthSquared() > longest * longest ? Normalized(v) * longest : v;

    /// <summary>Moves a point towards its target by at most this distance; a negative one leads away from it.</summary>
    public static Vector4 MoveTowards(Vector4 current, Vector4 target, float step)
    {
        var way = target - current;
        var squared = way.LengthSquared();
        return squared == 0 || step >= 0 && squared <= step * step ? target : current + way / MathF.Sqrt(squared) * step;
    }

    public static Vector4 Lerp(Vector4 a, Vector4 b, float t) => a + (b - a) * t;

    /// <summary>Moves a point to its target, slowing down as it arrives, like a door on a damper.</summary>
    public static Vector4 SmoothDamp(Vector4 current, Vector4 target, ref Vector4 velocity, float smoothTime, float maxSpeed, float time)
    {
        smoothTime = MathF.Max(0.0001f, smoothTime);
        var pull = 2 / smoothTime;
        var x = pull * time;
        var keep = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var change = ClampMagnitude(current - target, maxSpeed * smoothTime);
        var step = (velocity + pull * change) * time;
        velocity = (velocity - pull * step) * keep;
        var reached = current - change + (change + step) * keep;
        if (Vector4.Dot(target - current, reached - target) > 0)
        {
            reached = target;
            velocity = (reached - target) / time;
        }
        return reached;
    }

    /// <summary>
    /// Gives a vector between two others: the direction turns evenly from the first to the second, and the length changes evenly, too.
    /// </summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        var (from, to) = (a.Length(), b.Length());
        var angle = Angle(a.AsVector4(), b.AsVector4()) * Maths.DegreesToRadians;
        if (from < 1e-5f || to < 1e-5f || angle < 1e-4f)
            return a + (b - a) * t;
        return Turned(a / from, b / to, angle * t) * (from + (to - from) * t);
    }

    /// <summary>The direction that lies at this many radians from one direction towards another.</summary>
    public static Vector3 Turned(Vector3 from, Vector3 to, float radians)
    {
        var side = (to - from * Vector3.Dot(from, to)).Normalized();
        if (side == Vector3.Zero)       // opposite directions: any way round is as short
            side = Vector3.Cross(from, MathF.Abs(from.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX).Normalized();
        return from * MathF.Cos(radians) + side * MathF.Sin(radians);
    }

    public static int Hash(Vector4 v) => Bits(v.X) ^ Bits(v.Y) << 2 ^ Bits(v.Z) >> 2 ^ Bits(v.W) >> 1;

    private static int Bits(float value) => value == 0 ? 0 : BitConverter.SingleToInt32Bits(value);

    public static string Text(string? format, Vector3 v) => Text(format, "F2", v.X, v.Y, v.Z);

    public static string Text(string? format, string usual, params ReadOnlySpan<float> numbers)
    {
        var texts = new string[numbers.Length];
        for (var i = 0; i < texts.Length; i++)
            texts[i] = numbers[i].ToString(string.IsNullOrEmpty(format) ? usual : format);
        return $"({string.Join(", ", texts)})";
    }
}

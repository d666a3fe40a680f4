namespace Game;

/// <summary>
/// Finds the place of a marker for something out of view: on the edge of the screen, in the direction in which the player has to turn.
/// </summary>
public static class EdgeArrow
{
    private const float EPSILON = 1e-6f;

    /// <summary>The direction in which a thing lies on the screen: its angle from straight up, in degrees, and whether it lies to the left.</summary>
    /// <param name="way">The direction to the thing, of length 1.</param>
    public static (float Direction, bool IsLeft) Direction(Vector3 way, Vector3 forward, Vector3 right, Vector3 up)
    {
        var v = way - forward;
        if (forward.LengthSquared() >= EPSILON)
            v -= forward * (Vector3.Dot(v, forward) / forward.LengthSquared());
        v = v.Normalized();
        if (v == Vector3.Zero)
            return (180, false);        // straight ahead or behind
        return (MathF.Acos(Math.Clamp(Vector3.Dot(v, up), -1, 1)) * Maths.RadiansToDegrees, Vector3.Dot(v, right) < 0);
    }

    /// <summary>Where a direction meets the edge of a rectangle, counted from its middle. The rectangle is given by half its size.</summary>
    public static Vector2 Place(float direction, bool isLeft, Vector2 half)
    {
        if (direction is 0 or 180)
            return new Vector2(0, direction == 0 ? half.Y : -half.Y);
        // Straight away from the middle until the nearer edge is met.
        var (sin, cos) = MathF.SinCos(direction * Maths.DegreesToRadians);
        var reach = MathF.Min(half.X / sin, MathF.Abs(cos) < EPSILON ? float.MaxValue : half.Y / MathF.Abs(cos));
        return new Vector2(isLeft ? -sin : sin, cos) * reach;
    }
}

namespace Game;

/// <summary>Conversions between positions in the world, positions on the ground, and vectors with two dimensions.</summary>
public static class Extensions
{
    public static float ProjectionScalar(this Vector3 vector, Vector3 onto) => SMath.ProjectScalar(vector, onto);

    /// <summary>The vector without its height, along the ground plane.</summary>
    public static Vector3 ToGround(this Vector3 v) => v with { Y = 0 };

    public static Vector3 ToLocalZGround(this Vector3 v) => v with { Z = 0 };

    public static Vector2 ToVector2XZ(this Vector3 v) => new(v.X, v.Z);

    public static Vector3 ToVector3XZ(this Vector2 v) => new(v.X, 0, v.Y);

    public static float Cross(this Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Heading in radians, from x towards y.</summary>
    public static float AtanAngle(this Vector2 v) => MathF.Atan2(v.Y, v.X);
}

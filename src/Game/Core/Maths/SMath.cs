namespace Game;

/// <summary>Geometry and damping functions for the whole game: closest points, projections, bearings and rotations.</summary>
public static partial class SMath
{
    /// <summary>The point on an endless line that is nearest to another point.</summary>
    public static Vector3 LineVsPointClosest(Vector3 origin, Vector3 direction, Vector3 point) =>
        direction.LengthSquared() < float.Epsilon ? origin : origin + direction * LineVsPointClosestT(origin, direction, point);

    public static float LineVsPointClosestT(Vector3 origin, Vector3 direction, Vector3 point) => ProjectScalar(point - origin, direction);

    public static Vector3 LineSegmentVsPointClosest(Vector3 a, Vector3 b, Vector3 point) => a + (b - a) * LineSegmentVsPointClosestT(a, b, point);

    /// <summary>The position on a line segment that is nearest to a point: 0 at a, 1 at b.</summary>
    public static float LineSegmentVsPointClosestT(Vector3 a, Vector3 b, Vector3 point) => Maths.NearestShare(point, a, b);

    /// <summary>The length of a vector's projection onto another one, as a multiple of that one's length.</summary>
    public static float ProjectScalar(Vector3 vector, Vector3 onto) => Vector3.Dot(vector, onto) / onto.LengthSquared();

    /// <summary>The angle of a horizontal direction, measured from x towards z.</summary>
    public static float BearingRadian(Vector3 delta) => MathF.Atan2(delta.Z, delta.X);

    public static float Bearing(Vector3 delta) => BearingRadian(delta) * Maths.RadiansToDegrees;

    /// <summary>
    /// A rotation whose up axis is exactly <paramref name="up"/>, and whose forward axis is as close to <paramref name="forward"/> as possible.
    /// </summary>
    public static Quaternion LookRotationRespectUp(Vector3 forward, Vector3 up) =>
        Maths.Look(up, forward) * Maths.FromAngles(0, 0, 180) * Maths.FromAngles(90, 0, 0);

    /// <summary>Moves a value closer to its target, equally fast at every frame rate.</summary>
    /// <param name="smoothing">The part of the distance that is left after one second: 0.01 is fast, 0.9 slow.</param>
    public static float Damp(float source, float target, float smoothing, float dt) => source + (target - source) * DampShare(smoothing, dt);

    public static Vector3 Damp(Vector3 source, Vector3 target, float smoothing, float dt) => source + (target - source) * DampShare(smoothing, dt);

    public static Quaternion DampLerp(Quaternion source, Quaternion target, float smoothing, float dt) =>
        Quaternion.Lerp(source, target, DampShare(smoothing, dt));

    public static Quaternion DampSlerp(Quaternion source, Quaternion target, float smoothing, float dt) =>
        Quaternion.Slerp(source, target, DampShare(smoothing, dt));

    /// <summary>The rotation that turns <c>from</c> into <c>to</c>.</summary>
    public static Quaternion DeltaRotation(Quaternion from, Quaternion to) => to * Quaternion.Inverse(from);

    /// <summary>
    /// The median of the vectors, computed separately for each axis. For an even number it is the larger of the two middle values.
    /// </summary>
    public static Vector3 Median(List<Vector3> vectors)
    {
        return new Vector3(Middle(v => v.X), Middle(v => v.Y), Middle(v => v.Z));

        float Middle(Func<Vector3, float> axis) => vectors.ConvertAll(v => axis(v)).Order().ElementAt(vectors.Count / 2);
    }

    /// <summary>
    /// The angle between two vectors in degrees, positive if the cross product of v1 and v2 points along the axis, else negative.
    /// </summary>
    public static float SignedAngleBetween(Vector3 v1, Vector3 v2, Vector3 axis) =>
        MathF.Atan2(Vector3.Dot(axis, Vector3.Cross(v1, v2)), Vector3.Dot(v1, v2)) * Maths.RadiansToDegrees;

    public static Bounds TransformBounds(Bounds local, Matrix4x4 toWorld) => local.Transformed(toWorld);

    private static float DampShare(float smoothing, float dt) => Math.Clamp(1 - MathF.Pow(smoothing, dt), 0, 1);
}

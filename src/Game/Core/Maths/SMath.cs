namespace Game;

/// <summary>Closest points, projections, bearings, damping and rotations that the whole game shares.</summary>
public static partial class SMath
{
    /// <summary>The nearest point on an endless line.</summary>
    public static Vector3 LineVsPointClosest(Vector3 origin, Vector3 direction, Vector3 point) =>
        direction.LengthSquared() < float.Epsilon ? origin : origin + direction * LineVsPointClosestT(origin, direction, point);

    public static float LineVsPointClosestT(Vector3 origin, Vector3 direction, Vector3 point) => ProjectScalar(point - origin, direction);

    public static Vector3 LineSegmentVsPointClosest(Vector3 a, Vector3 b, Vector3 point) => a + (b - a) * LineSegmentVsPointClosestT(a, b, point);

    /// <summary>Where on the segment the point nearest to another one lies: 0 at a, 1 at b.</summary>
    public static float LineSegmentVsPointClosestT(Vector3 a, Vector3 b, Vector3 point) => Maths.NearestShare(point, a, b);

    /// <summary>How far a vector reaches along another one, in lengths of that one.</summary>
    public static float ProjectScalar(Vector3 vector, Vector3 onto) => Vector3.Dot(vector, onto) / onto.LengthSquared();

    /// <summary>Angle in the ground plane, from x towards z.</summary>
    public static float BearingRadian(Vector3 delta) => MathF.Atan2(delta.Z, delta.X);

    public static float Bearing(Vector3 delta) => BearingRadian(delta) * Maths.RadiansToDegrees;

    /// <summary>A look rotation whose up axis is exact; forward is only followed as far as that allows.</summary>
    public static Quaternion LookRotationRespectUp(Vector3 forward, Vector3 up) =>
        Maths.Look(up, forward) * Maths.FromAngles(0, 0, 180) * Maths.FromAngles(90, 0, 0);

    /// <summary>Approaches the target alike at every frame rate.</summary>
    /// <param name="smoothing">Share of the way that is left after a second: 0.01 is fast, 0.9 slow.</param>
    public static float Damp(float source, float target, float smoothing, float dt) => source + (target - source) * DampShare(smoothing, dt);

    public static Vector3 Damp(Vector3 source, Vector3 target, float smoothing, float dt) => source + (target - source) * DampShare(smoothing, dt);

    public static Quaternion DampLerp(Quaternion source, Quaternion target, float smoothing, float dt) =>
        Quaternion.Lerp(source, target, DampShare(smoothing, dt));

    public static Quaternion DampSlerp(Quaternion source, Quaternion target, float smoothing, float dt) =>
        Quaternion.Slerp(source, target, DampShare(smoothing, dt));

    /// <summary>The rotation that turns <c>from</c> into <c>to</c>.</summary>
    public static Quaternion DeltaRotation(Quaternion from, Quaternion to) => to * Quaternion.Inverse(from);

    /// <summary>The median of the vectors, for each axis on its own. Of two middle values it is the upper one.</summary>
    public static Vector3 Median(List<Vector3> vectors)
    {
        return new Vector3(Middle(v => v.X), Middle(v => v.Y), Middle(v => v.Z));

        float Middle(Func<Vector3, float> axis) => vectors.ConvertAll(v => axis(v)).Order().ElementAt(vectors.Count / 2);
    }

    /// <summary>The angle between two vectors in degrees, positive when the turn from v1 to v2 points along the axis.</summary>
    public static float SignedAngleBetween(Vector3 v1, Vector3 v2, Vector3 axis) =>
        MathF.Atan2(Vector3.Dot(axis, Vector3.Cross(v1, v2)), Vector3.Dot(v1, v2)) * Maths.RadiansToDegrees;

    public static Bounds TransformBounds(Bounds local, Matrix4x4 toWorld) => local.Transformed(toWorld);

    private static float DampShare(float smoothing, float dt) => Math.Clamp(1 - MathF.Pow(smoothing, dt), 0, 1);
}

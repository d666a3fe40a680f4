namespace Game;

/// <summary>Functions for the distance to lines, and for movements that slow down as they reach their target.</summary>
[Proxy("MathUtils", isMaths: true)]
public static class WMathUtilsProxy
{
    public static float LineVsPointClosestT(Vector3 lineOrigin, Vector3 lineDirection, Vector3 point) => SMath.LineVsPointClosestT(lineOrigin, lineDirection, point);
    /// <summary>The point on an endless line that is nearest to another point.</summary>
    public static Vector3 LineVsPointClosest(Vector3 lineOrigin, Vector3 lineDirection, Vector3 point) => SMath.LineVsPointClosest(lineOrigin, lineDirection, point);
    public static float LineSegmentVsPointClosestT(Vector3 segmentStart, Vector3 segmentEnd, Vector3 point) => SMath.LineSegmentVsPointClosestT(segmentStart, segmentEnd, point);
    public static Vector3 LineSegmentVsPointClosest(Vector3 segmentStart, Vector3 segmentEnd, Vector3 point) => SMath.LineSegmentVsPointClosest(segmentStart, segmentEnd, point);
    public static Quaternion LookRotationConstrainUp(Vector3 forward, Vector3 up) => SMath.LookRotationRespectUp(forward, up);
    /// <summary>
    /// Moves a value closer to its target, equally fast at any frame rate: "smoothing" is the part of the distance that is left after one second.
    /// </summary>
    public static float Damp(float current, float target, float smoothing, float deltaTime) => SMath.Damp(current, target, smoothing, deltaTime);
    public static Vector3 Damp(Vector3 current, Vector3 target, float smoothing, float deltaTime) => SMath.Damp(current, target, smoothing, deltaTime);
    public static Quaternion DampLinear(Quaternion current, Quaternion target, float smoothing, float deltaTime) => SMath.DampLerp(current, target, smoothing, deltaTime);
    public static Quaternion DampSpherical(Quaternion current, Quaternion target, float smoothing, float deltaTime) => SMath.DampSlerp(current, target, smoothing, deltaTime);
}

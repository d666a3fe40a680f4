namespace Game;

/// <summary>
/// Keeps walls from getting between a camera and what it looks at from outside. The camera moves closer at once, but back out slowly: otherwise the
/// view would jump at every post that it passes.
/// </summary>
internal sealed class CameraReach
{
    private const float WALL_DISTANCE = 0.3f, RETURN = 0.4f;
    private float share = 1;

    public void Reset() => share = 1;

    /// <summary>Finds the camera's position in this frame: between the middle and the wanted place, as far out as walls allow.</summary>
    public Vector3 Find(Vector3 middle, Vector3 place)
    {
        var (away, length) = (place - middle, Vector3.Distance(middle, place));
        var free = Physics.SphereCast(new Ray(middle, away), WALL_DISTANCE, out var wall, length, Masks.Level) ? wall.Distance / length : 1;
        share = MathF.Min(free, Maths.MoveTowards(share, 1, RETURN * Clock.FrameTime));
        return middle + away * share;
    }
}

namespace Game;

/// <summary>
/// Keeps a camera between walls and what it looks at from outside: there at once, and back slowly, or each post that it passes would make the
/// view leap.
/// </summary>
internal sealed class CameraReach
{
    private const float WALL_DISTANCE = 0.3f, RETURN = 0.4f;
    private float share = 1;

    public void Reset() => share = 1;

    /// <returns>How near to its place the camera can stand in this frame.</returns>
    public Vector3 Find(Vector3 middle, Vector3 place)
    {
        var (away, length) = (place - middle, Vector3.Distance(middle, place));
        var free = Physics.SphereCast(new Ray(middle, away), WALL_DISTANCE, out var wall, length, Masks.Level) ? wall.Distance / length : 1;
        share = MathF.Min(free, Maths.MoveTowards(share, 1, RETURN * Clock.FrameTime));
        return middle + away * share;
    }
}

namespace Game;

/// <summary>Moves the player's eyes as he walks: from side to side, and up and down with each step.</summary>
public sealed class HeadBob
{
    private static readonly Curve usual = Curve.Through(new(0, 0), new(0.5f, 1), new(1, 0), new(1.5f, -1), new(2, 0));

    /// <summary>How far the eyes move, in metres.</summary>
    public float horizontalRange = 0.33f, verticalRange = 0.33f;
    public float verticalToHorizontalRatio = 1;
    public Curve curve = usual;
    [State] public float cycleX, cycleY;

    /// <summary>Returns how far the eyes are moved to the side and up, and advances the movement by one physics step.</summary>
    public Vector3 DoHeadBob(float speed, float interval)
    {
        var place = new Vector3(curve.At(cycleX) * horizontalRange, curve.At(cycleY) * verticalRange, 0);
        var length = curve.Keys[^1].Time;
        var step = speed * Clock.FrameTime / interval;
        cycleX = (cycleX + step) % length;
        cycleY = (cycleY + step * verticalToHorizontalRatio) % length;
        return place;
    }
}

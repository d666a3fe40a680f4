namespace Engine;

/// <summary>Draws a ribbon along the path that an object has just taken. It fades towards its end.</summary>
[UsedAgain]
public sealed class TrailRenderer : Component
{
    private const int most = 64;
    private static readonly List<TrailRenderer> active = [];
    private readonly (Vector3 Position, float Time)[] points = new (Vector3, float)[most];
    private int newest = -1;

    internal static List<TrailRenderer> Active => active;

    /// <summary>Seconds for which a point of the path stays visible.</summary>
    public float Time { get; set; } = 0.5f;
    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; }
    /// <summary>
    /// The trail's greatest width for each metre of its distance from the camera; 0 for no limit. Without a limit, a trail that passes close
    /// by looks like a wide beam.
    /// </summary>
    public float WidthAtMetre { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = new(1, 1, 1, 0);
    public float Brightness { get; set; } = 1;
    /// <summary>Distance in metres after which the next point of the path is recorded.</summary>
    public float MinVertexDistance { get; set; } = 0.2f;

    internal int Count { get; private set; }

    /// <summary>Removes the whole trail. Call this when the object was teleported and did not fly to its new position.</summary>
    public void Clear() => Count = 0;

    protected internal override void OnLateFrame()
    {
        while (Count > 0 && Clock.Time - Point(Count - 1).Time > Time)
            Count--;
        var position = Transform.Position;
        if (Count > 0 && Vector3.DistanceSquared(Point(0).Position, position) < MinVertexDistance * MinVertexDistance)
            return;
        newest = (newest + 1) % most;
        points[newest] = (position, Clock.Time);
        Count = Math.Min(Count + 1, most);
    }

    /// <summary>A recorded point of the path, counted from the newest, which is 0.</summary>
    internal (Vector3 Position, float Time) Point(int index) => points[(newest - index + most) % most];

    protected override void OnEnabled() => active.Add(this);

    protected override void OnDisabled()
    {
        active.Remove(this);
        Clear();
    }

    [ResetsStatics]
    private static void Reset() => active.Clear();
}

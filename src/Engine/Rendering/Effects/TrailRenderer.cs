namespace Engine;

/// <summary>Draws the path of an object over the last moments, as a ribbon that fades towards its end.</summary>
[UsedAgain]
public sealed class TrailRenderer : Component
{
    private const int most = 64;
    private static readonly List<TrailRenderer> active = [];
    private readonly (Vector3 Position, float Time)[] points = new (Vector3, float)[most];
    private int newest = -1;

    internal static List<TrailRenderer> Active => active;

    /// <summary>Seconds until a point of the path is forgotten.</summary>
    public float Time { get; set; } = 0.5f;
    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; }
    /// <summary>The greatest width for each metre between the trail and the eye, so that one which passes close by does not look like a beam; 0 for no limit.</summary>
    public float WidthAtMetre { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = new(1, 1, 1, 0);
    public float Brightness { get; set; } = 1;
    /// <summary>Metres between two remembered points.</summary>
    public float MinVertexDistance { get; set; } = 0.2f;

    internal int Count { get; private set; }

    /// <summary>Forgets the path. Call this when the object was put somewhere else instead of flying there.</summary>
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

    /// <summary>A remembered point of the path; 0 is the newest.</summary>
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

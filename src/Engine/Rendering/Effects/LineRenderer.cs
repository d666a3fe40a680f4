namespace Engine;

/// <summary>A ribbon through a row of points that always faces the camera: tracers, cables, marks in the map editor.</summary>
public sealed class LineRenderer : Component
{
    private const int mostPoints = 100_000;
    private static readonly List<LineRenderer> active = [];
    private Vector3[] positions = [];

    internal static List<LineRenderer> Active => active;

    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;
    public float StartWidth { get; set; } = 1;
    public float EndWidth { get; set; } = 1;
    public float WidthMultiplier { get; set; } = 1;
    /// <summary>The greatest width for each metre between the line and the eye, see <see cref="TrailRenderer.WidthAtMetre"/>.</summary>
    public float WidthAtMetre { get; set; }
    /// <summary>How much brighter than its colour the line shines.</summary>
    public float Brightness { get; set; } = 1;
    /// <summary>
    /// A material for the line. Its colour multiplies the line's, and its texture lies along the whole line. Its shader and other values
    /// are not used.
    /// </summary>
    public Material? Material { get; set; }
    public bool Loop { get; set; }
    /// <summary>Whether the points are places in the world. Otherwise they move with the object.</summary>
    public bool UseWorldSpace { get; set; } = true;

    public Vector3[] Positions { get => positions; set => positions = value; }

    public int PositionCount
    {
        get => positions.Length;
        set => Array.Resize(ref positions, value <= mostPoints ? Math.Max(value, 0) : throw new ArgumentException($"a line has no more than {mostPoints} points"));
    }

    public Vector3 this[int index] { get => positions[index]; set => positions[index] = value; }

    protected override void OnEnabled() => active.Add(this);
    protected override void OnDisabled() => active.Remove(this);

    [ResetsStatics]
    private static void Reset() => active.Clear();
}

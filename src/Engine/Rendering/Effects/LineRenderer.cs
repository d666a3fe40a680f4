namespace Engine;

/// <summary>
/// Draws a line through a list of points, as a ribbon that always faces the camera. Used for tracers, cables and marks in the map editor.
/// </summary>
public sealed class LineRenderer : Component
{
    private const int mostPoints = 100_000;
    private static readonly List<LineRenderer> active = [];
    private Vector3[] positions = [];
    private Material? own;

    internal static List<LineRenderer> Active => active;

    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;
    public float StartWidth { get; set; } = 1;
    public float EndWidth { get; set; } = 1;
    public float WidthMultiplier { get; set; } = 1;
    /// <summary>
    /// The greatest width for each metre of distance between the line and the camera, see <see cref="TrailRenderer.WidthAtMetre"/>.
    /// </summary>
    public float WidthAtMetre { get; set; }
    /// <summary>A factor for the brightness of the line's colour.</summary>
    public float Brightness { get; set; } = 1;
    /// <summary>
    /// A material for the line, or null. Only two of its values are used: its colour, which multiplies the line's, and its texture, which is
    /// stretched along the whole line.
    /// </summary>
    public Material? Material { get; set; }
    /// <summary>The line's own copy of its material, as <see cref="Renderer.Material"/>.</summary>
    public Material OwnMaterial => own is not null && own == Material ? own : Material = own = Material is null ? new() : new(Material);
    public bool Loop { get; set; }
    /// <summary>Whether the points are positions in the world. If not, they are relative to the object and move with it.</summary>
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

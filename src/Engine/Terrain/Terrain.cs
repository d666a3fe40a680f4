namespace Engine;

/// <summary>
/// Shows a <see cref="TerrainData"/> in the scene. The terrain's corner with the lowest x and z lies at the object's position; it is never
/// rotated or scaled. To make it solid, add a <see cref="TerrainCollider"/> to the same object.
/// </summary>
public sealed class Terrain : Component
{
    private static readonly List<Terrain> active = [];

    /// <summary>All enabled terrains, in the order in which they were enabled.</summary>
    public static IReadOnlyList<Terrain> Active => active;

    public TerrainData Data
    {
        get;
        set
        {
            field = value;
            if (Object)
                Transform.TellFollowers();
        }
    } = new();

    /// <summary>Content path of the material that draws the ground; empty for the usual one.</summary>
    public string Material { get; set; } = "";
    /// <summary>By how many pixels the drawn shape of a distant hill may differ from its true shape. Higher values are coarser and faster.</summary>
    public float PixelError { get; set; } = 5;
    /// <summary>How much of the grass and other details is drawn, 0 to 1.</summary>
    public float DetailDensity { get; set; } = 1;
    public float DetailDistance { get; set; } = 80;
    public float TreeDistance { get; set; } = 2000;
    /// <summary>Distance in metres beyond which trees are drawn as flat pictures.</summary>
    public float TreeBillboardDistance { get; set; } = 50;
    public float TreeCrossFadeLength { get; set; } = 5;

    public Bounds Bounds => new(Transform.Position, Transform.Position + Data.Size);

    /// <summary>
    /// Height of the ground at a position, in world space. Beyond the terrain's edge, this is the height at the nearest point of the edge.
    /// </summary>
    public float HeightAt(Vector3 position)
    {
        var local = (position - Transform.Position) / Data.Size;
        return Transform.Position.Y + Data.HeightAt(local.X, local.Z);
    }

    public Vector3 NormalAt(Vector3 position)
    {
        var local = (position - Transform.Position) / Data.Size;
        return Data.NormalAt(local.X, local.Z);
    }

    protected override void OnEnabled() => active.Add(this);

    protected override void OnDisabled() => active.Remove(this);

    [ResetsStatics]
    private static void Reset() => active.Clear();
}

namespace Engine;

/// <summary>
/// Puts a <see cref="TerrainData"/> into the scene: its corner with the lowest x and z lies at the object's position, never turned or
/// scaled. Carries how fine it is drawn; a <see cref="TerrainCollider"/> beside it makes it solid.
/// </summary>
public sealed class Terrain : Component
{
    private static readonly List<Terrain> active = [];

    /// <summary>All terrains that are switched on, in the order of switching.</summary>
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
    /// <summary>Pixels by which a far hill may be drawn wrong: higher is coarser and quicker.</summary>
    public float PixelError { get; set; } = 5;
    /// <summary>Part of the details that is drawn, 0 to 1.</summary>
    public float DetailDensity { get; set; } = 1;
    public float DetailDistance { get; set; } = 80;
    public float TreeDistance { get; set; } = 2000;
    /// <summary>From here on trees are flat pictures.</summary>
    public float TreeBillboardDistance { get; set; } = 50;
    public float TreeCrossFadeLength { get; set; } = 5;

    public Bounds Bounds => new(Transform.Position, Transform.Position + Data.Size);

    /// <summary>Height of the ground in the world above or below a point; beyond the edge the border goes on.</summary>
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

namespace Engine;

/// <summary>
/// Puts a <see cref="TerrainData"/> into the scene. Its corner with the lowest x and z lies at the object's position; it is never turned or
/// scaled. This component says how finely the ground is drawn; a <see cref="TerrainCollider"/> beside it makes it solid.
/// </summary>
public sealed class Terrain : Component
{
    private static readonly List<Terrain> active = [];

    /// <summary>All terrains that are switched on, in the order in which that happened.</summary>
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
    /// <summary>How many pixels a far hill may differ from its true shape: a higher value is coarser and faster.</summary>
    public float PixelError { get; set; } = 5;
    /// <summary>The part of all details, such as grass, that is drawn, 0 to 1.</summary>
    public float DetailDensity { get; set; } = 1;
    public float DetailDistance { get; set; } = 80;
    public float TreeDistance { get; set; } = 2000;
    /// <summary>Metres from the camera beyond which trees are flat pictures.</summary>
    public float TreeBillboardDistance { get; set; } = 50;
    public float TreeCrossFadeLength { get; set; } = 5;

    public Bounds Bounds => new(Transform.Position, Transform.Position + Data.Size);

    /// <summary>Height of the ground in the world, above or below a point; beyond the edge, the nearest point of the edge counts.</summary>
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

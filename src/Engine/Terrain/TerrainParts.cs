namespace Engine;

public enum TerrainPart { Size, Heights, Layers, Weights, Details, Trees }

/// <summary>Reports a change of a terrain: which of its grids was written, and in which rectangle.</summary>
public readonly record struct TerrainChange(TerrainPart Part, int X, int Z, int Width, int Depth);

/// <summary>A surface of the ground: its textures, given as content paths, which repeat every <see cref="TileSize"/> metres.</summary>
public sealed record TerrainLayer
{
    public string Texture = "";
    public string NormalMap = "";
    public Vector2 TileSize = new(15, 15);
    public Vector2 TileOffset;
    public Color Tint = Color.White;
}

/// <summary>
/// A kind of grass, flower or stone that covers the ground in large numbers. Size and colour of each one lie between the limits given here.
/// </summary>
public sealed record TerrainDetail
{
    /// <summary>Content path of a model, or of a texture that is drawn as a blade of grass.</summary>
    public string Model = "";
    public Vector2 MinSize = new(1, 1);
    public Vector2 MaxSize = new(2, 2);
    public Color HealthyColor = Color.White;
    public Color DryColor = Color.White;
}

/// <summary>A single tree. Its position counts from 0 to 1 along the terrain's size; its rotation is in degrees.</summary>
public readonly record struct TerrainTree(int Kind, Vector3 Position, float Rotation, float Width, float Height, Color Tint);

/// <summary>Changes how much of each surface lies on one cell of the ground.</summary>
public delegate void ChangeCell(int x, int z, Span<float> weights);

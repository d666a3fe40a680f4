using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// All that a piece of ground is made of: heights, weights of its surface layers, counts of small details and single trees. The collider,
/// the renderer, the navigation scan and the map editor read and write this one copy. Grids are square, their rows run along z,
/// and rectangles are passed as [row, column].
/// </summary>
public sealed class TerrainData
{
    /// <summary>So many surface layers are drawn. The ground can keep more, but nobody sees them.</summary>
    public const int MostLayers = 12;

    private readonly List<TerrainLayer> layers = [];
    private readonly List<TerrainDetail> details = [];
    private readonly List<TerrainTree> trees = [];
    private Vector3 size = new(1000, 600, 1000);
    private int weightResolution = 512;
    private int detailResolution = 512;
    private float[] weights = [];
    private ushort[][] detailCounts = [];

    public TerrainData(int heightResolution = 513) => Heights = new HeightGrid(SnapResolution(heightResolution));

    /// <summary>Tells which cells of which grid are new, inside the call that wrote them.</summary>
    public event Action<TerrainChange>? Changed;

    /// <summary>Metres along x, between the lowest and the highest possible ground, and along z.</summary>
    public Vector3 Size
    {
        get => size;
        set
        {
            if (!(value.X > 0 && value.Y > 0 && value.Z > 0 && float.IsFinite(value.LengthSquared())))
            {
                Log.Error($"Terrain: a size of {value} is not possible, {size} stays");
                return;
            }
            size = value;
            Changed?.Invoke(new TerrainChange(TerrainPart.Size, 0, 0, HeightResolution, HeightResolution));
        }
    }

    /// <summary>The samples for quick reading; write with <see cref="SetHeights"/>.</summary>
    public HeightGrid Heights { get; private set; }

    /// <summary>Height samples a side: a power of two and one more, 33 to 4097. Any other number snaps to the nearest. A new value flattens the ground.</summary>
    public int HeightResolution
    {
        get => Heights.Resolution;
        set
        {
            if (SnapResolution(value) == HeightResolution)
                return;
            Heights = new HeightGrid(SnapResolution(value));
            Changed?.Invoke(new TerrainChange(TerrainPart.Heights, 0, 0, HeightResolution, HeightResolution));
        }
    }

    /// <summary>Reads heights, 0 to 1 of the size along y.</summary>
    public float[,] GetHeights(int x, int z, int width, int depth)
    {
        Check(x, z, width, depth, HeightResolution);
        var values = new float[depth, width];
        for (var row = 0; row < depth; row++)
            for (var column = 0; column < width; column++)
                values[row, column] = Heights[x + column, z + row];
        return values;
    }

    /// <summary>Writes heights, 0 to 1 of the size along y; what lies outside is clamped.</summary>
    public void SetHeights(int x, int z, float[,] values)
    {
        var (depth, width) = (values.GetLength(0), values.GetLength(1));
        Check(x, z, width, depth, HeightResolution);
        Heights.Write(x, z, values);
        Changed?.Invoke(new TerrainChange(TerrainPart.Heights, x, z, width, depth));
    }

    /// <summary>Metres above the base at a place given as 0 to 1 along x and z.</summary>
    public float HeightAt(float u, float v)
    {
        Heights.Sample(u * (HeightResolution - 1), v * (HeightResolution - 1), out var height, out _, out _);
        return height * size.Y;
    }

    /// <summary>The direction straight out of the ground at a place given as 0 to 1 along x and z.</summary>
    public Vector3 NormalAt(float u, float v)
    {
        var cells = HeightResolution - 1;
        Heights.Sample(u * cells, v * cells, out _, out var slopeX, out var slopeZ);
        return Vector3.Normalize(new Vector3(-slopeX * size.Y * cells / size.X, 1, -slopeZ * size.Y * cells / size.Z));
    }

    /// <summary>Degrees between the ground and the level, at a place given as 0 to 1 along x and z.</summary>
    public float SteepnessAt(float u, float v) => MathF.Acos(Math.Min(NormalAt(u, v).Y, 1)) * Maths.RadiansToDegrees;

    /// <summary>What the ground is covered with. The weights of a cell say how much of each is seen there.</summary>
    public IReadOnlyList<TerrainLayer> Layers => layers;

    /// <summary>Replaces the layers. Weights of layers that stay at their index are kept, new ones start with 0, a first one with 1.</summary>
    public void SetLayers(IReadOnlyList<TerrainLayer> value)
    {
        var (old, before, after) = (weights, layers.Count, value.Count);
        var copy = value.ToArray();
        layers.Clear();
        layers.AddRange(copy);
        if (before != after)
        {
            weights = new float[weightResolution * weightResolution * after];
            for (var cell = 0; cell < weightResolution * weightResolution; cell++)
            {
                if (before == 0 && after > 0)
                    weights[cell * after] = 1;
                else
                    old.AsSpan(cell * before, Math.Min(before, after)).CopyTo(weights.AsSpan(cell * after));
            }
        }
        Changed?.Invoke(new TerrainChange(TerrainPart.Layers, 0, 0, weightResolution, weightResolution));
    }

    /// <summary>Replaces the layers and all their weights.</summary>
    /// <param name="allWeights">As <see cref="Weights"/> gives them. They belong to the terrain from now on, since a large map has no time for a copy.</param>
    public void SetLayers(IReadOnlyList<TerrainLayer> value, float[] allWeights)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(allWeights.Length, weightResolution * weightResolution * value.Count, nameof(allWeights));
        var copy = value.ToArray();
        layers.Clear();
        layers.AddRange(copy);
        weights = allWeights;
        Changed?.Invoke(new TerrainChange(TerrainPart.Layers, 0, 0, weightResolution, weightResolution));
    }

    /// <summary>Weight samples a side. A new value puts the first layer everywhere.</summary>
    public int WeightResolution
    {
        get => weightResolution;
        set
        {
            if (value == weightResolution)
                return;
            weightResolution = Math.Clamp(value, 16, 4097);
            weights = new float[weightResolution * weightResolution * layers.Count];
            for (var i = 0; i < weights.Length; i += layers.Count)
                weights[i] = 1;
            Changed?.Invoke(new TerrainChange(TerrainPart.Weights, 0, 0, weightResolution, weightResolution));
        }
    }

    /// <summary>All weights: the layers of a cell side by side, cells along x, then along z.</summary>
    public ReadOnlySpan<float> Weights => weights;
    /// <summary>The same for another thread, which sees what is written meanwhile.</summary>
    public ReadOnlyMemory<float> WeightMemory => weights;

    /// <summary>Reads weights as [row, column, layer].</summary>
    public float[,,] GetWeights(int x, int z, int width, int depth)
    {
        Check(x, z, width, depth, weightResolution);
        var values = new float[depth, width, layers.Count];
        for (var row = 0; row < depth && values.Length > 0; row++)
            weights.AsSpan(((z + row) * weightResolution + x) * layers.Count, width * layers.Count).CopyTo(MemoryMarshal.CreateSpan(ref values[row, 0, 0], width * layers.Count));
        return values;
    }

    /// <summary>Writes weights given as [row, column, layer].</summary>
    public void SetWeights(int x, int z, float[,,] values)
    {
        var (depth, width) = (values.GetLength(0), values.GetLength(1));
        Check(x, z, width, depth, weightResolution);
        ArgumentOutOfRangeException.ThrowIfNotEqual(values.GetLength(2), layers.Count, nameof(values));
        for (var row = 0; row < depth && values.Length > 0; row++)
            MemoryMarshal.CreateSpan(ref values[row, 0, 0], width * layers.Count).CopyTo(weights.AsSpan(((z + row) * weightResolution + x) * layers.Count));
        Changed?.Invoke(new TerrainChange(TerrainPart.Weights, x, z, width, depth));
    }

    /// <summary>Changes weights in place. Rows are worked out side by side, so <paramref name="change"/> must touch nothing but the cell it gets.</summary>
    public void ChangeWeights(int x, int z, int width, int depth, ChangeCell change)
    {
        Check(x, z, width, depth, weightResolution);
        Workers.ForEach(depth, i =>
        {
            var row = z + i;
            for (var column = x; column < x + width; column++)
                change(column, row, weights.AsSpan((row * weightResolution + column) * layers.Count, layers.Count));
        });
        Changed?.Invoke(new TerrainChange(TerrainPart.Weights, x, z, width, depth));
    }

    /// <summary>Kinds of small things that grow in numbers: grass, flowers, pebbles.</summary>
    public IReadOnlyList<TerrainDetail> Details => details;

    public void SetDetails(IReadOnlyList<TerrainDetail> value)
    {
        var copy = value.ToArray();
        details.Clear();
        details.AddRange(copy);
        var old = detailCounts;
        detailCounts = new ushort[details.Count][];
        for (var i = 0; i < detailCounts.Length; i++)
            detailCounts[i] = i < old.Length ? old[i] : new ushort[detailResolution * detailResolution];
        Changed?.Invoke(new TerrainChange(TerrainPart.Details, 0, 0, detailResolution, detailResolution));
    }

    /// <summary>Cells of the detail counts a side. A new value removes all details.</summary>
    public int DetailResolution
    {
        get => detailResolution;
        set
        {
            if (value == detailResolution)
                return;
            detailResolution = Math.Clamp(value, 16, 4096);
            for (var i = 0; i < detailCounts.Length; i++)
                detailCounts[i] = new ushort[detailResolution * detailResolution];
            Changed?.Invoke(new TerrainChange(TerrainPart.Details, 0, 0, detailResolution, detailResolution));
        }
    }

    /// <summary>How many of a detail grow in each cell, cells along x, then along z.</summary>
    public ReadOnlySpan<ushort> DetailCounts(int detail) => detailCounts[detail];

    public void SetDetailCounts(int detail, int x, int z, int[,] values)
    {
        var (depth, width) = (values.GetLength(0), values.GetLength(1));
        Check(x, z, width, depth, detailResolution);
        for (var row = 0; row < depth; row++)
            for (var column = 0; column < width; column++)
                detailCounts[detail][(z + row) * detailResolution + x + column] = (ushort)Math.Clamp(values[row, column], 0, ushort.MaxValue);
        Changed?.Invoke(new TerrainChange(TerrainPart.Details, x, z, width, depth));
    }

    /// <summary>Templates of the trees, as content paths; a tree names its kind by index.</summary>
    public IReadOnlyList<string> TreeKinds { get; private set; } = [];

    public IReadOnlyList<TerrainTree> Trees => trees;

    public void SetTrees(IReadOnlyList<string> kinds, IEnumerable<TerrainTree> value)
    {
        TreeKinds = kinds.ToArray();
        var copy = value.Where(tree => (uint)tree.Kind < (uint)kinds.Count).ToArray();
        trees.Clear();
        trees.AddRange(copy);
        Changed?.Invoke(new TerrainChange(TerrainPart.Trees, 0, 0, 0, 0));
    }

    private static int SnapResolution(int value)
    {
        var cells = Math.Clamp(value, 33, 4097) - 1;
        var above = (int)BitOperations.RoundUpToPowerOf2((uint)cells);
        return (above - cells > cells - above / 2 ? above / 2 : above) + 1;
    }

    private static void Check(int x, int z, int width, int depth, int resolution)
    {
        if (x < 0 || z < 0 || width < 0 || depth < 0 || x + width > resolution || z + depth > resolution)
            throw new ArgumentOutOfRangeException(nameof(x), $"{width} x {depth} cells at {x}, {z} don't lie in a grid of {resolution}");
    }
}

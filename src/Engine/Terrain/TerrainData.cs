using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The data of a terrain: its heights, how much of each surface is visible in each cell, the number of small details there, and single trees.
/// Collider, renderer, navigation scan and map editor all use this one object. Grids are square; parts of them are passed as [row, column], where
/// rows follow the z axis and columns the x axis.
/// </summary>
public sealed class TerrainData
{
    /// <summary>The greatest number of surfaces that are drawn. Any others of the terrain are invisible.</summary>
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

    /// <summary>Raised when cells of a grid were changed, before the method that changes them returns. Tells which grid and which cells.</summary>
    public event Action<TerrainChange>? Changed;

    /// <summary>The size in metres: along x, from the lowest to the highest possible ground, and along z.</summary>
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

    /// <summary>The heights, for quick reading. To change them, use <see cref="SetHeights"/>.</summary>
    public HeightGrid Heights { get; private set; }

    /// <summary>
    /// The number of height samples along each side: a power of two plus one, from 33 to 4097. Other numbers are rounded to the nearest of these.
    /// Setting it makes the ground flat.
    /// </summary>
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

    /// <summary>Returns the heights in a part of the grid, from 0 to 1 for the highest possible ground.</summary>
    public float[,] GetHeights(int x, int z, int width, int depth)
    {
        Check(x, z, width, depth, HeightResolution);
        var values = new float[depth, width];
        for (var row = 0; row < depth; row++)
            for (var column = 0; column < width; column++)
                values[row, column] = Heights[x + column, z + row];
        return values;
    }

    /// <summary>
    /// Sets the heights in a part of the grid. 0 is the lowest possible ground and 1 the highest; values outside of this range are clamped.
    /// </summary>
    public void SetHeights(int x, int z, float[,] values)
    {
        var (depth, width) = (values.GetLength(0), values.GetLength(1));
        Check(x, z, width, depth, HeightResolution);
        Heights.Write(x, z, values);
        Changed?.Invoke(new TerrainChange(TerrainPart.Heights, x, z, width, depth));
    }

    /// <summary>The height in metres above the lowest possible ground, at a position from 0 to 1 along x and z.</summary>
    public float HeightAt(float u, float v)
    {
        Heights.Sample(u * (HeightResolution - 1), v * (HeightResolution - 1), out var height, out _, out _);
        return height * size.Y;
    }

    /// <summary>The normal of the ground, at a position from 0 to 1 along x and z.</summary>
    public Vector3 NormalAt(float u, float v)
    {
        var cells = HeightResolution - 1;
        Heights.Sample(u * cells, v * cells, out _, out var slopeX, out var slopeZ);
        return Vector3.Normalize(new Vector3(-slopeX * size.Y * cells / size.X, 1, -slopeZ * size.Y * cells / size.Z));
    }

    /// <summary>The slope of the ground in degrees, at a position from 0 to 1 along x and z.</summary>
    public float SteepnessAt(float u, float v) => MathF.Acos(Math.Min(NormalAt(u, v).Y, 1)) * Maths.RadiansToDegrees;

    /// <summary>The surfaces of the ground, such as grass or rock. Weights decide how much of each is visible in a cell.</summary>
    public IReadOnlyList<TerrainLayer> Layers => layers;

    /// <summary>
    /// Replaces the surfaces. Those that keep their index also keep their weights, new ones start with 0. If there were none before, the first one
    /// covers everything.
    /// </summary>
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

    /// <summary>Replaces the surfaces and all their weights.</summary>
    /// <param name="allWeights">
    /// The weights, in the order of <see cref="Weights"/>. The terrain uses this array itself, since copying it would take too long for a large
    /// map: don't change it afterwards.
    /// </param>
    public void SetLayers(IReadOnlyList<TerrainLayer> value, float[] allWeights)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(allWeights.Length, weightResolution * weightResolution * value.Count, nameof(allWeights));
        var copy = value.ToArray();
        layers.Clear();
        layers.AddRange(copy);
        weights = allWeights;
        Changed?.Invoke(new TerrainChange(TerrainPart.Layers, 0, 0, weightResolution, weightResolution));
    }

    /// <summary>The number of cells along each side that have weights. Setting it makes the first surface cover everything.</summary>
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

    /// <summary>All weights. Those of one cell are side by side; cells are ordered along x, then along z.</summary>
    public ReadOnlySpan<float> Weights => weights;
    /// <summary>The same weights in a form that other threads can use. They see changes while these are being made.</summary>
    public ReadOnlyMemory<float> WeightMemory => weights;

    /// <summary>Returns the weights in a part of the grid, as [row, column, layer].</summary>
    public float[,,] GetWeights(int x, int z, int width, int depth)
    {
        Check(x, z, width, depth, weightResolution);
        var values = new float[depth, width, layers.Count];
        for (var row = 0; row < depth && values.Length > 0; row++)
            weights.AsSpan(((z + row) * weightResolution + x) * layers.Count, width * layers.Count).CopyTo(MemoryMarshal.CreateSpan(ref values[row, 0, 0], width * layers.Count));
        return values;
    }

    /// <summary>Sets the weights in a part of the grid, given as [row, column, layer].</summary>
    public void SetWeights(int x, int z, float[,,] values)
    {
        var (depth, width) = (values.GetLength(0), values.GetLength(1));
        Check(x, z, width, depth, weightResolution);
        ArgumentOutOfRangeException.ThrowIfNotEqual(values.GetLength(2), layers.Count, nameof(values));
        for (var row = 0; row < depth && values.Length > 0; row++)
            MemoryMarshal.CreateSpan(ref values[row, 0, 0], width * layers.Count).CopyTo(weights.AsSpan(((z + row) * weightResolution + x) * layers.Count));
        Changed?.Invoke(new TerrainChange(TerrainPart.Weights, x, z, width, depth));
    }

    /// <summary>
    /// Changes weights in place by calling <paramref name="change"/> for each cell. It is called on several threads, so it must not change anything
    /// but its own cell.
    /// </summary>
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

    /// <summary>The kinds of small objects that cover the ground in large numbers, such as grass, flowers and pebbles.</summary>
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

    /// <summary>The number of cells along each side for which details are counted. Setting it removes all details.</summary>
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

    /// <summary>How many objects of one kind of detail are in each cell. Cells are ordered along x, then along z.</summary>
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

    /// <summary>The templates of the trees, as content paths. Each tree refers to its template by index.</summary>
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

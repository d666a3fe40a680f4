using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Everything that a piece of ground is made of: heights, how much of each surface is seen where, small details in their numbers, and
/// single trees. Collider, renderer, navigation scan and map editor all read and write this one object. Grids are square, their rows run
/// along z, and rectangles are passed as [row, column].
/// </summary>
public sealed class TerrainData
{
    /// <summary>The most surfaces that are drawn. The ground can have more, but nobody sees them.</summary>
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

    /// <summary>Raised when cells were written, before the call that writes them returns. Tells which cells of which grid.</summary>
    public event Action<TerrainChange>? Changed;

    /// <summary>Size in metres along x, from the lowest to the highest possible ground, and along z.</summary>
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
    /// Number of height samples along each side: a power of two plus one, from 33 to 4097. Any other number becomes the nearest of these. A
    /// new value makes the ground flat.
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

    /// <summary>Reads heights; 1 is the highest possible ground.</summary>
    public float[,] GetHeights(int x, int z, int width, int depth)
    {
        Check(x, z, width, depth, HeightResolution);
        var values = new float[depth, width];
        for (var row = 0; row < depth; row++)
            for (var column = 0; column < width; column++)
                values[row, column] = Heights[x + column, z + row];
        return values;
    }

    /// <summary>Writes heights, from 0 to 1 for the highest possible ground; values outside are clamped.</summary>
    public void SetHeights(int x, int z, float[,] values)
    {
        var (depth, width) = (values.GetLength(0), values.GetLength(1));
        Check(x, z, width, depth, HeightResolution);
        Heights.Write(x, z, values);
        Changed?.Invoke(new TerrainChange(TerrainPart.Heights, x, z, width, depth));
    }

    /// <summary>Height in metres above the lowest possible ground. The place is given as 0 to 1 along x and z.</summary>
    public float HeightAt(float u, float v)
    {
        Heights.Sample(u * (HeightResolution - 1), v * (HeightResolution - 1), out var height, out _, out _);
        return height * size.Y;
    }

    /// <summary>The direction straight out of the ground. The place is given as 0 to 1 along x and z.</summary>
    public Vector3 NormalAt(float u, float v)
    {
        var cells = HeightResolution - 1;
        Heights.Sample(u * cells, v * cells, out _, out var slopeX, out var slopeZ);
        return Vector3.Normalize(new Vector3(-slopeX * size.Y * cells / size.X, 1, -slopeZ * size.Y * cells / size.Z));
    }

    /// <summary>Degrees by which the ground slopes. The place is given as 0 to 1 along x and z.</summary>
    public float SteepnessAt(float u, float v) => MathF.Acos(Math.Min(NormalAt(u, v).Y, 1)) * Maths.RadiansToDegrees;

    /// <summary>The surfaces of the ground. Weights say how much of each is seen in a cell.</summary>
    public IReadOnlyList<TerrainLayer> Layers => layers;

    /// <summary>
    /// Replaces the surfaces. Those that stay at their index keep their weights, new ones start with 0; if there were none before, the
    /// first one covers everything.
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
    /// The weights, in the order of <see cref="Weights"/>. The terrain keeps this array, as copying a large map takes too long: don't
    /// change it afterwards.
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

    /// <summary>Number of weight cells along each side. After a new value, the first surface covers everything.</summary>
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

    /// <summary>All weights: those of one cell side by side, cells along x, then along z.</summary>
    public ReadOnlySpan<float> Weights => weights;
    /// <summary>The same weights for another thread, which sees changes while they are written.</summary>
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

    /// <summary>
    /// Changes weights in place. <paramref name="change"/> is called on several threads, so it must change nothing but the cell that it
    /// gets.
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

    /// <summary>Kinds of small things that stand in large numbers: grass, flowers, pebbles.</summary>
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

    /// <summary>Number of cells along each side in which details are counted. A new value removes all details.</summary>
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

    /// <summary>How many of a detail stand in each cell; cells along x, then along z.</summary>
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

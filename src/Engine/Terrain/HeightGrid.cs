namespace Engine;

/// <summary>
/// Heights from 0 to 1 on a square grid. It stores the lowest and highest point of each block of cells, so that a ray can cross empty air in
/// long steps. The diagonal of each cell runs from its (0,0) to its (1,1) corner; whoever draws the ground must split cells in the same way.
/// </summary>
public sealed class HeightGrid
{
    internal const int BlockSize = 8;
    internal readonly int Blocks;
    internal readonly float[] BlockLow, BlockHigh;
    /// <summary>For each block the steepest rise over one cell, towards -x, x, -z and z.</summary>
    internal readonly Vector4[] BlockRises;
    private readonly float[] samples;

    internal HeightGrid(int resolution)
    {
        Resolution = resolution;
        Cells = resolution - 1;
        samples = new float[resolution * resolution];
        Blocks = (Cells + BlockSize - 1) / BlockSize;
        BlockLow = new float[Blocks * Blocks];
        BlockHigh = new float[Blocks * Blocks];
        BlockRises = new Vector4[Blocks * Blocks];
    }

    /// <summary>Number of samples along each side, one more than cells.</summary>
    public int Resolution { get; }
    public int Cells { get; }
    public float Lowest { get; private set; }
    public float Highest { get; private set; }

    /// <summary>All samples, along x, then along z.</summary>
    public ReadOnlySpan<float> Samples => samples;
    /// <summary>The samples in a form that another thread can read. This is no copy: it changes together with the ground.</summary>
    public ReadOnlyMemory<float> Memory => samples;

    public float this[int x, int z] => samples[z * Resolution + x];

    /// <summary>
    /// Finds the height at a place, and how much it rises over one cell along x and z. The place is counted in cells; beyond the edge, the
    /// nearest point of the edge counts.
    /// </summary>
    public void Sample(float x, float z, out float height, out float slopeX, out float slopeZ)
    {
        // The native forms ignore NaN: checking for it would take time.
        x = float.MinNative(float.MaxNative(x, 0), Cells);
        z = float.MinNative(float.MaxNative(z, 0), Cells);
        int cellX = Math.Min(float.ConvertToIntegerNative<int>(x), Cells - 1), cellZ = Math.Min(float.ConvertToIntegerNative<int>(z), Cells - 1);
        float insideX = x - cellX, insideZ = z - cellZ;
        Plane(cellX, cellZ, insideX >= insideZ, out var corner, out slopeX, out slopeZ);
        height = corner + slopeX * insideX + slopeZ * insideZ;
    }

    internal void Write(int x, int z, float[,] values)
    {
        var (depth, width) = (values.GetLength(0), values.GetLength(1));
        var refused = 0;
        for (var row = 0; row < depth; row++)
        {
            var line = samples.AsSpan((z + row) * Resolution + x, width);
            for (var column = 0; column < width; column++)
            {
                var value = values[row, column];
                if (float.IsFinite(value))
                    line[column] = float.MinNative(float.MaxNative(value, 0), 1);
                else
                    refused++;
            }
        }
        if (refused > 0)
            Log.Error($"Terrain: {refused} of {width * depth} heights are no numbers; the old ones stay");
        UpdateBlocks(x, z, width, depth);
    }

    /// <summary>Gives one triangle of a cell as a plane: height = corner + slopeX * x + slopeZ * z.</summary>
    internal void Plane(int cellX, int cellZ, bool lowerRight, out float corner, out float slopeX, out float slopeZ)
    {
        var i = cellZ * Resolution + cellX;
        corner = samples[i];
        var opposite = samples[i + Resolution + 1];
        if (lowerRight)
        {
            var side = samples[i + 1];
            slopeX = side - corner;
            slopeZ = opposite - side;
        }
        else
        {
            var side = samples[i + Resolution];
            slopeX = opposite - side;
            slopeZ = side - corner;
        }
    }

    private void UpdateBlocks(int x, int z, int width, int depth)
    {
        if (width == 0 || depth == 0)
            return;
        // A sample on the line between two blocks belongs to both.
        int fromX = Math.Max(x - 1, 0) / BlockSize, toX = Math.Min((x + width - 1) / BlockSize, Blocks - 1);
        int fromZ = Math.Max(z - 1, 0) / BlockSize, toZ = Math.Min((z + depth - 1) / BlockSize, Blocks - 1);
        for (var blockZ = fromZ; blockZ <= toZ; blockZ++)
            for (var blockX = fromX; blockX <= toX; blockX++)
                UpdateBlock(blockX, blockZ);
        Lowest = BlockLow.Min();
        Highest = BlockHigh.Max();
    }

    private void UpdateBlock(int blockX, int blockZ)
    {
        float low = float.MaxValue, high = float.MinValue;
        var rises = Vector4.Zero;
        int endX = Math.Min((blockX + 1) * BlockSize, Cells), endZ = Math.Min((blockZ + 1) * BlockSize, Cells);
        for (var z = blockZ * BlockSize; z <= endZ; z++)
        {
            var row = samples.AsSpan(z * Resolution + blockX * BlockSize, endX - blockX * BlockSize + 1);
            var next = z < endZ ? samples.AsSpan((z + 1) * Resolution + blockX * BlockSize, row.Length) : row;
            for (var x = 0; x < row.Length; x++)
            {
                var (along, across) = (row[Math.Min(x + 1, row.Length - 1)] - row[x], next[x] - row[x]);
                rises = Vector4.Max(rises, new Vector4(-along, along, -across, across));
                (low, high) = (float.MinNative(low, row[x]), float.MaxNative(high, row[x]));
            }
        }
        BlockLow[blockZ * Blocks + blockX] = low;
        BlockHigh[blockZ * Blocks + blockX] = high;
        BlockRises[blockZ * Blocks + blockX] = rises;
    }
}

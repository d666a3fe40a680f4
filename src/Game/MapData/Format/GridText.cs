using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Writes the grids of a map's ground, its heights and its paint, as text for the map file, and reads them back. The text holds 32-bit floats
/// along x, then along z, one layer after the other.
/// </summary>
internal static class GridText
{
    /// <summary>
    /// The most numbers in one grid, and in all layers of the ground together, so that no file can ask for more memory than a computer has.
    /// </summary>
    private const long MOST_SAMPLES = UtilsIO.MOST_BYTES / sizeof(float), MOST_IN_ALL_LAYERS = 2 * MOST_SAMPLES;

    /// <summary>Throws if a grid in a map file has an impossible size, or is larger than the game allows.</summary>
    /// <param name="grid">Names the grid in the message that is thrown.</param>
    public static void Check(int resolution, int layers, string grid)
    {
        if (resolution is < 1 or > 9999)
            throw new MapDescriptorException.InvalidTerrainData($"Invalid terrain {grid} size: must be larger than zero and less than 10k.");
        if ((long)resolution * resolution is var samples && (samples > MOST_SAMPLES || samples * layers > MOST_IN_ALL_LAYERS))
            throw new MapDescriptorException.InvalidTerrainData($"Invalid terrain {grid}: {layers} layers of {resolution} x {resolution} are too much.");
    }

    public static string Encode(double[,] grid)
    {
        var samples = new float[grid.Length];
        var values = GridMemory.Flat(grid);
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (float)values[i];
        return Encode(samples);
    }

    public static string Encode(double[,,] grid)
    {
        var (width, depth, layers) = (grid.GetLength(0), grid.GetLength(1), grid.GetLength(2));
        var samples = new float[grid.Length];
        var at = 0;
        for (var layer = 0; layer < layers; layer++)
            for (var x = 0; x < width; x++)
                for (var z = 0; z < depth; z++)
                    samples[at++] = (float)grid[x, z, layer];
        return Encode(samples);
    }

    /// <summary>Writes a grid as text. It is given as a terrain keeps it in memory, in cells of [z, x].</summary>
    public static string Encode(ReadOnlySpan<float> cells, int resolution, int layers)
    {
        var planes = GC.AllocateUninitializedArray<float>(cells.Length);
        GridMemory.SplitAndTurn(cells, planes, resolution, layers);
        return Encode(planes);
    }

    public static double[,] Decode(string text, int resolution)
    {
        var samples = Samples(text, resolution * resolution);
        var grid = new double[resolution, resolution];
        var values = GridMemory.Flat(grid);
        for (var i = 0; i < samples.Length; i++)
            values[i] = Finite(samples[i]);
        return grid;
    }

    /// <summary>
    /// Reads the weights of the ground's layers, in the order in which a terrain keeps them: the layers of a cell side by side, cells along x,
    /// then along z.
    /// </summary>
    public static float[] DecodeWeights(string text, int resolution, int layers)
    {
        var weights = GC.AllocateUninitializedArray<float>(resolution * resolution * layers);
        GridMemory.JoinAndTurn(Samples(text, weights.Length), weights, resolution, layers, TerrainAlphamap.ROUNDING_ERROR);
        return weights;
    }

    private static string Encode(float[] samples)
    {
        if (!BitConverter.IsLittleEndian)
            throw new PlatformNotSupportedException("Maps are written on little-endian machines only");
        return UtilsIO.Base64Encode(MemoryMarshal.AsBytes<float>(samples));
    }

    private static ReadOnlySpan<float> Samples(string text, int count)
    {
        if (count == 0)
            return [];
        var bytes = GC.AllocateUninitializedArray<byte>(count * sizeof(float));
        if (UtilsIO.Base64Decode(text, bytes) is var read && read < bytes.Length)
            throw new EndOfStreamException($"{count} samples belong here, not {read / sizeof(float)}");
        return MemoryMarshal.Cast<byte, float>(bytes);
    }

    private static float Finite(float value) => float.IsFinite(value) ? value : 0;
}

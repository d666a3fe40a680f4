using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Works on the grids of a map as plain memory. They hold millions of numbers, but each level goes through them only once, so the code would
/// be done before the runtime had optimised it. It is therefore optimised from the first call, and reads the memory in sequence.
/// </summary>
internal static class GridMemory
{
    /// <summary>Grids are transposed in squares with this many cells on each side. Such a square fits into the processor's fastest cache.</summary>
    private const int TILE = 16;

    public static Span<double> Flat(Array grid) => MemoryMarshal.CreateSpan(ref Unsafe.As<byte, double>(ref MemoryMarshal.GetArrayDataReference(grid)), grid.Length);

    /// <summary>
    /// Converts the weights of a map's materials from the order in files, a plane of [x, z] for each layer, into the order of the terrain: cells of
    /// [z, x], each with the weights of all layers. The weights of each cell then add up to 1.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void JoinAndTurn(ReadOnlySpan<float> planes, Span<float> cells, int resolution, int layers, double tolerance)
    {
        for (var cornerZ = 0; cornerZ < resolution; cornerZ += TILE)
            for (var x = 0; x < resolution; x++)
                for (var z = cornerZ; z < Math.Min(cornerZ + TILE, resolution); z++)
                {
                    var cell = cells.Slice((z * resolution + x) * layers, layers);
                    for (var layer = 0; layer < cell.Length; layer++)
                        cell[layer] = planes[(layer * resolution + x) * resolution + z] is var weight && float.IsFinite(weight) ? weight : 0;
                    Normalize(cell, tolerance);
                }
    }

    /// <summary>
    /// Converts the weights of a map's materials from the order of the terrain, cells of [z, x] with the weights of all layers, into the order in
    /// files: a plane of [x, z] for each layer.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void SplitAndTurn(ReadOnlySpan<float> cells, Span<float> planes, int resolution, int layers)
    {
        for (var cornerX = 0; cornerX < resolution; cornerX += TILE)
            for (var z = 0; z < resolution; z++)
                for (var x = cornerX; x < Math.Min(cornerX + TILE, resolution); x++)
                {
                    var cell = cells.Slice((z * resolution + x) * layers, layers);
                    for (var layer = 0; layer < cell.Length; layer++)
                        planes[(layer * resolution + x) * resolution + z] = cell[layer];
                }
    }

    /// <summary>Transposes a part of a grid: from [x, z] to [z, x].</summary>
    /// <param name="width">Cells along x of the part that is turned; <paramref name="depth"/> counts those along z.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Turn(ReadOnlySpan<double> from, int first, int rowLength, Span<float> to, int width, int depth)
    {
        for (var cornerZ = 0; cornerZ < depth; cornerZ += TILE)
            for (var cornerX = 0; cornerX < width; cornerX += TILE)
                for (var z = cornerZ; z < Math.Min(cornerZ + TILE, depth); z++)
                    for (var x = cornerX; x < Math.Min(cornerX + TILE, width); x++)
                        to[z * width + x] = (float)from[first + x * rowLength + z];
    }

    /// <summary>Makes the weights of a cell add up to 1.</summary>
    /// <param name="tolerance">A sum that is as near to 1 as this stays as it is.</param>
    public static void Normalize(Span<float> cell, double tolerance)
    {
        var sum = 0.0;
        foreach (var weight in cell)
            sum += weight;
        if (sum <= 0 || Math.Abs(sum - 1) < tolerance)
            return;
        foreach (ref var weight in cell)
            weight = (float)(weight / sum);
    }
}

/*
 * Keeps a double-precision copy of a terrain's heights, which the constructor fills from the
 * terrain. Reads are answered from this copy; SetHeights changes it first and then passes the same
 * rectangle on as floats. The copy is indexed [x, z] but the terrain's arrays [z, x], so each
 * transfer swaps the axes. Heights changed directly in the terrain stay unnoticed here until
 * ReadFromTerrain is called.
 */
using System.Runtime.InteropServices;

namespace Game;

/// <summary>The heights of a terrain in double precision, [x, z], 0 to 1. Rectangles that are set here reach the terrain at once.</summary>
public sealed class TerrainHeightmap
{
    public readonly int width, height;
    /// <summary>Samples of the grid for each metre.</summary>
    public readonly double resolution;
    public readonly Terrain terrain;
    /// <summary>
    /// Values written straight into this array reach the terrain only through WriteToTerrain.
    /// </summary>
    public readonly double[,] heightmap;

    public TerrainHeightmap(Terrain terrain)
    {
        this.terrain = terrain;
        width = height = terrain.Data.HeightResolution;
        // Counts samples, not the cells between them: 1025 samples over 1024 metres give about
        // 1.001.
        resolution = width / terrain.Data.Size.X;
        heightmap = new double[width, height];
        ReadFromTerrain(0, 0, width, height);
    }

    public void ReadFromTerrain(int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        var heights = terrain.Data.GetHeights(xBase, yBase, width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                heightmap[xBase + x, yBase + y] = heights[y, x];
    }

    public double[,] GetHeights(int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        var copy = new double[width, height];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                copy[x, y] = heightmap[xBase + x, yBase + y];
        return copy;
    }

    /// <summary>Sets the heights of a rectangle, limited to the range from 0 to 1.</summary>
    public void SetHeights(int xBase, int yBase, double[,] heights)
    {
        var (width, height) = (heights.GetLength(0), heights.GetLength(1));
        VerifyArgs(xBase, yBase, width, height);
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                heightmap[xBase + x, yBase + y] = Math.Clamp(heights[x, y], 0, 1);
        WriteToTerrain(xBase, yBase, width, height);
    }

    public void WriteToTerrain(int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        // An empty rectangle passes the check, but taking a reference to heights[0, 0] below would
        // throw.
        if (width == 0 || height == 0)
            return;
        var heights = new float[height, width];
        // In memory z runs fastest, so a step in x skips this.height numbers: with 1025 samples a
        // side, [2, 3] is number 2 * 1025 + 3 = 2053.
        GridMemory.Turn(GridMemory.Flat(heightmap), xBase * this.height + yBase, this.height, MemoryMarshal.CreateSpan(ref heights[0, 0], heights.Length), width, height);
        terrain.Data.SetHeights(xBase, yBase, heights);
    }

    public double FindMaximumValue()
    {
        var highest = 0.0;
        foreach (var value in heightmap)
            highest = Math.Max(highest, value);
        return highest;
    }

    private void VerifyArgs(int xBase, int yBase, int width, int height)
    {
        // A negative width or height makes Lies itself throw, before this exception is reached.
        if (!GridRectangle.Lies(xBase, yBase, width, height, this.width, this.height))
            throw new ArgumentOutOfRangeException(null, "Trying to access data outside of heightmap.");
    }
}

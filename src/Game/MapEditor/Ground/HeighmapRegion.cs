namespace Game;

/// <summary>
/// Changes one sample of a <see cref="HeighmapRegion"/>: gets its current height and its column and row in the region, and returns the new
/// height.
/// </summary>
public delegate double HeightmapModifier(double value, int x, int y);

/// <summary>A copy of the heights of a part of the ground. Changes to the copy reach the ground with <see cref="Apply"/>.</summary>
public readonly struct HeighmapRegion
{
    public readonly TerrainHeightmap heightmap;
    public readonly double[,] heights;
    private readonly BrushArea area;

    /// <summary>Copies the heights of all of the ground.</summary>
    public HeighmapRegion(MapEditorTerrain terrain) : this(terrain.GetHeightmap(), BrushArea.Whole(terrain.GetHeightmap().width, terrain.GetHeightmap().height)) { }

    /// <summary>Copies the heights below a brush.</summary>
    /// <param name="brushSize">Metres across.</param>
    public HeighmapRegion(MapEditorTerrain terrain, float brushSize, Vector3 brushPosition) : this(terrain.GetHeightmap(), BrushArea.Around(terrain.WorldPositionToHeightmapCoords(brushPosition),
        (int)MathF.Round((float)terrain.GetHeightmap().resolution * brushSize), terrain.GetHeightmap().width, terrain.GetHeightmap().height)) { }

    /// <summary>Copies the heights of any rectangle of the grid.</summary>
    public HeighmapRegion(TerrainHeightmap heightmap, int xBase, int yBase, int width, int height) : this(heightmap, BrushArea.Whole(width, height) with { xBase = xBase, yBase = yBase }) { }

    private HeighmapRegion(TerrainHeightmap heightmap, BrushArea area, double[,]? heights = null)
    {
        (this.heightmap, this.area) = (heightmap, area);
        this.heights = heights ?? heightmap.GetHeights(area.xBase, area.yBase, area.width, area.height);
    }

    public int size => area.size;
    public int xCenter => area.xCenter;
    public int yCenter => area.yCenter;
    public int xBase => area.xBase;
    public int yBase => area.yBase;
    public int width => area.width;
    public int height => area.height;

    public HeighmapRegion Clone() => new(heightmap, area, (double[,])heights.Clone());

    public void ForEach(HeightmapModifier modifier)
    {
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                heights[x, y] = modifier(heights[x, y], x, y);
    }

    public void Apply() => heightmap.SetHeights(xBase, yBase, heights);
    public double GetHeight(int x, int y) => heights[Math.Clamp(x, 0, width - 1), Math.Clamp(y, 0, height - 1)];
    public float DistanceFalloff(int x, int y) => area.Falloff(x, y);

    /// <summary>A new copy of the same part of the ground, as it is now.</summary>
    public HeighmapRegion Again() => new(heightmap, area);

    /// <summary>Whether the ground is still as it was when this copy was made.</summary>
    public bool IsStill() => GridMemory.Flat(heights).SequenceEqual(GridMemory.Flat(Again().heights));

    /// <summary>
    /// The mean height around each place of the region, over a square of <paramref name="count"/> samples a side. The heights are summed up
    /// once, so that a broad brush costs no more for each place.
    /// </summary>
    public double[,] Multisample(int count)
    {
        count = Math.Max(count, 1);
        var sums = new double[width + count, height + count];
        for (var x = 1; x < width + count; x++)
        {
            var column = 0.0;
            for (var y = 1; y < height + count; y++)
            {
                column += GetHeight(x - 1 - count / 2, y - 1 - count / 2);
                sums[x, y] = sums[x - 1, y] + column;
            }
        }
        var means = new double[width, height];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                means[x, y] = (sums[x + count, y + count] - sums[x, y + count] - sums[x + count, y] + sums[x, y]) / (count * count);
        return means;
    }
}

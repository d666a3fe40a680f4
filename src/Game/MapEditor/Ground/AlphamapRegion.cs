namespace Game;

/// <summary>
/// Changes one sample of an <see cref="AlphamapRegion"/>: gets its current weight and its column and row in the region, and returns the new
/// weight.
/// </summary>
public delegate double AlphaModifier(double value, int x, int y);

/// <summary>
/// A copy of how much one material covers a part of the ground. Changes to the copy reach the ground with <see cref="Apply"/>.
/// </summary>
public readonly struct AlphamapRegion
{
    public readonly TerrainAlphamap alphamap;
    public readonly TerrainAlphamap.Layer layer;
    public readonly double[,] samples;
    private readonly BrushArea area;

    /// <summary>Copies the weights of all of the ground.</summary>
    public AlphamapRegion(MapEditorTerrain terrain, TerrainAlphamap.Layer layer) : this(terrain.GetAlphamap(), layer, BrushArea.Whole(terrain.GetAlphamap().width, terrain.GetAlphamap().height)) { }

    /// <summary>Copies the weights below a brush.</summary>
    /// <param name="brushSize">Metres across.</param>
    public AlphamapRegion(MapEditorTerrain terrain, TerrainAlphamap.Layer layer, float brushSize, Vector3 brushPosition) : this(terrain.GetAlphamap(), layer, BrushArea.Around(
        terrain.WorldPositionToAlphamapCoords(brushPosition), (int)MathF.Round((float)terrain.GetAlphamap().resolution * brushSize), terrain.GetAlphamap().width, terrain.GetAlphamap().height)) { }

    private AlphamapRegion(TerrainAlphamap alphamap, TerrainAlphamap.Layer layer, BrushArea area, double[,]? samples = null)
    {
        (this.alphamap, this.layer, this.area) = (alphamap, layer, area);
        this.samples = samples ?? alphamap.GetAlpha(layer, area.xBase, area.yBase, area.width, area.height);
    }

    public int size => area.size;
    public int xCenter => area.xCenter;
    public int yCenter => area.yCenter;
    public int xBase => area.xBase;
    public int yBase => area.yBase;
    public int width => area.width;
    public int height => area.height;

    public AlphamapRegion Clone() => new(alphamap, layer, area, (double[,])samples.Clone());

    public void ForEach(AlphaModifier modifier)
    {
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                samples[x, y] = modifier(samples[x, y], x, y);
    }

    public void Apply() => alphamap.SetAlpha(layer, xBase, yBase, samples);
    public double GetAlpha(int x, int y) => samples[Math.Clamp(x, 0, width - 1), Math.Clamp(y, 0, height - 1)];
    public float DistanceFalloff(int x, int y) => area.Falloff(x, y);
}

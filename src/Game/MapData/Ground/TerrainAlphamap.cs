namespace Game;

/// <summary>
/// How much of each material covers a terrain. The weights lie in the terrain itself, which sees each change at once; those of a place add up
/// to 1.
/// </summary>
public sealed partial class TerrainAlphamap(Terrain terrain)
{
    /// <summary>
    /// How far from 1 the sum of a saved map's weights may be because of rounding. Such weights stay as they are, or each save would change
    /// them.
    /// </summary>
    internal const double ROUNDING_ERROR = 5e-7;

    private List<Layer> layers = [];
    public readonly Terrain terrain = terrain;

    public int width => terrain.Data.WeightResolution;
    public int height => terrain.Data.WeightResolution;
    /// <summary>Samples of the grid for each metre.</summary>
    public double resolution => width / terrain.Data.Size.X;
    public int numLayers => layers.Count;

    /// <summary>Takes over the layers of the terrain, each with a new material of its own.</summary>
    public void InitializeFromTerrain()
    {
        TakeOver([.. terrain.Data.Layers.Select(description => new MapEditorMaterial(description))]);
        NormalizeAll();
    }

    public void SetAlpha(Layer layer, int xBase, int yBase, double[,] alpha) => SetAlpha(layer.FindIndex(), xBase, yBase, alpha);

    /// <summary>Sets how much of a layer covers a part of the ground. The weights of each place are then scaled, so that they add up to 1 again.</summary>
    /// <param name="alpha">New weights of the layer, as [x, z].</param>
    public void SetAlpha(int layer, int xBase, int yBase, double[,] alpha)
    {
        VerifyArgs(xBase, yBase, alpha.GetLength(0), alpha.GetLength(1));
        VerifyLayer(layer);
        terrain.Data.ChangeWeights(xBase, yBase, alpha.GetLength(0), alpha.GetLength(1), (x, y, weights) =>
        {
            weights[layer] = (float)alpha[x - xBase, y - yBase];
            GridMemory.Normalize(weights, ROUNDING_ERROR);
        });
    }

    public double[,] GetAlpha(Layer layer, int xBase, int yBase, int width, int height) => GetAlpha(layer.FindIndex(), xBase, yBase, width, height);

    public double[,] GetAlpha(int layer, int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        VerifyLayer(layer);
        var alpha = new double[width, height];
        var weights = terrain.Data.Weights;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                alpha[x, y] = weights[((yBase + y) * this.width + xBase + x) * numLayers + layer];
        return alpha;
    }

    public void NormalizeAll() => terrain.Data.ChangeWeights(0, 0, width, height, static (_, _, weights) => GridMemory.Normalize(weights, ROUNDING_ERROR));

    private void VerifyArgs(int xBase, int yBase, int width, int height)
    {
        if (!GridRectangle.Lies(xBase, yBase, width, height, this.width, this.height))
            throw new ArgumentException("Trying to access data outside of alphamap.");
    }

    private void VerifyLayer(int layer)
    {
        if ((uint)layer >= (uint)numLayers)
            throw new ArgumentException("Trying to access a layer that does not exist.");
    }
}

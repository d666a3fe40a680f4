using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// How much of each material covers a terrain, [x, z, layer], in double precision. The weights of a place add up to 1. Rectangles that
/// are set here reach the terrain at once.
/// </summary>
public sealed partial class TerrainAlphamap
{
    /// <summary>So near to 1 the weights of a saved map come back; they stay as they are, or each save would change them.</summary>
    internal const double roundingError = 5e-7;

    private List<Layer> layers = [];
    public readonly Terrain terrain;
    private double[,,]? grid;

    public TerrainAlphamap(Terrain terrain)
    {
        this.terrain = terrain;
        (width, height) = (terrain.Data.WeightResolution, terrain.Data.WeightResolution);
        grid = new double[width, height, 0];
    }

    /// <summary>Read from the terrain when somebody first asks for them: most maps are never painted again.</summary>
    public double[,,] samples
    {
        get
        {
            if (grid is null)
            {
                grid = new double[width, height, numLayers];
                if (grid.Length > 0)
                    GridMemory.TurnBack(terrain.Data.Weights, GridMemory.Flat(grid), width, height, numLayers);
            }
            return grid;
        }
        set => grid = value;
    }

    public int width { get; private set; }
    public int height { get; private set; }
    /// <summary>Samples a metre.</summary>
    public double resolution => width / terrain.Data.Size.X;
    public int numLayers => layers.Count;

    /// <summary>Takes over what the terrain has: each of its layers gets a material of its own.</summary>
    public void InitializeFromTerrain()
    {
        TakeOver([.. terrain.Data.Layers.Select(description => new MapEditorMaterial(description))]);
        NormalizeAll();
    }

    public void ReadFromTerrain(int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        var weights = terrain.Data.GetWeights(xBase, yBase, width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                for (var layer = 0; layer < numLayers; layer++)
                    samples[xBase + x, yBase + y, layer] = weights[y, x, layer];
    }

    public void WriteToTerrain(int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        var weights = new float[height, width, numLayers];
        if (weights.Length > 0)
            GridMemory.Turn(GridMemory.Flat(samples), xBase * this.height + yBase, this.height, MemoryMarshal.CreateSpan(ref weights[0, 0, 0], weights.Length), width, height, numLayers);
        terrain.Data.SetWeights(xBase, yBase, weights);
    }

    public void SetAlpha(Layer layer, int xBase, int yBase, double[,] alpha) => SetAlpha(layer.FindIndex(), xBase, yBase, alpha);

    public void SetAlpha(int layer, int xBase, int yBase, double[,] alpha)
    {
        var (width, height) = (alpha.GetLength(0), alpha.GetLength(1));
        VerifyArgs(xBase, yBase, width, height);
        VerifyLayer(layer);
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
            {
                samples[xBase + x, yBase + y, layer] = alpha[x, y];
                Normalize(xBase + x, yBase + y);
            }
        WriteToTerrain(xBase, yBase, width, height);
    }

    public void SetAlpha(int xBase, int yBase, double[,,] alpha)
    {
        var (width, height, count) = (alpha.GetLength(0), alpha.GetLength(1), alpha.GetLength(2));
        VerifyArgs(xBase, yBase, width, height);
        if (count > numLayers)
            throw new MapDescriptorException.InvalidTerrainData("Alphamap size does not match size of terrain.");
        if (count == numLayers && alpha.Length == samples.Length)
        {
            GridMemory.Flat(alpha).CopyTo(GridMemory.Flat(samples));
            NormalizeAll();
        }
        else
        {
            for (var x = 0; x < width; x++)
                for (var y = 0; y < height; y++)
                {
                    for (var layer = 0; layer < count; layer++)
                        samples[xBase + x, yBase + y, layer] = alpha[x, y, layer];
                    Normalize(xBase + x, yBase + y);
                }
        }
        WriteToTerrain(xBase, yBase, width, height);
    }

    public double[,] GetAlpha(Layer layer, int xBase, int yBase, int width, int height) => GetAlpha(layer.FindIndex(), xBase, yBase, width, height);

    public double[,] GetAlpha(int layer, int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        VerifyLayer(layer);
        var alpha = new double[width, height];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                alpha[x, y] = samples[xBase + x, yBase + y, layer];
        return alpha;
    }

    public void Normalize(int x, int y) => GridMemory.Normalize(GridMemory.Flat(samples).Slice((x * height + y) * numLayers, numLayers), numLayers, roundingError);

    public void NormalizeAll() => GridMemory.Normalize(GridMemory.Flat(samples), numLayers, roundingError);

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

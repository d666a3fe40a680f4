namespace Game;

/// <summary>
/// Paints the ground by rules, each layer over those before it, and lets grass and small things grow on it. It works on the ground inside a
/// box as large as its object is scaled.
/// </summary>
public sealed partial class PileTexturer : Component
{
    /// <summary>How densely a small thing grows on a layer.</summary>
    public sealed class DetailLayer
    {
        public int layerIndex;
        /// <summary>How many things grow in a cell of the ground, by the layer's weight there.</summary>
        public Curve densityCurve = Curve.Linear(Vector2.Zero, Vector2.One);
        public float densityMultiplier = 1;
    }

    /// <summary>The rules by which the ground is painted, one for each of its first layers.</summary>
    public Layer[] layers = [];
    /// <summary>How densely things grow, one entry for each kind of detail on the terrain.</summary>
    public DetailLayer[] detailLayers = [];
    /// <summary>Metres that are added to the ground's height before it is painted by the rules.</summary>
    public float heightOffset;

    private Bounds Reach => new(Transform.Position - Transform.Scale / 2, Transform.Position + Transform.Scale / 2);

    public void ApplyTexture() => ApplyTexture(Terrain.Active);

    public void ApplyTexture(IReadOnlyList<Terrain> terrains)
    {
        foreach (var terrain in terrains)
            if (Reach.Overlaps(terrain.Bounds))
                ApplyTextureToTerrain(terrain);
    }

    public void ApplyTextureToTerrain(Terrain terrain)
    {
        var data = terrain.Data;
        var (x, z, width, depth) = PartOf(terrain, data.WeightResolution);
        if (width <= 0 || depth <= 0 || data.Layers.Count == 0)
            return;
        var noises = Array.ConvertAll(layers, layer => layer.NoiseOffset());
        data.ChangeWeights(x, z, width, depth, (column, row, weights) => Paint(data, new Vector2(column, row) / data.WeightResolution, weights, noises));
        ApplyDetails(terrain);
    }

    /// <summary>Clears the ground, so that only the first layer is seen.</summary>
    public static void ClearTexture(Terrain terrain) => terrain.Data.ChangeWeights(0, 0, terrain.Data.WeightResolution, terrain.Data.WeightResolution, static (_, _, weights) =>
    {
        weights.Clear();
        if (weights.Length > 0)
            weights[0] = 1;
    });

    /// <summary>
    /// Applies a kernel to the heights around a place: multiplies each height by its number in the kernel, and adds up the results. With the right
    /// kernel, edges, hollows or tops stand out.
    /// </summary>
    /// <param name="deltaX">Distance between two of the heights. Like the place, it counts from 0 to 1 over the ground.</param>
    public static float Kernel(float[,] kernel, float centerX, float centerY, float deltaX, float deltaY, TerrainData data)
    {
        var (width, height) = (kernel.GetLength(0), kernel.GetLength(1));
        var sum = 0f;
        for (var i = 0; i < width; i++)
            for (var j = 0; j < height; j++)
                sum += kernel[i, j] * data.HeightAt(centerX + (i - width / 2) * deltaX, centerY + (j - height / 2) * deltaY);
        return sum;
    }

    /// <summary>Makes all grass and small things grow anew, as the ground is painted now.</summary>
    public void ApplyDetails(Terrain terrain) => ApplyDetails(terrain, PartOf(terrain, terrain.Data.DetailResolution));

    /// <summary>Makes grass and small things grow anew where the ground was painted.</summary>
    /// <param name="painted">The part that was painted, in cells of the weight grid.</param>
    public void ApplyDetails(Terrain terrain, in TerrainChange painted)
    {
        var (details, weights) = (terrain.Data.DetailResolution, terrain.Data.WeightResolution);
        var (x, z) = (painted.X * details / weights, painted.Z * details / weights);
        ApplyDetails(terrain, (x, z, ((painted.X + painted.Width) * details + weights - 1) / weights - x, ((painted.Z + painted.Depth) * details + weights - 1) / weights - z));
    }

    private void ApplyDetails(Terrain terrain, (int, int, int, int) cells)
    {
        var data = terrain.Data;
        var weights = data.Weights;
        var layerCount = data.Layers.Count;
        var (left, low, width, depth) = cells;
        for (var detail = 0; detail < Math.Min(detailLayers.Length, data.Details.Count); detail++)
        {
            var rule = detailLayers[detail];
            if (rule.layerIndex >= layerCount)
                continue;
            var counts = new int[depth, width];
            for (var z = 0; z < depth; z++)
                for (var x = 0; x < width; x++)
                {
                    var cell = (low + z) * data.WeightResolution / data.DetailResolution * data.WeightResolution + (left + x) * data.WeightResolution / data.DetailResolution;
                    counts[z, x] = (int)MathF.Round(rule.densityCurve.At(weights[cell * layerCount + rule.layerIndex]) * rule.densityMultiplier);
                }
            data.SetDetailCounts(detail, left, low, counts);
        }
    }

    private void Paint(TerrainData data, Vector2 place, Span<float> weights, Vector2[] noises)
    {
        for (var layer = 0; layer < weights.Length; layer++)
        {
            var weight = layer < layers.Length ? layers[layer].WeightAt(weights[layer], data, place, heightOffset, noises[layer]) : Math.Clamp(weights[layer], 0, 1);
            if (weight > 0)
                foreach (ref var earlier in weights[..layer])
                    earlier = Math.Clamp(earlier - weight, 0, 1);
            weights[layer] = weight;
        }
        var sum = 0f;
        foreach (var weight in weights)
            sum += weight;
        foreach (ref var weight in weights)
            weight /= MathF.Max(sum, 0.01f);
    }

    /// <summary>The part of the terrain that lies inside the texturer's box, in cells of a grid.</summary>
    private (int X, int Z, int Width, int Depth) PartOf(Terrain terrain, int resolution)
    {
        var (ground, reach) = (terrain.Bounds, Reach);
        var (x, width) = Part(reach.Min.X, reach.Max.X, ground.Min.X, ground.Size.X);
        var (z, depth) = Part(reach.Min.Z, reach.Max.Z, ground.Min.Z, ground.Size.Z);
        return (x, z, width, depth);

        (int From, int Count) Part(float from, float to, float start, float size)
        {
            var (first, last) = (MathF.Max(0, (from - start) / size), MathF.Min(1, (to - start) / size));
            var cell = (int)MathF.Round(first * resolution);
            return (cell, Math.Clamp((int)MathF.Round((last - first) * resolution), 0, resolution - cell));
        }
    }
}

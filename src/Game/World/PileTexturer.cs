namespace Game;

/// <summary>Knows what grows on which layer of the ground.</summary>
public sealed class PileTexturer : Component
{
    /// <summary>How densely a small thing grows on a layer.</summary>
    public sealed class DetailLayer
    {
        public int layerIndex;
        /// <summary>Number in a cell of the ground, over the layer's weight there.</summary>
        public Curve densityCurve = Curve.Linear(Vector2.Zero, Vector2.One);
        public float densityMultiplier = 1;
    }

    /// <summary>One for each kind of detail that the terrain has.</summary>
    public DetailLayer[] detailLayers = [];

    /// <summary>So many of the ground's first layers have a meaning here.</summary>
    public int LayerCount => detailLayers.Length == 0 ? 0 : detailLayers.Max(rule => rule.layerIndex) + 1;

    /// <summary>Lets everything grow anew, as the ground is painted now.</summary>
    public void ApplyDetails(Terrain terrain)
    {
        var data = terrain.Data;
        var weights = data.Weights;
        var layerCount = data.Layers.Count;
        var size = data.DetailResolution;
        for (var detail = 0; detail < Math.Min(detailLayers.Length, data.Details.Count); detail++)
        {
            var rule = detailLayers[detail];
            if (rule.layerIndex >= layerCount)
                continue;
            var counts = new int[size, size];
            for (var z = 0; z < size; z++)
                for (var x = 0; x < size; x++)
                {
                    var cell = z * data.WeightResolution / size * data.WeightResolution + x * data.WeightResolution / size;
                    counts[z, x] = (int)MathF.Round(rule.densityCurve.At(weights[cell * layerCount + rule.layerIndex]) * rule.densityMultiplier);
                }
            data.SetDetailCounts(detail, 0, 0, counts);
        }
    }
}

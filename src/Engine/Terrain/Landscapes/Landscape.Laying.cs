namespace Engine;

public sealed partial class Landscape
{
    /// <summary>
    /// Writes the landscape into a terrain: its shape, its surfaces and all plants. The lowest possible ground is <paramref name="waterLevel"/>
    /// metres below the water.
    /// </summary>
    /// <param name="surfaces">The content path of the texture for each surface.</param>
    /// <param name="kinds">The template for each kind of plant.</param>
    public void LayOver(TerrainData data, float waterLevel, IReadOnlyList<string> surfaces, IReadOnlyList<string> kinds, IEnumerable<Grown> grown)
    {
        var heights = new float[Samples, Samples];
        for (var z = 0; z < Samples; z++)
            for (var x = 0; x < Samples; x++)
                heights[z, x] = (Heights[z * Samples + x] + waterLevel) / data.Size.Y;
        data.SetHeights(0, 0, heights);
        var weights = new float[Size * Size * surfaces.Count];
        for (var surface = 0; surface < surfaces.Count; surface++)
            if (cover[surface] is { } painted)
                for (var cell = 0; cell < painted.Length; cell++)
                    weights[cell * surfaces.Count + surface] = painted[cell];
        data.SetLayers([.. surfaces.Select(surface => new TerrainLayer { Texture = surface })], weights);
        var numbers = kinds.Index().ToDictionary(kind => kind.Item, kind => kind.Index);
        data.SetTrees(kinds, grown.Select(one => new TerrainTree(numbers[one.Kind],
            new((one.Place.X + Half) / Size, (HeightAt(one.Place.X, one.Place.Y) - one.Sunk + waterLevel) / data.Size.Y, (one.Place.Y + Half) / Size),
            one.Yaw, one.Scale, one.Scale, Color.White)));
    }
}

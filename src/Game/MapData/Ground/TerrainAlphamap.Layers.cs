namespace Game;

public sealed partial class TerrainAlphamap
{
    private const float WEIGHT_OF_NEW_LAYER = 1e-6f;

    /// <summary>One of the materials that cover the ground. It has the same number here as in the layers of the terrain.</summary>
    public sealed class Layer(TerrainAlphamap alphamap, MapEditorMaterial material)
    {
        public TerrainAlphamap GetAlphamap() => alphamap;
        public MapEditorMaterial GetMaterial() => material;
        public string GetName() => material.name;
        public int FindIndex() => alphamap.layers.IndexOf(this);
    }

    public Layer GetLayer(int index) => layers[index];
    public List<Layer> GetLayers() => layers;

    /// <summary>Adds a layer at the end, which covers nothing yet.</summary>
    public Layer AddLayer(MapEditorMaterial material)
    {
        Follow([material]);
        terrain.Data.SetLayers([.. terrain.Data.Layers, material.GetSplatPrototype()]);
        return layers[^1];
    }

    /// <summary>Adds a layer with a tiny weight everywhere, too little to be seen, ready to be painted with.</summary>
    public Layer CreateLayer(MapEditorMaterial material)
    {
        var layer = AddLayer(material);
        terrain.Data.ChangeWeights(0, 0, width, height, static (_, _, weights) =>
        {
            weights[^1] = WEIGHT_OF_NEW_LAYER;
            GridMemory.Normalize(weights, ROUNDING_ERROR);
        });
        return layer;
    }

    /// <summary>Removes a layer. What lay under it is seen again.</summary>
    public void RemoveLayer(Layer layer)
    {
        var index = layer.FindIndex();
        if (index < 0)
            return;
        var (old, count) = (terrain.Data.WeightMemory, numLayers);
        var rest = new float[width * height * (count - 1)];
        for (var cell = 0; cell < width * height; cell++)
        {
            var from = old.Span.Slice(cell * count, count);
            from[..index].CopyTo(rest.AsSpan(cell * (count - 1)));
            from[(index + 1)..].CopyTo(rest.AsSpan(cell * (count - 1) + index));
        }
        layers.RemoveAt(index);
        terrain.Data.SetLayers([.. terrain.Data.Layers.Where((_, i) => i != index)], rest);
        NormalizeAll();
    }

    /// <summary>Takes over the layers of a terrain that is painted already, with these materials.</summary>
    internal void TakeOver(IReadOnlyCollection<MapEditorMaterial> materials)
    {
        layers.Clear();
        Follow(materials);
    }

    private void Follow(IReadOnlyCollection<MapEditorMaterial> materials)
    {
        foreach (var material in materials)
        {
            var layer = new Layer(this, material);
            layers.Add(layer);
            material.onTextureChanged += () => MaterialTextureChanged(layer);
        }
    }

    private void MaterialTextureChanged(Layer layer)
    {
        var index = layer.FindIndex();
        if (index >= 0)
            terrain.Data.SetLayers([.. terrain.Data.Layers.Select((old, i) => i == index ? layer.GetMaterial().GetSplatPrototype() : old)]);
    }
}

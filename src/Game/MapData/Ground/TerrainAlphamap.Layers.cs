namespace Game;

public sealed partial class TerrainAlphamap
{
    private const double weightOfNewLayer = 1e-6;

    /// <summary>One material on the ground. Its place in the list is that in the terrain.</summary>
    public sealed class Layer(TerrainAlphamap alphamap, MapEditorMaterial material)
    {
        public TerrainAlphamap GetAlphamap() => alphamap;
        public MapEditorMaterial GetMaterial() => material;
        public string GetName() => material.name;
        public int FindIndex() => alphamap.layers.IndexOf(this);
    }

    /// <summary>The whole map as it was, to go back to.</summary>
    public sealed class State(TerrainAlphamap alphamap)
    {
        private readonly Layer[] layers = [.. alphamap.layers];
        private readonly TerrainLayer[] descriptions = [.. alphamap.terrain.Data.Layers];
        private readonly double[,,] samples = (double[,,])alphamap.samples.Clone();

        /// <summary>How many weights are kept.</summary>
        public int Count => samples.Length;

        public void Revert()
        {
            alphamap.layers = [.. layers];
            alphamap.terrain.Data.SetLayers(descriptions);
            alphamap.samples = samples;
            alphamap.WriteToTerrain(0, 0, alphamap.width, alphamap.height);
        }
    }

    public Layer GetLayer(int index) => layers[index];
    public List<Layer> GetLayers() => layers;
    public State GetState() => new(this);

    /// <summary>A new layer at the end; the weights don't know it yet.</summary>
    public Layer AddLayer(MapEditorMaterial material)
    {
        AddLayers([material]);
        return layers[^1];
    }

    /// <summary>A new layer that covers next to nothing, ready to be painted.</summary>
    public Layer CreateLayer(MapEditorMaterial material)
    {
        var old = samples;
        var layer = AddLayer(material);
        samples = new double[width, height, numLayers];
        CopyLayers(old, from => from);
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                samples[x, y, numLayers - 1] = weightOfNewLayer;
        NormalizeAll();
        WriteToTerrain(0, 0, width, height);
        return layer;
    }

    /// <summary>For a map that is being loaded: all weights are dropped, and set together when all layers are there.</summary>
    public Layer CreateEmptyLayer(MapEditorMaterial material)
    {
        CreateEmptyLayers([material]);
        return layers[^1];
    }

    /// <summary>The grids grow only once, however many layers a map has.</summary>
    public void CreateEmptyLayers(IReadOnlyCollection<MapEditorMaterial> materials)
    {
        AddLayers(materials);
        samples = new double[width, height, numLayers];
    }

    public void RemoveLayer(Layer layer)
    {
        var index = layer.FindIndex();
        if (index < 0)
            return;
        var old = samples;
        layers.RemoveAt(index);
        terrain.Data.SetLayers([.. terrain.Data.Layers.Where((_, i) => i != index)]);
        samples = new double[width, height, numLayers];
        CopyLayers(old, from => from == index ? -1 : from > index ? from - 1 : from);
        NormalizeAll();
        WriteToTerrain(0, 0, width, height);
    }

    /// <summary>The terrain is painted already, with these materials.</summary>
    internal void TakeOver(IReadOnlyCollection<MapEditorMaterial> materials)
    {
        (width, height) = (terrain.Data.WeightResolution, terrain.Data.WeightResolution);
        layers.Clear();
        Follow(materials);
        grid = null;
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

    private void AddLayers(IReadOnlyCollection<MapEditorMaterial> materials)
    {
        Follow(materials);
        terrain.Data.SetLayers([.. terrain.Data.Layers, .. materials.Select(material => material.GetSplatPrototype())]);
    }

    private void CopyLayers(double[,,] old, Func<int, int> place)
    {
        for (var from = 0; from < old.GetLength(2); from++)
            if (place(from) is var to and >= 0)
                for (var x = 0; x < width; x++)
                    for (var y = 0; y < height; y++)
                        samples[x, y, to] = old[x, y, from];
    }

    private void MaterialTextureChanged(Layer layer)
    {
        var index = layer.FindIndex();
        if (index < 0)
            return;
        var descriptions = terrain.Data.Layers.ToArray();
        descriptions[index] = layer.GetMaterial().GetSplatPrototype();
        terrain.Data.SetLayers(descriptions);
    }
}

namespace Game;

/// <summary>The ground of a map: its size in metres, its style, its heights and what covers it.</summary>
public sealed class TerrainDataV1
{
    public int size;
    /// <summary>Height of the water, written only for other programs to read. The game itself reads it from <see cref="WorldDataV1"/>.</summary>
    public float waterLevel;
    public AssetIdDataV1 biome = new();
    public HeightmapDataV1 heightmap = new();
    public AlphamapDataV1 alphamap = new();

    public TerrainDataV1() { }

    /// <summary>Copies size, water and style of the editor's ground. The grids, which take longer, are copied separately.</summary>
    public TerrainDataV1(MapEditorTerrain source) => (size, waterLevel, biome) = (source.GetTerrainSize(), source.GetWaterLevel(), new(source.biomeAsset.id));

    /// <summary>Unpacks the grids on other threads, while the rest of the level is built.</summary>
    internal void ReadAhead()
    {
        heightmap.ReadAhead();
        alphamap.ReadAhead();
    }

    /// <summary>Makes the ground with its heights, but does not paint it.</summary>
    public void CopyTo(BiomeContainer target)
    {
        heightmap.CheckResolution();
        alphamap.CheckResolution();
        target.Populate(AssetTable.GetBiome(biome.ToId()), new(size, heightmap.resolution, alphamap.resolution, false));
        heightmap.CopyTo(new TerrainHeightmap(target.GetTerrain()));
    }
}

/// <summary>
/// The heights of the ground, along x, then along z. They go from 0 to 1, the lowest and the highest that the ground's style allows.
/// </summary>
public sealed class HeightmapDataV1
{
    public int resolution;
    public string data = "";
    private Task<double[,]>? decoding;

    public HeightmapDataV1() { }

    public HeightmapDataV1(double[,] heights)
    {
        if (heights.GetLength(0) != heights.GetLength(1))
            throw new MapDescriptorException("Terrain heighmap must be square.");
        resolution = heights.GetLength(0);
        data = GridText.Encode(heights);
    }

    internal void CheckResolution() => GridText.Check(resolution, 1, "heightmap");

    internal void ReadAhead() => decoding = Task.Run(Decode);

    public double[,] Decode()
    {
        CheckResolution();
        try
        {
            return GridText.Decode(data, resolution);
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException.InvalidTerrainData("Unable to decode terrain heightmap. Invalid compression or Base64 encoding.", failure);
        }
    }

    public void CopyTo(TerrainHeightmap target)
    {
        if (target.width != resolution)
            throw new MapDescriptorException.InvalidTerrainData("Heightmap size does not match size of terrain.");
        target.SetHeights(0, 0, decoding is null ? Decode() : decoding.GetAwaiter().GetResult());
        decoding = null;
    }
}

/// <summary>How much of each material covers each place: one layer after the other, each along x, then along z.</summary>
public sealed class AlphamapDataV1
{
    public int resolution;
    public List<AlphamapLayerDataV1> layers = [];
    public string data = "";
    private Task<float[]>? decoding;

    public AlphamapDataV1() { }

    public AlphamapDataV1(TerrainAlphamap map)
    {
        if (map.width != map.height)
            throw new ArgumentException("Terrain alphamap must be square.", "terrain");
        (resolution, layers) = (map.width, LayersOf(map));
        data = GridText.Encode(map.terrain.Data.Weights, map.width, map.numLayers);
    }

    internal static List<AlphamapLayerDataV1> LayersOf(TerrainAlphamap map) => [.. map.GetLayers().Select(layer => new AlphamapLayerDataV1 { material = layer.GetMaterial().guid })];

    internal void CheckResolution() => GridText.Check(resolution, layers.Count, "alphamap");

    internal void ReadAhead() => decoding = Task.Run(Decode);

    /// <summary>Paints the ground with these layers.</summary>
    public void CopyTo(TerrainData target, MaterialList materials)
    {
        CheckResolution();
        if (target.WeightResolution != resolution)
            throw WrongResolution();
        try
        {
            var weights = decoding is null ? Decode() : decoding.GetAwaiter().GetResult();
            decoding = null;
            target.SetLayers([.. layers.Select(layer => materials.FindOrCreate(layer.material).GetSplatPrototype())], weights);
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException.InvalidTerrainData("Unable to decode terrain alphamap.", failure);
        }
    }

    private float[] Decode()
    {
        CheckResolution();
        return GridText.DecodeWeights(data, resolution, layers.Count);
    }

    private MapDescriptorException.InvalidTerrainData WrongResolution() =>
        new($"Invalid terrain alphamap resolution: must be equal to {resolution}. Scene not configured correctly.");
}

/// <summary>A layer of the ground in a map file, known by its material.</summary>
public sealed class AlphamapLayerDataV1
{
    public string material = "";
}

namespace Game;

/// <summary>The ground of a map: its size in metres, its style, its heights and what covers it.</summary>
public sealed class TerrainDataV1
{
    public int size;
    /// <summary>For other programs to see; the height that counts is that of <see cref="WorldDataV1"/>.</summary>
    public float waterLevel;
    public AssetIdDataV1 biome = new();
    public HeightmapDataV1 heightmap = new();
    public AlphamapDataV1 alphamap = new();

    /// <summary>Makes the ground of a played map. The editor does the same with grids of its own.</summary>
    public void CopyTo(BiomeContainer target, MaterialList materials)
    {
        heightmap.CheckResolution();
        alphamap.CheckResolution();
        target.Populate(AssetTable.GetBiome(biome.ToId()), new(size, heightmap.resolution, alphamap.resolution, false));
        var terrain = target.GetTerrain();
        heightmap.CopyTo(new TerrainHeightmap(terrain));
        alphamap.CopyTo(new TerrainAlphamap(terrain), materials);
    }
}

/// <summary>Heights from 0 to 1 of the style's range, along x, then along z.</summary>
public sealed class HeightmapDataV1
{
    public int resolution;
    public string data = "";

    public HeightmapDataV1() { }

    public HeightmapDataV1(double[,] heights)
    {
        if (heights.GetLength(0) != heights.GetLength(1))
            throw new MapDescriptorException("Terrain heighmap must be square.");
        resolution = heights.GetLength(0);
        data = GridText.Encode(heights);
    }

    internal void CheckResolution() => GridText.Check(resolution, 1, "heightmap");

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
        target.SetHeights(0, 0, Decode());
    }
}

/// <summary>How much of each material covers each place: plane by plane, each along x, then along z.</summary>
public sealed class AlphamapDataV1
{
    public int resolution;
    public List<AlphamapLayerDataV1> layers = [];
    public string data = "";

    public AlphamapDataV1() { }

    public AlphamapDataV1(TerrainAlphamap map)
    {
        if (map.width != map.height)
            throw new ArgumentException("Terrain alphamap must be square.", "terrain");
        resolution = map.width;
        foreach (var layer in map.GetLayers())
            layers.Add(new() { material = layer.GetMaterial().guid });
        data = GridText.Encode(map.samples);
    }

    internal void CheckResolution() => GridText.Check(resolution, layers.Count, "alphamap");

    public void CopyTo(TerrainAlphamap target, MaterialList materials)
    {
        CheckResolution();
        if (target.width != resolution)
            throw new MapDescriptorException.InvalidTerrainData($"Invalid terrain alphamap resolution: must be equal to {resolution}. Scene not configured correctly.");
        target.CreateEmptyLayers([.. layers.Select(layer => materials.FindOrCreate(layer.material))]);
        try
        {
            target.SetAlpha(0, 0, GridText.Decode(data, resolution, layers.Count));
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException.InvalidTerrainData("Unable to decode terrain alphamap.", failure);
        }
    }
}

/// <summary>Names the material of a layer.</summary>
public sealed class AlphamapLayerDataV1
{
    public string material = "";
}

namespace Game;

/// <summary>A style of landscape: how high it can rise, its water, what lies beyond its edge, what grows on it.</summary>
public sealed class TerrainBiomeData : Component
{
    public string nameOverride = "";
    public string uuid = UniqueId.New();
    /// <summary>Whether authors can make new maps in this style.</summary>
    public bool allowNewMaps = true;
    public float waterLevel;
    /// <summary>Size of the water; 0 or less fits it to the terrain.</summary>
    public float waterLevelScale;
    /// <summary>Metres between the lowest and the highest possible ground.</summary>
    public int terrainHeight = 300;
    public SceneObject? generatorPrefab, pileTexturerPrefab, waterLevelPrefab, backdropPrefab;
    /// <summary>Grass and other small things. The texturer knows how many of them grow on which ground.</summary>
    public List<TerrainDetail> details = [];

    public string GetDisplayName() => nameOverride.Length > 0 ? nameOverride : Name;
}

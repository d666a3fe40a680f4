namespace Game;

/// <summary>A type of landscape: its greatest height, its water, what surrounds the map, and which plants grow there.</summary>
public sealed class TerrainBiomeData : Component
{
    public string nameOverride = "";
    public string uuid = UniqueId.New();
    /// <summary>Whether authors can make new maps with this landscape.</summary>
    public bool allowNewMaps = true;
    public float waterLevel;
    /// <summary>The scale of the water's object. At 0 or less, the width of the terrain in metres is used instead.</summary>
    public float waterLevelScale;
    /// <summary>Difference in metres between the lowest and the highest possible ground.</summary>
    public int terrainHeight = 300;
    public SceneObject? generatorPrefab, pileTexturerPrefab, waterLevelPrefab, backdropPrefab;
    /// <summary>Grass, flowers and stones of this landscape. Where they grow is set in the template that paints its ground.</summary>
    public List<TerrainDetail> details = [];

    public string GetDisplayName() => nameOverride.Length > 0 ? nameOverride : Name;
}

using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>Holds the ground of a map, its water and its backdrop, and makes them in the style of a <see cref="BiomeAsset"/>.</summary>
public sealed class BiomeContainer : HandOver
{
    public BiomeAsset asset;
    public BiomeTerrainSettings settings;
    public float originalWaterLevel;
    /// <summary>
    /// How many pixels the drawn terrain may differ from its true shape. Maps that are seen from high above need a lower value, or a river
    /// would look broken into steps.
    /// </summary>
    public float pixelError = 5;
    private Terrain? terrain;
    private TerrainGenerator? generator;
    private PileTexturer? pileTexturer;
    private SceneObject? water, backdrop;

    public Terrain GetTerrain() => terrain ? terrain : throw new InvalidOperationException("The map has no ground yet");
    public SceneObject? GetBackdrop() => backdrop;
    public PileTexturer? GetPileTexturer() => pileTexturer;
    /// <summary>The generator that made the ground; null if the ground was not generated.</summary>
    public TerrainGenerator? GetGenerator() => generator;
    internal SceneObject GetWaterObject() => water ? water : throw new InvalidOperationException("The map has no water yet");
    public float GetWaterOffsetFromOriginal() => GetWaterObject().Transform.Position.Y - originalWaterLevel;

    /// <summary>
    /// Fits the ground to a style and its settings. It is made anew only if the style is another one; otherwise just its size is changed.
    /// </summary>
    public void Populate(BiomeAsset asset, BiomeTerrainSettings settings)
    {
        settings = settings.OverrideWithSaneDefaults();
        if (!asset.HasValue)
            throw new ArgumentException("Please supply a biome.", nameof(asset));
        var changes = asset != this.asset || settings.useGenerator != this.settings.useGenerator;
        if (!changes && settings == this.settings)
            return;
        (this.asset, this.settings) = (asset, settings);
        var wasActive = BeginUpdate();
        if (changes)
            SetBiome(asset.biome!);
        SetSize(asset.biome!);
        EndUpdate(wasActive);
    }

    /// <summary>
    /// Switches off the ground and everything on it, so that nothing starts to work before all changes are made. Returns whether it was on
    /// before, for <see cref="EndUpdate"/>.
    /// </summary>
    public bool BeginUpdate()
    {
        var wasActive = Object.ActiveSelf;
        Object.SetActive(false);
        return wasActive;
    }

    public void EndUpdate(bool wasActive = true) => Object.SetActive(wasActive);

    public void Clear()
    {
        foreach (var child in Transform.Children.ToArray())
            child.Object.DestroyNow();
    }

    private void SetBiome(TerrainBiomeData biome)
    {
        Clear();
        var ground = new SceneObject("Terrain", Object) { Layer = Object.Layer };
        terrain = ground.Add(new Terrain { PixelError = pixelError });
        ground.Add<TerrainCollider>();
        terrain.Data.SetDetails(biome.details);
        var made = settings.useGenerator ? Make(biome.generatorPrefab) : null;
        generator = made ? made.Get<TerrainGenerator>() : null;
        var texturer = Make(biome.pileTexturerPrefab);
        pileTexturer = texturer ? texturer.GetInChildren<PileTexturer>(includeInactive: true) : null;
        originalWaterLevel = biome.waterLevel;
        water = biome.waterLevelPrefab ? Make(biome.waterLevelPrefab) : new SceneObject("Water", Object);
        water.Transform.Position = water.Transform.Position with { Y = originalWaterLevel };
        if (biome.waterLevelScale > 0)
            water.Transform.LocalScale = new Vector3(biome.waterLevelScale);
        backdrop = Make(biome.backdropPrefab);
    }

    private void SetSize(TerrainBiomeData biome)
    {
        var data = GetTerrain().Data;
        data.HeightResolution = settings.heightmapResolution + 1;
        data.WeightResolution = settings.alphamapResolution;
        data.Size = new Vector3(settings.size, biome.terrainHeight, settings.size);
        GetTerrain().Transform.LocalPosition = new Vector3(-settings.size / 2f, 0, -settings.size / 2f);
        if (generator)
            (generator.terrain, generator.terrainSize, generator.waterLevel) = (GetTerrain(), settings.size, biome.waterLevel);
        if (biome.waterLevelScale <= 0)
            GetWaterObject().Transform.LocalScale = new Vector3(settings.size);
    }

    [return: NotNullIfNotNull(nameof(prefab))]
    private SceneObject? Make(SceneObject? prefab) => prefab ? prefab.Copy(Object) : null;
}

namespace Game;

/// <summary>A whole map, as its file holds it. The order of the fields is their order in the text.</summary>
public sealed class MapDescriptorDataV1 : MapDescriptorDataHeader
{
    public const int CURRENT_VERSION = 3;
    /// <summary>The first version in which the file says how the sky looks.</summary>
    internal const int FIRST_WITH_SKY = 3;

    public List<CapturePointDataV1> capturePoints = [];
    public List<NeighbourDataV1> neighbours = [];
    public MinimapCameraDataV1 minimapCamera = new();
    public SceneryCameraDataV1 sceneryCamera = new();
    public WorldDataV1 worldData = new();
    public TimeOfDayDataV1 timeOfDay = new();
    public List<PrefabObjectDataV1> prefabs = [];
    public List<MaterialDataV1> materials = [];
    public List<VehicleSpawnerDataV1> vehicleSpawners = [];
    public List<TurretSpawnerDataV1> turretSpawners = [];
    public List<AvoidanceBoxDataV1> avoidanceBoxes = [];
    public TerrainDataV1 terrain = new();
    public AstarDataV1 astarPath = new();
    public CoverPointsDataV1 coverPoints = new();
    public AtmosphereDataV1 atmosphereData = new();

    /// <summary>Moves all that stands on the land, and the cameras that look at it. Navigation graphs and cover stay where they are.</summary>
    internal void Move(Vector3 way)
    {
        if (way == default)
            return;
        foreach (var thing in prefabs.Select(record => record.transform).Concat(avoidanceBoxes.Select(box => box.transform)))
            thing.position += way;
        foreach (var pose in capturePoints.SelectMany(point => point.spawnPoints.Select(place => place.transform).Append(point.transform))
            .Concat(vehicleSpawners.Select(spawner => spawner.transform)).Concat(turretSpawners.Select(spawner => spawner.transform)).Append(sceneryCamera.transform))
            pose.position += way;
        minimapCamera.position.position += way;
        worldData.waterLevel += way.Y;
    }

    /// <summary>Begins to load the ground, its textures and all things that stand on it, on other threads.</summary>
    internal void ReadAhead()
    {
        terrain.ReadAhead();
        coverPoints.ReadAhead();
        if (!astarPath.IsEmpty)
            astarPath.ReadAhead();
        Engine.ReadAhead.Begin(materials.SelectMany(material => (AssetIdDataV1[])[material.albedoTexture, material.normalTexture]).Select(picture => AssetTable.FileOf(picture.ToId())));
        Engine.ReadAhead.Begin(prefabs.Select(record => record.prefab).DistinctBy(prefab => prefab.guid).Select(prefab => AssetTable.TemplateOf(prefab.ToId())));
    }
}

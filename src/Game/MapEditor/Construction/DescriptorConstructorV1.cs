namespace Game;

/// <summary>
/// Fills a map file from the editor's scene. The contents of the scene are collected in small steps, so that the editor goes on meanwhile.
/// Packing the ground takes long, but no longer needs the scene: another thread can do it.
/// </summary>
public sealed class DescriptorConstructorV1(MapDescriptorSettings settings)
{
    private const int THINGS_IN_STEP = 500;

    private readonly MapDescriptorDataV1 descriptor = new();
    private readonly MapEditor editor = MapEditor.instance!;
    private CoverPointList.Entry[] covers = [];
    private ReadOnlyMemory<float> heights, weights;

    /// <summary>Fills the file from the scene, all at once.</summary>
    public static MapDescriptorDataV1 ConstructFromScene(MapDescriptorSettings settings)
    {
        var constructor = new DescriptorConstructorV1(settings);
        foreach (var _ in constructor.Collect())
        {
        }
        return constructor.Pack();
    }

    /// <summary>Collects the contents of the scene. The sequence has an element after each step of the work.</summary>
    public IEnumerable<int> Collect()
    {
        var assistant = MapEditorAssistant.instance!;
        // The paths come first: a search for new ones, begun while the rest is collected, would take them away.
        CollectWays(assistant);
        yield return 0;
        MeoCapturePoint.DistributeSpawnPoints();
        yield return 0;
        // Looking through the whole map takes longer than writing down what is found.
        var things = editor.FindObjectsToSave<MapEditorObject>();
        yield return 0;
        (descriptor.version, descriptor.name, descriptor.isAutosave) = (MapDescriptorDataV1.CURRENT_VERSION, editor.mapDisplayName, settings.isAutosave);
        var points = All<MeoCapturePoint>();
        descriptor.capturePoints = [.. points.Select(point => new CapturePointDataV1(point))];
        descriptor.neighbours = [.. FindNeighbours(points)];
        descriptor.vehicleSpawners = [.. All<MeoVehicleSpawner>().Select(spawner => new VehicleSpawnerDataV1(spawner))];
        descriptor.turretSpawners = [.. All<MeoTurretSpawner>().Select(spawner => new TurretSpawnerDataV1(spawner))];
        descriptor.avoidanceBoxes = [.. All<MeoAvoidanceBox>().Select(box => new AvoidanceBoxDataV1(box))];
        descriptor.materials = [.. editor.materialList!.Select(material => new MaterialDataV1(material))];
        CollectWorld(assistant);
        yield return 0;
        foreach (var some in All<MeoPrefab>().Chunk(THINGS_IN_STEP))
        {
            descriptor.prefabs.AddRange(some.Where(thing => thing.ShouldSave()).Select(thing => new PrefabObjectDataV1(thing)));
            yield return 0;
        }
        CollectGround();

        // A thing may have been deleted since the first step.
        T[] All<T>() where T : MapEditorObject => [.. things.OfType<T>().Where(thing => thing.ShouldSave())];
    }

    /// <summary>Packs what was collected, without using the scene.</summary>
    public MapDescriptorDataV1 Pack()
    {
        descriptor.coverPoints = new(covers);
        var terrain = descriptor.terrain;
        terrain.heightmap.data = GridText.Encode(heights.Span, terrain.heightmap.resolution, 1);
        terrain.alphamap.data = GridText.Encode(weights.Span, terrain.alphamap.resolution, terrain.alphamap.layers.Count);
        return descriptor;
    }

    private static IEnumerable<NeighbourDataV1> FindNeighbours(MeoCapturePoint[] points) =>
        from point in points
        from link in point.GetNeighboursToSave()
        select new NeighbourDataV1 { capturePointA = Array.IndexOf(points, link.capturePointA), capturePointB = Array.IndexOf(points, link.capturePointB), landConnection = link.landConnection, waterConnection = link.waterConnection, oneWay = link.oneWay };

    private void CollectWorld(MapEditorAssistant assistant)
    {
        descriptor.terrain = new(editor.editorTerrain!);
        descriptor.worldData = new(editor.editorTerrain!.biomeContainer!);
        descriptor.sceneryCamera = new(editor.sceneryCamera);
        descriptor.timeOfDay = new(assistant.timeOfDay!);
        descriptor.atmosphereData = new(assistant.colorGrading!, assistant.timeOfDay!);
        if (assistant.minimapCamera)
            descriptor.minimapCamera = new(assistant.minimapCamera);
        else
            Log.Error("No minimap camera found in scene!");
    }

    /// <summary>
    /// Keeps references to the ground's grids instead of copying them: they take some fifty megabytes, too much to copy in one frame. What
    /// is painted while the file is written may therefore be in it or not.
    /// </summary>
    private void CollectGround()
    {
        var data = editor.editorTerrain!.GetTerrain().Data;
        var (ground, record) = (editor.editorTerrain.GetAlphamap(), descriptor.terrain);
        (record.heightmap.resolution, record.alphamap.resolution, record.alphamap.layers) = (data.HeightResolution, data.WeightResolution, AlphamapDataV1.LayersOf(ground));
        (heights, weights) = (data.Heights.Memory, data.WeightMemory);
    }

    private void CollectWays(MapEditorAssistant assistant)
    {
        if (settings.savePathfinding && settings.generateNavMesh)
            editor.GenerateNavMesh();
        covers = assistant.pathfindingManager!.ListCoverPoints();
        if (settings.savePathfinding)
            descriptor.astarPath = new(assistant.pathfindingManager.Get<NavWorld>()!);
    }
}

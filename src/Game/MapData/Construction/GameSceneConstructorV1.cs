/*
 * Builds a playable level from a map descriptor, in calls that must come in order.
 * StartSceneConstruction finds the scene's assistant and switches Root off, ConstructSceneAsync
 * fills the level under Root, EndSceneConstruction merges meshes and switches Root on, and
 * FinishAsync scans for ways if neither map nor scene brings graphs. The two middle and last
 * sequences are lazy, so work goes on only while the caller pulls elements. The steps share the
 * assistant, the materials, the placed copies and the capture points; these lists are never
 * cleared, so one instance serves one construction.
 */
namespace Game;

/// <summary>Turns a map file into a level that can be played, inside the base scene for maps.</summary>
public sealed partial class GameSceneConstructorV1(MapDescriptorDataV1 descriptor) : ISceneConstructor
{
    private const int STEPS_FOR_PICTURE = 10;
    /// <summary>
    /// Added once to the whole side of the scanned area, not to each edge: a terrain of size 1000
    /// gives boxes scaled to 1020.
    /// </summary>
    private const float MARGIN_OF_WAYS = 20;

    /// <summary>
    /// Copies grouped by asset, in order of first placement. The trimmer may take some away later,
    /// so BakeMeshes filters each group before it counts.
    /// </summary>
    private readonly OrderedDictionary<PrefabAsset, List<SceneObject>> instantiatedPrefabs = [];
    /// <summary>
    /// Must keep the order of the descriptor's capture points, since neighbour links refer to them
    /// by index.
    /// </summary>
    private readonly List<CapturePoint> capturePoints = [];
    private MapEditorGameAssistant assistant = null!;
    private MaterialList materials = null!;

    private SceneObject Root => assistant.lateAwake!;

    public void StartSceneConstruction()
    {
        var found = Scenes.Find<MapEditorGameAssistant>();
        assistant = found ? found : throw new InvalidOperationException("The scene is no base for a map");
        // Keeps whatever is built below Root from coming to life half finished. Searches under
        // Root therefore have to pass includeInactive until EndSceneConstruction.
        Root.SetActive(false);
        // In its file a map lies around its own middle; the scene may want the land elsewhere.
        descriptor.Move(assistant.biomeContainer!.Transform.Position);
        descriptor.ReadAhead();
    }

    public IEnumerable<SceneConstructionProgress> ConstructSceneAsync()
    {
        Log.Info($"Constructing game scene with {descriptor.prefabs.Count} objects");
        yield return new("Loading materials", 0);
        // Has to be filled before objects are placed and the ground is painted, because both are
        // handed this list.
        materials = GetOrAdd<MaterialList>(assistant.Object);
        materials.AddRange(descriptor.materials.Select(material => material.ToMaterial(materials)));
        yield return new("Loading terrain", 0.04f);
        BuildGround();
        yield return new("Loading prefabs", 0.05f);
        foreach (var progress in PlaceObjects())
            yield return progress;
        yield return new("Painting terrain", 0.85f);
        Paint(assistant.biomeContainer!);
        yield return new("Spawning vehicles", 0.85f);
        foreach (var spawner in descriptor.vehicleSpawners)
            spawner.CopyTo(Make<VehicleSpawner>(assistant.vehicleSpawnerPrefab));
        yield return new("Spawning turrets", 0.86f);
        foreach (var spawner in descriptor.turretSpawners)
            spawner.CopyTo(Make<TurretSpawner>(assistant.turretSpawnerPrefab));
        yield return new("Avoiding boxes", 0.87f);
        foreach (var box in descriptor.avoidanceBoxes)
            box.CopyTo(new SceneObject("Avoidance Box", Root).Add<AvoidanceBox>());
        yield return new("Placing capture points", 0.88f);
        foreach (var point in descriptor.capturePoints)
            capturePoints.Add(Place(point));
        yield return new("Finding neighbours", 0.87f);
        // Runs after all points are placed, as Join indexes capturePoints without a check of its
        // own. The spread evaluates the links at once.
        assistant.neighbourManager!.neighbors = [.. descriptor.neighbours.Where(link => link.IsKnown(capturePoints.Count)).Select(Join)];
        yield return new("Loading covers", 0.89f);
        descriptor.coverPoints.CopyTo(assistant.pathfindingManager!);
        yield return new("Loading pathfinding", 0.95f);
        foreach (var ladder in Root.GetAllInChildren<GraphModifier>(includeInactive: true))
            ladder.Register();
        descriptor.astarPath.CopyTo(assistant.astarPath!);
        yield return new("Done", 1);
    }

    public void EndSceneConstruction()
    {
        var trimmer = Scenes.Find<SceneryTrimmer>();
        // Trimming comes before baking: BakeMeshes merges only copies that still remain, and would
        // otherwise merge things that are then taken away.
        if (trimmer)
            trimmer.Arrange(Root, instantiatedPrefabs.Values.SelectMany(copies => copies));
        BakeMeshes();
        // Maps of earlier versions skip this and keep the sky that the base scene has.
        if (descriptor.version >= MapDescriptorDataV1.FIRST_WITH_SKY && assistant.timeOfDay)
        {
            descriptor.timeOfDay.CopyTo(assistant.timeOfDay);
            descriptor.atmosphereData.CopyTo(GetOrAdd<LevelColorGrading>(assistant.timeOfDay.Object), assistant.timeOfDay);
        }
        // Last, so that everything under Root wakes in a level that is already trimmed, merged and
        // lit.
        Root.SetActive(true);
    }

    /// <summary>
    /// Makes the navigation graphs for all ground of a map that was saved without them. Does nothing if the scene itself brings them.
    /// </summary>
    public IEnumerable<SceneConstructionProgress> FinishAsync()
    {
        if (!descriptor.astarPath.IsEmpty || Scenes.Find<CustomGraphCache>())
            yield break;
        var size = descriptor.terrain.size + MARGIN_OF_WAYS;
        // Only X and Z are stretched to the terrain; the height of each box stays as the scene set
        // it.
        foreach (var box in assistant.pathfindingManager!.Object.GetAllInChildren<PathfindingBox>())
            box.Transform.LocalScale = box.Transform.LocalScale with { X = size, Z = size };
        foreach (var progress in assistant.pathfindingManager.ScanCustomLevelAsync())
            yield return new("Finding ways", progress.Value);
    }

    private void BuildGround()
    {
        var container = assistant.biomeContainer!;
        descriptor.terrain.CopyTo(container);
        if (descriptor.minimapCamera.IsValid && assistant.minimapCamera)
            descriptor.minimapCamera.CopyTo(assistant.minimapCamera, GetOrAdd<Camera>(assistant.minimapCamera.Object));
        if (descriptor.sceneryCamera.IsValid && assistant.sceneryCamera)
            descriptor.sceneryCamera.transform.CopyTo(assistant.sceneryCamera.Transform);
        descriptor.worldData.CopyTo(container);
    }

    private void Paint(BiomeContainer container)
    {
        descriptor.terrain.alphamap.CopyTo(container.GetTerrain().Data, materials);
        var texturer = container.GetPileTexturer();
        if (texturer)
            texturer.ApplyDetails(container.GetTerrain());
    }

    private IEnumerable<SceneConstructionProgress> PlaceObjects()
    {
        for (var i = 0; i < descriptor.prefabs.Count; i++)
        {
            var record = descriptor.prefabs[i];
            var asset = AssetTable.GetPrefab(record.prefab.ToId());
            // A missing prefab costs the map only that object: it is logged and the loop goes on.
            if (!asset.sceneObject)
            {
                Log.Error("Prefab is missing: " + record.prefab.guid);
                continue;
            }
            var copy = asset.sceneObject.Copy(Root);
            copy.Name = record.name;
            // Version 1 records need the template's own transform as well to place the copy; later
            // ones carry a transform that is copied directly.
            if (descriptor.version == 1)
                record.CopyLegacyTo(copy.Transform, asset.sceneObject.Transform);
            else
                record.transform.CopyTo(copy.Transform);
            ApplySettings(record, copy);
            foreach (var stairs in copy.GetAllInChildren<Stairways>(includeInactive: true))
                stairs.Build();     // now, since stairs that are built later cannot be merged
            if (asset.mass > 0)
                copy.Add(new LooseThing { mass = asset.mass, isFlattened = asset.isFlattened });
            if (!instantiatedPrefabs.TryGetValue(asset, out var copies))
                instantiatedPrefabs.Add(asset, copies = []);
            copies.Add(copy);
            // Hands back control at records 0, 10, 20 and so on. The product is a float before the
            // division, so nothing is truncated: record 50 of 200 gives 0.05 + 0.8 * 50 / 200 =
            // 0.25.
            if (i % STEPS_FOR_PICTURE == 0)
                yield return new("Loading prefabs", 0.05f + 0.8f * i / descriptor.prefabs.Count);
        }
    }

    private void ApplySettings(PrefabObjectDataV1 record, SceneObject copy)
    {
        // Goes on only if there are properties and both the assistant and its serialized object
        // are alive; target is bound only in that case.
        if (record.properties.Count == 0 || copy.GetInChildren<MeoPrefabAssistant>(includeInactive: true) is not { IsAlive: true, serializedObject: { IsAlive: true } target })
            return;
        var provider = GetOrAdd<GoPropertyProvider>(copy);
        provider.SetTarget(target);
        provider.Apply(record.properties, new(materials));
        // The provider is needed just to apply the values, so it does not stay in the level.
        provider.DestroyNow();
    }

    private CapturePoint Place(CapturePointDataV1 record)
    {
        var point = Make<CapturePoint>(assistant.capturePointPrefab);
        // The template's containers go first, because both fields are set anew below and the old
        // spawn points would otherwise remain under the point.
        foreach (var old in new[] { point.spawnpointContainer, point.contestedSpawnpointContainer })
            if (old)
                old.Object.DestroyNow();
        record.CopyTo(point);
        point.spawnpointContainer = Contain("Spawn Container", SpawnPointDataV1.Type.Normal);
        point.contestedSpawnpointContainer = Contain("Contested Spawn Container", SpawnPointDataV1.Type.Contested);
        // Maps have no places of their own for attackers: these come from all around, as defenders do.
        point.EnemiesSpawnpointContainer = point.contestedSpawnpointContainer ? point.contestedSpawnpointContainer : point.spawnpointContainer;
        return point;

        // Puts the record's places of one type under a new child of the point. It returns null
        // rather than an empty container when there are none, which lets the choice above fall
        // back to the normal container.
        Transform? Contain(string name, SpawnPointDataV1.Type type)
        {
            var places = record.spawnPoints.FindAll(place => MapFormat.Parse<SpawnPointDataV1.Type>(place.type) == type);
            if (places.Count == 0)
                return null;
            var container = new SceneObject(name, point.Object);
            foreach (var place in places)
                place.transform.CopyTo(new SceneObject(place.name, container).Transform);
            return container.Transform;
        }
    }

    /// <summary>
    /// Both indices must lie within capturePoints; the caller filters the links beforehand.
    /// </summary>
    private SpawnPointNeighborManager.SpawnPointNeighbor Join(NeighbourDataV1 link) => new()
    {
        a = capturePoints[link.capturePointA], b = capturePoints[link.capturePointB],
        landConnection = link.landConnection, waterConnection = link.waterConnection, oneWay = link.oneWay,
    };

    /// <summary>
    /// Without a template it makes a bare object named after the type, so the caller gets a
    /// component either way.
    /// </summary>
    private T Make<T>(SceneObject? template) where T : Component, new()
    {
        var copy = template ? template.Copy(Root) : new SceneObject(typeof(T).Name, Root);
        return GetOrAdd<T>(copy);
    }

    /// <summary>
    /// Searches the children too, so the result may sit below the owner; a new component is added
    /// to the owner itself.
    /// </summary>
    private static T GetOrAdd<T>(SceneObject owner) where T : Component, new()
    {
        var own = owner.GetInChildren<T>(includeInactive: true);
        return own ? own : owner.Add<T>();
    }
}

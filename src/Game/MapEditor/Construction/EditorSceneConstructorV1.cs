namespace Game;

/// <summary>Turns a map file into things that can be edited, inside the editor's scene.</summary>
public sealed class EditorSceneConstructorV1(MapDescriptorDataV1 descriptor) : ISceneConstructor
{
    private const int STEPS_FOR_PICTURE = 10;

    private readonly List<MeoCapturePoint> capturePoints = [];
    private MapEditorAssistant assistant = null!;
    private MapEditor editor = null!;
    private MaterialList materials = null!;

    private SceneObject Root => assistant.lateAwake!;

    public void StartSceneConstruction()
    {
        assistant = MapEditorAssistant.instance!;
        (editor, materials) = (assistant.editor!, assistant.editor!.materialList!);
        descriptor.ReadAhead();
    }

    public IEnumerable<SceneConstructionProgress> ConstructSceneAsync()
    {
        // The author did not choose the name of an automatic save, so the map counts as one without a file.
        if (descriptor.isAutosave)
            MapEditor.descriptorFilePath = "";
        Log.Info($"Constructing editor scene with {descriptor.prefabs.Count} objects");
        editor.mapDisplayName = descriptor.name;
        yield return new("Loading materials", 0);
        materials.Clear();
        materials.AddRange(descriptor.materials.Select(material => material.ToMaterial(materials)));
        yield return new("Loading terrain", 0.04f);
        BuildGround(editor.editorTerrain!);
        yield return new("Loading prefabs", 0.05f);
        var context = new GoPropertyProvider.DeserializeContext(materials);
        for (var i = 0; i < descriptor.prefabs.Count; i++)
        {
            Place(descriptor.prefabs[i], context);
            if (i % STEPS_FOR_PICTURE == 0)
                yield return new("Loading prefabs", 0.05f + 0.8f * i / descriptor.prefabs.Count);
        }
        yield return new("Painting terrain", 0.85f);
        Paint(editor.editorTerrain!);
        yield return new("Spawning vehicles", 0.85f);
        foreach (var spawner in descriptor.vehicleSpawners)
            spawner.CopyTo(MeoVehicleSpawner.Create(Root));
        yield return new("Spawning turrets", 0.86f);
        foreach (var spawner in descriptor.turretSpawners)
            spawner.CopyTo(MeoTurretSpawner.Create(Root));
        yield return new("Avoiding boxes", 0.87f);
        foreach (var box in descriptor.avoidanceBoxes)
            box.CopyTo(MeoAvoidanceBox.Create(Root));
        yield return new("Placing capture points", 0.88f);
        foreach (var point in descriptor.capturePoints)
            Place(point);
        yield return new("Finding neighbours", 0.87f);
        foreach (var link in descriptor.neighbours.Where(link => link.IsKnown(capturePoints.Count)))
            capturePoints[link.capturePointA].AddNeighbour(capturePoints[link.capturePointB], link.landConnection, link.waterConnection, link.oneWay);
        yield return new("Loading covers", 0.89f);
        descriptor.coverPoints.CopyTo(assistant.pathfindingManager!);
        yield return new("Done", 1);
    }

    public void EndSceneConstruction()
    {
        if (descriptor.version >= MapDescriptorDataV1.FIRST_WITH_SKY)
        {
            descriptor.timeOfDay.CopyTo(assistant.timeOfDay!);
            descriptor.atmosphereData.CopyTo(assistant.colorGrading!, assistant.timeOfDay!);
        }
        Root.SetActive(true);
        editor.ReapplyTimeOfDay();
        if (descriptor.isAutosave)
            editor.OnMapSaved(-1);      // not saved yet: later automatic saves will overwrite this file
        // The first ray sorts all shapes, which takes long. It is cast here so that the player's first click need not wait.
        SelectableObject.RayCast(new Ray(Vector3.UnitY * 1000, -Vector3.UnitY));
        // Two collections move all that was made here into the oldest generation. In a later frame that would take a tenth of a second.
        GC.Collect();
        GC.Collect();
        MatchEvents.Raise(new MapOpenedForEditing(descriptor.name));
    }

    private void BuildGround(MapEditorTerrain terrain)
    {
        terrain.biomeAsset = AssetTable.GetBiome(descriptor.terrain.biome.ToId());
        descriptor.terrain.CopyTo(terrain.biomeContainer!);
        if (descriptor.minimapCamera.IsValid)
            descriptor.minimapCamera.CopyTo(assistant.minimapCamera!.Transform, assistant.minimapCamera.GetOrCreateComponent<Camera>());
        // Usually the editor already made this camera when it started.
        if (!editor.sceneryCamera)
            editor.sceneryCamera = MeoSceneryCamera.Create(Root);
        if (descriptor.sceneryCamera.IsValid)
            descriptor.sceneryCamera.transform.CopyTo(editor.sceneryCamera.Transform);
        descriptor.worldData.CopyTo(terrain.biomeContainer!);
    }

    private void Paint(MapEditorTerrain terrain)
    {
        var (ground, layers) = (terrain.GetTerrain(), descriptor.terrain.alphamap.layers);
        descriptor.terrain.alphamap.CopyTo(ground.Data, materials);
        terrain.GetAlphamap().TakeOver([.. layers.Select(layer => materials.FindOrCreate(layer.material))]);
        if (terrain.biomeContainer!.GetPileTexturer() is { IsAlive: true } texturer)
            texturer.ApplyDetails(ground);
    }

    private void Place(PrefabObjectDataV1 record, GoPropertyProvider.DeserializeContext context)
    {
        var thing = MeoPrefab.Create(record.prefab.ToId(), Root);
        record.CopyTo(thing, context);
        if (descriptor.version == 1 && AssetTable.GetPrefab(record.prefab.ToId()).sceneObject is { IsAlive: true } template)
            record.CopyLegacyTo(thing.Transform, template.Transform);
    }

    /// <summary>
    /// Places a capture point. In the editor, the places where its soldiers appear are separate objects; when the map is saved, each goes to the
    /// nearest capture point.
    /// </summary>
    private void Place(CapturePointDataV1 record)
    {
        var point = MeoCapturePoint.Create(Root);
        record.CopyTo(point);
        capturePoints.Add(point);
        foreach (var place in record.spawnPoints)
            place.CopyTo(MeoSpawnPoint.Create(Root));
    }
}

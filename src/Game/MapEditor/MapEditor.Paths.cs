namespace Game;

/// <summary>Works out and shows the paths of soldiers, cars and boats through the map.</summary>
public sealed partial class MapEditor
{
    private const int WATER_LAYER = 4;
    private const float MARGIN = 20, WATER_DEPTH = 5;

    private Routine? search;

    private static PathfindingManager Paths => MapEditorAssistant.instance!.pathfindingManager!;

    public bool IsNavMeshVisible() => Paths.IsRenderingNavMesh();
    public void ShowNavMesh() => Paths.DisplayNavmeshes();
    public void HideNavMesh() => Paths.HideNavmeshes();

    public void GenerateNavMesh()
    {
        using var steps = SearchWays();
        while (steps.MoveNext())
        {
        }
    }

    /// <summary>
    /// Starts to look for the paths, a step a frame, and returns the running search. If one is running already, that one is returned:
    /// nothing on the map can change until its end.
    /// </summary>
    public Routine GenerateNavMeshAsync() => search is { IsDone: false } ? search : search = Run(SearchWays());

    /// <summary>
    /// Looks for the paths while a window shows how far the search is. Paths that were shown before are out of date, and give way to the
    /// new ones.
    /// </summary>
    private IEnumerator<Wait> SearchWays()
    {
        var (window, toggle, isFound) = (editorUI.progressWindow!, editorUI.toolsMenu!.toggleNavMesh!, false);
        HideNavMesh();
        window.SetTitle("GENERATING NAV-MESH");
        window.Show();
        var ground = editorTerrain!.GetTerrain().Object;
        var ladders = new List<SceneObject>();
        try
        {
            editorTerrain.biomeContainer!.GetWaterObject().SetLayerOfTree(WATER_LAYER);
            // The search must see the ground as in a match, where it lies on the same layer as everything else.
            ground.Layer = 0;
            PrepareVolumes();
            ladders.AddRange(FindObjectsToSave<MeoPrefab>().SelectMany(JoinByLadders));
            foreach (var progress in Paths.ScanCustomLevelAsync())
            {
                window.SetStatus(progress.Text);
                window.SetProgress(progress.Value);
                yield return Wait.Frame;
            }
            isFound = true;
        }
        finally
        {
            ground.Layer = Layers.GetTerrainLayer();
            foreach (var ladder in ladders)
                ladder.DestroyNow();
            // The player may have left the scene during the search.
            if (window)
                window.Hide();
            if (toggle && !isFound)
                toggle.SetWithoutEvent(false);
        }
        if (toggle.IsOn)
            ShowNavMesh();
    }

    /// <summary>
    /// Makes links for the ladders of a thing, so that the search for paths also finds roofs to which only ladders lead. In a match the
    /// things have their ladders themselves.
    /// </summary>
    private static IEnumerable<SceneObject> JoinByLadders(MeoPrefab thing)
    {
        var template = MapEditorAssistant.instance!.GetPrefab(thing.GetAssetId());
        foreach (var ladder in template.GetAllInChildren<PathfindingLink>(includeInactive: true))
            if (ladder.IsOk)
            {
                var foot = new SceneObject("Ladder");
                var top = new SceneObject("Top", foot);
                foot.Transform.Position = InMap(ladder.StartPosition);
                top.Transform.Position = InMap(ladder.EndPosition);
                foot.Add(new PathfindingLink { end = top.Transform, type = ladder.type, oneWay = ladder.oneWay });
                yield return foot;
            }

        Vector3 InMap(Vector3 inTemplate) => thing.Transform.ToWorldPoint(template.Transform.ToLocalPoint(inTemplate));
    }

    /// <summary>
    /// Sets the volumes in which paths are looked for: all of the ground, from its lowest to its highest place, and the water around it.
    /// </summary>
    private void PrepareVolumes()
    {
        var assistant = MapEditorAssistant.instance!;
        foreach (var old in Scenes.FindAll<PathfindingRelevantPoint>())
            old.Object.DestroyNow();
        MeoCapturePoint.DistributeSpawnPoints();
        foreach (var point in FindObjectsToSave<MeoCapturePoint>())
            PathfindingManager.AddRelevantPathfindingPoint(point.Transform.Position + Vector3.UnitY, PathfindingRelevantPoint.Type.Ground);
        foreach (var spawner in FindObjectsToSave<MeoVehicleSpawner>())
            if (VehicleSpawner.TypeIsWatercraft(spawner.vehicle))
                PathfindingManager.AddRelevantPathfindingPoint(spawner.Transform.Position + Vector3.UnitY, PathfindingRelevantPoint.Type.Water);
        float size = editorTerrain!.GetTerrainSize() + MARGIN, water = editorTerrain.GetWaterLevel(), top = editorTerrain.HighestMountain() + MARGIN / 2;
        PathfindingBox[] own = [assistant.pathfindingBoxLand!, assistant.pathfindingBoxCars!, assistant.pathfindingBoxWater!];
        foreach (var box in own[..2])
            Place(box, new(size, top + MARGIN, size), water + top / 2 - MARGIN / 2);
        Place(own[2], new(size * 2, WATER_DEPTH, size * 2), water);
        PathfindingBox[] blockers = [.. FindObjectsToSave<MapEditorObject>().Select(thing => thing.GetInChildren<PathfindingBox>()).OfType<PathfindingBox>().Except(own)];
        foreach (var box in own)
            box.blockers = [.. blockers];
    }

    private static void Place(PathfindingBox box, Vector3 size, float height) =>
        (box.Transform.LocalScale, box.Transform.Position) = (size, new Vector3(0, height, 0));
}

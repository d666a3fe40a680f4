/*
 * Scans each graph of a level, makes ground unwalkable that no relevant point touches, and then
 * has cover placed. ScanCustomLevelAsync is the whole chain: it adds the implied relevant points,
 * runs FindAndScanAsync and ends with the CoverPlacer. The scans are lazy iterators, so work
 * advances only while a caller enumerates them. Pruning comes after all graphs are scanned,
 * because it reads the areas of their nodes and compares them with one common set.
 */
namespace Game;

/// <summary>Works out the paths and the cover of levels that came without them.</summary>
public sealed partial class PathfindingManager
{
    private const float RELEVANT_POINT_MAX_DISTANCE = 20;
    private const string BLOCKER_PREFAB = "prefabs/levels/pathfinding-blocker";

    /// <summary>Works out all paths and all cover in one go. <see cref="ScanCustomLevelAsync"/> does the same in steps.</summary>
    public void ScanCustomLevel()
    {
        try
        {
            // The loop body is empty because asking for the next step is what does the work. A
            // failure ends the scan and is logged here, whereas callers who enumerate the steps
            // themselves receive the exception.
            foreach (var _ in ScanCustomLevelAsync())
            {
            }
        }
        catch (Exception failure)
        {
            Log.Failure("Scan of the level", failure);
        }
    }

    public IEnumerable<NavProgress> ScanCustomLevelAsync()
    {
        // These points must exist before FindAndScanAsync reaches its pruning, which searches the
        // scenes for them.
        SetupImplicitRelevantPathfindingPoints();
        foreach (var progress in FindAndScanAsync())
            yield return progress;
        var placer = Get<CoverPlacer>();
        foreach (var part in (placer ? placer : Object.Add<CoverPlacer>()).GenerateSteps())
            yield return new(part, "Finding cover");
    }

    /// <summary>
    /// Adds no relevant points of its own: when called directly, pruning goes by those that are
    /// already in the scenes.
    /// </summary>
    public IEnumerable<NavProgress> FindAndScanAsync()
    {
        SetupPathfindingVolumes();
        WaterLevel.ForceFindWaterVolumesForPathfinding();
        SetupGraphMasks();
        Log.Info("Scanning graphs...");
        foreach (var progress in ScanGraphsAsync())
            yield return progress;
        Log.Info("Finding unwalkable nodes...");
        PruneGraphNodes();
        Log.Info($"Scan Complete! Took {pathfinder.LastScanSeconds}");
    }

    private IEnumerable<NavProgress> ScanGraphsAsync()
    {
        var count = graphToBox.Count;
        for (var index = 0; index < count; index++)
        {
            var (graph, box) = graphToBox.GetAt(index);
            Log.Info("Scanning " + graph.Name);
            // ToArray creates the blockers now. Without it the query would run only in the loop
            // that destroys them, and the scan would not see them. Entries whose blocker is gone
            // are skipped.
            var blockers = box.blockers.Where(blocker => blocker).Select(Block).ToArray();
            // Each graph fills an equal share of the total: with four graphs, half of the second
            // one gives (0.5 + 1) / 4 = 0.375. The scanner is given one graph at a time and so
            // counts "1 of 1", which is replaced by the true count.
            foreach (var progress in pathfinder.ScanSteps(graph))
                yield return new((progress.Value + index) / count, progress.Text.Replace("Scanning graph 1 of 1", $"Scanning graph {index + 1} of {count}"));
            // Each blocker belongs to one box, so it has to go before the next graph is scanned.
            foreach (var blocker in blockers)
                blocker.DestroyNow();
        }
    }

    private static SceneObject Block(PathfindingBox blocker)
    {
        Log.Info("Adding blocker: " + blocker.Name);
        return Content.Load<Template>(BLOCKER_PREFAB)!.Make(blocker.Object);
    }

    /// <summary>
    /// Marks the places that must be reachable in every level: spawn points on land, and the places on the water where boats appear.
    /// </summary>
    private static void SetupImplicitRelevantPathfindingPoints()
    {
        foreach (var point in Scenes.FindAll<SpawnPoint>())
            if (point.isRelevantPathfindingPoint)
                AddRelevantPathfindingPoint(point.Transform.Position + Vector3.UnitY, PathfindingRelevantPoint.Type.Ground);
        foreach (var spawner in Scenes.FindAll<VehicleSpawner>())
            if (spawner.VehiclePrefabIsWatercraft())
                AddRelevantPathfindingPoint(spawner.Transform.Position + Vector3.UnitY, PathfindingRelevantPoint.Type.Water);
    }

    internal static void AddRelevantPathfindingPoint(Vector3 position, PathfindingRelevantPoint.Type type)
    {
        var point = new SceneObject("Relevant Pathfinding Point").Add<PathfindingRelevantPoint>();
        (point.Transform.Position, point.type) = (position, type);
    }

    /// <summary>For each graph, the relevant points that the last scan found on it. Ground connected with them was kept.</summary>
    private readonly Dictionary<NavGraph, List<PathfindingRelevantPoint>> foundRelevantPoints = [];

    /// <summary>Makes all ground unwalkable that is not connected with any relevant point: roofs, ledges and islands that nobody needs.</summary>
    private void PruneGraphNodes()
    {
        var points = Scenes.FindAll<PathfindingRelevantPoint>();
        Log.Info($"Relevant points: {points.Count}");
        var meshes = pathfinder.Graphs.OfType<NavMeshGraph>().ToArray();
        // Collects the areas to keep from all mesh graphs, so no node may be changed until each
        // graph has been searched.
        var areas = new HashSet<uint>();
        foundRelevantPoints.Clear();
        foreach (var graph in meshes)
        {
            var found = foundRelevantPoints[graph] = [];
            // Graphs for infantry and cars both go by the ground points; only boat graphs use
            // those on water.
            var type = GetTypeFromGraphName(graph) == PathfindingBox.Type.Boat ? PathfindingRelevantPoint.Type.Water : PathfindingRelevantPoint.Type.Ground;
            foreach (var point in points)
            {
                if (point.type != type)
                    continue;
                var hit = graph.Nearest(point.Transform.Position);
                if (hit.Node is null)
                    Log.Warning($"No graph point found near relevant pathfinding point at {point.Transform.Position}");
                // The nearest node may be far off, so a hit at 20 or more from the point is
                // ignored. Otherwise a point without ground of its own would keep some distant
                // area walkable.
                if (hit.Node is null || Vector3.Distance(hit.Position, point.Transform.Position) >= RELEVANT_POINT_MAX_DISTANCE)
                    continue;
                areas.Add(hit.Node.Area);
                found.Add(point);
            }
        }
        // With an empty set the loop below would make each node unwalkable, so the level is left
        // as scanned.
        if (areas.Count == 0)
        {
            Log.Warning("No relevant pathfinding point was found: all of the level counts as reachable");
            return;
        }
        // One area found on any graph is enough to get here. A graph without a hit of its own then
        // loses all nodes whose area is not in the set.
        foreach (var graph in meshes)
            foreach (var node in graph.Nodes)
                node.Walkable = areas.Contains(node.Area);
    }
}

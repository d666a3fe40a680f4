namespace Game;

/// <summary>
/// Finds routes for patrols: takes places on the paths between all points around a task, thins them out and joins them into one closed route
/// for each kind of patrol.
/// </summary>
public sealed class SpecOpsPatrolGenerator(SpecOpsMode specOps)
{
    private const float NORMAL_Y_PENALTY_THRESHOLD = 0.97f, SMOOTHNESS_THRESHOLD = 0.98f, WAYPOINT_NORMALIZED_PATH_DISTANCE_RANDOM = 0.2f;
    private const int SHORTEST_PATH = 11;
    /// <summary>For each team, the tag of the ground that its patrols avoid.</summary>
    private static readonly int[] avoidedTag = [4, 5];
    private static readonly float[] WAYPOINT_NORMALIZED_PATH_DISTANCES = [0.3f, 0.7f];

    private readonly Dictionary<PathfindingBox.Type, List<Vector3>> waypoints = [];
    private int waypointQueriesLeft;

    public void Start()
    {
        PreprocessNavmesh();
        // Starts at one more than the number of requests: so a level without paths is finished, too.
        waypointQueriesLeft = 1;
        PopulateWaypoints(PathfindingBox.Type.Infantry);
        PopulateWaypoints(PathfindingBox.Type.Car);
        CountAnswer();
    }

    /// <summary>Marks steep and uneven ground, which patrols avoid.</summary>
    private void PreprocessNavmesh()
    {
        if (NavWorld.Active is not { IsAlive: true } world)
            return;
        var normals = new Dictionary<NavNode, Vector3>();
        foreach (var graph in world.Graphs.OfType<NavMeshGraph>())
            graph.Walk(node =>
            {
                if (node is TriNode triangle && node.Tag < PathfindingManager.SHALLOW_WATER_TAG)
                    normals[node] = PathfindingManager.GetNodeNormal(triangle);
                return true;
            });
        foreach (var (node, normal) in normals)
        {
            if (normal.Y >= NORMAL_Y_PENALTY_THRESHOLD)
                continue;
            var (connected, smooth) = (0, 0);
            foreach (var link in node.Links)
                if (normals.TryGetValue(link.To, out var other))
                {
                    connected++;
                    smooth += Vector3.Dot(normal, other) >= SMOOTHNESS_THRESHOLD ? 1 : 0;
                }
            if (connected < 2 || smooth < connected - 1)
                node.Tag = avoidedTag[specOps.defendingTeam];
        }
    }

    private void PopulateWaypoints(PathfindingBox.Type type)
    {
        var found = waypoints[type] = [];
        if (NavWorld.Active is not { IsAlive: true } world)
            return;
        if (SpawnPointNeighborManager.GetSortedConnectionGraphsByNavmesh(type).Find(graph => specOps.activeScenarios.Exists(scenario => graph.Contains(scenario.spawn))) is not { } land)
            return;
        for (var i = 0; i < land.spawns.Count; i++)
            for (var j = i + 1; j < land.spawns.Count; j++)
            {
                waypointQueriesLeft++;
                world.Request(new PathRequest
                {
                    Start = land.spawns[i].Transform.Position, End = land.spawns[j].Transform.Position,
                    Ends = new NavQuery { GraphMask = PathfindingManager.GetMaskFromGraphType(type), Area = land.areaId }, Done = path => TakePlaces(path, found),
                });
            }
    }

    /// <summary>
    /// Picks places for a patrol's route along a path. The path has a point for each triangle that it crosses, so these places can also lie
    /// between its bends.
    /// </summary>
    private void TakePlaces(NavPath path, List<Vector3> found)
    {
        if (!path.Error && path.Points.Count >= SHORTEST_PATH)
            foreach (var share in WAYPOINT_NORMALIZED_PATH_DISTANCES)
                found.Add(path.Points[(int)((share + Dice.Game.Range(-WAYPOINT_NORMALIZED_PATH_DISTANCE_RANDOM, WAYPOINT_NORMALIZED_PATH_DISTANCE_RANDOM)) * path.Points.Count)]);
        CountAnswer();
    }

    private void CountAnswer()
    {
        if (--waypointQueriesLeft > 0 || !specOps)
            return;
        foreach (var (type, places) in waypoints)
            if (PatrolRoute.Create(places, [.. specOps.activeScenarios.Select(scenario => scenario.spawn.Transform.Position)], biasAwayFromCenter: type != PathfindingBox.Type.Infantry) is { Count: > 1 } route)
                specOps.RegisterPatrol(type, route);
    }
}

namespace Game;

/// <summary>Finds places where soldiers, cars and boats can go. These functions search the whole level: call them once, not in each frame.</summary>
[Proxy("Pathfinding")]
public static class WPathfindingProxy
{
    /// <summary>All nodes within this distance in metres. By default, only nodes for infantry above water.</summary>
    public static List<WPathfindingNode> FindNodes(Vector3 center, float radius, WPathfindingNodeType type = WPathfindingNodeType.Infantry, bool underWater = false)
    {
        var found = new List<WPathfindingNode>();
        Visit(type, underWater, node =>
        {
            if (Vector3.Distance(node.Position, center) < radius)
                found.Add(new(node));
        });
        return found;
    }

    /// <summary>The nearest node of the given kind, or of any kind if none is given; nil if no node was found.</summary>
    public static WPathfindingNode? FindNearestNode(Vector3 position)
    {
        var nodes = Graphs().Select(graph => graph.Nearest(position).Node).OfType<NavNode>().ToList();
        return nodes.MinBy(node => Vector3.DistanceSquared(node.Position, position)) is { } nearest ? new(nearest) : null;
    }

    public static WPathfindingNode? FindNearestNode(Vector3 position, WPathfindingNodeType type, bool underWater)
    {
        var (nearest, least) = ((NavNode?)null, float.MaxValue);
        Visit(type, underWater, node =>
        {
            var distance = Vector3.Distance(node.Position, position);
            if (distance < least)
                (nearest, least) = (node, distance);
        });
        return nearest is null ? null : new(nearest);
    }

    private static IEnumerable<NavGraph> Graphs() => NavWorld.Active is { IsAlive: true } paths ? paths.Graphs.OfType<NavGraph>() : [];

    private static void Visit(WPathfindingNodeType type, bool underWater, Action<NavNode> look)
    {
        foreach (var graph in Graphs())
            if ((int)PathfindingManager.GetTypeFromGraphName(graph) == (int)type)
                graph.Walk(node =>
                {
                    if (underWater || node.Tag != PathfindingManager.UNDERWATER_TAG)
                        look(node);
                    return true;
                });
    }
}

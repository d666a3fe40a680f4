namespace Game;

/// <summary>Answers questions of soldiers, squads and game modes about the ground, such as where somebody can walk.</summary>
public sealed partial class PathfindingManager
{
    private const float LADDER_POINT_NODE_DISTANCE = 1;

    /// <summary>The nearest node, however far, where a traveller of this type can be; null when there is none.</summary>
    public static NavNode? FindClosestNode(Vector3 position, PathfindingBox.Type type, int tagMask = -1) =>
        instance ? instance.pathfinder.Nearest(position, new() { GraphMask = GetMaskFromGraphType(type), TagMask = tagMask }).Node : null;

    /// <summary>The dry place nearest to a goal that a man can reach on foot from where he is.</summary>
    public static Vector3 NearestOnFoot(Vector3 from, Vector3 goal)
    {
        if (FindClosestNode(from, PathfindingBox.Type.Infantry) is not { } start)
            return goal;
        var dry = new NavQuery { GraphMask = infantryGraphMask, TagMask = ~(1 << UNDERWATER_TAG), Area = start.Area };
        return instance!.pathfinder.Nearest(goal, dry) is { Node: not null } hit ? hit.Position : goal;
    }

    /// <summary>
    /// Whether soldiers who jump out of an aircraft here can reach land by parachute: they sink two metres for each metre that they glide
    /// ahead.
    /// </summary>
    public static bool ShouldEjectFromAircraftAtPosition(Vector3 position) =>
        FindClosestNode(position, PathfindingBox.Type.Infantry) is { } node
        && 2 * (position - node.Position).ToGround().Length() < position.Y - node.Position.Y;

    /// <summary>All nodes for travellers of this type that lie inside a box. The position, rotation and size of the transform are those of the box.</summary>
    public static List<NavNode> GetGraphNodesInBoxTransform(Transform transform, PathfindingBox.Type type)
    {
        var found = new List<NavNode>();
        if (!instance)
            return found;
        var mask = GetMaskFromGraphType(type);
        foreach (var graph in instance.pathfinder.Graphs)
            if (graph is not null && (mask >> (int)(graph.Index & 31) & 1) != 0)
                graph.Walk(node =>
                {
                    if (node.Walkable && IsInUnitBox(transform.ToLocalPoint(node.Position)))
                        found.Add(node);
                    return true;
                });
        return found;
    }

    /// <summary>Finds out on which area of connected ground each spawn point stands. Points on the same area can be reached from each other.</summary>
    public void FindClosestNavmeshesToSpawnPoints()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            point.closestInfantryNavmeshArea = AreaAt(PathfindingBox.Type.Infantry) ?? point.closestInfantryNavmeshArea;
            point.closestCarNavmeshArea = AreaAt(PathfindingBox.Type.Car) ?? point.closestCarNavmeshArea;
            point.closestBoatNavmeshArea = AreaAt(PathfindingBox.Type.Boat) ?? point.closestBoatNavmeshArea;

            uint? AreaAt(PathfindingBox.Type type) => FindClosestNode(point.Transform.Position, type)?.Area;
        }
    }

    /// <summary>Finds the two nodes by which paths lead over a ladder; false when no path does.</summary>
    public bool FindLadderNodes(Ladder ladder)
    {
        var (bottom, top) = (ladder.GetBottomExitPosition(), ladder.GetTopExitPosition());
        foreach (var graph in pathfinder.Graphs.OfType<PointGraph>())
        {
            var isFound = false;
            graph.Walk(node =>
            {
                var isBottom = IsAt(node, bottom);
                if (!isBottom && !IsAt(node, top))
                    return true;
                foreach (var link in node.Links)
                    if (IsAt(link.To, isBottom ? top : bottom))
                    {
                        (ladder.bottomNode, ladder.topNode) = isBottom ? (node, link.To) : (link.To, node);
                        isFound = true;
                        break;
                    }
                return !isFound;
            });
            if (isFound)
                return true;
        }
        return false;

        static bool IsAt(NavNode node, Vector3 place) => node.Tag == LADDER_TAG && Vector3.Distance(node.Position, place) < LADDER_POINT_NODE_DISTANCE;
    }

    internal static bool IsInUnitBox(Vector3 local)
    {
        local = Vector3.Abs(local);
        return local.X < 0.5f && local.Y < 0.5f && local.Z < 0.5f;
    }
}

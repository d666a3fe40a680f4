namespace Game;

/// <summary>Makes a closed route for a patrol from scattered places.</summary>
public static class PatrolRoute
{
    private const float REMOVE_WAYPOINTS_FARAWAY_THRESHOLD = 300;
    private const int FEWEST_WAYPOINTS = 4, ONE_OF = 3;

    /// <summary>Chooses some of the places and joins them into a closed route.</summary>
    /// <param name="guarded">Places farther than 300 m from all of these are left out.</param>
    /// <param name="biasAwayFromCenter">Which of two places close together is kept: the outer one if true, otherwise the inner one.</param>
    public static List<Vector3> Create(IEnumerable<Vector3> places, Vector3[] guarded, bool biasAwayFromCenter)
    {
        var near = places.Where(place => Array.Exists(guarded, point => Vector3.Distance(place, point) <= REMOVE_WAYPOINTS_FARAWAY_THRESHOLD)).ToList();
        DecimateWaypoints(near, biasAwayFromCenter);
        return ConstructWaypointPath(near);
    }

    /// <summary>Removes one place of the closest pair, again and again, until a third of all is left, but never fewer than four.</summary>
    public static void DecimateWaypoints(List<Vector3> waypoints, bool biasAwayFromCenter)
    {
        var keep = Math.Max(waypoints.Count / ONE_OF, FEWEST_WAYPOINTS);
        if (waypoints.Count <= keep)
            return;
        var center = waypoints.Aggregate(Vector3.Zero, static (sum, waypoint) => sum + waypoint) / waypoints.Count;
        while (waypoints.Count > keep)
        {
            var (first, second, least) = (0, 1, float.MaxValue);
            for (var i = 0; i < waypoints.Count; i++)
                for (var j = i + 1; j < waypoints.Count; j++)
                    if (Vector3.DistanceSquared(waypoints[i], waypoints[j]) is var distance && distance < least)
                        (first, second, least) = (i, j, distance);
            var firstIsOuter = Vector3.Distance(waypoints[first], center) > Vector3.Distance(waypoints[second], center);
            waypoints.RemoveAt(firstIsOuter == biasAwayFromCenter ? second : first);
        }
    }

    /// <summary>Joins the outermost places into a ring; each inner place is then inserted where the route passes closest.</summary>
    public static List<Vector3> ConstructWaypointPath(List<Vector3> waypoints)
    {
        var hull = ConvexHull.ComputeXZ(waypoints) ?? [];
        var route = hull.ConvertAll(index => waypoints[index]);
        var left = waypoints.Where((_, index) => !hull.Contains(index)).ToList();
        while (left.Count > 0 && route.Count > 0)
        {
            var (next, edge, least) = (0, 0, float.MaxValue);
            for (var i = 0; i < left.Count; i++)
                for (var k = 0; k < route.Count; k++)
                    if (DistanceToEdge(left[i], route[k], route[(k + 1) % route.Count]) is var distance && distance < least)
                        (next, edge, least) = (i, k, distance);
            route.Insert(edge + 1, left[next]);
            left.RemoveAt(next);
        }
        return route;
    }

    private static float DistanceToEdge(Vector3 place, Vector3 from, Vector3 to) => Vector3.Distance(place, SMath.LineSegmentVsPointClosest(from, to, place));
}

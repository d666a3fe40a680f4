namespace Game;

/// <summary>Finds the convex hull of a set of points: the outline that a string pulled tight around all of them would have.</summary>
public static class ConvexHull
{
    private const int MOST_CORNERS = 101;

    /// <summary>Indices of the corners, counter-clockwise from the leftmost; null for no points or too many corners.</summary>
    public static List<int>? Compute(List<Vector2> points)
    {
        var start = LowestXCoord(points);
        if (start < 0)
            return null;
        var hull = new List<int>();
        var current = start;
        while (hull.Count < MOST_CORNERS)
        {
            hull.Add(current);
            var candidate = 0;
            for (var i = 1; i < points.Count; i++)
                if (current == candidate || ccw(points[current], points[candidate], points[i]) < 0)
                    candidate = i;
            if (candidate == start)
                return hull;
            current = candidate;
        }
        return null;
    }

    public static List<int>? ComputeXZ(List<Vector3> points) => Compute(points.ConvertAll(p => new Vector2(p.X, p.Z)));

    public static List<int>? ComputeXY(List<Vector3> points) => Compute(points.ConvertAll(p => new Vector2(p.X, p.Y)));

    public static int LowestXCoord(List<Vector2> points)
    {
        var lowest = -1;
        var x = float.MaxValue;
        for (var i = 0; i < points.Count; i++)
            if (points[i].X < x)
                (lowest, x) = (i, points[i].X);
        return lowest;
    }

    /// <summary>Tells in which direction the path through three points turns: 1 for left or straight on, −1 for right.</summary>
    public static float ccw(Vector2 p1, Vector2 p2, Vector2 p3) => (p2 - p1).Cross(p3 - p1) >= 0 ? 1 : -1;
}

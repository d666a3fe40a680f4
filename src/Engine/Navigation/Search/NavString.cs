namespace Engine;

/// <summary>
/// Finds the bends of the shortest line through the triangles of a path, as if a string were pulled tight in them. These are the points to
/// walk to.
/// </summary>
internal sealed class NavString
{
    private const float same = 0.02f;
    private readonly List<NavGate> gates = [];

    /// <summary>
    /// Fills the list with the points to walk to. Links over single points, such as ladders, don't follow the string: their ends stay in
    /// the path, exactly where they are.
    /// </summary>
    public void Pull(List<NavNode> nodes, Vector3 from, Vector3 to, List<Vector3> points)
    {
        points.Clear();
        points.Add(from);
        for (var first = 0; first < nodes.Count;)
        {
            var last = first;
            if (nodes[first] is not TriNode)
            {
                AddExactly(points, nodes[first].Position);
                first++;
                continue;
            }
            if (first > 0)
                Add(points, nodes[first].ClosestPoint(points[^1]));
            gates.Clear();
            while (last + 1 < nodes.Count && NavGate.Between(nodes[last], nodes[last + 1]) is { } gate)
            {
                gates.Add(gate);
                last++;
            }
            var end = last + 1 == nodes.Count ? to : nodes[last].ClosestPoint(nodes[last + 1].Position);
            gates.Add(new NavGate(end, end));
            PullStretch(points[^1], points);
            first = last + 1;
        }
        if (nodes[^1] is not TriNode)
            Add(points, to);
    }

    private static void Add(List<Vector3> points, Vector3 point)
    {
        if (Vector3.DistanceSquared(points[^1], point) > same * same)
            points.Add(point);
    }

    private static void AddExactly(List<Vector3> points, Vector3 point)
    {
        if (points.Count > 1 && Vector3.DistanceSquared(points[^1], point) <= same * same)
            points[^1] = point;
        else
            points.Add(point);
    }

    private void PullStretch(Vector3 apex, List<Vector3> points)
    {
        var (left, right) = (apex, apex);
        int leftGate = -1, rightGate = -1;
        for (var i = 0; i < gates.Count; i++)
        {
            var gate = gates[i];
            if (Turn(apex, right, gate.Right) >= 0)
            {
                if (SameXZ(apex, right) || Turn(apex, left, gate.Right) < 0)
                {
                    (right, rightGate) = (gate.Right, i);
                }
                else
                {
                    // The right side has crossed the left one: the string bends round the left corner.
                    Add(points, left);
                    (apex, right) = (left, left);
                    i = rightGate = leftGate;
                    continue;
                }
            }
            if (Turn(apex, left, gate.Left) <= 0)
            {
                if (SameXZ(apex, left) || Turn(apex, right, gate.Left) > 0)
                {
                    (left, leftGate) = (gate.Left, i);
                }
                else
                {
                    Add(points, right);
                    (apex, left) = (right, right);
                    i = leftGate = rightGate;
                }
            }
        }
        Add(points, gates[^1].Left);
    }

    private static bool SameXZ(Vector3 a, Vector3 b) => a.X == b.X && a.Z == b.Z;

    /// <summary>Above 0 if c lies to the left of the line from a to b, seen from above.</summary>
    private static float Turn(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Z - a.Z) - (b.Z - a.Z) * (c.X - a.X);
}

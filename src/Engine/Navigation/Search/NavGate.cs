namespace Engine;

/// <summary>The part of an edge through which a path leads from one triangle to the next, with its ends as seen in walking direction.</summary>
internal readonly record struct NavGate(Vector3 Left, Vector3 Right)
{
    /// <summary>Finds the gate between two nodes; null if they have no common edge. Between tiles it can be shorter than the sides of both triangles.</summary>
    public static NavGate? Between(NavNode from, NavNode to)
    {
        if (from is not TriNode a || to is not TriNode b)
            return null;
        var side = SideTowards(a, b);
        if (side < 0)
            return null;
        var whole = new NavGate(a.Corner(side), a.Corner((side + 1) % 3));
        var back = SideTowards(b, a);
        if (back < 0 || b.Corner(back) == whole.Right && b.Corner((back + 1) % 3) == whole.Left)
            return whole;
        return new NavGate(whole.At(whole.Project(b.Corner((back + 1) % 3))), whole.At(whole.Project(b.Corner(back))));
    }

    /// <summary>The point of the gate through which the shortest way from one point to another leads.</summary>
    public Vector3 CrossTowards(Vector3 from, Vector3 to)
    {
        // Where a straight line between the points would cross the edge: their distances from the edge, "near" and "far", divide the way
        // along it.
        var along = Right - Left;
        from -= Left;
        to -= Left;
        var near = MathF.Abs(from.X * along.Z - from.Z * along.X);
        var far = MathF.Abs(to.X * along.Z - to.Z * along.X);
        var sum = (from.X * along.X + from.Z * along.Z) * far + (to.X * along.X + to.Z * along.Z) * near;
        var length = (near + far) * (along.X * along.X + along.Z * along.Z);
        return At(length > 0 ? sum / length : 0.5f);
    }

    private Vector3 At(float part) => Left + (Right - Left) * Math.Clamp(part, 0, 1);

    private float Project(Vector3 point)
    {
        var along = Right - Left;
        along.Y = 0;
        return Vector3.Dot(point - Left, along) / MathF.Max(along.LengthSquared(), 1e-6f);
    }

    private static int SideTowards(TriNode from, TriNode to)
    {
        foreach (var link in from.Links)
            if (ReferenceEquals(link.To, to))
                return link.Side;
        return -1;
    }
}

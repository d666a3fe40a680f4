namespace Engine;

/// <summary>
/// Moves the corners of a path away from walls, where there is room, for walkers who are broader than the one the graph was built for.
/// </summary>
public sealed class RadiusModifier
{
    private const int tries = 4;

    public float Radius { get; set; } = 1;
    public bool Enabled { get; set; }

    internal void Apply(NavPath path)
    {
        if (!Enabled || Radius <= 0 || path.Nodes[0].Graph is not NavMeshGraph graph)
            return;
        var points = path.Points;
        var previous = points[0];
        for (var i = 1; i < points.Count - 1; i++)
        {
            var corner = points[i];
            var arriving = Flat(corner - previous);
            var leaving = Flat(points[i + 1] - corner);
            previous = corner;
            // The wall lies on the inner side of the bend. The sharper the bend, the farther its point must move to keep the lines on both
            // sides clear of the wall.
            var outwards = (arriving - leaving).Normalized();
            var halfTurn = MathF.Sqrt(MathF.Max((1 + Vector3.Dot(arriving, leaving)) / 2, 0.25f));
            if (outwards != Vector3.Zero && !IsLinkPoint(path, corner))
                points[i] = Move(graph, corner, outwards * (Radius / halfTurn));
        }
    }

    /// <summary>Moves a corner of the path away from the wall, as far as there is ground.</summary>
    private static Vector3 Move(NavMeshGraph graph, Vector3 corner, Vector3 way)
    {
        var reached = corner;
        for (var i = 1; i <= tries; i++)
        {
            var aim = corner + way * i / tries;
            var ground = graph.Nearest(aim, new NavQuery { MaxDistance = way.Length() + 2 });
            if (ground.Node is null || Flat2(ground.Position - aim) > 0.05f)
                break;
            reached = ground.Position;
        }
        return reached;

        static float Flat2(Vector3 v) => MathF.Sqrt(v.X * v.X + v.Z * v.Z);
    }

    private static bool IsLinkPoint(NavPath path, Vector3 point)
    {
        foreach (var node in path.Nodes)
            if (node is PointNode && node.Position == point)
                return true;
        return false;
    }

    private static Vector3 Flat(Vector3 v) => new Vector3(v.X, 0, v.Z).Normalized();
}

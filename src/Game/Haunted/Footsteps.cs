namespace Game;

/// <summary>Turns a path into footsteps: a point on the ground for each metre. The path itself has points only where it bends.</summary>
public static class Footsteps
{
    private const float STEP = 1;

    public static List<Vector3> Of(NavPath path)
    {
        List<Vector3> steps = [path.Points[0]];
        var below = 0;
        for (var i = 1; i < path.Points.Count; i++)
        {
            var (from, to) = (path.Points[i - 1], path.Points[i]);
            var count = (int)MathF.Ceiling((to - from).ToGround().Length() / STEP);
            for (var step = 1; step <= count; step++)
                steps.Add(OnGround(path.Nodes, ref below, Vector3.Lerp(from, to, step / (float)count)));
        }
        return steps;
    }

    /// <summary>Moves a point of the path up or down to the ground.</summary>
    /// <param name="below">Index of the node on which the last footstep lay. The search continues from there.</param>
    private static Vector3 OnGround(List<NavNode> nodes, ref int below, Vector3 point)
    {
        for (var i = below; i < nodes.Count; i++)
            if (nodes[i] is TriNode ground && ground.ContainsXZ(point))
            {
                below = i;
                var normal = ground.Normal;
                return point with { Y = ground.V0.Y - ((point.X - ground.V0.X) * normal.X + (point.Z - ground.V0.Z) * normal.Z) / normal.Y };
            }
        return point;
    }
}

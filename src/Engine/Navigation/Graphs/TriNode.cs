namespace Engine;

/// <summary>A triangle of ground. Its corners go clockwise seen from above.</summary>
public sealed class TriNode : NavNode
{
    public readonly Vector3 V0, V1, V2;

    internal TriNode(NavGraph graph, Vector3 v0, Vector3 v1, Vector3 v2) : base(graph)
    {
        (V0, V1, V2) = (v0, v1, v2);
        Position = (v0 + v1 + v2) / 3;
    }

    public Vector3 Normal => Vector3.Cross(V1 - V0, V2 - V0).Normalized();

    public override double SurfaceAreaMm2 => Vector3.Cross(V1 - V0, V2 - V0).Length() * 0.5 * 1e6;

    /// <summary>A corner of the triangle, by its number from 0 to 2.</summary>
    public Vector3 Corner(int index) => index switch { 0 => V0, 1 => V1, _ => V2 };

    /// <summary>Whether a point lies in the triangle when seen from above, at whatever height.</summary>
    public bool ContainsXZ(Vector3 point) => !IsLeftOf(V0, V1, point) && !IsLeftOf(V1, V2, point) && !IsLeftOf(V2, V0, point);

    public override Vector3 RandomPointOnSurface()
    {
        var (u, v) = (Dice.Game.Value, Dice.Game.Value);
        if (u + v > 1)
            (u, v) = (1 - u, 1 - v);
        return V0 + (V1 - V0) * u + (V2 - V0) * v;
    }

    public override Vector3 ClosestPoint(Vector3 p)
    {
        // The signs of these projections tell whether the point is nearest to a corner, a side or the inside of the triangle.
        Vector3 ab = V1 - V0, ac = V2 - V0, ap = p - V0, bp = p - V1, cp = p - V2;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0)
            return V0;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3)
            return V1;
        var vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0)
            return V0 + ab * (d1 / (d1 - d3));
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6)
            return V2;
        var vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0)
            return V0 + ac * (d2 / (d2 - d6));
        var va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 >= d3 && d5 >= d6)
            return V1 + (V2 - V1) * ((d4 - d3) / (d4 - d3 + (d5 - d6)));
        var scale = 1 / (va + vb + vc);
        return V0 + ab * (vb * scale) + ac * (vc * scale);
    }

    internal void LinkAcross(TriNode to, int side) => Add(new NavLink(to, CostOf(Vector3.Distance(Position, to.Position))) { Side = side });

    private static bool IsLeftOf(Vector3 from, Vector3 to, Vector3 point) =>
        (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X) > 0;
}

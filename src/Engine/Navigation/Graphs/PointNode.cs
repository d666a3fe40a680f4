namespace Engine;

/// <summary>A node of a navigation graph that is a single point, such as the end of a ladder, and not an area.</summary>
public sealed class PointNode : NavNode
{
    internal PointNode(NavGraph graph, Vector3 position) : base(graph) => Position = position;

    public override double SurfaceAreaMm2 => 0;

    public void MoveTo(Vector3 position) => Position = position;

    public override Vector3 RandomPointOnSurface() => Position;

    public override Vector3 ClosestPoint(Vector3 point) => Position;
}

namespace Engine;

/// <summary>Receives the triangles near a place, one by one. Their corners go clockwise, seen from outside.</summary>
internal interface ITriangleVisitor
{
    void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle);
}

/// <summary>Finds out whether a shape touches any of the triangles that it is given.</summary>
internal struct TriangleOverlap : ITriangleVisitor
{
    public SolidShape Shape;
    public bool Found;

    public void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle) => Found = Found || ShapeOverlaps.Test(Shape, a, b, c);
}

/// <summary>Collects the corners of all triangles that it is given.</summary>
internal struct TriangleCollector : ITriangleVisitor
{
    public List<Vector3> Corners;

    public readonly void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle)
    {
        Corners.Add(a);
        Corners.Add(b);
        Corners.Add(c);
    }
}

/// <summary>Moves a shape out of all triangles that it is given.</summary>
internal struct TriangleEscape : ITriangleVisitor
{
    public SolidShape Shape;
    public Vector3 Way;

    public void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle) => Way += ShapeOverlaps.WayOut(Shape.MovedBy(Way), a, b, c);
}

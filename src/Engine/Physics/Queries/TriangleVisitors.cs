namespace Engine;

/// <summary>Gets the triangles near a place; their corners go clockwise seen from outside.</summary>
internal interface ITriangleVisitor
{
    void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle);
}

/// <summary>Whether a shape touches any of the triangles that are shown to it.</summary>
internal struct TriangleOverlap : ITriangleVisitor
{
    public SolidShape Shape;
    public bool Found;

    public void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle) => Found = Found || ShapeOverlaps.Test(Shape, a, b, c);
}

/// <summary>Keeps the corners of all triangles that are shown to it.</summary>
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

/// <summary>Moves a shape out of all triangles that are shown to it.</summary>
internal struct TriangleEscape : ITriangleVisitor
{
    public SolidShape Shape;
    public Vector3 Way;

    public void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle) => Way += ShapeOverlaps.WayOut(Shape.MovedBy(Way), a, b, c);
}

namespace Engine;

/// <summary>A triangle of a tile; its corners are clockwise seen from above, and side i runs from corner i to the next.</summary>
internal struct NavTileTriangle
{
    public int A, B, C;
    /// <summary>Number of the triangle beyond each side, or -1; only triangles of the same region count.</summary>
    public int BesideA, BesideB, BesideC;
}

/// <summary>
/// A side of a triangle that leads on into another region or tile; it always lies on a line between cells. Whole numbers are counted in
/// cells of the graph.
/// </summary>
internal record struct NavOpening(int Triangle, int Side, bool AlongX, int Line, int From, int To, bool FacesUp, float HeightFrom, float HeightTo);

/// <summary>The result of scanning one tile.</summary>
internal sealed class NavTile
{
    /// <summary>Corners of the triangles in metres, in the space of the graph's box.</summary>
    public readonly List<Vector3> Corners = [];
    public readonly List<NavTileTriangle> Triangles = [];
    public readonly List<NavOpening> Openings = [];
}

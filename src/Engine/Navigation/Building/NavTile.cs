namespace Engine;

/// <summary>A triangle of a tile; its corners are clockwise seen from above, and side i runs from corner i to the next.</summary>
internal struct NavTileTriangle
{
    public int A, B, C;
    /// <summary>Triangles of the same region beyond each side, or -1.</summary>
    public int BesideA, BesideB, BesideC;
}

/// <summary>A side of a triangle that lies on a line between cells and leads on into another region or tile. Whole numbers are cells of the graph.</summary>
internal record struct NavOpening(int Triangle, int Side, bool AlongX, int Line, int From, int To, bool FacesUp, float HeightFrom, float HeightTo);

/// <summary>What the scan of one tile found.</summary>
internal sealed class NavTile
{
    /// <summary>In the space of the graph's box, in metres.</summary>
    public readonly List<Vector3> Corners = [];
    public readonly List<NavTileTriangle> Triangles = [];
    public readonly List<NavOpening> Openings = [];
}

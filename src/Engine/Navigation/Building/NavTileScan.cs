namespace Engine;

/// <summary>
/// Finds the ground in one tile that can be walked on, and divides it into triangles. It reuses its large arrays for the next tile, so each thread
/// needs its own scan.
/// </summary>
internal sealed class NavTileScan
{
    private const int sampleStep = 4;
    private readonly NavMeshSettings settings;
    private readonly int size, border, margin;
    private readonly float longestEdge, roughness;
    private readonly NavHeightField field;
    private readonly NavFloors floors;
    private readonly NavRegion region;
    private readonly NavOutline outline;
    private readonly NavTriangulation mesh = new();
    private float[] heights = new float[1024];
    private int[] cornerOf = new int[1024];
    private int[] triangleOf = new int[1024];

    public NavTileScan(NavMeshSettings settings, int size)
    {
        this.settings = settings;
        this.size = size;
        var cell = settings.CellSize;
        // Half a cell less than the radius: a wall takes up the whole cell that it touches, and fills half of it on average.
        margin = (int)MathF.Ceiling(2 * settings.CharacterRadius / cell - 1.01f);
        border = Border(settings);
        longestEdge = settings.MaxEdgeLength / cell;

        // On the steepest slope that is allowed, neighbouring cells differ by this much, even if lower steps would be too high.
        var climb = MathF.Max(settings.ClimbHeight, cell * MathF.Tan(MathF.Min(settings.MaxSlope, 60) * Maths.DegreesToRadians) * 1.01f);
        roughness = MathF.Max(settings.ClimbHeight, cell);
        var width = size + border * 2;
        field = new NavHeightField(width, cell, MathF.Cos(settings.MaxSlope * Maths.DegreesToRadians) - 1e-4f, climb);
        floors = new NavFloors(width, settings.Size.Y, climb, settings.WalkableHeight);
        region = new NavRegion(floors, width, border);
        outline = new NavOutline(floors, region, width, border);
    }

    /// <summary>How many cells around a tile must be included in its scan.</summary>
    public static int Border(NavMeshSettings settings) => (int)MathF.Ceiling(settings.CharacterRadius / settings.CellSize) + 2;

    /// <summary>Scans one tile.</summary>
    /// <param name="vertices">The corners of the triangles, relative to the corner of the graph's box: x and z in cells, y in metres.</param>
    public NavTile Scan(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles, ReadOnlySpan<int> chosen, int firstX, int firstZ)
    {
        field.Clear();
        var origin = new Vector3(firstX - border, 0, firstZ - border);
        foreach (var triangle in chosen)
            field.Add(vertices[triangles[triangle]] - origin, vertices[triangles[triangle + 1]] - origin, vertices[triangles[triangle + 2]] - origin);
        floors.Build(field, margin);

        var tile = new NavTile();
        region.Start(Math.Min(size, settings.CellsX - firstX), Math.Min(size, settings.CellsZ - firstZ));
        for (var floor = 0; floor < floors.Count; floor++)
        {
            if (!region.IsFree(floor))
                continue;
            region.Grow(floor);
            if (region.Members.Count < settings.MinRegionSize && !region.HasOpenEdge)
                continue;
            Triangulate();
            Refine();
            Write(tile, firstX, firstZ);
        }
        return tile;
    }

    private void Triangulate()
    {
        outline.Trace();
        outline.Simplify(longestEdge);
        while (true)
        {
            mesh.Start(size);
            var crossing = FixFences();
            if (crossing < 0)
                break;
            outline.Untangle(crossing);
        }
        mesh.Finish();
    }

    private int FixFences()
    {
        foreach (var fence in outline.Fences)
            mesh.Add(fence.FromX, fence.FromZ);
        for (var i = 0; i < outline.Fences.Count; i++)
        {
            var fence = outline.Fences[i];
            if (!mesh.Fix(mesh.Add(fence.FromX, fence.FromZ), mesh.Add(fence.ToX, fence.ToZ), fence.Edge))
                return i;
        }
        return -1;
    }

    /// <summary>Adds points where triangles are too large, or too far above or below the real ground.</summary>
    private void Refine()
    {
        var known = 0;
        for (var pass = 0; pass < 8; pass++)
        {
            var before = mesh.PointCount;
            var count = mesh.TriangleCount;
            for (var triangle = 0; triangle < count; triangle++)
            {
                if (!mesh.IsInside(triangle))
                    continue;
                known = KnowHeights(known);
                if (NeedsPoint(triangle, out var x, out var z))
                    mesh.Add(x, z, onlyInside: true);
            }
            if (mesh.PointCount == before)
                break;
        }
        KnowHeights(known);
    }

    private int KnowHeights(int known)
    {
        if (heights.Length < mesh.PointCount)
            Array.Resize(ref heights, mesh.X.Length);
        for (; known < mesh.PointCount; known++)
            heights[known] = region.HeightAt(mesh.X[known], mesh.Z[known]);
        return known;
    }

    private bool NeedsPoint(int triangle, out int x, out int z)
    {
        int a = mesh.Corner(triangle, 0), b = mesh.Corner(triangle, 1), c = mesh.Corner(triangle, 2);
        for (var i = 0; i < 3; i++)
        {
            int from = mesh.Corner(triangle, i), to = mesh.Corner(triangle, (i + 1) % 3);
            int dx = mesh.X[to] - mesh.X[from], dz = mesh.Z[to] - mesh.Z[from];
            if (dx * dx + dz * dz <= longestEdge * longestEdge)
                continue;
            x = mesh.X[from] + dx / 2;
            z = mesh.Z[from] + dz / 2;
            // A fixed edge can only be split at a point that lies exactly on it.
            var isOnEdge = mesh.Edge(triangle, i) == NavEdge.Free || (dx & 1) == 0 && (dz & 1) == 0 || dx == 0 || dz == 0;
            if (isOnEdge && !float.IsNaN(region.HeightAt(x, z)))
                return true;
        }

        // The heights of triangle and ground are compared at the points of a coarse grid.
        int ax = mesh.X[a], az = mesh.Z[a], bx = mesh.X[b] - ax, bz = mesh.Z[b] - az, cx = mesh.X[c] - ax, cz = mesh.Z[c] - az;
        var area = (float)(bx * cz - bz * cx);
        var (ha, hb, hc) = (heights[a], heights[b], heights[c]);
        var worst = roughness;
        x = z = 0;
        int firstX = RoundUp(ax + Math.Min(0, Math.Min(bx, cx))), lastX = ax + Math.Max(0, Math.Max(bx, cx));
        int firstZ = RoundUp(az + Math.Min(0, Math.Min(bz, cz))), lastZ = az + Math.Max(0, Math.Max(bz, cz));
        for (var pz = firstZ; pz <= lastZ; pz += sampleStep)
        {
            for (var px = firstX; px <= lastX; px += sampleStep)
            {
                var u = ((px - ax) * cz - (pz - az) * cx) / area;
                var v = (bx * (pz - az) - bz * (px - ax)) / area;
                if (u < 0 || v < 0 || u + v > 1)
                    continue;
                var off = MathF.Abs(region.HeightAt(px, pz) - (ha + (hb - ha) * u + (hc - ha) * v));
                if (!(off > worst))
                    continue;
                worst = off;
                x = px;
                z = pz;
            }
        }
        return worst > roughness;

        static int RoundUp(int value) => (value + sampleStep - 1) / sampleStep * sampleStep;
    }

    private void Write(NavTile tile, int firstX, int firstZ)
    {
        if (cornerOf.Length < mesh.PointCount)
            Array.Resize(ref cornerOf, mesh.X.Length);
        if (triangleOf.Length < mesh.TriangleCount)
            Array.Resize(ref triangleOf, mesh.TriangleCount * 2);
        Array.Fill(cornerOf, -1, 0, mesh.PointCount);
        var next = tile.Triangles.Count;
        for (var triangle = 0; triangle < mesh.TriangleCount; triangle++)
            triangleOf[triangle] = mesh.IsInside(triangle) ? next++ : -1;

        for (var triangle = 0; triangle < mesh.TriangleCount; triangle++)
        {
            if (triangleOf[triangle] < 0)
                continue;
            // Corners go anticlockwise in the triangulation and clockwise in the graph: so they are taken as a c b, with the sides c-a, b-c
            // and a-b.
            tile.Triangles.Add(new NavTileTriangle
            {
                A = CornerOf(tile, mesh.Corner(triangle, 0), firstX, firstZ),
                B = CornerOf(tile, mesh.Corner(triangle, 2), firstX, firstZ),
                C = CornerOf(tile, mesh.Corner(triangle, 1), firstX, firstZ),
                BesideA = Beside(triangle, 2),
                BesideB = Beside(triangle, 1),
                BesideC = Beside(triangle, 0),
            });
            for (var side = 0; side < 3; side++)
                if (mesh.Edge(triangle, side) == NavEdge.Open)
                    AddOpening(tile, triangle, side, firstX, firstZ);
        }
    }

    private int Beside(int triangle, int side) => mesh.Edge(triangle, side) == NavEdge.Free ? triangleOf[mesh.Neighbour(triangle, side)] : -1;

    private int CornerOf(NavTile tile, int point, int firstX, int firstZ)
    {
        if (cornerOf[point] >= 0)
            return cornerOf[point];
        tile.Corners.Add(new Vector3((mesh.X[point] + firstX) * settings.CellSize, heights[point], (mesh.Z[point] + firstZ) * settings.CellSize));
        return cornerOf[point] = tile.Corners.Count - 1;
    }

    private void AddOpening(NavTile tile, int triangle, int side, int firstX, int firstZ)
    {
        int a = mesh.Corner(triangle, side), b = mesh.Corner(triangle, (side + 1) % 3);
        var alongX = mesh.Z[a] == mesh.Z[b];
        var (from, to) = alongX ? (mesh.X[a] + firstX, mesh.X[b] + firstX) : (mesh.Z[a] + firstZ, mesh.Z[b] + firstZ);
        var line = alongX ? mesh.Z[a] + firstZ : mesh.X[a] + firstX;
        // As the corners go anticlockwise, the outside lies to the right of each side.
        var facesUp = alongX ? from > to : from < to;
        var (low, high) = (heights[a], heights[b]);
        if (from > to)
            (from, to, low, high) = (to, from, high, low);
        tile.Openings.Add(new NavOpening(triangleOf[triangle], 2 - side, alongX, line, from, to, facesUp, low, high));
    }
}

namespace Engine;

/// <summary>What lies beyond a side of a triangle: more ground of the same region, a wall, or the ground of another region or tile.</summary>
[Flags]
internal enum NavEdge : byte { Free = 0, Wall = 1, Open = 2 }

/// <summary>
/// Joins points by triangles that are as broad as possible (a Delaunay triangulation), and keeps to the edges that were fixed. All places
/// are whole numbers, so every comparison is exact, and no arrangement of points can lead it astray.
/// </summary>
internal sealed class NavTriangulation
{
    private struct Side
    {
        public int Corner, Twin;
        public NavEdge Edge;
        /// <summary>
        /// For a side on an outline: how the winding number, which counts the outlines around a place, changes when one leaves the triangle
        /// through this side.
        /// </summary>
        public sbyte Turn;
    }

    // Each triangle has four entries: its three sides, anticlockwise seen from above, and an unused one, which makes it cheap to go from
    // side to side.
    private Side[] sides = new Side[4096];
    private int[] depths = new int[1024];
    private int[] anySide = new int[1024];
    private int lastTriangle;
    private readonly Stack<int> doubtful = new();
    private readonly Queue<(int From, int To)> crossed = new();

    public int[] X = new int[1024], Z = new int[1024];
    public int PointCount { get; private set; }
    public int TriangleCount { get; private set; }

    /// <summary>Starts again with an empty square, large enough for all points from 0 to <paramref name="size"/>.</summary>
    public void Start(int size)
    {
        PointCount = TriangleCount = lastTriangle = 0;
        var a = NewPoint(-2, -2);
        var b = NewPoint(size + 2, -2);
        var c = NewPoint(size + 2, size + 2);
        var d = NewPoint(-2, size + 2);
        var (first, second) = (NewTriangle(0), NewTriangle(0));
        Set(first, a, new Side { Twin = -1 });
        Set(first + 1, b, new Side { Twin = -1 });
        Set(first + 2, c, new Side { Twin = second });
        Set(second, a, new Side { Twin = first + 2 });
        Set(second + 1, c, new Side { Twin = -1 });
        Set(second + 2, d, new Side { Twin = -1 });
    }

    public int Corner(int triangle, int index) => sides[triangle * 4 + index].Corner;

    /// <summary>The triangle on the other side of an edge, or -1.</summary>
    public int Neighbour(int triangle, int index) => sides[triangle * 4 + index].Twin >> 2;

    public NavEdge Edge(int triangle, int index) => sides[triangle * 4 + index].Edge;

    public bool IsInside(int triangle) => depths[triangle] > 0;

    /// <summary>
    /// Adds a point and returns its number; if there is one at this place already, returns that one's. With <paramref name="onlyInside"/>,
    /// a point outside of the outlines is not added, and -1 is returned.
    /// </summary>
    public int Add(int x, int z, bool onlyInside = false)
    {
        var triangle = Locate(x, z);
        if (onlyInside && depths[triangle] <= 0)
            return -1;
        lastTriangle = triangle;
        var at = triangle * 4;
        for (var i = 0; i < 3; i++)
            if (X[sides[at + i].Corner] == x && Z[sides[at + i].Corner] == z)
                return sides[at + i].Corner;

        var point = NewPoint(x, z);
        for (var i = 0; i < 3; i++)
        {
            if (Orientation(sides[at + i].Corner, sides[Next(at + i)].Corner, point) != 0)
                continue;
            SplitSide(at + i, point);
            Settle(point);
            return point;
        }
        SplitTriangle(at, point);
        Settle(point);
        return point;
    }

    /// <summary>
    /// Fixes the straight line between two points as an edge. The inside of the outline must lie on its right. False if it would cross
    /// another fixed edge.
    /// </summary>
    public bool Fix(int from, int to, NavEdge edge)
    {
        while (from != to)
        {
            var (reached, crossing) = LookTowards(from, to);
            if (crossing >= 0)
            {
                if (!CollectCrossed(from, to, crossing, out reached))
                    return false;
                FlipCrossed(from, reached);
            }
            Mark(FindSide(from, reached), edge);
            from = reached;
        }
        return true;
    }

    /// <summary>Improves the triangles after edges were fixed, and finds out which of them lie inside of the outlines.</summary>
    public void Finish()
    {
        for (var pass = 0; pass < 50; pass++)
        {
            var changed = false;
            for (var side = 0; side < TriangleCount * 4; side++)
            {
                if ((side & 3) == 3 || sides[side].Twin < side || sides[side].Edge != NavEdge.Free || !IsBetterFlipped(side))
                    continue;
                Flip(side);
                changed = true;
            }
            if (!changed)
                break;
        }

        Array.Fill(depths, int.MinValue, 0, TriangleCount);
        depths[anySide[0] >> 2] = 0;
        doubtful.Push(anySide[0] >> 2);
        while (doubtful.TryPop(out var triangle))
        {
            for (var side = triangle * 4; side < triangle * 4 + 3; side++)
            {
                var next = sides[side].Twin >> 2;
                if (next < 0 || depths[next] != int.MinValue)
                    continue;
                depths[next] = depths[triangle] + sides[side].Turn;
                doubtful.Push(next);
            }
        }
    }

    private static int Next(int side) => (side & 3) == 2 ? side - 2 : side + 1;
    private static int Previous(int side) => (side & 3) == 0 ? side + 2 : side - 1;

    private int NewPoint(int x, int z)
    {
        if (PointCount == X.Length)
        {
            Array.Resize(ref X, PointCount * 2);
            Array.Resize(ref Z, PointCount * 2);
            Array.Resize(ref anySide, PointCount * 2);
        }
        X[PointCount] = x;
        Z[PointCount] = z;
        return PointCount++;
    }

    private int NewTriangle(int depth)
    {
        if (TriangleCount == depths.Length)
        {
            Array.Resize(ref depths, TriangleCount * 2);
            Array.Resize(ref sides, TriangleCount * 8);
        }
        depths[TriangleCount] = depth;
        return TriangleCount++ * 4;
    }

    private void Set(int side, int corner, Side properties)
    {
        properties.Corner = corner;
        sides[side] = properties;
        anySide[corner] = side;
        if (properties.Twin >= 0)
            sides[properties.Twin].Twin = side;
    }

    private void Join(int a, int b) => (sides[a].Twin, sides[b].Twin) = (b, a);

    /// <summary>Above 0 if c lies to the left of the line from a to b, below 0 if it lies to the right.</summary>
    private int Orientation(int a, int b, int c) => (X[b] - X[a]) * (Z[c] - Z[a]) - (Z[b] - Z[a]) * (X[c] - X[a]);

    private int Locate(int x, int z)
    {
        var triangle = Math.Min(lastTriangle, TriangleCount - 1);
        for (var steps = 0; steps < TriangleCount * 2; steps++)
        {
            var left = -1;
            for (var i = 0; i < 3 && left < 0; i++)
            {
                var side = triangle * 4 + (i + steps) % 3;     // each time another side is tried first, so that the search cannot go in circles
                if (IsRightOf(side, x, z))
                    left = side;
            }
            if (left < 0)
                return triangle;
            triangle = sides[left].Twin >> 2;
        }
        for (triangle = 0; triangle < TriangleCount; triangle++)
            if (!IsRightOf(triangle * 4, x, z) && !IsRightOf(triangle * 4 + 1, x, z) && !IsRightOf(triangle * 4 + 2, x, z))
                return triangle;
        throw new InvalidOperationException("A point lies outside of the triangulation.");
    }

    private bool IsRightOf(int side, int x, int z)
    {
        var a = sides[side].Corner;
        var b = sides[Next(side)].Corner;
        return (X[b] - X[a]) * (z - Z[a]) - (Z[b] - Z[a]) * (x - X[a]) < 0;
    }

    private void SplitTriangle(int at, int point)
    {
        var (ab, bc, ca) = (sides[at], sides[at + 1], sides[at + 2]);
        var second = NewTriangle(depths[at >> 2]);
        var third = NewTriangle(depths[at >> 2]);
        Fill(at, ab, bc.Corner, point);
        Fill(second, bc, ca.Corner, point);
        Fill(third, ca, ab.Corner, point);
        Join(at + 1, second + 2);
        Join(second + 1, third + 2);
        Join(third + 1, at + 2);
        doubtful.Push(at);
        doubtful.Push(second);
        doubtful.Push(third);
    }

    /// <summary>Writes a triangle that keeps its first side and gets two new ones.</summary>
    private void Fill(int at, Side first, int second, int third)
    {
        Set(at, first.Corner, first);
        Set(at + 1, second, new Side { Twin = -1 });
        Set(at + 2, third, new Side { Twin = -1 });
    }

    private void SplitSide(int side, int point)
    {
        var twin = sides[side].Twin;
        var (ab, bc, ca) = (sides[side], sides[Next(side)], sides[Previous(side)]);
        var (ba, ad, db) = (sides[twin], sides[Next(twin)], sides[Previous(twin)]);
        var (a, b) = (ab.Corner, ba.Corner);
        int t1 = side & ~3, t3 = twin & ~3;
        var t2 = NewTriangle(depths[t1 >> 2]);
        var t4 = NewTriangle(depths[t3 >> 2]);
        Fill(t1, ca, a, point);         // triangle c a p
        Fill(t2, bc, ca.Corner, point); // triangle b c p
        Fill(t3, db, b, point);         // triangle d b p
        Fill(t4, ad, db.Corner, point); // triangle a d p
        Join(t1 + 2, t2 + 1);           // side p c
        Join(t3 + 2, t4 + 1);           // side p d
        Join(t1 + 1, t4 + 2);           // side a p
        Join(t3 + 1, t2 + 2);           // side b p
        (sides[t1 + 1].Edge, sides[t1 + 1].Turn) = (sides[t2 + 2].Edge, sides[t2 + 2].Turn) = (ab.Edge, ab.Turn);
        (sides[t3 + 1].Edge, sides[t3 + 1].Turn) = (sides[t4 + 2].Edge, sides[t4 + 2].Turn) = (ba.Edge, ba.Turn);
        doubtful.Push(t1);
        doubtful.Push(t2);
        doubtful.Push(t3);
        doubtful.Push(t4);
    }

    /// <summary>Improves the triangles around a new point by flipping the edges opposite it.</summary>
    private void Settle(int point)
    {
        while (doubtful.TryPop(out var side))
        {
            if (sides[side].Edge != NavEdge.Free || sides[side].Twin < 0 || sides[Previous(side)].Corner != point || !IsBetterFlipped(side))
                continue;
            var (first, second) = Flip(side);
            doubtful.Push(first);
            doubtful.Push(second);
        }
    }

    /// <summary>
    /// Whether the two triangles at an edge get better if it is flipped: then the far corner of the neighbour lies inside the circle
    /// through the corners of this triangle.
    /// </summary>
    private bool IsBetterFlipped(int side)
    {
        var d = sides[Previous(sides[side].Twin)].Corner;
        int a = sides[side].Corner, b = sides[Next(side)].Corner, c = sides[Previous(side)].Corner;
        long ax = X[a] - X[d], az = Z[a] - Z[d], bx = X[b] - X[d], bz = Z[b] - Z[d], cx = X[c] - X[d], cz = Z[c] - Z[d];
        return (ax * ax + az * az) * (bx * cz - cx * bz) - (bx * bx + bz * bz) * (ax * cz - cx * az) + (cx * cx + cz * cz) * (ax * bz - bx * az) > 0;
    }

    /// <summary>
    /// Flips an edge: the two triangles beside it then share the other diagonal. Returns the two outer sides that belonged to the triangle
    /// across the edge.
    /// </summary>
    private (int First, int Second) Flip(int side)
    {
        var twin = sides[side].Twin;
        var (bc, ca) = (sides[Next(side)], sides[Previous(side)]);
        var (ad, db) = (sides[Next(twin)], sides[Previous(twin)]);
        int t1 = side & ~3, t2 = twin & ~3;
        Fill(t1, ad, db.Corner, ca.Corner);     // triangle a d c
        Set(t1 + 2, ca.Corner, ca);
        Fill(t2, db, bc.Corner, ca.Corner);     // triangle d b c
        Set(t2 + 1, bc.Corner, bc);
        Join(t1 + 1, t2 + 2);                   // side d c
        return (t1, t2);
    }

    private void Mark(int side, NavEdge edge)
    {
        var twin = sides[side].Twin;
        sides[side].Edge |= edge;
        sides[twin].Edge |= edge;
        sides[side].Turn++;
        sides[twin].Turn--;
    }

    private int FindSide(int from, int to)
    {
        var start = anySide[from];
        var side = start;
        do
        {
            if (sides[Next(side)].Corner == to)
                return side;
            side = sides[Previous(side)].Twin;
        }
        while (side != start && side >= 0);
        // A corner of the outer square has triangles on one side only, so the others are found in the other direction.
        for (side = start; sides[side].Twin >= 0;)
        {
            side = Next(sides[side].Twin);
            if (sides[Next(side)].Corner == to)
                return side;
            if (side == start)
                break;
        }
        return -1;
    }

    /// <summary>What a line from one point towards another meets first: a point, or the opposite edge of one of the triangles around the start.</summary>
    private (int Reached, int Crossing) LookTowards(int from, int to)
    {
        var start = anySide[from];
        var side = start;
        var crossing = -1;
        do
        {
            var right = sides[Next(side)].Corner;
            var left = sides[Previous(side)].Corner;
            var turn = Orientation(from, to, right);
            if (turn == 0 && (X[right] - X[from]) * (X[to] - X[from]) + (Z[right] - Z[from]) * (Z[to] - Z[from]) > 0)
                return (right, -1);
            if (turn < 0 && Orientation(from, to, left) > 0)
                crossing = Next(side);
            side = sides[Previous(side)].Twin;
        }
        while (side != start);
        return (-1, crossing);
    }

    private bool CollectCrossed(int from, int to, int crossing, out int reached)
    {
        crossed.Clear();
        while (true)
        {
            reached = -1;
            if (sides[crossing].Edge != NavEdge.Free)
                return false;
            crossed.Enqueue((sides[crossing].Corner, sides[Next(crossing)].Corner));
            var twin = sides[crossing].Twin;
            reached = sides[Previous(twin)].Corner;
            var turn = Orientation(from, to, reached);
            if (turn == 0)
                return true;
            crossing = turn > 0 ? Next(twin) : Previous(twin);
        }
    }

    /// <summary>
    /// Flips all edges that the new line crosses, so that none does any more. An edge can only be flipped if the shape around it is convex;
    /// otherwise it waits until others were flipped.
    /// </summary>
    private void FlipCrossed(int from, int to)
    {
        while (crossed.TryDequeue(out var edge))
        {
            var side = FindSide(edge.From, edge.To);
            var near = sides[Previous(side)].Corner;
            var far = sides[Previous(sides[side].Twin)].Corner;
            if (Math.Sign(Orientation(near, far, edge.From)) * Math.Sign(Orientation(near, far, edge.To)) >= 0)
            {
                crossed.Enqueue(edge);
                continue;
            }
            Flip(side);
            if (near != from && near != to && far != from && far != to && Orientation(from, to, near) > 0 != Orientation(from, to, far) > 0)
                crossed.Enqueue((near, far));
        }
    }
}

namespace Engine;

/// <summary>A straight piece of a region's edge, between two points of the outline.</summary>
internal record struct NavFence(int FromX, int FromZ, int ToX, int ToZ, NavEdge Edge, int First, int Last);

/// <summary>
/// Finds the edges of a region cell by cell, then replaces them by few straight lines. A line along a wall may differ from the cells by one
/// cell at most. Edges to other regions and tiles stay exactly on the lines between the cells, so that both sides fit together.
/// </summary>
internal sealed class NavOutline(NavFloors floors, NavRegion region, int width, int border)
{
    private const float straying = 1.3f;

    private record struct Point(int X, int Z, NavEdge EdgeBefore);

    private readonly List<Point> points = [];
    private readonly List<(int Start, int Count)> loops = [];
    private readonly List<bool> kept = [];
    private byte[] walked = new byte[floors.Kept.Length];

    public readonly List<NavFence> Fences = [];

    /// <summary>Finds the points of all the region's edges, by going round each edge with the inside on the right.</summary>
    public void Trace()
    {
        points.Clear();
        loops.Clear();
        if (walked.Length < floors.Count)
            walked = new byte[floors.Kept.Length];
        foreach (var floor in region.Members)
            walked[floor] = 0;
        foreach (var floor in region.Members)
            for (var direction = 0; direction < 4; direction++)
                if (region.EdgeOf(floor, direction) != NavEdge.Free && (walked[floor] >> direction & 1) == 0)
                    TraceLoop(floor, direction);
    }

    /// <summary>Reduces the outline to the points that matter, and joins them by straight lines.</summary>
    /// <param name="longest">Greatest length of a line along a wall, in cells.</param>
    public void Simplify(float longest)
    {
        kept.Clear();
        foreach (var (start, count) in loops)
            ChoosePoints(start, count, longest);
        Connect();
    }

    /// <summary>
    /// Makes a simplified line follow the cells exactly again, together with all lines that cross it, since lines may cross after they were
    /// simplified.
    /// </summary>
    public void Untangle(int fence)
    {
        var one = Fences[fence];
        foreach (var other in Fences)
            if (Crosses(one, other))
                KeepAll(other);
        KeepAll(one);
        Connect();
    }

    private void TraceLoop(int floor, int direction)
    {
        var start = points.Count;
        var (firstFloor, firstDirection) = (floor, direction);
        do
        {
            var edge = region.EdgeOf(floor, direction);
            if (edge != NavEdge.Free)
            {
                walked[floor] |= (byte)(1 << direction);
                var x = floors.Columns[floor] % width - border;
                var z = floors.Columns[floor] / width - border;
                points.Add(new Point(x + (direction is 1 or 2 ? 1 : 0), z + (direction is 0 or 1 ? 1 : 0), edge));
                direction = direction + 1 & 3;
            }
            else
            {
                floor = floors.Beside[floor * 4 + direction];
                direction = direction + 3 & 3;
            }
        }
        while (floor != firstFloor || direction != firstDirection);
        loops.Add((start, points.Count - start));
    }

    private void ChoosePoints(int start, int count, float longest)
    {
        for (var i = 0; i < count; i++)
            kept.Add(false);
        var firstKept = -1;
        for (var i = 0; i < count; i++)
        {
            var previous = points[start + (i + count - 1) % count];
            var point = points[start + i];
            var next = points[start + (i + 1) % count];
            var turns = (point.X - previous.X) * (next.Z - point.Z) != (point.Z - previous.Z) * (next.X - point.X);
            if (point.EdgeBefore == next.EdgeBefore && (point.EdgeBefore == NavEdge.Wall || !turns))
                continue;
            kept[start + i] = true;
            firstKept = firstKept < 0 ? i : firstKept;
        }
        if (firstKept < 0)
            firstKept = KeepFarthestPair(start, count);

        for (var from = firstKept; from < firstKept + count;)
        {
            var to = from + 1;
            while (!kept[start + to % count])
                to++;
            if (points[start + to % count].EdgeBefore == NavEdge.Wall)
                Refine(start, count, from, to, longest);
            from = to;
        }
    }

    /// <summary>
    /// Keeps two opposite points of an edge that consists of walls only. Simplifying it has to start from points that stay, and such an
    /// edge has none yet.
    /// </summary>
    private int KeepFarthestPair(int start, int count)
    {
        int low = 0, high = 0;
        for (var i = 1; i < count; i++)
        {
            var point = points[start + i];
            if ((point.X, point.Z).CompareTo((points[start + low].X, points[start + low].Z)) < 0)
                low = i;
            if ((point.X, point.Z).CompareTo((points[start + high].X, points[start + high].Z)) > 0)
                high = i;
        }
        kept[start + low] = kept[start + high] = true;
        return low;
    }

    /// <summary>
    /// Keeps the point that lies farthest from the straight line between two kept ones, then does the same on both sides of it, until all
    /// points lie close to their line.
    /// </summary>
    private void Refine(int start, int count, int from, int to, float longest)
    {
        if (to - from < 2)
            return;
        var a = points[start + from % count];
        var b = points[start + to % count];
        var farthest = -1;
        var most = straying * straying;
        for (var i = from + 1; i < to; i++)
        {
            var distance = DistanceSquared(points[start + i % count], a, b);
            if (distance <= most)
                continue;
            most = distance;
            farthest = i;
        }
        if (farthest < 0 && (b.X - a.X) * (b.X - a.X) + (b.Z - a.Z) * (b.Z - a.Z) > longest * longest)
            farthest = (from + to) / 2;
        if (farthest < 0)
            return;
        kept[start + farthest % count] = true;
        Refine(start, count, from, farthest, longest);
        Refine(start, count, farthest, to, longest);
    }

    private static float DistanceSquared(Point point, Point a, Point b)
    {
        float dx = b.X - a.X, dz = b.Z - a.Z, px = point.X - a.X, pz = point.Z - a.Z;
        var length = dx * dx + dz * dz;
        var t = length > 0 ? Math.Clamp((px * dx + pz * dz) / length, 0, 1) : 0;
        px -= t * dx;
        pz -= t * dz;
        return px * px + pz * pz;
    }

    private void Connect()
    {
        Fences.Clear();
        foreach (var (start, count) in loops)
        {
            var from = -1;
            for (var i = 0; i <= count + Math.Max(from, 0); i++)
            {
                if (!kept[start + i % count])
                    continue;
                if (from >= 0)
                {
                    var (a, b) = (points[start + from % count], points[start + i % count]);
                    Fences.Add(new NavFence(a.X, a.Z, b.X, b.Z, b.EdgeBefore, start + from % count, start + i % count));
                    if (i >= count)
                        break;
                }
                from = i;
            }
        }
    }

    private void KeepAll(NavFence fence)
    {
        var (start, count) = loops.Find(loop => fence.First >= loop.Start && fence.First < loop.Start + loop.Count);
        for (var i = fence.First; i != fence.Last; i = start + (i + 1 - start) % count)
            kept[i] = true;
    }

    private static bool Crosses(in NavFence a, in NavFence b)
    {
        return Side(a, b.FromX, b.FromZ) * Side(a, b.ToX, b.ToZ) < 0 && Side(b, a.FromX, a.FromZ) * Side(b, a.ToX, a.ToZ) < 0;

        static int Side(in NavFence f, int x, int z) => Math.Sign((f.ToX - f.FromX) * (z - f.FromZ) - (f.ToZ - f.FromZ) * (x - f.FromX));
    }
}

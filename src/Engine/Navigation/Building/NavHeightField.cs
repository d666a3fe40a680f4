using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A solid section in a column of voxels.</summary>
internal struct NavSpan
{
    public float Bottom, Top;
    /// <summary>The index of the next solid section above, or -1.</summary>
    public int Above;
    public bool Walkable;
}

/// <summary>
/// The solid parts of a square area, divided into columns, made from triangles. Horizontal positions are counted in cells; heights are exact, in
/// metres, so that low steps don't require small cells.
/// </summary>
internal sealed class NavHeightField
{
    private const float touch = 1e-3f;
    private readonly float[] low, high;
    private readonly float cellSize, minNormalY, flagBand;
    private int count;

    public readonly int Width;
    /// <summary>The index of the lowest section in each column, or -1.</summary>
    public readonly int[] Lowest;
    public NavSpan[] Spans;

    /// <summary>Creates an empty height field with the columns for one tile.</summary>
    /// <param name="minNormalY">The steepest ground that can be walked on, as the y value of its normal.</param>
    /// <param name="flagBand">
    /// A distance in metres. Surfaces in the same cell that are closer together count as one, which can be walked on if any of them can.
    /// </param>
    public NavHeightField(int width, float cellSize, float minNormalY, float flagBand)
    {
        Width = width;
        this.cellSize = cellSize;
        this.minNormalY = minNormalY;
        this.flagBand = flagBand;
        Lowest = new int[width * width];
        Spans = new NavSpan[width * width * 2];
        low = new float[width];
        high = new float[width];
    }

    public void Clear()
    {
        Array.Fill(Lowest, -1);
        count = 0;
    }

    [SkipLocalsInit]
    public void Add(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        normal.Y *= cellSize;       // in cells across and metres up, like the places
        var length = normal.Length();
        if (!(length > 0))
            return;
        // A wall exactly on the line between two cells fills the cell on its inner side.
        normal /= length;
        var inwards = new Vector3(normal.X, 0, normal.Z) * -touch;
        a += inwards;
        b += inwards;
        c += inwards;

        var min = Vector3.Min(a, Vector3.Min(b, c));
        var max = Vector3.Max(a, Vector3.Max(b, c));
        if (max.X < 0 || max.Z < 0 || min.X >= Width || min.Z >= Width)
            return;
        var firstRow = (int)MathF.Floor(min.Z + touch / 2);
        var lastRow = Math.Min(Math.Max((int)MathF.Ceiling(max.Z - touch / 2) - 1, firstRow), Width - 1);
        var walkable = normal.Y >= minNormalY;

        Span<Vector3> rest = stackalloc Vector3[8], row = stackalloc Vector3[8], next = stackalloc Vector3[8];
        rest[0] = a;
        rest[1] = b;
        rest[2] = c;
        var restCount = 3;
        if (firstRow < 0)
        {
            Split(rest[..restCount], 0, row, out _, next, out restCount);
            var all = rest;
            rest = next;
            next = all;
            firstRow = 0;
        }
        for (var z = firstRow; z <= lastRow && restCount > 0; z++)
        {
            if (max.Z <= z + 1)
            {
                AddRow(rest[..restCount], z, walkable);
                return;
            }
            Split(rest[..restCount], z + 1, row, out var rowCount, next, out restCount);
            if (rowCount > 0)
                AddRow(row[..rowCount], z, walkable);
            var old = rest;
            rest = next;
            next = old;
        }
    }

    /// <summary>Cuts a convex polygon in two along a line with constant z.</summary>
    private static void Split(ReadOnlySpan<Vector3> polygon, float z, Span<Vector3> below, out int belowCount, Span<Vector3> above, out int aboveCount)
    {
        belowCount = aboveCount = 0;
        var previous = polygon[^1];
        foreach (var point in polygon)
        {
            if (previous.Z < z != point.Z < z)
            {
                var cut = previous + (point - previous) * ((z - previous.Z) / (point.Z - previous.Z));
                below[belowCount++] = above[aboveCount++] = cut with { Z = z };
            }
            if (point.Z < z)
                below[belowCount++] = point;
            else
                above[aboveCount++] = point;
            previous = point;
        }
    }

    /// <summary>
    /// Adds a polygon that lies within one row of cells. In each cell, everything between its lowest and its highest point becomes solid.
    /// </summary>
    private void AddRow(ReadOnlySpan<Vector3> polygon, int z, bool walkable)
    {
        var min = float.MaxValue;
        var max = float.MinValue;
        foreach (var point in polygon)
        {
            min = MathF.Min(min, point.X);
            max = MathF.Max(max, point.X);
        }
        if (max < 0 || min >= Width)
            return;
        var first = (int)MathF.Floor(min + touch / 2);
        var last = Math.Min(Math.Max((int)MathF.Ceiling(max - touch / 2) - 1, first), Width - 1);
        first = Math.Max(first, 0);
        if (last < first)
            return;
        for (var x = first; x <= last; x++)
        {
            low[x] = float.MaxValue;
            high[x] = float.MinValue;
        }

        // The part in a cell has its corners where the polygon has one in the cell, and where an edge crosses a side of it.
        var from = polygon[^1];
        foreach (var to in polygon)
        {
            Reach((int)MathF.Floor(to.X), to.Y, first, last);
            var (left, right) = from.X < to.X ? (from, to) : (to, from);
            var end = Math.Min((int)MathF.Floor(right.X), last + 1);
            var slope = (right.Y - left.Y) / (right.X - left.X);
            for (var x = Math.Max((int)MathF.Ceiling(left.X), first); x <= end; x++)
            {
                var y = right.X - left.X > 1e-6f ? left.Y + (x - left.X) * slope : left.Y;
                if (x > first)
                    Reach(x - 1, y, first, last);
                if (x <= last)
                    Reach(x, y, first, last);
            }
            from = to;
        }
        for (var x = first; x <= last; x++)
            if (low[x] <= high[x])
                AddSpan(z * Width + x, low[x], high[x], walkable);
    }

    private void Reach(int x, float y, int first, int last)
    {
        if (x < first || x > last)
        {
            // A corner on the far side of the last cell still belongs to that cell; all others lie outside of the field.
            if (x != last + 1 || last == Width - 1)
                return;
            x = last;
        }
        low[x] = MathF.Min(low[x], y);
        high[x] = MathF.Max(high[x], y);
    }

    private void AddSpan(int column, float bottom, float top, bool walkable)
    {
        var before = -1;
        var at = Lowest[column];
        while (at >= 0 && Spans[at].Bottom <= top)
        {
            ref var other = ref Spans[at];
            if (other.Top < bottom)
            {
                before = at;
                at = other.Above;
                continue;
            }
            // The two spans touch, so the new one takes over the other.
            if (MathF.Abs(other.Top - top) <= flagBand)
                walkable |= other.Walkable;
            else if (other.Top > top)
                walkable = other.Walkable;
            bottom = MathF.Min(bottom, other.Bottom);
            top = MathF.Max(top, other.Top);
            if (before < 0)
                Lowest[column] = other.Above;
            else
                Spans[before].Above = other.Above;
            at = other.Above;
        }

        if (count == Spans.Length)
            Array.Resize(ref Spans, count * 2);
        Spans[count] = new NavSpan { Bottom = bottom, Top = top, Walkable = walkable, Above = at };
        if (before < 0)
            Lowest[column] = count;
        else
            Spans[before].Above = count;
        count++;
    }
}

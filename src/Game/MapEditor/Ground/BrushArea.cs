namespace Game;

/// <summary>The part of a square grid that a round brush covers, cut off at the grid's edges.</summary>
/// <param name="size">Width of the whole brush, in samples of the grid.</param>
/// <param name="xCenter">The middle of the brush, counted from the area's own corner.</param>
internal readonly record struct BrushArea(int size, int xCenter, int yCenter, int xBase, int yBase, int width, int height)
{
    public static BrushArea Whole(int width, int height) => new(width, width / 2, width / 2, 0, 0, width, height);

    public static BrushArea Around(Vector2 place, int size, int gridWidth, int gridHeight)
    {
        var (xBase, width, xCenter) = Cut((int)MathF.Floor(place.X) - size / 2, size, gridWidth);
        var (yBase, height, yCenter) = Cut((int)MathF.Floor(place.Y) - size / 2, size, gridHeight);
        return new(size, xCenter, yCenter, xBase, yBase, width, height);
    }

    /// <summary>How strongly the brush works at a place: 1 in its middle, 0 at its edge.</summary>
    public float Falloff(int x, int y)
    {
        if (size <= 1)
            return x == xCenter && y == yCenter ? 1 : 0;
        return Math.Clamp(1 - 2 * Vector2.Distance(new(x, y), new(xCenter, yCenter)) / (size - 1), 0, 1);
    }

    private static (int Base, int Length, int Center) Cut(int from, int size, int grid)
    {
        var (start, end) = (Math.Clamp(from, 0, grid - 1), Math.Clamp(from + size, 0, grid));
        return (start, Math.Max(0, end - start), size / 2 + Math.Min(from, 0));
    }
}

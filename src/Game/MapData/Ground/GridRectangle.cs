namespace Game;

/// <summary>Checks that a rectangle lies inside a grid of the ground, such as that of its heights.</summary>
internal static class GridRectangle
{
    /// <summary>Whether a rectangle lies inside the grid. An empty one does, too, unless it begins beyond the last column or row.</summary>
    public static bool Lies(int xBase, int yBase, int width, int height, int gridWidth, int gridHeight)
    {
        if (width < 0)
            throw new ArgumentException("Region width must be larger than or equal to zero.", nameof(width));
        if (height < 0)
            throw new ArgumentException("Region height must be larger than or equal to zero.", nameof(height));
        return xBase >= 0 && yBase >= 0 && xBase < gridWidth && yBase < gridHeight && xBase + width <= gridWidth && yBase + height <= gridHeight;
    }
}

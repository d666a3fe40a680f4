namespace Game;

/// <summary>Remembers the ground under a brush: each square of it as it was before the brush first came there.</summary>
/// <param name="copy">Copies a part of the ground, given by its corner and its size.</param>
internal sealed class GroundStroke<T>(int gridWidth, int gridHeight, Func<int, int, int, int, T> copy)
{
    /// <summary>
    /// Cells along each side of a square: few enough to copy it within a frame, enough that a long stroke does not need thousands of
    /// squares.
    /// </summary>
    private const int SQUARE = 64;

    private readonly HashSet<(int, int)> touched = [];

    public readonly List<T> Before = [];

    public void Touch(int xBase, int yBase, int width, int height)
    {
        for (var y = yBase / SQUARE; y * SQUARE < yBase + height; y++)
            for (var x = xBase / SQUARE; x * SQUARE < xBase + width; x++)
                if (touched.Add((x, y)))
                    Before.Add(copy(x * SQUARE, y * SQUARE, Math.Min(SQUARE, gridWidth - x * SQUARE), Math.Min(SQUARE, gridHeight - y * SQUARE)));
    }
}

namespace Game;

/// <summary>Remembers the ground under a brush: each square of it as it was before the brush first came there.</summary>
/// <param name="copy">Copies a part of the ground, given by its corner and its size.</param>
internal sealed class GroundStroke<T>(int gridWidth, int gridHeight, Func<int, int, int, int, T> copy)
{
    /// <summary>
    /// Cells along each side of a square: few enough to copy it within a frame, enough that a long stroke does not need thousands of
    /// squares.
    /// </summary>
    private const int square = 64;

    private readonly HashSet<(int, int)> touched = [];

    public readonly List<T> Before = [];

    public void Touch(int xBase, int yBase, int width, int height)
    {
        for (var y = yBase / square; y * square < yBase + height; y++)
            for (var x = xBase / square; x * square < xBase + width; x++)
                if (touched.Add((x, y)))
                    Before.Add(copy(x * square, y * square, Math.Min(square, gridWidth - x * square), Math.Min(square, gridHeight - y * square)));
    }
}

namespace Engine;

/// <summary>Random values that change gradually from place to place: for wind, swaying, clouds.</summary>
public static class Noise
{
    /// <summary>The value at a point, which is always the same: 0 to 1, mostly near the middle, and 0.5 where x and y are whole numbers.</summary>
    public static float At(float x, float y)
    {
        var (column, row) = (MathF.Floor(x), MathF.Floor(y));
        var (left, below) = (x - column, y - row);
        var (i, j) = ((int)column, (int)row);
        var low = Blend(Slope(i, j, left, below), Slope(i + 1, j, left - 1, below), left);
        var high = Blend(Slope(i, j + 1, left, below - 1), Slope(i + 1, j + 1, left - 1, below - 1), left);
        return Math.Clamp(0.5f + Blend(low, high, below) * 0.7f, 0, 1);
    }

    private static float Blend(float from, float to, float t) => from + (to - from) * (t * t * t * (t * (t * 6 - 15) + 10));

    /// <summary>What one corner of the grid contributes to the value at a point. Each corner has a random gradient.</summary>
    private static float Slope(int i, int j, float x, float y)
    {
        var hash = (uint)i * 0x9e3779b1 ^ (uint)j * 0x85ebca77;
        hash = (hash ^ hash >> 15) * 0x2c1b3c6d;
        var (sin, cos) = MathF.SinCos((hash >> 8) * (MathF.Tau / (1 << 24)));
        return x * cos + y * sin;
    }
}

namespace Forge.Pictures;

/// <summary>Finds which of many triangles is nearest at each point of a picture, and how near it is.</summary>
public sealed class Raster
{
    private readonly int width;
    /// <summary>Depth at each point; greater numbers are nearer.</summary>
    public readonly float[] Depths;
    /// <summary>Number of the nearest triangle at each point; −1 where there is none.</summary>
    public readonly int[] Found;

    /// <param name="triangles">Corners of each triangle on the picture, with the depth as z; null for a triangle that is not seen.</param>
    public Raster(int width, int height, (Vector3 A, Vector3 B, Vector3 C)?[] triangles)
    {
        this.width = width;
        (Depths, Found) = (new float[width * height], new int[width * height]);
        Array.Fill(Depths, float.MinValue);
        Array.Fill(Found, -1);
        const int bands = 32;
        Parallel.For(0, bands, band =>
        {
            for (var i = 0; i < triangles.Length; i++)
                if (triangles[i] is var (a, b, c))
                    Fill(a, b, c, i, band * height / bands, (band + 1) * height / bands);
        });
    }

    private void Fill(Vector3 a, Vector3 b, Vector3 c, int triangle, int low, int high)
    {
        var (from, to) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        if (to.Y < low || from.Y >= high || to.X < 0 || from.X >= width)
            return;
        var area = Cross(a, b, c);
        if (MathF.Abs(area) < 1e-6f)
            return;
        for (var y = Math.Max((int)from.Y, low); y <= Math.Min((int)to.Y, high - 1); y++)
            for (var x = Math.Max((int)from.X, 0); x <= Math.Min((int)to.X, width - 1); x++)
            {
                var point = new Vector3(x + 0.5f, y + 0.5f, 0);
                var (u, v) = (Cross(b, c, point) / area, Cross(c, a, point) / area);
                if (u < 0 || v < 0 || u + v > 1)
                    continue;
                var depth = u * a.Z + v * b.Z + (1 - u - v) * c.Z;
                var at = y * width + x;
                if (depth > Depths[at])
                    (Depths[at], Found[at]) = (depth, triangle);
            }
    }

    private static float Cross(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}

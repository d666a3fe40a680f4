/*
 * Rasterises triangles and path lines into an RGBA buffer in memory and writes it out as a PNG.
 * World X and Z map to pixels through one scale, and a height per pixel decides which of several
 * stacked triangles shows. Paths neither read nor store heights, so draw graphs first: a triangle
 * drawn later can cover a path. Save only reads the buffer, so drawing can go on afterwards.
 */
using StbImageWriteSharp;

namespace Engine;

/// <summary>
/// Draws graphs and paths as seen from above, north up: for tests, for tools and for finding out why a soldier takes a certain route.
/// </summary>
public sealed class NavPicture
{
    private static readonly Color[] areaColors =
    [
        new(0.80f, 0.84f, 0.72f), new(0.62f, 0.74f, 0.88f), new(0.93f, 0.78f, 0.55f), new(0.78f, 0.67f, 0.86f), new(0.62f, 0.83f, 0.69f), new(0.91f, 0.68f, 0.68f),
    ];

    private readonly byte[] pixels;
    /// <summary>
    /// World height of the surface shown at each pixel; the lowest float means that no triangle has
    /// covered it yet.
    /// </summary>
    private readonly float[] heights;
    private readonly Bounds bounds;
    private readonly float scale;

    public NavPicture(Bounds bounds, int width)
    {
        this.bounds = bounds;
        Width = width;
        // Pixels per world unit, for both axes: a box of 200 by 100 at width 400 gives scale 2 and
        // height 200.
        scale = width / bounds.Size.X;
        Height = Math.Max((int)(bounds.Size.Z * scale), 1);
        pixels = new byte[Width * Height * 4];
        heights = new float[Width * Height];
        Array.Fill(heights, float.MinValue);
        for (var i = 0; i < Width * Height; i++)
            Put(i, new Color(0.16f, 0.17f, 0.2f));
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>
    /// Draws a graph, with one colour for each area and darker lines between the nodes. The largest areas take the first colours of the
    /// palette; unwalkable nodes are black.
    /// </summary>
    public void Draw(NavMeshGraph graph)
    {
        var sizes = new Dictionary<uint, double>();
        foreach (var node in graph.Nodes)
            sizes[node.Area] = sizes.GetValueOrDefault(node.Area) + node.SurfaceAreaMm2;
        // Ranks areas by total surface, unwalkable nodes included. Rank 0 is the largest; with six
        // colours, rank 6 takes the first one again.
        var order = sizes.OrderByDescending(entry => entry.Value).Select((entry, place) => (entry.Key, place)).ToDictionary();
        foreach (var node in graph.Nodes)
            Draw(node, node.Walkable ? areaColors[order[node.Area] % areaColors.Length] : Color.Black);
    }

    public void Draw(TriNode node, Color color)
    {
        var (a, b, c) = (ToPixel(node.V0), ToPixel(node.V1), ToPixel(node.V2));
        // Twice the signed area in pixels. Dividing by it below cancels the sign, so both windings
        // fill alike.
        var area = Cross(b - a, c - a);
        if (area == 0)
            return;
        var min = Vector2.Max(Vector2.Min(a, Vector2.Min(b, c)), Vector2.Zero);
        var max = Vector2.Min(Vector2.Max(a, Vector2.Max(b, c)), new Vector2(Width - 1, Height - 1));
        for (var y = (int)min.Y; y <= max.Y; y++)
        {
            for (var x = (int)min.X; x <= max.X; x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f);
                // Each value is the weight of the corner opposite its edge, hence u goes with V2,
                // v with V0 and w with V1. A negative one puts the pixel centre outside.
                float u = Cross(b - a, point - a) / area, v = Cross(c - b, point - b) / area, w = Cross(a - c, point - c) / area;
                if (u < 0 || v < 0 || w < 0)
                    continue;
                var height = node.V2.Y * u + node.V0.Y * v + node.V1.Y * w;
                // At equal height the later triangle wins.
                if (height < heights[y * Width + x])
                    continue;
                heights[y * Width + x] = height;
                // A weight times the doubled area is the edge length times the distance to that
                // edge, so this marks pixel centres less than half a pixel from a side.
                var isEdge = u * MathF.Abs(area) < Vector2.Distance(a, b) * 0.5f || v * MathF.Abs(area) < Vector2.Distance(b, c) * 0.5f || w * MathF.Abs(area) < Vector2.Distance(c, a) * 0.5f;
                Put(y * Width + x, isEdge ? Color.Lerp(color, Color.Black, 0.25f) : color);
            }
        }
    }

    public void Draw(IReadOnlyList<Vector3> points, Color color)
    {
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var (from, to) = (ToPixel(points[i]), ToPixel(points[i + 1]));
            // Keeps dots less than a pixel apart, and the added 1 avoids dividing by zero when
            // both points coincide. A line of 10.7 pixels gets 21 steps.
            var steps = (int)Vector2.Distance(from, to) * 2 + 1;
            for (var step = 0; step <= steps; step++)
                Dot(Vector2.Lerp(from, to, (float)step / steps), 1, color);
            Dot(from, 2, color);
            Dot(to, 2, color);
        }
    }

    public void Save(string file)
    {
        using var stream = File.Create(file);
        new ImageWriter().WritePng(pixels, Width, Height, ColorComponents.RedGreenBlueAlpha, stream);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>
    /// Z is flipped because row 0 is the top of the image and north is up.
    /// </summary>
    private Vector2 ToPixel(Vector3 point) => new((point.X - bounds.Min.X) * scale, (bounds.Max.Z - point.Z) * scale);

    private void Dot(Vector2 at, int radius, Color color)
    {
        for (var y = (int)at.Y - radius; y <= (int)at.Y + radius; y++)
            for (var x = (int)at.X - radius; x <= (int)at.X + radius; x++)
                if (x >= 0 && y >= 0 && x < Width && y < Height && Vector2.Distance(at, new Vector2(x + 0.5f, y + 0.5f)) <= radius)
                    Put(y * Width + x, color);
    }

    private void Put(int pixel, Color color)
    {
        pixels[pixel * 4] = (byte)(color.R * 255);
        pixels[pixel * 4 + 1] = (byte)(color.G * 255);
        pixels[pixel * 4 + 2] = (byte)(color.B * 255);
        pixels[pixel * 4 + 3] = 255;
    }
}

using Forge.Models;

namespace Forge.Portraits;

/// <summary>
/// Paints with flat shapes, later ones over earlier ones, on a square that goes from −1 to 1 across and upwards. Light comes from the left.
/// </summary>
internal sealed class Collage
{
    public const int Size = 256;
    private const int fine = 4, whole = Size * fine;
    private const float shaded = 0.8f;
    private readonly Vector4[] pixels = new Vector4[whole * whole];

    public Collage Fill(Vector3 color, params Vector2[] corners)
    {
        var points = corners.Select(corner => (corner + Vector2.One) * (whole / 2f)).ToArray();
        for (var y = Math.Max(0, (int)points.Min(point => point.Y)); y <= Math.Min(whole - 1, points.Max(point => point.Y)); y++)
            for (var x = Math.Max(0, (int)points.Min(point => point.X)); x <= Math.Min(whole - 1, points.Max(point => point.X)); x++)
                if (Holds(points, new Vector2(x + 0.5f, y + 0.5f)))
                    pixels[y * whole + x] = new Vector4(color, 1);
        return this;
    }

    public Collage Fill(Swatch color, params Vector2[] corners) => Fill(Palette.ColorOf(color), corners);

    /// <summary>Fills a shape on the left side, in the light, and its mirror image on the right, in the shade.</summary>
    public Collage Both(Vector3 color, params Vector2[] corners) => Fill(color, corners).Fill(color * shaded, [.. corners.Select(corner => corner with { X = -corner.X })]);

    public Collage Both(Swatch color, params Vector2[] corners) => Both(Palette.ColorOf(color), corners);

    public Collage Disc(Vector3 color, Vector2 center, Vector2 radii, int corners = 10) =>
        Fill(color, [.. Enumerable.Range(0, corners).Select(i => center + radii * new Vector2(MathF.Cos((i + 0.5f) * MathF.Tau / corners), MathF.Sin((i + 0.5f) * MathF.Tau / corners)))]);

    public Collage Disc(Swatch color, Vector2 center, Vector2 radii, int corners = 10) => Disc(Palette.ColorOf(color), center, radii, corners);

    /// <summary>Draws a line of the same width from end to end.</summary>
    public Collage Line(Vector3 color, float width, params Vector2[] way)
    {
        for (var i = 1; i < way.Length; i++)
        {
            var side = Vector2.Normalize(way[i] - way[i - 1]) * (width / 2);
            var aside = new Vector2(-side.Y, side.X);
            Fill(color, way[i - 1] + aside - side, way[i] + aside + side, way[i] - aside + side, way[i - 1] - aside - side);
        }
        return this;
    }

    /// <param name="share">The part of the square's width that the picture shows, around the middle.</param>
    public Texture Finish(float share = 1)
    {
        var side = (int)(Size * share);
        var from = (Size - side) / 2;
        var picture = new Texture(side, side);
        for (var y = 0; y < side; y++)
            for (var x = 0; x < side; x++)
            {
                var sum = Vector4.Zero;
                for (var part = 0; part < fine * fine; part++)
                    sum += pixels[((from + y) * fine + part / fine) * whole + (from + x) * fine + part % fine];
                // Empty parts add no darkness to the colour, so that edges stay clean.
                picture[x, y] = sum.W == 0 ? Color.Clear : new Color(sum.X / sum.W, sum.Y / sum.W, sum.Z / sum.W, sum.W / (fine * fine));
            }
        return picture;
    }

    private static bool Holds(Vector2[] corners, Vector2 point)
    {
        var inside = false;
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
            if (corners[i].Y > point.Y != corners[j].Y > point.Y
                && point.X < (corners[j].X - corners[i].X) * (point.Y - corners[i].Y) / (corners[j].Y - corners[i].Y) + corners[i].X)
                inside = !inside;
        return inside;
    }
}

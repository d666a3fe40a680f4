/*
 * Draws each ground texture pixel by pixel and writes it as a picture file, some with a normal
 * map. Make lists the textures and calls Write, which asks Flake for the flake under each pixel,
 * shades it, and records heights as it goes. Bumps turns those heights into the normal map. The
 * pictures repeat because Flake wraps its cells, Bumps wraps its neighbours, and flakes, rows and
 * slabs are whole numbers that fit the size.
 */
namespace Forge.Levels;

/// <summary>
/// Paints the textures of the ground as flat flakes of a few tones, so that they look cut like everything else. Some also have a normal
/// map, for authors of maps. All of them repeat.
/// </summary>
public sealed class GroundPictures : Maker
{
    private const int size = 512;

    public override void Make(string folder)
    {
        Write("grass", "#6a8044", 26, 0.10f);
        Write("meadow", "#898f52", 22, 0.12f);
        Write("forest", "#66693e", 34, 0.12f, "#7b6a45", 0.16f);
        Write("earth", "#8f7758", 24, 0.10f, "#7e6a50", 0.1f);
        Write("field", "#96835c", 12, 0.05f, rows: 10, bumps: "furrows");
        Write("gravel", "#a39a87", 30, 0.16f, joints: 0.66f, bumps: "pebbles");
        Write("sand", "#dcc691", 14, 0.05f);
        Write("rock", "#938b7d", 16, 0.14f, joints: 0.88f, bumps: "stones");
        Write("cliff", "#7d766c", 11, 0.18f, joints: 0.84f);
        Write("asphalt", "#6a6a69", 44, 0.07f);
        Write("concrete", "#b0ab9f", 34, 0.05f, slabs: 4, bumps: "slabs");
        Write("snow", "#cfd6db", 14, 0.04f);
        Write("dune", "#d9b378", 13, 0.05f);
        Write("dust", "#c79a63", 24, 0.09f, "#b5855a", 0.14f);
        Write("scrub", "#a8935a", 30, 0.12f, "#8f8a4f", 0.3f);
        Write("sandstone", "#b8744a", 15, 0.13f);
        Write("mesa", "#9c5638", 11, 0.16f, rows: 8);
        Write("frost", "#ccd5d2", 24, 0.07f, "#aeb8a6", 0.16f);
        Write("needles", "#8b8f7a", 34, 0.10f, "#dfe6e8", 0.42f);
        Write("ice", "#bcd6e2", 9, 0.07f);
        Write("missing", "#ff40ff", 4, 0.5f);

        void Write(string name, string color, int flakes, float contrast, string? other = null, float share = 0, int rows = 0, int slabs = 0, float joints = 1, string? bumps = null)
        {
            Color.TryParse(color, out var main);
            var second = other is not null && Color.TryParse(other, out var given) ? given : main;
            var (picture, heights) = (new Texture(size, size), new float[size, size]);
            for (var y = 0; y < size; y++)
                for (var x = 0; x < size; x++)
                {
                    // The seed comes from the name's length and the number of flakes, for earth 5
                    // * 71 + 24 = 379, so each run draws the same picture.
                    var (tone, kind, edge) = Flake(x / (float)size * flakes, y / (float)size * flakes, flakes, name.Length * 71 + flakes);
                    // Up to 0.05 from a joint the full darkening applies, and from 0.14 on none.
                    // With joints at 0.66, an edge of 0.095 gives 0.83.
                    var light = (1 + tone * contrast) * (1 - (1 - joints) * Math.Clamp((0.14f - edge) / 0.09f, 0, 1));
                    if (joints < 1)
                        heights[x, y] = 0.25f * MathF.Min(edge, 0.5f) * size / flakes;
                    if (rows > 0)
                    {
                        var ridge = MathF.Sin(x / (float)size * rows * MathF.Tau);
                        light *= 1 + 0.12f * ridge;
                        // Dividing by the rows keeps the steepest slope at 0.4 however many there
                        // are; ten rows give ridges 3.3 pixels high.
                        heights[x, y] = 0.4f * ridge * size / (rows * MathF.Tau);
                    }
                    // With 4 slabs the first 4 of each 128 pixels are groove, which replaces any
                    // height set above.
                    if (slabs > 0 && (x % (size / slabs) < 4 || y % (size / slabs) < 4))
                    {
                        light *= 0.82f;
                        heights[x, y] = -1.5f;
                    }
                    // Kind runs from -1 to 1, so a share of 0.42 becomes the limit -0.16, and a
                    // share of 0 leaves the main colour.
                    var from = kind < share * 2 - 1 ? second : main;
                    // Rows are written upside down here and in Bumps; both must agree, or light
                    // would fall wrongly on the relief.
                    picture[x, size - 1 - y] = new Color(from.R * light, from.G * light, from.B * light);
                }
            PictureFile.Write(picture, Path.Combine(folder, $"textures/ground/{name}.png"));
            if (bumps is not null)
                PictureFile.Write(Bumps(heights), Path.Combine(folder, $"textures/ground/{bumps}.png"));
        }
    }

    /// <summary>The normal map of a surface.</summary>
    /// <param name="heights">Height of each place, in pixels.</param>
    private static Texture Bumps(float[,] heights)
    {
        var picture = new Texture(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                // Adding size - 1 steps back by one without a negative index. Level ground gives
                // (0.5, 0.5, 1).
                var rise = new Vector2(heights[(x + 1) % size, y] - heights[(x + size - 1) % size, y], heights[x, (y + 1) % size] - heights[x, (y + size - 1) % size]) / 2;
                var lean = Vector3.Normalize(new Vector3(-rise, 1)) / 2 + new Vector3(0.5f);
                picture[x, size - 1 - y] = new Color(lean.X, lean.Y, lean.Z);
            }
        return picture;
    }

    /// <summary>
    /// The flake that a place lies in: two random numbers of its own, −1 to 1, and the distance to the joint with the next flake, which is
    /// 0 at the joint.
    /// </summary>
    private static (float Tone, float Kind, float Edge) Flake(float x, float y, int count, int seed)
    {
        var (best, second, tone, kind) = (float.MaxValue, float.MaxValue, 0f, 0f);
        for (var j = (int)MathF.Floor(y) - 1; j <= y + 1; j++)
            for (var i = (int)MathF.Floor(x) - 1; i <= x + 1; i++)
            {
                // The random numbers use the wrapped cell, the distance the unwrapped one, so a
                // flake cut by the border goes on at the opposite side.
                int u = (i + count) % count, v = (j + count) % count;
                var away = new Vector2(i + 0.5f + 0.45f * Relief.Value(u, v, seed) - x, j + 0.5f + 0.45f * Relief.Value(u, v, seed + 1) - y).Length();
                // The right side is read before anything is assigned, so the former best becomes
                // the second.
                if (away < best)
                    (best, second, tone, kind) = (away, best, Relief.Value(u, v, seed + 2), Relief.Value(u, v, seed + 3));
                else
                    second = MathF.Min(second, away);
            }
        return (tone, kind, second - best);
    }
}

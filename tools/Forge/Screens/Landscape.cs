/*
 * Builds a land from noise and paints it column by column, from the bottom row up. Paint must fill
 * the grids of ground and trees first, since Ground and Tree only read them; after that each
 * column is independent and can run in parallel. PaintColumn asks Surface for height and colour at
 * growing distances and leaves what stays free to SkyAt. X runs to the right, the second
 * coordinate of a place runs ahead, and the eye stands over the origin. Randomness comes from Hash
 * alone, so a seed repeats its picture.
 */
namespace Forge.Screens;

/// <summary>
/// Paints a view over low-poly hills at a low sun. Each column of the picture walks away from the eye and draws whatever stands higher than
/// all before it, so distant ridges cost no more than near ones.
/// </summary>
internal sealed class Landscape(int seed)
{
    /// <summary>
    /// The ground reaches 590 × 9 = 5310 metres ahead, just past far, and about 4760 to each side.
    /// That covers pictures up to about 1.9 times as wide as high. The tree grid is scaled by 9 / 7
    /// to cover nearly the same land.
    /// </summary>
    private const float cell = 9, far = 5200, treeCell = 7;
    private const int columns = 1060, rows = 590, treeColumns = columns * 9 / 7, treeRows = rows * 9 / 7;
    /// <summary>
    /// Points towards the sun. X / Z and Y / Z put it into the picture on the same scale as side
    /// and up.
    /// </summary>
    private readonly Vector3 sun = new Vector3(0.42f, 0.16f, 0.9f).Normalized();
    private readonly float[,] heights = new float[columns, rows], trees = new float[treeColumns, treeRows];

    private static readonly Color skyTop = new(0.1f, 0.19f, 0.32f), skyLow = new(0.98f, 0.74f, 0.47f), haze = new(0.86f, 0.6f, 0.42f);
    private static readonly Color grass = new(0.36f, 0.4f, 0.2f), rock = new(0.46f, 0.42f, 0.38f), needles = new(0.13f, 0.2f, 0.14f);

    /// <summary>Height of the water in metres.</summary>
    public float Sea { get; init; } = 6;
    /// <summary>
    /// Scales the chance of a tree in each cell: 0 gives none, and from 0.625 the densest woods are
    /// full.
    /// </summary>
    public float Trees { get; init; } = 0.5f;
    /// <summary>Height of the eye in metres above the ground.</summary>
    public float Eye { get; init; } = 34;

    public Texture Paint(int width, int height)
    {
        Parallel.For(0, columns, x => { for (var z = 0; z < rows; z++) heights[x, z] = Hill(Corner(x, z, cell, columns)); });
        // Plant asks Hill itself, not the grid of heights, so the order of these two loops is
        // free.
        Parallel.For(0, treeColumns, x => { for (var z = 0; z < treeRows; z++) trees[x, z] = Plant(Corner(x, z, treeCell, treeColumns)); });
        // The view is painted twice as fine and then averaged, so that ridges and trees have smooth edges.
        var fine = new Vector3[width * 2, height * 2];
        Parallel.For(0, width * 2, x => PaintColumn(fine, x, width * 2, height * 2));
        var picture = new Texture(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var mean = (fine[x * 2, y * 2] + fine[x * 2 + 1, y * 2] + fine[x * 2, y * 2 + 1] + fine[x * 2 + 1, y * 2 + 1]) / 4;
                picture[x, y] = new Color(mean.X, mean.Y, mean.Z);
            }
        return picture;
    }

    private void PaintColumn(Vector3[,] picture, int x, int width, int height)
    {
        var focal = height * 1.05f;
        var horizon = height * 0.56f;
        var side = (x - width / 2f) / focal;
        // The part ahead is 1, so distance means depth and not length along the ray; the
        // projection below relies on that.
        var way = new Vector2(side, 1);
        var eye = Math.Max(Sea, Ground(Vector2.Zero).Height) + Eye;
        var filled = 0;
        // Steps grow with distance, from 2 centimetres to 7 metres, because far land needs less
        // detail. That makes about 4340 steps at most.
        for (var distance = 12f; distance < far && filled < height; distance *= 1.0014f)
        {
            var place = way * distance;
            var (top, color) = Surface(place, distance);
            // In 2160 fine rows, ground 30 metres below the eye and 100 away lands at 1209.6 − 0.3
            // × 2268, row 529.
            var row = (int)(horizon + (top - eye) / distance * focal);
            if (row <= filled)
                continue;
            color = Vector3.Lerp(color, HazeAt(side), 1 - MathF.Exp(-distance / 1500));
            // A near hill may rise past the top of the picture, so the row is limited before
            // writing.
            for (row = Math.Min(row, height); filled < row; filled++)
                picture[x, filled] = color;
        }
        for (; filled < height; filled++)
            picture[x, filled] = SkyAt(side, (filled - horizon) / focal);
    }

    private (float Height, Vector3 Color) Surface(Vector2 place, float distance)
    {
        var (ground, slope, tint) = Ground(place);
        if (ground < Sea)
        {
            // Long bands of light towards the sun.
            var glitter = MathF.Pow(Noise(place * new Vector2(0.02f, 0.11f), 7), 3) * MathF.Exp(-MathF.Pow((place.X / place.Y - sun.X / sun.Z) * 4, 2));
            return (Sea, Vector3.Lerp(Rgb(skyTop), Rgb(skyLow), 0.2f + glitter * 1.3f));
        }
        // Beyond the foot of its cone Tree gives a negative height, which counts as open ground.
        if (distance > 60 && Tree(place) is var tree and > 0)
            return (ground + tree, Rgb(needles) * (0.75f + 0.06f * tree));
        var normal = new Vector3(-slope.X, 1, -slope.Y).Normalized();
        // Ground up to about 24 degrees steep is all grass, from 37 degrees all rock.
        var color = Vector3.Lerp(Rgb(rock), Rgb(grass), Math.Clamp((normal.Y - 0.8f) * 9, 0, 1)) * tint;
        return (ground, color * (new Vector3(0.42f, 0.47f, 0.58f) + new Vector3(1.5f, 1.05f, 0.65f) * Math.Max(0, Vector3.Dot(normal, sun))));
    }

    /// <summary>The ground is a grid of flat triangles, each with its own slope and a little of a colour of its own.</summary>
    private (float Height, Vector2 Slope, float Tint) Ground(Vector2 place)
    {
        var (x, z, part) = Split(place, cell, columns, rows);
        // The diagonal cuts the cell in two. The upper triangle is measured back from its far
        // corner, so a part of (0.8, 0.7) becomes (−0.2, −0.3); both triangles agree along the
        // diagonal.
        var upper = part.X + part.Y >= 1;
        var (a, right, ahead) = upper
            ? (heights[x + 1, z + 1], heights[x + 1, z + 1] - heights[x, z + 1], heights[x + 1, z + 1] - heights[x + 1, z])
            : (heights[x, z], heights[x + 1, z] - heights[x, z], heights[x, z + 1] - heights[x, z]);
        var from = upper ? part - Vector2.One : part;
        return (a + right * from.X + ahead * from.Y, new Vector2(right, ahead) / cell, 0.9f + 0.2f * Hash(x + (upper ? 0.5f : 0), z, 3));
    }

    /// <summary>A fir is a cone around the middle of its cell.</summary>
    private float Tree(Vector2 place)
    {
        var (x, z, part) = Split(place, treeCell, treeColumns, treeRows);
        var height = trees[x, z];
        // The foot has a radius of a fifth of the height: a fir of 10 metres is 5 high at 1 metre
        // from its middle and ends at 2.
        return height <= 0 ? 0 : height * (1 - Vector2.Distance(part, new Vector2(0.3f + 0.4f * Hash(x, z, 10), 0.3f + 0.4f * Hash(x, z, 13))) * treeCell / (height * 0.2f));
    }

    /// <summary>Woods with clearings, below the rocks and above the shore.</summary>
    private float Plant(Vector2 place)
    {
        var wood = Trees * 1.6f * Math.Clamp(Noise(place * 0.006f, 8) * 2.4f - 0.7f, 0, 1);
        // The cheap Hash comes first, so Hill runs only for cells that would get a tree.
        return Hash(place.X, place.Y, 9) < wood && Hill(place) is var ground && ground < 150 && ground > Sea + 2 ? 9 + 8 * Hash(place.X, place.Y, 11) : 0;
    }

    private float Hill(Vector2 place)
    {
        // Keeps the land low around the eye, at most about 1 metre high at the origin, and lets
        // mountains grow up to 2600 metres away.
        var away = Math.Clamp(place.Length() / 2600, 0, 1);
        var broad = Noise(place * 0.0011f, 1) * 210 * away + Noise(place * 0.0032f, 2) * 74 * (0.35f + away);
        // Noise of 0.5 becomes a crest of 1, and both 0 and 1 become 0, which draws ridges as
        // lines.
        var ridge = 1 - MathF.Abs(Noise(place * 0.0019f, 4) * 2 - 1);
        return broad + ridge * ridge * 260 * away * away + Noise(place * 0.013f, 5) * 9 - 34;
    }

    private Vector3 HazeAt(float side) => Vector3.Lerp(Rgb(haze), Rgb(skyLow), 0.7f * MathF.Exp(-MathF.Pow((side - sun.X / sun.Z) * 2.2f, 2)));

    private Vector3 SkyAt(float side, float up)
    {
        // At the horizon and below this is exactly HazeAt, the colour far land fades to, so no
        // seam shows.
        var color = Vector3.Lerp(HazeAt(side), Rgb(skyTop), 1 - MathF.Exp(-Math.Max(0, up) * 5));
        var fromSun = new Vector2(side - sun.X / sun.Z, up - sun.Y / sun.Z).Length();
        // The colours are mixed, not added: orange light added to a blue sky would be green.
        color = fromSun < 0.028f ? new Vector3(1, 0.93f, 0.74f) : Vector3.Lerp(color, new Vector3(1, 0.84f, 0.6f), 0.7f * MathF.Exp(-fromSun * 7));
        // Thin clouds, lit from below.
        var cloud = Math.Clamp(Noise(new Vector2(side * 2.2f + 3, up * 15), 12) * 2.3f - 1.25f, 0, 1) * Math.Clamp(up * 7, 0, 1);
        return Vector3.Lerp(color, Rgb(skyLow) * 1.04f, cloud * 0.55f);
    }

    private static Vector2 Corner(int x, int z, float size, int count) => new Vector2(x - count / 2, z) * size;

    private static (int X, int Z, Vector2 Part) Split(Vector2 place, float size, int width, int length)
    {
        // Undoes Corner; both must halve the count as whole numbers.
        var at = place / size + new Vector2(width / 2, 0);
        // Stops one cell before the end because Ground reads x + 1 and z + 1. Outside the grid the
        // part leaves 0 to 1, and the last triangle simply goes on.
        var (x, z) = (Math.Clamp((int)at.X, 0, width - 2), Math.Clamp((int)at.Y, 0, length - 2));
        return (x, z, new Vector2(at.X - x, at.Y - z));
    }

    /// <summary>Smooth random values, 0 to 1.</summary>
    private float Noise(Vector2 place, int layer)
    {
        var sum = 0f;
        for (var octave = 0; octave < 3; octave++)
        {
            var at = place * (1 << octave);
            var corner = new Vector2(MathF.Floor(at.X), MathF.Floor(at.Y));
            var part = at - corner;
            // Flattens the blend at the corners, so that no creases show between cells.
            part = part * part * (new Vector2(3) - 2 * part);
            var low = Maths.Lerp(Hash(corner.X, corner.Y, layer), Hash(corner.X + 1, corner.Y, layer), part.X);
            var high = Maths.Lerp(Hash(corner.X, corner.Y + 1, layer), Hash(corner.X + 1, corner.Y + 1, layer), part.X);
            sum += Maths.Lerp(low, high, part.Y) / (2 << octave);
        }
        // The weights are 1/2, 1/4 and 1/8, in sum 0.875; dividing by it brings the range back to
        // 0 to 1.
        return sum / 0.875f;
    }

    private float Hash(float x, float y, int layer)
    {
        // Coordinates count in eighths, so the half that Ground adds for an upper triangle gives
        // another value.
        var bits = (uint)(int)(x * 8) * 374761393u + (uint)(int)(y * 8) * 668265263u + (uint)(layer * 97 + seed) * 2246822519u;
        bits = (bits ^ bits >> 13) * 1274126177u;
        return ((bits ^ bits >> 16) & 0xffff) / 65535f;
    }

    private static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);
}

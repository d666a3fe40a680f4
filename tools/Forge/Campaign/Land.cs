using System.Globalization;
using System.Xml.Linq;

namespace Forge.Campaign;

/// <summary>
/// The land of the campaign as numbers: where its places lie, which roads join them, and how high each point is, counted in sawn layers.
/// Places and roads are those of the game itself, so that hills never stand in the way of a march.
/// </summary>
public sealed class Land
{
    public const int Layers = 17, Plain = 4;
    public const string Source = "content/prefabs/campaign/conquest.xml";
    private const float cell = 0.02f, plainHeight = Plain + 0.5f;

    public static readonly Vector2 Size = new(2.4f, 1.32f);

    /// <summary>Each hill: the place of its summit, its radius at the foot, and its layers above the plain.</summary>
    private static readonly (Vector2 Summit, float Radius, float Height)[] hills =
    [
        (new(-0.84f, 0.42f), 0.36f, 12.5f), (new(-0.42f, 0.05f), 0.31f, 11), (new(0.43f, -0.03f), 0.32f, 13), (new(0.80f, 0.42f), 0.36f, 14),
        (new(1.0f, -0.24f), 0.20f, 6), (new(0.0f, 0.60f), 0.16f, 3.5f), (new(-0.35f, 0.60f), 0.14f, 3), (new(0.35f, 0.60f), 0.14f, 3.5f),
    ];

    private static readonly Vector2[] coast = [new(-1.3f, -0.24f), new(-1, -0.25f), new(-0.75f, -0.30f), new(-0.5f, -0.42f), new(-0.2f, -0.47f), new(0.2f, -0.54f), new(0.5f, -0.46f), new(0.8f, -0.40f), new(1.3f, -0.52f)];

    public readonly Dictionary<string, Vector2> Places = [];
    public readonly List<(Vector2 From, Vector2 To)> Roads = [];

    public Land(string repository)
    {
        var conquest = XElement.Load(Path.Combine(repository, Source));
        foreach (var place in conquest.Elements("object").Where(place => place.Element("LevelClickable") is not null))
        {
            var numbers = place.Attribute("position")!.Value.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
            Places.Add(place.Attribute("name")!.Value, new Vector2(numbers[0], numbers[2]));
        }
        foreach (var road in conquest.Descendants("levelConnections").Elements("item"))
            Roads.Add((Places[road.Attribute("a")!.Value], Places[road.Attribute("b")!.Value]));
    }

    /// <summary>
    /// All that is seen of each layer from above, cell by cell. Outlines hold x, height and z; cuts are the parts of them where the layer
    /// was sawn off.
    /// </summary>
    public IEnumerable<(int Layer, List<Vector3> Outline, List<(Vector3 From, Vector3 To)> Cuts)> Pieces()
    {
        var (columns, rows) = ((int)MathF.Round(Size.X / cell), (int)MathF.Round(Size.Y / cell));
        var heights = new float[columns + 1, rows + 1];
        Parallel.For(0, columns + 1, x =>
        {
            for (var z = 0; z <= rows; z++)
                heights[x, z] = HeightAt(new Vector2(x, z) * cell - Size / 2);
        });
        for (var x = 0; x < columns; x++)
            for (var z = 0; z < rows; z++)
            {
                List<Vector3> corners = [Corner(x, z), Corner(x, z + 1), Corner(x + 1, z + 1), Corner(x + 1, z)];
                for (var layer = (int)corners.Min(corner => corner.Y); layer <= (int)corners.Max(corner => corner.Y); layer++)
                {
                    var whole = Cut(corners, layer, above: true);
                    if (whole.Count < 3)
                        continue;
                    var cuts = whole.Select((corner, i) => (corner, Next: whole[(i + 1) % whole.Count])).Where(edge => edge.corner.Y == layer && edge.Next.Y == layer).ToList();
                    yield return (layer, Cut(whole, layer + 1, above: false), cuts);
                }
            }

        Vector3 Corner(int x, int z) => new(x * cell - Size.X / 2, heights[x, z], z * cell - Size.Y / 2);
    }

    private static List<Vector3> Cut(List<Vector3> outline, float height, bool above)
    {
        var left = new List<Vector3>();
        for (var i = 0; i < outline.Count; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Count]);
            if (from.Y >= height == above)
                left.Add(from);
            if (from.Y >= height == to.Y >= height)
                continue;
            // Neighbouring cells meet in exactly the same point.
            var (low, high) = from.Y < to.Y ? (from, to) : (to, from);
            left.Add(Vector3.Lerp(low, high, (height - low.Y) / (high.Y - low.Y)) with { Y = height });
        }
        return left;
    }

    private float HeightAt(Vector2 at)
    {
        var shore = ShoreAt(at);
        if (shore < 0.075f)
            return Math.Clamp(3 + shore / (shore < 0 ? 0.055f : 0.05f), 0.2f, plainHeight);
        var road = Roads.Min(road => DistanceTo(at, road.From, road.To));
        var place = Places.Values.Min(place => Vector2.Distance(at, place)) - 0.08f;
        var edge = Size / 2 - Vector2.Abs(at);
        var room = Maths.SmoothStep(0, 1, (MathF.Min(road, place) - 0.035f) / 0.115f) * Maths.SmoothStep(0, 1, (shore - 0.06f) / 0.10f) * Maths.SmoothStep(0, 1, MathF.Min(edge.X, edge.Y) / 0.12f);
        var rough = (Noise.At(at.X * 6 + 40, at.Y * 6) - 0.5f) * 0.16f + (Noise.At(at.X * 17, at.Y * 17 + 9) - 0.5f) * 0.05f;
        var rise = hills.Max(hill => hill.Height * MathF.Pow(Math.Clamp(1 - (Vector2.Distance(at, hill.Summit) + rough) / hill.Radius, 0, 1), 0.9f));
        return Math.Min(plainHeight + rise * room, Layers - 0.1f);
    }

    /// <summary>Metres from the shore inland; below zero in the sea and in the river.</summary>
    private float ShoreAt(Vector2 at)
    {
        var next = Array.FindIndex(coast, point => point.X > at.X);
        var (a, b) = (coast[next - 1], coast[next]);
        var sea = at.Y - Maths.SmoothStep(a.Y, b.Y, (at.X - a.X) / (b.X - a.X));
        var river = DistanceTo(at, new(0.02f, -0.7f), new(-0.01f, 0.20f)) - 0.07f + (at.Y + 0.2f) * 0.04f;
        var shore = MathF.Min(sea + (Noise.At(at.X * 8, at.Y * 8 + 30) - 0.5f) * 0.09f, river + (Noise.At(at.X * 9, at.Y * 9 + 4) - 0.5f) * 0.035f);
        return MathF.Max(shore, 0.15f - Places.Values.Min(place => Vector2.Distance(at, place)));
    }

    private static float DistanceTo(Vector2 at, Vector2 from, Vector2 to)
    {
        var way = to - from;
        return Vector2.Distance(at, from + way * Math.Clamp(Vector2.Dot(at - from, way) / way.LengthSquared(), 0, 1));
    }
}

namespace Game;

/// <summary>
/// How high the ground lies in each kind of land, in metres above the water. Coasts, valleys and islands grow with the map. Hills keep
/// their size, so a large map has more of them. No land has a place from which everything is seen.
/// </summary>
internal static class Landforms
{
    /// <summary>Returns the function that gives the height of the ground at x and z for this kind of land.</summary>
    /// <param name="half">Metres from the middle of the map to its edge.</param>
    public static Func<float, float, float> HeightOf(Landform form, float half, int seed) => form switch
    {
        Landform.Coast => (x, z) => Coast(x, z, half, seed),
        Landform.Valley => (x, z) => Valley(x, z, half, seed),
        Landform.Islands => (x, z) => Islands(x, z, half, seed),
        Landform.Desert => (x, z) => Desert(x, z, half, seed),
        Landform.Highlands => (x, z) => Highlands(x, z, half, seed),
        _ => throw new ArgumentOutOfRangeException(nameof(form), form, "nobody says how high this land lies"),
    };

    /// <summary>
    /// The height of the ground on a coast: sea in the south with bays and headlands, hills behind the beach, mountains in the north.
    /// </summary>
    private static float Coast(float x, float z, float half, int seed)
    {
        var inland = z + half * (0.42f + 0.3f * Relief.Waves(x / half * 1.7f, 0.5f, 2, seed));
        if (inland < 0)
            return Shelf(-inland) + 0.4f * Relief.At(x / 30, z / 30, seed) * Relief.Step(0, 30, -inland);
        var hills = 24 * Relief.Step(0.05f, 0.6f, Relief.Waves(x / 150, z / 150, 3, seed + 1)) * Relief.Step(30, 140, inland);
        var mountains = Relief.Step(0.66f, 1.05f, z / half + 0.14f * Relief.Waves(x / 110, z / 110, 2, seed + 2)) * Tall(half) * (52 + 40 * Relief.Waves(x / 80, z / 80, 4, seed + 3));
        return 6 * (1 - MathF.Exp(-inland / 50)) + Rolling(x, z, 2.4f, seed) * Relief.Step(15, 110, inland) + hills + mountains;
    }

    /// <summary>The height of the ground in a valley: a river between two walls of rock, broad enough for a battle on either bank.</summary>
    private static float Valley(float x, float z, float half, int seed)
    {
        var away = MathF.Abs(x - half * 0.5f * Relief.Waves(z / half * 1.6f, 0.5f, 2, seed));
        var width = 9 + 22 * Relief.Step(0.1f, 0.6f, Relief.At(z / 130, 0.5f, seed + 1));
        var bank = away - width;
        if (bank < 0)
            return -2.4f * (1 - MathF.Exp(bank / 5));
        var walls = Relief.Step(0.6f, 1, MathF.Abs(x) / half + 0.16f * Relief.Waves(x / 120, z / 120, 2, seed + 2)) * Tall(half) * (64 + 46 * Relief.Waves(x / 85, z / 85, 4, seed + 3));
        var hills = 20 * Relief.Step(0.1f, 0.6f, Relief.Waves(x / 140, z / 140, 3, seed + 4)) * Relief.Step(25, 110, bank);
        return 4.5f * (1 - MathF.Exp(-bank / 18)) + Rolling(x, z, 2.2f, seed) * Relief.Step(10, 80, bank) + hills + walls;
    }

    /// <summary>
    /// The height of the ground on islands with broad beaches. The straits between them are shallow in places, where men wade and boats run
    /// aground.
    /// </summary>
    private static float Islands(float x, float z, float half, int seed)
    {
        var edge = new Vector2(x, z).Length() / half;
        var rise = 0.33f + 1.2f * Relief.Waves(x / half * 2.3f, z / half * 2.3f, 3, seed) - 1.3f * Relief.Step(0.7f, 1.02f, edge)
            + Island(-0.52f, -0.3f) + Island(0.52f, 0.3f) + Island(0, 0);
        if (rise < 0)
            return Shelf(-rise * half * 0.4f);
        return 2.6f * (1 - MathF.Exp(-rise * 14)) + 34 * Tall(half) * Relief.Step(0.22f, 1.15f, rise) + Rolling(x, z, 1.8f, seed) * Relief.Step(0.08f, 0.3f, rise);

        // Each side needs an island to start from.
        float Island(float atX, float atZ) => 0.55f * MathF.Exp(-(new Vector2(x, z) / half - new Vector2(atX, atZ)).LengthSquared() / 0.045f);
    }

    /// <summary>
    /// The height of the ground in a desert: flat tables of rock over sand, with an oasis between them. Where their walls are worn one can
    /// climb them.
    /// </summary>
    private static float Desert(float x, float z, float half, int seed)
    {
        var worn = 0.05f + 0.5f * Relief.Step(-0.05f, 0.45f, Relief.At(x / 85, z / 85, seed + 1));
        var rock = Relief.Waves(x / 165, z / 165, 2, seed) + 0.05f * Relief.Waves(x / 22, z / 22, 2, seed + 2);
        var tables = 19 * Relief.Step(0.14f, 0.14f + worn, rock) + 17 * Relief.Step(0.4f, 0.4f + worn * 0.7f, rock);
        var rim = 44 * Relief.Step(0.84f, 0.92f, MathF.Max(MathF.Abs(x), MathF.Abs(z)) / half + 0.1f * Relief.Waves(x / 90, z / 90, 3, seed + 3));
        var dunes = 3.2f * (1 - MathF.Abs(MathF.Sin((x * 0.8f + z * 0.6f) / 24 + 2.4f * Relief.At(x / 70, z / 70, seed + 4)))) * (1 - Relief.Step(0.05f, 0.2f, rock));
        var land = 5 + dunes + Rolling(x, z, 1.5f, seed) + tables + rim;
        var oasis = new Vector2(x - half * 0.3f * Relief.Value(1, 0, seed), z - half * 0.3f * Relief.Value(0, 1, seed)).Length() * (1 + 0.25f * Relief.At(x / 25, z / 25, seed + 5));
        return -2 + (land + 2) * Relief.Step(10, 62, oasis);
    }

    /// <summary>
    /// The height of the ground in high mountains: ridges under snow with passes between them, and a cold lake that everybody has to go
    /// around.
    /// </summary>
    private static float Highlands(float x, float z, float half, int seed)
    {
        var ridge = 1 - 2.2f * MathF.Abs(Relief.Waves(x / 230, z / 230, 2, seed));
        var passes = Relief.Step(-0.5f, 0.25f, Relief.At(x / 120, z / 120, seed + 1));
        var edge = Relief.Step(0.8f, 1.06f, MathF.Max(MathF.Abs(x), MathF.Abs(z)) / half + 0.12f * Relief.Waves(x / 100, z / 100, 2, seed + 2));
        var land = 5 + Rolling(x, z, 2.6f, seed) + 26 * Relief.Step(0.45f, 1.02f, ridge) * passes + edge * Tall(half) * (56 + 44 * Relief.Waves(x / 75, z / 75, 4, seed + 3));
        var lake = new Vector2(x - half * 0.2f * Relief.Value(2, 0, seed), z - half * 0.2f * Relief.Value(0, 2, seed)).Length() / half * (1 + 0.35f * Relief.Waves(x / 90, z / 90, 2, seed + 4));
        return -3.5f + (land + 3.5f) * Relief.Step(0.06f, 0.26f, lake);
    }

    /// <summary>
    /// How tall mountains are, as a share of their full height. On a small map they are lower, or they would leave no room between them.
    /// </summary>
    private static float Tall(float half) => MathF.Min(1, 0.1f + half / 560);

    /// <summary>Height of the ground under the sea, by its distance from the shore.</summary>
    private static float Shelf(float away) => -12 * (1 - MathF.Exp(-away / 60));

    private static float Rolling(float x, float z, float height, int seed) => height * (Relief.Waves(x / 60, z / 60, 3, seed + 9) + 0.6f);
}

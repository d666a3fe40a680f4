namespace Engine;

/// <summary>
/// A random number generator. All that changes the course of the game must use <see cref="Game"/>, whose seed makes a run repeatable; all
/// that is only seen or heard uses <see cref="Show"/>, so that a run without a window takes the same course. Each scene starts with new
/// generators, which depend only on the seed.
/// </summary>
public sealed class Dice(int seed)
{
    private ulong state = (ulong)seed * 0x9e3779b97f4a7c15 + 0x2545f4914f6cdd1d;

    public static Dice Game { get; private set; } = new(1);
    public static Dice Show { get; private set; } = new(2);
    private static Dice scenes = new(1);

    /// <summary>Sets the seed for the current scene and all later ones.</summary>
    public static void Seed(int seed)
    {
        scenes = new Dice(seed);
        SeedScene(seed);
    }

    public static void SeedScene(int seed) => (Game, Show) = (new Dice(seed), new Dice(~seed));

    internal static void BeginScene() => SeedScene((int)scenes.Next());

    /// <summary>A random number from 0 to 1, both included.</summary>
    public float Value => (Next() >> 40) / (float)((1 << 24) - 1);

    /// <summary>A random number between two others, both included.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A random whole number: the first is included, the second is not.</summary>
    public int Range(int from, int to) => to <= from ? from : from + (int)((Next() >> 32) * (ulong)((long)to - from) >> 32);

    public bool Chance(float probability) => Value < probability;

    public T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    /// <summary>A random point inside a ball with radius 1, evenly spread.</summary>
    public Vector3 InsideSphere
    {
        get
        {
            while (true)
            {
                var point = new Vector3(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
                if (point.LengthSquared() <= 1)
                    return point;
            }
        }
    }

    /// <summary>A random point on the surface of a ball with radius 1, evenly spread.</summary>
    public Vector3 OnSphere
    {
        get
        {
            var y = Range(-1f, 1f);
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            var r = MathF.Sqrt(1 - y * y);
            return new Vector3(r * cos, y, r * sin);
        }
    }

    private ulong Next()
    {
        // splitmix64: short, fast, the same on every machine
        var z = state += 0x9e3779b97f4a7c15;
        z = (z ^ z >> 30) * 0xbf58476d1ce4e5b9;
        z = (z ^ z >> 27) * 0x94d049bb133111eb;
        return z ^ z >> 31;
    }

    [ResetsStatics]
    private static void Reset() => Seed(1);
}

/*
 * Wears down a landscape's height array in place by following water drops downhill one after
 * another. Each drop starts at a random place, picks up earth where it runs fast and steep, and
 * lays it down where it slows or climbs. Later drops run over ground that earlier ones have
 * changed, and a final pass limits how far single samples stand out from their neighbours.
 */
namespace Engine;

/// <summary>Simulates erosion by rain: gullies are washed into the slopes and earth is deposited below them, which makes hills look old.</summary>
public static class Rain
{
    private const int steps = 48;
    private const float inertia = 0.08f, capacity = 5, erosion = 0.25f, deposition = 0.25f, drying = 0.03f;
    private const float sharpest = 0.5f;

    public static void Fall(Landscape land, int drops, int seed)
    {
        var dice = new Dice(seed);
        for (var i = 0; i < drops; i++)
            Run(land.Heights, land.Samples, dice.Range(2f, land.Size - 2), dice.Range(2f, land.Size - 2));
        Blunt(land.Heights, land.Samples);
    }

    /// <summary>
    /// Flattens single points that the drops leave standing a metre or more above the ground: a vehicle would sit over such a spike as if
    /// it were not there.
    /// </summary>
    private static void Blunt(float[] heights, int samples)
    {
        for (var z = 1; z < samples - 1; z++)
            for (var at = z * samples + 1; at < (z + 1) * samples - 1; at++)
            {
                var around = (heights[at - 1] + heights[at + 1] + heights[at - samples] + heights[at + samples]) / 4;
                // Works both ways: amid neighbours at 0, a sample at 3 becomes 0.5 and one at -3
                // becomes -0.5. Samples on the outer edge stay as they are.
                heights[at] = Math.Clamp(heights[at], around - sharpest, around + sharpest);
            }
    }

    private static void Run(float[] heights, int samples, float x, float z)
    {
        float directionX = 0, directionZ = 0, speed = 1, water = 1, load = 0;
        for (var step = 0; step < steps; step++)
        {
            int cellX = (int)x, cellZ = (int)z;
            float u = x - cellX, v = z - cellZ;
            var at = cellZ * samples + cellX;
            float a = heights[at], b = heights[at + 1], c = heights[at + samples], d = heights[at + samples + 1];
            var height = a * (1 - u) * (1 - v) + b * u * (1 - v) + c * (1 - u) * v + d * u * v;
            directionX = directionX * inertia - ((b - a) * (1 - v) + (d - c) * v) * (1 - inertia);
            directionZ = directionZ * inertia - ((c - a) * (1 - u) + (d - b) * u) * (1 - inertia);
            var length = MathF.Sqrt(directionX * directionX + directionZ * directionZ);
            // On level ground there is no direction to divide by below. Whatever the drop still
            // carries is lost when it ends.
            if (length < 1e-5f || height < -2)
                return;
            x += directionX / length;
            z += directionZ / length;
            // Keeps all four corners of the next cell inside the array.
            if (x < 1 || z < 1 || x >= samples - 2 || z >= samples - 2)
                return;
            var drop = HeightAt(heights, samples, x, z) - height;
            var most = MathF.Max(-drop, 0.01f) * speed * water * capacity;
            // Positive change deposits, negative digs. Climbing fills the hollow no higher than
            // the place ahead; digging never exceeds the descent. With drop -0.2, speed and water
            // 1 and no load, most is 1, so a quarter would be 0.25 but only 0.2 is dug.
            var change = drop > 0 ? MathF.Min(drop, load) : load > most ? (load - most) * deposition : -MathF.Min((most - load) * erosion, -drop);
            load -= change;
            // The corner shares are those of the place just left, and add up to 1.
            heights[at] += change * (1 - u) * (1 - v);
            heights[at + 1] += change * u * (1 - v);
            heights[at + samples] += change * (1 - u) * v;
            heights[at + samples + 1] += change * u * v;
            speed = MathF.Sqrt(MathF.Max(speed * speed - drop * 4, 0.01f));
            water *= 1 - drying;
        }
    }

    private static float HeightAt(float[] heights, int samples, float x, float z)
    {
        int cellX = (int)x, cellZ = (int)z;
        float u = x - cellX, v = z - cellZ;
        var at = cellZ * samples + cellX;
        return heights[at] * (1 - u) * (1 - v) + heights[at + 1] * u * (1 - v) + heights[at + samples] * (1 - u) * v + heights[at + samples + 1] * u * v;
    }
}

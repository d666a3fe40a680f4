namespace Engine;

/// <summary>Random values for places, for shaping land: a place always has the same value, and neighbours have similar ones.</summary>
public static class Relief
{
    /// <summary>The value at a place, −1 to 1. The hills and hollows that these values form are about 1 apart.</summary>
    public static float At(float x, float z, int seed = 0)
    {
        float fx = MathF.Floor(x), fz = MathF.Floor(z);
        int ix = (int)fx, iz = (int)fz;
        float u = Soft(x - fx), v = Soft(z - fz);
        return Mix(Mix(Value(ix, iz, seed), Value(ix + 1, iz, seed), u), Mix(Value(ix, iz + 1, seed), Value(ix + 1, iz + 1, seed), u), v);
    }

    /// <summary>The sum of several <see cref="At"/>, each with smaller hills and half as high as the one before.</summary>
    public static float Waves(float x, float z, int sizes, int seed = 0)
    {
        float sum = 0, height = 1, all = 0;
        for (var i = 0; i < sizes; i++, height /= 2)
        {
            sum += At(x, z, seed + i * 17) * height;
            all += height;
            // The grid is turned each time, so that it cannot be seen in the result.
            (x, z) = (x * 1.7f + z * 1.06f, z * 1.7f - x * 1.06f);
        }
        return sum / all;
    }

    public static float Value(int x, int z, int seed)
    {
        var h = (uint)(x * 374761393 + z * 668265263 + seed * 1274126177);
        h = (h ^ h >> 13) * 1274126177;
        h ^= h >> 16;
        return (h & 0xffffff) / (float)0x7fffff - 1;
    }

    /// <summary>Rises smoothly from 0 at the first value to 1 at the second.</summary>
    public static float Step(float from, float to, float value) => Soft(Math.Clamp((value - from) / (to - from), 0, 1));

    private static float Soft(float t) => t * t * (3 - 2 * t);
    private static float Mix(float a, float b, float t) => a + (b - a) * t;
}

namespace Forge.Levels;

/// <summary>What the ground is covered with, in the order of the terrain's layers; grass grows on the first three.</summary>
public enum Cover { Grass, Meadow, Forest, Earth, Field, Gravel, Sand, Rock, Cliff, Asphalt, Concrete }

/// <summary>
/// The ground of a level while it is shaped: heights, cover, and what is taken already. x and z are metres from the middle of the map,
/// heights are metres above the sea.
/// </summary>
public sealed class Landscape
{
    public const int Size = 1024, Half = Size / 2, Samples = Size + 1;
    public static readonly int Covers = Enum.GetValues<Cover>().Length;

    public readonly float[] Heights = new float[Samples * Samples];
    private readonly float[][] cover = [.. Enumerable.Range(0, Covers).Select(_ => new float[Size * Size])];
    private readonly bool[] taken = new bool[Size * Size];

    public ReadOnlySpan<float> CoverOf(int layer) => cover[layer];

    /// <summary>The height of the drawn triangle at a place.</summary>
    public float HeightAt(float x, float z)
    {
        x = Math.Clamp(x + Half, 0, Size - 0.001f);
        z = Math.Clamp(z + Half, 0, Size - 0.001f);
        int cellX = (int)x, cellZ = (int)z;
        float u = x - cellX, v = z - cellZ;
        var i = cellZ * Samples + cellX;
        float a = Heights[i], d = Heights[i + Samples + 1];
        return u >= v ? a + (Heights[i + 1] - a) * u + (d - Heights[i + 1]) * v : a + (d - Heights[i + Samples]) * u + (Heights[i + Samples] - a) * v;
    }

    /// <summary>Metres of rise over a metre.</summary>
    public float SteepnessAt(float x, float z, float reach = 1.5f) => new Vector2(
        HeightAt(x + reach, z) - HeightAt(x - reach, z), HeightAt(x, z + reach) - HeightAt(x, z - reach)).Length() / (2 * reach);

    /// <summary>Gives each sample of a part of the map a new height.</summary>
    public void Shape(float x, float z, float reach, Func<float, float, float, float> heightAt)
    {
        var (fromX, toX) = Range(x, reach, Samples);
        var (fromZ, toZ) = Range(z, reach, Samples);
        for (var j = fromZ; j < toZ; j++)
            for (var i = fromX; i < toX; i++)
                Heights[j * Samples + i] = heightAt(i - Half, j - Half, Heights[j * Samples + i]);
    }

    /// <summary>Digs a bed along a way, never deeper than a boat needs.</summary>
    /// <param name="half">From the middle to the foot of the banks.</param>
    public void Carve(Way way, float half, float bank, float depth)
    {
        const float deepest = -1.9f;
        var near = way.Near(half + bank);
        Shape(0, 0, Half, (x, z, old) =>
        {
            if (!near.TryGetValue(((int)x, (int)z), out var at))
                return old;
            var bed = MathF.Max(old - depth, deepest);
            return MathF.Min(old, bed + (old - bed) * Noise.Step(half, half + bank, at.Distance));
        });
    }

    /// <summary>Lays a cover over what is there.</summary>
    /// <param name="weight">0 to 1 at each place.</param>
    public void Paint(Cover with, float x, float z, float reach, Func<float, float, float> weight)
    {
        var (fromX, toX) = Range(x, reach, Size);
        var (fromZ, toZ) = Range(z, reach, Size);
        for (var j = fromZ; j < toZ; j++)
            for (var i = fromX; i < toX; i++)
                if (weight(i - Half + 0.5f, j - Half + 0.5f) is var w and > 0)
                    Lay(with, j * Size + i, Math.Min(w, 1));
    }

    /// <summary>Marks a place on which nothing else shall stand or grow.</summary>
    public void Take(float x, float z, float radius) => Visit(x, z, radius, at => taken[at] = true);

    /// <summary>How much of a place is covered with what feet, wheels and men have made of it.</summary>
    public float PavedAt(float x, float z)
    {
        var cell = Math.Clamp((int)(z + Half), 0, Size - 1) * Size + Math.Clamp((int)(x + Half), 0, Size - 1);
        return cover[(int)Cover.Concrete][cell] + cover[(int)Cover.Asphalt][cell] + cover[(int)Cover.Gravel][cell] + cover[(int)Cover.Earth][cell];
    }

    public bool IsFree(float x, float z, float radius)
    {
        var free = true;
        Visit(x, z, radius, at => free &= !taken[at]);
        return free;
    }

    private void Lay(Cover with, int cell, float weight)
    {
        for (var layer = 0; layer < Covers; layer++)
            cover[layer][cell] *= 1 - weight;
        cover[(int)with][cell] += weight;
    }

    private static void Visit(float x, float z, float radius, Action<int> cell)
    {
        var (fromX, toX) = Range(x, radius, Size);
        var (fromZ, toZ) = Range(z, radius, Size);
        for (var j = fromZ; j < toZ; j++)
            for (var i = fromX; i < toX; i++)
                if (new Vector2(i - Half + 0.5f - x, j - Half + 0.5f - z).Length() <= radius + 0.5f)
                    cell(j * Size + i);
    }

    private static (int From, int To) Range(float center, float reach, int count) =>
        (Math.Clamp((int)MathF.Floor(center + Half - reach), 0, count), Math.Clamp((int)MathF.Ceiling(center + Half + reach) + 1, 0, count));
}

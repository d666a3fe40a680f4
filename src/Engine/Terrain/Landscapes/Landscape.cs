namespace Engine;

/// <summary>
/// A piece of land while a program shapes it: its heights, its surfaces, and which places are taken. There is a height for each metre. x
/// and z are metres from the middle of the map, heights are metres above the water.
/// </summary>
/// <param name="size">Metres along each side.</param>
/// <param name="covers">Number of surfaces, such as grass and rock, that can be painted.</param>
public sealed partial class Landscape(int size, int covers)
{
    public readonly int Size = size, Half = size / 2, Samples = size + 1;
    public readonly float[] Heights = new float[(size + 1) * (size + 1)];
    private readonly float[]?[] cover = new float[covers][];
    private readonly bool[] taken = new bool[size * size];

    /// <summary>How much of a surface is seen in each cell, 0 to 1; cells along x, then along z.</summary>
    public ReadOnlySpan<float> CoverOf(int layer) => Weights(layer);

    /// <summary>Height of the ground at a place, exactly as it is drawn.</summary>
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

    /// <summary>How many metres the ground rises over one metre.</summary>
    public float SteepnessAt(float x, float z, float reach = 1.5f) => new Vector2(
        HeightAt(x + reach, z) - HeightAt(x - reach, z), HeightAt(x, z + reach) - HeightAt(x, z - reach)).Length() / (2 * reach);

    /// <summary>Gives each point in a part of the map a new height.</summary>
    /// <param name="heightAt">Gets a place and its old height, and returns the new one. It is called on several threads, so it must change nothing.</param>
    public void Shape(float x, float z, float reach, Func<float, float, float, float> heightAt)
    {
        var (fromX, toX) = Range(x, reach, Samples);
        var (fromZ, toZ) = Range(z, reach, Samples);
        Parallel.For(fromZ, toZ, j =>
        {
            for (var i = fromX; i < toX; i++)
                Heights[j * Samples + i] = heightAt(i - Half, j - Half, Heights[j * Samples + i]);
        });
    }

    /// <summary>Makes a round place level, with a soft slope to the ground around it.</summary>
    public void Level(float x, float z, float radius, float soft, float height) => Shape(x, z, radius + soft, (atX, atZ, old) =>
        old + (height - old) * (1 - Relief.Step(radius, radius + soft, new Vector2(atX - x, atZ - z).Length())));

    /// <summary>
    /// Digs the bed of a river or creek along a line. It never digs deeper than 1.9 m below the water, which is enough for boats.
    /// </summary>
    /// <param name="half">Metres from the middle of the bed to the foot of its banks.</param>
    public void Carve(Way way, float half, float bank, float depth)
    {
        const float deepest = -1.9f;
        var near = way.Near(half + bank);
        Shape(0, 0, Half, (x, z, old) =>
        {
            if (!near.TryGetValue(((int)x, (int)z), out var at))
                return old;
            var bed = MathF.Max(old - depth, deepest);
            return MathF.Min(old, bed + (old - bed) * Relief.Step(half, half + bank, at.Distance));
        });
    }

    /// <summary>Builds a road that follows the land in gentle slopes and cuts into it where it must.</summary>
    /// <param name="lowest">Metres above the water below which the road never goes.</param>
    public void Road(Way way, float width, int surface, float lowest = 0.8f)
    {
        const float shoulder = 7;
        const int smoothing = 24;
        var profile = way.Points.ConvertAll(point => HeightAt(point.X, point.Y));
        for (var pass = 0; pass < 3; pass++)
            profile = [.. profile.Select((_, i) => Average(profile, i, smoothing))];
        var near = way.Near(width / 2 + shoulder);
        Shape(0, 0, Half, (x, z, old) => near.TryGetValue(((int)x, (int)z), out var at)
            ? old + (MathF.Max(profile[at.Point], lowest) - old) * (1 - Relief.Step(width / 2 + 0.5f, width / 2 + shoulder, at.Distance)) : old);
        Paint(surface, 0, 0, Half, (x, z) => near.TryGetValue(((int)MathF.Floor(x), (int)MathF.Floor(z)), out var at)
            ? 1 - Relief.Step(width / 2 - 0.5f, width / 2 + 1, at.Distance + Relief.At(x / 3, z / 3) * 0.5f) : 0);
        foreach (var point in way.Points)
            Take(point.X, point.Y, width / 2 + 0.5f);

        static float Average(List<float> values, int middle, int reach)
        {
            // The ends keep their height, as other roads join them there.
            reach = Math.Min(reach, Math.Min(middle, values.Count - 1 - middle));
            var sum = 0f;
            for (var i = middle - reach; i <= middle + reach; i++)
                sum += values[i];
            return sum / (2 * reach + 1);
        }
    }

    /// <summary>Paints a surface over those that are there.</summary>
    /// <param name="weight">Gets a place and returns how much of it is painted, 0 to 1. It is called on several threads, so it must change nothing.</param>
    public void Paint(int surface, float x, float z, float reach, Func<float, float, float> weight)
    {
        var (fromX, toX) = Range(x, reach, Size);
        var (fromZ, toZ) = Range(z, reach, Size);
        var on = Weights(surface);
        Parallel.For(fromZ, toZ, j =>
        {
            for (var i = fromX; i < toX; i++)
                if (weight(i - Half + 0.5f, j - Half + 0.5f) is var w and > 0)
                    Lay(on, j * Size + i, Math.Min(w, 1));
        });
    }

    /// <summary>Marks a place as taken: nothing else will stand or grow there.</summary>
    public void Take(float x, float z, float radius) => Visit(x, z, radius, at => taken[at] = true);

    /// <summary>Number of the cell at a place, in the lists that <see cref="CoverOf"/> gives.</summary>
    public int CellAt(float x, float z) => Math.Clamp((int)(z + Half), 0, Size - 1) * Size + Math.Clamp((int)(x + Half), 0, Size - 1);

    public bool IsFree(float x, float z, float radius)
    {
        var free = true;
        Visit(x, z, radius, at => free &= !taken[at]);
        return free;
    }

    /// <summary>The weights of a surface. They are made when it is first painted: a large map has no memory to spare for surfaces that nobody uses.</summary>
    private float[] Weights(int surface) => cover[surface] ??= new float[Size * Size];

    private void Lay(float[] on, int cell, float weight)
    {
        foreach (var layer in cover)
            if (layer is not null)
                layer[cell] *= 1 - weight;
        on[cell] += weight;
    }

    private void Visit(float x, float z, float radius, Action<int> cell)
    {
        var (fromX, toX) = Range(x, radius, Size);
        var (fromZ, toZ) = Range(z, radius, Size);
        for (var j = fromZ; j < toZ; j++)
            for (var i = fromX; i < toX; i++)
                if (new Vector2(i - Half + 0.5f - x, j - Half + 0.5f - z).Length() <= radius + 0.5f)
                    cell(j * Size + i);
    }

    private (int From, int To) Range(float center, float reach, int count) =>
        (Math.Clamp((int)MathF.Floor(center + Half - reach), 0, count), Math.Clamp((int)MathF.Ceiling(center + Half + reach) + 1, 0, count));
}

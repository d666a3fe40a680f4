namespace Forge.Levels;

public sealed partial class LevelMap
{
    /// <summary>A road follows the land in gentle slopes and cuts into it where it must.</summary>
    public Way Road(float width, Cover cover, params ReadOnlySpan<(float X, float Z)> through)
    {
        const float shoulder = 7, smoothing = 24;
        var way = new Way(through);
        var profile = way.Points.ConvertAll(point => Land.HeightAt(point.X, point.Y));
        for (var pass = 0; pass < 3; pass++)
            profile = [.. profile.Select((_, i) => Average(profile, i, (int)smoothing))];
        var near = way.Near(width / 2 + shoulder);
        Land.Shape(0, 0, Landscape.Half, (x, z, old) => near.TryGetValue(((int)x, (int)z), out var at)
            ? old + (MathF.Max(profile[at.Point], 0.8f) - old) * (1 - Noise.Step(width / 2 + 0.5f, width / 2 + shoulder, at.Distance)) : old);
        Land.Paint(cover, 0, 0, Landscape.Half, (x, z) => near.TryGetValue(((int)MathF.Floor(x), (int)MathF.Floor(z)), out var at)
            ? 1 - Noise.Step(width / 2 - 0.5f, width / 2 + 1, at.Distance + Noise.At(x / 3, z / 3) * 0.5f) : 0);
        foreach (var point in way.Points)
            Land.Take(point.X, point.Y, width / 2 + 0.5f);
        return way;

        static float Average(List<float> values, int middle, int reach)
        {
            // The ends stay where they join others.
            reach = Math.Min(reach, Math.Min(middle, values.Count - 1 - middle));
            var sum = 0f;
            for (var i = middle - reach; i <= middle + reach; i++)
                sum += values[i];
            return sum / (2 * reach + 1);
        }
    }

    /// <summary>The cover that nature gives by height and slope.</summary>
    public void PaintNature(Func<float, float, float> forest)
    {
        Land.Paint(Cover.Grass, 0, 0, Landscape.Half, (_, _) => 1);
        Land.Paint(Cover.Meadow, 0, 0, Landscape.Half, (x, z) => Noise.Step(-0.1f, 0.35f, Noise.Waves(x / 70, z / 70, 2, 5)));
        Land.Paint(Cover.Forest, 0, 0, Landscape.Half, (x, z) => Noise.Step(0.15f, 0.5f, forest(x, z)));
        Land.Paint(Cover.Earth, 0, 0, Landscape.Half, (x, z) => 0.8f * Noise.Step(0.34f, 0.52f, Land.SteepnessAt(x, z) + 0.1f * Noise.At(x / 9, z / 9)));
        Land.Paint(Cover.Rock, 0, 0, Landscape.Half, (x, z) => Noise.Step(0.52f, 0.72f, Land.SteepnessAt(x, z) + 0.12f * Noise.At(x / 12, z / 12, 3)));
        Land.Paint(Cover.Cliff, 0, 0, Landscape.Half, (x, z) => Noise.Step(0.95f, 1.3f, Land.SteepnessAt(x, z)));
        Land.Paint(Cover.Sand, 0, 0, Landscape.Half, (x, z) => (1 - Noise.Step(1.3f, 2.4f, Land.HeightAt(x, z) + Noise.At(x / 14, z / 14, 9) * 0.7f)) * (1 - Noise.Step(0.5f, 0.8f, Land.SteepnessAt(x, z))));
    }

    /// <summary>Sows things over the map, <paramref name="spacing"/> metres apart where the density is 1.</summary>
    public void Sow(float spacing, float room, Func<float, float, float> density, params IReadOnlyList<string> assets)
    {
        for (var gridZ = -Landscape.Half + spacing; gridZ < Landscape.Half - spacing; gridZ += spacing)
            for (var gridX = -Landscape.Half + spacing; gridX < Landscape.Half - spacing; gridX += spacing)
            {
                var (x, z) = (gridX + Dice.Range(-0.45f, 0.45f) * spacing, gridZ + Dice.Range(-0.45f, 0.45f) * spacing);
                var (chance, kind, yaw, scale) = (Dice.Value, Dice.Pick(assets), Dice.Range(0f, 360f), Dice.Range(0.8f, 1.25f));
                if (Land.HeightAt(x, z) < 0.9f || chance > density(x, z) || !Land.IsFree(x, z, room) || Land.PavedAt(x, z) > 0.3f)
                    continue;
                // On a slope the lower side of a stone would hang in the air.
                var sunk = kind.StartsWith("rock-", StringComparison.Ordinal) ? 0.1f + Land.SteepnessAt(x, z, 2) * room * 0.8f : 0.08f;
                Put(kind, new(x, z), new(0, yaw, 0), -sunk * scale, scale, onGround: true);
                Land.Take(x, z, room * 0.8f);
            }
    }

    /// <summary>Trees of the open land stand together in small groves, with a lone one here and there.</summary>
    public void Groves(Func<float, float, bool> where, params IReadOnlyList<string> assets)
    {
        Sow(8.5f, 2.2f, (x, z) => where(x, z) ? 0.8f * Noise.Step(0.30f, 0.45f, Noise.Waves(x / 32, z / 32, 2, seed + 91)) : 0, assets);
        Sow(30, 2.5f, (x, z) => where(x, z) ? 0.3f : 0, assets);
    }

    /// <summary>Something to throw oneself behind, every ten metres on both sides of a way that men must take.</summary>
    public void CoverAlong(Way way, float from, float to, params IReadOnlyList<string> assets)
    {
        for (var metres = from; metres < to; metres += Dice.Range(7f, 10f))
        {
            var (place, yaw) = way.At(metres);
            foreach (var side in new[] { -1, 1 })
            {
                // A wall is four metres long and may lie across: its end stays off the road.
                var spot = place + Site.Turned(new(side * Dice.Range(5.8f, 9f), Dice.Range(-2f, 2f)), yaw);
                if (Land.HeightAt(spot.X, spot.Y) > 0.6f && Land.SteepnessAt(spot.X, spot.Y) < 0.5f && Land.IsFree(spot.X, spot.Y, 1.6f))
                    At(spot.X, spot.Y, yaw + 90 + Dice.Range(-25f, 25f)).Put(Dice.Pick(assets), room: 1.8f);
            }
        }
    }

    /// <summary>
    /// Divides open land into fields: some are ploughed, and between them stand walls, hedges and rows of trees, each with a gap. Men who
    /// cross find something to hide behind, and nobody looks over more than two of them.
    /// </summary>
    public void Fields(float size, Func<float, float, bool> where)
    {
        var borders = new Dictionary<(int, int, int, int), List<Vector2>>();
        for (var z = -330f; z < 330; z++)
            for (var x = -330f; x < 330; x++)
                if (where(x, z))
                {
                    var (first, second, between) = NearestTwo(new(x, z), size);
                    if (between > 1 || first == second)
                        continue;
                    var key = first.CompareTo(second) < 0 ? (first.X, first.Z, second.X, second.Z) : (second.X, second.Z, first.X, first.Z);
                    if (!borders.TryGetValue(key, out var line))
                        borders[key] = line = [];
                    line.Add(new(x, z));
                }
        Land.Paint(Cover.Field, 0, 0, 330, (x, z) => where(x, z) && Land.IsFree(x, z, 0.5f) && Land.PavedAt(x, z) < 0.2f && NearestTwo(new(x, z), size) is var (cell, _, edge) && edge > 4 && Noise.Value(cell.X, cell.Z, seed) > 0.35f ? 0.9f : 0);
        foreach (var (key, line) in borders)
            Border(line, Middle(key.Item3, key.Item4, size) - Middle(key.Item1, key.Item2, size), (int)((Noise.Value(key.Item1 + key.Item3, key.Item2 + key.Item4, seed + 3) + 1) * 2.99f));
    }

    private void Border(List<Vector2> line, Vector2 across, int kind)
    {
        var along = Vector2.Normalize(new(across.Y, -across.X));
        var yaw = MathF.Atan2(along.X, along.Y) * Maths.RadiansToDegrees;
        var (from, to) = (line.Min(point => Vector2.Dot(point, along)), line.Max(point => Vector2.Dot(point, along)));
        var foot = line[0] - along * Vector2.Dot(line[0], along);
        var (asset, step) = kind switch { 0 => ("", 1f), 1 => ("wall-low", 4.05f), 2 => ("wall-middle", 4.05f), 3 => ("bush-wide", 1.7f), 4 => ("fence", 3), _ => ("tree-poplar", 8) };
        var gap = (from + to) / 2 + Dice.Range(-6f, 6f);
        for (var t = from + step / 2; t <= to - step / 2 && asset.Length > 0; t += step)
        {
            var place = foot + along * t;
            if (MathF.Abs(t - gap) > 4 && line.Exists(point => Vector2.DistanceSquared(point, place) < 4) && Land.IsFree(place.X, place.Y, 1.2f) && Land.PavedAt(place.X, place.Y) < 0.3f && Land.SteepnessAt(place.X, place.Y) < 0.4f)
                At(place.X, place.Y, yaw).Put(kind == 3 && Dice.Chance(0.4f) ? "bush-round" : asset, scale: kind is 3 or 5 ? Dice.Range(0.9f, 1.35f) : 1, room: 0.4f);
        }
    }

    private static Vector2 Middle(int x, int z, float size) => new Vector2(x + 0.5f + 0.36f * Noise.Value(x, z, 51), z + 0.5f + 0.36f * Noise.Value(x, z, 52)) * size;

    private static ((int X, int Z) First, (int X, int Z) Second, float Between) NearestTwo(Vector2 place, float size)
    {
        var (first, second) = (default((int, int)), default((int, int)));
        float near = float.MaxValue, next = float.MaxValue;
        int cellX = (int)MathF.Floor(place.X / size), cellZ = (int)MathF.Floor(place.Y / size);
        for (var z = cellZ - 1; z <= cellZ + 1; z++)
            for (var x = cellX - 1; x <= cellX + 1; x++)
            {
                var away = Vector2.Distance(place, Middle(x, z, size));
                if (away < near)
                    (second, next, first, near) = (first, near, (x, z), away);
                else if (away < next)
                    (second, next) = ((x, z), away);
            }
        return (first, second, next - near);
    }
}

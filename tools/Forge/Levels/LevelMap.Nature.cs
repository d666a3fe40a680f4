/*
 * Lays roads, ground covers, plants, walls and fields on a level while it is built. Slopes, free
 * ground and paving are asked of Land, and things are handed to Put or to a Site. Roads must be
 * laid before anything is sown or fenced, because Sow and Fields leave out ground that is already
 * paved. Chance comes partly from noise and partly from the level's one Dice, so changing the
 * order of calls that draw from Dice changes what is built after them.
 */
namespace Forge.Levels;

/// <summary>Roads, fields and woods.</summary>
public sealed partial class LevelMap
{
    /// <summary>
    /// The returned way can be handed on to Kerb and CoverAlong, which measure their metres along
    /// it.
    /// </summary>
    public Way Road(float width, Cover cover, params ReadOnlySpan<(float X, float Z)> through)
    {
        var way = new Way(through);
        Land.Road(way, width, (int)cover);
        Roads.Add(way);
        return way;
    }

    /// <summary>Covers the ground as nature does, by height and slope.</summary>
    public void PaintNature(Func<float, float, float> forest)
    {
        Land.Paint(Cover.Grass, 0, 0, Land.Half, (_, _) => 1);
        Land.Paint(Cover.Meadow, 0, 0, Land.Half, (x, z) => Relief.Step(-0.1f, 0.35f, Relief.Waves(x / 70, z / 70, 2, 5)));
        Land.Paint(Cover.Forest, 0, 0, Land.Half, (x, z) => Relief.Step(0.15f, 0.5f, forest(x, z)));
        // Earth comes in between steepness 0.34 and 0.52, rock between 0.52 and 0.72, cliff from
        // 0.95. Noise added to the steepness of earth and rock keeps their edges from following
        // the slope exactly.
        Land.Paint(Cover.Earth, 0, 0, Land.Half, (x, z) => 0.8f * Relief.Step(0.34f, 0.52f, Land.SteepnessAt(x, z) + 0.1f * Relief.At(x / 9, z / 9)));
        Land.Paint(Cover.Rock, 0, 0, Land.Half, (x, z) => Relief.Step(0.52f, 0.72f, Land.SteepnessAt(x, z) + 0.12f * Relief.At(x / 12, z / 12, 3)));
        Land.Paint(Cover.Cliff, 0, 0, Land.Half, (x, z) => Relief.Step(0.95f, 1.3f, Land.SteepnessAt(x, z)));
        // Sand needs low and gentle ground at once: either factor at 0 removes it. Heights count
        // from the sea, so it fades out between 1.3 and 2.4 metres above the water, shifted by
        // noise.
        Land.Paint(Cover.Sand, 0, 0, Land.Half, (x, z) => (1 - Relief.Step(1.3f, 2.4f, Land.HeightAt(x, z) + Relief.At(x / 14, z / 14, 9) * 0.7f)) * (1 - Relief.Step(0.5f, 0.8f, Land.SteepnessAt(x, z))));
    }

    /// <summary>Sows things over the map, <paramref name="spacing"/> metres apart where the density is 1.</summary>
    public void Sow(float spacing, float room, Func<float, float, float> density, params IReadOnlyList<string> assets) => Sow(spacing, room, 1, density, assets);

    private void Sow(float spacing, float room, float size, Func<float, float, float> density, IReadOnlyList<string> assets)
    {
        // Paved ground gets density -1 whatever the caller asks for. The depth becomes a negative
        // lift, to which Finish adds the ground's height; a lift other than 0 also keeps the plant
        // from being tilted to the slope.
        foreach (var (kind, place, yaw, scale, sunk) in Land.Sow(Dice, spacing, room, (x, z) => Land.PavedAt(x, z) > 0.3f ? -1 : density(x, z), assets))
            Put(kind, place, new(0, yaw, 0), -sunk, scale * size, onGround: true);
    }

    /// <summary>Plants woods of tall trees whose crowns touch. Pines stand with pines.</summary>
    public void Woods(Func<float, float, float> density, params IReadOnlyList<string> leafy)
    {
        // The two shares add up to the asked density, so pines and leafy trees split the wood
        // instead of doubling it. Size only scales the tree after its place is chosen; the spacing
        // does not grow with it.
        Sow(7.4f, 2.2f, 1.65f, (x, z) => density(x, z) * Pines(x, z), ["tree-pine"]);
        Sow(7.5f, 2.2f, 1.35f, (x, z) => density(x, z) * (1 - Pines(x, z)), leafy);

        float Pines(float x, float z) => Relief.Step(-0.3f, -0.1f, Relief.Waves(x / 70, z / 70, 2, seed + 60));
    }

    /// <summary>Plants trees on open land, in small groves with a lone one here and there.</summary>
    public void Groves(Func<float, float, bool> where, params IReadOnlyList<string> assets)
    {
        // Groves stand where the waves rise above 0.30, and are at their densest from 0.45 on. The
        // second sowing ignores the waves and gives the lone trees.
        Sow(8.5f, 2.2f, (x, z) => where(x, z) ? 0.8f * Relief.Step(0.30f, 0.45f, Relief.Waves(x / 32, z / 32, 2, seed + 91)) : 0, assets);
        Sow(30, 2.5f, (x, z) => where(x, z) ? 0.3f : 0, assets);
    }

    /// <summary>Lays kerb stones along both sides of a street, but not where it meets another.</summary>
    public void Kerb(Way street, float width, float from, float to)
    {
        for (var metres = from; metres < to; metres += 2)
            foreach (var side in new[] { -1, 1 })
            {
                var (middle, yaw) = street.At(metres);
                // For a street 6 metres wide the stone lies 3 metres from the middle and the
                // ground is tested at 4.8. Gravel there means another street, so crossing streets
                // must be laid before their kerbs.
                var (place, beyond) = (middle + Site.Turned(new(side * width / 2, 0), yaw), middle + Site.Turned(new(side * (width / 2 + 1.8f), 0), yaw));
                if (Land.CoverOf((int)Cover.Gravel)[Land.CellAt(beyond.X, beyond.Y)] < 0.3f)
                    Put("kerb", place, new(0, yaw, 0), 0, 1, onGround: true);
            }
    }

    /// <summary>Puts cover every ten metres on both sides of a road that men must take.</summary>
    public void CoverAlong(Way way, float from, float to, params IReadOnlyList<string> assets)
    {
        // The step is drawn anew each time. A spot that is too low, steep or taken is skipped, not
        // tried again.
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
        // Points along each border, one metre apart, under the pair of cells that it parts.
        var borders = new Dictionary<(int, int, int, int), List<Vector2>>();
        for (var z = -330f; z < 330; z++)
            for (var x = -330f; x < 330; x++)
                if (where(x, z))
                {
                    var (first, second, between) = NearestTwo(new(x, z), size);
                    // A point belongs to a border when its two nearest middles are almost equally
                    // far, within one metre.
                    if (between > 1 || first == second)
                        continue;
                    // The smaller cell comes first, so both sides of a border share one list: (2,
                    // 1) with (1, 1) gives (1, 1, 2, 1) either way round.
                    var key = first.CompareTo(second) < 0 ? (first.X, first.Z, second.X, second.Z) : (second.X, second.Z, first.X, first.Z);
                    if (!borders.TryGetValue(key, out var line))
                        borders[key] = line = [];
                    line.Add(new(x, z));
                }
        // The noise is read once per cell, so a field is ploughed as a whole or not at all. The
        // plough stays clear of the borders.
        Land.Paint(Cover.Field, 0, 0, 330, (x, z) => where(x, z) && Land.IsFree(x, z, 0.5f) && Land.PavedAt(x, z) < 0.2f && NearestTwo(new(x, z), size) is var (cell, _, edge) && edge > 4 && Relief.Value(cell.X, cell.Z, seed) > 0.35f ? 0.9f : 0);
        // Noise from -1 to 1 becomes a kind from 0 to 5: 0 gives 2.99, cut to 2. It hangs on the
        // cells and the seed, not on Dice.
        foreach (var (key, line) in borders)
            Border(line, Middle(key.Item3, key.Item4, size) - Middle(key.Item1, key.Item2, size), (int)((Relief.Value(key.Item1 + key.Item3, key.Item2 + key.Item4, seed + 3) + 1) * 2.99f));
    }

    private void Border(List<Vector2> line, Vector2 across, int kind)
    {
        var along = Vector2.Normalize(new(across.Y, -across.X));
        var yaw = MathF.Atan2(along.X, along.Y) * Maths.RadiansToDegrees;
        var (from, to) = (line.Min(point => Vector2.Dot(point, along)), line.Max(point => Vector2.Dot(point, along)));
        // The point of the border's line where t is 0. With along (1, 0) and a first point (12, 7)
        // it is (0, 7), and t = 12 leads back to (12, 7).
        var foot = line[0] - along * Vector2.Dot(line[0], along);
        // Kind 0 has no asset and leaves the border open. The step is the distance between the
        // middles of two pieces.
        var (asset, step) = kind switch { 0 => ("", 1f), 1 => ("wall-low", 4.05f), 2 => ("wall-middle", 4.05f), 3 => ("bush-wide", 1.7f), 4 => ("fence", 3), _ => ("tree-poplar", 8) };
        var gap = (from + to) / 2 + Dice.Range(-6f, 6f);
        // Pieces start and end half a step inside the border. From 0 to 20 with step 4.05 they
        // stand at 2.025, 6.075, 10.125 and 14.175.
        for (var t = from + step / 2; t <= to - step / 2 && asset.Length > 0; t += step)
        {
            var place = foot + along * t;
            // The straight line may cross ground where no border was found, so a piece needs a
            // border point within two metres.
            if (MathF.Abs(t - gap) > 4 && line.Exists(point => Vector2.DistanceSquared(point, place) < 4) && Land.IsFree(place.X, place.Y, 1.2f) && Land.PavedAt(place.X, place.Y) < 0.3f && Land.SteepnessAt(place.X, place.Y) < 0.4f)
                At(place.X, place.Y, yaw).Put(kind == 3 && Dice.Chance(0.4f) ? "bush-round" : asset, scale: kind is 3 or 5 ? Dice.Range(0.9f, 1.35f) : 1, room: 0.4f);
        }
    }

    /// <summary>
    /// Moves a cell's middle off its centre by noise that does not use the level's seed. With noise
    /// 0 and size 60, cell (2, 0) has its middle at (150, 30).
    /// </summary>
    private static Vector2 Middle(int x, int z, float size) => new Vector2(x + 0.5f + 0.36f * Relief.Value(x, z, 51), z + 0.5f + 0.36f * Relief.Value(x, z, 52)) * size;

    private static ((int X, int Z) First, (int X, int Z) Second, float Between) NearestTwo(Vector2 place, float size)
    {
        var (first, second) = (default((int, int)), default((int, int)));
        float near = float.MaxValue, next = float.MaxValue;
        // Floor, not a plain cast, keeps cells left of zero apart: -10 / 60 belongs to cell -1,
        // not 0.
        int cellX = (int)MathF.Floor(place.X / size), cellZ = (int)MathF.Floor(place.Y / size);
        for (var z = cellZ - 1; z <= cellZ + 1; z++)
            for (var x = cellX - 1; x <= cellX + 1; x++)
            {
                var away = Vector2.Distance(place, Middle(x, z, size));
                // The former nearest moves down to second place. Two middles equally far leave a
                // difference of 0, which is right on the border.
                if (away < near)
                    (second, next, first, near) = (first, near, (x, z), away);
                else if (away < next)
                    (second, next) = ((x, z), away);
            }
        return (first, second, next - near);
    }
}

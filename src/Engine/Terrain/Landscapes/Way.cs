namespace Engine;

/// <summary>A smooth line across the map through given points: a road, a shore, a creek.</summary>
public sealed class Way
{
    /// <summary>Points along the line, about half a metre apart.</summary>
    public readonly List<Vector2> Points = [];

    public Way(params ReadOnlySpan<(float X, float Z)> through)
    {
        for (var i = 0; i + 1 < through.Length; i++)
        {
            Vector2 At(ReadOnlySpan<(float X, float Z)> all, int index) => new(all[Math.Clamp(index, 0, all.Length - 1)].X, all[Math.Clamp(index, 0, all.Length - 1)].Z);
            var (before, from, to, after) = (At(through, i - 1), At(through, i), At(through, i + 1), At(through, i + 2));
            var count = (int)MathF.Ceiling(Vector2.Distance(from, to) * 2);
            for (var step = 0; step < count; step++)
            {
                var t = step / (float)count;
                Points.Add(0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t + (3 * from - before - 3 * to + after) * t * t * t));
            }
        }
        Points.Add(new(through[^1].X, through[^1].Z));
    }

    public float Length => (Points.Count - 1) * 0.5f;

    /// <summary>The place on the line at a distance from its start, and the direction of the line there in degrees.</summary>
    public (Vector2 Place, float Yaw) At(float metres)
    {
        var i = Math.Clamp((int)(metres * 2), 0, Points.Count - 1);
        var way = Points[Math.Min(i + 1, Points.Count - 1)] - Points[Math.Max(i - 1, 0)];
        return (Points[i], MathF.Atan2(way.X, way.Y) * Maths.RadiansToDegrees);
    }

    /// <summary>For each cell near the line, its distance from the line and the number of the nearest point.</summary>
    public Dictionary<(int X, int Z), (float Distance, int Point)> Near(float reach)
    {
        var near = new Dictionary<(int, int), (float Distance, int Point)>();
        for (var i = 0; i < Points.Count; i++)
            for (var z = (int)MathF.Floor(Points[i].Y - reach); z <= Points[i].Y + reach; z++)
                for (var x = (int)MathF.Floor(Points[i].X - reach); x <= Points[i].X + reach; x++)
                    if (Vector2.Distance(new(x, z), Points[i]) is var distance && distance <= reach && (!near.TryGetValue((x, z), out var known) || distance < known.Distance))
                        near[(x, z)] = (distance, i);
        return near;
    }
}

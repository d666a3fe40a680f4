namespace Forge.Levels;

/// <summary>A spot of the map with a front. What is built here turns with it: x is to its right, z ahead of it.</summary>
public readonly record struct Site(LevelMap Map, Vector2 Center, float Yaw)
{
    private Landscape Land => Map.Land;

    public static Vector2 Turned(Vector2 way, float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * Maths.DegreesToRadians);
        return new(way.X * cos + way.Y * sin, way.Y * cos - way.X * sin);
    }

    public Vector2 Place(float x, float z) => Center + Turned(new(x, z), Yaw);

    public Site At(float x, float z, float yaw = 0) => new(Map, Place(x, z), Yaw + yaw);

    /// <param name="room">Radius in which nothing else may stand.</param>
    public Site Put(string asset, float x = 0, float z = 0, float yaw = 0, float lift = 0, float scale = 1, float room = 0.8f)
    {
        var place = Place(x, z);
        Map.Put(asset, place, new(0, Yaw + yaw, 0), lift, scale, onGround: true);
        Land.Take(place.X, place.Y, room);
        return this;
    }

    /// <summary>Strews things about, wherever there is room for them.</summary>
    public Site Strew(int count, float width, float depth, params IReadOnlyList<string> assets)
    {
        for (var i = 0; i < count; i++)
        {
            var (x, z) = (((i + 0.5f) / count - 0.5f) * width, (i * 0.618f % 1 - 0.5f) * depth);
            var place = Place(x, z);
            if (Land.IsFree(place.X, place.Y, 1.8f))
                Put(assets[i * 5 % assets.Count], x, z, i * 47, room: 1.6f);
        }
        return this;
    }

    /// <summary>Adds puddles of rain on level ground.</summary>
    public Site Puddles(int count, float width, float depth)
    {
        for (var i = 0; i < count; i++)
        {
            var place = Place(((i + 0.5f) / count - 0.5f) * width, (i * 0.618f % 1 - 0.5f) * depth);
            if (Land.IsFree(place.X, place.Y, 1) && Land.SteepnessAt(place.X, place.Y) < 0.03f)
                Map.Put("puddle", place, new(0, i * 77, 0), 0.025f, 0.7f + i % 4 * 0.3f, onGround: true);
        }
        return this;
    }

    /// <summary>Puts something that stands in water or spans a gap, at a given height.</summary>
    public Site PutAtHeight(string asset, float height, float x = 0, float z = 0, float yaw = 0, float pitch = 0, float room = 1)
    {
        var place = Place(x, z);
        Map.Put(asset, place, new(pitch, Yaw + yaw, 0), height, 1, onGround: false);
        Land.Take(place.X, place.Y, room);
        return this;
    }

    /// <summary>Puts a house, and makes the ground level for it.</summary>
    public Site Build(string asset, float x, float z, float yaw, float width, float depth, Cover? yard = null)
    {
        var place = At(x, z, yaw);
        place.Level(width + 1, depth + 1, soft: 4);
        if (yard is { } cover)
            place.Pave(cover, width + 5, depth + 5);
        // Concrete below the house keeps grass from coming through the floor.
        place.Pave(Cover.Concrete, width - 1, depth - 1, 0.5f);
        Map.Put(asset, place.Center, new(0, place.Yaw, 0), 0, 1, onGround: true);
        place.TakeBox(width + 1.5f, depth + 1.5f);
        return this;
    }

    /// <summary>Makes a rectangle flat, at the height of its middle unless another is given; the ground around follows softly.</summary>
    public Site Level(float width, float depth, float soft, float? height = null)
    {
        var (self, level) = (this, height ?? Land.HeightAt(Center.X, Center.Y));
        Land.Shape(Center.X, Center.Y, (width + depth) / 2 + soft, (x, z, old) => old + (level - old) * (1 - Relief.Step(0, soft, self.Outside(x, z, width, depth))));
        return this;
    }

    public Site Pave(Cover cover, float width, float depth, float soft = 1.5f)
    {
        var self = this;
        Land.Paint(cover, Center.X, Center.Y, (width + depth) / 2 + soft, (x, z) => 1 - Relief.Step(0, soft, self.Outside(x, z, width, depth)));
        return this;
    }

    public Site TakeBox(float width, float depth)
    {
        for (var x = -width / 2; x <= width / 2; x++)
            for (var z = -depth / 2; z <= depth / 2; z++)
            {
                var place = Place(x, z);
                Land.Take(place.X, place.Y, 0.6f);
            }
        return this;
    }

    /// <summary>
    /// Puts pieces in a row from corner to corner, each as long as <paramref name="length"/>. Where something stands already there is a
    /// gap.
    /// </summary>
    public Site Wall(string asset, float length, params ReadOnlySpan<(float X, float Z)> corners)
    {
        for (var i = 0; i + 1 < corners.Length; i++)
        {
            var (from, to) = (new Vector2(corners[i].X, corners[i].Z), new Vector2(corners[i + 1].X, corners[i + 1].Z));
            var count = (int)MathF.Round(Vector2.Distance(from, to) / length);
            var yaw = MathF.Atan2(to.X - from.X, to.Y - from.Y) * Maths.RadiansToDegrees;
            for (var piece = 0; piece < count; piece++)
            {
                var at = Vector2.Lerp(from, to, (piece + 0.5f) / count);
                var place = Place(at.X, at.Y);
                if (Land.IsFree(place.X, place.Y, 0.3f))
                    Map.Put(asset, place, new(0, Yaw + yaw, 0), 0, 1, onGround: true);
            }
        }
        for (var i = 0; i + 1 < corners.Length; i++)
            for (var t = 0f; t <= 1; t += 0.5f / Math.Max(1, new Vector2(corners[i + 1].X - corners[i].X, corners[i + 1].Z - corners[i].Z).Length()))
            {
                var place = Place(corners[i].X + (corners[i + 1].X - corners[i].X) * t, corners[i].Z + (corners[i + 1].Z - corners[i].Z) * t);
                Land.Take(place.X, place.Y, 0.4f);
            }
        return this;
    }

    /// <summary>Metres from a place to a rectangle around the middle; 0 inside.</summary>
    private float Outside(float x, float z, float width, float depth)
    {
        var local = Turned(new Vector2(x, z) - Center, -Yaw);
        return new Vector2(MathF.Max(MathF.Abs(local.X) - width / 2, 0), MathF.Max(MathF.Abs(local.Y) - depth / 2, 0)).Length();
    }
}

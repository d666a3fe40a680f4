namespace Engine;

/// <summary>A line that starts at a point and has no end; the direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>A box along the axes of the world.</summary>
public record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>A box that holds nothing. The first point that is added gives it a position.</summary>
    public static readonly Bounds Empty = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public readonly Vector3 Center => (Min + Max) / 2;
    public readonly Vector3 Size => Max - Min;
    public readonly Vector3 Extents => (Max - Min) / 2;

    public static Bounds Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public readonly bool Contains(Vector3 p) => p.X >= Min.X && p.Y >= Min.Y && p.Z >= Min.Z && p.X <= Max.X && p.Y <= Max.Y && p.Z <= Max.Z;

    public readonly bool Overlaps(in Bounds other) =>
        Min.X <= other.Max.X && Min.Y <= other.Max.Y && Min.Z <= other.Max.Z && Max.X >= other.Min.X && Max.Y >= other.Min.Y && Max.Z >= other.Min.Z;

    public readonly Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public readonly Bounds With(in Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The smallest box, along the axes of the world, around this one after it was placed by a matrix.</summary>
    public readonly Bounds Transformed(in Matrix4x4 placement)
    {
        var center = Vector3.Transform(Center, placement);
        var e = Extents;
        var half = new Vector3(
            MathF.Abs(placement.M11) * e.X + MathF.Abs(placement.M21) * e.Y + MathF.Abs(placement.M31) * e.Z,
            MathF.Abs(placement.M12) * e.X + MathF.Abs(placement.M22) * e.Y + MathF.Abs(placement.M32) * e.Z,
            MathF.Abs(placement.M13) * e.X + MathF.Abs(placement.M23) * e.Y + MathF.Abs(placement.M33) * e.Z);
        return new Bounds(center - half, center + half);
    }
}

/// <summary>An upright rectangle of the screen or a picture; y runs up.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public readonly bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < Right && p.Y < Top;

    public readonly bool Overlaps(in Rect other) => X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

    /// <summary>The part that lies in both rectangles; its size is 0 when they don't overlap.</summary>
    public readonly Rect Common(in Rect other)
    {
        var (x, y) = (Math.Max(X, other.X), Math.Max(Y, other.Y));
        return new Rect(x, y, Math.Max(0, Math.Min(Right, other.Right) - x), Math.Max(0, Math.Min(Top, other.Top) - y));
    }
}

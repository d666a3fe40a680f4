namespace Forge.Screens;

/// <summary>
/// Marks on the maps, white with a dark rim: they take the colour of a side, and the rim keeps them apart from the land. What has a
/// direction looks up.
/// </summary>
public sealed class MapSigns : Maker
{
    private const float rim = 0.1f;

    public override void Make(string folder)
    {
        Write("soldier", 64, place => Solid(Arrow(place, 0.82f), 64));
        Write("sight", 256, place =>
        {
            var (far, aside) = (place.Length(), MathF.Abs(MathF.Atan2(place.X, place.Y)));
            return new Color(1, 1, 1, 0.6f * Math.Clamp(1 - far, 0, 1) * Math.Clamp((0.55f - aside) * 18, 0, 1));
        });
        Write("point", 128, place => Solid(place.Length() - 0.5f, 128));
        Write("point-chosen", 128, place => Solid(place.Length() - 0.56f, 128));
        Write("ghost", 128, place => Solid(MathF.Abs(place.Length() - 0.42f) - 0.09f, 128));
        Write("ghost-chosen", 128, place => Solid(MathF.Abs(place.Length() - 0.42f) - 0.13f, 128));

        void Write(string name, int size, Func<Vector2, Color> paint) => Sign.Write(folder, "map", name, size, paint);
    }

    /// <param name="distance">From the edge of the white form; negative inside.</param>
    private static Color Solid(float distance, int size)
    {
        var white = Math.Clamp(0.5f - distance * size / 2, 0, 1);
        return new Color(white, white, white, Math.Clamp(0.5f - (distance - rim) * size / 2, 0, 1) * (white > 0 ? 1 : 0.8f));
    }

    /// <summary>A head with a notch in its back.</summary>
    private static float Arrow(Vector2 place, float size)
    {
        var (x, y) = (MathF.Abs(place.X) / size, place.Y / size);
        var side = (x * 1.75f + y * 0.8f - 0.72f) / 1.92f;
        var back = (-y - 0.62f + (0.75f - x) * 0.45f) / 1.1f;
        return MathF.Max(side, back) * size;
    }
}

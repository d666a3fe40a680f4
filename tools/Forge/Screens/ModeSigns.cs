/*
 * Draws the icons as distance functions, negative inside, which the local Write turns into white
 * with an alpha of one pixel's softness at the edge. Parts are joined with Min and cut with Max.
 * Places run from −1 to 1 with Y upwards, so one unit is 48 pixels.
 */
namespace Forge.Screens;

/// <summary>White icons for what a match counts: soldiers, flags, parachutes; a padlock for a meter that waits, a cross for what is lost.</summary>
public sealed class ModeSigns : Maker
{
    private const int size = 96;

    public override void Make(string folder)
    {
        Write("soldier", place =>
        {
            // A helmet with its brim, a face below it, shoulders.
            var face = new Vector2(place.X, place.Y - 0.3f).Length() - 0.27f;
            var helmet = Math.Max(new Vector2(place.X, place.Y - 0.42f).Length() - 0.38f, 0.4f - place.Y);
            var shoulders = Math.Max(new Vector2(place.X * 0.92f, (place.Y + 0.86f) * 0.8f).Length() - 0.66f, -0.86f - place.Y);
            // The face stops at 0.3 and the brim starts at 0.38, which leaves a clear gap of about
            // 4 pixels that sets them apart.
            return Math.Min(Math.Min(Math.Max(face, place.Y - 0.3f), Math.Min(helmet, Box(place, new(0, 0.41f), new(0.46f, 0.03f)))), shoulders);
        });
        Write("flag", place =>
        {
            // Shifting the place by a sine of X bends the upper and lower edges alike, so the
            // cloth keeps its height.
            var cloth = place - new Vector2(0.12f, 0.36f + 0.1f * MathF.Sin(place.X * 4.2f));
            return Math.Min(Box(place, new(-0.58f, 0), new(0.06f, 0.88f)), Box(cloth, Vector2.Zero, new(0.62f, 0.36f)));
        });
        Write("parachute", place =>
        {
            var dome = Math.Max(new Vector2(place.X, place.Y - 0.12f).Length() - 0.78f, 0.12f - place.Y);
            var across = MathF.Abs(place.X);
            // The cords run from the middle at −0.78 to 0.72 aside at 0.12, the lower edge of the
            // dome.
            var lines = Math.Max(MathF.Abs(across - 0.72f * (place.Y + 0.78f) / 0.9f) * 0.78f - 0.035f, Math.Max(place.Y - 0.12f, -0.78f - place.Y));
            return Math.Min(Math.Min(dome, lines), new Vector2(place.X, place.Y + 0.74f).Length() - 0.15f);
        });
        Write("padlock", place =>
        {
            // Above 0.3 this is half a ring. Below it the height counts as 0, so only X matters
            // and the ring goes on as two straight legs, which end inside the body at 0.
            var bow = Math.Max(MathF.Abs(new Vector2(place.X, Math.Min(place.Y - 0.3f, 0) == 0 ? place.Y - 0.3f : 0).Length() - 0.36f) - 0.08f, -place.Y);
            return Math.Min(Box(place, new(0, -0.34f), new(0.58f, 0.44f)), bow);
        });
        Write("arrow", place => Math.Max(MathF.Abs(place.X + MathF.Abs(place.Y) * 0.62f - 0.2f) * 0.85f - 0.13f, MathF.Abs(place.Y) - 0.72f));
        Write("cross", place => Math.Min(Box(Turned(place), Vector2.Zero, new(0.82f, 0.1f)), Box(Turned(place), Vector2.Zero, new(0.1f, 0.82f))));

        void Write(string name, Func<Vector2, float> distance) =>
            Sign.Write(folder, "modes", name, size, place => new Color(1, 1, 1, Math.Clamp(0.5f - distance(place) * size / 2, 0, 1)));

        static Vector2 Turned(Vector2 place) => new Vector2(place.X + place.Y, place.Y - place.X) * 0.7071f;
    }

    /// <summary>Distance from a box with slightly round corners.</summary>
    private static float Box(Vector2 place, Vector2 center, Vector2 half)
    {
        // The rounding may not exceed half the thinner side: the helmet's brim gets 0.03, not
        // 0.05.
        var round = Math.Min(0.05f, Math.Min(half.X, half.Y));
        var beyond = Vector2.Abs(place - center) - half + new Vector2(round);
        return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0) - round;
    }
}

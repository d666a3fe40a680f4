/*
 * Paints three coloured icons, each by a function from place to colour that Sign.Write calls for
 * every pixel. The forms are distances, negative inside, and Cover turns the outline into alpha.
 * Colours inside the outline are chosen by plain comparisons, so only the outer edge is softened.
 */
using static Forge.Screens.Sign;

namespace Forge.Screens;

/// <summary>Small icons that stand in texts of the campaign: a battalion, gold, research.</summary>
public sealed class ResourceSigns : Maker
{
    private const int size = 64;

    public override void Make(string folder)
    {
        Write(folder, "resources", "battalion", size, place => Battalion(place));
        Write(folder, "resources", "gold", size, place => Gold(place));
        Write(folder, "resources", "research", size, place => Research(place));
    }

    private static float Cover(float distance) => Math.Clamp(0.5f - distance * size / 2, 0, 1);

    /// <summary>A piece of a board game, like the battalions on the campaign's table.</summary>
    private static Color Battalion(Vector2 place)
    {
        var head = (place - new Vector2(0, 0.48f)).Length() - 0.3f;
        // The sides lean inwards: half the width is 0.24 − 0.28 × Y, from about 0.41 at the bottom
        // to 0.16 below the head.
        var body = Math.Max(MathF.Abs(place.X) - 0.24f + place.Y * 0.28f, Math.Max(-place.Y - 0.62f, place.Y - 0.3f));
        var foot = Math.Max(MathF.Abs(place.X) - 0.56f, MathF.Abs(place.Y + 0.7f) - 0.16f);
        return new Color(0.94f, 0.95f, 0.96f, Cover(Math.Min(head, Math.Min(body, foot))));
    }

    private static Color Gold(Vector2 place)
    {
        // A ring from 0.51 to 0.65, or an upright bar in the middle of the coin.
        var rim = MathF.Abs(place.Length() - 0.58f) < 0.07f || MathF.Abs(place.X) < 0.08f && MathF.Abs(place.Y) < 0.3f;
        return (rim ? new Color(0.72f, 0.46f, 0.1f) : new Color(1, 0.74f, 0.25f)) with { A = Cover(place.Length() - 0.8f) };
    }

    private static Color Research(Vector2 place)
    {
        var neck = Math.Max(MathF.Abs(place.X) - 0.17f, MathF.Abs(place.Y - 0.4f) - 0.42f);
        var lip = Math.Max(MathF.Abs(place.X) - 0.29f, MathF.Abs(place.Y - 0.8f) - 0.08f);
        var body = Math.Max(MathF.Abs(place.X) * 0.86f + place.Y * 0.5f - 0.2f, -place.Y - 0.8f);
        // This distance also picks the colour: above 0 the rim, deeper than 0.09 and lower than
        // −0.16 the liquid, elsewhere the glass.
        var flask = Math.Min(Math.Min(neck, lip), body);
        // The dark rim keeps the sign apart from a bright button.
        var color = flask > 0 ? new Color(0.05f, 0.17f, 0.2f) : place.Y < -0.16f && flask < -0.09f ? new Color(0.36f, 0.88f, 0.72f) : new Color(0.86f, 0.95f, 0.96f);
        // The outline lies 0.11 outside the glass, about 3.5 pixels, to make room for the rim.
        return color with { A = Cover(flask - 0.11f) };
    }
}

/*
 * Describes each sign as a distance from the edge of a form, negative inside, and lets Solid turn
 * that into white, rim and transparency. Make lists the signs and hands them to Sign.Write, which
 * calls the function for each pixel. Forms are joined by Min or Either, limited by Max and pierced
 * by Without. Places run from −1 to 1 with Y upwards. Only the cone of sight skips Solid and has
 * no rim.
 */
namespace Forge.Screens;

/// <summary>
/// Signs on the maps, white with a dark rim. They take the colour of a side; the rim keeps them apart from the land. Signs with a direction
/// point up.
/// </summary>
public sealed class MapSigns : Maker
{
    /// <summary>
    /// In half pictures: 3.2 pixels of 64, or 6.4 of 128. A form that reaches beyond 0.9 loses part
    /// of its rim at the border.
    /// </summary>
    private const float rim = 0.1f;

    public override void Make(string folder)
    {
        Write("soldier", 64, place => Solid(Arrow(place, 0.82f), 64));
        Write("sight", 256, place =>
        {
            var (far, aside) = (place.Length(), MathF.Abs(MathF.Atan2(place.X, place.Y)));
            // Fades with distance from the centre. The cone opens 0.55 radians, about 31 degrees,
            // to each side, and the factor 18 softens its sides over about 3 degrees.
            return new Color(1, 1, 1, 0.6f * Math.Clamp(1 - far, 0, 1) * Math.Clamp((0.55f - aside) * 18, 0, 1));
        });
        Write("point", 128, place => Solid(place.Length() - 0.5f, 128));
        Write("point-chosen", 128, place => Solid(place.Length() - 0.56f, 128));
        Write("ghost", 128, place => Solid(MathF.Abs(place.Length() - 0.42f) - 0.09f, 128));
        // Only the width of the ring grows when chosen: from 0.33–0.51 to 0.29–0.55.
        Write("ghost-chosen", 128, place => Solid(MathF.Abs(place.Length() - 0.42f) - 0.13f, 128));
        // Taking X without its sign lets one half of a form draw both.
        foreach (var (name, form) in vehicles)
            Write(name, 64, place => Solid(form(place with { X = MathF.Abs(place.X) }), 64));

        // A broken ring that turns around the place that matters now.
        Write("aim", 128, place => Solid(Math.Max(MathF.Abs(place.Length() - 0.78f) - 0.07f, 0.2f - MathF.Min(MathF.Abs(place.X), MathF.Abs(place.Y))), 128));
        // Two bars on the diagonals; mirroring X before the turn gives the second.
        Write("order-attack", 128, place => Solid(Math.Min(Bar(Turned(place), 0.74f), Bar(Turned(new(-place.X, place.Y)), 0.74f)), 128));
        // A shield: two circles around (±0.5, 0.3) overlap and meet in a point near −0.72, while
        // the other limits cut the top and sides straight.
        Write("order-defend", 128, place => Solid(Math.Max(Math.Max(MathF.Abs(place.X) - 0.56f, place.Y - 0.66f), new Vector2(MathF.Abs(place.X) + 0.5f, place.Y - 0.3f).Length() - 1.14f), 128));
        // A pin: a disc with a hole, joined to a wedge with its tip at −0.78. The wedge ends at
        // −0.12, below the hole, and so leaves it open.
        Write("order-goto", 128, place => Solid(Math.Min(Math.Max(new Vector2(place.X, place.Y - 0.24f).Length() - 0.46f, 0.16f - new Vector2(place.X, place.Y - 0.24f).Length()), Math.Max(MathF.Abs(place.X) * 0.85f + (-0.78f - place.Y) * 0.45f, place.Y + 0.12f)), 128));
        // A wheel: a rim and three lines through the centre, 60 degrees apart, which make six
        // spokes cut off at the rim.
        Write("order-vehicle", 128, place => Solid(Math.Min(Math.Abs(place.Length() - 0.62f) - 0.12f, Math.Max(Math.Min(Math.Min(MathF.Abs(place.X), MathF.Abs(place.X * 0.5f + place.Y * 0.866f)), MathF.Abs(place.X * 0.5f - place.Y * 0.866f)) - 0.07f, place.Length() - 0.62f)), 128));
        // The tip lies to the right, towards positive X.
        Write("plan-arrow", 128, place => Solid(Math.Max(MathF.Abs(place.X + MathF.Abs(place.Y) * 0.9f - 0.3f) * 0.74f - 0.2f, MathF.Abs(place.Y) - 0.74f), 128));
        // Three arrowheads that lead from a pin to the place to go to. They are drawn twice as high as wide.
        Write("heading", 128, place => Solid(Ahead(new(MathF.Abs(place.X), place.Y * 2)), 128));

        void Write(string name, int size, Func<Vector2, Color> paint) => Sign.Write(folder, "map", name, size, paint);
    }

    /// <summary>
    /// The remainder repeats one arrowhead every 0.9. Adding 4 keeps it positive, as Y runs from −2
    /// to 2 here. The last limit keeps Y between −1.9 and 0.7, where exactly three tips lie: −1.75,
    /// −0.85 and 0.05.
    /// </summary>
    private static float Ahead(Vector2 place) =>
        Math.Max(MathF.Abs((place.Y + 4) % 0.9f - 0.45f + 0.6f * place.X) - 0.13f, Math.Max(place.X - 0.45f, MathF.Abs(place.Y + 0.6f) - 1.3f));

    /// <summary>
    /// Turns by 45 degrees; 0.7071 is 1 / √2 and keeps lengths as they were.
    /// </summary>
    private static Vector2 Turned(Vector2 place) => new Vector2(place.X + place.Y, place.Y - place.X) * 0.7071f;
    private static float Bar(Vector2 place, float length) => Math.Max(MathF.Abs(place.X) - length, MathF.Abs(place.Y) - 0.13f);

    /// <summary>Vehicles seen from above, driving up. Only the right half is given; the left one is its mirror image.</summary>
    private static readonly (string Name, Func<Vector2, float> Form)[] vehicles =
    [
        ("jeep", p => Without(Either(Box(p, 0, 0, 0.4f, 0.72f), Box(p, 0.46f, 0.42f, 0.12f, 0.17f), Box(p, 0.46f, -0.42f, 0.12f, 0.17f)), Box(p, 0, 0.16f, 0.3f, 0.05f))),
        ("quad", p => Either(Box(p, 0, 0, 0.17f, 0.6f), Box(p, 0.38f, 0.36f, 0.15f, 0.2f), Box(p, 0.38f, -0.36f, 0.15f, 0.2f), Box(p, 0, 0.36f, 0.3f, 0.06f))),
        ("tank", p => Either(Without(Box(p, 0, -0.12f, 0.52f, 0.66f), Ring(p, -0.14f, 0.3f)), Box(p, 0, 0.5f, 0.08f, 0.38f))),
        ("carrier", p => Without(Either(Box(p, 0, -0.1f, 0.42f, 0.66f), Box(p, 0, 0.62f, 0.26f, 0.12f)), Ring(p, 0.16f, 0.2f))),
        ("boat", p => Without(MathF.Max(p.X - 0.4f * MathF.Sqrt(Math.Clamp(1 - MathF.Max(p.Y, 0) / 0.85f, 0, 1)), -0.7f - p.Y), Box(p, 0, -0.15f, 0.18f, 0.2f))),
        ("helicopter", p => Either(new Vector2(p.X, (p.Y - 0.2f) * 0.7f).Length() - 0.26f, Box(p, 0, -0.4f, 0.07f, 0.45f), Box(p, 0, -0.78f, 0.2f, 0.06f),
            MathF.Max(MathF.Abs(p.X - MathF.Abs(p.Y - 0.2f)) - 0.07f, p.X - 0.55f))),
        ("plane", p => Either(Box(p, 0, 0, 0.1f, 0.85f), Box(p, 0, 0.08f, 0.85f, 0.13f), Box(p, 0, -0.7f, 0.34f, 0.09f))),
        ("turret", p => Either(MathF.Abs(new Vector2(p.X, p.Y + 0.2f).Length() - 0.42f) - 0.08f, Box(p, 0, 0.25f, 0.09f, 0.5f))),
    ];

    /// <summary>
    /// Takes the larger of both excesses, so the rim around a corner stays square instead of round.
    /// </summary>
    private static float Box(Vector2 place, float x, float y, float halfWidth, float halfLength) =>
        MathF.Max(MathF.Abs(place.X - x) - halfWidth, MathF.Abs(place.Y - y) - halfLength);

    private static float Ring(Vector2 place, float y, float radius) => MathF.Abs(new Vector2(place.X, place.Y - y).Length() - radius) - 0.05f;

    /// <summary>
    /// Needs at least one form, as the first is read before the loop.
    /// </summary>
    private static float Either(params ReadOnlySpan<float> forms)
    {
        var nearest = forms[0];
        foreach (var form in forms)
            nearest = MathF.Min(nearest, form);
        return nearest;
    }

    /// <summary>
    /// Inside the hole its distance is negative, so the minus makes it positive and wins the Max.
    /// </summary>
    private static float Without(float form, float hole) => MathF.Max(form, -hole);

    /// <param name="distance">Distance from the edge of the white form; below 0 inside.</param>
    private static Color Solid(float distance, int size)
    {
        var white = Math.Clamp(0.5f - distance * size / 2, 0, 1);
        // The white fades to black at the form's edge, while the alpha lasts for the width of the
        // rim. In 64 pixels a distance of 0.05 gives black at 0.8 alpha.
        return new Color(white, white, white, Math.Clamp(0.5f - (distance - rim) * size / 2, 0, 1) * (white > 0 ? 1 : 0.8f));
    }

    /// <summary>An arrowhead with a notch in its back.</summary>
    private static float Arrow(Vector2 place, float size)
    {
        var (x, y) = (MathF.Abs(place.X) / size, place.Y / size);
        // The divisors 1.92 and, below, 1.1 are the lengths of the two slopes, so both results are
        // distances. The back runs from −0.62 at the corners up to −0.28 in the middle.
        var side = (x * 1.75f + y * 0.8f - 0.72f) / 1.92f;
        var back = (-y - 0.62f + (0.75f - x) * 0.45f) / 1.1f;
        return MathF.Max(side, back) * size;
    }
}

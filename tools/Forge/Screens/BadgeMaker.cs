/*
 * Paints the badges from functions that tell how far a place is from the nearest mark, which Paint
 * turns into gold with smooth edges. Make takes the ranks from Distance, and the weapons straight
 * from Star or Pips. Marks are joined with Min, and a mark is cut to its limits with Max. Places
 * run from −1 to 1 with Y upwards, so sizes are parts of half the picture.
 */
namespace Forge.Screens;

/// <summary>
/// Badges of the 31 ranks: chevrons, then arcs below them for sergeants, bars for officers, stars for the highest. Pips count the three
/// steps of a rank. Weapons have four: one to three pips and a star.
/// </summary>
public sealed class BadgeMaker : Maker
{
    private const int size = 128, enlisted = 18, officers = 27;
    private static readonly Color metal = new(0.98f, 0.76f, 0.32f);

    public override void Make(string folder)
    {
        Parallel.For(0, 31, rank => PictureFile.Write(Paint(place => Distance(place, rank)), Path.Combine(folder, "textures", "screens", "ranks", $"{rank + 1}.png")));
        for (var level = 0; level < 4; level++)
        {
            var pips = level;
            // Level 0 gives weapon-d with one pip, level 3 weapon-a with the star. Pips sit at
            // −0.82, so the place is moved by that much to centre them; dividing it by 2.2
            // enlarges them, and the distance is multiplied back to keep the edge one pixel wide.
            PictureFile.Write(Paint(place => pips == 3 ? Star(place, 0.9f) : Pips(place / 2.2f - new Vector2(0, 0.82f), pips + 1) * 2.2f),
                Path.Combine(folder, "textures", "screens", "ranks", $"weapon-{"dcba"[level]}.png"));
        }
    }

    private static Texture Paint(Func<Vector2, float> distance)
    {
        var picture = new Texture(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                var place = new Vector2(x + 0.5f, y + 0.5f) / size * 2 - Vector2.One;
                var shade = 0.82f + 0.18f * place.Y;
                // Distance times 64 is in pixels: the edge itself is half covered, and half a
                // pixel to either side the alpha reaches 0 or 1.
                picture[x, y] = new Color(metal.R * shade, metal.G * shade, metal.B * shade, Math.Clamp(0.5f - distance(place) * size / 2, 0, 1));
            }
        return picture;
    }

    /// <summary>Distance of a place from the nearest mark of the badge; below 0 inside it.</summary>
    private static float Distance(Vector2 place, int rank)
    {
        if (rank >= officers)
            return Stars(place, rank - officers + 1);
        var step = rank / 3;
        if (step == 0)
            return Math.Min(Pips(place / 1.5f - new Vector2(0, 0.82f), rank + 1) * 1.5f, MathF.Abs(place.Length() - 0.8f) - 0.06f);
        var nearest = Pips(place, rank % 3 + 1);
        if (rank >= enlisted)
        {
            // Ranks 18 to 26 have steps 6 to 8, which gives one to three bars.
            var bars = step - enlisted / 3 + 1;
            for (var bar = 0; bar < bars; bar++)
                nearest = Math.Min(nearest, Box(place - new Vector2((bar - (bars - 1) / 2f) * 0.36f, 0.2f), new Vector2(0.11f, 0.5f)));
            return nearest;
        }
        for (var chevron = 0; chevron < Math.Min(step, 3); chevron++)
            nearest = Math.Min(nearest, Chevron(place - new Vector2(0, 0.5f - chevron * 0.27f)));
        // Runs only from step 4: ranks 12 to 14 get one arc, 15 to 17 two, below three chevrons.
        for (var arc = 0; arc < step - 3; arc++)
            nearest = Math.Min(nearest, Math.Max(MathF.Abs(place.Y + 0.4f + arc * 0.17f - 0.3f * place.X * place.X) - 0.05f, MathF.Abs(place.X) - 0.46f));
        return nearest;
    }

    private static float Chevron(Vector2 place)
    {
        var across = MathF.Abs(place.X);
        // The factor 0.876 is 1 / √(1 + 0.55²); it turns the height above the slanted line into
        // the distance from it.
        return Math.Max(MathF.Abs(place.Y + across * 0.55f - 0.1f) * 0.876f - 0.07f, across - 0.62f);
    }

    private static float Pips(Vector2 place, int count)
    {
        var nearest = float.MaxValue;
        for (var pip = 0; pip < count; pip++)
            nearest = Math.Min(nearest, (place - new Vector2((pip - (count - 1) / 2f) * 0.3f, -0.82f)).Length() - 0.08f);
        return nearest;
    }

    private static float Stars(Vector2 place, int count)
    {
        if (count == 4)
            return Math.Min(Star(place, 0.62f), MathF.Abs(place.Length() - 0.86f) - 0.06f);
        var nearest = float.MaxValue;
        for (var star = 0; star < count; star++)
            nearest = Math.Min(nearest, Star(place - new Vector2((star - (count - 1) / 2f) * 0.62f, 0), count == 1 ? 0.6f : 0.32f));
        return nearest;
    }

    private static float Star(Vector2 place, float radius)
    {
        // All five parts of a star are alike: it is enough to look at one, whose edge runs from the tip to the notch.
        const float part = MathF.Tau / 5;
        // Adding a full turn first keeps the remainder from being negative, as % keeps the sign of
        // its left side.
        var angle = MathF.Abs(Maths.WrapAngle((MathF.Atan2(place.X, place.Y) + MathF.Tau) % part * 360 / part)) / 360 * part;
        var at = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * place.Length();
        var tip = new Vector2(0, radius);
        var notch = new Vector2(MathF.Sin(part / 2), MathF.Cos(part / 2)) * radius * 0.42f;
        var edge = notch - tip;
        // The cross product gives the distance from the line through tip and notch, negative on
        // the side of the centre.
        return ((at - tip).X * -edge.Y + (at - tip).Y * edge.X) / edge.Length();
    }

    private static float Box(Vector2 place, Vector2 half)
    {
        var beyond = Vector2.Abs(place) - half;
        return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0);
    }
}

/*
 * Draws each icon from distances to simple forms, negative inside, joined with Min and cut with
 * Max. Mark turns such a distance into white with a soft edge. Streak and Soldier instead layer
 * several covers and mix colours of their own. Make lists the icons, and its local Write passes
 * them to Sign.Write, which calls them for each pixel with places from −1 to 1, Y upwards.
 */
namespace Forge.Screens;

/// <summary>Flat icons for the HUD. They are white, so that a screen can colour them.</summary>
public sealed class SignPictures : Maker
{
    private const int size = 128, streaks = 10;

    public override void Make(string folder)
    {
        Write("skull", place => Mark(Skull(place)));
        Write("bomb", place => Mark(Bomb(place)));
        Write("bullets", place => Mark(Bullets(place)));
        Write("cross", place => Mark(Math.Min(Box(place, new(0.24f, 0.78f), 0.08f), Box(place, new(0.78f, 0.24f), 0.08f))));
        Write("flag", place => Mark(Flag(place)));
        Write("pole", place => Mark(Math.Min(Box(place - new Vector2(-0.62f, 0), new(0.06f, 0.88f), 0.05f), (place - new Vector2(-0.62f, 0.88f)).Length() - 0.1f)));
        Write("point", place => Mark(Rounded(place, 0.62f, 0.1f)));
        Write("mod", place => Mark(Piece(place)));
        Write("notice", place => Mark(Notice(place)));
        Write("laurel", place => Mark(Math.Min(Star(place - new Vector2(0, 0.06f), 0.5f), Laurel(place))));
        // A triangle that points down: its tip is at −0.5, and the box cuts its top at 0.6 and its
        // sides at 0.7.
        Write("friend", place => Mark(Math.Max(Box(place, new(0.7f, 0.6f), 0), MathF.Abs(place.X) * 0.8f - place.Y * 0.6f - 0.3f)));
        for (var step = 0; step < streaks; step++)
        {
            // The file number is one higher than the rays: streak-1 has none, streak-10 has nine.
            var rays = step;
            Write($"streak-{step + 1}", place => Streak(place, rays));
        }
        Write("soldier-blue", place => Soldier(place, new(0.3f, 0.64f, 1)));
        Write("soldier-red", place => Soldier(place, new(1, 0.35f, 0.28f)));
        Write("splat", place => Mark(Splat(place)));
        // The half height of 2 reaches past the picture, so only the slanted sides show. They lean
        // right towards the top.
        Write("health-bar", place => Mark(Box(new Vector2(place.X - place.Y * 0.16f, place.Y), new(0.8f, 2), 0)));

        void Write(string name, Func<Vector2, Color> paint) => Sign.Write(folder, "signs", name, size, paint);
    }

    private static Color Mark(float distance) => Color.White with { A = Cover(distance) };

    private static float Cover(float distance) => Math.Clamp(0.5f - distance * size / 2, 0, 1);

    private static float Skull(Vector2 place)
    {
        var across = place with { X = MathF.Abs(place.X) };
        var head = Math.Min((place - new Vector2(0, 0.16f)).Length() - 0.66f, Box(place - new Vector2(0, -0.5f), new(0.36f, 0.3f), 0.1f));
        // Two eyes and a nose, a triangle with its tip at −0.12 that widens down to −0.34.
        var holes = Math.Min((across - new Vector2(0.27f, 0.08f)).Length() - 0.19f, Math.Max(MathF.Abs(place.X) + place.Y * 0.5f + 0.06f, -place.Y - 0.34f));
        var teeth = Math.Max(MathF.Abs(across.X - 0.12f) - 0.035f, place.Y + 0.5f);
        // Negating the holes cuts them out of the head, so whatever lies behind the icon shows
        // through.
        return Math.Max(head, -Math.Min(holes, teeth));
    }

    private static float Bomb(Vector2 place)
    {
        var body = (place - new Vector2(-0.12f, -0.2f)).Length() - 0.56f;
        // Turning the place by −0.7 turns the neck itself the other way, to the left.
        var neck = Box(Turn(place - new Vector2(0.28f, 0.3f), -0.7f), new(0.16f, 0.14f), 0.03f);
        // The upper half of a ring, from the neck over to the spark at its right end.
        var fuse = Math.Max(MathF.Abs((place - new Vector2(0.62f, 0.3f)).Length() - 0.26f) - 0.05f, 0.3f - place.Y);
        return Math.Min(Math.Min(body, neck), Math.Min(fuse, Star(place - new Vector2(0.82f, 0.28f), 0.17f)));
    }

    /// <summary>A piece of a puzzle, with a knob on two sides and a hole on the others.</summary>
    private static float Piece(Vector2 place)
    {
        var body = Box(place - new Vector2(-0.12f), new(0.56f, 0.56f), 0.06f);
        var knobs = Math.Min((place - new Vector2(0.56f, -0.12f)).Length(), (place - new Vector2(-0.12f, 0.56f)).Length()) - 0.22f;
        // A knob's centre lies 0.12 outside its side and a hole's 0.12 inside, both with a radius
        // of 0.22. So a knob sticks out 0.34, just as deep as a hole goes in.
        var holes = Math.Min((place - new Vector2(-0.56f, -0.12f)).Length(), (place - new Vector2(-0.12f, -0.56f)).Length()) - 0.22f;
        return Math.Max(Math.Min(body, knobs), -holes);
    }

    private static float Bullets(Vector2 place)
    {
        // Folds three cartridges into one: places beyond 0.28 are moved by 0.56, so the code below
        // draws only the middle one.
        place.X = MathF.Abs(place.X) < 0.28f ? place.X : MathF.Abs(place.X) - 0.56f;
        var casing = Box(place - new Vector2(0, -0.3f), new(0.19f, 0.42f), 0.04f);
        // Squeezing X by 2.2 makes an ellipse about 0.19 wide to each side at its foot, the same
        // as the casing, so both join without a step.
        var tip = Math.Max(new Vector2(place.X * 2.2f, place.Y - 0.2f).Length() / 1.6f - 0.26f, 0.2f - place.Y);
        return Math.Min(casing, tip);
    }

    private static float Flag(Vector2 place)
    {
        // The wave adds at most 0.12 to the half height of 0.84, so the cloth stays inside the
        // picture at 0.96.
        var wave = 0.12f * MathF.Sin((place.X + 0.6f) * 3.2f);
        return Box(place - new Vector2(0, wave), new(0.98f, 0.84f), 0.04f);
    }

    /// <summary>An arc, open at its ends. It grows with how much a bot has noticed.</summary>
    private static float Notice(Vector2 place)
    {
        var bent = place.Y - 0.25f + 0.6f * place.X * place.X;
        // The arc thins from 0.2 to each side of its middle line to about 0.08 at its ends.
        return Math.Max(MathF.Abs(bent) - 0.2f * (1 - 0.7f * MathF.Abs(place.X)), MathF.Abs(place.X) - 0.86f);
    }

    private static float Laurel(Vector2 place)
    {
        var nearest = float.MaxValue;
        var half = place with { X = MathF.Abs(place.X) };
        for (var leaf = 0; leaf < 7; leaf++)
        {
            // Seven leaves from −77 to 46 degrees on the right side, mirrored to the left, leave
            // the wreath open at the top.
            var angle = -1.35f + leaf * 0.36f;
            var at = Turn(half - new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * 0.78f, -angle - 1.1f);
            nearest = Math.Min(nearest, new Vector2(at.X, at.Y * 2.4f).Length() / 1.8f - 0.1f);
        }
        return nearest;
    }

    /// <summary>A skull in a frame that gets richer with each step of a streak.</summary>
    private static Color Streak(Vector2 place, int step)
    {
        // Runs from 0 at the first step to 1 at the last, which takes the frame from pale yellow
        // to red.
        var heat = step / (streaks - 1f);
        var frame = MathF.Abs(Rounded(place, 0.66f, 0.1f)) - 0.035f;
        var angle = MathF.Atan2(place.X, place.Y);
        for (var ray = 0; ray < step; ray++)
        {
            // Spreads the rays evenly around the top, 0.32 radians apart: three lie at −0.32, 0
            // and 0.32.
            var at = Turn(place, (ray - (step - 1) / 2f) * 0.32f);
            frame = Math.Min(frame, Math.Max(Box(at - new Vector2(0, 0.86f), new(0.055f, 0.1f), 0.02f), MathF.Abs(angle) - 2.6f));
        }
        var inner = Math.Min(Rounded(place, 0.6f, 0.1f), 1);
        // Multiplying the place shrinks the skull, and dividing the result brings the distance
        // back to the picture's scale, so the edge stays one pixel soft.
        var sign = Cover(Skull(place * 1.9f) / 1.9f);
        var warm = Color.Lerp(new Color(1, 0.87f, 0.55f), new Color(1, 0.32f, 0.16f), heat);
        var plate = Cover(inner) * 0.72f;
        var marks = Math.Max(Cover(frame), sign);
        var color = Color.Lerp(new Color(0.05f, 0.07f, 0.1f), sign > 0 ? Color.White : warm, marks);
        // The plate shows only as far as the marks leave it free. Without marks the alpha is 0.72,
        // under a full mark 1.
        return color with { A = marks + plate * (1 - marks) };
    }

    private static Color Soldier(Vector2 place, Color side)
    {
        var shoulders = Math.Max(new Vector2(place.X * 0.8f, place.Y + 1.15f).Length() - 0.72f, place.Y + 0.32f);
        var helmet = Math.Max((place - new Vector2(0, 0.22f)).Length() - 0.52f, 0.16f - place.Y);
        helmet = Math.Min(helmet, Box(place - new Vector2(0, 0.15f), new(0.58f, 0.06f), 0.05f));
        var face = Math.Max(new Vector2(place.X, (place.Y - 0.1f) * 0.85f).Length() - 0.38f, place.Y - 0.12f);
        var cloth = Cover(Math.Min(shoulders, helmet));
        // Skin gets only what the cloth leaves, so the two never sum to more than 1.
        var skin = Cover(face) * (1 - cloth);
        var shade = 0.78f + 0.22f * Math.Clamp(place.X + place.Y + 0.5f, 0, 1);
        // Outside the figure both covers are 0; the lower limit of 0.01 prevents a division of 0
        // by 0.
        var color = Color.Lerp(new Color(0.83f, 0.62f, 0.47f), new Color(side.R * shade, side.G * shade, side.B * shade), cloth / Math.Max(cloth + skin, 0.01f));
        return color with { A = Math.Min(cloth + skin, 1) };
    }

    /// <summary>A blot with arms of different lengths and drops around it.</summary>
    private static float Splat(Vector2 place)
    {
        var angle = MathF.Atan2(place.Y, place.X);
        // The factors of the angle are whole numbers, so the outline closes where the angle jumps
        // from π to −π.
        var arms = 0.09f * MathF.Sin(angle * 5 + 1) + 0.07f * MathF.Sin(angle * 9 + 2.3f) + 0.05f * MathF.Sin(angle * 14);
        var nearest = (place.Length() - 0.62f - arms) * 0.7f;
        for (var drop = 0; drop < 9; drop++)
        {
            var at = drop * 2.4f;
            // Drops lie 0.8 to 0.92 from the centre, with radii from 0.03 to 0.075. The two
            // remainders repeat after three and four, so their pairs differ among the nine drops.
            nearest = Math.Min(nearest, (place - new Vector2(MathF.Cos(at), MathF.Sin(at)) * (0.8f + drop % 3 * 0.06f)).Length() - 0.03f - drop % 4 * 0.015f);
        }
        return nearest;
    }

    private static float Star(Vector2 place, float radius)
    {
        const float part = MathF.Tau / 5;
        var angle = MathF.Atan2(place.X, place.Y);
        // Taking away the nearest whole fifth leaves at most 36 degrees to either side of a tip,
        // and Abs folds both sides onto one edge.
        angle = MathF.Abs(angle - part * MathF.Round(angle / part));
        var at = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * place.Length();
        var edge = new Vector2(MathF.Sin(part / 2), MathF.Cos(part / 2)) * radius * 0.42f - new Vector2(0, radius);
        // Distance from the line between tip and notch, negative towards the centre. The notch
        // lies at 0.42 of the radius.
        return ((at.X) * -edge.Y + (at.Y - radius) * edge.X) / edge.Length();
    }

    /// <summary>A square that stands on its corner, with round corners.</summary>
    private static float Rounded(Vector2 place, float reach, float radius) => Box(Turn(place, MathF.PI / 4), new(reach), radius);

    private static float Box(Vector2 place, Vector2 half, float radius)
    {
        // The box shrinks by the radius here and grows by it at the end, so half remains the full
        // outer size; a radius of 0 gives sharp corners.
        var beyond = Vector2.Abs(place) - half + new Vector2(radius);
        return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0) - radius;
    }

    /// <summary>
    /// Turns the place against the clock, so a form measured at the result appears turned with the
    /// clock.
    /// </summary>
    private static Vector2 Turn(Vector2 place, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector2(place.X * cos - place.Y * sin, place.X * sin + place.Y * cos);
    }
}

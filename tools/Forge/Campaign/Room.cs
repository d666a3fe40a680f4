/*
 * Builds the command room as four pieces: the chamber, the window with its curtains, the hills
 * outside, and a plate that shapes the light. Chamber takes its panelling and floor from Panels
 * and Floor; the other pieces are made independently. Chamber and Window must agree on the opening
 * in the wall at z 3, from x −1.3 to 1.3 and y 1.15 to 2.55, which both write out as numbers.
 * Floor and Hills draw from Dice, so the order of their draws shapes the result.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Campaign;

/// <summary>The room around the table and what is seen through its window. The floor under the table's middle is the origin; the window lies ahead.</summary>
public static class Room
{
    /// <summary>
    /// Left and right must stay equal and opposite, because side walls are built once and mirrored
    /// across x 0. The room is 7.4 wide and 6.4 deep with its middle at z −0.2; Floor repeats these
    /// numbers for its base.
    /// </summary>
    private const float left = -3.7f, right = 3.7f, back = -3.4f, front = 3, height = 3.05f, panels = 1.05f, wall = 0.1f;

    public static IEnumerable<Piece> All => [Chamber(), Window(), Hills(), Shade()];

    private static Piece Chamber()
    {
        var walls = new Solid();
        // The wall ahead leaves room for the window.
        walls.Add(Side(left, -1.3f, panels, height), Side(1.3f, right, panels, height), Side(-1.3f, 1.3f, panels, 1.15f), Side(-1.3f, 1.3f, 2.55f, height));
        // Walls lie outside the limits by half their thickness, so the inner face falls exactly on
        // back: the centre is at −3.45 and the face at −3.4.
        walls.Add(Box(right - left, height - panels, wall, Palette.PlasterWarm).Move(0, (height + panels) / 2, back - wall / 2));
        walls.Add(Box(wall, height - panels, front - back, Palette.PlasterWarm).Move(right + wall / 2, (height + panels) / 2, (front + back) / 2).WithMirror());
        // Panels face −z, which is right for the wall ahead; the one behind needs half a turn.
        walls.Add(Panels(right - left).Move(0, 0, front), Panels(right - left).Turn(0, 180, 0).Move(0, 0, back));
        // The turn must come before the move, or the panels would swing around the middle of the
        // room.
        walls.Add(Panels(front - back).Turn(0, 90, 0).Move(right, 0, (front + back) / 2).WithMirror());
        walls.Add(Box(right - left, wall, front - back, Palette.Plaster).Move(0, height + wall / 2, (front + back) / 2));
        foreach (var z in new[] { -2.6f, -1.3f, 0, 1.5f })
            walls.Add(Box(right - left, 0.2f, 0.2f, Palette.WoodDark, 0.015f).Move(0, height - 0.1f, z));
        return new Piece("command-room").With(new Piece("walls", walls), new Piece("floor", Floor())).Shade(0.9f, 0.6f);

        // Places a part of the wall ahead by its edges. From −1.3 to 1.3 and 2.55 to 3.05 it is
        // 2.6 wide, 0.5 high and centred at y 2.8.
        static Solid Side(float from, float to, float low, float high) => Box(to - from, high - low, wall, Palette.PlasterWarm).Move((from + to) / 2, (low + high) / 2, front + wall / 2);
    }

    /// <summary>Dark wood in frames, as high as a man's hand rests. The panels stand at z 0 and face −z.</summary>
    private static Solid Panels(float length)
    {
        var wood = new Solid(
            Box(length, panels, 0.04f, Palette.BarkDark).Move(0, panels / 2, 0), Box(length, 0.14f, 0.08f, Palette.WoodDark, 0.01f).Move(0, 0.07f, -0.02f),
            Box(length, 0.07f, 0.11f, Palette.WoodDark, 0.012f).Move(0, panels, -0.03f));
        // Rounding fits whole fields into any length: 7.4 / 0.62 gives 12 fields of about 0.617.
        // The posts number one more than the fields, and the cast below keeps the division from
        // dropping its fraction.
        var fields = (int)MathF.Round(length / 0.62f);
        for (var i = 0; i <= fields; i++)
            wood.Add(Box(0.07f, panels - 0.1f, 0.07f, Palette.WoodDark, 0.008f).Move(length * (i / (float)fields - 0.5f), panels / 2, -0.01f));
        return wood;
    }

    private static Solid Floor()
    {
        Swatch[] woods = [Palette.WoodDark, Palette.Leather, Palette.Bark, Palette.WoodDark];
        // The black base ends at y −0.02, where the planks begin, and shows as dark joints between
        // them.
        var (floor, dice) = (new Solid(Box(7.4f, 0.02f, 6.4f, Palette.Black).Move(0, -0.03f, -0.2f)), new Dice(5));
        for (var x = left + 0.1f; x < right; x += 0.2f)
            for (var z = back - dice.Range(0, 1.4f); z < front;)
            {
                var length = dice.Range(1.3f, 2.4f);
                // Rows start up to 1.4 behind the wall so that their joints differ, and planks are
                // clipped to the room here. One that ends before the wall gives a negative length
                // and is skipped below.
                var (from, to) = (MathF.Max(z, back), MathF.Min(z + length, front));
                if (to - from > 0.05f)
                    floor.Add(Box(0.194f, 0.02f, to - from - 0.006f, woods[dice.Range(0, woods.Length)], 0.003f).Move(x, -0.01f, (from + to) / 2));
                // Advances by the full length, even for a plank that was clipped or left out;
                // otherwise the row would not go on.
                z += length;
            }
        return floor.Remove(face => face.Normal.Y < -0.5f);
    }

    private static Piece Window()
    {
        var frame = new Solid(
            Box(2.6f, 0.08f, 0.12f, Palette.White, 0.01f).Move(0, 1.19f, front), Box(2.6f, 0.08f, 0.12f, Palette.White, 0.01f).Move(0, 2.51f, front),
            Box(0.08f, 1.4f, 0.12f, Palette.White, 0.01f).Move(1.26f, 1.85f, front).WithMirror(), Box(0.045f, 1.3f, 0.06f, Palette.White).Move(0.43f, 1.85f, front).WithMirror(),
            Box(2.5f, 0.045f, 0.06f, Palette.White).Move(0, 2.05f, front), Box(2.8f, 0.05f, 0.26f, Palette.White, 0.012f).Move(0, 1.13f, front - 0.09f));
        var curtain = new Solid();
        // Odd folds stand 0.022 further into the room, which makes the cloth wavy. This is one
        // curtain; the mirror below makes the other.
        for (var fold = 0; fold < 7; fold++)
            curtain.Add(Loft([Ring(new(0, 0.86f, 0), 0.095f, 0.075f, 6), Ring(new(0, 2.66f, 0), 0.062f, 0.07f, 6)], fold % 2 == 0 ? Palette.RedDusk : Palette.TileDark)
                .Move(1.32f + fold * 0.052f, 0, front - 0.12f - fold % 2 * 0.022f));
        frame.Add(curtain.WithMirror(), Rod(new(-1.86f, 2.68f, front - 0.13f), new(1.86f, 2.68f, front - 0.13f), 0.035f, Palette.WoodDark), Ball(0.04f, Palette.Brass).Move(1.88f, 2.68f, front - 0.13f).WithMirror());
        return new Piece("command-window").With(new Piece("frame", frame)).Shade(0.25f, 0.5f);
    }

    /// <summary>Three ridges, one behind the other, with the lights of a few houses, as seen from the window.</summary>
    private static Piece Hills()
    {
        var (ridges, lights, dice) = (new Solid(), new Solid(), new Dice(8));
        foreach (var (z, low, high, color) in new[] { (9f, 0.5f, 1.9f, Palette.BlueDusk), (12.2f, 1.1f, 3.0f, Palette.Slate), (15.4f, 1.7f, 4.6f, Palette.Gray) })
        {
            // The outline starts and ends at y −3, so each ridge has a closed foot far below its
            // crest.
            var points = new List<(float Z, float Y)> { (-14, -3) };
            for (var x = -14f; x <= 14; x += 0.7f)
                points.Add((x, Top(x)));
            points.Add((14, -3));
            ridges.Add(Plate(0.1f, color, 0, [.. points]).Turn(0, 90, 0).Move(0, 0, z));
            // The farthest ridge gets no lights. Both patterns always match and merely name the
            // draws; a share of at most 0.8 keeps each light below the crest.
            for (var i = 0; i < (z > 13 ? 0 : 9); i++)
                if (dice.Range(-5f, 5) is var x && dice.Range(0.25f, 0.8f) is var share)
                    lights.Add(Box(0.035f, 0.035f, 0.02f, Palette.Lamp).Move(x, Top(x) * share, z - 0.08f).Material("lamp"));

            float Top(float x) => low + (high - low) * (Noise.At(x * 0.33f + z, z) * 0.8f + Noise.At(x * 0.9f, z) * 0.35f);
        }
        return new Piece("command-hills").With(new Piece("ridges", ridges), new Piece("lights", lights));
    }

    /// <summary>
    /// A plate with an oval hole that is never seen itself. It lets the sun fall on the table only, as if that were the light of the lamps.
    /// </summary>
    private static Piece Shade()
    {
        const int sides = 40;
        var plate = new Solid();
        for (var i = 0; i < sides; i++)
        {
            // The last side ends at a full turn, so it closes the oval.
            var (a, b) = (Way(i), Way(i + 1));
            Vector3[] corners = [Hole(a), Hole(b), b * 14, a * 14];
            plate.Faces.Add(new Face(corners, Palette.Black));
            // The same corners in reverse order make the plate face both up and down.
            plate.Faces.Add(new Face([.. corners.Reverse()], Palette.Black));
        }
        return new Piece("command-shade").With(new Piece("plate", plate));

        static Vector3 Way(int side) => new(MathF.Cos(side * MathF.Tau / sides), 0, MathF.Sin(side * MathF.Tau / sides));
        static Vector3 Hole(Vector3 way) => way * new Vector3(1.62f, 0, 1.12f);
    }
}

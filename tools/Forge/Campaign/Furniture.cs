/*
 * Builds the furniture of the command room out of simple shapes. Each method gathers shapes in a
 * Solid, puts them in place with Turn and Move, and wraps them in a named Piece, sometimes with
 * child pieces that are placed relative to it. CampaignMaker takes the whole list and writes each
 * piece to a file. Sizes and places are fixed numbers that depend on each other, so moving one
 * part often means moving what rests on it.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Campaign;

/// <summary>What stands in the command room and hangs on its walls. Standing things have the floor as their origin, hanging ones their middle, and face −z.</summary>
public static class Furniture
{
    /// <summary>
    /// Each read builds all pieces anew. CampaignMaker names the files after the pieces and writes
    /// them in parallel, so no two may share a name.
    /// </summary>
    public static IEnumerable<Piece> All => [Table(), Lamp(), Desk(), Board(), Shelf(), Banner(), Chair()];

    /// <summary>A frame of wood around the land, with what lies about on its edge.</summary>
    private static Piece Table()
    {
        const float x = 1.36f, z = 0.8f, top = 0.92f;
        // Half the size of the land, measured from the middle. It must stay below x and z, or the
        // strips of the frame get no width.
        var (land, table) = (Land.Size / 2, new Solid());
        // The long strips reach from the land's edge to z and run the full length. The short ones
        // below fill only the gap between them, so the corners do not overlap.
        table.Add(Box(2 * x, 0.13f, z - land.Y, Palette.WoodDark, 0.014f).Move(0, top - 0.065f, (z + land.Y) / 2), Box(2 * x, 0.13f, z - land.Y, Palette.WoodDark, 0.014f).Move(0, top - 0.065f, -(z + land.Y) / 2));
        table.Add(Box(x - land.X, 0.13f, 2 * land.Y, Palette.WoodDark, 0.014f).Move((x + land.X) / 2, top - 0.065f, 0).WithMirror());
        // The board under the land spans heights 0.67 to 0.79, where the frame begins. The legs
        // end at 0.7, inside it.
        table.Add(Box(2 * x - 0.16f, 0.12f, 2 * z - 0.16f, Palette.BarkDark, 0.01f).Move(0, 0.73f, 0));
        // The brass covers the seam between land and wood. The long strips are 0.03 longer than
        // the land, which closes the corners.
        foreach (var side in new[] { -1, 1 })
            table.Add(Box(2 * land.X + 0.03f, 0.014f, 0.015f, Palette.Brass).Move(0, top + 0.005f, side * (land.Y + 0.005f)), Box(0.015f, 0.014f, 2 * land.Y, Palette.Brass).Move(side * (land.X + 0.005f), top + 0.005f, 0),
                Lathe(Palette.WoodDark, 10, (0.05f, 0), (0.065f, 0.05f), (0.045f, 0.1f), (0.06f, 0.3f), (0.075f, 0.42f), (0.05f, 0.5f), (0.07f, 0.56f), (0.07f, 0.7f)).Move(1.2f, 0, side * 0.64f).WithMirror());
        // These places are fixed and do not follow Land.Size; with a larger land the things would
        // stand on it instead of on the frame.
        var things = new Solid(
            Cup(Palette.White).Move(0.88f, top, -0.74f), Cup(Palette.Green).Turn(0, 200, 0).Move(-1.29f, top, 0.32f),
            Binoculars().Turn(0, 35, 0).Move(-0.55f, top, -0.735f),
            Box(0.28f, 0.004f, 0.032f, Palette.WoodLight).Turn(0, -4, 0).Move(0.35f, top + 0.002f, -0.74f),
            LatheAhead(Palette.Red, 6, (0.0045f, -0.07f), (0.0045f, 0.06f), (0.001f, 0.075f)).Turn(0, 62, 0).Move(0.12f, top + 0.005f, -0.735f));
        return new Piece("command-table").With(new Piece("table", table), new Piece("things", things)).Shade(0.3f, 0.6f, ground: true);
    }

    /// <summary>
    /// The outline runs up the outside, over the rim and down inside to 0.07, where the dark disc
    /// closes it as the drink. The handle's ends start inside the outer wall, so that no gap shows.
    /// </summary>
    private static Solid Cup(Swatch color) => new(
        Lathe(color, 12, (0.032f, 0), (0.038f, 0.01f), (0.04f, 0.085f), (0.034f, 0.085f), (0.033f, 0.07f)), Lathe(Palette.LeatherDark, 12, (0.033f, 0.069f), (0.033f, 0.0705f)),
        Pipe([new(0.036f, 0.07f, 0), new(0.062f, 0.062f, 0), new(0.062f, 0.03f, 0), new(0.036f, 0.02f, 0)], _ => 0.01f, color));

    /// <summary>
    /// One barrel is made and mirrored. Its axis lies at 0.034, its widest radius, so the
    /// binoculars rest on height 0.
    /// </summary>
    private static Solid Binoculars() => new(
        LatheAhead(Palette.OliveDark, 10, (0.02f, -0.07f), (0.022f, -0.04f), (0.03f, -0.01f), (0.034f, 0.07f), (0.03f, 0.072f)).Move(0.038f, 0.034f, 0).WithMirror(),
        LatheAhead(Palette.GlassDark, 10, (0.027f, 0.072f), (0.027f, 0.074f)).Move(0.038f, 0.034f, 0).WithMirror(), LatheAhead(Palette.Coal, 10, (0.023f, -0.09f), (0.023f, -0.06f)).Move(0.038f, 0.034f, 0).WithMirror(),
        Box(0.05f, 0.014f, 0.05f, Palette.Coal, 0.004f).Move(0, 0.036f, 0.01f));

    /// <summary>The lamp over the table. Its lower edge is the origin; a disc there shines in place of a bulb.</summary>
    private static Piece Lamp() => new Piece("command-lamp").With(
        new Piece("shade", new Solid(
            Lathe(Palette.Green, 20, (0.27f, 0), (0.265f, 0.03f), (0.20f, 0.10f), (0.10f, 0.16f), (0.05f, 0.18f)), Lathe(Palette.Brass, 10, (0.045f, 0.175f), (0.04f, 0.22f), (0.015f, 0.24f)),
            Rod(new(0, 0.22f, 0), new(0, 0.9f, 0), 0.012f, Palette.Black))),
        new Piece("light", Lathe(Palette.Lamp, 20, (0.245f, -0.004f), (0.245f, 0.002f)).Material("lamp")));

    private static Piece Desk()
    {
        // The top is 0.05 thick around 0.75, so its surface is at 0.775, the height at which the
        // radio is placed below.
        var desk = new Solid(Box(1.5f, 0.05f, 0.62f, Palette.Wood, 0.012f).Move(0, 0.75f, 0), Box(1.4f, 0.1f, 0.54f, Palette.WoodDark).Move(0, 0.68f, 0), Box(0.06f, 0.7f, 0.06f, Palette.WoodDark).Move(0.68f, 0.35f, 0.25f).WithMirror(), Box(0.06f, 0.7f, 0.06f, Palette.WoodDark).Move(0.68f, 0.35f, -0.25f).WithMirror());
        var radio = new Solid(
            Box(0.62f, 0.34f, 0.28f, Palette.OliveDark, 0.02f).Move(0, 0.17f, 0), Box(0.56f, 0.28f, 0.01f, Palette.Coal).Move(0, 0.17f, -0.142f),
            Pipe([new(-0.16f, 0.33f, 0), new(-0.14f, 0.39f, 0), new(0.14f, 0.39f, 0), new(0.16f, 0.33f, 0)], _ => 0.016f, Palette.LeatherDark),
            Rod(new(0.27f, 0.33f, 0.08f), new(0.5f, 1.15f, 0.1f), 0.008f, Palette.Steel, 4, 0.003f),
            LatheAhead(Palette.Brass, 20, (0.083f, -0.012f), (0.083f, 0)).Move(-0.15f, 0.19f, -0.146f));
        // Knobs at even numbers are copper, the others ash; they run from x = -0.02 to 0.228.
        for (var knob = 0; knob < 5; knob++)
            radio.Add(LatheAhead(knob % 2 == 0 ? Palette.Copper : Palette.Ash, 8, (0.018f, -0.02f), (0.02f, 0)).Move(-0.02f + knob * 0.062f, 0.09f, -0.148f));
        for (var slit = 0; slit < 4; slit++)
            radio.Add(Box(0.13f, 0.006f, 0.006f, Palette.Ash).Move(-0.15f, 0.045f + slit * 0.014f, -0.147f));
        // The dial is a piece of its own because it has its own material. Its disc lies a little
        // in front of the brass ring, and the needles in front of the dial, so that none hides the
        // next.
        var dial = new Solid(LatheAhead(Palette.Lamp, 20, (0.07f, -0.006f), (0.07f, 0)).Move(-0.15f, 0.19f, -0.156f), Box(0.19f, 0.055f, 0.006f, Palette.Lamp).Move(0.1f, 0.235f, -0.15f)).Material("dial");
        // The needle is first moved up by 0.03, then turned, so that it swings about a point near
        // its foot and not about its middle. Only then does it go to the centre of the dial.
        radio.Add(Box(0.004f, 0.07f, 0.004f, Palette.Red).Move(0, 0.03f, 0).Turn(0, 0, -38).Move(-0.15f, 0.19f, -0.166f), Box(0.004f, 0.055f, 0.004f, Palette.Red).Move(0.13f, 0.235f, -0.156f));
        var headphones = new Solid(Pipe([new(-0.09f, 0.04f, 0), new(-0.085f, 0.13f, 0), new(0, 0.17f, 0), new(0.085f, 0.13f, 0), new(0.09f, 0.04f, 0)], _ => 0.012f, Palette.Coal), Lathe(Palette.Leather, 10, (0.035f, 0), (0.038f, 0.03f), (0.02f, 0.04f)).Turn(0, 0, 80).Move(-0.08f, 0.04f, 0).WithMirror());
        // The second sheet lies 0.006 higher, just the thickness of the first, so the two touch
        // without cutting into each other.
        var papers = new Solid(Box(0.21f, 0.006f, 0.29f, Palette.White).Turn(0, 12, 0).Move(-0.5f, 0.782f, -0.08f), Box(0.21f, 0.006f, 0.29f, Palette.Bone).Turn(0, -6, 0).Move(-0.52f, 0.788f, -0.06f), Box(0.24f, 0.05f, 0.17f, Palette.Red, 0.006f).Turn(0, 8, 0).Move(0.55f, 0.8f, 0.06f));
        return new Piece("command-desk").With(new Piece("desk", desk), new Piece("radio", radio).At(-0.08f, 0.775f, 0.1f).With(new Piece("dial", dial)), new Piece("headphones", headphones).At(0.42f, 0.78f, -0.12f), new Piece("papers", papers)).Shade(0.3f, 0.6f, ground: true);
    }

    /// <summary>
    /// The back rest is at −z, so whoever sits here looks towards +z. The rear posts, 0.95 high,
    /// end level with its top, and the front legs end inside the seat.
    /// </summary>
    private static Piece Chair() => new Piece("command-chair").With(new Piece("chair", new Solid(
        Box(0.42f, 0.04f, 0.42f, Palette.Leather, 0.012f).Move(0, 0.45f, 0), Box(0.4f, 0.24f, 0.03f, Palette.Wood, 0.01f).Move(0, 0.83f, -0.2f),
        Box(0.04f, 0.95f, 0.04f, Palette.WoodDark).Move(0.18f, 0.475f, -0.19f).WithMirror(), Box(0.04f, 0.45f, 0.04f, Palette.WoodDark).Move(0.18f, 0.225f, 0.18f).WithMirror()))).Shade(0.3f, 0.6f, ground: true);

    /// <summary>A board of cork with plans of machines, notes, and a thread from one to the next.</summary>
    private static Piece Board()
    {
        var board = new Solid(Box(1.5f, 1.1f, 0.02f, Palette.Sack));
        // The frame overlaps the edge of the cork by 0.02, and its bars share the outer corner at
        // x = 0.78.
        foreach (var side in new[] { -1, 1 })
            board.Add(Box(1.56f, 0.05f, 0.05f, Palette.WoodDark, 0.008f).Move(0, side * 0.555f, -0.01f), Box(0.05f, 1.1f, 0.05f, Palette.WoodDark, 0.008f).Move(side * 0.755f, 0, -0.01f));
        Plan(-0.38f, 0.26f, 0.5f, 0.36f, 2, [(0, -0.03f, 0.26f, 0.05f), (0, 0.02f, 0.15f, 0.05f), (0.11f, 0.025f, 0.1f, 0.012f), (0, 0.1f, 0.3f, 0.005f), (0, -0.09f, 0.3f, 0.005f)]);
        Plan(0.22f, 0.3f, 0.4f, 0.38f, -4, [(0, 0, 0.04f, 0.26f), (0, 0.03f, 0.28f, 0.05f), (0, -0.1f, 0.12f, 0.03f), (0, -0.15f, 0.26f, 0.005f)]);
        Plan(-0.32f, -0.23f, 0.43f, 0.34f, -2, [(0, -0.01f, 0.14f, 0.07f), (0.11f, 0.005f, 0.12f, 0.02f), (0, 0.05f, 0.3f, 0.01f), (0, 0.035f, 0.012f, 0.03f), (0, -0.11f, 0.24f, 0.005f)]);
        Note(0.17f, -0.2f, 0.17f, 0.25f, Palette.White, 4);
        Note(0.47f, -0.12f, 0.19f, 0.28f, Palette.White, -5);
        Note(0.56f, 0.27f, 0.13f, 0.14f, Palette.Yellow, 3);
        // Each pin sits just below the upper edge of a sheet: the three plans and the second note.
        // The places are written out by hand, so a sheet that moves needs its pin and thread moved
        // too.
        Vector3[] pins = [new(-0.38f, 0.4f, -0.03f), new(0.22f, 0.46f, -0.03f), new(0.47f, 0, -0.03f), new(-0.32f, -0.09f, -0.03f)];
        // The thread forks at the first pin, to the second plan and to the third.
        board.Add(Rod(pins[0], pins[1], 0.004f, Palette.Red, 3), Rod(pins[1], pins[2], 0.004f, Palette.Red, 3), Rod(pins[0], pins[3], 0.004f, Palette.Red, 3));
        board.Add(pins.Select(pin => Ball(0.011f, Palette.Red, 0).Move(pin)));
        return new Piece("command-board").With(new Piece("board", board)).Shade(0.12f, 0.4f);

        // Adds a blueprint to the board. The lines are given as middle and size, measured from the
        // middle of the sheet, and roll is in degrees.
        void Plan(float x, float y, float width, float height, float roll, (float X, float Y, float Width, float Height)[] lines)
        {
            var plan = new Solid(Box(width, height, 0.004f, Palette.BlueDeep));
            foreach (var line in lines)
                plan.Add(Box(line.Width, line.Height, 0.004f, Palette.BluePale).Move(line.X, line.Y, -0.002f));
            // The sheet is turned while its middle is still the origin, so it tilts in place;
            // after Move it would swing around the middle of the board.
            board.Add(plan.Turn(0, 0, roll).Move(x, y, -0.014f));
        }

        void Note(float x, float y, float width, float height, Swatch color, float roll)
        {
            var note = new Solid(Box(width, height, 0.004f, color));
            // Fills the note with lines of writing from top to bottom: a height of 0.14 gives
            // three, at 0.035, 0.009 and -0.017.
            for (var line = height / 2 - 0.035f; line > -height / 2 + 0.03f; line -= 0.026f)
                note.Add(Box(width * 0.72f, 0.005f, 0.004f, Palette.Slate).Move(0, line, -0.002f));
            board.Add(note.Turn(0, 0, roll).Move(x, y, -0.014f));
        }
    }

    private static Piece Shelf()
    {
        // The fixed seed gives the same books each time. One more or one fewer draw changes all
        // books after it.
        var (shelf, dice) = (new Solid(), new Dice(3));
        Swatch[] covers = [Palette.RedDeep, Palette.BlueDeep, Palette.Leather, Palette.OliveDark, Palette.BlueDusk, Palette.Bone, Palette.Brick];
        foreach (var y in new[] { 0.02f, 0.42f, 0.82f })
            shelf.Add(Box(1.5f, 0.035f, 0.32f, Palette.WoodDark, 0.006f).Move(0, y, 0));
        shelf.Add(Box(0.035f, 0.84f, 0.32f, Palette.WoodDark).Move(0.75f, 0.42f, 0).WithMirror(), Box(1.5f, 0.84f, 0.02f, Palette.BarkDark).Move(0, 0.42f, 0.15f));
        // Books stand on the two lower boards. The last one starts before 0.66 and is at most 0.06
        // wide, so it ends by 0.72, short of the side wall at 0.7325.
        foreach (var y in new[] { 0.04f, 0.44f })
            for (var x = -0.7f; x < 0.66f; x += 0.004f)
            {
                var (width, height) = (dice.Range(0.025f, 0.06f), dice.Range(0.2f, 0.31f));
                // About one book in seven is left out, but x still moves on by its width, which
                // leaves a gap in the row.
                if (dice.Chance(0.85f))
                    shelf.Add(Box(width, height, 0.19f, covers[dice.Range(0, covers.Length)], 0.004f).Move(x + width / 2, y + height / 2, -0.02f));
                x += width;
            }
        // The heights in these outlines are already those of the shelf, starting at 0.84 on the
        // top board, so Move only shifts them sideways and in depth.
        shelf.Add(Lathe(Palette.Brass, 10, (0.06f, 0.84f), (0.05f, 0.86f), (0.015f, 0.88f), (0.015f, 0.93f), (0.05f, 0.97f), (0.07f, 1.05f)).Move(0.42f, 0, 0), Lathe(Palette.GlassDark, 10, (0.045f, 0.84f), (0.045f, 0.98f), (0.016f, 1.02f), (0.016f, 1.09f)).Move(-0.45f, 0, 0.02f));
        return new Piece("command-shelf").With(new Piece("shelf", shelf)).Shade(0.25f, 0.65f, ground: true);
    }

    private static Piece Banner()
    {
        var banner = new Solid(Rod(new(-0.56f, 0.76f, 0), new(0.56f, 0.76f, 0), 0.035f, Palette.Brass));
        // Strips turned 5 degrees to one side and the other meet at the same depth and look like
        // folds. They are 0.126 wide but 0.125 apart, so that no slit opens between them once
        // turned.
        for (var fold = 0; fold < 8; fold++)
            banner.Add(Box(0.126f, 1.5f, 0.012f, fold % 2 == 0 ? Palette.Blue : Palette.BlueDeep).Turn(0, fold % 2 == 0 ? 5 : -5, 0).Move(-0.4375f + fold * 0.125f, 0, 0));
        // Each bar reaches slightly past the middle, so it and its mirror image close to a point.
        // They lie at −0.016, in front of the deepest fold.
        for (var angle = 0; angle < 3; angle++)
            banner.Add(Box(0.42f, 0.07f, 0.012f, Palette.White).Turn(0, 0, -32).Move(0.17f, 0.33f - angle * 0.22f, -0.016f).WithMirror());
        return new Piece("command-banner").With(new Piece("cloth", banner)).Shade(0.2f, 0.3f);
    }
}

/*
 * Builds the models of landscape props from simple solids such as boxes, lathed profiles, rods and
 * sheets. Reading the list at the top runs every builder; SceneryMaker reads it and writes each
 * piece to a model file of its own. A builder gathers its visible shape in one solid, hangs it as
 * "prop" under a named piece, and then adds collision boxes, marker nodes and shading as the thing
 * needs them. Collision is stated apart from the shape, so a changed measure often has to be
 * changed in both. The builders share no changing state, and uneven looks come from arithmetic on
 * loop counters or a fixed seed.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Scenery;

/// <summary>Things that stand in the landscape: cover to hide behind, walls, fences, lamps, bridges and towers.</summary>
public static class Props
{
    /// <summary>
    /// The list is built anew at each read. A new prop is only written out once it stands here, and
    /// its name becomes its file name.
    /// </summary>
    public static IEnumerable<Piece> All =>
    [
        Solid("crate", Crate(1.0f)), Solid("crate-large", Crate(1.7f)), Solid("crate-ammunition", AmmunitionCrate()), Solid("barrel", Barrel(Palette.BlueDusk)),
        Solid("barrel-red", Barrel(Palette.Red)), Solid("container", Container()),
        Wall("wall-low", 0.95f), Wall("wall-middle", 1.45f), Wall("wall-high", 2.6f),
        Sandbags("sandbags", 0), Sandbags("sandbags-bent", 70), Solid("barrier", Barrier()), Solid("hay", Hay()),
        Fence(), WireFence(), Lamp(), Signpost(), Kerb(), Puddle(), RunwayMark(), RunwayLamps(), Tent(), Well(), WoodPile(), Flag(),
        Tower(), Mast(), Bridge(), WoodBridge(), LadderPiece(),
    ];

    /// <summary>
    /// For compact things whose collision box can be taken from the solid itself. Things with
    /// overhanging or hollow parts state their boxes by hand instead.
    /// </summary>
    private static Piece Solid(string name, Solid solid) => new Piece(name).With(new Piece("prop", solid)).WithBox(solid).Shade(0.7f, 0.55f, ground: true);

    public static Solid Crate(float size)
    {
        // The core is 6% smaller than the crate, so that the frame stands out. It is lifted by
        // half the full size, which puts the frame's underside at height 0.
        var crate = Box(size * 0.94f, size * 0.94f, size * 0.94f, Palette.Wood).Move(0, size / 2, 0);
        var plank = size * 0.11f;
        var half = size / 2 - plank / 2;
        // Four pairs of signs times three directions give the twelve edges. For size 1 a plank is
        // 0.11 thick and its centre lies at 0.445, so its outer face ends at exactly 0.5.
        foreach (var (a, b) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) })
            crate.Add(
                Box(size, plank, plank, Palette.WoodDark, plank * 0.12f).Move(0, size / 2 + a * half, b * half),
                Box(plank, size, plank, Palette.WoodDark, plank * 0.12f).Move(a * half, size / 2, b * half),
                Box(plank, plank, size, Palette.WoodDark, plank * 0.12f).Move(a * half, size / 2 + b * half, 0));
        // The last turn swings the finished brace round to each side, so it must follow the move.
        // For size 1 the brace reaches from 0.453 to 0.497: out of the core at 0.47, yet behind
        // the frame at 0.5.
        foreach (var yaw in new[] { 0, 90, 180, 270 })
            crate.Add(Box(size * 1.1f, plank * 0.8f, plank * 0.4f, Palette.WoodLight).Turn(0, 0, 45).Move(0, size / 2, size * 0.475f).Turn(0, yaw, 0));
        return crate;
    }

    /// <summary>A crate of ammunition. Its colours, and a lamp at night, tell it from the wooden crates that stand everywhere.</summary>
    private static Solid AmmunitionCrate()
    {
        var crate = new Solid(Box(0.92f, 0.6f, 0.92f, Palette.Olive, 0.02f).Move(0, 0.3f, 0), Box(0.98f, 0.1f, 0.98f, Palette.Red, 0.02f).Move(0, 0.55f, 0),
            Box(0.98f, 0.08f, 0.98f, Palette.OliveDark, 0.02f).Move(0, 0.04f, 0), Box(0.09f, 0.16f, 0.09f, Palette.Lamp).Move(0.4f, 0.68f, 0.4f).Shine());
        // Nine rounds, 0.25 apart. They start at 0.58, just inside the body that ends at 0.6, so
        // no gap shows; the outer ones reach 0.34 and stay clear of the lamp, which begins at
        // 0.355.
        for (var x = -1; x <= 1; x++)
            for (var z = -1; z <= 1; z++)
                crate.Add(Lathe(Palette.Brass, 6, (0.09f, 0.58f), (0.09f, 0.72f)).Move(x * 0.25f, 0, z * 0.25f), Lathe(Palette.RedLight, 6, (0.085f, 0.72f), (0.01f, 0.9f)).Move(x * 0.25f, 0, z * 0.25f));
        // A square on its corner is 0.34 high, so it spans 0.11 to 0.45 and fits between the lower
        // band and the red one.
        foreach (var yaw in new[] { 0, 90, 180, 270 })
            crate.Add(Box(0.24f, 0.24f, 0.02f, Palette.Yellow).Turn(0, 0, 45).Move(0, 0.28f, 0.465f).Turn(0, yaw, 0));
        return crate;
    }

    /// <summary>
    /// The pairs are radius and height, from the bottom up. The two hoops stand 0.015 out from the
    /// wall, and the small cap starts below the lid so that it does not float.
    /// </summary>
    public static Solid Barrel(Swatch color) => new(
        Lathe(color, 10, (0.27f, 0), (0.29f, 0.03f), (0.29f, 0.85f), (0.27f, 0.88f)),
        Lathe(color, 10, (0.305f, 0.27f), (0.305f, 0.31f)), Lathe(color, 10, (0.305f, 0.57f), (0.305f, 0.61f)),
        Lathe(Palette.Coal, 6, (0.04f, 0.87f), (0.04f, 0.90f)).Move(0.14f, 0, 0.08f));

    private static Solid Container()
    {
        var container = Box(2.4f, 2.5f, 6, Palette.Rust).Move(0, 1.28f, 0);
        // Sixteen ribs, from -2.7 to 2.7. The limit lies above the last value because the steps
        // add up rounding errors, which could otherwise drop the last rib.
        for (var z = -2.7f; z < 2.8f; z += 0.36f)
            container.Add(Box(0.06f, 2.2f, 0.16f, Palette.Tile, 0.02f).Move(1.22f, 1.28f, z).WithMirror());
        // The corner posts end at 1.25 from the middle, flush with the ribs.
        foreach (var z in new[] { -2.95f, 2.95f })
            container.Add(Box(0.14f, 2.6f, 0.14f, Palette.TileDark).Move(1.18f, 1.3f, z).WithMirror(),
                Box(2.4f, 0.14f, 0.14f, Palette.TileDark).Move(0, 2.53f, z), Box(2.4f, 0.14f, 0.14f, Palette.TileDark).Move(0, 0.07f, z));
        // Only the end at negative z gets door bars and a seam.
        return container.Add(Box(0.05f, 2.1f, 0.05f, Palette.Ash).Move(0.35f, 1.28f, -3.04f).WithMirror(),
            Box(0.03f, 2.3f, 0.02f, Palette.Coal).Move(0, 1.28f, -3.02f));
    }

    /// <summary>A wall of field stones, four metres long, to kneel, crouch or stand behind.</summary>
    private static Piece Wall(string name, float height)
    {
        // The core stops 0.12 below the full height to leave room for the cap stones, which are
        // 0.13 high and so sink 0.01 into it.
        var wall = Box(0.34f, height - 0.12f, 4, Palette.StoneWarm).Move(0, (height - 0.12f) / 2, 0);
        // The seed comes from the height, so each of the three walls has its own pattern, the same
        // at every run. One more draw in the loop would shift all stones after it.
        var dice = new Dice((int)(height * 100));
        // The number of stones grows with the height: 13 for the low wall, 34 for the high one.
        // The ranges keep them below the caps and within the four metres, as 1.7 plus half of 0.55
        // is 1.975.
        for (var i = 0; i < height * 13; i++)
            wall.Add(Box(0.40f, dice.Range(0.14f, 0.24f), dice.Range(0.25f, 0.55f), dice.Chance(0.5f) ? Palette.Stone : Palette.StoneDark, 0.03f)
                .Move(0, dice.Range(0.1f, height - 0.28f), dice.Range(-1.7f, 1.7f)));
        for (var z = -1.75f; z < 2; z += 0.5f)
            wall.Add(Box(0.46f, 0.13f, 0.48f, Palette.Stone, 0.03f).Move(0, height - 0.065f, z));
        return new Piece(name).With(new Piece("prop", wall), new Piece("prop-lod1", Box(0.38f, height, 4, Palette.StoneWarm).Move(0, height / 2, 0)))
            .WithBox(new(0, height / 2, 0), new(0.4f, height, 4)).Shade(0.7f, 0.55f, ground: true);
    }

    /// <summary>
    /// The bend is the angle in degrees between the first and the last bag of the bottom row; 0
    /// gives a straight heap.
    /// </summary>
    private static Piece Sandbags(string name, float bend)
    {
        var heap = new Solid();
        var piece = new Piece(name);
        const int columns = 6;
        // Rows of six and five bags alternate, and the short ones are shifted by half a bag, so
        // that each bag lies over a joint.
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < columns - row % 2; i++)
            {
                var along = (i + (row % 2) * 0.5f - (columns - 1) / 2f) * 0.56f;
                // The bottom row runs from -1.4 to 1.4, so a bend of 70 turns its ends by -35 and
                // 35 degrees.
                var turn = bend * along / 2.8f;
                // At 35 degrees a bag lies at x 1.32 and z -0.35. A straight heap needs its own
                // case, for a sine of zero would put all bags on one spot.
                var z = bend == 0 ? 0 : 1.4f * (MathF.Cos(turn * Maths.DegreesToRadians) - 1) * 1.4f;
                var x = bend == 0 ? along : MathF.Sin(turn * Maths.DegreesToRadians) * 2.3f;
                // The remainder adds -3 to 3 degrees of disorder. It goes to the drawn bag only,
                // not to the collider below.
                heap.Add(Bag(row * 7 + i).Turn(0, turn + (row * 5 + i * 3) % 7 - 3, 0).Move(x, 0.12f + row * 0.215f, z));
                // A single box cannot follow the curve, so each bag of the bottom row brings a
                // turned one, tall enough for all four rows.
                if (row == 0 && bend != 0)
                    piece.With(new Piece("collider-box", Box(0.6f, 0.95f, 0.42f, Palette.Sack)) { Position = new(x, 0.47f, z),
                        Rotation = Maths.FromAngles(0, turn, 0) });
            }
        if (bend == 0)
            piece.WithBox(new(0, 0.47f, 0), new(3.3f, 0.95f, 0.42f));
        return piece.With(new Piece("prop", heap)).Shade(0.5f, 0.65f, ground: true);

        static Solid Bag(int seed) => Loft([Ring(new(-0.30f, 0, 0), 0.13f, 0.24f, 6, Upright(Vector3.UnitX)),
            Ring(new(-0.2f, 0, 0), 0.29f, 0.42f, 6, Upright(Vector3.UnitX)), Ring(new(0.2f, 0, 0), 0.29f, 0.42f, 6, Upright(Vector3.UnitX)),
            Ring(new(0.30f, 0, 0), 0.13f, 0.24f, 6, Upright(Vector3.UnitX))],
            seed % 3 == 0 ? Palette.SackDark : Palette.Sack);
    }

    /// <summary>
    /// A ring of four corners has its full width only across the corners, so its sides are 0.707 of
    /// that apart. Stretching by 1.414 makes the widths true. The red marks are added afterwards,
    /// or they would be stretched too.
    /// </summary>
    private static Solid Barrier() => Loft([Ring(new(0, 0, 0), 0.62f, 2.6f, 4), Ring(new(0, 0.12f, 0), 0.62f, 2.6f, 4),
        Ring(new(0, 0.35f, 0), 0.32f, 2.55f, 4), Ring(new(0, 0.9f, 0), 0.2f, 2.5f, 4)],
        Palette.Concrete)
        .Deform(c => new(c.X * 1.414f, c.Y, c.Z * 1.414f))
        .Add(Box(0.27f, 0.16f, 0.5f, Palette.Red).Move(0, 0.72f, -0.8f), Box(0.27f, 0.16f, 0.5f, Palette.Red).Move(0, 0.72f, 0.8f));

    /// <summary>A bale with its layers showing at both ends.</summary>
    private static Solid Hay() =>
        Lathe(Palette.Straw, 14, (0.1f, -0.62f), (0.24f, -0.6f), (0.38f, -0.62f), (0.52f, -0.6f), (0.66f, -0.6f), (0.72f, -0.53f), (0.72f, 0.53f), (0.66f, 0.6f), (0.52f, 0.6f), (0.38f, 0.62f), (0.24f, 0.6f), (0.1f, 0.62f))
            .Paint(Palette.StrawDark, face => MathF.Abs(face.Normal.Y) > 0.9f && (int)(new Vector2(face.Center.X, face.Center.Z).Length() / 0.14f) % 2 == 1)
            .Paint(Palette.StrawDark, face => MathF.Abs(face.Normal.Y) < 0.1f && (int)(MathF.Atan2(face.Center.X, face.Center.Z) * 7 / MathF.PI + 70) % 3 == 0)
            .Turn(0, 0, 90).Roughen(0.02f, 3).Move(0, 0.7f, 0);

    private static Piece Fence()
    {
        var fence = new Solid();
        // The posts at the ends lean 1.5 degrees and twist 13.5, in opposite directions; the
        // middle one stands straight.
        foreach (var z in new[] { -1.5f, 0, 1.5f })
            fence.Add(Box(0.11f, 1.15f, 0.11f, Palette.WoodGray, 0.015f).Turn(0, z * 9, z).Move(0, 0.55f, z));
        // The rails are 3.1 long on a piece of 3, so that they overlap those of the next fence.
        // The slopes come to about -0.26 and 0.28 degrees.
        foreach (var y in new[] { 0.45f, 0.9f })
            fence.Add(Box(0.045f, 0.12f, 3.1f, Palette.WoodLight, 0.01f).Turn(y * 1.2f - 0.8f, 0, 0).Move(0.07f, y, 0));
        return new Piece("fence").With(new Piece("prop", fence)).WithBox(new(0, 0.55f, 0), new(0.16f, 1.1f, 3)).Shade(0.5f);
    }

    private static Piece WireFence()
    {
        var fence = new Solid();
        foreach (var z in new[] { -1.5f, 1.5f })
            fence.Add(Box(0.07f, 2.2f, 0.07f, Palette.Steel).Move(0, 1.1f, z), Rod(new(0, 2.2f, z), new(0.25f, 2.5f, z), 0.05f, Palette.Steel, 4));
        // 20 repeats over 3 m and 13.7 over 2.06 m both give 0.15 m, which keeps the meshes
        // square. Change the counts along with the size.
        fence.Add(Sheet(new(0, 0.06f, -1.5f), new(0, 0, 3), new(0, 2.06f, 0), new(20, 13.7f), "wire-net"));
        // The lowest wire runs along the posts; the other two follow the slanted arms, which rise
        // 0.3 over 0.25.
        foreach (var (x, y) in new[] { (0f, 2.12f), (0.1f, 2.32f), (0.22f, 2.46f) })
            fence.Add(Wire(new(x, y, -1.5f), new(x, y, 1.5f)));
        return new Piece("fence-wire").With(new Piece("prop", fence)).WithBox(new(0, 1.1f, 0), new(0.08f, 2.2f, 3));
    }

    /// <summary>
    /// The light is an empty node just under the shining box, turned by 90 degrees about x. The
    /// collision box covers the pole alone, not the arm.
    /// </summary>
    private static Piece Lamp() => new Piece("lamp").With(
        new Piece("prop",
            new Solid(Lathe(Palette.Slate, 7, (0.16f, 0), (0.16f, 0.25f), (0.07f, 0.35f), (0.05f, 4.2f)),
                Pipe([new(0, 4.15f, 0), new(0, 4.5f, 0.15f), new(0, 4.6f, 0.7f)], _ => 0.08f, Palette.Slate, 5),
                Box(0.26f, 0.12f, 0.5f, Palette.Slate, 0.03f).Move(0, 4.58f, 0.9f), Box(0.2f, 0.1f, 0.42f, Palette.Lamp).Move(0, 4.48f, 0.9f).Shine())),
        new Piece("light").At(0, 4.4f, 0.9f).Turned(90, 0, 0))
            .WithBox(new(0, 2.1f, 0), new(0.2f, 4.2f, 0.2f));

    private static Piece Signpost() => new Piece("signpost").With(new Piece("prop", new Solid(Box(0.1f, 2.3f, 0.1f, Palette.WoodDark, 0.01f).Move(0, 1.15f, 0),
        Plate(0.05f, Palette.WoodLight, 0.008f, (-0.1f, 1.85f), (0.75f, 1.85f), (0.92f, 1.98f), (0.75f, 2.11f), (-0.1f, 2.11f)).Move(0.07f, 0, 0),
        Plate(0.05f, Palette.WoodLight, 0.008f, (0.1f, 1.5f), (-0.7f, 1.5f), (-0.86f, 1.63f), (-0.7f, 1.76f), (0.1f, 1.76f)).Turn(0, 25, 0).Move(0.07f, 0, 0))))
            .WithBox(new(0, 1.15f, 0), new(0.12f, 2.3f, 0.12f));

    /// <summary>Kerb stones for two metres of a street.</summary>
    private static Piece Kerb()
    {
        var kerb = new Solid();
        // Remainders of the counter make the stones uneven: up to 1 degree of turn, 0.02 sideways
        // and 0.018 in height.
        for (var i = 0; i < 4; i++)
            kerb.Add(Box(0.2f, 0.3f, 0.48f, i % 2 == 0 ? Palette.Stone : Palette.Ash).Turn(0, i * 5 % 3 - 1, 0).Move(i % 3 * 0.01f, -0.07f + i * 3 % 4 * 0.006f, (i - 1.5f) * 0.5f));
        return new Piece("kerb").With(new Piece("prop", kerb.Remove(face => face.Normal.Y < -0.9f))).Shade(0.4f, 0.4f, ground: true);
    }

    private static Piece Puddle() => new Piece("puddle").With(new Piece("prop", Sheet(new(-1.25f, 0, -0.9f), new(2.5f, 0, 0), new(0, 0, 1.8f), Vector2.One, "puddle")));

    /// <summary>
    /// Five metres of paint, to be laid in rows on a runway. The piece includes the bare ground around the mark, 2 by 10 m, and joins the
    /// next one: seen flat from afar single marks would be dots.
    /// </summary>
    private static Piece RunwayMark() => new Piece("runway-mark").With(new Piece("prop", Sheet(new(-1, 0.01f, -5), new(2, 0, 0), new(0, 0, 10), Vector2.One, "paint")));

    /// <summary>Two lamps, one on each side of a runway. They are one thing, or they would be too small to be drawn from afar.</summary>
    private static Piece RunwayLamps() => new Piece("runway-lamps").With(new Piece("prop", new Solid(Lathe(Palette.Yellow, 6, (0.14f, 0), (0.09f, 0.16f)), Ball(0.13f, Palette.Lamp, 0).Move(0, 0.26f, 0).Shine()).Move(12.2f, 0, 0).WithMirror()));

    private static Piece Tent()
    {
        // The outline is drawn out to 4.2 m along x. Taking away the ends and the floor leaves an
        // open shell of walls and roof.
        var tent = Plate(4.2f, Palette.Olive, 0, (-1.8f, 0), (-1.7f, 1.15f), (0, 2.75f), (1.7f, 1.15f), (1.8f, 0))
            .Remove(face => MathF.Abs(face.Normal.X) > 0.9f || face.Normal.Y < -0.9f);
        // Faces show from one side, so the inside needs a reversed copy, shrunk a little to lie
        // within the outer cloth.
        tent.Add(tent.Copy().Scale(1, 0.98f, 0.98f).TurnInsideOut().Paint(Palette.OliveDark));
        tent.Add(Box(0.06f, 2.7f, 0.06f, Palette.Wood).Move(2.05f, 1.35f, 0).WithMirror());
        foreach (var z in new[] { -1, 1 })
            tent.Add(Wire(new(2.1f, 2.7f, 0), new(3.2f, 0, z * 1.6f)), Wire(new(-2.1f, 2.7f, 0), new(-3.2f, 0, z * 1.6f)));
        var piece = new Piece("tent").With(new Piece("prop", tent));
        // One box around the tent would shut it, so walls and roof get their own. The roof falls
        // 1.6 over 1.7, which is 43.3 degrees and a length of about 2.34.
        foreach (var z in new[] { -1, 1 })
            piece.With(new Piece("collider-box", Box(4.2f, 1.15f, 0.06f, Palette.Gray)) { Position = new(0, 0.575f, z * 1.76f) },
                new Piece("collider-box", Box(4.2f, 0.06f, 2.35f, Palette.Gray)) { Position = new(0, 1.95f, z * 0.85f),
                    Rotation = Maths.FromAngles(z * 43.3f, 0, 0) });
        return piece.Shade(1.2f, 0.6f, ground: true);
    }

    private static Piece Well()
    {
        var well = new Solid();
        // Ten stones stand 36 degrees apart, and each row is turned 18 further, so that the joints
        // do not line up.
        for (var i = 0; i < 10; i++)
            for (var row = 0; row < 3; row++)
                well.Add(Box(0.50f, 0.29f, 0.26f, (i + row) % 3 == 0 ? Palette.StoneDark : Palette.Stone, 0.03f).Move(0, 0.15f + row * 0.29f, 0.78f)
                    .Turn(0, i * 36 + row * 18, 0));
        well.Add(Box(0.12f, 1.9f, 0.12f, Palette.WoodDark, 0.01f).Move(0.85f, 1.1f, 0).WithMirror(),
            LatheAhead(Palette.Wood, 7, (0.07f, -0.85f), (0.07f, 0.85f)).Turn(0, 90, 0).Move(0, 1.45f, 0));
        foreach (var side in new[] { -1, 1 })
            well.Add(Box(2.2f, 0.07f, 0.85f, Palette.Tile).Turn(side * 35, 0, 0).Move(0, 2.15f, side * 0.33f));
        return new Piece("well").With(new Piece("prop", well)).WithBox(new(0, 0.45f, 0), new(1.7f, 0.9f, 1.7f)).Shade(0.8f, 0.6f, ground: true);
    }

    private static Piece WoodPile()
    {
        var pile = new Solid();
        // Each row has one log fewer and is centred anew. The step of 0.215 is about 0.25 times
        // 0.866, so logs rest in the hollows below.
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 8 - row; i++)
                pile.Add(LatheAhead(Palette.Bark, 6, (0.125f, -0.5f), (0.125f, 0.5f))
                    .Paint(Palette.WoodLight, face => MathF.Abs(face.Normal.Z) > 0.9f)
                    .Move((i - (7 - row) / 2f) * 0.25f, 0.125f + row * 0.215f, (i * 7 + row * 3) % 5 * 0.03f - 0.06f));
        return Solid("wood-pile", pile);
    }

    /// <summary>A flag pole. The cloth is a node of its own, so that the game can raise and colour it.</summary>
    private static Piece Flag()
    {
        var cloth = new Solid();
        for (var i = 0; i < 6; i++)
        {
            var (a, b) = (i / 6f, (i + 1) / 6f);
            // Both the wave and the sag are zero at t = 0, which keeps the cloth's edge straight
            // at the pole. Neighbouring strips share their corner values and so join without gaps.
            Vector3 At(float t, float y) => new(0.12f * MathF.Sin(t * 7) * t, y - 0.12f * t * t, 0.05f + t * 1.7f);
            cloth.Faces.Add(new Face([At(a, 0), At(a, -1.05f), At(b, -1.05f), At(b, 0)], Palette.White));
        }
        cloth.Add(cloth.Copy().TurnInsideOut());
        // The cloth hangs down from its own origin, so moving that node moves the whole cloth.
        return new Piece("flag").With(
            new Piece("prop",
                new Solid(Lathe(Palette.ConcreteDark, 8, (0.5f, 0), (0.45f, 0.25f)), Lathe(Palette.Bone, 7, (0.05f, 0.2f), (0.035f, 7)),
                    Ball(0.09f, Palette.Brass, 0).Move(0, 7.05f, 0))),
            new Piece("cloth", cloth.Material("cloth")).At(0, 6.85f, 0)).WithBox(new(0, 3.5f, 0), new(0.14f, 7, 0.14f));
    }

    /// <summary>A platform of planks above the trees, with a ladder on its back.</summary>
    private static Piece Tower()
    {
        const float deck = 5.2f;
        var tower = new Solid();
        var piece = new Piece("tower");
        foreach (var (x, z) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) })
        {
            tower.Add(Rod(new(x * 1.75f, -0.3f, z * 1.75f), new(x * 1.3f, deck + 2.3f, z * 1.3f), 0.2f, Palette.WoodDark, 4));
            // The legs lean but their boxes are upright, placed about where a leg is at half the
            // deck's height.
            piece.WithBox(new(x * 1.6f, deck / 2, z * 1.6f), new(0.25f, deck, 0.25f));
        }
        foreach (var yaw in new[] { 0, 90, 180, 270 })
            tower.Add(
                Rod(new(-1.6f, 0.5f, 1.62f), new(1.42f, 2.9f, 1.5f), 0.11f, Palette.Wood, 4).Turn(0, yaw, 0),
                Rod(new(-1.46f, 2.9f, 1.5f), new(1.36f, deck - 0.2f, 1.4f), 0.11f, Palette.Wood, 4).Turn(0, yaw, 0),
                Box(3.2f, 0.14f, 0.12f, Palette.WoodDark).Move(0, 2.9f, 1.5f).Turn(0, yaw, 0));
        for (var i = 0; i < 10; i++)
            tower.Add(Box(0.29f, 0.08f, 3.3f, i % 2 == 0 ? Palette.Wood : Palette.WoodLight).Move(-1.46f + i * 0.325f, deck, 0));
        piece.WithBox(new(0, deck, 0), new(3.3f, 0.1f, 3.3f));
        // A breastwork with a gap at the ladder.
        foreach (var (center, size) in new[] { (new Vector3(0, deck + 0.5f, 1.55f), new Vector3(3.2f, 0.9f, 0.08f)),
            (new(1.55f, deck + 0.5f, 0), new(0.08f, 0.9f, 3.2f)), (new(-1.55f, deck + 0.5f, 0), new(0.08f, 0.9f, 3.2f)),
            (new(1.0f, deck + 0.5f, -1.55f), new(1.2f, 0.9f, 0.08f)), (new(-1.0f, deck + 0.5f, -1.55f), new(1.2f, 0.9f, 0.08f)) })
        {
            // One centre and size serve both the board and its box. The two boards at the back
            // cover 0.4 to 1.6 on either side, which leaves a gap of 0.8.
            tower.Add(Box(size, Palette.WoodLight, 0.01f).Move(center));
            piece.WithBox(center, size);
        }
        var roof = Loft([Ring(new(0, deck + 2.3f, 0), 5.4f, 5.4f, 4), Ring(new(0, deck + 2.4f, 0), 5.4f, 5.4f, 4), Ring(new(0, deck + 3.4f, 0), 0.3f, 0.3f, 4)],
            Palette.WoodGray);
        tower.Add(roof, Houses.Ladder(deck + 0.9f).Move(0, 0, -1.75f));
        // The "ladder" node has no shape: it marks a place 0.15 behind the drawn ladder.
        return piece.With(new Piece("prop", tower), new Piece("ladder").At(0, 0, -1.9f)).WithBox(new(0, deck + 2.8f, 0), new(3.6f, 0.8f, 3.6f))
            .Shade(1.2f, 0.5f, ground: true);
    }

    /// <summary>A lattice of steel, red and white, seen from the whole map.</summary>
    private static Piece Mast()
    {
        const float height = 26, sections = 13;
        var mast = Box(2.4f, 0.5f, 2.4f, Palette.ConcreteDark, 0.04f).Move(0, 0.1f, 0);
        // Half the mast's width at a height: 0.85 at the ground, 0.23 at 26 m.
        float Half(float y) => 0.85f - 0.62f * y / height;
        for (var i = 0; i < sections; i++)
        {
            var (low, high) = (0.3f + i * height / sections, 0.3f + (i + 1) * height / sections);
            var (a, b) = (Half(low), Half(high));
            // Whole-number division changes the colour every two sections, which makes bands of 4
            // m.
            var color = i / 2 % 2 == 0 ? Palette.Red : Palette.White;
            // One side is drawn as leg, diagonal and crossbar, then turned to all four. Each
            // section ends at the width where the next begins.
            foreach (var yaw in new[] { 0, 90, 180, 270 })
                mast.Add(Rod(new(a, low, a), new(b, high, b), 0.09f, color, 4).Turn(0, yaw, 0),
                    Rod(new(-a, low, a), new(b, high, b), 0.045f, color, 3).Turn(0, yaw, 0),
                    Rod(new(-b, high, b), new(b, high, b), 0.045f, color, 3).Turn(0, yaw, 0));
        }
        foreach (var yaw in new[] { 30, 150, 270 })
            mast.Add(Wire(new(0, 17, 0.3f), new(0, 0, 9), 0.03f).Turn(0, yaw, 0),
                Box(0.5f, 0.4f, 0.7f, Palette.ConcreteDark).Move(0, 0.1f, 9).Turn(0, yaw, 0));
        foreach (var (y, yaw, size) in new[] { (19f, 40f, 0.75f), (21.5f, 200f, 0.6f), (16, 290, 0.5f) })
            mast.Add(LatheAhead(Palette.White, 9, (size * 0.2f, 0), (size * 0.75f, size * 0.18f), (size, size * 0.42f), (size * 0.7f, size * 0.24f))
                .Move(0, y, 0.5f).Turn(0, yaw, 0));
        mast.Add(Rod(new(0, height, 0), new(0, height + 3.5f, 0), 0.07f, Palette.White, 4, 0.02f));
        // The bulb is a piece apart from the mast. The tall box is 1.1 wide, about the mast's
        // width at half height, so it is narrower than the foot and wider than the top.
        return new Piece("radio-mast")
            .With(new Piece("prop", mast), new Piece("bulb", Ball(0.16f, Palette.RedLight, 0).Move(0, height + 0.4f, 0)),
                new Piece("light").At(0, height + 0.5f, 0))
            .WithBox(new(0, height / 2, 0), new(1.1f, height, 1.1f)).WithBox(new(0, 0.1f, 0), new(2.4f, 0.5f, 2.4f));
    }

    /// <summary>
    /// A bridge of concrete on two pillars, 16 m long and wide enough for two tanks side by side. The road is at height 0.
    /// </summary>
    private static Piece Bridge()
    {
        const float width = 10, rail = width / 2 - 0.2f;
        var bridge = Box(width, 0.5f, 16, Palette.Concrete, 0.04f).Move(0, -0.25f, 0);
        // Asphalt and dashes end at 0.02 and 0.035, so that no two surfaces share a height and
        // flicker.
        bridge.Add(Box(width - 1, 0.03f, 16, Palette.Slate).Move(0, 0.005f, 0));
        for (var z = -7; z <= 7; z += 2)
            bridge.Add(Box(0.14f, 0.02f, 1, Palette.Bone).Move(0, 0.025f, z));
        foreach (var z in new[] { -4.5f, 4.5f })
            bridge.Add(Box(width - 1.4f, 5, 1, Palette.ConcreteDark, 0.15f).Move(0, -3, z), Box(width - 0.4f, 0.4f, 1.4f, Palette.ConcreteDark, 0.05f).Move(0, -0.68f, z));
        bridge.Add(Box(0.35f, 0.75f, 16, Palette.Concrete, 0.04f).Move(rail, 0.37f, 0).WithMirror());
        // The mirror doubles only the drawn rail, so each rail needs its own box here.
        return new Piece("bridge").With(new Piece("prop", bridge)).WithBox(new(0, -0.25f, 0), new(width, 0.5f, 16))
            .WithBox(new(rail, 0.37f, 0), new(0.35f, 0.75f, 16)).WithBox(new(-rail, 0.37f, 0), new(0.35f, 0.75f, 16))
            .WithBox(new(0, -3, 4.5f), new(width - 1.4f, 5, 1)).WithBox(new(0, -3, -4.5f), new(width - 1.4f, 5, 1)).Shade(1.5f, 0.55f);
    }

    /// <summary>A wooden bridge, just wide enough for bots to cross it in a tank.</summary>
    private static Piece WoodBridge()
    {
        const float width = 6.6f, rail = width / 2 - 0.04f;
        var bridge = new Solid();
        // Planks of 0.29 lie 0.31 apart, which leaves narrow gaps; remainders vary their width and
        // sideways place.
        for (var i = 0; i < 30; i++)
            bridge.Add(Box(width + i * 7 % 3 * 0.08f, 0.08f, 0.29f, i * 5 % 3 == 0 ? Palette.WoodLight : Palette.Wood)
                .Move(i * 3 % 4 * 0.02f, -0.04f, -4.5f + i * 0.31f));
        foreach (var x in new[] { 1, 2.8f })
            bridge.Add(Box(0.26f, 0.3f, 9.4f, Palette.WoodDark).Move(x, -0.23f, 0).WithMirror());
        bridge.Add(Box(0.07f, 0.10f, 9.2f, Palette.WoodDark).Move(rail, 1.0f, 0).WithMirror());
        for (var z = -4.4f; z < 4.5f; z += 1.46f)
            bridge.Add(Box(0.1f, 1.2f, 0.1f, Palette.WoodDark, 0.01f).Move(rail, 0.45f, z).WithMirror());
        // A smooth slab with its top at height 0 stands in for the uneven planks.
        return new Piece("bridge-wood").With(new Piece("prop", bridge)).WithBox(new(0, -0.1f, 0), new(width, 0.2f, 9.4f))
            .WithBox(new(rail, 0.5f, 0), new(0.1f, 1, 9.2f)).WithBox(new(-rail, 0.5f, 0), new(0.1f, 1, 9.2f)).Shade(0.8f, 0.5f);
    }

    /// <summary>
    /// Unlike the tower, this piece has neither a collision box nor a marker node.
    /// </summary>
    private static Piece LadderPiece() => new Piece("ladder").With(new Piece("prop", Houses.Ladder(4)));
}

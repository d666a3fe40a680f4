/*
 * Builds the models of four land vehicles and two loose fittings, handed out through All and
 * Fittings. Each builder collects the rigid parts in one Solid, makes a node of its own for what
 * turns or has to be found by name, and hangs these under a root. WheelAt and FourWheels place the
 * wheels that turn, while the tank takes its tracks from the shared Belt. Seats, gun places and
 * exhausts are nodes without a shape. Left is -x, ahead is +z, and a child's place is counted from
 * its parent.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Vehicles.Parts;

namespace Forge.Vehicles;

/// <summary>Land vehicles. The origin lies on the ground between the wheels; wheels are nodes "wheel-…" of their own.</summary>
public static class Cars
{
    /// <summary>
    /// Each read builds the vehicles anew; only Belt is shared between reads.
    /// </summary>
    public static IEnumerable<Piece> All => [Jeep(), Quad(), Tank(), Carrier()];
    /// <summary>Parts that only some of the vehicles get.</summary>
    public static IEnumerable<Piece> Fittings => [GunPost(), new("beacon", Ball(0.5f, Palette.White))];

    /// <summary>"wheel-…" rises and sinks with its spring; "rim-…" in it turns, about its z axis.</summary>
    private static Piece WheelAt(string name, float x, float y, float z, float radius, float width, Swatch rim) => new Piece("wheel-" + name).At(x, y, z).Turned(0, 90, 0)
        .With(new Piece("rim-" + name, Wheel(radius, width, rim).Turn(0, x < 0 ? 90 : -90, 0)));

    /// <summary>
    /// The height of the hub equals the radius, so the wheels just touch the ground at 0. WheelAt
    /// turns the outer node by 90 degrees, which lays the rim's z axis along the axle. The rim's
    /// shape is turned back by -90 on the right, so its hub looks to +x, and by 90 on the left, so
    /// it looks to -x: outwards on both sides.
    /// </summary>
    private static IEnumerable<Piece> FourWheels(float x, float front, float back, float radius, float width, Swatch rim) =>
        [WheelAt("front-left", -x, radius, front, radius, width, rim), WheelAt("front-right", x, radius, front, radius, width, rim),
            WheelAt("back-left", -x, radius, back, radius, width, rim), WheelAt("back-right", x, radius, back, radius, width, rim)];

    /// <summary>
    /// The jeep keeps its screen, bench, steering wheel and lever as nodes apart from the body, so
    /// each can be moved or left out without touching the rest.
    /// </summary>
    private static Piece Jeep()
    {
        var paint = Palette.Olive;
        // The plates are outlines in pairs of z and height, drawn out across x. The arches reach
        // up to 0.80 and the wheels, with radius 0.38, up to 0.76, which leaves 0.04. Larger
        // wheels or a spring that sinks further will cut into the arch.
        var body = new Solid(
            // The bonnet before the tub, with arches for the wheels.
            Plate(1.42f, paint, 0.03f, (0.42f, 0.46f), (0.42f, 1.06f), (1.52f, 0.98f), (1.60f, 0.90f), (1.60f, 0.52f), (1.52f, 0.52f), (1.38f, 0.80f), (0.82f, 0.80f), (0.66f, 0.46f)),
            Plate(0.06f, paint, 0.015f, (-1.62f, 0.52f), (-1.62f, 1.02f), (0.35f, 1.02f), (0.46f, 1.06f), (0.46f, 0.46f), (-0.62f, 0.46f), (-0.78f, 0.80f), (-1.34f, 0.80f), (-1.50f, 0.52f)).Move(0.68f, 0, 0).WithMirror(),
            Box(1.36f, 0.05f, 2.06f, Palette.OliveDark).Move(0, 0.475f, -0.58f), Box(1.40f, 0.50f, 0.05f, paint, 0.015f).Move(0, 0.77f, -1.595f),
            Box(0.17f, 0.34f, 0.74f, paint, 0.02f).Move(0.575f, 0.65f, -1.06f).WithMirror(),
            Box(0.26f, 0.05f, 0.86f, paint, 0.015f).Move(0.80f, 0.86f, 1.10f).WithMirror(),
            Box(0.24f, 0.05f, 0.80f, paint, 0.015f).Move(0.80f, 0.86f, -1.06f).WithMirror(),
            Box(1.0f, 0.30f, 0.05f, Palette.OliveDark, 0.01f).Move(0, 0.74f, 1.61f),
            Box(1.62f, 0.14f, 0.10f, Palette.Coal, 0.02f).Move(0, 0.50f, 1.70f), Box(1.5f, 0.12f, 0.10f, Palette.Coal, 0.02f).Move(0, 0.50f, -1.70f),
            Box(1.25f, 0.10f, 1.9f, Palette.Coal).Move(0, 0.42f, 0),
            // A bar behind the front seats, low enough to look over it from the back.
            Pipe([new(0.66f, 0.95f, -0.58f), new(0.66f, 1.28f, -0.60f), new(0.56f, 1.38f, -0.60f), new(-0.56f, 1.38f, -0.60f), new(-0.66f, 1.28f, -0.60f), new(-0.66f, 0.95f, -0.58f)], _ => 0.055f, Palette.Coal, 6));
        // Dashboard and wind screen as others see them: the driver has finer ones before his eyes.
        var screen = new Solid(Box(1.36f, 0.16f, 0.16f, Palette.Coal, 0.03f).Move(0, 1.03f, 0.40f),
            Box(0.05f, 0.52f, 0.05f, Palette.OliveDark).Turn(-14, 0, 0).Move(0.68f, 1.30f, 0.42f).WithMirror(),
            Box(1.42f, 0.05f, 0.05f, Palette.OliveDark).Move(0, 1.55f, 0.355f),
            Box(0.04f, 0.50f, 0.04f, Palette.OliveDark).Turn(-14, 0, 0).Move(0, 1.30f, 0.42f));
        // Seven bars from x = -0.36 to 0.36. They are centred on the front of the dark plate, at
        // 1.61 + 0.025 = 1.635, so half their depth stands out and they don't flicker against it.
        for (var i = -3; i <= 3; i++)
            body.Add(Box(0.05f, 0.24f, 0.03f, Palette.Black).Move(i * 0.12f, 0.74f, 1.635f));
        // The spare wheel's hub looks to +x as Wheel makes it, and the turn by 90 degrees points
        // it backwards. The lid and stripes on the bonnet are tilted by 4.2 degrees because its
        // outline falls from 1.06 to 0.98 over a length of 1.10; change that slope and these parts
        // sink in or float.
        body.Add(Headlight(0.085f).Move(0.57f, 0.76f, 1.62f).WithMirror(), Box(0.12f, 0.06f, 0.03f, Palette.Red).Move(0.60f, 0.74f, -1.63f).WithMirror(),
            Wheel(0.34f, 0.2f, Palette.OliveDark).Turn(0, 90, 0).Move(0, 0.88f, -1.76f),
            Box(0.16f, 0.42f, 0.30f, Palette.OliveDark, 0.03f).Move(0.80f, 0.95f, -1.5f),
            Box(0.1f, 0.03f, 0.9f, Palette.Wood).Move(-0.76f, 0.92f, -0.1f),
            Box(0.16f, 0.03f, 0.22f, Palette.Steel, 0.01f).Move(-0.76f, 0.92f, 0.42f),
            Box(0.52f, 0.025f, 0.62f, paint, 0.01f).Turn(4.2f, 0, 0).Move(0, 1.025f, 0.98f), Box(0.16f, 0.012f, 0.90f, Palette.White).Turn(4.2f, 0, 0).Move(0.46f, 1.023f, 0.98f).WithMirror().Team(),
            Box(0.012f, 0.22f, 0.9f, Palette.White).Move(0.715f, 0.80f, 0.02f).WithMirror().Team(),
            Box(0.30f, 0.16f, 0.02f, Palette.White).Move(0.50f, 0.92f, -1.625f).WithMirror().Team());
        // Kept out of the body because the floor and post of GunPost take up the same place around
        // z = -1.06.
        var bench = new Solid();
        foreach (var x in new[] { -0.36f, 0.36f })
        {
            // A cushion's origin is on its sitting surface and its underside 0.12 lower. The front
            // base ends at 0.62 + 0.14 = 0.76 and the cushion begins at 0.74, so they overlap by
            // 0.02 and show no gap; the back pair does the same at 0.90 and 0.88. Move cushion,
            // base and seat node together.
            body.Add(Cushion(Palette.Leather).Move(x, 0.86f, -0.20f), Box(0.44f, 0.28f, 0.42f, Palette.OliveDark, 0.01f).Move(x, 0.62f, -0.14f));
            // The back seats are higher and further apart than the front ones, so that passengers look past the heads before them.
            bench.Add(Cushion(Palette.Leather).Move(x * 1.15f, 1.00f, -1.12f), Box(0.40f, 0.42f, 0.42f, Palette.OliveDark, 0.01f).Move(x * 0.9f, 0.69f, -1.06f));
        }
        // Thirteen points in steps of 30 degrees: the last repeats the first, which closes the
        // ring. The wheel is modelled flat in x and y, and the tilt of 28 degrees is on the node,
        // so steering is a turn about the node's own z axis. The grips lie on the ring, at its
        // radius of 0.18, and go round with it.
        var steering = new Piece("steering",
            new Solid(Pipe([.. Enumerable.Range(0, 13)
                .Select(i => new Vector3(0.18f * MathF.Cos(i * MathF.Tau / 12), 0.18f * MathF.Sin(i * MathF.Tau / 12), 0))],
                _ => 0.03f, Palette.Black, 5),
                Box(0.34f, 0.03f, 0.02f, Palette.Coal), Rod(default, new(0, 0, 0.2f), 0.04f, Palette.Coal, 5)))
            .At(-0.36f, 1.10f, 0.22f).Turned(28, 0, 0)
            .With(new Piece("grip-left").At(-0.18f, 0, 0), new Piece("grip-right").At(0.18f, 0, 0));
        // The origin is at the foot, so turning the node swings the knob and not the foot. The -15
        // degrees lean it back towards the seats.
        var lever = new Piece("lever", new Solid(Rod(default, new(0, 0.2f, 0), 0.022f, Palette.Steel, 5), Box(0.05f, 0.06f, 0.05f, Palette.Black, 0.015f).Move(0, 0.22f, 0)))
            .At(0, 1, 0.16f).Turned(-15, 0, 0);
        // Glow gets the same radius and place as the headlights in the body, and lies a little
        // ahead of their glass; change one and you must change the other. The gun node at 1.92
        // suits GunPost: a mount reaches 0.16 down to 1.76, inside the post that ends at 1.78. The
        // boxes cover the tub, the screen and the bar, but not the wheels.
        return new Piece("jeep").With(new Piece("body", body).With(Glow(0.085f, 0.57f, 0.76f, 1.62f)), new Piece("screen", screen), new Piece("bench", bench), steering, lever).With(FourWheels(0.74f, 1.10f, -1.06f, 0.38f, 0.24f, Palette.Khaki))
            .With(Seat("seat-driver", -0.36f, 0.88f, -0.14f), Seat("seat-front", 0.36f, 0.88f, -0.14f), Seat("seat-back-left", -0.42f, 1.02f, -1.06f),
                Seat("seat-back-right", 0.42f, 1.02f, -1.06f), new Piece("gun").At(0, 1.92f, -1.05f),
                new Piece("exhaust").At(0.5f, 0.4f, -1.7f).Turned(0, 180, 0))
            .WithBox(new(0, 0.85f, 0), new(1.7f, 0.6f, 3.6f)).WithBox(new(0, 1.28f, 0.40f), new(1.42f, 0.56f, 0.10f))
            .WithBox(new(0, 1.26f, -0.60f), new(1.36f, 0.26f, 0.10f)).Shade(0.7f, 0.6f, ground: true);
    }

    /// <summary>The post for the jeep with a gun. The gunner can go all the way round it.</summary>
    private static Piece GunPost() => new Piece("jeep-gun-post", new Solid(Box(1.30f, 0.05f, 1.0f, Palette.Coal, 0.01f).Move(0, 0.845f, -1.06f), Rod(new(0, 0.85f, -1.05f), new(0, 1.78f, -1.05f), 0.11f, Palette.OliveDark, 8),
        Lathe(Palette.OliveDark, 8, (0.17f, 0), (0.15f, 0.05f)).Move(0, 0.87f, -1.05f), Rod(new(0, 1.2f, -1.05f), new(0.2f, 0.88f, -0.85f), 0.035f, Palette.OliveDark, 5).WithMirror(),
        Box(0.24f, 0.20f, 0.34f, Palette.Olive, 0.02f).Move(0.5f, 0.97f, -1.36f), Box(0.2f, 0.02f, 0.3f, Palette.Yellow).Move(0.5f, 1.075f, -1.36f))).Shade(0.5f, 0.5f);

    /// <summary>
    /// The quad carries two, one behind the other; the one behind sits 0.12 higher, on the rack.
    /// </summary>
    private static Piece Quad()
    {
        // Across the rear, footrest, wheel and mudguard share out the width: the footrest ends at
        // x = 0.26 + 0.10 = 0.36, just where the wheel (0.47 - 0.11) and the mudguard (0.51 -
        // 0.15) begin. The two crossing rods have the same z as the wheels, 0.60 and -0.58, so
        // they must move with them.
        var body = new Solid(
            Plate(0.34f, Palette.Coal, 0.03f, (-0.62f, 0.38f), (-0.62f, 0.62f), (0.62f, 0.62f), (0.70f, 0.38f)),
            Plate(0.30f, Palette.White, 0.05f, (0.10f, 0.60f), (0.16f, 0.90f), (0.46f, 0.92f), (0.74f, 0.72f), (0.70f, 0.60f)).Team(),
            Box(0.34f, 0.14f, 0.74f, Palette.Leather, 0.05f).Move(0, 0.76f, -0.26f),
            Box(0.38f, 0.04f, 0.40f, Palette.Coal, 0.01f).Move(0, 0.82f, -0.78f), Box(0.34f, 0.12f, 0.38f, Palette.Leather, 0.04f).Move(0, 0.89f, -0.78f), Box(0.62f, 0.04f, 0.30f, Palette.Coal, 0.01f).Move(0, 0.84f, 0.72f),
            Box(0.36f, 0.05f, 0.56f, Palette.White, 0.02f).Turn(0, 0, 6).Move(0.46f, 0.68f, 0.56f).WithMirror().Team(),
            Box(0.30f, 0.05f, 0.56f, Palette.White, 0.02f).Turn(0, 0, 6).Move(0.51f, 0.68f, -0.56f).WithMirror().Team(),
            Headlight(0.07f).Move(0.14f, 0.74f, 0.76f).WithMirror(), Box(0.16f, 0.03f, 0.36f, Palette.Coal).Move(0.30f, 0.34f, 0).WithMirror(),
            // Footrests for whoever rides behind, between the wheels.
            Box(0.20f, 0.03f, 0.32f, Palette.Coal).Move(0.26f, 0.46f, -0.58f).WithMirror(),
            Rod(new(-0.4f, 0.34f, 0.60f), new(0.4f, 0.34f, 0.60f), 0.05f, Palette.Coal, 5), Rod(new(-0.4f, 0.34f, -0.58f), new(0.4f, 0.34f, -0.58f), 0.05f, Palette.Coal, 5));
        // The steering column leans towards the rider; the handlebar turns about it.
        const float column = 65;
        // The shape is turned by -65 degrees and the node by 65, so at rest the bar lies as
        // modelled, yet the node's z axis runs down the column and a turn about it steers. The
        // grips are children and need their places in the turned frame: the bar's height 0.06 and
        // z -0.05, turned by -65, give -0.02 and -0.075. A new angle means working these out
        // again.
        var bar = new Piece("steering",
            new Solid(Rod(new(-0.38f, 0.06f, -0.05f), new(0.38f, 0.06f, -0.05f), 0.035f, Palette.Black, 5).Turn(-column, 0, 0),
                Rod(new(0, -0.18f, 0.08f), new(0, 0.06f, -0.05f), 0.06f, Palette.Coal, 5).Turn(-column, 0, 0)))
            .At(0, 1.0f, 0.30f).Turned(column, 0, 0)
            .With(new Piece("grip-left").At(-0.34f, -0.02f, -0.075f).Turned(-column, 0, 0), new Piece("grip-right").At(0.34f, -0.02f, -0.075f).Turned(-column, 0, 0));
        // The glow repeats the headlights' radius and place from the body, and has to follow them.
        return new Piece("quad").With(new Piece("body", body).With(Glow(0.07f, 0.14f, 0.74f, 0.76f)), bar).With(FourWheels(0.47f, 0.60f, -0.58f, 0.28f, 0.22f, Palette.Ash))
            .With(Seat("seat-driver", 0, 0.84f, -0.16f), Seat("seat-back", 0, 0.96f, -0.80f))
            .WithBox(new(0, 0.6f, 0), new(0.7f, 0.5f, 1.7f)).Shade(0.5f, 0.55f, ground: true);
    }

    /// <summary>The track around the wheels of one side of a tank.</summary>
    public static readonly Belt Belt = new(0.52f, (2.75f, 0.72f), (2.35f, 1.06f), (-2.35f, 1.06f), (-2.78f, 0.70f), (-2.35f, 0.06f), (2.1f, 0.06f));

    /// <summary>
    /// The turret carries the barrel and the barrel its muzzles, so turning or raising one takes
    /// along what hangs from it. The hull stays still under the root.
    /// </summary>
    private static Piece Tank()
    {
        var paint = Palette.KhakiDark;
        // The hull is 1.9 wide, so its sides are at x = 0.95, where the guards over the tracks
        // begin (1.30 - 0.35). The tracks run below them, centred on 1.32.
        var hull = new Solid(
            Plate(1.9f, paint, 0.04f, (-2.85f, 0.62f), (-2.95f, 1.30f), (-1.2f, 1.42f), (1.5f, 1.42f), (2.95f, 0.98f), (2.85f, 0.80f), (2.2f, 0.45f),
                (-2.4f, 0.45f)),
            Box(0.70f, 0.09f, 6.0f, paint, 0.02f).Move(1.30f, 1.20f, 0).WithMirror(),
            Box(0.10f, 0.42f, 5.3f, paint, 0.02f).Move(1.62f, 1.0f, -0.1f).WithMirror(),
            Box(1.5f, 0.06f, 1.1f, Palette.Coal, 0.01f).Move(0, 1.42f, -2.2f));
        // Slats from z = -2.62 to -1.78, which keeps them on the dark plate that spans -2.75 to
        // -1.65. They are sunk 0.01 into its top.
        for (var i = 0; i < 7; i++)
            hull.Add(Box(1.4f, 0.03f, 0.06f, Palette.Black).Move(0, 1.455f, -2.62f + i * 0.14f));
        // Four bars at heights from 0.97 to 1.195, before the black opening added next; they stand
        // 0.015 out of it, so both can be seen.
        for (var i = 0; i < 4; i++)
            hull.Add(Box(0.62f, 0.035f, 0.05f, Palette.Steel).Move(0, 0.97f + i * 0.075f, -2.95f));
        hull.Add(Box(0.5f, 0.28f, 0.8f, Palette.Khaki, 0.03f).Move(1.25f, 1.38f, -2.2f).WithMirror(),
            Headlight(0.10f).Move(0.75f, 1.12f, 2.55f).WithMirror(), Box(0.42f, 0.10f, 0.42f, paint, 0.03f).Move(-0.5f, 1.45f, 1.2f),
            Box(0.012f, 0.26f, 1.3f, Palette.White).Move(1.68f, 1.02f, 0.6f).WithMirror().Team(),
            // The rear: flaps over the tracks, lamps, and bars before the exhaust.
            Box(0.66f, 0.26f, 0.03f, Palette.White).Move(1.30f, 1.05f, -2.98f).WithMirror().Team(), Box(0.18f, 0.08f, 0.04f, Palette.Red).Move(0.72f, 1.18f, -2.95f).WithMirror(),
            Box(0.74f, 0.34f, 0.06f, Palette.Black).Move(0, 1.08f, -2.93f),
            Rod(new(0.9f, 1.3f, -2.9f), new(1.0f, 3.4f, -3.0f), 0.02f, Palette.Black, 4, 0.008f));
        // Six wheels from z = -2.0 to 1.9. Their undersides are at 0.42 - 0.33 = 0.09, just above
        // the lower run of Belt at 0.06. They belong to the hull's shape and so can't turn; the
        // mirrored copy has its hub outwards too.
        for (var i = 0; i < 6; i++)
            hull.Add(Wheel(0.33f, 0.34f, paint).Move(1.32f, 0.42f, -2.0f + i * 0.78f).WithMirror());
        // The end wheels sit higher and fill the ends of the track: 2.42 + 0.28 = 2.70 stays
        // within Belt's corner at 2.75, and -2.73 within -2.78. Fit them again when Belt changes.
        hull.Add(Wheel(0.28f, 0.34f, paint).Move(1.32f, 0.72f, 2.42f).WithMirror(), Wheel(0.28f, 0.34f, paint).Move(1.32f, 0.72f, -2.45f).WithMirror());

        // The origin is the axis on which the turret turns, at the height of the hull's top. The
        // round hatch and the gun's post are fixed shapes here, and the nodes "hatch" and "gun"
        // below repeat their x and z.
        var turret = new Solid(
            Loft([Ring(new(0, 0, -0.15f), 2.5f, 3.0f, 8), Ring(new(0, 0.36f, -0.15f), 2.42f, 2.9f, 8), Ring(new(0, 0.72f, -0.3f), 1.7f, 1.9f, 8)], paint),
            Box(1.5f, 0.42f, 0.9f, paint, 0.05f).Move(0, 0.30f, -1.65f),
            Lathe(paint, 8, (0.34f, 0.70f), (0.34f, 0.86f), (0.30f, 0.90f)).Move(-0.38f, 0, -0.45f),
            Box(0.30f, 0.10f, 0.16f, Palette.GlassDark, 0.01f).Move(0.42f, 0.76f, 0.18f),
            Rod(new(0.3f, 0.6f, -0.3f), new(0.3f, 0.97f, -0.3f), 0.16f, Palette.Coal, 6),      // the post of the machine gun
            Box(1.25f, 0.28f, 0.36f, Palette.Canvas, 0.06f).Move(0, 0.56f, -1.85f),
            Box(1.15f, 0.012f, 0.5f, Palette.White).Move(0, 0.725f, -0.65f).Team(),
            Rod(new(0.55f, 0.6f, -1.3f), new(0.62f, 2.6f, -1.5f), 0.02f, Palette.Black, 4, 0.008f));
        // Modelled from the pivot, with pairs of radius and distance ahead, so raising the node
        // lifts the gun about its root. The muzzle nodes lie just beyond the ends: 3.9 for 3.86,
        // and 0.62 for 0.6.
        var barrel = new Solid(
            Box(0.62f, 0.42f, 0.36f, paint, 0.06f).Move(0, 0, 0.05f),
            LatheAhead(paint, 9, (0.10f, 0.15f), (0.095f, 1.5f), (0.13f, 1.55f), (0.13f, 2.0f), (0.085f, 2.05f), (0.08f, 3.5f), (0.11f, 3.55f),
                (0.11f, 3.85f), (0.07f, 3.86f)),
            LatheAhead(Palette.Gun, 6, (0.03f, 0.2f), (0.025f, 0.6f)).Move(0.22f, 0.02f, 0));
        // The turret's collider-box is a child of the turret and turns with it, while the boxes
        // given by WithBox belong to the root and cover hull and tracks. The six "wheel-…" nodes
        // have no shape, since the wheels one sees are in the hull; they only mark places along
        // the tracks.
        return new Piece("tank").With(new Piece("body", hull).With(Glow(0.10f, 0.75f, 1.12f, 2.55f)), new Piece("tracks", Belt.AtRest().Move(1.32f, 0, 0).WithMirror()),
                new Piece("turret", turret).At(0, 1.42f, 0.15f)
                    .With(new Piece("barrel", barrel).At(0, 0.34f, 1.12f)
                        .With(new Piece("muzzle").At(0, 0, 3.9f), new Piece("muzzle-gun").At(0.22f, 0.02f, 0.62f)),
                        new Piece("hatch").At(-0.38f, 0.9f, -0.45f), new Piece("gun").At(0.3f, 1.1f, -0.3f),
                        Seat("seat-gunner", -0.38f, 0.1f, -0.45f),
                    new Piece("collider-box", Box(2.1f, 0.72f, 3.2f, Palette.Gray)).At(0, 0.36f, -0.35f)),
                Seat("seat-driver", -0.5f, 0.75f, 1.2f), new Piece("exhaust").At(0, 1.1f, -3).Turned(0, 180, 0))
            .With(new[] { ("front", 2f), ("middle", 0), ("back", -2) }.SelectMany(at => new[]
            {
                new Piece($"wheel-{at.Item1}-left").At(-1.32f, 0.33f, at.Item2), new Piece($"wheel-{at.Item1}-right").At(1.32f, 0.33f, at.Item2),
            }))
            .WithBox(new(0, 0.95f, 0), new(2.0f, 0.95f, 5.8f)).WithBox(new(1.32f, 0.75f, 0), new(0.66f, 0.94f, 5.5f))
            .WithBox(new(-1.32f, 0.75f, 0), new(0.66f, 0.94f, 5.5f)).Shade(1.1f, 0.6f, ground: true);
    }

    /// <summary>An armoured carrier with eight wheels and room for a squad, which can swim.</summary>
    private static Piece Carrier()
    {
        var paint = Palette.OliveDark;
        // The slices go from stern to bow. The side panels lose their inner face before they are
        // mirrored, so one test on the right side serves for both.
        var hull = new Solid(
            Loft([Slice(-3.05f, 0.95f, 1.55f, 1.9f), Slice(-2.9f, 0.55f, 1.85f, 2.3f), Slice(1.5f, 0.50f, 1.95f, 2.4f),
                Slice(2.35f, 0.55f, 1.45f, 2.3f), Slice(3.15f, 0.95f, 1.15f, 1.9f)],
                paint),
            Box(1.3f, 0.05f, 1.0f, Palette.Olive, 0.01f).Move(0, 1.96f, -1.9f),
            Box(0.5f, 0.06f, 0.5f, Palette.Olive, 0.02f).Move(-0.6f, 1.96f, 0.95f), Headlight(0.10f).Move(0.85f, 1.12f, 2.98f).WithMirror(),
            // These panels have no inner faces, so that those on the benches look out through them.
            Box(0.04f, 0.5f, 1.1f, Palette.Khaki, 0.01f).Remove(face => face.Normal.X < -0.5f).Move(1.13f, 1.35f, -1.0f).WithMirror(),
            Box(0.02f, 0.30f, 1.2f, Palette.White).Remove(face => face.Normal.X < -0.5f).Move(1.165f, 1.32f, 0.9f).WithMirror().Team(),
            // Two doors over a step at the rear, with the side's colour next to them.
            Box(1.2f, 0.06f, 0.05f, Palette.Olive, 0.02f).Move(0, 0.93f, -3.02f),
            Box(0.50f, 0.52f, 0.06f, Palette.Olive).Move(0.27f, 1.25f, -3.033f).WithMirror(), Box(0.32f, 0.34f, 0.05f, Palette.White).Move(0.72f, 1.30f, -3.035f).WithMirror().Team(),
            Box(0.18f, 0.08f, 0.05f, Palette.Red).Move(0.72f, 1.06f, -3.035f).WithMirror());
        // With changes the piece it is called on as well as returning it; the loops below rely on
        // that and drop the result.
        var piece = new Piece("carrier").With(new Piece("body", hull).With(Glow(0.10f, 0.85f, 1.12f, 2.98f)));
        var names = new[] { "front", "second", "third", "back" };
        // Axles at z = 2.05, 0.69, -0.67 and -2.03, in the order of the names. The height equals
        // the radius of 0.48, so the wheels touch the ground.
        for (var i = 0; i < 4; i++)
            piece.With(WheelAt(names[i] + "-left", -1.16f, 0.48f, 2.05f - i * 1.36f, 0.48f, 0.34f, Palette.Olive),
                WheelAt(names[i] + "-right", 1.16f, 0.48f, 2.05f - i * 1.36f, 0.48f, 0.34f, Palette.Olive));
        // The gunner's seat hangs from the turret and turns with it. At 1.93 - 0.9 = 1.03 it is
        // down inside the hull.
        var turret = new Piece("turret",
            new Solid(Lathe(paint, 8, (0.62f, 0), (0.56f, 0.34f), (0.40f, 0.44f)),
                Box(0.26f, 0.14f, 0.2f, Palette.GlassDark, 0.01f).Move(0.22f, 0.42f, 0.2f),
                Box(0.7f, 0.012f, 0.24f, Palette.White).Move(0, 0.447f, -0.16f).Team()))
            .At(0, 1.93f, 0.1f)
            .With(new Piece("barrel",
                new Solid(Box(0.24f, 0.22f, 0.3f, paint, 0.03f), LatheAhead(Palette.Gun, 7, (0.045f, 0.1f), (0.035f, 1.7f), (0.055f, 1.72f), (0.055f, 1.9f))))
                .At(0, 0.20f, 0.52f).With(new Piece("muzzle").At(0, 0, 1.92f)),
                Seat("seat-gunner", 0, -0.9f, -0.1f));
        // Even numbers sit on the left and odd ones on the right, both facing inwards. i / 2 is a
        // whole-number division and gives the row: 0 and 1 sit at z = -1.1, 2 and 3 at -1.9. With
        // a float there, each seat would get a row of its own.
        for (var i = 0; i < 4; i++)
            piece.With(Seat($"seat-{i + 1}", i % 2 == 0 ? -0.55f : 0.55f, 0.95f, -1.1f - i / 2 * 0.8f, i % 2 == 0 ? 90 : -90));
        return piece.With(turret, Seat("seat-driver", -0.55f, 0.95f, 1.5f), new Piece("exhaust").At(1.1f, 1.8f, -2.5f).Turned(-60, 180, 0))
            .WithBox(new(0, 1.22f, 0), new(2.2f, 1.4f, 6)).Shade(1.1f, 0.6f, ground: true);

        // Six points from the lower right over the roof to the lower left, widest at the middle.
        // Slice(1.5f, 0.50f, 1.95f, 2.4f) is widest at height 1.225 + 0.08 = 1.305, with x = 1.2,
        // and narrows to 0.864 below and 0.912 above. The top must be more than 0.16 above the
        // bottom, or the middle rises past it; the bow, with 0.20, is close to that.
        static Vector3[] Slice(float z, float bottom, float top, float width)
        {
            var middle = (bottom + top) / 2 + 0.08f;
            return [new(width * 0.36f, bottom, z), new(width / 2, middle, z), new(width * 0.38f, top, z), new(-width * 0.38f, top, z),
                new(-width / 2, middle, z), new(-width * 0.36f, bottom, z)];
        }
    }
}

/*
 * Builds the models a driver sees from his seat, with his eye at the origin, x to the right, y up
 * and z ahead. A method first gathers what stands still into one solid and shades it as the root
 * piece. Only then does it attach what must move by itself, such as "wheel" and "speed-dial", as
 * named children with their own place and turn. CockpitMaker reads All, takes the file's name from
 * the root piece and then renames that piece to "shell".
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Cockpits.Fittings;

namespace Forge.Cockpits;

/// <summary>What the drivers of cars and boats have around them.</summary>
public static class Driving
{
    /// <summary>
    /// Each reading builds new pieces, so a caller may rename or change them without spoiling the
    /// next reading.
    /// </summary>
    public static IEnumerable<Piece> All => [Jeep(), Quad(), Carrier(), Walker(), RubberBoat(), PatrolBoat()];

    /// <summary>The jeep's dashboard, over which the driver sees the road; the frame of the wind screen stands at the sides.</summary>
    private static Piece Jeep()
    {
        // The driver sits left of the middle: from -0.335 to 1.055 the board is 1.39 wide and
        // centred on x = 0.36. JeepFront in Riding shifts its bonnet by the same 0.36.
        var body = Board(-0.335f, 1.055f, -0.252f, 0.64f, 0.17f, Palette.OliveDark, Palette.Coal);
        // The posts end at y = 0.52, z = 0.54, a ratio of 0.96, so their upper ends lie outside
        // the picture, which stops at 0.64. The mirror is built around the origin and turned
        // before it is moved; turned afterwards, it would swing around the eye instead.
        body.Add(Rod(new(-0.345f, -0.29f, 0.70f), new(-0.335f, 0.52f, 0.54f), 0.034f, Palette.OliveDark, 6), Rod(new(1.065f, -0.29f, 0.70f), new(1.055f, 0.52f, 0.54f), 0.034f, Palette.OliveDark, 6),
            // A mirror on its arm.
            Rod(new(-0.345f, -0.16f, 0.68f), new(-0.53f, -0.115f, 0.72f), 0.012f, Palette.Coal, 5), new Solid(Box(0.115f, 0.10f, 0.02f, Palette.Coal, 0.008f), Box(0.098f, 0.084f, 0.002f, Palette.BluePale).Move(0, 0, -0.011f)).Turn(0, -24, 0).Move(-0.585f, -0.085f, 0.72f),
            // A bar for the passenger to hold.
            Pipe([new(0.52f, -0.325f, 0.66f), new(0.53f, -0.315f, 0.60f), new(0.84f, -0.315f, 0.60f), new(0.85f, -0.325f, 0.66f)], _ => 0.02f, Palette.Steel, 5),
            Box(0.13f, 0.028f, 0.004f, Palette.Bone).Turn(14, 0, 0).Move(0.24f, -0.335f, 0.672f));
        // The dial is read through the wheel: its ratio is -0.228 / 0.605 = -0.38, between the hub
        // at -0.71 and the upper rim at about -0.28.
        return new Piece("cockpit-jeep", body).Shade(0.3f, 0.5f).With(SteeringWheel(0.19f, 25, 0, -0.325f, 0.46f), Dial("speed-dial", 0.05f, 0, -0.228f, 0.605f));
    }

    /// <summary>A handlebar with its brake levers. All of it turns about the column, which leans towards the rider.</summary>
    private static Piece Quad()
    {
        const float column = 58;
        // These points are measured from the pivot of the steering piece and laid out as the bar
        // looks at rest, with y upright. The grips, levers and cables are given for the right side
        // only and mirrored.
        var bar = new Solid(Pipe([new(-0.40f, -0.01f, -0.06f), new(-0.24f, 0, -0.03f), new(-0.14f, -0.035f, 0.02f), new(0.14f, -0.035f, 0.02f), new(0.24f, 0, -0.03f), new(0.40f, -0.01f, -0.06f)], _ => 0.026f, Palette.Steel, 7),
            new Solid(Rod(new(0.27f, -0.002f, -0.036f), new(0.40f, -0.01f, -0.06f), 0.038f, Palette.Rubber, 8), Rod(new(0.40f, -0.01f, -0.06f), new(0.408f, -0.01f, -0.0615f), 0.046f, Palette.Coal, 8),
                Rod(new(0.245f, 0, -0.02f), new(0.25f, 0.002f, 0.03f), 0.022f, Palette.Coal, 5), Rod(new(0.25f, 0.002f, 0.03f), new(0.39f, -0.012f, 0.02f), 0.012f, Palette.Steel, 5),
                Box(0.036f, 0.04f, 0.05f, Palette.Coal, 0.008f).Move(0.235f, 0.004f, -0.024f), Box(0.012f, 0.01f, 0.012f, Palette.Red).Move(0.23f, 0.028f, -0.03f),
                Pipe([new(0.245f, 0.005f, 0.02f), new(0.20f, 0.045f, 0.09f), new(0.10f, 0.02f, 0.14f), new(0.05f, -0.06f, 0.14f)], _ => 0.008f, Palette.Black, 4)).WithMirror(),
            // What holds the handlebar, and the housing of the lamp before it.
            Box(0.11f, 0.04f, 0.07f, Palette.Coal, 0.012f).Move(0, -0.045f, 0.02f), Rod(new(0, -0.04f, 0.03f), new(0, -0.34f, 0.17f), 0.07f, Palette.Coal, 7));
        // The two turns by column cancel, so the bar looks as it was laid out, while the z axis of
        // the piece now runs down along the column. Turning the piece about that axis steers bar
        // and hands together. Change one angle without the other and the bar tips over.
        var steering = new Piece("wheel", bar.Turn(-column, 0, 0)).At(0, -0.225f, 0.52f).Turned(column, 0, 0)
            .With(Held("left", -1), Held("right", 1));
        // Kept apart from the body until it has its material, so that "team" covers the white
        // parts and not the dark ones.
        var tank = new Solid(
            Loft([Ring(new(0, -0.50f, 0.30f), 0.20f, 0.10f, 8, Upright(Vector3.UnitZ)), Ring(new(0, -0.455f, 0.42f), 0.30f, 0.16f, 8, Upright(Vector3.UnitZ)), Ring(new(0, -0.43f, 0.62f), 0.32f, 0.18f, 8, Upright(Vector3.UnitZ)), Ring(new(0, -0.45f, 0.86f), 0.22f, 0.10f, 8, Upright(Vector3.UnitZ))], Palette.White),
            Box(0.30f, 0.05f, 0.44f, Palette.White, 0.02f).Turn(4, 0, -6).Move(0.42f, -0.60f, 0.80f).WithMirror()).Material("team");
        // This rod carries the dial and belongs to the body, so neither turns with the handlebar.
        // It ends near the back of the dial's housing, 0.06 behind the face; move the two
        // together.
        var body = new Solid(Rod(new(0, -0.30f, 0.56f), new(0, -0.18f, 0.64f), 0.05f, Palette.Coal, 7), Box(0.62f, 0.03f, 0.30f, Palette.Coal, 0.01f).Move(0, -0.60f, 0.98f));
        return new Piece("cockpit-quad", body.Add(tank)).Shade(0.3f, 0.5f).With(steering, Dial("speed-dial", 0.046f, 0, -0.172f, 0.585f));

        // The thumbs of both hands point to the middle.
        Piece Held(string hand, int side)
        {
            // The middle of the grip: its rod runs from x = 0.27 to 0.40, which gives 0.335, and y
            // and z are halved likewise. The point needs the same turn as the bar, or the hand
            // would miss the grip.
            var place = Vector3.Transform(new Vector3(side * 0.335f, -0.006f, -0.048f), Maths.FromAngles(-column, 0, 0));
            // The left factor takes back the lean of the column, so that 12, 8 and 84 count in the
            // driver's own axes. Side mirrors the last two; the pitch is the same for both hands.
            return new Piece("hold-" + hand) { Position = place, Rotation = Maths.FromAngles(-column, 0, 0) * Maths.FromAngles(12, side * 8, side * 84) };
        }
    }

    /// <summary>The driver of the carrier looks through a window in steel.</summary>
    private static Piece Carrier()
    {
        // Once the box is inside out, its front wall faces back towards the eye, and the test on Z
        // removes just that wall. The room then ends at 0.75 - 0.29 = 0.46, where the wall with
        // the window takes its place.
        var room = Room(new(1.5f, 1.25f, 1.5f), Palette.Ash).Remove(face => face.Normal.Z < -0.5f).Move(0, -0.1f, -0.29f);
        // The reach of 0.75 is half the room's width, so this wall meets the side walls. The
        // screws sit at 0.455, just before the wall at 0.46, and above the hole, which ends at y =
        // 0.225.
        room.Add(Opening(1.0f, -0.15f, 0.225f, 0.46f, 0.09f, Palette.Ash, Palette.OliveDark, 0.75f), Screws(0.455f, Palette.Slate, (-0.40f, 0.245f), (-0.2f, 0.245f), (0, 0.245f), (0.2f, 0.245f), (0.40f, 0.245f)),
            Box(1.5f, 0.035f, 0.08f, Palette.Coal, 0.012f).Move(0, -0.172f, 0.43f), Box(1.4f, 0.2f, 0.03f, Palette.OliveDark, 0.006f).Turn(18, 0, 0).Move(0, -0.29f, 0.44f));
        return new Piece("cockpit-carrier", room).Shade(0.4f, 0.5f).With(SteeringWheel(0.15f, 30, 0, -0.285f, 0.33f), Dial("speed-dial", 0.038f, 0, -0.165f, 0.372f));
    }

    /// <summary>Two posts at the edge of sight; below them the front panel and the levers.</summary>
    private static Piece Walker() => new Piece("cockpit-walker", new Solid(Box(0.9f, 0.3f, 0.08f, Palette.Yellow, 0.03f).Turn(-12, 0, 0).Move(0, -0.36f, 0.64f),
        new Solid(Pipe([new(0.46f, -0.75f, 0.52f), new(0.48f, 0.1f, 0.45f), new(0.48f, 0.6f, 0.38f)], _ => 0.05f, Palette.Yellow, 6),
            Rod(new(0.17f, -0.6f, 0.5f), new(0.15f, -0.24f, 0.46f), 0.025f, Palette.Coal, 5), Box(0.04f, 0.07f, 0.04f, Palette.Black, 0.012f).Move(0.15f, -0.22f, 0.46f)).WithMirror())).Shade(0.3f, 0.5f);

    /// <summary>The driver stands behind a console with a small pane.</summary>
    private static Piece RubberBoat()
    {
        var body = Board(-0.24f, 0.24f, -0.245f, 0.62f, 0.2f, Palette.Ash, Palette.Coal);
        // The lever stands at z = 0.56, a little nearer than the console's edge, which begins at
        // 0.62 + 0.035 - 0.065 = 0.59. It is part of the body and cannot move by itself.
        body.Add(Rod(new(0.20f, -0.36f, 0.56f), new(0.20f, -0.25f, 0.55f), 0.016f, Palette.Steel, 5), Box(0.04f, 0.035f, 0.035f, Palette.Red, 0.01f).Move(0.20f, -0.245f, 0.55f));
        return new Piece("cockpit-boat-rubber", body).Shade(0.3f, 0.5f).With(SteeringWheel(0.165f, 28, 0, -0.325f, 0.44f), Dial("speed-dial", 0.04f, 0, -0.262f, 0.57f));
    }

    /// <summary>The board below the window of the wheelhouse.</summary>
    private static Piece PatrolBoat()
    {
        var body = Board(-0.68f, 0.68f, -0.245f, 0.66f, 0.2f, Palette.Bone, Palette.Wood);
        // What lies on the board is placed by its top, y = -0.245. The coloured patches of the
        // chart are raised by 0.0015, so that they rest on the sheet and do not share its surface.
        body.Add(Box(0.10f, 0.04f, 0.10f, Palette.Coal, 0.01f).Move(-0.36f, -0.232f, 0.66f), Rod(new(-0.385f, -0.22f, 0.66f), new(-0.385f, -0.15f, 0.635f), 0.012f, Palette.Steel, 5),
            Rod(new(-0.335f, -0.22f, 0.66f), new(-0.335f, -0.16f, 0.70f), 0.012f, Palette.Steel, 5), Ball(0.018f, Palette.Red).Move(-0.385f, -0.145f, 0.634f), Ball(0.018f, Palette.Red).Move(-0.335f, -0.155f, 0.70f),
            // A chart, held down by a pencil.
            new Solid(Box(0.24f, 0.002f, 0.10f, Palette.Bone), Box(0.10f, 0.001f, 0.07f, Palette.BluePale).Move(-0.05f, 0.0015f, 0.005f), Box(0.07f, 0.001f, 0.05f, Palette.Grass).Move(0.06f, 0.0015f, -0.01f),
                Rod(new(-0.03f, 0.008f, -0.02f), new(0.10f, 0.008f, 0.02f), 0.009f, Palette.Yellow, 6)).Turn(0, -6, 0).Move(0.36f, -0.243f, 0.655f));
        return new Piece("cockpit-boat-patrol", body).Shade(0.3f, 0.5f).With(SteeringWheel(0.20f, 22, 0, -0.335f, 0.47f), Dial("speed-dial", 0.046f, 0, -0.232f, 0.62f));
    }
}

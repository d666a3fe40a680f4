using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Cockpits.Fittings;

namespace Forge.Cockpits;

/// <summary>What the drivers of cars and boats have around them.</summary>
public static class Driving
{
    public static IEnumerable<Piece> All => [Jeep(), JeepFront(), Quad(), Carrier(), Bench(), RubberBoat(), PatrolBoat()];

    /// <summary>The road lies beyond the board; the wind screen's frame stands at the sides.</summary>
    private static Piece Jeep()
    {
        var body = Board(-0.335f, 1.055f, -0.252f, 0.64f, 0.17f, Palette.OliveDark, Palette.Coal);
        body.Add(Rod(new(-0.345f, -0.29f, 0.70f), new(-0.335f, 0.52f, 0.54f), 0.034f, Palette.OliveDark, 6), Rod(new(1.065f, -0.29f, 0.70f), new(1.055f, 0.52f, 0.54f), 0.034f, Palette.OliveDark, 6),
            // A mirror on its arm.
            Rod(new(-0.345f, -0.16f, 0.68f), new(-0.53f, -0.115f, 0.72f), 0.012f, Palette.Coal, 5), new Solid(Box(0.115f, 0.10f, 0.02f, Palette.Coal, 0.008f), Box(0.098f, 0.084f, 0.002f, Palette.BluePale).Move(0, 0, -0.011f)).Turn(0, -24, 0).Move(-0.585f, -0.085f, 0.72f),
            // A bar for the passenger to hold.
            Pipe([new(0.52f, -0.325f, 0.66f), new(0.53f, -0.315f, 0.60f), new(0.84f, -0.315f, 0.60f), new(0.85f, -0.325f, 0.66f)], _ => 0.02f, Palette.Steel, 5),
            Box(0.13f, 0.028f, 0.004f, Palette.Bone).Turn(14, 0, 0).Move(0.24f, -0.335f, 0.672f));
        return new Piece("cockpit-jeep", body).Shade(0.3f, 0.5f).With(SteeringWheel(0.19f, 25, 0, -0.325f, 0.46f), Dial("speed-dial", 0.05f, 0, -0.228f, 0.605f));
    }

    /// <summary>Whoever sits beside the driver looks over the wind screen's padded edge. The bonnet beyond it lies higher than from outside, or the edge would hide it.</summary>
    private static Piece JeepFront()
    {
        var body = new Solid(Plate(1.36f, Palette.Olive, 0.03f, (0.42f, -0.72f), (0.42f, -0.41f), (1.40f, -0.47f), (1.52f, -0.54f), (1.52f, -0.74f)), Box(0.52f, 0.04f, 0.66f, Palette.Olive, 0.012f).Turn(3.5f, 0, 0).Move(0, -0.44f, 0.98f),
            Box(0.16f, 0.012f, 0.94f, Palette.White).Turn(3.5f, 0, 0).Move(0.46f, -0.437f, 0.92f).WithMirror().Material("team"),
            Box(0.05f, 0.03f, 0.08f, Palette.Coal, 0.008f).Move(0.2f, -0.445f, 1.3f).WithMirror(), Box(1.44f, 0.066f, 0.066f, Palette.Coal).Move(0, -0.18f, 0.295f));
        return new Piece("cockpit-jeep-front", body.Move(-0.36f, 0, 0)).Shade(0.4f, 0.5f);
    }

    /// <summary>A bar with its brake levers; all of it turns about the column, which leans towards the rider.</summary>
    private static Piece Quad()
    {
        const float column = 58;
        var bar = new Solid(Pipe([new(-0.40f, -0.01f, -0.06f), new(-0.24f, 0, -0.03f), new(-0.14f, -0.035f, 0.02f), new(0.14f, -0.035f, 0.02f), new(0.24f, 0, -0.03f), new(0.40f, -0.01f, -0.06f)], _ => 0.026f, Palette.Steel, 7),
            new Solid(Rod(new(0.27f, -0.002f, -0.036f), new(0.40f, -0.01f, -0.06f), 0.038f, Palette.Rubber, 8), Rod(new(0.40f, -0.01f, -0.06f), new(0.408f, -0.01f, -0.0615f), 0.046f, Palette.Coal, 8),
                Rod(new(0.245f, 0, -0.02f), new(0.25f, 0.002f, 0.03f), 0.022f, Palette.Coal, 5), Rod(new(0.25f, 0.002f, 0.03f), new(0.39f, -0.012f, 0.02f), 0.012f, Palette.Steel, 5),
                Box(0.036f, 0.04f, 0.05f, Palette.Coal, 0.008f).Move(0.235f, 0.004f, -0.024f), Box(0.012f, 0.01f, 0.012f, Palette.Red).Move(0.23f, 0.028f, -0.03f),
                Pipe([new(0.245f, 0.005f, 0.02f), new(0.20f, 0.045f, 0.09f), new(0.10f, 0.02f, 0.14f), new(0.05f, -0.06f, 0.14f)], _ => 0.008f, Palette.Black, 4)).WithMirror(),
            // What holds it, and the lamp's housing before it.
            Box(0.11f, 0.04f, 0.07f, Palette.Coal, 0.012f).Move(0, -0.045f, 0.02f), Rod(new(0, -0.04f, 0.03f), new(0, -0.34f, 0.17f), 0.07f, Palette.Coal, 7));
        var steering = new Piece("wheel", bar.Turn(-column, 0, 0)).At(0, -0.225f, 0.52f).Turned(column, 0, 0)
            .With(Held("left", -1), Held("right", 1));
        var tank = new Solid(
            Loft([Ring(new(0, -0.50f, 0.30f), 0.20f, 0.10f, 8, Upright(Vector3.UnitZ)), Ring(new(0, -0.455f, 0.42f), 0.30f, 0.16f, 8, Upright(Vector3.UnitZ)), Ring(new(0, -0.43f, 0.62f), 0.32f, 0.18f, 8, Upright(Vector3.UnitZ)), Ring(new(0, -0.45f, 0.86f), 0.22f, 0.10f, 8, Upright(Vector3.UnitZ))], Palette.White),
            Box(0.30f, 0.05f, 0.44f, Palette.White, 0.02f).Turn(4, 0, -6).Move(0.42f, -0.60f, 0.80f).WithMirror()).Material("team");
        var body = new Solid(Rod(new(0, -0.30f, 0.56f), new(0, -0.18f, 0.64f), 0.05f, Palette.Coal, 7), Box(0.62f, 0.03f, 0.30f, Palette.Coal, 0.01f).Move(0, -0.60f, 0.98f));
        return new Piece("cockpit-quad", body.Add(tank)).Shade(0.3f, 0.5f).With(steering, Dial("speed-dial", 0.046f, 0, -0.172f, 0.585f));

        // Both thumbs point to the middle.
        Piece Held(string hand, int side)
        {
            var place = Vector3.Transform(new Vector3(side * 0.335f, -0.006f, -0.048f), Maths.FromAngles(-column, 0, 0));
            return new Piece("hold-" + hand) { Position = place, Rotation = Maths.FromAngles(-column, 0, 0) * Maths.FromAngles(12, side * 8, side * 84) };
        }
    }

    /// <summary>Behind a window in steel.</summary>
    private static Piece Carrier()
    {
        var room = Room(new(1.5f, 1.25f, 1.5f), Palette.Ash).Remove(face => face.Normal.Z < -0.5f).Move(0, -0.1f, -0.29f);
        room.Add(Opening(1.0f, -0.15f, 0.225f, 0.46f, 0.09f, Palette.Ash, Palette.OliveDark, 0.75f), Screws(0.455f, Palette.Slate, (-0.40f, 0.245f), (-0.2f, 0.245f), (0, 0.245f), (0.2f, 0.245f), (0.40f, 0.245f)),
            Box(1.5f, 0.035f, 0.08f, Palette.Coal, 0.012f).Move(0, -0.172f, 0.43f), Box(1.4f, 0.2f, 0.03f, Palette.OliveDark, 0.006f).Turn(18, 0, 0).Move(0, -0.29f, 0.44f));
        return new Piece("cockpit-carrier", room).Shade(0.4f, 0.5f).With(SteeringWheel(0.15f, 30, 0, -0.285f, 0.33f), Dial("speed-dial", 0.038f, 0, -0.165f, 0.372f));
    }

    /// <summary>The room behind the driver, as seen from its middle at the height of seated eyes: slits, leather, a lamp.</summary>
    private static Piece Bench()
    {
        const float width = 2.0f, length = 2.5f, slit = 0.13f, roof = 0.38f, floor = -0.98f;
        var room = new Solid(Room(new(length, roof - floor, width), Palette.Ash).Move(0, (roof + floor) / 2, 0).Remove(face => MathF.Abs(face.Normal.Z) > 0.5f));
        var side = new Solid(Box(length, roof - slit, 0.06f, Palette.Ash).Move(0, (roof + slit) / 2, 0), Box(length, -slit - floor, 0.06f, Palette.Ash).Move(0, (floor - slit) / 2, 0),
            new Solid(Enumerable.Range(0, 4).Select(i => Box(0.16f, 2 * slit, 0.06f, Palette.Ash).Move(-1.17f + i * 0.78f, 0, 0))),
            Box(length, 0.025f, 0.03f, Palette.OliveDark, 0.005f).Move(0, slit + 0.012f, -0.035f), Box(length, 0.025f, 0.03f, Palette.OliveDark, 0.005f).Move(0, -slit - 0.012f, -0.035f),
            // Where one sits, and what one leans on.
            Box(length - 0.3f, 0.13f, 0.46f, Palette.Leather, 0.03f).Move(0, -0.62f, -0.26f), Box(length - 0.3f, 0.32f, 0.09f, Palette.Leather, 0.03f).Turn(6, 0, 0).Move(0, -0.36f, -0.07f),
            Box(length - 0.4f, 0.28f, 0.36f, Palette.OliveDark).Move(0, -0.83f, -0.22f));
        side.Add(Enumerable.Range(0, 3).Select(i => Box(0.012f, 0.30f, 0.1f, Palette.LeatherDark).Turn(6, 0, 0).Move(-0.55f + i * 0.55f, -0.36f, -0.072f)));
        room.Add(side.Copy().Move(0, 0, width / 2), side.Copy().Turn(0, 180, 0).Move(0, 0, -width / 2), Box(0.3f, 0.03f, 0.14f, Palette.Coal, 0.01f).Move(0, roof - 0.015f, 0),
            Box(0.24f, 0.012f, 0.09f, Palette.Lamp).Move(0, roof - 0.034f, 0).Material("lamp"), Box(0.9f, 1.05f, 0.02f, Palette.OliveDark, 0.005f).Turn(0, 90, 0).Move(-length / 2 + 0.02f, floor + 0.6f, 0),
            Rod(new(-length / 2, 0.31f, 0.55f), new(length / 2, 0.31f, 0.55f), 0.022f, Palette.Steel, 5), Rod(new(-length / 2, 0.31f, -0.55f), new(length / 2, 0.31f, -0.55f), 0.022f, Palette.Steel, 5));
        return new Piece("cockpit-bench", room).Shade(0.7f, 0.55f);
    }

    /// <summary>Standing behind the console's small pane.</summary>
    private static Piece RubberBoat()
    {
        var body = Board(-0.24f, 0.24f, -0.245f, 0.62f, 0.2f, Palette.Ash, Palette.Coal);
        body.Add(Pipe([new(-0.235f, -0.26f, 0.70f), new(-0.22f, -0.10f, 0.76f), new(-0.20f, -0.085f, 0.765f), new(0.20f, -0.085f, 0.765f), new(0.22f, -0.10f, 0.76f), new(0.235f, -0.26f, 0.70f)], _ => 0.016f, Palette.Steel, 5),
            Rod(new(0.20f, -0.36f, 0.56f), new(0.20f, -0.25f, 0.55f), 0.016f, Palette.Steel, 5), Box(0.04f, 0.035f, 0.035f, Palette.Red, 0.01f).Move(0.20f, -0.245f, 0.55f));
        return new Piece("cockpit-boat-rubber", body).Shade(0.3f, 0.5f).With(SteeringWheel(0.165f, 28, 0, -0.325f, 0.44f), Dial("speed-dial", 0.04f, 0, -0.262f, 0.57f));
    }

    /// <summary>The board below the wheelhouse's window.</summary>
    private static Piece PatrolBoat()
    {
        var body = Board(-0.68f, 0.68f, -0.245f, 0.66f, 0.2f, Palette.Bone, Palette.Wood);
        body.Add(Box(0.10f, 0.04f, 0.10f, Palette.Coal, 0.01f).Move(-0.36f, -0.232f, 0.66f), Rod(new(-0.385f, -0.22f, 0.66f), new(-0.385f, -0.15f, 0.635f), 0.012f, Palette.Steel, 5),
            Rod(new(-0.335f, -0.22f, 0.66f), new(-0.335f, -0.16f, 0.70f), 0.012f, Palette.Steel, 5), Ball(0.018f, Palette.Red).Move(-0.385f, -0.145f, 0.634f), Ball(0.018f, Palette.Red).Move(-0.335f, -0.155f, 0.70f),
            // A chart, held down by a pencil.
            new Solid(Box(0.24f, 0.002f, 0.10f, Palette.Bone), Box(0.10f, 0.001f, 0.07f, Palette.BluePale).Move(-0.05f, 0.0015f, 0.005f), Box(0.07f, 0.001f, 0.05f, Palette.Grass).Move(0.06f, 0.0015f, -0.01f),
                Rod(new(-0.03f, 0.008f, -0.02f), new(0.10f, 0.008f, 0.02f), 0.009f, Palette.Yellow, 6)).Turn(0, -6, 0).Move(0.36f, -0.243f, 0.655f));
        return new Piece("cockpit-boat-patrol", body).Shade(0.3f, 0.5f).With(SteeringWheel(0.20f, 22, 0, -0.335f, 0.47f), Dial("speed-dial", 0.046f, 0, -0.232f, 0.62f));
    }
}

using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Cockpits.Fittings;

namespace Forge.Cockpits;

/// <summary>What gunners hold and look through.</summary>
public static class Gunnery
{
    public static IEnumerable<Piece> All => [Sight(), Cranks(), RangeWheel()];

    /// <summary>The window of a closed turret, with a handle on each side.</summary>
    private static Piece Sight()
    {
        var body = Opening(1.0f, -0.165f, 0.235f, 0.47f, 0.08f, Palette.Coal, Palette.Slate, 1.4f);
        body.Add(Box(2.8f, 0.04f, 0.06f, Palette.Rubber, 0.014f).Move(0, -0.185f, 0.45f), Box(0.5f, 0.16f, 0.06f, Palette.OliveDark, 0.014f).Move(0, -0.30f, 0.45f),
            Screws(0.462f, Palette.Slate, (-0.42f, 0.26f), (-0.14f, 0.26f), (0.14f, 0.26f), (0.42f, 0.26f)),
            new Solid(Rod(new(0.25f, -0.33f, 0.42f), new(0.25f, -0.115f, 0.37f), 0.032f, Palette.Black, 8), Box(0.06f, 0.05f, 0.08f, Palette.Coal, 0.01f).Move(0.25f, -0.33f, 0.42f), Box(0.012f, 0.01f, 0.012f, Palette.Red).Move(0.25f, -0.108f, 0.365f)).WithMirror());
        return new Piece("cockpit-sight", body).Shade(0.3f, 0.5f).With(Hold("left", -0.25f, -0.185f, 0.386f, 10), Hold("right", 0.25f, -0.185f, 0.386f, 10));
    }

    /// <summary>Two hand wheels: one turns the gun, the other raises it.</summary>
    private static Piece Cranks()
    {
        return new Piece("cockpit-cranks").With(Crank("bearing", "left", -1), Crank("elevation", "right", 1));

        static Piece Crank(string name, string hand, int side)
        {
            const float radius = 0.095f;
            var wheel = new Solid(Hoop(radius, 0.02f, 20, Palette.Steel),
                new Solid(Enumerable.Range(0, 3).Select(i => Rod(default, new(0, radius, 0), 0.015f, Palette.Steel, 5).Turn(0, 0, i * 120 - side * 90))), Rod(new(0, 0, -0.012f), new(0, 0, 0.2f), 0.036f, Palette.Coal, 8),
                Rod(new(side * radius, 0, 0), new(side * radius, 0, -0.085f), 0.027f, Palette.Wood, 7));
            // At rest the knob of a wheel is on the outer side. The hand lies on it from above, its thumb inwards.
            return new Piece(name, wheel).At(side * 0.25f, -0.225f, 0.49f).Turned(14, 0, 0).With(new Piece(hand + "-knob").At(side * radius, 0, -0.045f).With(Hold(hand, 0, 0, 0, 0, side * 70)));
        }
    }

    /// <summary>A board with the tables of the shells, and the wheel that sets how far they fly.</summary>
    private static Piece RangeWheel()
    {
        var board = new Solid(Box(0.40f, 0.025f, 0.26f, Palette.OliveDark, 0.008f), Box(0.11f, 0.003f, 0.19f, Palette.Bone).Move(-0.125f, 0.014f, 0), Box(0.11f, 0.003f, 0.19f, Palette.Bone).Move(0.125f, 0.014f, 0),
            new Solid(Enumerable.Range(0, 7).Select(i => Box(0.085f, 0.001f, 0.006f, Palette.Slate).Move(0.125f, 0.0165f, 0.07f - i * 0.022f).WithMirror())),
            Box(0.13f, 0.012f, 0.03f, Palette.Steel, 0.004f).Move(0, 0.016f, 0.115f)).Turn(-38, 0, 0).Move(0, -0.335f, 0.60f);
        return new Piece("cockpit-range-wheel", board).Shade(0.3f, 0.5f).With(SteeringWheel(0.095f, 50, 0, -0.30f, 0.50f), Screen("range-dial", 0.10f, 0.045f, 0, -0.225f, 0.66f));
    }
}

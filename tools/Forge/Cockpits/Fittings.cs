using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Cockpits;

/// <summary>
/// Parts that surround the eyes of somebody in a vehicle, seen by him alone. The origin is his eye: height divided by distance says where a
/// thing stands in his picture, which ends at ±0.64, and at ±1.13 to the sides. What lies above −0.3 would hide the road.
/// </summary>
public static class Fittings
{
    /// <summary>A round instrument that faces the eye, with marks around its number.</summary>
    public static Piece Dial(string name, float radius, float x, float y, float z)
    {
        var dial = new Solid(LatheAhead(Palette.Coal, 18, (radius * 1.13f, 0), (radius * 1.13f, 0.06f)), LatheAhead(Palette.Black, 18, (radius, -0.003f), (radius, 0)),
            Hoop(radius * 1.06f, 0.013f, 18, Palette.Slate).Move(0, 0, -0.003f));
        var marks = new Solid(Enumerable.Range(0, 9).Select(i => Box(i % 4 == 0 ? 0.0045f : 0.003f, radius * (i % 4 == 0 ? 0.24f : 0.15f), 0.001f, i == 8 ? Palette.RedLight : Palette.White)
            .Move(0, radius * 0.82f, -0.0035f).Turn(0, 0, 120 - i * 30)));
        return new Piece(name, dial.Add(marks.Material("dial"))).LooksAtEye(x, y, z);
    }

    /// <summary>A flat screen for one large figure.</summary>
    public static Piece Screen(string name, float width, float height, float x, float y, float z) =>
        new Piece(name, new Solid(Box(width + 0.02f, height + 0.02f, 0.04f, Palette.Coal, 0.006f).Move(0, 0, 0.02f), Box(width, height, 0.002f, Palette.Black).Move(0, 0, -0.001f))).LooksAtEye(x, y, z);

    /// <summary>A small round lamp that the game switches on and off.</summary>
    public static Piece Lamp(string name, Swatch color, float x, float y, float z) =>
        new Piece(name, LatheAhead(color, 8, (0.005f, -0.005f), (0.009f, 0), (0.009f, 0.01f)).Material("dial")).LooksAtEye(x, y, z);

    private static Piece LooksAtEye(this Piece piece, float x, float y, float z) => piece.At(x, y, z)
        .Turned(-MathF.Atan2(y, new Vector2(x, z).Length()) * Maths.RadiansToDegrees, MathF.Atan2(x, z) * Maths.RadiansToDegrees, 0);

    /// <summary>A ring about the z axis.</summary>
    public static Solid Hoop(float radius, float thickness, int parts, Swatch color) =>
        Loft([.. Enumerable.Range(0, parts + 1).Select(i => Maths.FromAngles(0, 0, i * 360f / parts)).Select(turn => Ring(Vector3.Transform(radius * Vector3.UnitX, turn), thickness, thickness, 7, turn))], color, closed: false);

    /// <summary>A steering wheel with both hands on its rim.</summary>
    /// <param name="lean">Degrees by which its upper edge is farther away.</param>
    public static Piece SteeringWheel(float radius, float lean, float x, float y, float z)
    {
        const float above = 24;
        var wheel = Hoop(radius, 0.026f, 24, Palette.Black);
        wheel.Add(Enumerable.Range(0, 3).Select(i => Rod(new(0, 0, 0.035f), new(0, radius, 0.004f), 0.022f, Palette.Slate, 5, 0.017f).Turn(0, 0, 90 + i * 90)));
        wheel.Add(LatheAhead(Palette.Coal, 12, (0.036f, 0.005f), (0.044f, 0.02f), (0.044f, 0.05f)), Rod(new(0, 0, 0.03f), new(0, 0, 0.3f), 0.05f, Palette.Coal, 7));
        return new Piece("wheel", wheel).At(x, y, z).Turned(lean, 0, 0).With(Held("left", -1), Held("right", 1));

        // The hands lie a little above the middle, with the thumbs along the rim.
        Piece Held(string hand, int side) => Hold(hand, side * radius * MathF.Cos(above * Maths.DegreesToRadians), radius * MathF.Sin(above * Maths.DegreesToRadians), 0, 0, side * above);
    }

    /// <summary>A place where a hand closes: its fingers point ahead and its thumb up.</summary>
    public static Piece Hold(string hand, float x, float y, float z, float pitch = 0, float roll = 0) => new Piece("hold-" + hand).At(x, y, z).Turned(pitch, 0, roll);

    /// <summary>A control stick that tilts about its foot.</summary>
    public static Piece Stick(string name, string hand, float x, float y, float z, float height)
    {
        var stick = new Solid(Rod(default, new(0, height - 0.05f, 0), 0.02f, Palette.Steel, 6), LatheAhead(Palette.Rubber, 8, (0.045f, -0.01f), (0.02f, 0.045f)).Turn(-90, 0, 0),
            Rod(new(0, height - 0.07f, 0), new(0, height + 0.055f, 0.006f), 0.034f, Palette.Black, 7, 0.038f), Box(0.034f, 0.026f, 0.046f, Palette.Coal, 0.008f).Move(0, height + 0.062f, 0.008f),
            Box(0.011f, 0.008f, 0.011f, Palette.Red, 0.002f).Move(0.006f, height + 0.078f, 0.002f), Box(0.012f, 0.02f, 0.01f, Palette.Red, 0.003f).Move(0, height + 0.036f, 0.023f));
        return new Piece(name, stick).At(x, y, z).With(Hold(hand, 0, height - 0.005f, 0, 8));
    }

    /// <summary>A dashboard: a padded edge on top and a leaning face below.</summary>
    public static Solid Board(float left, float right, float top, float z, float height, Swatch paint, Swatch edge)
    {
        var (width, middle) = (right - left, (left + right) / 2);
        return new Solid(Box(width, 0.05f, 0.13f, edge, 0.018f).Move(middle, top - 0.025f, z + 0.035f), Box(width - 0.02f, height, 0.03f, paint, 0.004f).Turn(14, 0, 0).Move(middle, top - 0.035f - height / 2, z + 0.05f),
            Box(width - 0.01f, 0.03f, 0.05f, edge, 0.01f).Move(middle, top - 0.045f - height, z + 0.04f - height * 0.12f));
    }

    /// <summary>A wall with a hole to look through, whose corners are cut. It is as wide as the widest window of the game.</summary>
    public static Solid Opening(float width, float bottom, float top, float z, float depth, Swatch wall, Swatch lining, float reach = 1.1f)
    {
        const float cut = 0.05f;
        var half = width / 2;
        Vector2[] hole = [new(half - cut, bottom), new(half, bottom + cut), new(half, top - cut), new(half - cut, top), new(cut - half, top), new(-half, top - cut), new(-half, bottom + cut), new(cut - half, bottom)];
        Vector2[] edge = [new(reach, -0.6f), new(reach, bottom), new(reach, top), new(reach, 0.6f), new(-reach, 0.6f), new(-reach, top), new(-reach, bottom), new(-reach, -0.6f)];
        var solid = new Solid();
        for (var i = 0; i < hole.Length; i++)
        {
            var next = (i + 1) % hole.Length;
            solid.Faces.Add(Towards(default, [new(edge[i], z), new(edge[next], z), new(hole[next], z), new(hole[i], z)], wall));
            solid.Faces.Add(Towards(new(0, (bottom + top) / 2, z + depth / 2), [new(hole[i], z), new(hole[next], z), new(hole[next], z + depth), new(hole[i], z + depth)], lining));
        }
        return solid;
    }

    /// <summary>Makes a face that can be seen from a place.</summary>
    private static Face Towards(Vector3 eye, Vector3[] corners, Swatch color)
    {
        var face = new Face(corners, color);
        if (Vector3.Dot(face.Normal, eye - face.Center) < 0)
            Array.Reverse(corners);
        return face;
    }

    /// <summary>A room that is seen from within.</summary>
    public static Solid Room(Vector3 size, Swatch color) => Box(size, color).TurnInsideOut();

    public static Solid Screws(float z, Swatch color, params ReadOnlySpan<(float X, float Y)> places)
    {
        var screws = new Solid();
        foreach (var (x, y) in places)
            screws.Add(LatheAhead(color, 6, (0.006f, -0.004f), (0.008f, 0)).Move(x, y, z));
        return screws;
    }
}

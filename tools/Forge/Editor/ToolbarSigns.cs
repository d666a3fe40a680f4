/*
 * Draws the icons of the editor's toolbar by formula. Make gives its local Write one function for
 * each icon, which tells how far a place p lies from the icon's edge, and Write turns that
 * distance into the opacity of a white pixel for Sign.Write. The small forms below supply the
 * distances, and Join and Cut merge several of them into one. Places are measured from the middle
 * of the icon, with y upwards, and the icons stay within 1 of it on each side.
 */
using Forge.Screens;

namespace Forge.Editor;

/// <summary>White icons for the toolbar of the map editor. They are seen at 20 pixels, so each is one plain form.</summary>
public sealed class ToolbarSigns : Maker
{
    private const int size = 64;

    public override string[] AlsoReads => ["tools/Forge/Screens/Sign.cs"];

    public override void Make(string folder)
    {
        // The upper hole runs from y 0.25 to 0.79, past the square's edge at 0.78, so it opens as
        // a notch. The lower one, from -0.72 to -0.12, stays a closed window.
        Write("save", p => Cut(Box(p, 0, 0, 0.78f, 0.78f), Box(p, 0, 0.52f, 0.42f, 0.27f), Box(p, 0, -0.42f, 0.5f, 0.3f)));
        Write("load", p => Join(Box(p, -0.4f, 0.46f, 0.42f, 0.2f), Cut(Box(p, 0, -0.1f, 0.84f, 0.56f), Box(p, 0, 0.2f, 0.84f, 0.045f))));
        Write("play", p => Triangle(p, new(-0.55f, 0.78f), new(0.8f, 0), new(-0.55f, -0.78f)));
        Write("select", p => Join(Triangle(p, new(-0.5f, 0.86f), new(0.52f, -0.14f), new(-0.5f, -0.52f)), Line(p, new(-0.12f, -0.1f), new(0.18f, -0.78f), 0.13f)));
        // The shaft runs to 0.6, past the base of the arrowhead at 0.58, so the two overlap
        // without a gap.
        Write("move", p => FourWays(p, (way, q) => Join(Line(q, Vector2.Zero, way * 0.6f, 0.08f), Triangle(q, way * 0.94f, Across(way, 0.58f, 0.28f), Across(way, 0.58f, -0.28f)))));
        // The negated triangle is a cutter: it takes the wedge between about 4 and 45 degrees out
        // of the ring, and the arrowhead sits at the lower end of that gap.
        Write("turn", p => Join(Math.Max(Ring(p, 0.62f, 0.1f), -Triangle(p, Vector2.Zero, new(1.4f, 0.1f), new(1.4f, 1.4f))), Triangle(p, new(0.3f, 0.12f), new(0.95f, 0.12f), new(0.66f, -0.34f))));
        Write("size", p => Join(Cut(Box(p, -0.28f, -0.28f, 0.5f, 0.5f), Box(p, -0.28f, -0.28f, 0.34f, 0.34f)), Line(p, new(0, 0), new(0.6f, 0.6f), 0.09f), Triangle(p, new(0.86f, 0.86f), new(0.86f, 0.3f), new(0.3f, 0.86f))));
        Write("axes", p => Join(Line(p, new(-0.5f, -0.5f), new(-0.5f, 0.6f), 0.09f), Line(p, new(-0.5f, -0.5f), new(0.6f, -0.5f), 0.09f), Line(p, new(-0.5f, -0.5f), new(0.28f, 0.28f), 0.09f),
            Disc(p, -0.5f, 0.68f, 0.19f), Disc(p, 0.68f, -0.5f, 0.19f), Disc(p, 0.36f, 0.36f, 0.19f)));
        Write("ground", p => Join(Triangle(p, new(-0.95f, -0.6f), new(-0.2f, 0.7f), new(0.55f, -0.6f)), Triangle(p, new(0, -0.6f), new(0.48f, 0.22f), new(0.95f, -0.6f))));
        Write("place", p => Cut(Join(Disc(p, 0, 0.28f, 0.55f), Triangle(p, new(-0.5f, 0.04f), new(0.5f, 0.04f), new(0, -0.92f))), Disc(p, 0, 0.28f, 0.22f)));
        // Ring lies round the origin, so p is shifted to bring it to the middle of the body.
        Write("photo", p => Cut(Join(Box(p, 0, -0.08f, 0.86f, 0.52f), Box(p, 0, 0.5f, 0.34f, 0.14f)), Ring(p - new Vector2(0, -0.08f), 0.3f, 0.07f)));
        Write("materials", p => Join(Box(p, -0.42f, 0.42f, 0.34f, 0.34f), Box(p, 0.42f, 0.42f, 0.34f, 0.34f), Box(p, -0.42f, -0.42f, 0.34f, 0.34f), Cut(Box(p, 0.42f, -0.42f, 0.34f, 0.34f), Box(p, 0.42f, -0.42f, 0.19f, 0.19f))));
        Write("assets", p => Cut(Box(p, 0, 0, 0.76f, 0.76f), Box(p, 0, 0.2f, 0.62f, 0.05f), Box(p, 0, -0.2f, 0.62f, 0.05f), Line(p, new(-0.56f, -0.56f), new(0.56f, 0.56f), 0.04f)));
        Write("level", p => Join(Slider(p, 0.56f, 0.35f), Slider(p, 0, -0.35f), Slider(p, -0.56f, 0.1f)));
        Write("paths", p => Join(Disc(p, -0.66f, -0.62f, 0.2f), Disc(p, 0.66f, 0.62f, 0.2f), Line(p, new(-0.6f, -0.6f), new(-0.1f, 0.2f), 0.07f), Line(p, new(-0.1f, 0.2f), new(0.2f, -0.2f), 0.07f), Line(p, new(0.2f, -0.2f), new(0.62f, 0.58f), 0.07f)));
        Write("night", p => Math.Max(Disc(p, -0.06f, 0, 0.78f), -Disc(p, 0.34f, 0.2f, 0.66f)));
        Write("mute", p => Join(Box(p, -0.66f, 0, 0.2f, 0.24f), Triangle(p, new(-0.72f, 0), new(0, 0.72f), new(0, -0.72f)), Line(p, new(0.28f, 0.3f), new(0.84f, -0.3f), 0.08f), Line(p, new(0.28f, -0.3f), new(0.84f, 0.3f), 0.08f)));
        Write("settings", p => Cut(Join(Disc(p, 0, 0, 0.56f), Teeth(p)), Disc(p, 0, 0, 0.24f)));
        // The Math.Min part cuts away what lies left of x -0.04 and below y 0.26, so three
        // quarters of the ring remain as the hook.
        Write("help", p => Join(Math.Max(Ring(p - new Vector2(0, 0.34f), 0.36f, 0.11f), Math.Min(-p.X, 0.3f - p.Y) - 0.04f), Line(p, new(0.04f, 0), new(0, -0.3f), 0.11f), Disc(p, 0, -0.74f, 0.15f)));
        Write("exit", p => Join(Cut(Box(p, -0.3f, 0, 0.5f, 0.82f), Box(p, -0.14f, 0, 0.5f, 0.64f)), Line(p, new(-0.2f, 0), new(0.5f, 0), 0.09f), Triangle(p, new(0.92f, 0), new(0.42f, 0.36f), new(0.42f, -0.36f))));

        // One unit is size / 2 = 32 pixels, so the edge fades over one pixel: opacity is 0.5 at
        // distance 0, 1 from 1/64 inside and 0 from 1/64 outside.
        void Write(string name, Func<Vector2, float> distance) =>
            Sign.Write(folder, "editor", name, size, place => new Color(1, 1, 1, Math.Clamp(0.5f - distance(place) * size / 2, 0, 1)));
    }

    // Each form returns the distance of a place from its edge; it is below 0 inside.

    private static float Join(params ReadOnlySpan<float> forms)
    {
        // With no forms this value stays, which means far outside; Cut without holes then returns
        // its form unchanged.
        var nearest = float.MaxValue;
        foreach (var form in forms)
            nearest = Math.Min(nearest, form);
        return nearest;
    }

    private static float Cut(float form, params ReadOnlySpan<float> holes) => Math.Max(form, -Join(holes));

    private static float Box(Vector2 p, float x, float y, float halfWidth, float halfHeight)
    {
        // Positive on an axis where p lies past the side. With half sizes of 0.78, p (1, 0) gives
        // (0.22, -0.78) and so 0.22, while the middle gives -0.78.
        var beyond = Vector2.Abs(p - new Vector2(x, y)) - new Vector2(halfWidth, halfHeight);
        return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0);
    }

    private static float Disc(Vector2 p, float x, float y, float radius) => Vector2.Distance(p, new(x, y)) - radius;
    private static float Ring(Vector2 p, float radius, float thickness) => MathF.Abs(p.Length() - radius) - thickness;

    private static float Line(Vector2 p, Vector2 from, Vector2 to, float thickness)
    {
        var way = to - from;
        // Clamp keeps the nearest point between the ends, which makes them round. The thickness
        // counts to each side, and from and to must differ, as their squared distance is the
        // divisor.
        return Vector2.Distance(p, from + way * Math.Clamp(Vector2.Dot(p - from, way) / way.LengthSquared(), 0, 1)) - thickness;
    }

    private static float Triangle(Vector2 p, Vector2 a, Vector2 b, Vector2 c)
    {
        // The sign tells which way round the corners run, so callers may give them in either
        // order, but not all on one line.
        var turn = MathF.Sign((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X));
        return Math.Max(Beyond(a, b), Math.Max(Beyond(b, c), Beyond(c, a)));

        float Beyond(Vector2 from, Vector2 to)
        {
            var way = (to - from).Normalized();
            return -turn * (way.X * (p.Y - from.Y) - way.Y * (p.X - from.X));
        }
    }

    /// <summary>
    /// For way (1, 0), along 0.58 and aside 0.28 this is (0.58, 0.28): aside counts to the left of
    /// way.
    /// </summary>
    private static Vector2 Across(Vector2 way, float along, float aside) => way * along + new Vector2(-way.Y, way.X) * aside;

    private static float FourWays(Vector2 p, Func<Vector2, Vector2, float> form) =>
        Join(form(Vector2.UnitX, p), form(-Vector2.UnitX, p), form(Vector2.UnitY, p), form(-Vector2.UnitY, p));

    private static float Slider(Vector2 p, float y, float knob) => Join(Line(p, new(-0.8f, y), new(0.8f, y), 0.07f), Disc(p, knob, y, 0.21f));

    private static float Teeth(Vector2 p)
    {
        const float part = MathF.Tau / 8;
        var angle = MathF.Atan2(p.Y, p.X);
        // Folds each angle into the one eighth round the x axis, so a single box makes eight
        // teeth: 100 degrees becomes 100 - 2 * 45 = 10.
        var within = angle - MathF.Round(angle / part) * part;
        return Box(new Vector2(MathF.Cos(within), MathF.Sin(within)) * p.Length(), 0.6f, 0, 0.28f, 0.14f);
    }
}

using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Weapons;

/// <summary>Parts that many weapons have: sights, telescopes, silencers, stocks, magazines.</summary>
public static class Fittings
{
    public static readonly Vector3 TriggerPlace = new(0, 0.032f, 0.046f);

    /// <summary>A red dot sight: a slim frame to look through, with a point of light in it.</summary>
    public static Solid RedDot(float y, float z) => new(
        Box(0.022f, 0.012f, 0.046f, Palette.Black, 0.003f).Move(0, y - 0.032f, z),
        Box(0.041f, 0.007f, 0.024f, Palette.GunMetal, 0.002f).Move(0, y - 0.0245f, z),
        Box(0.0032f, 0.031f, 0.016f, Palette.Black).Move(0.0189f, y - 0.0065f, z).WithMirror(),
        Box(0.0032f, 0.0095f, 0.016f, Palette.Black).Turn(0, 0, 45).Move(0.0160f, y + 0.0118f, z).WithMirror(),
        Box(0.0272f, 0.0032f, 0.016f, Palette.Black).Move(0, y + 0.0147f, z),
        Sheet(new(-0.0185f, y - 0.022f, z), new(0.037f, 0, 0), new(0, 0.036f, 0), Vector2.One, "lens"),
        LatheAhead(Palette.RedLight, 8, (0, 0), (0.0014f, 0.0002f), (0, 0.0004f)).Move(0, y, z - 0.001f).Material("laser"));

    /// <param name="foot">Height of the foot that the sight stands on.</param>
    public static Solid FrontSight(float y, float foot, float z, Swatch bead) => new(
        Plate(0.010f, Palette.Gun, 0, (z - 0.018f, foot), (z + 0.022f, foot), (z + 0.005f, y - 0.0015f), (z - 0.005f, y - 0.0015f)),
        Box(0.0065f, 0.0045f, 0.006f, bead).Move(0, y, z));

    /// <summary>A rear sight: two slim ears with a gap between them.</summary>
    public static Solid RearSight(float y, float foot, float z) => new(
        Box(0.022f, MathF.Max(y - 0.009f - foot, 0.003f), 0.010f, Palette.Black).Move(0, (y - 0.009f + foot) / 2, z),
        Box(0.0045f, 0.012f, 0.008f, Palette.Black).Move(0.00875f, y - 0.004f, z).WithMirror());

    /// <summary>A tube that can be looked through. The profile goes round its wall: it ends at its first ring again.</summary>
    public static Solid Hollow(Swatch color, int sides, params ReadOnlySpan<(float Radius, float Z)> profile)
    {
        var rings = new List<Vector3[]>();
        foreach (var (radius, z) in profile)
            rings.Add(Ring(new Vector3(0, z, 0), radius * 2, radius * 2, sides));
        rings.Add(rings[0]);
        return Loft(rings, color, closed: false).Turn(90, 0, 0);
    }

    // Small details that make a weapon look real: seams, pins, teeth.

    /// <summary>A seam where two halves meet, as a dark line on both sides.</summary>
    public static Solid Seam(float width, float y, float from, float to) => Box(width + 0.0009f, 0.0022f, to - from, Palette.Black).Move(0, y, (from + to) / 2);

    /// <summary>Heads of pins that go through the weapon. Places are ahead and up.</summary>
    public static Solid Pins(float width, params ReadOnlySpan<(float Z, float Y)> places)
    {
        var pins = new Solid();
        foreach (var (z, y) in places)
            pins.Add(LatheAhead(Palette.Steel, 6, (0.0032f, -width / 2 - 0.0009f), (0.0032f, width / 2 + 0.0009f)).Turn(0, 90, 0).Move(0, y, z));
        return pins;
    }

    /// <summary>The lever that chooses between safe and fire, on the side that the thumb reaches.</summary>
    public static Solid Selector(float width, float y, float z) => new(
        LatheAhead(Palette.Slate, 8, (0.0075f, 0), (0.0065f, 0.003f)).Turn(0, -90, 0).Move(-width / 2, y, z),
        Box(0.003f, 0.006f, 0.020f, Palette.Steel, 0.001f).Turn(-25, 0, 0).Move(-width / 2 - 0.004f, y + 0.003f, z + 0.007f), Box(0.001f, 0.003f, 0.003f, Palette.RedLight).Move(-width / 2 - 0.0003f, y + 0.011f, z + 0.012f));

    /// <summary>Teeth on a rail, to screw things on.</summary>
    public static Solid Teeth(float y, float from, float to, float width = 0.021f) =>
        new(Enumerable.Range(0, (int)((to - from) / 0.016f)).Select(i => Box(width, 0.004f, 0.008f, Palette.GunMetal).Move(0, y, from + 0.008f + i * 0.016f)));

    /// <summary>A telescope on two rings.</summary>
    public static Solid Scope(float y, float z, float foot, float size = 1) => new(
        LatheAhead(Palette.Black, 9, (0.019f * size, -0.085f), (0.022f * size, -0.08f), (0.021f * size, -0.045f), (0.014f * size, -0.025f),
            (0.014f * size, 0.07f + 0.06f * size), (0.025f * size, 0.10f + 0.06f * size), (0.026f * size, 0.165f + 0.06f * size)).Move(0, y, z),
        LatheAhead(Palette.Glass, 9, (0.022f * size, 0.163f + 0.06f * size), (0.020f * size, 0.168f + 0.06f * size)).Move(0, y, z),
        LatheAhead(Palette.GlassDark, 9, (0.0145f * size, -0.0862f), (0.0155f * size, -0.080f)).Move(0, y, z),
        Box(0.016f, y - foot, 0.016f, Palette.Gun).Move(0, (y + foot) / 2, z), Box(0.016f, y - foot, 0.016f, Palette.Gun).Move(0, (y + foot) / 2, z + 0.09f),
        LatheAhead(Palette.Gun, 6, (0.010f, -0.010f), (0.010f, 0.010f)).Turn(90, 0, 0).Move(0, y + 0.022f * size, z + 0.035f));

    public static Solid Silencer(float y, float from, float length, float radius) =>
        LatheAhead(Palette.Black, 9, (radius * 0.8f, from), (radius, from + 0.010f), (radius, from + length - 0.010f), (radius * 0.82f, from + length)).Move(0, y, 0);

    /// <summary>A thin stock: a strut, and a plate for the shoulder.</summary>
    public static Solid Strut(Swatch color) => new(
        Plate(0.036f, color, 0.008f, (-0.07f, 0.062f), (-0.07f, 0.105f), (-0.285f, 0.100f), (-0.295f, -0.015f), (-0.255f, -0.02f), (-0.235f, 0.035f)),
        Butt(0.042f, -0.297f));

    /// <summary>A wooden stock from the receiver to the shoulder.</summary>
    public static Solid Shoulder(Swatch color, float end = -0.30f) => new(
        Plate(0.040f, color, 0.011f, (-0.07f, 0.050f), (-0.07f, 0.100f), (end + 0.02f, 0.088f), (end, 0.080f), (end, -0.045f), (end + 0.05f, -0.035f)),
        Butt(0.018f, end - 0.004f));

    public static Solid Wire(float end = -0.255f) => new(
        Rod(new(0.017f, 0.09f, -0.08f), new(0.017f, 0.075f, end), 0.008f, Palette.Steel, 5).WithMirror(),
        Box(0.046f, 0.085f, 0.010f, Palette.Steel, 0.003f).Move(0, 0.05f, end - 0.001f));

    public static Solid Butt(float y, float z) => Box(0.040f, 0.125f, 0.016f, Palette.Rubber, 0.005f).Move(0, y, z);

    public static Solid Curved(Swatch color) =>
        Plate(0.026f, color, 0.005f, (0.085f, 0.045f), (0.145f, 0.045f), (0.150f, -0.04f), (0.172f, -0.125f), (0.112f, -0.135f), (0.092f, -0.05f));

    public static Solid Straight(Swatch color, float length, float width = 0.060f) =>
        Box(0.026f, length, width, color, 0.005f).Move(0, 0.045f - length / 2, 0.115f);

    /// <summary>A round magazine that lies across, seen from the front as a disc.</summary>
    public static Solid Drum(float y, float z, float radius, Swatch color) => new(
        LatheAhead(color, 12, (radius * 0.92f, -0.030f), (radius, -0.022f), (radius, 0.022f), (radius * 0.92f, 0.030f)).Move(0, y, z),
        LatheAhead(Palette.Steel, 8, (radius * 0.35f, -0.034f), (radius * 0.35f, 0.034f)).Move(0, y, z),
        Box(0.026f, radius + 0.03f, 0.038f, color, 0.004f).Move(0, y + radius / 2 + 0.015f, z));

    public static Solid Bolt => new(Box(0.010f, 0.024f, 0.07f, Palette.Steel, 0.003f).Move(0.022f, 0.082f, 0.06f),
        Box(0.026f, 0.012f, 0.014f, Palette.Steel, 0.003f).Move(0.036f, 0.086f, 0.085f));

    /// <summary>Flames painted on both sides.</summary>
    public static Solid Flames(float thickness, float from, float to, float low, float high)
    {
        var flames = new Solid();
        var colors = new[] { Palette.Red, Palette.Orange, Palette.Yellow };
        for (var i = 0; i < 3; i++)
        {
            var (start, end) = (from + (to - from) * 0.08f * i, to - (to - from) * 0.22f * i);
            float At(float share) => start + (end - start) * share;
            var height = (high - low) * (1 - i * 0.24f);
            var foot = low + (high - low) * i * 0.12f;
            flames.Add(Plate(thickness + i * 0.0012f, colors[i], 0, (At(0), foot), (At(0.55f), foot), (At(0.82f), foot + height * 0.10f), (At(0.52f), foot + height * 0.30f),
                (At(1), foot + height * 0.55f), (At(0.45f), foot + height * 0.62f), (At(0.72f), foot + height), (At(0), foot + height * 0.85f)));
        }
        return flames;
    }
}

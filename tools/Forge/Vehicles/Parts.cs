using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Vehicles;

/// <summary>Parts that several vehicles have. Surfaces in the colour of the side are white and have the material "team".</summary>
public static class Parts
{
    public static Solid Team(this Solid solid) => solid.Paint(Palette.White).Material("team");

    /// <summary>A wheel that turns about the x axis, with its hub on the right side.</summary>
    public static Solid Wheel(float radius, float width, Swatch rim)
    {
        var tyre = LatheAhead(Palette.Rubber, 12, (radius * 0.55f, -width / 2), (radius * 0.93f, -width / 2), (radius, -width * 0.36f),
            (radius, width * 0.36f), (radius * 0.93f, width / 2), (radius * 0.55f, width / 2));
        var hub = LatheAhead(rim, 8, (radius * 0.6f, -width * 0.30f), (radius * 0.58f, width * 0.34f), (radius * 0.3f, width * 0.40f),
            (radius * 0.18f, width * 0.55f));
        for (var i = 0; i < 12; i++)
            tyre.Add(Box(radius * 0.10f, radius * 0.12f, width * 0.92f, Palette.Coal).Move(0, radius * 0.98f, 0).Turn(0, 0, i * 30 + 15));
        return new Solid(tyre, hub).Turn(0, 90, 0);
    }

    /// <summary>The place of one person; the soldier's body sits exactly there.</summary>
    public static Piece Seat(string name, float x, float y, float z, float yaw = 0) => new Piece(name).At(x, y, z).Turned(0, yaw, 0);

    public static Solid Cushion(Swatch color) => new(Box(0.5f, 0.12f, 0.5f, color, 0.03f).Move(0, -0.06f, 0.08f),
        Box(0.5f, 0.62f, 0.12f, color, 0.03f).Turn(-10, 0, 0).Move(0, 0.25f, -0.24f));

    public static Solid Headlight(float radius) => new(LatheAhead(Palette.Coal, 8, (radius * 0.7f, -0.06f), (radius, 0), (radius, 0.03f)),
        LatheAhead(Palette.Lamp, 8, (radius * 0.85f, 0.02f), (radius * 0.8f, 0.04f)));

    /// <summary>The glow on the glass of both headlights, seen while they burn.</summary>
    public static Piece Glow(float radius, float x, float y, float z) =>
        new("glow", LatheAhead(Palette.Lamp, 8, (radius * 0.82f, 0.035f), (radius * 0.78f, 0.05f)).Move(x, y, z).WithMirror().Material("lamp"));

    /// <summary>A heavy machine gun on a pivot: "turret" turns, "barrel" rises.</summary>
    public static Piece GunMount(string name, Swatch color) => new Piece(name).With(
        new Piece("turret",
            new Solid(Lathe(color, 8, (0.10f, -0.16f), (0.10f, 0.02f)), Box(0.05f, 0.22f, 0.10f, color, 0.01f).Move(0.09f, 0.12f, 0).WithMirror(),
            Plate(0.02f, color, 0.004f, (0.24f, -0.10f), (0.24f, 0.34f), (0.18f, 0.46f), (0.14f, 0.46f), (0.20f, 0.32f), (0.20f, -0.10f))
                .Move(0.30f, 0, 0).WithMirror(),
            Box(0.56f, 0.16f, 0.03f, color).Move(0, -0.02f, 0.22f))).With(
            new Piece("barrel", new Solid(
                Box(0.11f, 0.14f, 0.50f, Palette.Gun, 0.012f).Move(0, 0.02f, -0.02f),
                LatheAhead(Palette.GunMetal, 8, (0.036f, 0.22f), (0.036f, 0.62f), (0.018f, 0.66f), (0.018f, 1.12f), (0.03f, 1.14f), (0.03f, 1.22f))
                    .Move(0, 0.03f, 0),
                Box(0.16f, 0.18f, 0.24f, Palette.OliveDark, 0.015f).Move(-0.15f, 0, 0.02f),
                // A handle on each side, where the gunner's hands are seen.
                Rod(new(0.15f, 0, -0.22f), new(0.15f, 0.135f, -0.22f), 0.032f, Palette.Coal, 7).WithMirror(), Rod(new(0.15f, 0.01f, -0.22f), new(0, 0.01f, -0.24f), 0.024f, Palette.Gun, 6).WithMirror(),
                Rod(new(0.15f, 0.125f, -0.22f), new(0.05f, 0.07f, -0.22f), 0.016f, Palette.Gun, 5).WithMirror(),
                Sights()))
                .At(0, 0.18f, 0)
                .With(new Piece("muzzle").At(0, 0.03f, 1.24f), new Piece("grip-left").At(-0.15f, 0.07f, -0.22f),
                    new Piece("grip-right").At(0.15f, 0.07f, -0.22f))))
                    .Shade(0.4f, 0.5f);

    /// <summary>
    /// The sights: a notch, and a post in a ring. The tip of the post is where the gunner looks: his eyes are 21 cm above the barrel.
    /// </summary>
    private static Solid Sights() => new(
        Box(0.02f, 0.07f, 0.015f, Palette.Coal).Move(0.022f, 0.125f, -0.2f).WithMirror(), Box(0.064f, 0.03f, 0.015f, Palette.Coal).Move(0, 0.1f, -0.2f),
        Box(0.008f, 0.145f, 0.012f, Palette.Coal).Move(0, 0.1355f, 0.6f),
        Pipe([.. Enumerable.Range(0, 17).Select(i => new Vector3(0.036f * MathF.Cos(i * MathF.Tau / 16), 0.21f + 0.036f * MathF.Sin(i * MathF.Tau / 16), 0.6f))], _ => 0.0035f, Palette.Coal, 4));
}

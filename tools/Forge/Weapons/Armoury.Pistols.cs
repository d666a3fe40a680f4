/*
 * Builds the handguns: variants of one pistol, and a revolver. Pistol makes frame, slide, magazine
 * and trigger but sets no muzzle point, so its caller has to add what sits at the front and then
 * place "muzzle"; Revolver does both itself. The slide is the part "bolt" and holds the sights, so
 * they belong to it and not to the frame. The revolver's "magazine" is the cylinder, with six
 * cartridges 60 degrees apart on a circle of 0.0155: for i = 3 the angle is half a turn, which
 * puts that one at x = -0.0155, opposite the first.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Fittings;
using static Forge.Weapons.Gun;

namespace Forge.Weapons;

public static partial class Armoury
{
    /// <summary>
    /// The front pieces start at 0.145 or 0.15, inside the slide that ends at 0.152, so no gap
    /// shows. The muzzle point lies 0.005 past the foremost piece: the silencer ends at 0.15 +
    /// 0.175 = 0.325, the point is at 0.33. The automatic pistol doubles the magazine to 0.20.
    /// Pistol keeps the upper end near 0.028 and lets it grow downward: the middle drops from
    /// -0.022 to -0.072 and slips back by 0.012, because the magazine leans 14 degrees and would
    /// otherwise leave the line of the grip.
    /// </summary>
    private static Gun[] Pistols =>
    [
        // The silencer is two thirds of this pistol's length.
        Pistol("pistol", Palette.GunMetal).Add(Silencer(0.073f, 0.15f, 0.175f, 0.0175f)).Place("muzzle", 0, 0.073f, 0.33f),
        Pistol("pistol-auto", Palette.Steel, length: 0.20f).Add(Barrel(Palette.Black, 0.073f, 0.145f, 0.175f, 0.010f),
            Box(0.018f, 0.050f, 0.022f, Palette.Coal, 0.004f).Move(0, 0.020f, 0.125f)).Place("muzzle", 0, 0.073f, 0.18f),
        Pistol("pistol-bone", Palette.Bone).Add(Barrel(Palette.RedDeep, 0.073f, 0.145f, 0.20f, 0.013f), LatheAhead(Palette.RedLight, 7, (0.015f, 0.19f), (0.018f, 0.215f)).Move(0, 0.073f, 0))
            .Place("muzzle", 0, 0.073f, 0.22f),
        Revolver(),
    ];

    /// <param name="length">Length of the magazine.</param>
    private static Gun Pistol(string name, Swatch slide, float length = 0.10f) => new Gun(name) { Support = new(-0.012f, -0.02f, 0.012f), Sight = new(0, 0.098f, -0.03f), EyeRelief = 0.42f,
        ReloadTime = 1.8f }
        .Add(
            Plate(0.026f, Palette.Coal, 0.005f, (-0.045f, 0.030f), (0.07f, 0.030f), (0.09f, 0.045f), (0.145f, 0.045f), (0.145f, 0.060f), (-0.045f, 0.060f)),
            Grip(Palette.Coal, 0.10f), Guard(Palette.Coal))
        .Part("bolt", new(0, 0.072f, 0.05f), Plate(0.027f, slide, 0.006f, (-0.055f, 0.058f), (0.152f, 0.058f), (0.152f, 0.086f), (-0.052f, 0.088f)),
            Box(0.005f, 0.010f, 0.008f, Palette.Black).Move(0, 0.092f, 0.14f), Box(0.007f, 0.010f, 0.008f, Palette.Black).Move(0.0075f, 0.092f, -0.045f).WithMirror(),
            Box(0.0035f, 0.003f, 0.002f, Palette.Bone).Move(0, 0.0945f, 0.1355f), Box(0.016f, 0.004f, 0.034f, Palette.Steel).Move(0.006f, 0.0845f, 0.045f),
            new Solid(Enumerable.Range(0, 5).Select(i => Box(0.0278f, 0.018f, 0.0022f, Palette.Black).Move(0, 0.072f, -0.046f + i * 0.006f))))
        .Part("magazine", new(0, -0.02f, -0.015f), Box(0.024f, length, 0.034f, Palette.Steel).Turn(14, 0, 0).Move(0, 0.028f - length / 2, -0.024f + (0.10f - length) * 0.12f),
            Box(0.032f, 0.012f, 0.048f, Palette.Black, 0.003f).Turn(14, 0, 0).Move(0, 0.024f - length, -0.010f - length * 0.20f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel)).Place("shells", 0.018f, 0.08f, 0.04f, yaw: 80);

    /// <summary>A revolver. The cylinder swings out and is filled in one go.</summary>
    private static Gun Revolver() => new Gun("revolver") { Support = new(-0.012f, -0.02f, 0.012f), Sight = new(0, 0.112f, -0.03f), EyeRelief = 0.40f, ReloadTime = 2.6f, Kick = 0.045f }
        .Add(
            Plate(0.024f, Palette.Steel, 0.004f, (-0.045f, 0.030f), (-0.050f, 0.095f), (0.08f, 0.098f), (0.08f, 0.085f), (-0.005f, 0.085f), (-0.005f, 0.038f), (0.10f, 0.038f), (0.10f, 0.030f)),
            Plate(0.036f, Palette.Wood, 0.010f, (-0.035f, 0.045f), (0.020f, 0.035f), (0.010f, -0.02f), (-0.005f, -0.075f), (-0.055f, -0.080f), (-0.050f, -0.02f)), Guard(Palette.Steel),
            Barrel(Palette.Steel, 0.077f, 0.078f, 0.27f, 0.0125f, 8), Box(0.016f, 0.026f, 0.185f, Palette.Steel, 0.004f).Move(0, 0.055f, 0.170f), Box(0.010f, 0.014f, 0.185f, Palette.Steel).Move(0, 0.095f, 0.17f),
            Box(0.005f, 0.012f, 0.018f, Palette.RedLight).Move(0, 0.106f, 0.25f), RearSight(0.112f, 0.096f, -0.035f))
        .Part("magazine", new(0, 0.063f, 0.035f), LatheAhead(Palette.GunMetal, 9, (0.024f, 0), (0.025f, 0.008f), (0.025f, 0.060f), (0.022f, 0.072f)).Move(0, 0.063f, 0),
            new Solid(Enumerable.Range(0, 6).Select(i => LatheAhead(Palette.Brass, 5, (0.0058f, -0.003f), (0.0058f, 0)).Move(0.0155f * MathF.Cos(i * MathF.Tau / 6), 0.063f + 0.0155f * MathF.Sin(i * MathF.Tau / 6), 0))))
        .Part("hammer", new(0, 0.075f, -0.05f), Plate(0.010f, Palette.GunMetal, 0, (-0.048f, 0.062f), (-0.062f, 0.100f), (-0.075f, 0.104f), (-0.060f, 0.062f)))
        .Part("trigger", TriggerPlace, Trigger(Palette.GunMetal))
        .Place("muzzle", 0, 0.077f, 0.28f);
}

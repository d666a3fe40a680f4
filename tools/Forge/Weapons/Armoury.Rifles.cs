/*
 * Builds the rifles, nearly all from one set of measures. Rifle makes receiver, hand guard,
 * barrel, sights and moving parts; callers add a stock and extras, and RifleWithLauncher and
 * SharpRifle then correct Support or Sight to suit what they added. Carbine uses none of that body
 * and is modelled whole. In Rifle, guard and muzzle are the places along z where hand guard and
 * barrel end, and the rail, slots and support point are worked out from them. hasDot picks both
 * the sight fitting and its Sight height, 0.184 or 0.146; a null magazine means the curved one.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Fittings;
using static Forge.Weapons.Gun;

namespace Forge.Weapons;

public static partial class Armoury
{
    /// <summary>
    /// Guard and muzzle must suit the sums in Rifle. The number of slots is (guard - 0.21) / 0.045
    /// cut to a whole number: 0.40 gives 4, 0.29 gives 1. A guard of 0.16 would give -1, on which
    /// Enumerable.Range throws. The thin barrel runs from guard - 0.02 to muzzle - 0.055, so muzzle
    /// has to exceed guard by more than 0.035. The patriot rifle places "muzzle" again, at 0.60,
    /// because its silencer ends at 0.385 + 0.21 = 0.595 and the point from Rifle, 0.425, lies
    /// inside it.
    /// </summary>
    private static Gun[] Rifles =>
    [
        Rifle("rifle", Palette.KhakiDark).Add(Strut(Palette.KhakiDark)),
        RifleWithLauncher(),
        Rifle("rifle-short", Palette.Coal, guard: 0.29f, muzzle: 0.415f, hasDot: false).Add(Wire(-0.22f)).Loads(2),
        Rifle("rifle-laser", Palette.Coal, guard: 0.37f, muzzle: 0.55f).Add(Strut(Palette.Coal), Box(0.026f, 0.026f, 0.085f, Palette.Slate, 0.005f).Move(0.038f, 0.076f, 0.30f),
            LatheAhead(Palette.Red, 6, (0.006f, 0), (0.006f, 0.006f)).Move(0.038f, 0.076f, 0.342f)).Place("laser", 0.038f, 0.076f, 0.35f),
        Rifle("rifle-battle", Palette.Wood, guard: 0.43f, muzzle: 0.70f, hasDot: false, magazine: Straight(Palette.Gun, 0.12f, 0.072f)).Add(Shoulder(Palette.Wood)).Loads(2.4f),
        Rifle("rifle-battle-gold", Palette.WoodDark, guard: 0.38f, muzzle: 0.60f, hasDot: false, magazine: Curved(Palette.Gun)).Add(Shoulder(Palette.WoodDark)).Gild(),
        Rifle("rifle-gold", Palette.Black).Add(Strut(Palette.Black)).Gild(),
        Rifle("rifle-patriot", Palette.Coal, guard: 0.33f, muzzle: 0.42f).Add(Strut(Palette.Coal), Silencer(0.075f, 0.385f, 0.21f, 0.021f)).Place("muzzle", 0, 0.075f, 0.60f),
        SharpRifle(),
        Carbine(),
    ];

    /// <summary>
    /// The parts that all rifles of a family share: receiver, grip, hand guard and barrel. Stocks and further things are added.
    /// </summary>
    private static Gun Rifle(string name, Swatch furniture, float guard = 0.40f, float muzzle = 0.615f, bool hasDot = true, Solid? magazine = null) =>
        new Gun(name) { Support = new(0, 0.045f, guard - 0.10f), Sight = new(0, hasDot ? 0.184f : 0.146f, hasDot ? 0.02f : -0.03f) }
        .Add(
            Plate(0.046f, Palette.Gun, 0.007f, (-0.075f, 0.032f), (0.165f, 0.032f), (0.165f, 0.098f), (0.13f, 0.112f), (-0.06f, 0.112f), (-0.075f, 0.095f)),
            Grip(Palette.Coal), Guard(Palette.Gun),
            Plate(0.050f, furniture, 0.011f, (0.165f, 0.042f), (guard, 0.048f), (guard, 0.102f), (0.165f, 0.106f)),
            Box(0.020f, 0.010f, guard + 0.02f, Palette.Gun).Move(0, 0.117f, guard / 2 - 0.035f),
            Teeth(0.124f, -0.04f, guard - 0.03f), Seam(0.046f, 0.064f, -0.068f, 0.16f), Pins(0.046f, (-0.058f, 0.050f), (0.148f, 0.050f), (0.062f, 0.050f)), Selector(0.046f, 0.050f, 0.010f),
            new Solid(Enumerable.Range(0, (int)((guard - 0.21f) / 0.045f)).Select(i => Box(0.0512f, 0.008f, 0.026f, Palette.Black).Move(0, 0.088f, 0.205f + i * 0.045f))),
            Barrel(Palette.GunMetal, 0.075f, guard - 0.02f, muzzle - 0.055f, 0.0095f), Barrel(Palette.Black, 0.075f, muzzle - 0.06f, muzzle, 0.0145f),
            hasDot ? RedDot(0.184f, 0.045f).Add(Box(0.014f, 0.026f, 0.040f, Palette.Black).Move(0, 0.136f, 0.045f))
                : new Solid(RearSight(0.146f, 0.120f, 0.02f), FrontSight(0.146f, 0.08f, guard + 0.045f, Palette.Bone)))
        .Part("magazine", new(0, 0.03f, 0.115f), magazine ?? Curved(Palette.Coal))
        .Part("bolt", new(0.02f, 0.085f, 0.06f), Bolt)
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.075f, muzzle + 0.005f).Place("shells", 0.03f, 0.085f, 0.05f, yaw: 80);

    /// <summary>A rifle with a short tube for grenades under its barrel, by which the left hand holds it.</summary>
    private static Gun RifleWithLauncher()
    {
        // The tube lies at 0.016 with a radius of 0.025, so its top at 0.041 stops just short of
        // the hand guard; the two boxes reach from 0.027 to 0.049 and join them. The profile folds
        // back inside to 0.30, which leaves the front open. The point "tube" is 0.005 ahead of the
        // rim and separate from "muzzle", which stays at the end of the barrel.
        var gun = Rifle("rifle-launcher", Palette.KhakiDark)
            .Add(Strut(Palette.KhakiDark),
                LatheAhead(Palette.Gun, 9, (0.020f, 0.21f), (0.025f, 0.22f), (0.025f, 0.45f), (0.027f, 0.452f), (0.027f, 0.475f), (0.021f, 0.475f), (0.021f, 0.30f)).Move(0, 0.016f, 0),
                Box(0.016f, 0.022f, 0.05f, Palette.GunMetal, 0.004f).Move(0, 0.038f, 0.25f), Box(0.016f, 0.022f, 0.05f, Palette.GunMetal, 0.004f).Move(0, 0.038f, 0.38f))
            .Place("tube", 0, 0.016f, 0.48f);
        // Rifle had put the support at 0.045 high and 0.30 ahead, on the hand guard. The tube now
        // fills the space below, so the hand moves down to it, between the boxes at 0.25 and 0.38.
        gun.Support = new(0, 0, 0.32f);
        return gun;
    }

    /// <summary>A rifle for marksmen that loads itself.</summary>
    private static Gun SharpRifle()
    {
        // With hasDot false, Rifle fits open sights and a sight line at 0.146. The telescope is
        // mounted above them at 0.166, and Sight must be assigned afterwards to follow it, or the
        // eye would stay 0.02 too low.
        var gun = Rifle("rifle-sharp", Palette.Canvas, guard: 0.46f, muzzle: 0.74f, hasDot: false, magazine: Straight(Palette.Coal, 0.095f, 0.066f))
            .Add(Shoulder(Palette.Canvas, -0.32f), Box(0.030f, 0.028f, 0.13f, Palette.Coal, 0.006f).Move(0, 0.108f, -0.20f), Scope(0.166f, 0, 0.118f, 0.85f));
        (gun.Sight, gun.EyeRelief) = (new(0, 0.166f, -0.045f), 0.085f);
        return gun.Loads(2.6f);
    }

    /// <summary>A short rifle whose magazine lies behind the grip.</summary>
    private static Gun Carbine() => new Gun("carbine") { Support = new(0, 0.035f, 0.19f), Sight = new(0, 0.172f, 0.01f), EyeRelief = 0.13f, ReloadTime = 2.5f }
        .Add(
            Plate(0.050f, Palette.OliveDark, 0.010f, (-0.30f, -0.035f), (-0.305f, 0.108f), (0.06f, 0.118f), (0.25f, 0.100f), (0.27f, 0.062f), (0.25f, 0.040f), (0.12f, 0.030f),
                (-0.04f, 0.032f), (-0.09f, 0.010f), (-0.20f, 0.006f), (-0.24f, -0.040f)),
            Butt(0.034f, -0.310f), Grip(Palette.Coal), Guard(Palette.Coal), Seam(0.050f, 0.062f, -0.27f, 0.24f), Pins(0.050f, (-0.25f, 0.085f), (-0.05f, 0.048f), (0.21f, 0.050f)), Selector(0.050f, 0.046f, 0.005f),
            Barrel(Palette.GunMetal, 0.075f, 0.25f, 0.40f, 0.0095f), Barrel(Palette.Black, 0.075f, 0.395f, 0.445f, 0.014f),
            // The carrying handle also holds the sights.
            Plate(0.020f, Palette.Gun, 0.003f, (-0.05f, 0.110f), (-0.035f, 0.150f), (0.15f, 0.150f), (0.18f, 0.105f), (0.16f, 0.105f), (0.14f, 0.136f), (-0.02f, 0.136f), (-0.03f, 0.110f)),
            Hollow(Palette.Black, 12, (0.0155f, -0.005f), (0.017f, 0), (0.017f, 0.06f), (0.020f, 0.07f), (0.020f, 0.08f), (0.0185f, 0.08f), (0.0155f, 0.06f), (0.0150f, -0.005f)).Move(0, 0.172f, 0),
            Box(0.0045f, 0.004f, 0.004f, Palette.RedLight).Move(0, 0.172f, 0.076f), Box(0.0016f, 0.016f, 0.002f, Palette.Black).Move(0, 0.162f, 0.076f))
        .Part("magazine", new(0, 0, -0.15f), Plate(0.026f, Palette.Coal, 0.005f, (-0.18f, 0.02f), (-0.12f, 0.02f), (-0.105f, -0.12f), (-0.165f, -0.13f)))
        .Part("bolt", new(0, 0.11f, 0.10f), Box(0.022f, 0.012f, 0.022f, Palette.Steel, 0.003f).Move(0.030f, 0.092f, 0.12f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.075f, 0.45f).Place("shells", 0.03f, 0.075f, -0.12f, yaw: 80);
}

/*
 * Builds the guns for long shots: bolt-action rifles, a heavy rifle and a crossbow. BoltRifle
 * makes a common body, to which the variants add a telescope or open sights, a silencer or a
 * thicker muzzle; HeavyRifle and Crossbow are modelled whole. Added pieces depend on numbers set
 * elsewhere in the chain: a sight fitting belongs at the height of Sight, as 0.182 in HeavyRifle
 * and 0.150 in Crossbow, and the muzzle point just past the end of the barrel. The crossbow's
 * limbs and string are drawn for one side and doubled by WithMirror.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Fittings;
using static Forge.Weapons.Gun;

namespace Forge.Weapons;

public static partial class Armoury
{
    /// <summary>
    /// BoltRifle stops its own barrel at 0.64 however large muzzle is, yet sets the muzzle point at
    /// muzzle + 0.01. A longer rifle therefore needs a piece here that covers the rest. For the
    /// first, with 0.70, a black sleeve runs from 0.61 to 0.70 over the thin end; for the silent
    /// one, with 0.72, the silencer starts at 0.40 and is 0.32 long, so it ends at 0.72 too. Change
    /// muzzle and that piece together.
    /// </summary>
    private static Gun[] Marksmen =>
    [
        BoltRifle("marksman", Palette.Wood, 0.70f).Add(Barrel(Palette.Black, 0.086f, 0.61f, 0.70f, 0.018f), Scope(0.162f, 0, 0.10f)),
        HuntingRifle(),
        BoltRifle("marksman-silent", Palette.Coal, 0.72f).Add(Silencer(0.086f, 0.40f, 0.32f, 0.024f), Scope(0.164f, 0, 0.10f, 1.1f)).Loads(3),
        OpenBoltRifle(),
        HeavyRifle(),
        Crossbow(),
    ];

    /// <summary>A bolt-action rifle with one piece of wood from the shoulder to the fore-end.</summary>
    private static Gun BoltRifle(string name, Swatch furniture, float muzzle) => new Gun(name) { Support = new(0, 0.03f, 0.27f), Sight = new(0, 0.162f, -0.045f), EyeRelief = 0.085f,
        IsPumped = true, ReloadTime = 2.8f, Kick = 0.05f }
        .Add(
            Plate(0.044f, furniture, 0.011f, (-0.345f, -0.035f), (-0.335f, 0.088f), (-0.24f, 0.092f), (-0.10f, 0.078f), (-0.045f, 0.055f),
                (0.04f, 0.072f), (0.42f, 0.072f), (0.425f, 0.048f), (0.12f, 0.022f), (0.03f, 0.026f), (-0.005f, -0.03f), (-0.06f, -0.055f),
                (-0.085f, -0.03f), (-0.11f, 0.012f)),
            Box(0.046f, 0.125f, 0.014f, Palette.Rubber, 0.005f).Move(0, 0.026f, -0.347f),
            Guard(Palette.Gun),
            LatheAhead(Palette.GunMetal, 8, (0.019f, -0.05f), (0.020f, 0.17f), (0.016f, 0.20f), (0.011f, MathF.Min(muzzle, 0.64f))).Move(0, 0.086f, 0))
        .Part("magazine", new(0, 0.03f, 0.10f), Box(0.026f, 0.075f, 0.075f, Palette.Gun, 0.006f).Move(0, 0.004f, 0.105f))
        .Part("bolt", new(0, 0.086f, -0.03f), LatheAhead(Palette.Steel, 7, (0.012f, -0.075f), (0.012f, 0)).Move(0, 0.086f, 0),
            Rod(new(0.01f, 0.084f, -0.03f), new(0.062f, 0.048f, -0.038f), 0.010f, Palette.Steel), Ball(0.013f, Palette.Black, 0).Move(0.064f, 0.046f, -0.038f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.086f, muzzle + 0.01f).Place("shells", 0.025f, 0.095f, 0.03f, yaw: 80);

    /// <summary>
    /// A hunting rifle. The player looks through the telescope on the weapon itself: his eye comes close to the lens, so the kick is small,
    /// or it would throw the lens past the eye.
    /// </summary>
    private static Gun HuntingRifle()
    {
        // The muzzle of 0.64 equals the cap in BoltRifle, so the barrel reaches its full length
        // and needs no sleeve. The telescope sits at 0.162, the height BoltRifle gave to Sight, so
        // Sight can stay. Eye relief and kick are no arguments of BoltRifle and are replaced after
        // the chain: 0.085 becomes 0.06, and 0.05 becomes 0.010.
        var gun = BoltRifle("marksman-hunter", Palette.WoodLight, 0.64f).Add(Scope(0.162f, 0.02f, 0.10f, 1.15f)).Loads(2.5f);
        (gun.EyeRelief, gun.Kick) = (0.06f, 0.010f);
        return gun;
    }

    /// <summary>
    /// A bolt-action rifle aimed over open sights in place of a telescope, so the sight line drops
    /// from 0.162 to 0.128 and the eye relief grows from 0.085 to 0.16.
    /// </summary>
    private static Gun OpenBoltRifle()
    {
        // Both sights get the height 0.128, which the Sight assigned below repeats; if one moves
        // alone, the eye no longer looks along them. The box at 0.36 is a band round stock and
        // barrel: 0.048 wide, it stands 0.002 out of the 0.044 stock on either side.
        var gun = BoltRifle("marksman-gold", Palette.WoodDark, 0.64f).Add(RearSight(0.128f, 0.104f, 0.10f), FrontSight(0.128f, 0.094f, 0.61f, Palette.Bone),
            Box(0.048f, 0.050f, 0.014f, Palette.Gun, 0.003f).Move(0, 0.068f, 0.36f));
        (gun.Sight, gun.EyeRelief) = (new(0, 0.128f, 0.02f), 0.16f);
        // Gild comes last, so that the sights and the band are already on the gun when it runs.
        return gun.Gild();
    }

    /// <summary>A rifle for the heaviest cartridges; its muzzle brake throws the gas to the sides.</summary>
    private static Gun HeavyRifle() => new Gun("heavy-rifle") { Support = new(0, 0.030f, 0.26f), Sight = new(0, 0.182f, -0.045f), EyeRelief = 0.085f, ReloadTime = 3.6f, Kick = 0.09f }
        .Add(
            Plate(0.054f, Palette.Gun, 0.009f, (-0.30f, 0.040f), (-0.30f, 0.115f), (0.36f, 0.115f), (0.38f, 0.060f), (0.30f, 0.040f), (0.17f, 0.032f), (-0.10f, 0.032f)),
            Plate(0.044f, Palette.Coal, 0.009f, (-0.30f, 0.042f), (-0.33f, -0.035f), (-0.36f, -0.035f), (-0.36f, 0.105f), (-0.30f, 0.105f)),
            Box(0.050f, 0.15f, 0.022f, Palette.Rubber, 0.006f).Move(0, 0.036f, -0.370f), Grip(Palette.Coal, 0.115f), Guard(Palette.Gun),
            new Solid(Enumerable.Range(0, 5).Select(i => Box(0.0555f, 0.014f, 0.030f, Palette.Black).Move(0, 0.085f, 0.14f + i * 0.045f))),
            Barrel(Palette.GunMetal, 0.085f, 0.36f, 0.80f, 0.0155f, 8),
            Plate(0.056f, Palette.Black, 0.006f, (0.79f, 0.065f), (0.79f, 0.105f), (0.835f, 0.108f), (0.845f, 0.096f), (0.865f, 0.108f), (0.895f, 0.105f), (0.895f, 0.065f), (0.865f, 0.062f),
                (0.845f, 0.074f), (0.835f, 0.062f)),
            Rod(new(0.020f, 0.040f, 0.33f), new(0.034f, 0.020f, 0.10f), 0.013f, Palette.Steel, 5).WithMirror(),
            Box(0.020f, 0.012f, 0.24f, Palette.Black).Move(0, 0.121f, 0.06f), Scope(0.182f, 0, 0.120f, 1.25f))
        .Part("magazine", new(0, 0.03f, 0.13f), Box(0.034f, 0.125f, 0.095f, Palette.Coal, 0.006f).Move(0, -0.012f, 0.135f))
        .Part("bolt", new(0.03f, 0.085f, 0.02f), Box(0.034f, 0.014f, 0.016f, Palette.Steel, 0.003f).Move(0.042f, 0.090f, 0.02f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.085f, 0.90f).Place("shells", 0.035f, 0.090f, 0.06f, yaw: 80);

    /// <summary>A crossbow. Its string lies drawn behind the nut; the bolt is gone after a shot, until the next one is laid in.</summary>
    private static Gun Crossbow() => new Gun("crossbow") { Support = new(0, 0.028f, 0.22f), Sight = new(0, 0.150f, 0.0f), Loading = Loading.Quarrel, ReloadTime = 2.6f, Kick = 0.012f }
        .Add(
            Plate(0.040f, Palette.WoodDark, 0.009f, (-0.30f, -0.035f), (-0.295f, 0.075f), (-0.08f, 0.080f), (0.36f, 0.072f), (0.365f, 0.045f), (0.10f, 0.030f), (0.03f, 0.030f),
                (-0.005f, -0.045f), (-0.05f, -0.05f), (-0.09f, 0.006f)),
            Butt(0.020f, -0.302f), Guard(Palette.Gun), Box(0.010f, 0.006f, 0.34f, Palette.Steel).Move(0, 0.076f, 0.18f),
            Pipe([new(0, 0.062f, 0.365f), new(0.10f, 0.062f, 0.355f), new(0.19f, 0.062f, 0.315f), new(0.245f, 0.062f, 0.255f)], t => 0.022f - t * 0.010f, Palette.Coal, 6).WithMirror(),
            Rod(new(0.245f, 0.066f, 0.257f), new(0.004f, 0.084f, 0.055f), 0.0035f, Palette.Bone, 4).WithMirror(),
            // A stirrup for the foot.
            Pipe([new(-0.035f, 0.055f, 0.37f), new(-0.04f, 0.055f, 0.43f), new(0.04f, 0.055f, 0.43f), new(0.035f, 0.055f, 0.37f)], _ => 0.008f, Palette.Steel, 5),
            Box(0.022f, 0.045f, 0.014f, Palette.Gun).Move(0, 0.100f, 0.02f), RedDot(0.150f, 0.02f))
        .Part("magazine", new(0, 0.088f, 0.20f), Rod(new(0, 0.087f, 0.06f), new(0, 0.087f, 0.38f), 0.007f, Palette.WoodLight, 5), Rod(new(0, 0.087f, 0.38f), new(0, 0.087f, 0.42f), 0.014f, Palette.Steel, 4, 0.001f),
            Box(0.028f, 0.002f, 0.05f, Palette.RedLight).Move(0, 0.087f, 0.095f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.088f, 0.42f);
}

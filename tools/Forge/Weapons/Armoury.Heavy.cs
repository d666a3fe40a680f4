/*
 * Builds the heavy guns that are carried by hand: machine guns fed by belts, a gun with six
 * barrels, and flame throwers. HeavyGuns lists them and gets its variants from shared methods, by
 * other colours and lengths or by recolouring the result. A method adds the fixed solids first,
 * then those kept apart as named parts, such as magazine, cover and trigger, and last places the
 * muzzle and, on guns with a belt, the point for the shells. Solids, parts and points share the
 * coordinates of the whole gun, so whoever moves a barrel must move its muzzle point and sights as
 * well.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Fittings;
using static Forge.Weapons.Gun;

namespace Forge.Weapons;

public static partial class Armoury
{
    /// <summary>
    /// A property, so a read builds new guns. The length given to BeltGun is the z at which the
    /// barrel ends; the piece on its tip reaches 0.055 further and the muzzle point 0.065, so 0.70
    /// puts that point at 0.765. The function given to Paint has to return a colour for whatever it
    /// is asked about, hence the last branch, which hands back the others unchanged. On the storm
    /// gun Yellow is the strip across the upper housing, and OliveDark the housing itself and the
    /// magazine, so these turn red and steel while the brass belt keeps its colour.
    /// </summary>
    private static Gun[] HeavyGuns =>
    [
        BeltGun("machine-gun", Palette.WoodDark, 0.70f),
        BeltGun("machine-gun-light", Palette.OliveDark, 0.56f, isLight: true),
        BeltGun("machine-gun-long", Palette.Coal, 0.80f),
        WaterGun(),
        StormGun("storm-gun"),
        StormGun("storm-gun-steel").Paint(color => color == Palette.Yellow ? Palette.Red : color == Palette.OliveDark ? Palette.Steel : color),
        FlameThrower("flame-thrower", Palette.Red),
        FlameThrower("flame-thrower-gold", Palette.Coal).Gild(),
    ];

    /// <summary>
    /// The light gun has a narrower body, another stock, a plain handguard for the round jacket, a
    /// smaller box and a quicker reload. Its count of slots is 0, which leaves that solid empty.
    /// Seam and Pins repeat the body's width and must change with it. The barrel starts at 0.43,
    /// inside the jacket or handguard, so no gap shows. The front sight stands 0.10 behind the
    /// muzzle: at 0.46 on the light gun, just past its handguard, which ends at 0.44, so a much
    /// shorter barrel would not do. Its top of 0.186 equals the height of Sight, above the carrying
    /// handle at 0.178.
    /// </summary>
    private static Gun BeltGun(string name, Swatch furniture, float muzzle, bool isLight = false) => new Gun(name) { Support = new(0, 0.03f, 0.28f), Sight = new(0, 0.186f, 0.02f),
        Loading = Loading.Belt, ReloadTime = isLight ? 3.6f : 4.5f }
        .Add(
            Plate(isLight ? 0.054f : 0.062f, Palette.Gun, 0.009f, (-0.10f, 0.030f), (0.25f, 0.030f), (0.25f, 0.110f), (0.20f, 0.135f), (-0.08f, 0.135f), (-0.10f, 0.11f)),
            Grip(Palette.Coal), Guard(Palette.Gun), Seam(isLight ? 0.054f : 0.062f, 0.060f, -0.09f, 0.245f), Pins(isLight ? 0.054f : 0.062f, (-0.08f, 0.045f), (0.05f, 0.045f), (0.23f, 0.045f), (0.23f, 0.095f)),
            isLight ? new Solid(Plate(0.030f, furniture, 0.007f, (-0.10f, 0.075f), (-0.10f, 0.115f), (-0.30f, 0.105f), (-0.31f, -0.03f), (-0.28f, -0.03f), (-0.26f, 0.075f)), Butt(0.038f, -0.31f))
                : Plate(0.044f, furniture, 0.010f, (-0.10f, 0.045f), (-0.10f, 0.115f), (-0.32f, 0.105f), (-0.33f, -0.04f), (-0.27f, -0.045f), (-0.20f, 0.035f)),
            // A perforated jacket around a heavy barrel.
            isLight ? Plate(0.052f, furniture, 0.010f, (0.25f, 0.05f), (0.44f, 0.055f), (0.44f, 0.108f), (0.25f, 0.112f)) : Barrel(Palette.GunMetal, 0.085f, 0.24f, 0.48f, 0.026f, 8),
            Barrel(Palette.Gun, 0.085f, 0.43f, muzzle, 0.013f), LatheAhead(Palette.Black, 7, (0.014f, muzzle - 0.01f), (0.022f, muzzle + 0.055f)).Move(0, 0.085f, 0),
            new Solid(Enumerable.Range(0, isLight ? 0 : 4).Select(i => Box(0.054f, 0.014f, 0.028f, Palette.Black).Move(0, 0.085f, 0.285f + i * 0.05f))),
            Plate(0.012f, Palette.Gun, 0.003f, (0.02f, 0.13f), (0.04f, 0.178f), (0.14f, 0.178f), (0.16f, 0.13f), (0.145f, 0.13f), (0.13f, 0.163f),
                (0.05f, 0.163f), (0.035f, 0.13f)),
            FrontSight(0.186f, 0.095f, muzzle - 0.10f, Palette.Bone),
            // Folded legs.
            Rod(new(0.022f, 0.058f, 0.46f), new(0.032f, 0.045f, 0.24f), 0.013f, Palette.Steel, 5).WithMirror())
        .Part("magazine", new(-0.04f, 0.06f, 0.09f), Box(isLight ? 0.070f : 0.085f, isLight ? 0.080f : 0.105f, 0.12f, Palette.OliveDark, 0.012f).Move(-0.05f, 0.012f, 0.10f), Belt)
        .Part("cover", new(0, 0.135f, 0.20f), Box(0.050f, 0.016f, 0.22f, Palette.GunMetal, 0.004f).Move(0, 0.141f, 0.09f))
        .Part("bolt", new(0.035f, 0.08f, 0.06f), Box(0.030f, 0.014f, 0.016f, Palette.Steel, 0.003f).Move(0.046f, 0.08f, 0.10f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.085f, muzzle + 0.065f).Place("shells", 0.04f, 0.05f, 0.08f, yaw: 85);

    /// <summary>
    /// Four rounds side by side, which step down to the left from the body towards the box: the
    /// first is at x -0.036 and height 0.088, the last at -0.066 and 0.067. A step of 0.010 across
    /// and 0.007 down sets their middles 0.0122 apart, just over their thickness of 0.012, so they
    /// nearly touch but do not cut into one another. The rounds are added to the magazine part and
    /// so belong to it, not to the body. A read builds a new solid, which lets StormGun move its
    /// belt out to its wider housing without shifting those of other guns.
    /// </summary>
    private static Solid Belt => new(Enumerable.Range(0, 4)
        .Select(i => LatheAhead(Palette.Brass, 5, (0.006f, 0.07f), (0.006f, 0.13f)).Move(-0.036f - i * 0.010f, 0.088f - i * 0.007f, 0)));

    /// <summary>An old machine gun whose barrel lies in a jacket of water.</summary>
    private static Gun WaterGun() => new Gun("machine-gun-gold") { Support = new(0, 0.035f, 0.30f), Sight = new(0, 0.168f, 0.02f), EyeRelief = 0.22f, Loading = Loading.Belt, ReloadTime = 4.8f }
        .Add(
            Box(0.066f, 0.105f, 0.33f, Palette.Gun, 0.006f).Move(0, 0.082f, 0.075f), Grip(Palette.WoodDark), Guard(Palette.Gun),
            Shoulder(Palette.WoodDark, -0.31f),
            LatheAhead(Palette.GunMetal, 11, (0.040f, 0.235f), (0.046f, 0.25f), (0.046f, 0.60f), (0.040f, 0.615f)).Move(0, 0.088f, 0),
            new Solid(Enumerable.Range(0, 3).Select(i => LatheAhead(Palette.Gun, 11, (0.0485f, 0), (0.0485f, 0.012f)).Move(0, 0.088f, 0.30f + i * 0.12f))),
            LatheAhead(Palette.Black, 8, (0.014f, 0.61f), (0.014f, 0.65f), (0.024f, 0.69f)).Move(0, 0.088f, 0),
            FrontSight(0.168f, 0.130f, 0.57f, Palette.Bone), RearSight(0.168f, 0.144f, 0.14f))
        .Part("magazine", new(-0.04f, 0.06f, 0.09f), Box(0.085f, 0.105f, 0.12f, Palette.OliveDark, 0.012f).Move(-0.05f, 0.012f, 0.10f), Belt)
        .Part("cover", new(0, 0.135f, 0.20f), Box(0.052f, 0.012f, 0.20f, Palette.Steel, 0.004f).Move(0, 0.140f, 0.10f))
        .Part("bolt", new(0.035f, 0.08f, 0.06f), Box(0.030f, 0.014f, 0.016f, Palette.Steel, 0.003f).Move(0.046f, 0.08f, 0.10f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.088f, 0.70f).Place("shells", 0.04f, 0.05f, 0.08f, yaw: 85).Gild();

    /// <summary>
    /// A gun with six barrels that turn. It is too heavy to lift to the eye: the left hand carries it by a handle on top.
    /// </summary>
    private static Gun StormGun(string name) => new Gun(name) { Support = new(-0.035f, 0.165f, 0.20f), Sight = new(0, 0.215f, 0.10f), EyeRelief = 0.32f, Loading = Loading.Belt, ReloadTime = 5.2f, Kick = 0.012f }
        .Add(
            LatheAhead(Palette.GunMetal, 10, (0.040f, -0.16f), (0.052f, -0.14f), (0.052f, 0.06f), (0.060f, 0.08f), (0.060f, 0.20f), (0.048f, 0.22f)).Move(0, 0.080f, 0),
            Box(0.070f, 0.050f, 0.13f, Palette.OliveDark, 0.008f).Move(0, 0.118f, 0.03f), Box(0.074f, 0.010f, 0.10f, Palette.Yellow).Move(0, 0.122f, 0.03f),
            Box(0.056f, 0.030f, 0.014f, Palette.Coal, 0.004f).Turn(30, 0, 0).Move(0, 0.153f, -0.042f),        // a display that counts the rounds
            Grip(Palette.Coal, 0.115f), Guard(Palette.Gun),
            Pipe([new(0, 0.125f, 0.10f), new(0, 0.175f, 0.12f), new(0, 0.175f, 0.26f), new(0, 0.115f, 0.29f)], _ => 0.018f, Palette.Coal, 6),
            LatheAhead(Palette.Gun, 10, (0.058f, 0.28f), (0.058f, 0.30f)).Move(0, 0.080f, 0))
        .Part("barrels", new(0, 0.080f, 0.22f),
            new Solid(Enumerable.Range(0, 6).Select(i => Barrel(Palette.Gun, 0, 0.21f, 0.66f, 0.0105f, 6).Move(0.030f * MathF.Cos(i * MathF.Tau / 6), 0.080f + 0.030f * MathF.Sin(i * MathF.Tau / 6), 0))),
            LatheAhead(Palette.Black, 10, (0.044f, 0.44f), (0.044f, 0.455f)).Move(0, 0.080f, 0), LatheAhead(Palette.Black, 10, (0.044f, 0.61f), (0.044f, 0.63f)).Move(0, 0.080f, 0))
        .Part("magazine", new(-0.07f, 0.05f, 0.05f), Box(0.105f, 0.135f, 0.17f, Palette.OliveDark, 0.012f).Move(-0.090f, -0.005f, 0.04f), Belt.Move(-0.012f, 0, -0.05f))
        .Part("cover", new(0, 0.145f, 0.10f), Box(0.050f, 0.012f, 0.12f, Palette.Slate, 0.004f).Move(0, 0.149f, 0.03f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.110f, 0.67f).Place("shells", 0.05f, 0.045f, 0.08f, yaw: 85);

    /// <summary>A flame thrower. The bottle below is changed when it is empty; a small flame burns at the nozzle all the time.</summary>
    private static Gun FlameThrower(string name, Swatch paint) => new Gun(name) { Support = new(0, 0.030f, 0.30f), Sight = new(0, 0.128f, 0), EyeRelief = 0.26f, ReloadTime = 3.4f, Kick = 0.006f }
        .Add(
            Plate(0.044f, Palette.GunMetal, 0.008f, (-0.11f, 0.034f), (0.17f, 0.034f), (0.19f, 0.060f), (0.19f, 0.100f), (-0.09f, 0.104f), (-0.11f, 0.085f)),
            Grip(Palette.Coal, 0.115f), Guard(Palette.Gun), Wire(-0.26f),
            Barrel(Palette.Steel, 0.080f, 0.18f, 0.56f, 0.013f, 8),
            LatheAhead(paint, 9, (0.024f, 0.22f), (0.026f, 0.23f), (0.026f, 0.37f), (0.024f, 0.38f)).Move(0, 0.080f, 0),
            LatheAhead(Palette.Black, 9, (0.016f, 0.55f), (0.028f, 0.57f), (0.034f, 0.64f), (0.030f, 0.64f), (0.020f, 0.575f)).Move(0, 0.080f, 0),
            Pipe([new(0.012f, 0.050f, 0.12f), new(0.034f, 0.030f, 0.22f), new(0.030f, 0.040f, 0.40f), new(0.016f, 0.062f, 0.56f)], _ => 0.009f, Palette.Copper, 5),
            LatheAhead(Palette.Brass, 8, (0.016f, -0.012f), (0.016f, 0.012f)).Turn(0, 90, 0).Move(0.030f, 0.075f, -0.04f), FrontSight(0.128f, 0.090f, 0.50f, Palette.RedLight), RearSight(0.128f, 0.102f, 0.04f))
        .Part("magazine", new(0, 0.0f, 0.18f),
            LatheAhead(paint, 10, (0.020f, 0.065f), (0.044f, 0.085f), (0.048f, 0.11f), (0.048f, 0.27f), (0.042f, 0.30f), (0.016f, 0.315f)).Move(0, -0.020f, 0),
            LatheAhead(Palette.Black, 10, (0.0490f, 0.15f), (0.0490f, 0.165f)).Move(0, -0.020f, 0), LatheAhead(Palette.Yellow, 10, (0.0490f, 0.205f), (0.0490f, 0.225f)).Move(0, -0.020f, 0))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.080f, 0.65f);
}

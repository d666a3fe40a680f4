/*
 * Builds the guns for short range: machine pistols, drum-fed submachine guns and shotguns.
 * MachinePistol, DrumGun and Pump make the bodies, and the list adds barrels, sights or ornament
 * to them. The way a gun loads decides how it is divided: Pump has a "pump" and a "shell" but no
 * "magazine", while TwoBarrels has a "barrels" part and keeps its two shells as "magazine". Its
 * barrels are one tube moved aside by 0.0145, equal to its radius, and mirrored, so the two touch
 * in the middle; the shells use the same offset and must keep it to stay in line.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Fittings;
using static Forge.Weapons.Gun;

namespace Forge.Weapons;

public static partial class Armoury
{
    /// <summary>
    /// MachinePistol sets neither a barrel nor a muzzle point, so each of its variants adds a
    /// barrel or silencer, starting at 0.19 or 0.195 inside the receiver that ends at 0.20, and
    /// places "muzzle" 0.005 past the front: 0.265 gives 0.27. DrumGun and Pump place their own.
    /// The flames get widths of 0.0425 and 0.0525, a hair more than the stock of 0.042 and the
    /// barrel jacket of 2 x 0.026 = 0.052, or they would sink into the surface.
    /// </summary>
    private static Gun[] ShortGuns =>
    [
        MachinePistol("machine-pistol", Stick(0.16f)).Add(Barrel(Palette.GunMetal, 0.068f, 0.19f, 0.265f, 0.011f)).Place("muzzle", 0, 0.068f, 0.27f),
        MachinePistol("machine-pistol-drum", Drum(-0.115f, -0.020f, 0.055f, Palette.Gun)).Add(Barrel(Palette.GunMetal, 0.068f, 0.19f, 0.30f, 0.011f),
            Barrel(Palette.Black, 0.068f, 0.29f, 0.33f, 0.016f)).Place("muzzle", 0, 0.068f, 0.335f).Loads(2.7f),
        MachinePistol("machine-pistol-silent", Stick(0.12f)).Add(Silencer(0.068f, 0.195f, 0.19f, 0.021f)).Place("muzzle", 0, 0.068f, 0.39f),
        MachinePistol("machine-pistol-gold", Stick(0.16f)).Add(Barrel(Palette.Gun, 0.068f, 0.19f, 0.33f, 0.010f)).Place("muzzle", 0, 0.068f, 0.335f).Gild(),
        DrumGun("drum-gun").Add(Flames(0.0425f, -0.29f, -0.09f, 0.0f, 0.075f), Flames(0.0525f, 0.17f, 0.33f, 0.062f, 0.104f)),
        DrumGun("drum-gun-gold").Gild(),
        Pump("shotgun", Palette.WoodDark).Add(Ball(0.006f, Palette.Brass, 0).Move(0, 0.110f, 0.59f)),
        Pump("shotgun-slug", Palette.Coal).Add(RearSight(0.128f, 0.104f, 0.03f), FrontSight(0.128f, 0.100f, 0.57f, Palette.Yellow)),
        TwoBarrels(),
    ];

    /// <summary>
    /// A straight magazine whose top stays in place whatever its length. The middle lies length / 2
    /// below -0.035, so one of 0.16 spans about -0.035 to -0.195, and a longer one grows only
    /// downward. The shift back of 0.09 for each unit of length is about half the tangent of 10
    /// degrees, which keeps the top of the leaning box near z = -0.014. Turn comes before Move so
    /// that the box tips about its own middle.
    /// </summary>
    private static Solid Stick(float length) => Box(0.022f, length, 0.036f, Palette.GunMetal, 0.004f).Turn(10, 0, 0).Move(0, -0.035f - length / 2, -0.014f - length * 0.09f);

    /// <summary>
    /// The body of the machine pistols. The magazine comes in as a finished solid and is not moved
    /// here, so the caller must have brought it to its place under the grip, as Stick does with its
    /// own Move and the drum with its first two numbers. Front sight, rear sight and Sight share
    /// the height 0.120; change the three together. The narrow plate from 0.165 to 0.200 is a
    /// fore-grip, and Support at z = 0.185 puts the hand on it.
    /// </summary>
    private static Gun MachinePistol(string name, Solid magazine) => new Gun(name) { Support = new(0, 0.03f, 0.185f), Sight = new(0, 0.120f, -0.02f), EyeRelief = 0.26f, ReloadTime = 2 }
        .Add(
            Plate(0.042f, Palette.Gun, 0.008f, (-0.085f, 0.034f), (0.20f, 0.034f), (0.20f, 0.098f), (-0.07f, 0.102f), (-0.085f, 0.085f)),
            Grip(Palette.Coal, 0.115f), Guard(Palette.Gun),
            Box(0.030f, 0.014f, 0.07f, Palette.Coal, 0.004f).Move(0, 0.026f, 0.165f),
            Plate(0.028f, Palette.Coal, 0.007f, (0.165f, 0.035f), (0.195f, 0.035f), (0.200f, -0.055f), (0.172f, -0.055f)),
            Wire(), Seam(0.042f, 0.064f, -0.078f, 0.195f), Pins(0.042f, (-0.062f, 0.050f), (0.135f, 0.050f)), Selector(0.042f, 0.050f, 0.008f),
            FrontSight(0.120f, 0.098f, 0.18f, Palette.Bone), RearSight(0.120f, 0.100f, 0.01f))
        .Part("magazine", new(0, -0.05f, -0.01f), magazine)
        .Part("bolt", new(0, 0.104f, 0.08f), Box(0.016f, 0.014f, 0.024f, Palette.Steel, 0.003f).Move(0, 0.108f, 0.08f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel)).Place("shells", 0.025f, 0.08f, 0.05f, yaw: 80);

    /// <summary>An old submachine gun of wood and steel, fed from a drum.</summary>
    private static Gun DrumGun(string name) => new Gun(name) { Support = new(0, 0.030f, 0.245f), Sight = new(0, 0.128f, -0.02f), EyeRelief = 0.22f, ReloadTime = 2.9f }
        .Add(
            Plate(0.042f, Palette.Wood, 0.011f, (-0.315f, -0.045f), (-0.305f, 0.078f), (-0.09f, 0.080f), (0.10f, 0.070f), (0.10f, 0.040f), (0.03f, 0.032f), (-0.01f, -0.035f),
                (-0.055f, -0.045f), (-0.10f, 0.002f)),
            Butt(0.016f, -0.317f), Guard(Palette.Gun),
            LatheAhead(Palette.Gun, 9, (0.020f, -0.10f), (0.023f, -0.09f), (0.023f, 0.17f), (0.026f, 0.175f), (0.026f, 0.39f), (0.018f, 0.41f)).Move(0, 0.083f, 0),
            // Slots that let air to the barrel.
            new Solid(Enumerable.Range(0, 4).Select(i => Box(0.0535f, 0.011f, 0.026f, Palette.Black).Move(0, 0.083f, 0.215f + i * 0.045f))),
            RearSight(0.128f, 0.104f, 0.04f), FrontSight(0.128f, 0.104f, 0.375f, Palette.Bone))
        .Part("magazine", new(0, 0.02f, 0.125f), Drum(-0.012f, 0.125f, 0.062f, Palette.GunMetal))
        .Part("bolt", new(0.02f, 0.083f, 0.04f), Box(0.030f, 0.012f, 0.014f, Palette.Steel, 0.003f).Move(0.034f, 0.083f, 0.055f))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.083f, 0.415f).Place("shells", 0.015f, 0.105f, 0.06f, pitch: -60, yaw: 80);

    /// <summary>
    /// The hand holds the sliding "pump", so Support has the same z, 0.33, as the point of that
    /// part. The pump's rear edge is at 0.245 and the receiver ends at 0.16, which leaves 0.085 of
    /// bare tube; a longer stroke would push the pump into the receiver. The "shell" is modelled
    /// within the receiver, from 0.065 to 0.125 along z and 0.023 thick against 0.044, so it stays
    /// hidden until it is moved. The black window stands 0.001 out of the receiver's side, and the
    /// point "shells" lies just outside it.
    /// </summary>
    private static Gun Pump(string name, Swatch furniture) => new Gun(name) { Support = new(0, 0.035f, 0.33f), Sight = new(0, 0.128f, 0), Loading = Loading.Shells,
        IsPumped = true, ReloadTime = 0.6f, Kick = 0.05f }
        .Add(
            Plate(0.044f, Palette.GunMetal, 0.008f, (-0.055f, 0.03f), (0.16f, 0.03f), (0.16f, 0.102f), (-0.03f, 0.106f), (-0.055f, 0.085f)),
            Plate(0.042f, furniture, 0.012f, (-0.315f, -0.04f), (-0.305f, 0.075f), (-0.055f, 0.088f), (-0.045f, 0.04f), (-0.02f, 0.03f),
                (0.022f, 0.032f), (-0.008f, -0.055f), (-0.052f, -0.06f), (-0.10f, -0.002f)),
            Box(0.044f, 0.12f, 0.014f, Palette.Rubber, 0.005f).Move(0, 0.017f, -0.316f),
            Guard(Palette.GunMetal), Pins(0.044f, (-0.01f, 0.044f), (0.13f, 0.044f)), Box(0.003f, 0.022f, 0.065f, Palette.Black).Move(0.0215f, 0.084f, 0.07f),
            Barrel(Palette.GunMetal, 0.088f, 0.15f, 0.60f, 0.0145f, 8), Barrel(Palette.Gun, 0.053f, 0.15f, 0.53f, 0.0135f),
            Box(0.034f, 0.05f, 0.014f, Palette.Gun, 0.004f).Move(0, 0.07f, 0.50f))
        .Part("pump", new(0, 0.05f, 0.33f),
            LatheAhead(furniture, 8, (0.022f, 0.245f), (0.026f, 0.26f), (0.024f, 0.33f), (0.026f, 0.40f), (0.022f, 0.415f)).Move(0, 0.05f, 0))
        .Part("shell", new(0, 0.02f, 0.10f), LatheAhead(Palette.Red, 7, (0.0105f, 0.075f), (0.0105f, 0.125f)).Move(0, 0.045f, 0),
            LatheAhead(Palette.Brass, 7, (0.0115f, 0.065f), (0.0115f, 0.078f)).Move(0, 0.045f, 0))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.088f, 0.605f).Place("shells", 0.03f, 0.085f, 0.06f, yaw: 80);

    /// <summary>A shotgun with two barrels, which breaks open at a hinge before the trigger.</summary>
    private static Gun TwoBarrels() => new Gun("shotgun-double") { Support = new(0, 0.030f, 0.27f), Sight = new(0, 0.128f, 0), EyeRelief = 0.24f, Loading = Loading.Break, ReloadTime = 2.3f, Kick = 0.07f }
        .Add(
            Plate(0.044f, Palette.Wood, 0.012f, (-0.325f, -0.05f), (-0.315f, 0.062f), (-0.07f, 0.088f), (-0.03f, 0.085f), (-0.02f, 0.03f), (0.022f, 0.032f), (-0.008f, -0.050f),
                (-0.052f, -0.055f), (-0.10f, -0.006f)),
            Butt(0.006f, -0.327f), Plate(0.042f, Palette.Steel, 0.006f, (-0.04f, 0.032f), (0.10f, 0.032f), (0.10f, 0.062f), (0.03f, 0.066f), (0.02f, 0.104f), (-0.04f, 0.104f)),
            Guard(Palette.Steel))
        .Part("barrels", new(0, 0.045f, 0.09f),
            Barrel(Palette.GunMetal, 0.086f, 0.025f, 0.53f, 0.0145f, 8).Move(0.0145f, 0, 0).WithMirror(),
            Barrel(Palette.Black, 0.086f, 0.528f, 0.532f, 0.0105f, 8).Move(0.0145f, 0, 0).WithMirror(),
            Box(0.010f, 0.008f, 0.50f, Palette.Gun).Move(0, 0.101f, 0.28f), Ball(0.005f, Palette.Brass, 0).Move(0, 0.111f, 0.52f),
            Plate(0.050f, Palette.Wood, 0.010f, (0.11f, 0.040f), (0.36f, 0.052f), (0.37f, 0.078f), (0.11f, 0.080f)))
        .Part("magazine", new(0, 0.086f, 0.05f), LatheAhead(Palette.Red, 7, (0.0100f, 0.035f), (0.0100f, 0.085f)).Move(0.0145f, 0.086f, 0).WithMirror(),
            LatheAhead(Palette.Brass, 7, (0.0110f, 0.026f), (0.0110f, 0.038f)).Move(0.0145f, 0.086f, 0).WithMirror())
        .Part("trigger", TriggerPlace, Trigger(Palette.Brass))
        .Place("muzzle", 0, 0.086f, 0.535f).Place("shells", 0, 0.10f, 0.03f, pitch: -60, yaw: 180);
}

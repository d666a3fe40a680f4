using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Gun;

namespace Forge.Weapons;

/// <summary>The weapons. Each has its own outline: by it, and by how it is held, one tells from afar what an enemy carries.</summary>
public static class Armoury
{
    private static readonly Vector3 trigger = new(0, 0.032f, 0.046f);

    public static Gun[] All => [Rifle("rifle"), RifleWithLauncher(), Marksman(), Shotgun(), Pistol(), MachinePistol(), MachineGun(), Launcher(), Grenade(), AmmoBox(), Medipack()];

    private static Gun Rifle(string name) => new Gun(name) { Support = new(0, 0.045f, 0.30f), Sight = new(0, 0.158f, 0.02f) }
        .Add(
            Plate(0.046f, Palette.Gun, 0.007f, (-0.075f, 0.032f), (0.165f, 0.032f), (0.165f, 0.098f), (0.13f, 0.112f), (-0.06f, 0.112f), (-0.075f, 0.095f)),
            Grip(Palette.Coal), Guard(Palette.Gun),
            // Stock: a strut and a plate at the shoulder.
            Plate(0.036f, Palette.KhakiDark, 0.008f, (-0.07f, 0.062f), (-0.07f, 0.105f), (-0.285f, 0.100f), (-0.295f, -0.015f), (-0.255f, -0.02f),
                (-0.235f, 0.035f)),
            Box(0.040f, 0.125f, 0.016f, Palette.Rubber, 0.005f).Move(0, 0.042f, -0.297f),
            // Hand guard with its rail.
            Plate(0.050f, Palette.KhakiDark, 0.011f, (0.165f, 0.042f), (0.40f, 0.048f), (0.40f, 0.102f), (0.165f, 0.106f)),
            Box(0.020f, 0.010f, 0.42f, Palette.Gun).Move(0, 0.117f, 0.165f),
            Barrel(Palette.GunMetal, 0.075f, 0.38f, 0.56f, 0.0095f), Barrel(Palette.Black, 0.075f, 0.555f, 0.615f, 0.0145f),
            Plate(0.010f, Palette.Gun, 0, (0.435f, 0.08f), (0.475f, 0.08f), (0.458f, 0.1565f), (0.448f, 0.1565f)),
            // Red-dot sight.
            Box(0.030f, 0.014f, 0.055f, Palette.Black, 0.004f).Move(0, 0.128f, 0.045f),
            Box(0.005f, 0.042f, 0.045f, Palette.Black).Move(0.017f, 0.152f, 0.045f).WithMirror(),
            Box(0.039f, 0.005f, 0.045f, Palette.Black).Move(0, 0.174f, 0.045f),
            Box(0.0065f, 0.0045f, 0.006f, Palette.RedLight).Move(0, 0.158f, 0.453f))
        .Part("magazine", new(0, 0.03f, 0.115f),
            Plate(0.026f, Palette.Coal, 0.005f, (0.085f, 0.045f), (0.145f, 0.045f), (0.150f, -0.04f), (0.172f, -0.125f), (0.112f, -0.135f), (0.092f, -0.05f)))
        .Part("bolt", new(0.02f, 0.085f, 0.06f), Box(0.010f, 0.024f, 0.07f, Palette.Steel, 0.003f).Move(0.022f, 0.082f, 0.06f),
            Box(0.026f, 0.012f, 0.014f, Palette.Steel, 0.003f).Move(0.036f, 0.086f, 0.085f))
        .Part("trigger", trigger, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.075f, 0.62f).Place("shells", 0.03f, 0.085f, 0.05f, yaw: 80);

    /// <summary>A short tube for grenades hangs under the barrel; the left hand holds on to it.</summary>
    private static Gun RifleWithLauncher()
    {
        var gun = Rifle("rifle-launcher")
            .Add(
                LatheAhead(Palette.Gun, 9, (0.020f, 0.21f), (0.025f, 0.22f), (0.025f, 0.45f), (0.027f, 0.452f), (0.027f, 0.475f), (0.021f, 0.475f), (0.021f, 0.30f)).Move(0, 0.016f, 0),
                Box(0.016f, 0.022f, 0.05f, Palette.GunMetal, 0.004f).Move(0, 0.038f, 0.25f), Box(0.016f, 0.022f, 0.05f, Palette.GunMetal, 0.004f).Move(0, 0.038f, 0.38f))
            .Place("tube", 0, 0.016f, 0.48f);
        gun.Support = new(0, 0, 0.32f);
        return gun;
    }

    private static Gun Marksman() => new Gun("marksman") { Support = new(0, 0.03f, 0.27f), Sight = new(0, 0.162f, -0.045f), EyeRelief = 0.085f,
        IsPumped = true, ReloadTime = 2.8f, Kick = 0.05f }
        .Add(
            // One piece of wood from the shoulder to the fore-end.
            Plate(0.044f, Palette.Wood, 0.011f, (-0.345f, -0.035f), (-0.335f, 0.088f), (-0.24f, 0.092f), (-0.10f, 0.078f), (-0.045f, 0.055f),
                (0.04f, 0.072f), (0.42f, 0.072f), (0.425f, 0.048f), (0.12f, 0.022f), (0.03f, 0.026f), (-0.005f, -0.03f), (-0.06f, -0.055f),
                (-0.085f, -0.03f), (-0.11f, 0.012f)),
            Box(0.046f, 0.125f, 0.014f, Palette.Rubber, 0.005f).Move(0, 0.026f, -0.347f),
            Guard(Palette.Gun),
            LatheAhead(Palette.GunMetal, 8, (0.019f, -0.05f), (0.020f, 0.17f), (0.016f, 0.20f), (0.011f, 0.62f)).Move(0, 0.086f, 0),
            Barrel(Palette.Black, 0.086f, 0.61f, 0.70f, 0.018f),
            // Telescope with its two rings.
            LatheAhead(Palette.Black, 9, (0.020f, -0.085f), (0.023f, -0.08f), (0.022f, -0.04f), (0.0145f, -0.02f), (0.0145f, 0.13f), (0.027f, 0.16f),
                (0.028f, 0.225f))
                .Move(0, 0.162f, 0),
            LatheAhead(Palette.Glass, 9, (0.024f, 0.222f), (0.022f, 0.227f)).Move(0, 0.162f, 0),
            Box(0.018f, 0.055f, 0.018f, Palette.Gun).Move(0, 0.125f, 0), Box(0.018f, 0.055f, 0.018f, Palette.Gun).Move(0, 0.125f, 0.11f),
            LatheAhead(Palette.Gun, 6, (0.011f, -0.012f), (0.011f, 0.012f)).Turn(90, 0, 0).Move(0, 0.185f, 0.055f))
        .Part("magazine", new(0, 0.03f, 0.10f), Box(0.026f, 0.075f, 0.075f, Palette.Gun, 0.006f).Move(0, 0.004f, 0.105f))
        .Part("bolt", new(0, 0.086f, -0.03f), LatheAhead(Palette.Steel, 7, (0.012f, -0.075f), (0.012f, 0)).Move(0, 0.086f, 0),
            Rod(new(0.01f, 0.084f, -0.03f), new(0.062f, 0.048f, -0.038f), 0.010f, Palette.Steel), Ball(0.013f, Palette.Black, 0).Move(0.064f, 0.046f, -0.038f))
        .Part("trigger", trigger, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.086f, 0.71f).Place("shells", 0.025f, 0.095f, 0.03f, yaw: 80);

    private static Gun Shotgun() => new Gun("shotgun") { Support = new(0, 0.035f, 0.33f), Sight = new(0, 0.128f, 0), Loading = Loading.Shells,
        IsPumped = true, ReloadTime = 0.6f, Kick = 0.05f }
        .Add(
            Plate(0.044f, Palette.GunMetal, 0.008f, (-0.055f, 0.03f), (0.16f, 0.03f), (0.16f, 0.102f), (-0.03f, 0.106f), (-0.055f, 0.085f)),
            Plate(0.042f, Palette.WoodDark, 0.012f, (-0.315f, -0.04f), (-0.305f, 0.075f), (-0.055f, 0.088f), (-0.045f, 0.04f), (-0.02f, 0.03f),
                (0.022f, 0.032f), (-0.008f, -0.055f), (-0.052f, -0.06f), (-0.10f, -0.002f)),
            Box(0.044f, 0.12f, 0.014f, Palette.Rubber, 0.005f).Move(0, 0.017f, -0.316f),
            Guard(Palette.GunMetal),
            Barrel(Palette.GunMetal, 0.088f, 0.15f, 0.60f, 0.0145f, 8), Barrel(Palette.Gun, 0.053f, 0.15f, 0.53f, 0.0135f),
            Box(0.034f, 0.05f, 0.014f, Palette.Gun, 0.004f).Move(0, 0.07f, 0.50f),
            Ball(0.006f, Palette.Brass, 0).Move(0, 0.110f, 0.59f))
        .Part("pump", new(0, 0.05f, 0.33f),
            LatheAhead(Palette.WoodDark, 8, (0.022f, 0.245f), (0.026f, 0.26f), (0.024f, 0.33f), (0.026f, 0.40f), (0.022f, 0.415f)).Move(0, 0.05f, 0))
        .Part("shell", new(0, 0.02f, 0.10f), LatheAhead(Palette.Red, 7, (0.0105f, 0.075f), (0.0105f, 0.125f)).Move(0, 0.045f, 0),
            LatheAhead(Palette.Brass, 7, (0.0115f, 0.065f), (0.0115f, 0.078f)).Move(0, 0.045f, 0))
        .Part("trigger", trigger, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.088f, 0.605f).Place("shells", 0.03f, 0.085f, 0.06f, yaw: 80);

    private static Gun Pistol() => new Gun("pistol") { Support = new(-0.012f, -0.02f, 0.012f), Sight = new(0, 0.098f, -0.03f), EyeRelief = 0.42f }
        .Add(
            Plate(0.026f, Palette.Coal, 0.005f, (-0.045f, 0.030f), (0.07f, 0.030f), (0.09f, 0.045f), (0.145f, 0.045f), (0.145f, 0.060f), (-0.045f, 0.060f)),
            Grip(Palette.Coal, 0.10f), Guard(Palette.Coal),
            // The silencer makes two thirds of it.
            LatheAhead(Palette.Black, 8, (0.016f, 0.15f), (0.0175f, 0.158f), (0.0175f, 0.315f), (0.015f, 0.325f)).Move(0, 0.073f, 0))
        .Part("bolt", new(0, 0.072f, 0.05f), Plate(0.027f, Palette.GunMetal, 0.006f, (-0.055f, 0.058f), (0.152f, 0.058f), (0.152f, 0.086f), (-0.052f, 0.088f)),
            Box(0.006f, 0.010f, 0.008f, Palette.Black).Move(0, 0.092f, 0.14f), Box(0.018f, 0.009f, 0.008f, Palette.Black).Move(0, 0.092f, -0.045f))
        .Part("magazine", new(0, -0.02f, -0.015f), Box(0.024f, 0.10f, 0.034f, Palette.Steel).Turn(14, 0, 0).Move(0, -0.022f, -0.012f),
            Box(0.032f, 0.012f, 0.048f, Palette.Black, 0.003f).Turn(14, 0, 0).Move(0, -0.076f, -0.022f))
        .Part("trigger", trigger, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.073f, 0.33f).Place("shells", 0.018f, 0.08f, 0.04f, yaw: 80);

    private static Gun MachinePistol() => new Gun("machine-pistol") { Support = new(0, 0.03f, 0.185f), Sight = new(0, 0.128f, -0.02f), EyeRelief = 0.22f }
        .Add(
            Plate(0.042f, Palette.Gun, 0.008f, (-0.085f, 0.034f), (0.20f, 0.034f), (0.20f, 0.098f), (-0.07f, 0.102f), (-0.085f, 0.085f)),
            Grip(Palette.Coal, 0.115f), Guard(Palette.Gun),
            Box(0.030f, 0.014f, 0.07f, Palette.Coal, 0.004f).Move(0, 0.026f, 0.165f),
            Plate(0.028f, Palette.Coal, 0.007f, (0.165f, 0.035f), (0.195f, 0.035f), (0.200f, -0.055f), (0.172f, -0.055f)),
            Barrel(Palette.GunMetal, 0.068f, 0.19f, 0.265f, 0.011f),
            // Folded wire stock.
            Rod(new(0.017f, 0.09f, -0.08f), new(0.017f, 0.075f, -0.255f), 0.008f, Palette.Steel, 5).WithMirror(),
            Box(0.046f, 0.085f, 0.010f, Palette.Steel, 0.003f).Move(0, 0.05f, -0.256f),
            Box(0.008f, 0.022f, 0.010f, Palette.Black).Move(0, 0.113f, 0.18f), Box(0.022f, 0.018f, 0.010f, Palette.Black).Move(0, 0.112f, -0.05f))
        .Part("magazine", new(0, -0.05f, -0.01f), Box(0.022f, 0.16f, 0.036f, Palette.GunMetal, 0.004f).Turn(10, 0, 0).Move(0, -0.115f, -0.028f))
        .Part("bolt", new(0, 0.104f, 0.08f), Box(0.016f, 0.014f, 0.024f, Palette.Steel, 0.003f).Move(0, 0.108f, 0.08f))
        .Part("trigger", trigger, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.068f, 0.27f).Place("shells", 0.025f, 0.08f, 0.05f, yaw: 80);

    private static Gun MachineGun() => new Gun("machine-gun") { Support = new(0, 0.03f, 0.28f), Sight = new(0, 0.186f, 0.02f), Loading = Loading.Belt,
        ReloadTime = 4.5f }
        .Add(
            Plate(0.062f, Palette.Gun, 0.009f, (-0.10f, 0.030f), (0.25f, 0.030f), (0.25f, 0.110f), (0.20f, 0.135f), (-0.08f, 0.135f), (-0.10f, 0.11f)),
            Grip(Palette.Coal), Guard(Palette.Gun),
            Plate(0.044f, Palette.WoodDark, 0.010f, (-0.10f, 0.045f), (-0.10f, 0.115f), (-0.32f, 0.105f), (-0.33f, -0.04f), (-0.27f, -0.045f),
                (-0.20f, 0.035f)),
            // A perforated jacket around a heavy barrel.
            Barrel(Palette.GunMetal, 0.085f, 0.24f, 0.48f, 0.026f, 8), Barrel(Palette.Gun, 0.085f, 0.47f, 0.70f, 0.013f),
            LatheAhead(Palette.Black, 7, (0.014f, 0.69f), (0.022f, 0.755f)).Move(0, 0.085f, 0),
            new Solid(Enumerable.Range(0, 4).Select(i => Box(0.054f, 0.014f, 0.028f, Palette.Black).Move(0, 0.085f, 0.285f + i * 0.05f))),
            Plate(0.012f, Palette.Gun, 0.003f, (0.02f, 0.13f), (0.04f, 0.178f), (0.14f, 0.178f), (0.16f, 0.13f), (0.145f, 0.13f), (0.13f, 0.163f),
                (0.05f, 0.163f), (0.035f, 0.13f)),
            Box(0.008f, 0.05f, 0.012f, Palette.Gun).Move(0, 0.13f, 0.60f),
            // Folded legs.
            Rod(new(0.022f, 0.058f, 0.46f), new(0.032f, 0.045f, 0.24f), 0.013f, Palette.Steel, 5).WithMirror())
        .Part("magazine", new(-0.04f, 0.06f, 0.09f), Box(0.085f, 0.105f, 0.12f, Palette.OliveDark, 0.012f).Move(-0.05f, 0.012f, 0.10f),
            new Solid(Enumerable.Range(0, 4)
                .Select(i => LatheAhead(Palette.Brass, 5, (0.006f, 0.07f), (0.006f, 0.13f)).Move(-0.036f - i * 0.010f, 0.088f - i * 0.007f, 0))))
        .Part("cover", new(0, 0.135f, 0.20f), Box(0.050f, 0.016f, 0.22f, Palette.GunMetal, 0.004f).Move(0, 0.141f, 0.09f))
        .Part("bolt", new(0.035f, 0.08f, 0.06f), Box(0.030f, 0.014f, 0.016f, Palette.Steel, 0.003f).Move(0.046f, 0.08f, 0.10f))
        .Part("trigger", trigger, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.085f, 0.765f).Place("shells", 0.04f, 0.05f, 0.08f, yaw: 85);

    private static Gun Launcher() => new Gun("launcher") { Support = new(0, 0.0f, 0.19f), Sight = new(-0.075f, 0.19f, 0.06f), EyeRelief = 0.14f,
        Loading = Loading.Rocket, ReloadTime = 3.2f, Kick = 0.04f }
        .Add(
            LatheAhead(Palette.OliveDark, 9, (0.062f, -0.62f), (0.044f, -0.52f), (0.040f, -0.50f), (0.040f, 0.36f), (0.046f, 0.37f), (0.046f, 0.40f),
                (0.038f, 0.40f), (0.036f, 0.30f))
                .Move(0, 0.105f, 0),
            LatheAhead(Palette.Wood, 9, (0.047f, -0.26f), (0.050f, -0.24f), (0.050f, -0.04f), (0.047f, -0.02f)).Move(0, 0.105f, 0),
            Grip(Palette.Coal), Guard(Palette.Gun), Box(0.030f, 0.036f, 0.10f, Palette.Gun, 0.006f).Move(0, 0.048f, 0.03f),
            Plate(0.030f, Palette.WoodDark, 0.008f, (0.17f, 0.07f), (0.21f, 0.07f), (0.205f, -0.035f), (0.175f, -0.035f)),
            Box(0.05f, 0.016f, 0.03f, Palette.Gun).Move(-0.05f, 0.15f, 0.06f),
            // An open frame with a bead: the fall of the rocket is learnt.
            new Solid(Box(0.005f, 0.060f, 0.05f, Palette.Black).Move(0.022f, 0, 0).WithMirror(), Box(0.049f, 0.005f, 0.05f, Palette.Black).Move(0, 0.030f, 0),
                Box(0.049f, 0.008f, 0.05f, Palette.Black).Move(0, -0.030f, 0), Box(0.004f, 0.026f, 0.004f, Palette.Black).Move(0, -0.0155f, 0.02f),
                Box(0.0042f, 0.0038f, 0.006f, Palette.RedLight).Move(0, 0, 0.02f)).Move(-0.075f, 0.19f, 0.06f))
        .Part("magazine", new(0, 0.105f, 0.40f),
            LatheAhead(Palette.Olive, 9, (0.032f, 0.39f), (0.034f, 0.42f), (0.055f, 0.50f), (0.055f, 0.55f), (0.030f, 0.66f), (0.010f, 0.70f))
                .Move(0, 0.105f, 0),
            LatheAhead(Palette.Yellow, 9, (0.0565f, 0.515f), (0.0565f, 0.53f)).Move(0, 0.105f, 0))
        .Part("trigger", trigger, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.105f, 0.72f).Place("backblast", 0, 0.105f, -0.63f, yaw: 180);

    private static Gun Grenade() => new Gun("grenade") { Support = new(-0.035f, 0.06f, 0), Loading = Loading.None }
        .Add(
            Lathe(Palette.OliveDark, 8, (0.018f, -0.045f), (0.032f, -0.032f), (0.036f, 0), (0.032f, 0.030f), (0.016f, 0.044f), (0.013f, 0.064f)),
            Lathe(Palette.Yellow, 8, (0.0372f, -0.006f), (0.0372f, 0.004f)))
        .Part("lever", new(0.012f, 0.062f, 0),
            Plate(0.014f, Palette.Steel, 0, (-0.012f, 0.066f), (0.018f, 0.066f), (0.045f, 0.03f), (0.046f, -0.02f), (0.042f, -0.02f),
                (0.040f, 0.028f), (0.016f, 0.060f), (-0.012f, 0.060f)))
        .Part("pin", new(-0.015f, 0.06f, 0), Rod(new(-0.016f, 0.06f, 0), new(0.016f, 0.06f, 0), 0.004f, Palette.Steel, 4),
            Pipe([.. Enumerable.Range(0, 9)
                .Select(i => new Vector3(-0.028f - 0.012f * MathF.Cos(i * MathF.Tau / 8), 0.06f + 0.012f * MathF.Sin(i * MathF.Tau / 8), 0))],
                _ => 0.004f, Palette.Steel, 4))
        .Place("muzzle", 0, 0, 0.05f);

    /// <summary>Carried by its handle, as all boxes are.</summary>
    private static Gun Case(string name, Swatch color) => new Gun(name) { Support = new(-0.035f, 0.06f, 0), Loading = Loading.None }
        .Add(Box(0.13f, 0.13f, 0.22f, color, 0.012f).Move(0, -0.09f, 0), Box(0.134f, 0.014f, 0.224f, Palette.Coal).Move(0, -0.05f, 0),
            Pipe([new(0, -0.03f, -0.06f), new(0, 0.005f, -0.05f), new(0, 0.005f, 0.05f), new(0, -0.03f, 0.06f)], _ => 0.007f, Palette.Steel, 5))
        .Place("muzzle", 0, 0, 0.05f);

    private static Gun AmmoBox() => Case("ammo-box", Palette.OliveDark).Add(Box(0.136f, 0.03f, 0.09f, Palette.Yellow).Move(0, -0.11f, 0));

    private static Gun Medipack() => Case("medipack", Palette.White)
        .Add(Box(0.136f, 0.07f, 0.022f, Palette.Red).Move(0, -0.105f, 0), Box(0.136f, 0.022f, 0.07f, Palette.Red).Move(0, -0.105f, 0));
}

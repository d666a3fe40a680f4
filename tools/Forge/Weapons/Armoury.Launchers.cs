/*
 * Builds the guns that fire rockets and grenades, each as a chain that starts from a new Gun, adds
 * fixed solids, then named parts and named points. Launchers is the way in and runs the builders.
 * The rocket launchers share frame: it serves as their Sight, and Frame() builds the bead round
 * it, so eye and bead move together. Whoever raises frame.Y must lengthen the post too, for its
 * height is fixed: it ends at 0.164 + 0.047 = 0.211, inside the lower bar at 0.206 to 0.212.
 * ThumpGun stands apart, with its bead on the tipping barrel.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Fittings;
using static Forge.Weapons.Gun;

namespace Forge.Weapons;

public static partial class Armoury
{
    /// <summary>
    /// Each read builds five new guns, so a change made to a gun taken from here does not show in
    /// the next read. The heavy launcher is the plain one passed through Loads and Paint, so a
    /// change of shape in Launcher alters both. The colour map turns OliveDark (the tube) to Slate,
    /// Wood (the sleeve) to Coal and Olive (the rocket's head) to RedDusk, and hands back any other
    /// colour as it came. It goes by colour, not by piece: a new solid in Launcher that uses one of
    /// these three is recoloured here as well.
    /// </summary>
    private static Gun[] Launchers => [Launcher("launcher"), Launcher("launcher-heavy").Loads(3.8f).Paint(color => color == Palette.OliveDark ? Palette.Slate : color == Palette.Wood ? Palette.Coal : color == Palette.Olive ? Palette.RedDusk : color), LightLauncher(), GuidedLauncher(), ThumpGun()];

    /// <summary>
    /// Measures run x across, y up and z ahead. LatheAhead takes radius and z, and the result is
    /// lifted 0.105 to the line of the bore; Plate takes z and y. The tube's profile turns inward
    /// at 0.40 and back to 0.30, which leaves the mouth open. The rocket is a part of its own,
    /// "magazine". Its head has a radius of 0.055 against 0.046 at the mouth, so it stays outside,
    /// and the yellow ring of 0.0565 shows just above its surface. The muzzle point at 0.72 clears
    /// the tip at 0.70; the backblast point clears the tail by 0.01 and faces backward.
    /// </summary>
    private static Gun Launcher(string name) => new Gun(name) { Support = new(0, 0.0f, 0.19f), Sight = frame, EyeRelief = 0.14f,
        Loading = Loading.Rocket, ReloadTime = 3.2f, Kick = 0.04f }
        .Add(
            LatheAhead(Palette.OliveDark, 9, (0.062f, -0.62f), (0.044f, -0.52f), (0.040f, -0.50f), (0.040f, 0.36f), (0.046f, 0.37f), (0.046f, 0.40f),
                (0.038f, 0.40f), (0.036f, 0.30f))
                .Move(0, 0.105f, 0),
            LatheAhead(Palette.Wood, 9, (0.047f, -0.26f), (0.050f, -0.24f), (0.050f, -0.04f), (0.047f, -0.02f)).Move(0, 0.105f, 0),
            Grip(Palette.Coal), Guard(Palette.Gun), Box(0.030f, 0.036f, 0.10f, Palette.Gun, 0.006f).Move(0, 0.048f, 0.03f),
            Plate(0.030f, Palette.WoodDark, 0.008f, (0.17f, 0.07f), (0.21f, 0.07f), (0.205f, -0.035f), (0.175f, -0.035f)),
            Frame())
        .Part("magazine", new(0, 0.105f, 0.40f),
            LatheAhead(Palette.Olive, 9, (0.032f, 0.39f), (0.034f, 0.42f), (0.055f, 0.50f), (0.055f, 0.55f), (0.030f, 0.66f), (0.010f, 0.70f))
                .Move(0, 0.105f, 0),
            LatheAhead(Palette.Yellow, 9, (0.0565f, 0.515f), (0.0565f, 0.53f)).Move(0, 0.105f, 0))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.105f, 0.72f).Place("backblast", 0, 0.105f, -0.63f, yaw: 180);

    /// <summary>A plain tube that holds the whole rocket.</summary>
    private static Gun LightLauncher() => new Gun("launcher-light") { Support = new(0, 0.0f, 0.19f), Sight = frame, EyeRelief = 0.14f,
        Loading = Loading.Rocket, ReloadTime = 2.6f, Kick = 0.03f }
        .Add(
            LatheAhead(Palette.Khaki, 10, (0.052f, -0.42f), (0.052f, -0.39f), (0.043f, -0.38f), (0.043f, 0.37f), (0.052f, 0.38f), (0.052f, 0.41f), (0.040f, 0.41f), (0.038f, 0.25f)).Move(0, 0.105f, 0),
            LatheAhead(Palette.Black, 10, (0.0445f, -0.16f), (0.0445f, -0.13f)).Move(0, 0.105f, 0), LatheAhead(Palette.RedDusk, 10, (0.0445f, 0.28f), (0.0445f, 0.30f)).Move(0, 0.105f, 0),
            Grip(Palette.Coal), Guard(Palette.Gun), Box(0.030f, 0.036f, 0.10f, Palette.Gun, 0.006f).Move(0, 0.048f, 0.03f),
            Plate(0.030f, Palette.Coal, 0.008f, (0.17f, 0.07f), (0.21f, 0.07f), (0.205f, -0.035f), (0.175f, -0.035f)), Frame())
        .Part("magazine", new(0, 0.105f, 0.30f), LatheAhead(Palette.Slate, 9, (0.020f, 0.12f), (0.034f, 0.16f), (0.034f, 0.32f), (0.012f, 0.40f)).Move(0, 0.105f, 0))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.105f, 0.43f).Place("backblast", 0, 0.105f, -0.43f, yaw: 180);

    /// <summary>A closed tube with a window that sees heat, and a box of electronics behind it.</summary>
    private static Gun GuidedLauncher() => new Gun("launcher-guided") { Support = new(0, 0.0f, 0.19f), Sight = frame, EyeRelief = 0.14f,
        Loading = Loading.Rocket, ReloadTime = 4, Kick = 0.03f }
        .Add(
            LatheAhead(Palette.OliveDark, 10, (0.062f, -0.56f), (0.062f, -0.50f), (0.050f, -0.48f), (0.050f, 0.46f), (0.066f, 0.48f), (0.066f, 0.56f), (0.046f, 0.56f), (0.044f, 0.3f)).Move(0, 0.105f, 0),
            Box(0.07f, 0.09f, 0.20f, Palette.Coal, 0.012f).Move(0.07f, 0.09f, 0.16f), Box(0.05f, 0.06f, 0.006f, Palette.GlassDark).Move(0.07f, 0.095f, 0.262f),
            Grip(Palette.Coal), Guard(Palette.Gun), Box(0.030f, 0.036f, 0.10f, Palette.Gun, 0.006f).Move(0, 0.048f, 0.03f),
            Plate(0.030f, Palette.Coal, 0.008f, (0.17f, 0.07f), (0.21f, 0.07f), (0.205f, -0.035f), (0.175f, -0.035f)), Frame())
        .Part("magazine", new(0, 0.105f, 0.40f), LatheAhead(Palette.White, 9, (0.022f, 0.12f), (0.036f, 0.16f), (0.036f, 0.42f), (0.010f, 0.52f)).Move(0, 0.105f, 0))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.105f, 0.58f).Place("backblast", 0, 0.105f, -0.57f, yaw: 180);

    /// <summary>Place of the sight: high over the tube, so that whoever aims looks past it.</summary>
    private static readonly Vector3 frame = new(-0.085f, 0.238f, 0.06f);

    /// <summary>An open frame with a bead. It has no marks for the fall of the rocket: players learn that.</summary>
    private static Solid Frame() => new(Box(0.06f, 0.016f, 0.03f, Palette.Gun).Move(-0.06f, 0.125f, 0.06f), Box(0.006f, 0.094f, 0.016f, Palette.Gun).Move(frame.X, 0.164f, frame.Z),
        new Solid(Box(0.004f, 0.056f, 0.016f, Palette.Black).Move(0.022f, 0, 0).WithMirror(), Box(0.048f, 0.004f, 0.016f, Palette.Black).Move(0, 0.029f, 0),
            Box(0.048f, 0.006f, 0.016f, Palette.Black).Move(0, -0.029f, 0), Box(0.003f, 0.026f, 0.004f, Palette.Black).Move(0, -0.0155f, 0.01f),
            Box(0.0042f, 0.0038f, 0.006f, Palette.RedLight).Move(0, 0, 0.01f)).Move(frame));

    /// <summary>A grenade launcher with one thick barrel that tips down for each grenade.</summary>
    private static Gun ThumpGun() => new Gun("grenade-launcher") { Support = new(0, 0.020f, 0.22f), Sight = new(0, 0.172f, 0.04f), EyeRelief = 0.18f, Loading = Loading.Break, ReloadTime = 2.4f, Kick = 0.05f }
        .Add(
            Plate(0.044f, Palette.WoodDark, 0.012f, (-0.315f, -0.05f), (-0.305f, 0.072f), (-0.07f, 0.092f), (-0.03f, 0.088f), (-0.02f, 0.03f), (0.022f, 0.032f), (-0.008f, -0.050f),
                (-0.052f, -0.055f), (-0.10f, -0.006f)),
            Butt(0.010f, -0.317f), Plate(0.046f, Palette.Gun, 0.006f, (-0.04f, 0.032f), (0.10f, 0.032f), (0.10f, 0.050f), (0.025f, 0.056f), (0.015f, 0.128f), (-0.04f, 0.118f)),
            Guard(Palette.Gun))
        .Part("barrels", new(0, 0.040f, 0.09f),
            LatheAhead(Palette.GunMetal, 11, (0.034f, 0.020f), (0.036f, 0.030f), (0.036f, 0.33f), (0.039f, 0.335f), (0.039f, 0.355f), (0.030f, 0.355f), (0.029f, 0.10f)).Move(0, 0.086f, 0),
            Plate(0.056f, Palette.WoodDark, 0.010f, (0.12f, 0.034f), (0.30f, 0.040f), (0.30f, 0.070f), (0.12f, 0.070f)),
            Plate(0.006f, Palette.Gun, 0, (0.13f, 0.12f), (0.15f, 0.12f), (0.145f, 0.1705f), (0.140f, 0.1705f)).Move(0.014f, 0, 0).WithMirror(), Box(0.034f, 0.004f, 0.006f, Palette.Gun).Move(0, 0.168f, 0.142f),
            Box(0.005f, 0.004f, 0.006f, Palette.RedLight).Move(0, 0.172f, 0.142f))
        .Part("magazine", new(0, 0.086f, 0.05f), LatheAhead(Palette.Brass, 9, (0.027f, 0.024f), (0.027f, 0.070f)).Move(0, 0.086f, 0),
            LatheAhead(Palette.Olive, 9, (0.026f, 0.070f), (0.024f, 0.095f), (0.010f, 0.112f)).Move(0, 0.086f, 0))
        .Part("trigger", TriggerPlace, Trigger(Palette.Steel))
        .Place("muzzle", 0, 0.086f, 0.36f);
}

/*
 * Describes gear held in the hands as Gun objects put together from simple solids, and lists it in
 * HandTools. Grenades and boxes start from Thrown, and tools that stand up from the fist from
 * Blade; these set the left hand's support, the kind of loading and the muzzle, and the item's own
 * method then adds its solids and named parts. The charge and the optics set these values
 * themselves. Coordinates are those of the whole item: x to the right, y up, z ahead. Lathe takes
 * pairs of radius and height, Plate pairs of z and y.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Weapons.Fittings;

namespace Forge.Weapons;

/// <summary>Things that are thrown, swung, looked through or set down.</summary>
public static partial class Armoury
{
    /// <summary>
    /// A property, so a read builds the items anew. The pouches reuse the shapes of single grenades
    /// in other colours. The marks on the two boxes are 0.136 wide on a body of 0.13, so they stand
    /// out by 0.003 on both sides; the medipack's two bars cross at the same height and form its
    /// sign.
    /// </summary>
    private static Gun[] HandTools =>
    [
        Frag("grenade", Palette.Yellow), Frag("grenade-pouch", Palette.Red), Canister("grenade-smoke", Palette.Slate, Palette.White), Canister("smoke-pouch", Palette.Bone, Palette.Blue),
        Canister("grenade-gas", Palette.Olive, Palette.Yellow), Bundle(), Charge(),
        Case("ammo-box", Palette.OliveDark).Add(Box(0.136f, 0.03f, 0.09f, Palette.Yellow).Move(0, -0.11f, 0)),
        Case("medipack", Palette.Bone).Add(Box(0.136f, 0.07f, 0.022f, Palette.Red).Move(0, -0.105f, 0), Box(0.136f, 0.022f, 0.07f, Palette.Red).Move(0, -0.105f, 0)),
        Knife(), Machete(), Hatchet(), Spade(), Sword(), Wrench("wrench"), Wrench("wrench-gold").Gild(), AirHorn(), FieldGlasses(), LeaderKit(), Goggles(),
    ];

    /// <summary>
    /// The support lies within the ring of Pin, which spans x from -0.040 to -0.016 at the same
    /// height of 0.06, so the left hand is where the pin is pulled. Move one and the other must
    /// follow.
    /// </summary>
    private static Gun Thrown(string name) => new Gun(name) { Support = new(-0.035f, 0.06f, 0), Loading = Loading.None }.Place("muzzle", 0, 0, 0.05f);

    /// <summary>
    /// The band is a second lathe of 0.0372 around a body of at most 0.036, so it shows on the
    /// surface. Both have 8 sides, which keeps their flat faces in line; with another count the
    /// corners of the body could poke through.
    /// </summary>
    private static Gun Frag(string name, Swatch band) => Thrown(name)
        .Add(
            Lathe(Palette.OliveDark, 8, (0.018f, -0.045f), (0.032f, -0.032f), (0.036f, 0), (0.032f, 0.030f), (0.016f, 0.044f), (0.013f, 0.064f)),
            Lathe(band, 8, (0.0372f, -0.006f), (0.0372f, 0.004f)))
        .Part("lever", new(0.012f, 0.062f, 0), Lever).Part("pin", new(-0.015f, 0.06f, 0), Pin);

    /// <summary>
    /// Its neck has the same radius of 0.013 and the same top of 0.064 as that of Frag, which is
    /// why both can share Lever and Pin. The bands lie 0.0008 outside the body and need its count
    /// of 10 sides.
    /// </summary>
    private static Gun Canister(string name, Swatch color, Swatch band) => Thrown(name)
        .Add(Lathe(color, 10, (0.026f, -0.070f), (0.030f, -0.064f), (0.030f, 0.036f), (0.026f, 0.042f), (0.013f, 0.046f), (0.013f, 0.064f)),
            Lathe(band, 10, (0.0308f, -0.012f), (0.0308f, 0.012f)), Lathe(band, 10, (0.0308f, -0.040f), (0.0308f, -0.034f)))
        .Part("lever", new(0.012f, 0.062f, 0), Lever).Part("pin", new(-0.015f, 0.06f, 0), Pin);

    /// <summary>
    /// Lies over the neck at 0.066 and hangs down in front to -0.02. Its inner side stays at z
    /// 0.040 or more beside the body, clear of the widest one, Frag's band of 0.0372. A thicker
    /// grenade would run into it.
    /// </summary>
    private static Solid Lever => Plate(0.014f, Palette.Steel, 0, (-0.012f, 0.066f), (0.018f, 0.066f), (0.045f, 0.03f), (0.046f, -0.02f), (0.042f, -0.02f), (0.040f, 0.028f), (0.016f, 0.060f), (-0.012f, 0.060f));

    /// <summary>
    /// The rod is 0.032 long and goes across a neck 0.026 thick, so 0.003 sticks out at both ends.
    /// The ring is a pipe through nine points in steps of an eighth turn, the ninth on top of the
    /// first to close it. Its middle is at x -0.028 and its radius 0.012, so the point at i = 4
    /// falls on -0.016, the left end of the rod.
    /// </summary>
    private static Solid Pin => new(Rod(new(-0.016f, 0.06f, 0), new(0.016f, 0.06f, 0), 0.004f, Palette.Steel, 4),
        Pipe([.. Enumerable.Range(0, 9).Select(i => new Vector3(-0.028f - 0.012f * MathF.Cos(i * MathF.Tau / 8), 0.06f + 0.012f * MathF.Sin(i * MathF.Tau / 8), 0))], _ => 0.004f, Palette.Steel, 4));

    /// <summary>Seven heads of grenades on one stick, for targets that a single grenade does not hurt.</summary>
    private static Gun Bundle() => Thrown("grenade-bundle")
        .Add(Lathe(Palette.WoodLight, 8, (0.015f, -0.13f), (0.013f, -0.10f), (0.013f, 0.05f)), Lathe(Palette.Steel, 8, (0.016f, -0.15f), (0.016f, -0.128f)),
            Lathe(Palette.OliveDark, 9, (0.028f, 0.045f), (0.030f, 0.05f), (0.030f, 0.14f), (0.026f, 0.145f)),
            new Solid(Enumerable.Range(0, 6).Select(i => Lathe(Palette.Olive, 7, (0.021f, 0.055f), (0.023f, 0.06f), (0.023f, 0.128f), (0.020f, 0.132f)).Move(0.050f * MathF.Cos(i * MathF.Tau / 6), 0, 0.050f * MathF.Sin(i * MathF.Tau / 6)))),
            Lathe(Palette.Bone, 12, (0.0735f, 0.088f), (0.0735f, 0.100f)))
        .Part("pin", new(0, -0.15f, 0), Pipe([new(0, -0.15f, 0), new(0.01f, -0.175f, 0.01f), new(0.004f, -0.195f, 0.02f)], _ => 0.004f, Palette.Bone, 4), Ball(0.008f, Palette.White, 0).Move(0.004f, -0.20f, 0.02f));

    /// <summary>A charge. The switch that sets it off lies ready for the left hand, below the view until the player takes aim.</summary>
    private static Gun Charge() => new Gun("charge") { Support = new(-0.035f, 0.06f, 0), Loading = Loading.Charge }
        .Add(Box(0.11f, 0.045f, 0.15f, Palette.Canvas, 0.010f).Move(0, -0.030f, 0), Box(0.114f, 0.049f, 0.018f, Palette.LeatherDark).Move(0, -0.030f, 0.040f), Box(0.114f, 0.049f, 0.018f, Palette.LeatherDark).Move(0, -0.030f, -0.040f),
            Box(0.044f, 0.020f, 0.050f, Palette.Coal, 0.004f).Move(0, 0.002f, 0), Ball(0.006f, Palette.RedLight, 0).Move(0.012f, 0.014f, 0.012f), Rod(new(-0.014f, 0.01f, -0.015f), new(-0.020f, 0.085f, -0.02f), 0.003f, Palette.Steel, 4))
        .Part("pin", new(0, 0, 0), Box(0.034f, 0.085f, 0.026f, Palette.OliveDark, 0.005f), Box(0.010f, 0.060f, 0.008f, Palette.Steel, 0.002f).Move(0, 0.002f, 0.020f), Rod(new(0, 0.04f, 0), new(0, 0.14f, 0), 0.003f, Palette.Steel, 4))
        .Place("muzzle", 0, 0, 0.05f);

    /// <summary>A box that is carried by its handle.</summary>
    private static Gun Case(string name, Swatch color) => Thrown(name)
        .Add(Box(0.13f, 0.13f, 0.22f, color, 0.012f).Move(0, -0.09f, 0), Box(0.134f, 0.014f, 0.224f, Palette.Coal).Move(0, -0.05f, 0),
            Pipe([new(0, -0.03f, -0.06f), new(0, 0.005f, -0.05f), new(0, 0.005f, 0.05f), new(0, -0.03f, 0.06f)], _ => 0.007f, Palette.Steel, 5));

    /// <summary>A blade that stands up from the fist.</summary>
    private static Gun Blade(string name, float reach) => new Gun(name) { Support = new(-0.035f, 0.06f, 0), Loading = Loading.Blade }.Place("muzzle", 0, reach, 0.02f);

    /// <summary>
    /// Gives Plate 0.42 of the thickness as its third value, where handles pass a fixed one: 0.0021
    /// for a blade of 0.005, 0.0042 for the sword's 0.010. As a share it stays below half of the
    /// thickness, however thin the blade.
    /// </summary>
    private static Solid Edge(float thickness, Swatch color, params ReadOnlySpan<(float Z, float Y)> outline) => Plate(thickness, color, thickness * 0.42f, outline);

    /// <summary>
    /// Handle, guard and blade are stacked without gaps: the handle ends at 0.045, the guard fills
    /// 0.045 to 0.055, and the blade starts there. The tip at 0.215 lies beyond the muzzle point at
    /// 0.18.
    /// </summary>
    private static Gun Knife() => Blade("knife", 0.18f).Add(
        Plate(0.024f, Palette.Coal, 0.008f, (-0.014f, -0.055f), (0.016f, -0.055f), (0.013f, 0.045f), (-0.013f, 0.045f)), Box(0.020f, 0.010f, 0.062f, Palette.GunMetal, 0.002f).Move(0, 0.050f, 0),
        Edge(0.005f, Palette.Steel, (-0.012f, 0.055f), (0.016f, 0.055f), (0.017f, 0.165f), (-0.002f, 0.215f), (-0.012f, 0.165f)));

    /// <summary>
    /// The rivets are 0.002 wider than the handle, so their ends show on both sides. The bright
    /// cutting edge is thinner than the dark blade, 0.0035 against 0.005, and so is seen only where
    /// it reaches further ahead, such as z 0.036 against 0.030 at a height of 0.25. Made thicker,
    /// it would cover the side of the blade.
    /// </summary>
    private static Gun Machete() => Blade("machete", 0.36f).Add(
        Plate(0.026f, Palette.Wood, 0.008f, (-0.016f, -0.060f), (0.024f, -0.062f), (0.014f, 0.050f), (-0.014f, 0.050f)), new Solid(Enumerable.Range(0, 3).Select(i => Box(0.028f, 0.008f, 0.008f, Palette.Brass).Move(0, -0.035f + i * 0.032f, 0))),
        Edge(0.005f, Palette.GunMetal, (-0.014f, 0.050f), (0.014f, 0.050f), (0.030f, 0.25f), (0.045f, 0.37f), (0.018f, 0.41f), (-0.016f, 0.38f)),
        Edge(0.0035f, Palette.Steel, (0.012f, 0.070f), (0.018f, 0.070f), (0.036f, 0.25f), (0.051f, 0.375f), (0.040f, 0.39f), (0.028f, 0.25f)));

    /// <summary>
    /// The steel edge begins inside the head, at z 0.074 to 0.086, and runs out to 0.104, so the
    /// overlap hides the joint. The head reaches from z -0.045 to 0.088 and so encloses the handle,
    /// which ends at 0.30 inside it.
    /// </summary>
    private static Gun Hatchet() => Blade("hatchet", 0.30f).Add(
        Plate(0.024f, Palette.WoodLight, 0.008f, (-0.020f, -0.090f), (0.016f, -0.090f), (0.012f, 0.10f), (0.014f, 0.30f), (-0.012f, 0.30f), (-0.012f, 0.10f)),
        Plate(0.024f, Palette.GunMetal, 0.006f, (-0.045f, 0.245f), (-0.045f, 0.285f), (0.030f, 0.292f), (0.080f, 0.315f), (0.088f, 0.265f), (0.078f, 0.205f), (0.030f, 0.240f)),
        Edge(0.008f, Palette.Steel, (0.074f, 0.202f), (0.086f, 0.265f), (0.076f, 0.318f), (0.092f, 0.322f), (0.104f, 0.262f), (0.090f, 0.196f)));

    /// <summary>
    /// The metal socket from 0.22 to 0.31 covers the end of the shaft at 0.28 and the start of the
    /// blade at 0.30, and so hides both joints. The worn edge is a crescent: its outline follows
    /// the tip and returns further in. It is 0.0015 thicker than the blade, or it would vanish
    /// inside.
    /// </summary>
    private static Gun Spade() => Blade("spade", 0.42f).Add(
        Lathe(Palette.Wood, 8, (0.015f, -0.10f), (0.014f, 0.28f)), Box(0.026f, 0.020f, 0.090f, Palette.WoodDark, 0.006f).Move(0, -0.105f, 0), Lathe(Palette.GunMetal, 8, (0.019f, 0.22f), (0.017f, 0.31f)),
        Plate(0.008f, Palette.GunMetal, 0.002f, (-0.070f, 0.30f), (-0.075f, 0.42f), (-0.045f, 0.49f), (0, 0.52f), (0.045f, 0.49f), (0.075f, 0.42f), (0.070f, 0.30f)),
        Plate(0.0095f, Palette.Steel, 0.002f, (-0.068f, 0.44f), (-0.042f, 0.492f), (0, 0.524f), (0.042f, 0.492f), (0.068f, 0.44f), (0.034f, 0.475f), (0, 0.495f), (-0.034f, 0.475f)));

    /// <summary>
    /// The guard fills the gap between handle and blade, 0.07 to 0.09, and the ball at the bottom
    /// overlaps the handle's end. The dark strip along the middle is 0.0115 wide against 0.010 for
    /// the blade, which lets it show on both sides. Here the muzzle point is right at the tip, 0.9.
    /// </summary>
    private static Gun Sword() => Blade("sword", 0.9f).Add(
        Lathe(Palette.LeatherDark, 8, (0.014f, -0.10f), (0.016f, 0), (0.013f, 0.07f)), Ball(0.022f, Palette.Brass, 0).Move(0, -0.115f, 0), Box(0.022f, 0.020f, 0.20f, Palette.Brass, 0.005f).Move(0, 0.080f, 0),
        Edge(0.010f, Palette.Steel, (-0.026f, 0.09f), (0.026f, 0.09f), (0.020f, 0.80f), (0, 0.90f), (-0.020f, 0.80f)), Box(0.0115f, 0.55f, 0.008f, Palette.GunMetal).Move(0, 0.38f, 0));

    /// <summary>
    /// The mouth is what three plates leave open: a crosspiece, and two jaws that start slightly
    /// inside its upper side, with 0.034 between them at the bottom. The muzzle point at 0.30 lies
    /// at the height of the jaws. A thicker plate around the lower shaft makes the grip.
    /// </summary>
    private static Gun Wrench(string name) => Blade(name, 0.30f).Add(
        Plate(0.016f, Palette.Steel, 0.005f, (-0.013f, -0.090f), (0.013f, -0.090f), (0.012f, 0.225f), (-0.012f, 0.225f)),
        Plate(0.027f, Palette.GunMetal, 0.007f, (-0.019f, -0.085f), (0.019f, -0.085f), (0.015f, 0.055f), (-0.015f, 0.055f)),
        Plate(0.024f, Palette.Steel, 0.005f, (-0.036f, 0.215f), (0.030f, 0.205f), (0.046f, 0.245f), (-0.036f, 0.255f)),
        Plate(0.024f, Palette.Steel, 0.005f, (-0.040f, 0.250f), (-0.012f, 0.250f), (-0.016f, 0.320f), (-0.034f, 0.315f)),
        Plate(0.024f, Palette.Steel, 0.005f, (0.022f, 0.245f), (0.048f, 0.240f), (0.050f, 0.295f), (0.030f, 0.310f)));

    /// <summary>An air horn: a can of pressed air with a trumpet.</summary>
    private static Gun AirHorn() => Blade("air-horn", 0.10f).Add(
        Lathe(Palette.Red, 10, (0.024f, -0.105f), (0.029f, -0.098f), (0.029f, 0.045f), (0.016f, 0.060f), (0.016f, 0.075f)),
        Lathe(Palette.White, 10, (0.0295f, -0.060f), (0.0295f, -0.010f)), Box(0.022f, 0.018f, 0.040f, Palette.Coal, 0.005f).Move(0, 0.082f, -0.004f),
        LatheAhead(Palette.Bone, 10, (0.010f, 0.010f), (0.012f, 0.050f), (0.020f, 0.100f), (0.044f, 0.165f), (0.040f, 0.165f), (0.014f, 0.100f)).Move(0, 0.085f, 0));

    /// <summary>
    /// The origin stays on the right, so the glasses reach out to the left. Sight, bridge and
    /// muzzle lie at x -0.062, midway between the tubes at -0.028 and -0.096; move a tube and these
    /// must follow, or the view is no longer centred.
    /// </summary>
    private static Gun FieldGlasses() => new Gun("field-glasses") { Support = new(-0.125f, 0.0f, 0.0f), Sight = new(-0.062f, 0.020f, -0.03f), Loading = Loading.Glasses, EyeRelief = 0.06f }
        .Add(Tube().Move(-0.028f, 0, 0), Tube().Move(-0.096f, 0, 0), Box(0.050f, 0.020f, 0.060f, Palette.Gun, 0.004f).Move(-0.062f, 0.022f, 0.02f), LatheAhead(Palette.Steel, 8, (0.010f, -0.015f), (0.010f, 0.030f)).Move(-0.062f, 0.036f, 0.02f))
        .Place("muzzle", -0.062f, 0.020f, 0.10f);

    /// <summary>
    /// Raised by 0.020 here already, to the height of Sight, so callers shift it only sideways or
    /// ahead. A call builds a new solid, since Move changes the one it is given and both tubes need
    /// their own place. The glass ends at 0.098, just ahead of the rim at 0.095, and so is not
    /// buried in the closed end.
    /// </summary>
    private static Solid Tube() => new(
        LatheAhead(Palette.OliveDark, 9, (0.016f, -0.055f), (0.018f, -0.045f), (0.018f, -0.02f), (0.026f, 0), (0.030f, 0.080f), (0.031f, 0.095f)).Move(0, 0.020f, 0),
        LatheAhead(Palette.Black, 9, (0.0185f, -0.062f), (0.0185f, -0.045f)).Move(0, 0.020f, 0), LatheAhead(Palette.Glass, 9, (0.027f, 0.093f), (0.026f, 0.098f)).Move(0, 0.020f, 0));

    /// <summary>The squad leader's range finder, which measures with a beam between its eyes, and a folded map below it.</summary>
    private static Gun LeaderKit() => new Gun("squad-leader-kit") { Support = new(-0.125f, 0.0f, 0.0f), Sight = new(-0.062f, 0.020f, -0.03f), Loading = Loading.Glasses, EyeRelief = 0.06f }
        .Add(Box(0.126f, 0.056f, 0.105f, Palette.Canvas, 0.012f).Move(-0.062f, 0.020f, 0.030f), Tube().Move(-0.028f, 0, 0.012f), Tube().Move(-0.096f, 0, 0.012f),
            LatheAhead(Palette.RedLight, 8, (0.010f, 0.078f), (0.009f, 0.090f)).Move(-0.062f, 0.034f, 0), Box(0.030f, 0.010f, 0.030f, Palette.Coal, 0.003f).Move(-0.062f, 0.050f, 0.02f),
            Box(0.110f, 0.006f, 0.080f, Palette.Bone).Move(-0.062f, -0.014f, 0.035f), Box(0.100f, 0.007f, 0.012f, Palette.Green).Move(-0.062f, -0.014f, 0.060f), Box(0.012f, 0.0075f, 0.070f, Palette.Red).Move(-0.040f, -0.014f, 0.035f))
        .Place("muzzle", -0.062f, 0.020f, 0.10f);

    /// <summary>
    /// Unlike the other two optics it is centred on x 0, with Sight and muzzle there too, so one
    /// tube at 0.036 and its mirror image are enough. The strap is a Plate whose thickness of 0.16
    /// serves as its width, with the outline seen from the side: it runs back from z -0.02 to
    /// -0.10.
    /// </summary>
    private static Gun Goggles() => new Gun("goggles") { Support = new(-0.125f, 0.0f, 0.0f), Sight = new(0, 0.020f, -0.03f), Loading = Loading.Glasses, EyeRelief = 0.06f }
        .Add(Box(0.15f, 0.050f, 0.050f, Palette.Coal, 0.012f).Move(0, 0.02f, 0),
            LatheAhead(Palette.Black, 9, (0.022f, 0.015f), (0.024f, 0.090f), (0.027f, 0.10f)).Move(0.036f, 0.020f, 0).WithMirror(), LatheAhead(Palette.Green, 9, (0.022f, 0.099f), (0.021f, 0.104f)).Move(0.036f, 0.020f, 0).WithMirror(),
            Plate(0.16f, Palette.Olive, 0.002f, (-0.02f, 0.000f), (-0.02f, 0.040f), (-0.10f, 0.050f), (-0.10f, 0.030f)), Box(0.05f, 0.030f, 0.05f, Palette.Gun, 0.006f).Move(0, 0.055f, -0.01f))
        .Place("muzzle", 0, 0.02f, 0.1f);
}

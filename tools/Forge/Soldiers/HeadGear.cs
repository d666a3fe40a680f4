/*
 * Models one piece of headwear, chosen by the uniform, as a stack of rings around the head with
 * smaller boxes and rods added. Heights count from the brow of an upright body. Build lets the
 * chosen method make the shape, widens it at the coarsest detail and binds it to the head bone
 * last, so those methods need not care about either step.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>What a soldier wears on the head; from far away it is the surest sign of the side.</summary>
public sealed class HeadGear(Uniform uniform, int detail)
{
    private const float brow = Skeleton.HipHeight + 0.745f;
    /// <summary>
    /// Rings in a dome share this number of corners, which lets the loft join them one to one.
    /// </summary>
    private readonly int sides = detail switch { 0 => 10, 1 => 7, _ => 5 };

    /// <summary>
    /// Any kind not listed becomes a hood. At detail 2 width and depth grow by 22 percent while
    /// height stays, so a helmet 0.25 wide becomes 0.305 and is easier to tell from afar.
    /// </summary>
    public Solid Build() => (uniform.Head switch
    {
        HeadWear.Helmet => Helmet(),
        HeadWear.BrimHelmet => BrimHelmet(),
        HeadWear.Beret => Beret(),
        HeadWear.Cap => Cap(),
        HeadWear.FurHat => FurHat(),
        _ => Hood(),
    }).Scale(detail == 2 ? 1.22f : 1, 1, detail == 2 ? 1.22f : 1).On(Bone.Head);

    /// <summary>
    /// Rings are listed from the bottom up: height above the brow, full width, full depth, and
    /// shift ahead.
    /// </summary>
    private Solid Dome(Swatch color, params (float Y, float Width, float Depth, float Z)[] rings) =>
        Loft([.. rings.Select(ring => Ring(new Vector3(0, brow + ring.Y, ring.Z), ring.Width, ring.Depth, sides))], color);

    private Solid Helmet()
    {
        var helmet = Dome(uniform.Cover, (-0.005f, 0.235f, 0.265f, 0.005f), (0.03f, 0.25f, 0.285f, 0.003f), (0.085f, 0.235f, 0.265f, 0),
            (0.125f, 0.17f, 0.20f, -0.005f), (0.142f, 0.08f, 0.10f, -0.005f));
        if (detail == 2)
            return helmet;
        // This helmet covers ears and nape; a short peak shades the eyes.
        helmet.Add(
            Box(0.018f, 0.085f, 0.12f, uniform.Cover, 0.006f).Turn(0, 0, -6).Move(0.113f, brow - 0.035f, -0.03f).WithMirror(),
            Box(0.17f, 0.075f, 0.02f, uniform.Cover, 0.006f).Turn(-8, 0, 0).Move(0, brow - 0.03f, -0.118f),
            Box(0.15f, 0.014f, 0.05f, uniform.Cover, 0.005f).Turn(8, 0, 0).Move(0, brow + 0.006f, 0.14f));
        // The band is 0.256 wide where the shell is about 0.25, so it stands out by some 3 mm on
        // each side.
        if (detail == 0)
            helmet.Add(
                Dome(uniform.Webbing, (0.02f, 0.256f, 0.291f, 0.003f), (0.036f, 0.254f, 0.289f, 0.003f)),
                Box(0.010f, 0.15f, 0.016f, uniform.Webbing).Turn(0, 0, -15).Move(0.092f, brow - 0.09f, 0.03f).WithMirror());
        // No other headwear reads the goggles setting. The lenses are centred 21 mm ahead of a
        // frame only 20 mm deep from its middle, so they show in front of it.
        if (detail == 0 && uniform.Goggles)
            helmet.Add(
                Box(0.165f, 0.055f, 0.04f, Palette.Black, 0.014f).Turn(-14, 0, 0).Move(0, brow + 0.058f, 0.135f),
                Box(0.066f, 0.036f, 0.012f, Palette.Yellow, 0.005f).Turn(-14, 0, 0).Move(0.038f, brow + 0.060f, 0.156f).WithMirror());
        return helmet;
    }

    private Solid BrimHelmet()
    {
        // Two wide rings 8 mm apart make the edge of the brim; the next one is 0.10 narrower,
        // which leaves a brim of 5 cm on each side.
        var helmet = Dome(uniform.Cover, (-0.012f, 0.345f, 0.375f, 0.005f), (-0.004f, 0.345f, 0.375f, 0.005f), (0.024f, 0.245f, 0.275f, 0),
            (0.085f, 0.215f, 0.245f, 0), (0.115f, 0.13f, 0.15f, 0));
        if (detail == 0)
            helmet.Add(
                Dome(Palette.LeatherDark, (0.022f, 0.252f, 0.282f, 0), (0.042f, 0.243f, 0.273f, 0)),
                Box(0.010f, 0.14f, 0.016f, Palette.LeatherDark).Turn(0, 0, -15).Move(0.092f, brow - 0.08f, 0.03f).WithMirror());
        return helmet;
    }

    private Solid Beret()
    {
        // The bound of 0.03 must lie between the second ring at 0.022 and the third at 0.05: the
        // lower two stay as a headband, and the rest slides 3.5 cm to the right and sags there. A
        // corner at x = 0.15 drops by 4.2 cm, and one at -0.15 rises as much.
        var beret = Dome(uniform.Cover, (-0.005f, 0.195f, 0.225f, 0), (0.022f, 0.20f, 0.23f, 0), (0.05f, 0.30f, 0.29f, 0.005f),
            (0.072f, 0.27f, 0.26f, 0), (0.085f, 0.12f, 0.12f, 0))
            .Deform(corner => corner.Y > brow + 0.03f ? corner + new Vector3(0.035f, corner.X * -0.28f, 0) : corner);
        // The badge is added after the deformation, since its upper edge reaches above the bound
        // and would be bent.
        if (detail == 0)
            beret.Add(Box(0.03f, 0.034f, 0.01f, Palette.Brass, 0.003f).Move(-0.045f, brow + 0.022f, 0.115f));
        return beret;
    }

    private Solid Cap()
    {
        var cap = Dome(uniform.Cover, (-0.01f, 0.198f, 0.228f, 0), (0.045f, 0.202f, 0.228f, 0), (0.09f, 0.17f, 0.19f, -0.005f),
            (0.105f, 0.09f, 0.10f, -0.005f));
        // The peak stays at each level of detail, as it shapes the outline; its rear edge lies
        // inside the cap.
        cap.Add(Box(0.16f, 0.012f, 0.10f, uniform.Cover, 0.004f).Turn(12, 0, 0).Move(0, brow - 0.004f, 0.15f));
        if (detail == 0)
            // A headset with its microphone.
            cap.Add(
                Box(0.03f, 0.075f, 0.065f, Palette.Coal, 0.010f).Move(0.108f, brow - 0.05f, 0).WithMirror(),
                Rod(new Vector3(-0.11f, brow - 0.08f, 0.03f), new Vector3(-0.06f, brow - 0.115f, 0.125f), 0.008f, Palette.Black, 4));
        return cap;
    }

    private Solid FurHat()
    {
        var hat = Dome(uniform.Cover, (0, 0.22f, 0.25f, 0), (0.10f, 0.235f, 0.26f, 0), (0.135f, 0.16f, 0.18f, 0));
        hat.Add(Box(0.215f, 0.085f, 0.05f, Palette.Hair, 0.014f).Move(0, brow + 0.035f, 0.125f));
        if (detail < 2)
            hat.Add(Box(0.05f, 0.13f, 0.13f, Palette.Hair, 0.014f).Turn(0, 0, -5).Move(0.12f, brow - 0.02f, -0.01f).WithMirror());
        return hat;
    }

    /// <summary>
    /// Removing faces opens the hood for the face. A front face between the rings at -0.06 and 0.05
    /// has its centre at -0.005 and goes; one between 0.05 and 0.11 has it at 0.08 and stays. These
    /// bounds apply before Build widens the hood.
    /// </summary>
    private Solid Hood() => Dome(uniform.Cover, (-0.17f, 0.20f, 0.22f, -0.03f), (-0.06f, 0.25f, 0.27f, -0.025f), (0.05f, 0.25f, 0.28f, -0.01f),
        (0.11f, 0.17f, 0.19f, -0.015f), (0.13f, 0.05f, 0.07f, -0.03f))
        .Remove(face => face.Center.Z > 0.08f && face.Center.Y < brow + 0.03f);
}

/*
 * Models the vest or belts, packs and small items worn on the trunk, and gathers them in one
 * solid. Build picks the parts by the uniform and by the level of detail, where 0 is the finest
 * and 2 the coarsest. Each part is placed on an upright body, with heights counted from the hips,
 * and then bound to the bones it must follow. The solid is a field that the adding methods share,
 * so Build is meant to run once for each instance.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>What a soldier carries on the body.</summary>
public sealed class Gear(Uniform uniform, int detail)
{
    private const float hip = Skeleton.HipHeight;
    /// <summary>
    /// Build hands out this very solid, not a copy; a second call would add each part to it again.
    /// </summary>
    private readonly Solid gear = new();

    public Solid Build()
    {
        if (uniform.Vest)
            AddVest();
        else
            AddBelts();
        if (uniform.Backpack)
            AddBackpack();
        if (uniform.Bedroll)
            AddBedroll();
        // What follows is too small to matter from afar and exists at detail 0 alone.
        if (detail > 0)
            return gear;
        if (uniform.Radio)
            AddRadio();
        if (uniform.Scarf)
            gear.Add(Loft([Slice(0.485f, 0.25f, 0.21f, 0), Slice(0.53f, 0.22f, 0.20f, 0.01f), Slice(0.58f, 0.165f, 0.17f, 0.01f)], uniform.Cover)
                .Along(0.03f, Bone.Chest, Bone.Neck));
        AddHips();
        return gear;
    }

    /// <summary>
    /// The height y counts from the hips. The number of corners depends on detail alone, so rings
    /// joined in one loft always match.
    /// </summary>
    private Vector3[] Slice(float y, float width, float depth, float z) => Ring(new Vector3(0, hip + y, z), width, depth, detail == 0 ? 8 : 6, null, 0.15f);

    private void AddVest()
    {
        if (detail == 2)
        {
            // At the coarsest level a single box on the chest bone stands for the whole vest.
            gear.Add(Box(0.36f, 0.26f, 0.30f, uniform.Webbing).Move(0, hip + 0.27f, 0.005f).On(Bone.Chest));
            return;
        }
        gear.Add(Loft([Slice(0.14f, 0.36f, 0.255f, 0.003f), Slice(0.25f, 0.40f, 0.28f, 0.006f), Slice(0.37f, 0.425f, 0.30f, 0.006f),
            Slice(0.42f, 0.33f, 0.275f, 0.002f)],
            uniform.Webbing)
            .Along(0.05f, Bone.Spine, Bone.Chest));
        if (detail > 0)
            return;
        // The outer pouches sit 0.095 * 0.1, about 1 cm, further back than the middle one,
        // following the curve of the chest. Each flap is slightly wider and deeper than its pouch,
        // so that it shows around it.
        foreach (var x in new[] { -0.095f, 0, 0.095f })
            gear.Add(Box(0.08f, 0.115f, 0.05f, uniform.Webbing, 0.012f).Move(x, hip + 0.205f, 0.155f - MathF.Abs(x) * 0.1f)
                .Along(0.05f, Bone.Spine, Bone.Chest),
                Box(0.082f, 0.03f, 0.054f, Palette.KhakiDark, 0.008f).Move(x, hip + 0.252f, 0.156f - MathF.Abs(x) * 0.1f).On(Bone.Chest));
        // Shoulder straps and a torch.
        gear.Add(Box(0.06f, 0.016f, 0.24f, Palette.KhakiDark, 0.006f).Turn(0, 0, -8).Move(0.105f, hip + 0.475f, -0.005f).WithMirror().On(Bone.Chest));
        gear.Add(LatheAhead(Palette.Coal, 6, (0.016f, -0.04f), (0.016f, 0.02f), (0.022f, 0.04f)).Turn(-90, 0, 0).Move(-0.115f, hip + 0.36f, 0.165f)
            .On(Bone.Chest));
    }

    private void AddBelts()
    {
        if (detail == 2)
            return;
        // A bandolier from the left shoulder to the right hip, closed behind.
        const int pieces = 18;
        // Detail 1 keeps the even pieces, nine of them 40 degrees apart, and makes them 0.13 long
        // instead of 0.075 to cover the gaps. The number of pieces must stay even for that spacing
        // to close.
        for (var i = 0; i < pieces; i++)
        {
            var angle = i * MathF.Tau / pieces;
            var (sin, cos) = MathF.SinCos(angle);
            // At angle 0 the piece lies on the right at 0.12 above the hips, and at 180 degrees on
            // the left at 0.45; this makes the slant.
            var at = new Vector3(cos * 0.192f, hip + 0.285f - cos * 0.165f, sin * 0.137f + 0.005f);
            // A positive sine means the front half, so brass shows there alone, for example on
            // pieces 3 and 6, while piece 12 on the back stays webbing.
            if (detail == 0 || i % 2 == 0)
                gear.Add(Box(0.03f, detail == 0 ? 0.075f : 0.13f, 0.058f, i % 3 == 0 && sin > 0 && detail == 0 ? Palette.Brass : uniform.Webbing, 0.006f)
                    .Turn(0, 0, 42).Turn(0, -angle * Maths.RadiansToDegrees, 0).Move(at).Along(0.05f, Bone.Spine, Bone.Chest));
        }
        gear.Add(Loft([Slice(0.055f, 0.365f, 0.25f, 0), Slice(0.10f, 0.345f, 0.235f, 0)], uniform.Webbing).On(Bone.Hips));
        // The buckle is centred at 0.125, half the depth of the belt's lower ring, so it sits in
        // the front surface.
        if (detail == 0)
            gear.Add(Box(0.06f, 0.05f, 0.02f, Palette.Brass, 0.006f).Move(0, hip + 0.077f, 0.125f).On(Bone.Hips));
    }

    private void AddBackpack()
    {
        var pack = Box(0.29f, 0.34f, 0.15f, uniform.Webbing, detail == 2 ? 0 : 0.03f).Move(0, hip + 0.30f, -0.205f);
        // These parts join the pack before it is bound, so they all move stiffly with the chest.
        // The pocket reaches 1 cm into the pack, which leaves no gap.
        if (detail == 0)
            pack.Add(
                Box(0.30f, 0.09f, 0.165f, Palette.KhakiDark, 0.025f).Move(0, hip + 0.445f, -0.205f),
                Box(0.20f, 0.13f, 0.05f, Palette.KhakiDark, 0.016f).Move(0, hip + 0.225f, -0.295f),
                Box(0.024f, 0.24f, 0.012f, Palette.Leather).Move(0.06f, hip + 0.33f, -0.288f).WithMirror());
        gear.Add(pack.On(Bone.Chest));
    }

    private void AddBedroll()
    {
        // The roll is turned about its upright axis and then laid across the back by 90 degrees.
        var roll = Lathe(Palette.Canvas, detail == 0 ? 9 : 5, (0.07f, -0.22f), (0.075f, -0.21f), (0.075f, 0.21f), (0.07f, 0.22f)).Turn(0, 0, 90)
            .Move(0, hip + 0.40f, -0.195f);
        // Straps have a radius 4 mm larger than the roll, or they would vanish inside it.
        if (detail == 0)
            roll.Add(Lathe(Palette.LeatherDark, 9, (0.079f, -0.013f), (0.079f, 0.013f)).Turn(0, 0, 90).Move(0.11f, hip + 0.40f, -0.195f).WithMirror());
        gear.Add(roll.On(Bone.Chest));
    }

    /// <summary>
    /// The aerial starts 2 cm below the top of the box, so the two stay joined.
    /// </summary>
    private void AddRadio() => gear.Add(new Solid(
        Box(0.07f, 0.16f, 0.05f, Palette.OliveDark, 0.01f).Move(0.12f, hip + 0.40f, -0.30f),
        Rod(new Vector3(0.14f, hip + 0.46f, -0.30f), new Vector3(0.19f, hip + 1.0f, -0.36f), 0.012f, Palette.Black, 4, 0.005f)).On(Bone.Chest));

    private void AddHips()
    {
        // Holster and grip form one solid, so the tilt of 8 degrees turns both together. All of
        // these hang from the hip bone and keep still when the trunk bends.
        gear.Add(
            new Solid(Box(0.05f, 0.17f, 0.09f, Palette.LeatherDark, 0.012f), Box(0.03f, 0.05f, 0.045f, Palette.Gun, 0.006f).Move(0, 0.10f, -0.01f))
                .Turn(8, 0, 0)
                .Move(0.185f, hip - 0.10f, 0.01f).On(Bone.Hips),
            Box(0.13f, 0.10f, 0.065f, uniform.Webbing, 0.014f).Move(0.075f, hip + 0.03f, -0.145f).On(Bone.Hips),
            Lathe(Palette.OliveDark, 7, (0.03f, -0.08f), (0.045f, -0.065f), (0.045f, 0.04f), (0.02f, 0.06f), (0.02f, 0.08f))
                .Move(-0.09f, hip + 0.01f, -0.15f).On(Bone.Hips));
    }
}

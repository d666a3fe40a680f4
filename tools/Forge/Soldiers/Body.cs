/*
 * Assembles a soldier's skinned body from lofted rings, plates and boxes, placed around the joints
 * of the resting skeleton and tied to its bones. Build joins head, torso, neck and limbs, then
 * adds coat tails, gear and, at the finest detail, eyelids. Legs and arms are modelled for the
 * left side, at negative x, and mirrored for the right. Neighbouring parts overlap to hide their
 * seams, so a changed height in one often needs a change in the next.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>Builds a soldier's body around the <see cref="Skeleton"/> at rest, in three levels of detail: 0 whole, 1 without small gear, 2 a silhouette.</summary>
public sealed class Body(Uniform uniform, int detail)
{
    private const float hip = Skeleton.HipHeight;
    /// <summary>
    /// Any detail other than 0 and 1 gets the coarsest rings. Rings of one loft share this number,
    /// so their corners match.
    /// </summary>
    private readonly int sides = detail switch { 0 => 8, 1 => 6, _ => 4 };

    /// <summary>
    /// Head and head gear are scaled together by 1.13 around a point 0.62 above the hips and
    /// lowered by 0.045: the crown at hip + 0.835 ends at about hip + 0.818. The eyelids join after
    /// this step, so their place must be given in final measures, while Head works in unscaled
    /// ones.
    /// </summary>
    public Solid Build()
    {
        // The head is a little larger than in life, so that it is easier to see from afar.
        var head = new Solid(Head(), new HeadGear(uniform, detail).Build())
            .Deform(corner => new Vector3(0, hip + 0.575f, 0.01f) + (corner - new Vector3(0, hip + 0.62f, 0.01f)) * 1.13f);
        var body = new Solid(Torso(), Neck(), Leg(), Leg().MirrorLimb(), Arm(), Arm().MirrorLimb(), head);
        if (uniform.Coat)
            body.Add(CoatTails());
        body.Add(new Gear(uniform, detail).Build());
        // All parts of a mesh need equally many blend shapes; only the eyelids ever change theirs.
        return detail > 0 ? body : body.AddShape().AddShape().Add(Eyelids.Build(uniform.Skin));
    }

    /// <summary>The right leg alone, as the player sees it when he kicks.</summary>
    public Solid BuildKickLeg() => Leg().MirrorLimb();

    /// <summary>
    /// The coarsest detail ignores the squareness asked for and takes 0.6.
    /// </summary>
    private Vector3[] Slice(float y, float width, float depth, float z = 0, float squareness = 0.15f) =>
        Ring(new Vector3(0, y, z), width, depth, sides, null, detail < 2 ? squareness : 0.6f);

    private Solid Torso()
    {
        List<Vector3[]> rings = detail < 2
            ?
            [
                Slice(hip - 0.11f, 0.20f, 0.17f), Slice(hip - 0.05f, 0.345f, 0.225f), Slice(hip + 0.04f, 0.345f, 0.225f), Slice(hip + 0.12f, 0.315f, 0.205f),
                Slice(hip + 0.25f, 0.365f, 0.235f, 0.005f), Slice(hip + 0.37f, 0.43f, 0.255f, 0.005f), Slice(hip + 0.455f, 0.40f, 0.20f, -0.01f),
                Slice(hip + 0.51f, 0.18f, 0.15f, -0.01f),
            ]
            : [Slice(hip - 0.08f, 0.32f, 0.22f), Slice(hip + 0.12f, 0.31f, 0.21f), Slice(hip + 0.37f, 0.43f, 0.25f), Slice(hip + 0.50f, 0.22f, 0.16f)];
        var torso = Loft(rings, uniform.Jacket);
        // Without a coat the colour changes at a ring: faces between hip - 0.05 and hip + 0.04
        // have their centre at hip - 0.005 and become trousers, those above stay jacket. Moving
        // these rings can shift the waistline by a whole band.
        if (!uniform.Coat)
            torso.Paint(uniform.Trousers, face => face.Center.Y < hip + 0.03f);
        return torso.Along(0.06f, Bone.Hips, Bone.Spine, Bone.Chest);
    }

    private Solid Leg()
    {
        const float x = -0.095f;
        // Cuts above 0.8 sit a little closer to the middle of the body, at -0.09025 instead of
        // -0.095.
        Vector3[] Cut(float y, float width, float depth, float z = 0) => Ring(new Vector3(x * (y > 0.8f ? 0.95f : 1), y, z), width, depth, sides, null, 0.1f);
        const float knee = Skeleton.Ankle + Skeleton.LowerLeg;
        // The finer trousers bulge over the boot, whose shaft reaches 0.27, and draw in to end
        // inside it at 0.22. The coarse ones end at 0.12, exactly at the top of the boot's box, so
        // change both together.
        var trousers = Loft(detail < 2
            ? [Cut(hip - 0.01f, 0.175f, 0.20f), Cut(hip - 0.12f, 0.185f, 0.205f), Cut(hip - 0.28f, 0.165f, 0.18f),
                Cut(knee + 0.05f, 0.14f, 0.155f, 0.005f), Cut(knee - 0.04f, 0.135f, 0.15f, 0.005f), Cut(knee - 0.13f, 0.145f, 0.16f, -0.012f),
                Cut(0.25f, 0.13f, 0.14f, -0.005f), Cut(0.22f, 0.10f, 0.11f)]
            : [Cut(hip - 0.04f, 0.19f, 0.21f), Cut(knee, 0.15f, 0.16f), Cut(0.12f, 0.12f, 0.13f)], uniform.Trousers);
        var leg = trousers.Along(0.05f, Bone.LeftUpperLeg, Bone.LeftLowerLeg);
        // A leather boot: the sole a little wider than the shaft.
        var boot = detail < 2
            ? new Solid(
                Plate(0.105f, uniform.Boots, 0.018f, (-0.085f, 0.022f), (0.205f, 0.022f), (0.21f, 0.06f), (0.15f, 0.095f), (0.075f, 0.125f),
                    (0.06f, 0.27f), (-0.065f, 0.27f), (-0.08f, 0.12f)),
                Plate(0.115f, Palette.Rubber, 0, (-0.092f, 0), (0.20f, 0), (0.218f, 0.026f), (-0.095f, 0.026f)))
            : Box(0.11f, 0.12f, 0.28f, uniform.Boots).Move(0, 0.06f, 0.05f);
        leg.Add(boot.Move(x, 0, 0).Along(0.035f, Bone.LeftLowerLeg, Bone.LeftFoot));
        if (detail == 0 && uniform.KneePads)
            leg.Add(Box(0.105f, 0.13f, 0.045f, uniform.Cover, 0.018f).Move(x, knee + 0.005f, 0.072f).Along(0.09f, Bone.LeftUpperLeg, Bone.LeftLowerLeg));
        return leg;
    }

    private Solid Arm()
    {
        var shoulder = Skeleton.Joints[(int)Bone.LeftUpperArm];
        // Cuts are measured along the straight line from shoulder to hand. The elbow and wrist
        // distances below are right only while the resting arm is straight; negative distances
        // reach past the shoulder into the torso.
        var down = (Skeleton.Joints[(int)Bone.LeftHand] - shoulder).Normalized();
        var turn = Upright(down);
        Vector3[] Cut(float along, float width, float depth) => Ring(shoulder + down * along, width, depth, sides, turn);
        const float elbow = Skeleton.UpperArm, wrist = elbow + Skeleton.LowerArm;
        var sleeve = Loft(detail < 2
            ? [Cut(-0.065f, 0.10f, 0.11f), Cut(-0.02f, 0.15f, 0.155f), Cut(0.07f, 0.14f, 0.15f), Cut(elbow - 0.05f, 0.115f, 0.12f),
                Cut(elbow + 0.04f, 0.112f, 0.12f), Cut(elbow + 0.11f, 0.11f, 0.115f), Cut(wrist - 0.03f, 0.09f, 0.095f),
                Cut(wrist - 0.025f, 0.07f, 0.07f)]
            : [Cut(-0.05f, 0.14f, 0.14f), Cut(elbow, 0.12f, 0.12f), Cut(wrist, 0.08f, 0.08f)], uniform.Jacket)
                .Along(0.045f, Bone.LeftUpperArm, Bone.LeftLowerArm);
        // The cuff is wider than the sleeve's end, 0.10 against 0.09, so it covers the place where
        // the sleeve narrows.
        if (detail == 0)
            sleeve.Add(Loft([Cut(wrist - 0.055f, 0.10f, 0.105f), Cut(wrist - 0.02f, 0.102f, 0.107f)], uniform.Cover).On(Bone.LeftLowerArm));
        return sleeve.Add(Hand(uniform.Gloves, detail));
    }

    /// <summary>The left hand, half closed as if around a grip.</summary>
    public static Solid Hand(Swatch color, int detail)
    {
        // The hand is built in the frame of its bone: the fingers along −x, the thumb's side at +z, the palm at −y.
        var hand = detail == 0
            ? new Solid(
                Box(0.085f, 0.036f, 0.082f, color, 0.010f).Move(-0.045f, 0.004f, 0),
                Box(0.060f, 0.032f, 0.078f, color, 0.010f).Turn(0, 0, 50).Move(-0.098f, -0.016f, 0),
                Box(0.034f, 0.046f, 0.074f, color, 0.010f).Move(-0.098f, -0.052f, 0),
                Box(0.066f, 0.026f, 0.026f, color, 0.007f).Turn(0, 20, 24).Move(-0.062f, -0.024f, 0.046f))
            : Box(0.115f, 0.055f, 0.08f, color).Move(-0.055f, -0.01f, 0);
        // Turning must come before moving, as the hand is built around the origin of its bone and
        // would otherwise swing away from the wrist.
        return hand.Turn(Skeleton.Rest[(int)Bone.LeftHand]).Move(Skeleton.Joints[(int)Bone.LeftHand]).On(Bone.LeftHand);
    }

    /// <summary>
    /// Reaches below the torso's top and up into the enlarged head, so that no gap shows at either
    /// end.
    /// </summary>
    private Solid Neck() => Loft([Slice(hip + 0.46f, 0.15f, 0.14f, -0.01f), Slice(hip + 0.62f, 0.125f, 0.13f, 0)], uniform.Skin)
        .Along(0.03f, Bone.Chest, Bone.Neck, Bone.Head);

    private Solid Head()
    {
        const float y = hip + 0.60f;
        if (detail == 2)
            return Box(0.16f, 0.20f, 0.18f, uniform.Skin).Move(0, y + 0.08f, 0.015f).On(Bone.Head);
        var skull = Loft(
        [
            Slice(y - 0.015f, 0.085f, 0.09f, 0.045f), Slice(y + 0.02f, 0.135f, 0.165f, 0.028f), Slice(y + 0.08f, 0.168f, 0.205f, 0.016f),
            Slice(y + 0.135f, 0.176f, 0.21f, 0.01f), Slice(y + 0.195f, 0.165f, 0.19f, 0.002f), Slice(y + 0.235f, 0.10f, 0.12f, -0.005f),
        ], uniform.Skin).On(Bone.Head);
        // Hair covers the back of the head above y + 0.04 and everything above y + 0.17. The band
        // between y + 0.135 and y + 0.195 has its centre at y + 0.165, so it is hair only at the
        // back and leaves the forehead bare.
        skull.Paint(Palette.Hair, face => face.Center.Z < -0.02f && face.Center.Y > y + 0.04f || face.Center.Y > y + 0.17f);
        if (detail > 0)
            return skull;
        var face = new Solid(
            Plate(0.032f, uniform.Skin, 0.008f, (0.10f, y + 0.115f), (0.100f, y + 0.058f), (0.142f, y + 0.062f)),
            Box(0.058f, 0.009f, 0.012f, Palette.LeatherDark).Move(0, y + 0.030f, 0.109f),
            Box(0.046f, 0.012f, 0.018f, Palette.Hair).Turn(0, 0, 6).Move(0.038f, y + 0.129f, 0.110f).WithMirror(),
            Box(0.018f, 0.05f, 0.032f, uniform.Skin, 0.006f).Move(0.090f, y + 0.095f, 0.005f).WithMirror());
        return skull.Add(face.On(Bone.Head));
    }

    /// <summary>The tails of a coat, in two halves that each follow a leg, so that they open in a run.</summary>
    private Solid CoatTails()
    {
        var left = new Solid();
        var rings = new[] { (hip + 0.07f, 0.355f, 0.24f), (hip - 0.08f, 0.43f, 0.31f), (hip - 0.26f, 0.49f, 0.38f), (hip - 0.43f, 0.52f, 0.41f) };
        var outer = rings.Select(ring => Slice(ring.Item1, ring.Item2, ring.Item3, -0.01f)).ToList();
        var skirt = Loft(outer, uniform.Jacket, closed: false);
        left.Add(skirt);
        // The skirt is an open shell, so a copy turned inside out serves as its lining.
        left.Add(skirt.Copy().TurnInsideOut().Paint(uniform.Cover));
        // The front corners of the coat are folded back: a raised knee would carry them like a tray.
        left.Remove(face => face.Center.Z > 0.05f && face.Center.Y < hip - 0.1f);
        foreach (var face in left.Faces)
            face.Weights = [.. face.Corners.Select(Hang)];
        return left;

        static BoneWeights Hang(Vector3 corner)
        {
            // The pull of the legs grows downwards: none at hip + 0.05, 0.46 at hip - 0.05, and
            // 0.92 from hip - 0.15 on. The rest stays with the hips.
            var leg = 0.92f * Math.Clamp((hip + 0.05f - corner.Y) / 0.2f, 0, 1);
            // Shares that pull between the legs: evenly at x = 0, wholly to one leg from 0.08
            // outwards.
            var right = Math.Clamp(corner.X / 0.16f + 0.5f, 0, 1);
            // The weights always add up to 1. At hip - 0.05 and x = 0.04 they are 0.54 for the
            // hips, 0.115 left and 0.345 right.
            return new BoneWeights((byte)Bone.Hips, (byte)Bone.LeftUpperLeg, (byte)Bone.RightUpperLeg, 0,
                new Vector4(1 - leg, leg * (1 - right), leg * right, 0));
        }
    }
}

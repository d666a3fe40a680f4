/*
 * Builds the skeleton enemy as one Solid, standing on the ground at height 0, with sizes in
 * metres. Build joins the bones, shades them and then adds three sets of rags, each marked with
 * its own Dress number. Every part is placed by the joints or the hip height of Skeleton and tied
 * with On to one bone, or with Along to a chain of them, so that it follows the soldier's
 * movements. Limbs are modelled for the left side only, and Pair supplies the other; within the
 * trunk and skull, WithMirror does this for single shapes.
 */
using Forge.Models;
using Forge.Soldiers;
using static Forge.Models.Shapes;

namespace Forge.Graves;

/// <summary>
/// A walking skeleton on the bones of a soldier. All of it is thicker than in life, or nobody would see it by night: the skull and the gaps
/// between the ribs tell from afar what it is. Three kinds of rags make three different men of it.
/// </summary>
public sealed class BoneMan
{
    /// <summary>
    /// Most heights of the trunk, head and rags are given from here, so they follow if the
    /// skeleton's hip moves.
    /// </summary>
    private const float hip = Skeleton.HipHeight;
    private static readonly Swatch bone = Palette.Bone, old = Palette.Ash;

    /// <summary>
    /// Makes a new Solid at each call, with all three dresses in it; whoever shows it has to pick
    /// one by the Dress of the faces.
    /// </summary>
    public Solid Build()
    {
        var body = new Solid(Pelvis(), Spine(), Ribs(), Leg().Pair(), Arm().Pair(), Skull());
        // The Piece serves only to reach Shade and is dropped again, while body goes on. This has
        // to come before the rags are added, or they would take part in the shading.
        new Piece("body", body).Shade(0.2f, 0.6f);
        // Each skeleton shows one of these dresses; none of them throws shade on the others.
        foreach (var (dress, rags) in new[] { Helmet(), Scarf(), Coat() }.Index())
            foreach (var face in rags.Faces)
            {
                // Numbers follow the order of the array above: 1 is the helmet, 2 the scarf, 3 the
                // coat. A new dress belongs at the end, or the others change their numbers.
                face.Dress = dress + 1;
                body.Faces.Add(face);
            }
        return body;
    }

    /// <summary>A long bone, thick at both ends.</summary>
    private static Solid Long(Vector3 from, Vector3 to, float thickness, Swatch? color = null) => Pipe(
        [from, Vector3.Lerp(from, to, 0.14f), Vector3.Lerp(from, to, 0.5f), Vector3.Lerp(from, to, 0.86f), to],
        t => thickness * (t is < 0.1f or > 0.9f ? 1.35f : t is > 0.4f and < 0.6f ? 0.72f : 0.95f), color ?? bone, 5);

    /// <summary>
    /// The number of the Bone is the index into Joints, so both have to keep the same order.
    /// </summary>
    private static Vector3 Joint(Bone joint) => Skeleton.Joints[(int)joint];

    private static Solid Pelvis() => new Solid(
        Box(0.10f, 0.15f, 0.09f, old, 0.02f).Move(0, hip + 0.01f, -0.05f),
        Plate(0.05f, bone, 0.012f, (-0.08f, 0.10f), (0.03f, 0.12f), (0.09f, 0.04f), (0.08f, -0.05f), (0.02f, -0.08f), (-0.06f, -0.02f)).Turn(0, 24, -24).Move(0.095f, hip, 0).WithMirror(),
        Rod(new(-0.07f, hip - 0.055f, 0.055f), new(0.07f, hip - 0.055f, 0.055f), 0.045f, bone, 5)).On(Bone.Hips);

    private static Solid Spine()
    {
        var spine = new Solid();
        // Eight vertebrae, 0.058 apart and 0.042 high, so a gap of 0.016 shows between them.
        // Numbers 3 to 5 sit 0.02 further back, which bends the spine, and each has a spike behind
        // it.
        for (var i = 0; i < 8; i++)
            spine.Add(Box(0.075f, 0.042f, 0.075f, i % 2 == 0 ? bone : old, 0.012f).Move(0, hip + 0.10f + i * 0.058f, -0.045f + (i is > 2 and < 6 ? -0.02f : 0)),
                Box(0.018f, 0.03f, 0.05f, old).Turn(-25, 0, 0).Move(0, hip + 0.095f + i * 0.058f, -0.10f));
        // Spread over four bones, as the column has to bend where a single bone would keep it
        // stiff.
        return spine.Along(0.04f, Bone.Hips, Bone.Spine, Bone.Chest, Bone.Neck);
    }

    private static Solid Ribs()
    {
        var ribs = new Solid(Box(0.05f, 0.19f, 0.022f, bone, 0.008f).Turn(-8, 0, 0).Move(0, hip + 0.355f, 0.105f));
        for (var i = 0; i < 5; i++)
        {
            // The ribs go down in steps of 0.062, and the sine makes the cage bulge: half its
            // width is about 0.151 for the first, 0.170 for the third and 0.143 for the last.
            var (y, wide) = (hip + 0.43f - i * 0.062f, 0.125f + 0.045f * MathF.Sin((i + 1.2f) / 6 * MathF.PI));
            var arc = new List<Vector3>();
            // The lowest ribs do not reach round to the front.
            for (var step = 0; step <= (i < 4 ? 6 : 4); step++)
            {
                // Half a circle from the back (step 0, z -0.075) past the side (step 3) to the
                // breastbone (step 6, z 0.115), while the rib sinks by 0.045. The last rib ends at
                // step 4, at 120 degrees. Dividing by 6 there too keeps its curve like the others.
                var (sin, cos) = MathF.SinCos(step / 6f * MathF.PI);
                arc.Add(new(-wide * sin - 0.02f, y - 0.045f * step / 6, -0.075f * cos + 0.02f - 0.02f * cos));
            }
            ribs.Add(Pipe(arc, _ => 0.03f, bone, 4).WithMirror());
        }
        // Collar bones from the breastbone to the shoulders, then the shoulder blades on the back.
        ribs.Add(Long(new(-0.03f, hip + 0.455f, 0.085f), new(-0.185f, hip + 0.475f, -0.005f), 0.032f).WithMirror(),
            Plate(0.022f, old, 0.006f, (0, 0.07f), (0.05f, 0.05f), (0, -0.09f), (-0.05f, 0.04f)).Turn(0, 70, 0).Move(-0.10f, hip + 0.36f, -0.125f).WithMirror());
        return ribs.On(Bone.Chest);
    }

    private static Solid Leg()
    {
        var (top, knee, ankle) = (Joint(Bone.LeftUpperLeg), Joint(Bone.LeftLowerLeg), Joint(Bone.LeftFoot));
        // The heights in the foot count from the ground, not from the ankle; that is why it is
        // later moved by ankle.X alone.
        var foot = new Solid(Box(0.05f, 0.055f, 0.07f, bone, 0.012f).Move(0, 0.04f, -0.03f), Box(0.062f, 0.035f, 0.09f, old, 0.01f).Turn(10, 0, 0).Move(0, 0.045f, 0.045f));
        for (var toe = -1; toe <= 1; toe++)
            foot.Add(Box(0.02f, 0.02f, 0.085f, bone, 0.005f).Turn(0, toe * 7, 0).Move(toe * 0.026f, 0.018f, 0.125f));
        // The thigh ends 0.03 above the knee and the shin starts 0.02 below it. The kneecap, 0.06
        // high, covers this gap from the front and moves with the lower leg.
        return new Solid(
            Long(top, knee + new Vector3(0, 0.03f, 0), 0.062f).On(Bone.LeftUpperLeg),
            Box(0.055f, 0.06f, 0.03f, old, 0.014f).Move(knee + new Vector3(0, 0, 0.048f)).On(Bone.LeftLowerLeg),
            Long(knee - new Vector3(0, 0.02f, 0), ankle, 0.05f).On(Bone.LeftLowerLeg),
            Long(knee + new Vector3(-0.032f, -0.05f, -0.015f), ankle + new Vector3(-0.028f, 0.01f, 0), 0.024f, old).On(Bone.LeftLowerLeg),
            foot.Move(ankle.X, 0, 0).On(Bone.LeftFoot));
    }

    private static Solid Arm()
    {
        var (shoulder, elbow, wrist) = (Joint(Bone.LeftUpperArm), Joint(Bone.LeftLowerArm), Joint(Bone.LeftHand));
        // Sets the two bones of the forearm 0.018 to either side of its middle line, so that a gap
        // shows between them.
        var beside = new Vector3(0, 0, 0.018f);
        // Along −x the fingers, +z the thumb's side, −y the palm.
        var hand = new Solid(Box(0.07f, 0.026f, 0.065f, old, 0.008f).Move(-0.04f, 0.004f, 0), Box(0.06f, 0.02f, 0.02f, bone, 0.005f).Turn(0, 20, 24).Move(-0.062f, -0.024f, 0.046f));
        // Runs over -1.5, -0.5, 0.5 and 1.5: four fingers, 0.02 apart and even about the middle of
        // the hand. Each has a slanted part and a tip that hangs down.
        for (var finger = -1.5f; finger < 2; finger++)
            hand.Add(Box(0.055f, 0.018f, 0.015f, bone, 0.004f).Turn(0, 0, 50).Move(-0.094f, -0.014f, finger * 0.02f), Box(0.018f, 0.05f, 0.015f, bone, 0.004f).Move(-0.104f, -0.055f, finger * 0.02f));
        // The hand is made with its wrist at the origin, so it has to be turned into its rest pose
        // before it moves to the wrist; the other way round it would swing away from the arm.
        return new Solid(Long(shoulder, elbow, 0.048f).On(Bone.LeftUpperArm), Long(elbow + beside, wrist + beside, 0.032f).On(Bone.LeftLowerArm), Long(elbow - beside, wrist - beside, 0.028f, old).On(Bone.LeftLowerArm),
            hand.Turn(Skeleton.Rest[(int)Bone.LeftHand]).Move(wrist).On(Bone.LeftHand));
    }

    private static Solid Skull()
    {
        Vector3[] Slice(float y, float width, float depth, float z) => Ring(new Vector3(0, y, z), width, depth, 8, null, 0.2f);
        // Slices from the base to the crown make the skull, and the face is set on its front. The
        // glowing eyes reach z 0.124, just past the black sockets at 0.119, or they would be
        // hidden.
        var skull = new Solid(
            Loft([Slice(0.055f, 0.12f, 0.13f, -0.012f), Slice(0.09f, 0.165f, 0.19f, 0.004f), Slice(0.15f, 0.20f, 0.235f, -0.004f), Slice(0.205f, 0.19f, 0.22f, -0.012f), Slice(0.25f, 0.12f, 0.14f, -0.015f)], bone),
            Box(0.125f, 0.055f, 0.05f, bone, 0.014f).Move(0, 0.05f, 0.085f),
            Box(0.10f, 0.022f, 0.012f, Palette.White).Move(0, 0.022f, 0.104f),
            Box(0.022f, 0.042f, 0.03f, Palette.Black, 0.006f).Move(0, 0.085f, 0.108f),
            Box(0.066f, 0.064f, 0.03f, Palette.Black, 0.016f).Turn(0, 0, -8).Move(0.047f, 0.128f, 0.104f).WithMirror(),
            Box(0.024f, 0.024f, 0.012f, Palette.White, 0.006f).Material("ember").Move(0.045f, 0.126f, 0.118f).WithMirror(),
            Box(0.068f, 0.016f, 0.03f, bone, 0.006f).Turn(0, 0, 14).Move(0.047f, 0.166f, 0.110f).WithMirror(),
            Box(0.03f, 0.035f, 0.05f, bone, 0.01f).Move(0.082f, 0.085f, 0.07f).WithMirror());
        // The jaw is tied to the head together with the skull, so it does not open by itself.
        var jaw = new Solid(Box(0.10f, 0.03f, 0.035f, bone, 0.01f).Move(0, -0.028f, 0.088f), Box(0.08f, 0.018f, 0.012f, Palette.White).Move(0, -0.006f, 0.098f),
            Box(0.02f, 0.036f, 0.10f, bone, 0.006f).Turn(-14, 0, 0).Move(0.062f, -0.008f, 0.04f).WithMirror(), Box(0.02f, 0.07f, 0.032f, old, 0.006f).Move(0.066f, 0.035f, 0).WithMirror());
        // Scaled before it is moved, or the height above the ground would grow as well. Helmet
        // uses the same hip + 0.575, so change both together.
        return skull.Add(jaw).Scale(1.12f, 1.12f, 1.12f).Move(0, hip + 0.575f, 0.005f).On(Bone.Head);
    }

    /// <summary>A rusty helmet of an old war, crooked on the skull.</summary>
    private static Solid Helmet() => Lathe(Palette.Rust, 9, (0.185f, 0.16f), (0.175f, 0.185f), (0.137f, 0.20f), (0.128f, 0.26f), (0.075f, 0.31f), (0.02f, 0.32f))
        .Scale(1, 1, 1.12f).Turn(-6, 0, 7).Move(0.008f, hip + 0.575f, -0.012f).On(Bone.Head);

    /// <summary>
    /// The loop round the neck and the hanging end are tied to different bones before they are
    /// joined, so the end lies on the chest when the head turns.
    /// </summary>
    private static Solid Scarf() => new Solid(Lathe(Palette.RedDusk, 8, (0.085f, -0.05f), (0.115f, -0.02f), (0.10f, 0.035f)).Move(0, hip + 0.50f, 0).On(Bone.Neck),
        Plate(0.09f, Palette.RedDusk, 0, (0.10f, 0.50f), (0.125f, 0.50f), (0.15f, 0.24f), (0.135f, 0.20f), (0.12f, 0.27f)).Move(0.04f, hip - 0.01f, 0).On(Bone.Chest));

    /// <summary>A torn coat, of which half is left.</summary>
    private static Solid Coat()
    {
        Vector3[] Slice(float y, float width, float depth) => Ring(new Vector3(0, y, 0), width, depth, 8, null, 0.3f);
        // Left open at top and bottom, for the body passes through.
        var cloth = Loft([Slice(hip + 0.48f, 0.37f, 0.27f), Slice(hip + 0.32f, 0.44f, 0.33f), Slice(hip + 0.12f, 0.40f, 0.30f), Slice(hip - 0.06f, 0.46f, 0.36f)], Palette.BlueDusk, closed: false);
        // The coat is open in front, and its lower left side is gone.
        cloth.Remove(face => face.Center.Z > 0.06f && MathF.Abs(face.Center.X) < 0.13f || face.Center.X < -0.1f && face.Center.Y < hip + 0.2f);
        // The copy, turned inside out, is the lining that shows through the openings. It is taken
        // after the faces are removed, so it has the same holes as the cloth.
        return cloth.Add(cloth.Copy().TurnInsideOut().Paint(Palette.Slate)).Along(0.08f, Bone.Hips, Bone.Spine, Bone.Chest);
    }
}

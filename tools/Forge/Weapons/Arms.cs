using Forge.Models;
using Forge.Soldiers;
using static Forge.Models.Shapes;

namespace Forge.Weapons;

/// <summary>
/// The arms that a player sees before him. They are a little longer than in life, hang at shoulders below the eye, and have the same bones
/// in every weapon's file, so that each side's sleeves fit all weapons.
/// </summary>
public static class Arms
{
    public const float Upper = 0.35f, Lower = 0.33f;
    public static readonly string[] Bones = ["LeftUpperArm", "LeftLowerArm", "LeftHand", "RightUpperArm", "RightLowerArm", "RightHand"];
    public static readonly Vector3 LeftShoulder = new(-0.16f, -0.34f, 0.12f), RightShoulder = new(0.24f, -0.33f, 0);

    /// <summary>At rest both arms point straight ahead, thumbs up.</summary>
    private static readonly Quaternion rest = Skeleton.Frame(Vector3.UnitZ, Vector3.UnitY);

    public static IReadOnlyList<(string, Matrix4x4)> BindPose => [.. Bones.Select((bone, i) => (bone, Place(i)))];

    public static IEnumerable<Piece> CreateNodes()
    {
        foreach (var first in new[] { 0, 3 })
            yield return new Piece(Bones[first]) { Position = first == 0 ? LeftShoulder : RightShoulder, Rotation = rest }
                .With(new Piece(Bones[first + 1]) { Position = new(-Upper, 0, 0) }.With(new Piece(Bones[first + 2]) { Position = new(-Lower, 0, 0) }));
    }

    public static Solid Build(Uniform uniform) => new(Side(uniform, 0), Side(uniform, 3));

    private static Matrix4x4 Place(int bone) =>
        Matrix4x4.CreateFromQuaternion(rest) * Matrix4x4.CreateTranslation((bone < 3 ? LeftShoulder : RightShoulder) + Vector3.UnitZ * (bone % 3) switch { 0 => 0,
            1 => Upper, _ => Upper + Lower });

    private static Solid Side(Uniform uniform, int first)
    {
        const float wrist = Upper + Lower;
        var turn = Upright(Vector3.UnitZ);
        Vector3[] Cut(float z, float width, float height) => Ring(new(0, 0, z), width, height, 10, turn);
        var sleeve = Loft([Cut(-0.12f, 0.15f, 0.16f), Cut(0.08f, 0.14f, 0.15f), Cut(Upper - 0.05f, 0.112f, 0.118f),
            Cut(Upper + 0.03f, 0.110f, 0.116f), Cut(Upper + 0.10f, 0.112f, 0.114f), Cut(wrist - 0.085f, 0.088f, 0.092f),
            Cut(wrist - 0.08f, 0.07f, 0.072f)],
            uniform.Jacket);
        var cuff = Loft([Cut(wrist - 0.125f, 0.100f, 0.104f), Cut(wrist - 0.082f, 0.098f, 0.102f)], uniform.Cover);
        var arm = new Solid(Weigh(sleeve, first), Weigh(cuff, first + 1, rigid: true),
            Weigh(Loft([Cut(wrist - 0.10f, 0.062f, 0.056f), Cut(wrist + 0.005f, 0.066f, 0.054f)], uniform.Skin), first + 1, rigid: true));
        // The hand is built in the frame of the left hand's bone: −x the fingers, −y the palm, +z the thumb.
        var hand = Hand(uniform).Turn(rest).Move(0, 0, wrist);
        arm.Add(Weigh(first == 0 ? hand : hand.Flip(), first + 2, rigid: true));
        return arm.Move(first == 0 ? LeftShoulder : RightShoulder);
    }

    private static Solid Hand(Uniform uniform)
    {
        var glove = uniform.Gloves;
        var hand = new Solid(
            Loft([Ring(new(0.004f, 0, 0), 0.052f, 0.066f, 8, Upright(-Vector3.UnitX)),
                Ring(new(-0.035f, 0, 0), 0.040f, 0.086f, 8, Upright(-Vector3.UnitX)),
                Ring(new(-0.085f, 0, 0), 0.036f, 0.088f, 8, Upright(-Vector3.UnitX))],
                glove),
            Box(0.05f, 0.010f, 0.074f, uniform.Cover, 0.004f).Move(-0.058f, 0.020f, 0));
        for (var finger = 0; finger < 4; finger++)
        {
            var z = 0.031f - finger * 0.0205f;
            var length = finger is 1 or 2 ? 1.08f : finger == 0 ? 1 : 0.86f;
            Vector3 root = new(-0.083f, 0.002f, z), middle = root + new Vector3(-0.030f, -0.016f, 0) * length,
            tip = middle + new Vector3(-0.004f, -0.032f, 0) * length, end = tip + new Vector3(0.022f, -0.012f, 0) * length;
            hand.Add(Rod(root, middle, 0.0225f, glove, 5, 0.021f), Rod(middle, tip, 0.021f, glove, 5, 0.019f), Rod(tip, end, 0.019f, glove, 5, 0.014f));
        }
        Vector3 ball = new(-0.022f, -0.010f, 0.038f), knuckle = new(-0.056f, -0.024f, 0.054f), nail = new(-0.088f, -0.034f, 0.046f);
        return hand.Add(Rod(ball, knuckle, 0.030f, glove, 6, 0.024f), Rod(knuckle, nail, 0.024f, glove, 6, 0.017f));
    }

    /// <summary>Binds a shape to the bones so that it bends softly at the elbow, unless it belongs to one bone alone.</summary>
    private static Solid Weigh(Solid solid, int bone, bool rigid = false)
    {
        foreach (var face in solid.Faces)
            face.Weights = [.. face.Corners.Select(corner =>
            {
                var beyond = rigid ? 0 : Math.Clamp((corner.Z - Upper) / 0.1f + 0.5f, 0, 1);
                return new BoneWeights((byte)bone, (byte)(rigid ? bone : bone + 1), 0, 0, new Vector4(1 - beyond, beyond, 0, 0));
            })];
        return solid;
    }
}

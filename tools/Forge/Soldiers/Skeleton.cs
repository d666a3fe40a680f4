using Forge.Models;

namespace Forge.Soldiers;

/// <summary>The bones of a soldier, in the order of the file. "Weapon" is no body part but the place in the right hand that holds the grip.</summary>
public enum Bone
{
    Hips, Spine, Chest, Neck, Head,
    LeftShoulder, LeftUpperArm, LeftLowerArm, LeftHand,
    RightShoulder, RightUpperArm, RightLowerArm, RightHand, Weapon,
    LeftUpperLeg, LeftLowerLeg, LeftFoot,
    RightUpperLeg, RightLowerLeg, RightFoot,
}

/// <summary>
/// The body at rest: upright, with the arms half spread. Each bone's −x runs along the limb and z points ahead, as ragdolls and hit boxes
/// expect it. The animated body and the ragdoll are both made from this one.
/// </summary>
public static class Skeleton
{
    public const int Count = 20;
    public const float UpperArm = 0.285f, LowerArm = 0.265f, UpperLeg = 0.43f, LowerLeg = 0.42f, Ankle = 0.09f;
    /// <summary>Places on the sole that a foot rolls over, in metres ahead of the ankle.</summary>
    public const float Heel = -0.06f, Ball = 0.14f;
    public const float HipHeight = Ankle + LowerLeg + UpperLeg + 0.02f;

    public static readonly Bone[] Parents =
    [
        (Bone)(-1), Bone.Hips, Bone.Spine, Bone.Chest, Bone.Neck,
        Bone.Chest, Bone.LeftShoulder, Bone.LeftUpperArm, Bone.LeftLowerArm,
        Bone.Chest, Bone.RightShoulder, Bone.RightUpperArm, Bone.RightLowerArm, Bone.RightHand,
        Bone.Hips, Bone.LeftUpperLeg, Bone.LeftLowerLeg,
        Bone.Hips, Bone.RightUpperLeg, Bone.RightLowerLeg,
    ];

    /// <summary>Joints of the body at rest, in the model.</summary>
    public static readonly Vector3[] Joints = new Vector3[Count];
    /// <summary>Rotations of the bones at rest, in the model.</summary>
    public static readonly Quaternion[] Rest = new Quaternion[Count];
    /// <summary>Each joint as seen from its parent.</summary>
    public static readonly Vector3[] Offsets = new Vector3[Count];

    /// <summary>The grip of a weapon as seen from the hand: the palm closes around it, the muzzle points ahead.</summary>
    public static readonly Vector3 GripInHand = new(-0.085f, 0, 0.02f);

    static Skeleton()
    {
        Set(Bone.Hips, new(0, HipHeight, 0), Vector3.UnitY);
        Set(Bone.Spine, new(0, HipHeight + 0.11f, -0.005f), Vector3.UnitY);
        Set(Bone.Chest, new(0, HipHeight + 0.28f, 0), Vector3.UnitY);
        Set(Bone.Neck, new(0, HipHeight + 0.50f, -0.01f), Vector3.UnitY);
        Set(Bone.Head, new(0, HipHeight + 0.57f, 0.005f), Vector3.UnitY);
        foreach (var side in new[] { -1, 1 })
        {
            var arm = side < 0 ? Bone.LeftShoulder : Bone.RightShoulder;
            var shoulder = new Vector3(0.19f * side, HipHeight + 0.455f, -0.01f);
            var down = Vector3.Normalize(new Vector3(0.62f * side, -0.78f, 0));
            Set(arm, new(0.04f * side, HipHeight + 0.445f, 0), new Vector3(side, 0.06f, 0));
            Set(arm + 1, shoulder, down);
            Set(arm + 2, shoulder + down * UpperArm, down);
            Set(arm + 3, shoulder + down * (UpperArm + LowerArm), down);
            var leg = side < 0 ? Bone.LeftUpperLeg : Bone.RightUpperLeg;
            Set(leg, new(0.095f * side, HipHeight - 0.02f, 0), -Vector3.UnitY);
            Set(leg + 1, new(0.095f * side, Ankle + LowerLeg, 0), -Vector3.UnitY);
            Set(leg + 2, new(0.095f * side, Ankle, 0), -Vector3.UnitY);
        }
        var hand = (int)Bone.RightHand;
        Joints[(int)Bone.Weapon] = Joints[hand] + Vector3.Transform(GripInHand, Rest[hand]);
        Rest[(int)Bone.Weapon] = Rest[hand] * WeaponInHand;
        for (var i = 0; i < Count; i++)
            Offsets[i] = i == 0 ? Joints[0] : Vector3.Transform(Joints[i] - Joints[(int)Parents[i]], Quaternion.Inverse(Rest[(int)Parents[i]]));
    }

    /// <summary>How a weapon lies in the right hand: its muzzle points where the fingers do, and its top is on the thumb's side.</summary>
    public static readonly Quaternion WeaponInHand = FrameOf(Vector3.UnitZ, -Vector3.UnitX);

    /// <summary>
    /// How the left hand holds a weapon from below, fingers across: its rotation seen from the weapon, and the held point seen from the
    /// hand.
    /// </summary>
    public static readonly Quaternion LeftHandUnder = Frame(new Vector3(0.55f, 0.12f, 0.83f), new Vector3(-0.83f, 0.1f, 0.55f));
    public static readonly Vector3 HoldInLeftHand = new(-0.075f, -0.035f, 0);

    /// <summary>The rotation of a bone that runs along a direction, with its front turned to another one.</summary>
    public static Quaternion Frame(Vector3 along, Vector3 front)
    {
        var x = -along.Normalized();
        var z = (front - x * Vector3.Dot(front, x)).Normalized();
        if (z == Vector3.Zero)
            z = Vector3.Cross(x, MathF.Abs(x.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX).Normalized();
        return Basis(x, Vector3.Cross(z, x), z);
    }

    /// <summary>The rotation whose y axis is <paramref name="up"/> and whose z axis is <paramref name="ahead"/>.</summary>
    private static Quaternion FrameOf(Vector3 up, Vector3 ahead) => Basis(Vector3.Cross(up, ahead), up, ahead);

    private static Quaternion Basis(Vector3 x, Vector3 y, Vector3 z) => Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(
        new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));

    public static Quaternion RestAgainstParent(int bone) =>
        bone == 0 ? Rest[0] : Quaternion.Normalize(Quaternion.Inverse(Rest[(int)Parents[bone]]) * Rest[bone]);

    public static Matrix4x4 Place(Bone bone) => Matrix4x4.CreateFromQuaternion(Rest[(int)bone]) * Matrix4x4.CreateTranslation(Joints[(int)bone]);

    public static IReadOnlyList<(string, Matrix4x4)> BindPose => [.. Enum.GetValues<Bone>().Select(bone => (bone.ToString(), Place(bone)))];

    /// <summary>The bones as nodes of a model.</summary>
    public static Piece CreateNodes()
    {
        var nodes = Enum.GetValues<Bone>().Select(bone => new Piece(bone.ToString())).ToArray();
        for (var i = 0; i < Count; i++)
        {
            nodes[i].Position = Offsets[i];
            nodes[i].Rotation = RestAgainstParent(i);
            if (i > 0)
                nodes[(int)Parents[i]].With(nodes[i]);
        }
        return nodes[0];
    }

    /// <summary>
    /// Adds boxes around the limbs, in the bones' own space: bullets meet them on the animated body, the ground meets them on the ragdoll.
    /// A bone without a box is covered by that of its neighbour.
    /// </summary>
    public static Piece AddColliders(Piece skeleton)
    {
        foreach (var piece in skeleton.All.ToArray())
        {
            var (length, height, depth) = Enum.Parse<Bone>(piece.Name) switch
            {
                Bone.Hips => (0.40f, 0.33f, 0.24f),
                Bone.Chest => (0.25f, 0.42f, 0.27f),
                Bone.Head => (0.34f, 0.21f, 0.25f),
                Bone.LeftUpperArm or Bone.RightUpperArm => (UpperArm, 0.14f, 0.14f),
                Bone.LeftLowerArm or Bone.RightLowerArm => (LowerArm + 0.09f, 0.11f, 0.11f),
                Bone.LeftUpperLeg or Bone.RightUpperLeg => (UpperLeg, 0.17f, 0.19f),
                Bone.LeftLowerLeg or Bone.RightLowerLeg => (LowerLeg + Ankle, 0.13f, 0.17f),
                _ => (0, 0, 0),
            };
            // The hips' box reaches below their joint, and the head's down to the collar: no shot may slip between two boxes.
            var before = piece.Name switch { nameof(Bone.Hips) => 0.08f, nameof(Bone.Head) => 0.05f, _ => 0 };
            if (length > 0)
                piece.WithBox(new Vector3(before - length / 2, 0, 0), new Vector3(length, height, depth));
        }
        return skeleton;
    }

    private static void Set(Bone bone, Vector3 joint, Vector3 along)
    {
        Joints[(int)bone] = joint;
        Rest[(int)bone] = Frame(along, Vector3.UnitZ);
    }
}

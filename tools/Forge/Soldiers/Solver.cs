namespace Forge.Soldiers;

/// <summary>Finds the rotation of each bone for a <see cref="Posture"/>: arms and legs reach for their goals, the spine bends as a whole.</summary>
public sealed class Solver
{
    private readonly Vector3[] joints = new Vector3[Skeleton.Count];
    private readonly Quaternion[] turns = new Quaternion[Skeleton.Count];

    /// <summary>Rotations of the bones, seen from their parents.</summary>
    public readonly Quaternion[] Local = new Quaternion[Skeleton.Count];

    /// <summary>Place of a joint in the model after <see cref="Solve"/>.</summary>
    public Vector3 Joint(Bone bone) => joints[(int)bone];
    public Quaternion Turn(Bone bone) => turns[(int)bone];

    public void Solve(in Posture posture)
    {
        joints[0] = posture.Hips;
        var hips = Maths.FromAngles(posture.HipsTurn);
        var chest = hips * Maths.FromAngles(posture.Chest);
        Put(Bone.Hips, hips);
        Put(Bone.Spine, Quaternion.Slerp(hips, chest, 0.45f));
        Put(Bone.Chest, chest);
        var head = Maths.FromAngles(posture.Head);
        Put(Bone.Neck, Quaternion.Slerp(chest, head, 0.4f));
        Put(Bone.Head, head);

        var chestJoint = joints[(int)Bone.Chest];
        var frame = Quaternion.Slerp(chest, Quaternion.Identity, Math.Clamp(posture.Level, 0, 1));
        Vector3 FromChest(Vector3 point) => chestJoint + Vector3.Transform(point, frame);

        // The weapon decides where the right hand is, unless that is free.
        var weapon = Quaternion.Normalize(frame * Maths.FromAngles(posture.WeaponTurn));
        var grip = FromChest(posture.Weapon);
        var holding = Quaternion.Normalize(weapon * Quaternion.Inverse(Skeleton.WeaponInHand));
        var rightGoal = Vector3.Lerp(grip - Vector3.Transform(Skeleton.GripInHand, holding), FromChest(posture.RightHand), posture.RightFree);
        Reach(Bone.RightShoulder, rightGoal, Vector3.Transform(posture.RightElbow, frame), chest, posture.Shrug);
        var rightHand = Quaternion.Slerp(holding, Quaternion.Normalize(turns[(int)Bone.RightLowerArm] * Maths.FromAngles(posture.RightWrist)),
            posture.RightFree);
        Set(Bone.RightHand, rightHand);
        Set(Bone.Weapon, Quaternion.Normalize(rightHand * Skeleton.WeaponInHand));

        // The left hand lies on the weapon as it is now, from below, with the fingers across.
        var held = turns[(int)Bone.Weapon];
        var support = joints[(int)Bone.Weapon] + Vector3.Transform(posture.Support, held);
        var under = Quaternion.Normalize(held * Skeleton.LeftHandUnder);
        var leftGoal = Vector3.Lerp(support - Vector3.Transform(Skeleton.HoldInLeftHand, under), FromChest(posture.LeftHand), posture.LeftFree);
        Reach(Bone.LeftShoulder, leftGoal, Vector3.Transform(posture.LeftElbow, frame), chest, posture.Shrug);
        Set(Bone.LeftHand,
            Quaternion.Slerp(under, Quaternion.Normalize(turns[(int)Bone.LeftLowerArm] * Maths.FromAngles(posture.LeftWrist)), posture.LeftFree));

        Step(Bone.LeftUpperLeg, posture.LeftFoot, posture.LeftKnee, posture.LeftFootTurn, hips);
        Step(Bone.RightUpperLeg, posture.RightFoot, posture.RightKnee, posture.RightFootTurn, hips);

        SetLocal();
    }

    /// <summary>Turns all above the hips up or down, as the game does when the soldier looks somewhere.</summary>
    public void Look(float pitch)
    {
        turns[(int)Bone.Spine] = Maths.FromAngles(pitch * 0.45f, 0, 0) * turns[(int)Bone.Spine];
        for (var bone = Bone.Chest; bone <= Bone.Weapon; bone++)
            turns[(int)bone] = Maths.FromAngles(pitch, 0, 0) * turns[(int)bone];
        SetLocal();
    }

    private void SetLocal()
    {
        for (var i = 0; i < Skeleton.Count; i++)
        {
            var local = i == 0 ? turns[0] : Quaternion.Normalize(Quaternion.Inverse(turns[(int)Skeleton.Parents[i]]) * turns[i]);
            // Of the two numbers for the same rotation, the one nearer to the last key is taken, or the blend between them would go the
            // long way round.
            Local[i] = Quaternion.Dot(local, Local[i]) < 0 ? -local : local;
        }
    }

    /// <summary>Sets a bone to a turn against the pose at rest.</summary>
    private void Put(Bone bone, Quaternion turn) => Set(bone, Quaternion.Normalize(turn * Skeleton.Rest[(int)bone]));

    private void Set(Bone bone, Quaternion turn)
    {
        var i = (int)bone;
        turns[i] = turn;
        if (i > 0)
            joints[i] = joints[(int)Skeleton.Parents[i]] + Vector3.Transform(Skeleton.Offsets[i], turns[(int)Skeleton.Parents[i]]);
    }

    /// <summary>Turns shoulder, upper and lower arm so that the hand reaches its goal.</summary>
    private void Reach(Bone shoulder, Vector3 goal, Vector3 elbow, Quaternion chest, float shrug)
    {
        var rest = Vector3.Transform(Vector3.Transform(-Vector3.UnitX, Skeleton.Rest[(int)shoulder]), chest);
        var root = joints[(int)Bone.Chest] + Vector3.Transform(Skeleton.Offsets[(int)shoulder], turns[(int)Bone.Chest]);
        // The collar bone follows the arm a little.
        var way = (goal - root).Normalized();
        var collar = (rest + way * 0.22f + Vector3.Transform(Vector3.UnitY, chest) * (shrug * 6)).Normalized();
        Set(shoulder, Skeleton.Frame(collar, Vector3.Transform(Vector3.UnitZ, chest)));
        Set(shoulder + 1, turns[(int)shoulder]);
        Bend(shoulder + 1, goal, elbow, Skeleton.UpperArm, Skeleton.LowerArm, 1);
        Set(shoulder + 3, turns[(int)shoulder + 2]);
    }

    private void Step(Bone leg, Vector3 ankle, Vector3 knee, Vector3 footTurn, Quaternion hips)
    {
        Set(leg, Quaternion.Normalize(hips * Skeleton.Rest[(int)leg]));
        Bend(leg, ankle, knee, Skeleton.UpperLeg, Skeleton.LowerLeg, -1);
        Put(leg + 2, Maths.FromAngles(footTurn));
    }

    private void Bend(Bone upper, Vector3 goal, Vector3 pole, float first, float second, float side)
    {
        var (above, below) = Bend(joints[(int)upper], goal, pole, first, second, side);
        Set(upper, above);
        Set(upper + 1, below);
        Set(upper + 2, below);
    }

    /// <summary>
    /// The turns of two bones that bring their end to the goal, with the joint between them pointing towards <paramref name="pole"/>.
    /// </summary>
    /// <param name="side">1 for arms, −1 for legs: which way the joint opens.</param>
    public static (Quaternion Upper, Quaternion Lower) Bend(Vector3 root, Vector3 goal, Vector3 pole, float first, float second, float side)
    {
        var way = goal - root;
        // A limb is never quite straight: a locked joint would snap when it opens again.
        var distance = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.02f, (first + second) * 0.998f);
        way = way.Normalized();
        pole = (pole - way * Vector3.Dot(pole, way)).Normalized();
        var along = (first * first - second * second + distance * distance) / (2 * distance);
        var aside = MathF.Sqrt(MathF.Max(first * first - along * along, 0));
        var middle = way * along + pole * aside;
        var hinge = Vector3.Cross(pole, way) * side;
        return (Hinged(middle, hinge), Hinged(way * distance - middle, hinge));
    }

    /// <summary>The rotation of a bone with −x along the limb and y along the hinge.</summary>
    private static Quaternion Hinged(Vector3 along, Vector3 hinge) => Skeleton.Frame(along, Vector3.Cross(-along, hinge));
}

using static Engine.PackedClip;

namespace Engine;

/// <summary>Adjusts the animated pose: turns the body to where it looks, and places hands and feet where they hold on or stand.</summary>
public sealed partial class Animator
{
    private readonly Goal[] goals = new Goal[4];
    private readonly bool[] isOnSlope = new bool[4];
    private readonly List<(int Node, Quaternion Turn)> ownTurns = [];
    private Vector3 lookAt, lookDirection;
    private float lookWeight, lookBody, lookHead = 1, lookClamp = 0.5f;

    private struct Goal
    {
        public Vector3 Place, Hint;
        public Quaternion Turn;
        public float PlaceWeight, TurnWeight, HintWeight;
        public Vector3 LocalPlace, LocalHint;
        public Quaternion LocalTurn;
    }

    /// <summary>
    /// The slope under the body, on which its feet are placed: how many metres the ground rises for each metre to the right, and for each
    /// metre ahead.
    /// </summary>
    [State]
    public Vector2 Slope { get; set; }

    /// <summary>
    /// Raised in each frame before the bones are placed, so that listeners can say where the body looks and what it holds. This happens for
    /// all bodies at once, on several threads: a listener may read the scene, but change nothing except this body's goals.
    /// </summary>
    public event Action? GoalsWanted;

    public void SetLookAtPosition(Vector3 place) => lookAt = place;

    /// <summary>Sets how far the body turns towards the point it looks at.</summary>
    /// <param name="body">How much of the turn the chest makes, with arms and weapon, 0 to 1.</param>
    /// <param name="head">How much of the rest the head makes, 0 to 1.</param>
    /// <param name="clamp">Limit for the turn: 0 for none, 1 allows no turn at all.</param>
    public void SetLookAtWeight(float weight, float body = 0, float head = 1, float eyes = 0, float clamp = 0.5f) =>
        (lookWeight, lookBody, lookHead, lookClamp) = (Math.Clamp(weight, 0, 1), Math.Clamp(body, 0, 1), Math.Clamp(head, 0, 1), Math.Clamp(clamp, 0, 1));

    public Vector3 GetIkPosition(LimbGoal limb) => goals[(int)limb].Place;
    public void SetIkPosition(LimbGoal limb, Vector3 place) => goals[(int)limb].Place = place;
    public Quaternion GetIkRotation(LimbGoal limb) => goals[(int)limb].Turn;
    public void SetIkRotation(LimbGoal limb, Quaternion turn) => goals[(int)limb].Turn = turn;
    public float GetIkPositionWeight(LimbGoal limb) => goals[(int)limb].PlaceWeight;
    public void SetIkPositionWeight(LimbGoal limb, float weight) => goals[(int)limb].PlaceWeight = Math.Clamp(weight, 0, 1);
    public float GetIkRotationWeight(LimbGoal limb) => goals[(int)limb].TurnWeight;
    public void SetIkRotationWeight(LimbGoal limb, float weight) => goals[(int)limb].TurnWeight = Math.Clamp(weight, 0, 1);
    /// <summary>The point towards which the elbow or knee of the limb bends.</summary>
    public Vector3 GetIkHintPosition(LimbGoal limb) => goals[(int)limb].Hint;
    public void SetIkHintPosition(LimbGoal limb, Vector3 place) => goals[(int)limb].Hint = place;
    public float GetIkHintPositionWeight(LimbGoal limb) => goals[(int)limb].HintWeight;
    public void SetIkHintPositionWeight(LimbGoal limb, float weight) => goals[(int)limb].HintWeight = Math.Clamp(weight, 0, 1);

    /// <summary>Sets the local rotation of a bone, for the next pose only.</summary>
    public void SetBoneLocalRotation(HumanBone bone, Quaternion turn)
    {
        if (controller is not null && controller.Rig[bone] is var node and >= 0)
            ownTurns.Add((node, turn));
    }

    /// <summary>
    /// Converts the goals to the body's local space. This is done in advance, because the scene must not be read later, while other bodies
    /// move.
    /// </summary>
    private void PrepareGoals()
    {
        GoalsWanted?.Invoke();
        if (lookWeight > 0)
            lookDirection = Vector3.Transform(lookAt - Transform.Position, Quaternion.Inverse(facing));
        for (var i = 0; i < goals.Length; i++)
        {
            ref var goal = ref goals[i];
            if (goal.PlaceWeight <= 0 && goal.TurnWeight <= 0)
                continue;
            goal.LocalPlace = Transform.ToLocalPoint(goal.Place);
            goal.LocalTurn = Quaternion.Inverse(facing) * goal.Turn;
            if (goal.HintWeight > 0)
                goal.LocalHint = Transform.ToLocalPoint(goal.Hint);
        }
    }

    private void Reach(Rig rig)
    {
        foreach (var (node, turn) in ownTurns)
            turns[node] = AsVector(turn);
        ownTurns.Clear();
        if (lookWeight > 0 && rig.IsHuman)
            Look(rig);
        if (Slope != Vector2.Zero && rig.IsHuman)
            StandOnSlope(rig);
        Reach(rig, LimbGoal.LeftHand, HumanBone.LeftUpperArm, HumanBone.LeftLowerArm, HumanBone.LeftHand);
        Reach(rig, LimbGoal.RightHand, HumanBone.RightUpperArm, HumanBone.RightLowerArm, HumanBone.RightHand);
        Reach(rig, LimbGoal.LeftFoot, HumanBone.LeftUpperLeg, HumanBone.LeftLowerLeg, HumanBone.LeftFoot);
        Reach(rig, LimbGoal.RightFoot, HumanBone.RightUpperLeg, HumanBone.RightLowerLeg, HumanBone.RightFoot);
    }

    /// <summary>
    /// Turns the body towards the point it looks at. The spine shares the turn of the chest, and arms and weapon come along; the head makes
    /// the rest.
    /// </summary>
    private void Look(Rig rig)
    {
        var eyes = PlaceOf(rig, rig[HumanBone.Head], out _);
        var way = lookDirection - eyes;
        var most = 180 * (1 - lookClamp);
        var parent = rig.Parents[rig[HumanBone.Spine]];
        PlaceOf(rig, parent, out var before);
        // The limits count from the direction of the hips: a soldier who kneels backwards on a seat looks back.
        var front = Vector3.Transform(Vector3.UnitZ, before * Quaternion.Inverse(rig.RestOf(parent)));
        var facing = front.Y is > -0.7f and < 0.7f ? MathF.Atan2(front.X, front.Z) * Maths.RadiansToDegrees : 0;
        var yaw = facing + Math.Clamp(Maths.WrapAngle(MathF.Atan2(way.X, way.Z) * Maths.RadiansToDegrees - facing), -most, most);
        var pitch = Math.Clamp(-MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * Maths.RadiansToDegrees, -most, most);
        var body = lookWeight * lookBody;
        var head = body + (lookWeight - body) * lookHead;
        var after = before;
        Turn(HumanBone.Spine, body * 0.45f);
        Turn(HumanBone.Chest, body);
        Turn(HumanBone.Neck, (body + head) / 2);
        Turn(HumanBone.Head, head);

        void Turn(HumanBone bone, float part)
        {
            if (rig[bone] is not (var node and >= 0))
                return;
            before *= AsQuaternion(turns[node]);
            var wanted = Maths.FromAngles(pitch * part, yaw * part, 0) * before;
            turns[node] = AsVector(Quaternion.Normalize(Quaternion.Inverse(after) * wanted));
            after = wanted;
        }
    }

    /// <summary>Sets both feet on sloping ground: the hips sink until the lower foot stands, and the other knee bends.</summary>
    private void StandOnSlope(Rig rig)
    {
        var left = PlaceOf(rig, rig[HumanBone.LeftFoot], out var leftTurn);
        var right = PlaceOf(rig, rig[HumanBone.RightFoot], out var rightTurn);
        var leftRise = Vector2.Dot(Slope, new Vector2(left.X, left.Z));
        var rightRise = Vector2.Dot(Slope, new Vector2(right.X, right.Z));
        places[rig[HumanBone.Hips]].Y += MathF.Min(leftRise, rightRise);
        var tilt = Between(Vector3.UnitY, new Vector3(-Slope.X, 1, -Slope.Y));
        SetDown(LimbGoal.LeftFoot, left, leftRise, tilt * leftTurn);
        SetDown(LimbGoal.RightFoot, right, rightRise, tilt * rightTurn);
    }

    /// <summary>Places a foot on the slope, unless the game has set a goal for it.</summary>
    private void SetDown(LimbGoal foot, Vector3 place, float rise, Quaternion turn)
    {
        ref var goal = ref goals[(int)foot];
        isOnSlope[(int)foot] = goal.PlaceWeight <= 0 && goal.TurnWeight <= 0;
        if (isOnSlope[(int)foot])
            goal = goal with { LocalPlace = place + new Vector3(0, rise, 0), LocalTurn = turn, PlaceWeight = 1, TurnWeight = 1, HintWeight = 0 };
    }

    private void Reach(Rig rig, LimbGoal limb, HumanBone upper, HumanBone lower, HumanBone end)
    {
        ref var goal = ref goals[(int)limb];
        if (goal.PlaceWeight <= 0 && goal.TurnWeight <= 0 || rig[end] < 0 || rig[lower] < 0 || rig[upper] < 0)
            return;
        var root = PlaceOf(rig, rig[upper], out var rootTurn);
        var middle = PlaceOf(rig, rig[lower], out var middleTurn);
        var tip = PlaceOf(rig, rig[end], out var tipTurn);
        if (goal.PlaceWeight > 0)
        {
            var target = Vector3.Lerp(tip, goal.LocalPlace, goal.PlaceWeight);
            var pole = middle - (root + tip) / 2;
            // A straight limb doesn't show where it bends: elbows bend back and down, knees ahead.
            if (pole.Length() < 0.005f)
                pole = limb is LimbGoal.LeftHand or LimbGoal.RightHand ? new Vector3(0, -0.5f, -1) : Vector3.UnitZ;
            if (goal.HintWeight > 0)
                pole = Vector3.Lerp(pole.Normalized(), (goal.LocalHint - root).Normalized(), goal.HintWeight);
            var joint = Joint(root, target, pole, Vector3.Distance(root, middle), Vector3.Distance(middle, tip), out target);
            var swing = Between(middle - root, joint - root);
            var wanted = swing * rootTurn;
            PlaceOf(rig, rig.Parents[rig[upper]], out var above);
            turns[rig[upper]] = AsVector(Quaternion.Normalize(Quaternion.Inverse(above) * wanted));
            var bend = Between(Vector3.Transform(tip - middle, swing), target - joint);
            var lowerTurn = bend * swing * middleTurn;
            turns[rig[lower]] = AsVector(Quaternion.Normalize(Quaternion.Inverse(wanted) * lowerTurn));
        }
        // The hand stays turned as it was, or turns as the goal says.
        PlaceOf(rig, rig[lower], out var holder);
        var hand = Quaternion.Slerp(tipTurn, goal.LocalTurn, goal.TurnWeight);
        turns[rig[end]] = AsVector(Quaternion.Normalize(Quaternion.Inverse(holder) * hand));
        if (isOnSlope[(int)limb])
            (goal.PlaceWeight, goal.TurnWeight, isOnSlope[(int)limb]) = (0, 0, false);
    }

    /// <summary>Computes where the elbow must be for the hand to reach its target. Also used for knee and foot.</summary>
    private static Vector3 Joint(Vector3 root, Vector3 target, Vector3 pole, float first, float second, out Vector3 reached)
    {
        var way = target - root;
        var distance = MathF.Min(MathF.Max(way.Length(), MathF.Abs(first - second) + 0.01f), (first + second) * 0.999f);
        way = way.Normalized();
        reached = root + way * distance;
        pole = (pole - way * Vector3.Dot(pole, way)).Normalized();
        var along = (first * first - second * second + distance * distance) / (2 * distance);
        return root + way * along + pole * MathF.Sqrt(MathF.Max(first * first - along * along, 0));
    }

    /// <summary>The smallest rotation that turns one direction into another.</summary>
    private static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (from.Normalized(), to.Normalized());
        var axis = Vector3.Cross(from, to);
        var dot = Vector3.Dot(from, to);
        if (dot < -0.9999f)
            return Quaternion.CreateFromAxisAngle(MathF.Abs(from.X) < 0.9f ? Vector3.Cross(from, Vector3.UnitX).Normalized() : Vector3.UnitY, MathF.PI);
        return Quaternion.Normalize(new Quaternion(axis, 1 + dot));
    }

    /// <summary>Position and rotation of a node in the body's own space, in the current pose.</summary>
    private Vector3 PlaceOf(Rig rig, int node, out Quaternion turn)
    {
        var place = Vector3.Zero;
        turn = Quaternion.Identity;
        for (; node >= 0; node = rig.Parents[node])
        {
            var own = AsQuaternion(turns[node]);
            place = places[node] + Vector3.Transform(place, own);
            turn = own * turn;
        }
        return place;
    }
}

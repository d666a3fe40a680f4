namespace Game;

/// <summary>
/// The player's own arms, as he sees them from a seat. The hands hold the steering wheel or stick, and move with it. This object must be
/// where his eyes are.
/// </summary>
public sealed class GrippingArms : Component
{
    private const float UPPER_ARM = 0.35f, LOWER_ARM = 0.33f, SHOULDER_WIDTH = 0.2f;
    /// <summary>The greatest distance from shoulder to wrist. If it is not enough, the shoulder moves, so that no hand ever lets go.</summary>
    private const float REACH = 0.62f;
    /// <summary>How far the middle of the fist is from the wrist: along the fingers, and towards the palm.</summary>
    private const float FIST_AHEAD = 0.078f, FIST_INSIDE = 0.034f;

    /// <summary>The places that the hands hold. The fingers point along their forward axis, the thumbs up.</summary>
    public Transform? leftHold, rightHold;
    private SkinnedRenderer? arms;

    protected override void OnCreated() => arms = Get<SkinnedRenderer>();

    protected override void OnEnabled()
    {
        if (arms && FpsActorController.instance is { IsAlive: true } player)
            player.PutOnSleeves(arms);
    }

    protected override void OnLateFrame()
    {
        if (!arms || !leftHold || !rightHold)
            return;
        var toLocal = Transform.ToLocal;
        Reach(arms.Pose.AsSpan(0, 3), leftHold.ToWorld * toLocal, -1);
        Reach(arms.Pose.AsSpan(3, 3), rightHold.ToWorld * toLocal, 1);
    }

    /// <summary>Places the bones of one arm so that its hand grips what it holds.</summary>
    /// <param name="arm">The bones of the upper arm, the lower arm and the hand.</param>
    private static void Reach(Span<Matrix4x4> arm, in Matrix4x4 hold, int side)
    {
        var (right, thumb, fingers) = (hold.X.AsVector3(), hold.Y.AsVector3(), hold.Z.AsVector3());
        var wrist = hold.Translation - FIST_AHEAD * fingers + side * FIST_INSIDE * right;
        var shoulder = new Vector3(side * SHOULDER_WIDTH, -0.34f, -0.02f);
        var way = wrist - shoulder;
        var (distance, ahead) = (MathF.Min(way.Length(), REACH), way.Normalized());
        shoulder = wrist - distance * ahead;
        // The elbow points outwards and down.
        var bend = new Vector3(side * 0.8f, -1, -0.2f);
        bend = (bend - ahead * Vector3.Dot(bend, ahead)).Normalized();
        var along = (UPPER_ARM * UPPER_ARM - LOWER_ARM * LOWER_ARM + distance * distance) / (2 * distance);
        var elbow = shoulder + along * ahead + MathF.Sqrt(MathF.Max(0, UPPER_ARM * UPPER_ARM - along * along)) * bend;
        arm[0] = Bone(shoulder, elbow - shoulder, thumb);
        arm[1] = Bone(elbow, wrist - elbow, thumb);
        arm[2] = Bone(wrist, fingers, thumb);
    }

    /// <summary>Computes the matrix of an arm bone. The arms are modelled so that each bone runs along −x and has the thumb's side at +z.</summary>
    private static Matrix4x4 Bone(Vector3 from, Vector3 along, Vector3 thumb)
    {
        var x = -along.Normalized();
        var z = (thumb - x * Vector3.Dot(thumb, x)).Normalized();
        var y = Vector3.Cross(z, x);
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, from.X, from.Y, from.Z, 1);
    }
}

namespace Game;

/// <summary>
/// Switches a soldier's body between animation and falling. Every soldier has two bodies: one that the animator moves, and a ragdoll of rigid
/// limbs. While he lies, the limbs are pulled towards the animated posture, so that he falls like a man and not like a sack; when he gets up, they
/// return to it.
/// </summary>
[Order(LateFrame = FrameOrder.LateRagdolls)]
public sealed partial class ActiveRaggy : Component
{
    public enum State { Animate, Ragdoll, PreInterpolate, Interpolate }

    public const float DEFAULT_DRIVE_SPRING = 1000, DEFAULT_DRIVE_DRAG = 3, MAXIMUM_DRIVE_FORCE = 5000;
    private const float MAX_PROJECTION_DISTANCE = 2, MAX_ANGULAR_VELOCITY = 200, MAX_DEPENETRATION_VELOCITY = 10, SLEEP_THRESHOLD = 0.005f;

    /// <summary>
    /// The torque, in newton metres, for one unit of a joint's drive. With more, bodies would leap off the ground just by stretching.
    /// </summary>
    private const float MUSCLE = 0.1f;

    public SceneObject animatedObject = null!, ragdollObject = null!;
    /// <summary>How many seconds the limbs take to return to the animated posture.</summary>
    public float interpolateDuration = 0.5f;
    /// <summary>Whether the colliders of the animated body are switched off while the ragdoll is shown.</summary>
    public bool autoDisableColliders;
    /// <summary>Whether this component shows and hides the two bodies, so that only one of them is visible.</summary>
    public bool controlRenderers = true;
    public Configuration configuration = new();
    public bool isZombie;

    /// <summary>Whether the limbs are pulled towards a posture and the body can get up. False for the dead.</summary>
    [State] public bool hasControl = true;
    [State] public State state;
    [State] public Animator animator = null!;
    [State] public Renderer[] animatedRenderers = [];
    [State] public Collider[] animatedColliders = [];
    [State] public Joint[] joints = [];
    /// <summary>The limbs of the ragdoll, the hips first.</summary>
    [State] public Rigidbody[] rigidbodies = [];
    /// <summary>All bones of both bodies, in the same order, so that the same index is the same bone.</summary>
    [State] public Transform[] ragdollTransforms = [], animatedTransforms = [];
    private (Transform Bone, Transform Holder)[] jointTargets = [];
    private Renderer skin = null!;          // of the ragdoll
    private bool isSmooth = true;
    private Vector3[] interpolateSourcePosition = [];
    private Quaternion[] interpolateSourceRotation = [];
    private float interpolateStartTime;

    public event Action? OnStartRagdoll, OnEndRagdoll;

    /// <summary>Finds the bones of both bodies. The owner must call it once before anything else.</summary>
    public void Init()
    {
        animatedRenderers = [.. animatedObject.GetAllInChildren<Renderer>(includeInactive: true)];
        animatedColliders = [.. animatedObject.GetAllInChildren<Collider>(includeInactive: true)];
        animator = animatedObject.GetInChildren<Animator>(includeInactive: true)!;
        if (!animator)
            throw new InvalidOperationException($"{animatedObject} has no animation controller");
        animatedTransforms = Below(animatedObject);
        ragdollTransforms = Below(ragdollObject);
        if (animatedTransforms.Length != ragdollTransforms.Length)
            throw new InvalidOperationException($"{Object}: the two copies of the body differ");
        rigidbodies = [.. ragdollObject.GetAllInChildren<Rigidbody>(includeInactive: true)];
        skin = ragdollObject.GetInChildren<Renderer>(includeInactive: true)!;
        joints = [.. ragdollObject.GetAllInChildren<Joint>(includeInactive: true)];
        jointTargets = Array.ConvertAll(joints, joint => (RagdollToAnimated(joint.Transform)!, RagdollToAnimated(joint.ConnectedBody!.Transform)!));
        interpolateSourcePosition = new Vector3[ragdollTransforms.Length];
        interpolateSourceRotation = new Quaternion[ragdollTransforms.Length];
        foreach (var limb in rigidbodies)
            (limb.MaxAngularVelocity, limb.SleepThreshold, limb.MaxDepenetrationVelocity) = (MAX_ANGULAR_VELOCITY, SLEEP_THRESHOLD, MAX_DEPENETRATION_VELOCITY);
        SetDriveDefault();
        ragdollObject.SetActive(false);

        static Transform[] Below(SceneObject root) => [.. root.GetAllInChildren<Transform>(includeInactive: true).Skip(1)];
    }

    /// <summary>Makes the body fall. Does nothing if it is already falling or lying.</summary>
    public void Ragdoll(Vector3 velocity)
    {
        if (state == State.Ragdoll)
            return;
        animator.CullingMode = AnimatorCullingMode.AlwaysAnimate;
        OnStartRagdoll?.Invoke();
        ShowAnimated(false);
        ragdollObject.SetActive(true);
        ragdollObject.Transform.LocalRotation = Quaternion.Identity;
        for (var i = 0; i < ragdollTransforms.Length; i++)
            ragdollTransforms[i].SetPlace(animatedTransforms[i].Position, animatedTransforms[i].Rotation);
        foreach (var joint in joints)
        {
            // The joint keeps the bend that the spine between its two limbs has now.
            var holder = joint.ConnectedBody!.Transform;
            joint.ConnectedAnchor = Vector3.Transform(joint.Transform.ToWorldPoint(joint.Anchor) - holder.Position, Quaternion.Conjugate(holder.Rotation));
        }
        foreach (var limb in rigidbodies)
            (limb.Velocity, limb.AngularVelocity) = (velocity, Vector3.Zero);
        state = State.Ragdoll;
        WantsFrames = WantsLateFrames = true;
        MoveSmoothly(true);
        Strive();
    }

    /// <summary>Makes the body get up. The object moves to where the body lies, then the limbs return to the animation.</summary>
    public void Animate()
    {
        if (state != State.Ragdoll || !hasControl)
            return;
        state = State.PreInterpolate;
        for (var i = 0; i < ragdollTransforms.Length; i++)
            (interpolateSourcePosition[i], interpolateSourceRotation[i]) = (ragdollTransforms[i].Position, ragdollTransforms[i].Rotation);
        Run(StandUnderBody());
    }

    public void InstantAnimate() => StopRagdoll();

    public void StopRagdoll()
    {
        OnEndRagdoll?.Invoke();
        ShowAnimated(true);
        ragdollObject.SetActive(false);
        animator.CullingMode = AnimatorCullingMode.CullUpdateTransforms;
        state = State.Animate;
    }

    /// <summary>Hides both bodies, for deaths that nobody should see.</summary>
    public void DisableAnimatedAndRagdollObjects()
    {
        ShowAnimated(false);
        ragdollObject.SetActive(false);
        state = State.Animate;      // a body that was just getting up would go on, and be seen again
    }

    public void SetControl(bool control) => hasControl = control;

    public void SetDrive(float spring, float damping)
    {
        foreach (var joint in joints)
            (joint.Spring, joint.Damping, joint.MaxTorque) = (spring * MUSCLE, damping, MAXIMUM_DRIVE_FORCE * MUSCLE);
    }

    public void SetDriveDefault() => SetDrive(DEFAULT_DRIVE_SPRING, DEFAULT_DRIVE_DRAG);

    protected override void OnFrame()
    {
        if (state == State.Ragdoll && hasControl)
            Strive();
        WantsFrames = state == State.Ragdoll;
        MoveSmoothly(hasControl || skin.IsSeen || !skin.IsActiveAndEnabled);
    }

    protected override void OnLateFrame()
    {
        if (state is State.PreInterpolate or State.Interpolate)
            LeadBack();
        WantsLateFrames = state != State.Animate;
    }

    /// <summary>
    /// Sets whether the limbs are interpolated between physics steps. This is switched off for dead bodies that nobody sees, because a battle
    /// always has many of them falling.
    /// </summary>
    private void MoveSmoothly(bool smoothly)
    {
        if (isSmooth == smoothly)
            return;
        isSmooth = smoothly;
        foreach (var limb in rigidbodies)
            limb.Interpolates = smoothly;
    }

    private void Strive()
    {
        for (var i = 0; i < joints.Length; i++)
            joints[i].TargetRotation = Quaternion.Normalize(Quaternion.Conjugate(jointTargets[i].Holder.Rotation) * jointTargets[i].Bone.Rotation);
    }

    private IEnumerator<Wait> StandUnderBody()
    {
        yield return Wait.Step;
        if (state != State.PreInterpolate)
            yield break;
        var place = interpolateSourcePosition[Array.IndexOf(ragdollTransforms, HumanBoneTransformRagdoll(HumanBone.Hips))];
        if (Physics.Raycast(place, -Vector3.UnitY, out var ground, MAX_PROJECTION_DISTANCE, Actor.PROJECT_TO_GROUND_MASK))
            place = ground.Point;
        Transform.SetPlace(place, Maths.Look(PlanarForward()));
        interpolateStartTime = Clock.Time;
        state = State.Interpolate;
    }

    /// <summary>
    /// Moves the limbs back to the animated posture. Parents come first in the list, so that moving them does not shift children that are already
    /// in place.
    /// </summary>
    private void LeadBack()
    {
        var t = state == State.PreInterpolate ? 0 : Math.Clamp((Clock.Time - interpolateStartTime) / interpolateDuration, 0, 1);
        for (var i = 0; i < ragdollTransforms.Length; i++)
            ragdollTransforms[i].SetPlace(
                Vector3.Lerp(interpolateSourcePosition[i], animatedTransforms[i].Position, t),
                Quaternion.Slerp(interpolateSourceRotation[i], animatedTransforms[i].Rotation, t));
        if (t >= 1)
            StopRagdoll();
    }

    private void ShowAnimated(bool shown)
    {
        if (autoDisableColliders)
            foreach (var part in animatedColliders)
                part.Enabled = shown;
        if (controlRenderers)
            foreach (var renderer in animatedRenderers)
                renderer.Enabled = shown;
    }
}

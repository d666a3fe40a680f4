/*
 * Answers questions about the pose of a soldier's two bodies, the animated one and the ragdoll.
 * Bones are looked up on the animator and carried over to the ragdoll by their shared index in the
 * two transform lists, so Init must have filled those lists first. Directions come from the
 * configured bone axes, turned into the world by the bone's rotation. The current state decides
 * which body answers for position and active bones.
 */
namespace Game;

/// <summary>Finds out where the body is, and how it lies.</summary>
public sealed partial class ActiveRaggy
{
    /// <summary>One of a bone's own axes, in either direction.</summary>
    public enum SignedAxis { X, XNegative, Y, YNegative, Z, ZNegative }

    /// <summary>Describes the bones of a model: which of their own axes point along the limb, forwards and to the right.</summary>
    public sealed class Configuration
    {
        public float limbScale = 1;
        public SignedAxis alongAxis = SignedAxis.XNegative, forwardAxis = SignedAxis.Z, rightAxis = SignedAxis.Y;
    }

    /// <summary>
    /// The cosine of 45 degrees.
    /// </summary>
    private const float HALFPOINT = 0.70710677f;
    /// <summary>
    /// Indexed by the value of HumanBone and filled on first request by HumanBoneTransformRagdoll.
    /// </summary>
    private readonly Transform?[] ragdollBones = new Transform?[Enum.GetValues<HumanBone>().Length];

    public bool IsRagdoll() => state == State.Ragdoll;

    /// <summary>
    /// In PreInterpolate the object has not yet moved to where the body lies, so the ragdoll's hips
    /// still count.
    /// </summary>
    public Vector3 Position() =>
        (state is State.Ragdoll or State.PreInterpolate ? HumanBoneTransformRagdoll(HumanBone.Hips) : HumanBoneTransformAnimated(HumanBone.Hips)).Position;

    public Vector3 Velocity() => MainRigidbody().Velocity;
    public Rigidbody MainRigidbody() => rigidbodies[0];
    public bool OnBack() => Forward(HumanBoneTransformRagdoll(HumanBone.Spine)).Y > 0;

    /// <summary>
    /// True while the line from spine to head leans less than 45 degrees from the vertical.
    /// </summary>
    public bool Upright() =>
        (HumanBoneTransformRagdoll(HumanBone.Head).Position - HumanBoneTransformRagdoll(HumanBone.Spine).Position).Normalized().Y > HALFPOINT;

    /// <summary>The direction in which the body will look once it stands. A body that lies on its back gets up towards its feet.</summary>
    public Vector3 PlanarForward()
    {
        var spine = HumanBoneTransformRagdoll(HumanBone.Spine);
        var way = Upright() ? Forward(spine) : Forward(spine).Y > 0 ? -Along(spine) : Along(spine);
        // Flattened, because StandUnderBody turns the whole object this way and it must stay
        // level.
        return way.ToGround().Normalized();
    }

    public Transform HumanBoneTransformAnimated(HumanBone bone) => animator.GetBoneTransform(bone)!;
    public Transform HumanBoneTransformRagdoll(HumanBone bone)
    {
        ref var known = ref ragdollBones[(int)bone];
        if (!known)
            known = AnimatedToRagdoll(HumanBoneTransformAnimated(bone))!;
        return known;
    }

    /// <summary>
    /// Unlike Position, this already gives the animated bone in PreInterpolate.
    /// </summary>
    public Transform HumanBoneTransformActive(HumanBone bone) => IsRagdoll() ? HumanBoneTransformRagdoll(bone) : HumanBoneTransformAnimated(bone);
    public Transform? AnimatedToRagdoll(Transform bone) => Partner(bone, animatedTransforms, ragdollTransforms);
    public Transform? RagdollToAnimated(Transform bone) => Partner(bone, ragdollTransforms, animatedTransforms);
    public Renderer[] AnimatedRenderers() => animatedRenderers;

    public Vector3 Forward(Transform bone) => TransformVector(bone, configuration.forwardAxis);
    public Vector3 Along(Transform bone) => TransformVector(bone, configuration.alongAxis);
    public Vector3 Right(Transform bone) => TransformVector(bone, configuration.rightAxis);
    /// <summary>
    /// In the bone's own space, since no bone's rotation is applied.
    /// </summary>
    public Vector3 LocalForward() => WorldVector(configuration.forwardAxis);
    public Vector3 LocalAlong() => WorldVector(configuration.alongAxis);
    public Vector3 LocalRight() => WorldVector(configuration.rightAxis);
    /// <summary>
    /// Relies on the enum's order in pairs: YNegative is 3, and 3 / 2 gives 1, the index of Y.
    /// </summary>
    public int AlongDirectionIndex() => (int)configuration.alongAxis / 2;

    public static Vector3 TransformVector(Transform bone, SignedAxis axis) => bone.ToWorldDirection(WorldVector(axis));

    public static Vector3 WorldVector(SignedAxis axis) => axis switch
    {
        SignedAxis.X => Vector3.UnitX,
        SignedAxis.XNegative => -Vector3.UnitX,
        SignedAxis.Y => Vector3.UnitY,
        SignedAxis.YNegative => -Vector3.UnitY,
        SignedAxis.Z => Vector3.UnitZ,
        SignedAxis.ZNegative => -Vector3.UnitZ,
        _ => Vector3.Zero,
    };

    /// <summary>
    /// Null if the bone is not in the list, as with the root objects, which Init skips.
    /// </summary>
    private static Transform? Partner(Transform bone, Transform[] from, Transform[] to) =>
        Array.IndexOf(from, bone) is var index and >= 0 ? to[index] : null;
}

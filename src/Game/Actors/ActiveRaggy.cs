namespace Game;

/// <summary>A soldier's two bodies, one that is animated and one that falls, and which of them is seen.</summary>
public sealed class ActiveRaggy : Component
{
    public enum State { Animate, Ragdoll, PreInterpolate, Interpolate }

    public SceneObject? animatedObject, ragdollObject;
    public State state;
    /// <summary>Whoever hangs something on the body follows these changes.</summary>
    public event Action? OnStartRagdoll, OnEndRagdoll;

    public bool IsRagdoll() => state == State.Ragdoll;

    public void Ragdoll(Vector3 velocity)
    {
        state = State.Ragdoll;
        OnStartRagdoll?.Invoke();
    }

    /// <summary>Begins to get up.</summary>
    public void Animate() => InstantAnimate();

    public void InstantAnimate()
    {
        state = State.Animate;
        OnEndRagdoll?.Invoke();
    }

    /// <summary>Where the hips are.</summary>
    public Vector3 Position() => Transform.Position;
    public Vector3 Velocity() => Vector3.Zero;

    /// <summary>The bone of the body that is seen.</summary>
    public Transform? HumanBoneTransformActive(HumanBone bone)
    {
        var animator = animatedObject ? animatedObject.GetInChildren<Animator>(includeInactive: true) : null;
        return animator ? animator.GetBoneTransform(bone) : null;
    }
}

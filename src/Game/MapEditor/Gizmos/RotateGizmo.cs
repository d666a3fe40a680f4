namespace Game;

/// <summary>The handle that turns things: three rings.</summary>
public sealed class RotateGizmo : TransformGizmo
{
    /// <summary>Since the hand took hold.</summary>
    [State] public Quaternion accumulatedRotation = Quaternion.Identity;

    public void Reset() => accumulatedRotation = Quaternion.Identity;
}

namespace Game;

/// <summary>The handle that turns things: three rings.</summary>
public sealed class RotateGizmo : TransformGizmo
{
    /// <summary>How far the player has turned the handle since he took hold of it.</summary>
    [State] public Quaternion accumulatedRotation = Quaternion.Identity;

    public void Reset() => accumulatedRotation = Quaternion.Identity;
}

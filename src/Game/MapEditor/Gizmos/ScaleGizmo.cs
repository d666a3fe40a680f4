namespace Game;

/// <summary>The handle that stretches things: three boxes.</summary>
public sealed class ScaleGizmo : TransformGizmo
{
    /// <summary>What is added to the scale of things since the player took hold of the handle.</summary>
    [State] public Vector3 deltaScale;

    public void Reset() => deltaScale = Vector3.Zero;
}

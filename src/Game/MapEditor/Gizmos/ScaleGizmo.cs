namespace Game;

/// <summary>The handle that stretches things: three boxes.</summary>
public sealed class ScaleGizmo : TransformGizmo
{
    /// <summary>Since the hand took hold; it is added to the scale.</summary>
    [State] public Vector3 deltaScale;

    public void Reset() => deltaScale = Vector3.Zero;
}

namespace Game;

/// <summary>The handle that scales the selected objects: three boxes, one for each axis.</summary>
public sealed class ScaleGizmo : TransformGizmo
{
    /// <summary>What was added to the scale of the selected objects since the player took hold of the handle.</summary>
    [State] public Vector3 deltaScale;

    public void Reset() => deltaScale = Vector3.Zero;
}

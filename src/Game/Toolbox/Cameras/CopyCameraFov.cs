namespace Game;

/// <summary>
/// Gives the camera on the same object a field of view in degrees, which is the width of an animated object. For films, since animations
/// can move objects but not zoom.
/// </summary>
[ForAuthors("Cameras")]
public sealed class CopyCameraFov : Component
{
    /// <summary>The animated object.</summary>
    public Transform? fovTransform;
    private Camera? camera;

    protected override void OnCreated() => camera = Get<Camera>();

    protected override void OnLateFrame()
    {
        if (camera && fovTransform)
            camera.FieldOfView = fovTransform.LocalScale.X;
    }
}

namespace Game;

/// <summary>
/// Sets the field of view of the camera on the same object, in degrees, from the width (x scale) of an animated object. For films, since animations
/// can move objects but not zoom.
/// </summary>
[ForAuthors("Cameras")]
public sealed class CopyCameraFov : Component
{
    /// <summary>The animated object whose width is the field of view.</summary>
    public Transform? fovTransform;
    private Camera? camera;

    protected override void OnCreated() => camera = Get<Camera>();

    protected override void OnLateFrame()
    {
        if (camera && fovTransform)
            camera.FieldOfView = fovTransform.LocalScale.X;
    }
}

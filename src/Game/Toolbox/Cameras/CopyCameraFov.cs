namespace Game;

/// <summary>Gives the camera beside it the field of view that an animated object has as its width, in degrees. For films, whose clips move objects, not lenses.</summary>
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

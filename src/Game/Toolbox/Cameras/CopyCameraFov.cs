namespace Game;

/// <summary>Takes its field of view, in degrees, from the width of an animated object.</summary>
public sealed class CopyCameraFov : Component
{
    public Transform? fovTransform;
    private Camera? camera;

    protected override void OnCreated() => camera = Get<Camera>();

    protected override void OnLateFrame()
    {
        if (camera && fovTransform)
            camera.FieldOfView = fovTransform.LocalScale.X;
    }
}

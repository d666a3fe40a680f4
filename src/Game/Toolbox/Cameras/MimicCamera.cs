namespace Game;

/// <summary>Lets the camera on the same object see what another one sees, for a second layer on the same view.</summary>
[ForAuthors("Cameras")]
public sealed class MimicCamera : Component
{
    /// <summary>Whether to follow the game's own camera, in its place and view, instead of <c>parentCamera</c>.</summary>
    public bool mimicMain;
    public Camera? parentCamera;
    private Camera? camera;

    protected override void OnCreated() => camera = Get<Camera>();

    protected override void OnLateFrame()
    {
        var source = mimicMain ? GameManager.GetMainCamera() : parentCamera;
        if (!camera || !source)
            return;
        (camera.FieldOfView, camera.Enabled) = (source.FieldOfView, source.Enabled);
        if (mimicMain)
            Transform.SetPlace(source.Transform.Position, source.Transform.Rotation);
    }
}

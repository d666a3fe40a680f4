namespace Game;

/// <summary>A second camera that sees what the game's main one, or another, sees.</summary>
public sealed class MimicCamera : Component
{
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

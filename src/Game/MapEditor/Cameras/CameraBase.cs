namespace Game;

/// <summary>
/// Base of the map editor's cameras. The camera itself shows the level; two child cameras add the handles and, half transparent, the objects
/// that are about to be placed.
/// </summary>
[Order(EditorOrder.Cameras)]
public abstract class CameraBase : Component
{
    protected MeInput input = null!;
    protected Camera camera = null!;
    private Camera gizmoCamera = null!, previewCamera = null!;

    public Camera GetCamera() => camera;

    protected override void OnCreated() => camera = Need<Camera>();

    protected override void OnStarted()
    {
        input = MeInput.instance!;
        AddGizmoCamera(camera);
        AddPreviewCamera(camera);
    }

    protected override void OnFrame()
    {
        gizmoCamera.OrthographicSize = previewCamera.OrthographicSize = camera.OrthographicSize;
        previewCamera.Projection = camera.Projection;
    }

    /// <summary>Adds the camera that draws the handles, so that they are never hidden by the objects they belong to.</summary>
    private void AddGizmoCamera(Camera source)
    {
        gizmoCamera = AddCompanion(source, "Gizmo Camera", Layers.GetGizmoPartLayerMask());
        gizmoCamera.Clear = ClearMode.DepthOnly;
    }

    private void AddPreviewCamera(Camera source)
    {
        previewCamera = AddCompanion(source, "Preview Camera", Layers.GetPreviewLayerMask());
        previewCamera.Clear = ClearMode.Color;
        var effect = Object.Add<PreviewEffect>();
        (effect.previewCamera, effect.lastCamera) = (previewCamera, gizmoCamera);
    }

    private static Camera AddCompanion(Camera source, string name, int mask)
    {
        source.CullingMask &= ~mask;
        var companion = new SceneObject(name, source.Object).Add<Camera>();
        companion.CopyFrom(source);
        (companion.CullingMask, companion.Depth) = (mask, source.Depth + 1);
        return companion;
    }
}

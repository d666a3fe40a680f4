namespace Game;

/// <summary>Looks over a turret from behind and turns with it; where a wall is in the way it comes nearer.</summary>
[Order(LateFrame = FrameOrder.LateVehicleCameras)]
public sealed class TurretCameraLook : Component
{
    private readonly CameraReach reach = new();
    private Camera? camera;
    private Vector3 usualPlace;

    protected override void OnCreated() => (camera, usualPlace) = (Get<Camera>(), Transform.LocalPosition);

    protected override void OnLateFrame()
    {
        if (camera && camera.Enabled)
            Transform.Position = reach.Find(Transform.Parent!.Position, Transform.Parent.ToWorldPoint(usualPlace));
        else
            reach.Reset();
    }
}

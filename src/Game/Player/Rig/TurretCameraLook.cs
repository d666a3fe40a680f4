namespace Game;

/// <summary>
/// A camera that looks over a turret from behind, along its gun. The horizon stays level on slopes, too, and the shell flies where the camera
/// looks. If a wall is in the way, the camera comes nearer.
/// </summary>
[Order(LateFrame = FrameOrder.LateVehicleCameras)]
public sealed class TurretCameraLook : Component
{
    public Transform? gun;
    private readonly CameraReach reach = new();
    private Camera? camera;
    private Vector3 usualPlace;
    private Quaternion usualLook;

    protected override void OnCreated() => (camera, usualPlace, usualLook) = (Get<Camera>(), Transform.LocalPosition, Transform.LocalRotation);

    protected override void OnLateFrame()
    {
        if (!camera || !camera.Enabled)
        {
            reach.Reset();
            return;
        }
        var (turret, along) = (Transform.Parent!, Maths.Look((gun ? gun : Transform.Parent!).Forward));
        Transform.SetPlace(reach.Find(turret.Position, turret.Position + Vector3.Transform(usualPlace, along)), along * usualLook);
    }
}

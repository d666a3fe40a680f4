/*
 * In each late frame the vehicle's acceleration drives a spring, whose position shifts the camera
 * from its initial local place, while the rotation follows the player's own camera.
 */
namespace Game;

/// <summary>A camera inside a vehicle that looks where the player looks, and sways as the vehicle speeds up, brakes and turns.</summary>
[Order(LateFrame = FrameOrder.LateVehicleCameras)]
public sealed class FirstPersonCameraLook : Component
{
    public float maxHeadBobOffset = 0.3f, headBobPositionWeight = 0.4f, headBobRecoilKickWeight;
    private Vehicle? vehicle;
    private Camera? camera;
    private Vector3 originPosition;
    private Spring cameraSpring = null!;

    protected override void OnCreated()
    {
        (vehicle, camera) = (GetInParents<Vehicle>(includeInactive: true), Get<Camera>());
        originPosition = Transform.LocalPosition;
        cameraSpring = new Spring(50, 5, maxHeadBobOffset, 2);
    }

    /// <summary>
    /// Sway left from the last use must not carry over.
    /// </summary>
    protected override void OnEnabled() => cameraSpring.Reset();

    protected override void OnLateFrame()
    {
        if (!camera || !camera.Enabled || !vehicle || FpsActorController.instance is not { IsAlive: true } player || PlayerFpParent.instance is not { IsAlive: true } rig)
            return;
        // The negative factor pushes the view against the acceleration, so braking moves it
        // forward.
        cameraSpring.AddVelocity(vehicle.acceleration * (Clock.FrameTime * -0.05f));
        cameraSpring.Update();
        var look = player.fpCamera.Transform.Rotation;
        // The conjugate undoes the look rotation on the spring's offset. Starting from
        // originPosition keeps offsets from adding up over frames.
        Transform.LocalPosition = originPosition + Vector3.Transform(cameraSpring.position, Quaternion.Conjugate(look)) * headBobPositionWeight;
        // With the default weight of 0, recoil adds nothing.
        Transform.Rotation = look * Maths.FromAngles(rig.GetKickLocalEuler() * headBobRecoilKickWeight);
    }
}

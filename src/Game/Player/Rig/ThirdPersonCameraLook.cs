/*
 * Places a camera around its parent in each late frame, turned to where the player faces.
 * OnCreated measures the camera's offset from the parent once, and OnLateFrame turns that offset
 * with the view, adds the swing of a spring driven by the vehicle's acceleration and lets
 * CameraReach settle the final place. OnEnabled clears the spring and the reach, so that no old
 * swing is carried over.
 */
namespace Game;

/// <summary>A camera that shows a vehicle from outside, turns with the player's view and sways when the vehicle speeds up or brakes.</summary>
[Order(LateFrame = FrameOrder.LateVehicleCameras)]
public sealed class ThirdPersonCameraLook : Component
{
    private const float BOB_PER_DISTANCE = 0.05f, MAX_SPRING_OFFSET = 5;

    public bool useWorldUpDirection = true;
    public float positionBobWeight = 1;
    private readonly CameraReach reach = new();
    private Vehicle? vehicle;
    private Camera? camera;
    private Vector3 localOffset;
    private float bobDistanceMultiplier = 1;
    private Spring cameraSpring = null!;

    protected override void OnCreated()
    {
        (vehicle, camera) = (GetInParents<Vehicle>(includeInactive: true), Get<Camera>());
        localOffset = Transform.ToLocalDirection(Transform.Position - Transform.Parent!.Position);
        // The swing grows with the distance: at 10 metres the factor is 0.5 and the spring's box
        // reaches 2.5 on each axis. OnLateFrame applies the factor again, so with weight 1 the
        // camera moves at most 1.25 on each axis.
        bobDistanceMultiplier = localOffset.Length() * BOB_PER_DISTANCE;
        cameraSpring = new Spring(20, 5, bobDistanceMultiplier * MAX_SPRING_OFFSET, 1);
    }

    protected override void OnEnabled()
    {
        cameraSpring.Reset();
        reach.Reset();
    }

    protected override void OnLateFrame()
    {
        if (!camera || !camera.Enabled || !vehicle || FpsActorController.instance is not { IsAlive: true } player)
            return;
        cameraSpring.AddVelocity(vehicle.acceleration * Clock.FrameTime);
        cameraSpring.Update();
        var holder = Transform.Parent!;
        var rotation = Maths.Look(player.FacingDirection(), useWorldUpDirection ? Vector3.UnitY : holder.Up);
        var place = holder.Position + Vector3.Transform(localOffset, rotation) + cameraSpring.position * (positionBobWeight * bobDistanceMultiplier);
        Transform.SetPlace(reach.Find(holder.Position, place), rotation);
    }
}

namespace Game;

/// <summary>Looks at a vehicle from outside, where the player looks, and sways as it speeds up and brakes.</summary>
[Order(LateFrame = FrameOrder.LateVehicleCameras)]
public sealed class ThirdPersonCameraLook : Component
{
    private const float BOB_PER_DISTANCE = 0.05f, MAX_SPRING_OFFSET = 5, WALL_DISTANCE = 0.3f, RETURN = 0.4f;

    public bool useWorldUpDirection = true;
    public float positionBobWeight = 1;
    private Vehicle? vehicle;
    private Camera? camera;
    private Vector3 localOffset;
    private float bobDistanceMultiplier = 1;
    private Spring cameraSpring = null!;
    private float reach = 1;        // part of its distance that walls leave it

    protected override void OnCreated()
    {
        (vehicle, camera) = (GetInParents<Vehicle>(includeInactive: true), Get<Camera>());
        localOffset = Transform.ToLocalDirection(Transform.Position - Transform.Parent!.Position);
        bobDistanceMultiplier = localOffset.Length() * BOB_PER_DISTANCE;
        cameraSpring = new Spring(20, 5, bobDistanceMultiplier * MAX_SPRING_OFFSET, 1);
    }

    protected override void OnEnabled()
    {
        cameraSpring.Reset();
        reach = 1;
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
        // Between a wall and the vehicle rather than behind the wall: there at once, and back slowly, or each post that it passes would make the view leap.
        var (away, length) = (place - holder.Position, Vector3.Distance(holder.Position, place));
        var free = Physics.SphereCast(new Ray(holder.Position, away), WALL_DISTANCE, out var wall, length, Masks.Level) ? wall.Distance / length : 1;
        reach = MathF.Min(free, Maths.MoveTowards(reach, 1, RETURN * Clock.FrameTime));
        Transform.SetPlace(holder.Position + away * reach, rotation);
    }
}

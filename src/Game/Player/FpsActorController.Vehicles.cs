using static Game.KestinInput;

namespace Game;

/// <summary>
/// Lets the player use vehicles. <see cref="DrivingHands"/> turns his keys into steering, <see cref="PlayerSeat"/> handles getting in and
/// out.
/// </summary>
public sealed partial class FpsActorController
{
    /// <summary>Whether the player looks at his vehicle from outside.</summary>
    public bool vehicleThirdPersonCamera { get => place.vehicleThirdPersonCamera; internal set => place.vehicleThirdPersonCamera = value; }
    public bool helicopterAutoHoverEnabled { get => driving.isAutoHovering; internal set => driving.isAutoHovering = value; }
    public bool UseThirdPersonVehicleCamera() => place.vehicleThirdPersonCamera;

    public override bool ForceStopVehicle() => false;
    public override bool Countermeasures() => GetButtonDown(KeyBinds.Countermeasures);
    public override Vector2 BoatInput() => DrivingHands.Drive();
    public override Vector2 CarInput() => DrivingHands.Drive();
    public override Vector4 HelicopterInput() => driving.FlyHelicopter(actor.seat ? actor.seat.vehicle : null);
    public override Vector4 AirplaneInput() => driving.FlyPlane();
    public override void FillDriverSeat() { }

    public override void StartSeated(Seat seat) => place.SitDown(seat);

    public override void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver)
    {
        place.GetUp(leftSeat, exitPosition, flatFacing);
        controller.Move(Vector3.Zero);      // clears what the player stood on when he got in
        hasBailedOut = leftSeat.vehicle is Aircraft { isAirborne: true };
        UpdateThirdPersonCamera(forceUseActorPosition: true);       // if the player died in his seat, the camera looks from there
    }

    public void OnSeatCameraUpdated(Seat seat) => place.FollowCamera(seat);

    /// <summary>Lets the player get out, together with those of his squad who follow him.</summary>
    private void LeaveCurrentSeat()
    {
        if (playerSquad is { shouldFollow: true } && actor.seat!.vehicle is { IsAlive: true } vehicle)
            playerSquad.PlayerOrderExitVehicle(vehicle);
        actor.LeaveSeat(forcedByFallingOver: false);
    }
}

using static Game.KestinInput;

namespace Game;

/// <summary>What vehicles ask of the player; <see cref="DrivingHands"/> steers and <see cref="PlayerSeat"/> sits.</summary>
public sealed partial class FpsActorController
{
    /// <summary>He looks at his vehicle from outside.</summary>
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
        controller.Move(Vector3.Zero);      // what he stood on when he got in lies elsewhere
        hasBailedOut = leftSeat.vehicle is Aircraft { isAirborne: true };
        UpdateThirdPersonCamera(forceUseActorPosition: true);       // whoever dies in his seat is looked at from there on
    }

    public void OnSeatCameraUpdated(Seat seat) => place.FollowCamera(seat);

    /// <summary>Gets out; men who follow the player get out with him.</summary>
    private void LeaveCurrentSeat()
    {
        if (playerSquad is { shouldFollow: true } && actor.seat!.vehicle is { IsAlive: true } vehicle)
            playerSquad.PlayerOrderExitVehicle(vehicle);
        actor.LeaveSeat(forcedByFallingOver: false);
    }
}

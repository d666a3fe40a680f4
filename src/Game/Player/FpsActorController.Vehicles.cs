namespace Game;

/// <summary>The player in a seat.</summary>
public sealed partial class FpsActorController
{
    private const float SEAT_CAMERA_OFFSET_UP = 0.85f, SEAT_CAMERA_OFFSET_FORWARD = 0.2f;

    public override bool ForceStopVehicle() => false;
    public override bool Countermeasures() => false;
    public override Vector2 BoatInput() => default;
    public override Vector2 CarInput() => default;
    public override Vector4 HelicopterInput() => default;
    public override Vector4 AirplaneInput() => default;
    public override void FillDriverSeat() { }

    public override void StartSeated(Seat seat)
    {
        controller.DisableCharacterController();
        controller.ResetSliding();
        mouseViewLocked = seat.type is Seat.Type.AlwaysLockedUnarmed or Seat.Type.LockedAllowFreelookUnarmed;
        allowMouseViewWhileAiming = seat.type != Seat.Type.AlwaysLockedUnarmed;
        PutEyes(seat.Transform, new Vector3(0, SEAT_CAMERA_OFFSET_UP, SEAT_CAMERA_OFFSET_FORWARD));
        if (IngameUi.instance && seat.vehicle)
            IngameUi.instance.ShowVehicleBar(seat.vehicle.GetHealthRatio());
    }

    public override void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver)
    {
        Transform.SetPlace(exitPosition + new Vector3(0, EXIT_VEHICLE_PAD_UP, 0), flatFacing);
        controller.EnableCharacterController();
        mouseViewLocked = false;
        controller.ResetSliding();
        PutEyes(cameraHolder, new Vector3(0, cameraHeight, 0));
        if (IngameUi.instance)
            IngameUi.instance.HideVehicleBar();
    }

    private void ToggleVehicleCamera() { }
}

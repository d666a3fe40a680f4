namespace Game;

/// <summary>
/// Controls the player's view and hearing while he sits in a vehicle: the camera, how far he can look around, and how muffled the world
/// sounds.
/// </summary>
internal sealed class PlayerSeat(FpsActorController player)
{
    private const float SEAT_CAMERA_OFFSET_UP = 0.85f, SEAT_CAMERA_OFFSET_FORWARD = 0.2f, EXIT_VEHICLE_PAD_UP = 0.8f;
    private const float HELICOPTER_FOV = 75, HELICOPTER_ZOOM_FOV = 50, DEFAULT_ZOOM_FOV = 45;
    private const float SEATED_MIX_SECONDS = 0.4f, EXIT_MIX_SECONDS = 1;

    /// <summary>Whether the mouse only steers the vehicle, while the view stays fixed ahead.</summary>
    public bool mouseViewLocked;
    /// <summary>Whether the player can look around while he aims, even if the view is fixed otherwise.</summary>
    public bool allowMouseViewWhileAiming;
    public bool vehicleThirdPersonCamera;
    private (Vehicle? Vehicle, float Time) left;

    /// <summary>The vehicle that the player has just left, in this frame, because he changes seats or it was destroyed.</summary>
    private Vehicle? Left => left.Time == Clock.Time ? left.Vehicle : null;
    public Vehicle? Wreck => Left is { IsAlive: true, dead: true } wreck ? wreck : null;

    public void SitDown(Seat seat)
    {
        player.controller.DisableCharacterController();
        player.controller.ResetSliding();
        vehicleThirdPersonCamera = false;
        FollowCamera(seat);
        player.cameraHeight = SEAT_CAMERA_OFFSET_UP;
        player.PutEyes(seat.Transform, new Vector3(0, SEAT_CAMERA_OFFSET_UP, SEAT_CAMERA_OFFSET_FORWARD));
        player.helicopterAutoHoverEnabled = false;
        if (!seat.CanUsePersonalWeapons())
            PutWeaponAway(seat);
        if (seat.vehicle is { IsAlive: true } vehicle)
        {
            if (vehicle != Left && vehicle.seats.Count > 1 && player.playerSquad is { members.Count: > 1 } squad)
            {
                squad.PlayerSquadTakeOverSquadVehicle(vehicle);
                if (squad.PlayerOrderEnterVehicle(vehicle))
                    player.SquadOrderRegroup();         // so that those who ride with the player also get out with him
            }
            if (IngameUi.instance)
                IngameUi.instance.ShowVehicleBar(vehicle.GetHealthRatio());
        }
        player.ResetToggles();
        player.fpParent.ResetRecoil();
    }

    private void PutWeaponAway(Seat seat)
    {
        if (seat.vehicle is { IsAlive: true, targetType: Actor.TargetType.Air })
            player.fpParent.SetFov(HELICOPTER_FOV, HELICOPTER_ZOOM_FOV);
        else
            player.fpParent.SetAimFov(DEFAULT_ZOOM_FOV, forceReset: true);
        if (player.actor.activeWeapon)
            player.actor.activeWeapon.Hide();
    }

    public void GetUp(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing)
    {
        left = (leftSeat.vehicle, Clock.Time);
        player.controller.EnableCharacterController();
        player.controller.ResetSliding();
        Forget();
        player.TeleportTo(exitPosition + new Vector3(0, EXIT_VEHICLE_PAD_UP, 0));
        player.Transform.Rotation = flatFacing;
        player.PutEyesOnBody();
        player.helicopterAutoHoverEnabled = false;
        if (player.IsUsingOverrideCamera())
            player.CancelOverrideCamera();
        var weapon = player.actor.activeWeapon;
        player.fpParent.SetAimFov(weapon ? weapon.GetActiveSubWeapon().GetAimFov() : DEFAULT_ZOOM_FOV, forceReset: true);
        if (weapon)
            weapon.Show();
        player.ResetToggles();
        if (leftSeat.UseMuffledSoundMix())
            FpsActorController.Mix("Default", EXIT_MIX_SECONDS);
    }

    /// <summary>Removes the restrictions of the seat, because the player is on foot again.</summary>
    public void Forget()
    {
        mouseViewLocked = vehicleThirdPersonCamera = false;
        if (IngameUi.instance)
            IngameUi.instance.HideVehicleBar();
    }

    /// <summary>Applies the seat's rules for looking around. Called after each change of the seat's camera or type.</summary>
    public void FollowCamera(Seat seat)
    {
        mouseViewLocked = seat.type is Seat.Type.LockedAllowFreelookUnarmed or Seat.Type.AlwaysLockedUnarmed;
        allowMouseViewWhileAiming = seat.type != Seat.Type.AlwaysLockedUnarmed;
        MixSounds(seat, SEATED_MIX_SECONDS);
    }

    public void ToggleCamera(Seat seat) => Look(seat, isOutside: !vehicleThirdPersonCamera);

    /// <summary>Switches back to the seat's own camera, after another one was used for a while.</summary>
    public void RestoreCamera(Seat seat) => Look(seat, vehicleThirdPersonCamera);

    private static void Look(Seat seat, bool isOutside)
    {
        if (isOutside)
            seat.SwitchToThirdPersonCamera();
        else
            seat.SwitchToDefaultCamera();
    }

    /// <summary>Muffles the world while the player looks out from behind walls.</summary>
    /// <param name="seat">Where he sits; null if he is on foot.</param>
    public void MixSounds(Seat? seat, float seconds) =>
        FpsActorController.Mix(!vehicleThirdPersonCamera && seat && seat.UseMuffledSoundMix() ? "Enclosed" : "Default", seconds);
}

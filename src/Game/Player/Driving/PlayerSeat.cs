namespace Game;

/// <summary>The player on a seat: where his eyes are, how far they may wander, from where he sees the vehicle and how he hears the world.</summary>
internal sealed class PlayerSeat(FpsActorController player)
{
    private const float SEAT_CAMERA_OFFSET_UP = 0.85f, SEAT_CAMERA_OFFSET_FORWARD = 0.2f, EXIT_VEHICLE_PAD_UP = 0.8f;
    private const float HELICOPTER_FOV = 75, HELICOPTER_ZOOM_FOV = 50, DEFAULT_ZOOM_FOV = 45;
    private const float SEATED_MIX_SECONDS = 0.4f, EXIT_MIX_SECONDS = 1;

    /// <summary>The mouse steers; the view stays ahead.</summary>
    public bool mouseViewLocked;
    /// <summary>Then he can look about while he aims.</summary>
    public bool allowMouseViewWhileAiming;
    public bool vehicleThirdPersonCamera;
    private (Vehicle? Vehicle, float Time) left;

    /// <summary>What he got out of in this moment: he changes his seat, or it has burst around him.</summary>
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
                    player.SquadOrderRegroup();         // who rides with him also gets out with him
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
        if (player.audioListenerAutoParent)
            player.audioListenerAutoParent.ForceDetatch();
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

    /// <summary>Forgets the seat: on foot the player looks where he likes.</summary>
    public void Forget()
    {
        mouseViewLocked = vehicleThirdPersonCamera = false;
        if (IngameUi.instance)
            IngameUi.instance.HideVehicleBar();
    }

    /// <summary>Lets the player look about as far as the seat allows; called after each change of its view, or of its kind.</summary>
    public void FollowCamera(Seat seat)
    {
        mouseViewLocked = seat.type is Seat.Type.LockedAllowFreelookUnarmed or Seat.Type.AlwaysLockedUnarmed;
        allowMouseViewWhileAiming = seat.type != Seat.Type.AlwaysLockedUnarmed;
        MixSounds(seat);
    }

    public void ToggleCamera(Seat seat)
    {
        if (vehicleThirdPersonCamera)
            seat.SwitchToDefaultCamera();
        else
            seat.SwitchToThirdPersonCamera();
    }

    private void MixSounds(Seat seat) => FpsActorController.Mix(!vehicleThirdPersonCamera && seat.UseMuffledSoundMix() ? "Enclosed" : "Default", SEATED_MIX_SECONDS);
}

namespace Game;

/// <summary>A weapon that belongs to a seat. Whoever sits there fires it in the direction of its barrel, and the recoil pushes the vehicle.</summary>
[ForAuthors("Vehicles and their guns")]
public partial class MountedWeapon : Weapon
{
    private const float NARROWEST_VIEW = 5;

    /// <summary>A camera through which the player looks while he uses this weapon.</summary>
    public Camera? overrideCamera;
    /// <summary>A camera that zooms to the weapon's own field of view while the gunner aims.</summary>
    public Camera? aimCamera;
    /// <summary>How many metres per second each shot pushes the vehicle back.</summary>
    public float vehicleRigidbodyRecoilForce;
    /// <summary>How fast <see cref="aimCamera"/> zooms: 10 takes a tenth of a second.</summary>
    public float aimChangeSpeed = 10;
    /// <summary>Whether the weapon has sights of its own, so that the HUD shows no crosshair for it.</summary>
    public bool hasSights;
    public Seat? seat;

    /// <summary>How far the camera has zoomed: 0 is the wide view, 1 the narrow one.</summary>
    [State] public float aim;
    private float baseFov;
    private int baseAudioPriority;

    private bool ShowsPlayerHisCamera => overrideCamera && UserIsPlayer() && user!.controller is FpsActorController player && !player.UseThirdPersonVehicleCamera();

    public override bool IsMountedWeapon() => true;
    public override bool CanUseEyeAsMuzzle() => false;
    public override bool CanFire() => !(seat && seat.vehicle && seat.vehicle.burning) && base.CanFire();
    /// <summary>Whether the weapon cannot turn all the way round.</summary>
    public virtual bool IsClampedTurret() => false;
    /// <summary>A direction in which a bot looks while he has nothing to fight.</summary>
    public virtual Vector3 GetClampedTurretRandomLookDirection() => Transform.Forward + Dice.Game.InsideSphere * 0.7f;

    protected override void OnCreated()
    {
        base.OnCreated();
        configuration.forceAutoReload = true;
        foreach (var camera in (ReadOnlySpan<Camera?>)[overrideCamera, aimCamera])
            if (camera)
                camera.FieldOfView = MathF.Max(camera.FieldOfView, NARROWEST_VIEW);
        if (aimCamera)
            baseFov = aimCamera.FieldOfView;
        if (audio)
            baseAudioPriority = audio.Priority;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!aimCamera || !unholstered || !user)
            return;
        aim = Maths.MoveTowards(aim, user.IsAiming() ? 1 : 0, aimChangeSpeed * Clock.FrameTime);
        aimCamera.FieldOfView = Maths.Lerp(baseFov, GetAimFov(), aim);
    }

    public override void Unholster()
    {
        base.Unholster();
        if (!HasLoadedAmmo() && configuration.forceAutoReload)
            Reload(overrideHolstered: true);
        aim = 0;
        if (aimCamera)
            aimCamera.FieldOfView = baseFov;
        if (ShowsPlayerHisCamera)
            ((FpsActorController)user!.controller).SetOverrideCamera(overrideCamera!);
        if (seat)
            seat.activeWeapon = this;
    }

    /// <summary>Ends the use of the weapon. It stays visible and goes on reloading.</summary>
    public override void Holster()
    {
        StopFire();
        Cancel(nameof(UnholsterDone));
        SetAiming(false);
        unholstered = false;
        if (seat && seat.activeWeapon == this)
            seat.activeWeapon = null;
        if (ShowsPlayerHisCamera && seat)
            seat.SwitchToDefaultCamera();
    }

    public override void Show() => isHidden = false;
    public override void Hide() => isHidden = true;

    public override void Fire(Vector3 direction, bool useMuzzleDirection, bool ISFire = false) => base.Fire(direction, useMuzzleDirection: true);

    public override void OnWeaponFire(Vector3 muzzlePosition, Vector3 fireDirection)
    {
        base.OnWeaponFire(muzzlePosition, fireDirection);
        if (vehicleRigidbodyRecoilForce != 0 && seat && seat.vehicle && seat.vehicle.rigidbody is { IsAlive: true } hull)
            hull.AddForceAtPosition(-vehicleRigidbodyRecoilForce * fireDirection, muzzlePosition, ForceMode.VelocityChange);
    }

    /// <summary>Makes the weapon sound like one that the player fires himself.</summary>
    public void AssignFpVehicleAudioMix() => AssignAudioMix(AudioMixer.FirstPerson, HIGHEST_AUDIO_PRIORITY, isInHisEars: true);

    /// <summary>Makes the weapon sound like one that others fire in the player's vehicle.</summary>
    public void AssignPlayerVehicleAudioMix() => AssignAudioMix(AudioMixer.PlayerVehicle, HIGHEST_AUDIO_PRIORITY + 1, isInHisEars: false);

    public void ResetAudioMix()
    {
        if (audio)
            (audio.Priority, audio.SpatialBlend) = (baseAudioPriority, 1);
    }

    private void AssignAudioMix(AudioMixer mixer, int priority, bool isInHisEars)
    {
        if (!audio)
            return;
        audio.Priority = priority;
        if (configuration.forceWorldAudioOutput)
            return;
        GameManager.SetOutputAudioMixer(audio, mixer);
        if (isInHisEars)
            audio.SpatialBlend = 0;
    }
}

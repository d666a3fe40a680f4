namespace Game;

/// <summary>The player's cameras: his own eyes, a camera behind him, or one that somebody else provides.</summary>
public sealed partial class FpsActorController
{
    private const int OVERRIDE_CAMERA_LAYER_CULLING_MASK = ~(1 << FIRST_PERSON_LAYER | 1 << BACKGROUND_LAYER), CAMERA_LAYER_MASK = Masks.LevelAndVehicles;
    private const float TP_DISTANCE = 3, TP_RADIUS = 0.3f, WRECK_DISTANCE = 10, ABOVE_WRECK = 3.5f;
    private const float TALLEST_VEHICLE = 4, ABOVE_ROOF = 1, ROOF_RADIUS = 0.6f, SINKS = 3;

    /// <summary>
    /// The player's eyes, the camera that draws his arms and weapon over what they see, so that these never sink into walls, and the camera
    /// behind him.
    /// </summary>
    public Camera fpCamera = null!, fpViewModelCamera = null!, tpCamera = null!;
    private Camera? overrideCamera;
    /// <summary>The vehicle in which the player died. The camera looks at it from farther away.</summary>
    private Vehicle? wreck;
    /// <summary>Where the camera behind the player stands, without the lift over vehicles.</summary>
    private Vector3 behind;
    /// <summary>How many metres the camera behind the player is raised while a vehicle drives over its place.</summary>
    private float lift;
    [State] public bool firstPerson = true;
    private bool allowPlayerControlledTpCamera = true;
    private VictoryFilm? victoryFilm;
    /// <summary>The attract mode that is showing scenes of the battle; null if none is running.</summary>
    private AttractMode? attractMode;

    private void SetupCameras()
    {
        fpCamera.Far = tpCamera.Far = Options.maxDrawDistance;
        DisableCameras();
    }

    /// <summary>The camera through which the player sees now; null without a player.</summary>
    public static Camera? ActiveCamera => instance ? instance.GetActiveCamera() : null;

    public Camera? GetActiveCamera() => overrideCamera ? overrideCamera : tpCamera.Enabled ? tpCamera : fpCamera;
    public bool IsUsingOverrideCamera() => overrideCamera;

    /// <summary>Whether details at a place can be left out, because the player is too far away or looks elsewhere.</summary>
    public bool SparesDetailsAt(Vector3 place)
    {
        if (attractMode is not null || inPhotoMode || !allowPlayerControlledTpCamera)
            return false;
        var depth = Vector3.Transform(place, activeCameraWorldToLocalMatrix).Z;
        return depth > lqDistance || depth < -5;
    }

    /// <summary>
    /// Shows the view through the player's eyes. While the film at the end of the match runs, the camera behind the player is used instead.
    /// </summary>
    public void FirstPersonCamera() => Look(isFirstPerson: victoryFilm is null);
    public void ThirdPersonCamera() => Look(isFirstPerson: false);
    public void EnableCameras() => FirstPersonCamera();
    public void DisableCameras() => fpCamera.Enabled = fpViewModelCamera.Enabled = tpCamera.Enabled = false;

    private void Look(bool isFirstPerson)
    {
        firstPerson = isFirstPerson;
        if (isFirstPerson)
            lift = 0;
        if (overrideCamera)
            return;
        fpCamera.Enabled = fpViewModelCamera.Enabled = isFirstPerson;
        tpCamera.Enabled = !isFirstPerson;
        if (isFirstPerson)
            EnableFirstPersonRenderingMode();
        else
            EnableThirdPersonRenderingMode();
    }

    /// <summary>Hides the player's body, except for its shadow, for the view through his own eyes.</summary>
    public void EnableFirstPersonRenderingMode() => ShowBody(false);
    public void EnableThirdPersonRenderingMode() => ShowBody(true);

    private void ShowBody(bool shown)
    {
        var shadows = shown ? ShadowMode.On : ShadowMode.Only;
        foreach (var renderer in actor.ragdoll.animatedRenderers)
            renderer.Shadows = shadows;
        actor.SetImposterShadowMode(shadows);
    }

    public void SetOverrideCamera(Camera camera)
    {
        camera.CullingMask &= OVERRIDE_CAMERA_LAYER_CULLING_MASK;
        DisableCameras();
        SceneryCamera.StopRendering();
        if (overrideCamera)
            overrideCamera.Enabled = false;
        overrideCamera = camera;
        camera.Enabled = true;
    }

    public void CancelOverrideCamera()
    {
        if (overrideCamera)
            overrideCamera.Enabled = false;
        overrideCamera = null;
        Look(firstPerson);
    }

    /// <summary>Ends the view through a script's camera: the player sees again what he sees from where he stands or sits.</summary>
    public void LeaveOverrideCamera()
    {
        CancelOverrideCamera();
        if (actor.seat)
            place.RestoreCamera(actor.seat);
        if (overrideCamera is { IsActiveAndEnabled: false })        // the seat's own camera is hidden
            CancelOverrideCamera();
    }

    /// <summary>Starts the film at the end of the match.</summary>
    public void PlayVictoryCameraAnimation()
    {
        victoryFilm = new VictoryFilm(this);
        victoryFilm.Play();
    }

    public static void TakeThirdPersonCameraControl() => AllowTpCamera(false);
    public static void ReleaseThirdPersonCameraControl() => AllowTpCamera(true);

    private static void AllowTpCamera(bool allowed)
    {
        if (instance)
            instance.allowPlayerControlledTpCamera = allowed;
    }

    protected override void OnLateFrame()
    {
        KeepLevel();
        if (overrideCamera is { IsActiveAndEnabled: false } && !inPhotoMode)        // the camera is gone, or was switched off by those who provided it
            LeaveOverrideCamera();
        if (kickRenderer)
            kickRenderer.Enabled = fpCamera.Enabled && IsKicking();
        ShowBlackout();
        if (inPhotoMode)
            ShowBodyToPhotographer();
        if (faceKillerAction.TrueDone() || !allowPlayerControlledTpCamera)
            tpCamera.FieldOfView = DEFAULT_FOV;
        else
            FaceKiller();
        if (tpCamera.Enabled)
            UpdateThirdPersonCamera(forceUseActorPosition: false);
        if (victoryFilm is not null)
            victoryFilm.Update();
        else
            attractMode?.Update();
    }

    private void KeepLevel()
    {
        const float steepest = 90 - STAND_MOUSE_X_PAD;
        var angles = fpCameraRoot.LocalAngles;
        var (pitch, roll) = (Maths.WrapAngle(angles.X), Maths.WrapAngle(angles.Z));
        if (MathF.Abs(pitch) > steepest || MathF.Abs(roll) > 90)
            fpCameraRoot.LocalAngles = new Vector3(Math.Clamp(pitch, -steepest, steepest), angles.Y, MathF.Abs(roll) > 90 ? 0 : angles.Z);
    }

    /// <summary>Places the camera behind the player, or behind the wreck in which he died.</summary>
    /// <param name="forceUseActorPosition">Whether the camera also follows a dead body.</param>
    private void UpdateThirdPersonCamera(bool forceUseActorPosition)
    {
        if (!allowPlayerControlledTpCamera)
            return;
        var camera = tpCamera.Transform;
        camera.Rotation = fpCamera.Transform.Rotation;
        if (wreck)
        {
            camera.Position = Behind(wreck.Transform.Position + ABOVE_WRECK * Vector3.UnitY, camera.Forward, WRECK_DISTANCE, Masks.Level);
            return;
        }
        if (!actor.dead || forceUseActorPosition)
            behind = Behind(actor.CenterPosition() + new Vector3(0, 0.5f, 0), camera.Forward, TP_DISTANCE, CAMERA_LAYER_MASK);
        camera.Position = OverVehicles(behind);
    }

    /// <summary>
    /// Lifts the camera above vehicles that drive over its place: otherwise a player who was run over would see the inside of the car.
    /// </summary>
    private Vector3 OverVehicles(Vector3 place)
    {
        var fall = new Ray(place + TALLEST_VEHICLE * Vector3.UnitY, -Vector3.UnitY);
        // Vehicles that stand still don't count at first, because the player may have taken cover there. Once the camera is lifted, they do: the
        // one below may have stopped.
        var isInTheWay = Physics.SphereCast(fall, ROOF_RADIUS, out var roof, TALLEST_VEHICLE + ABOVE_ROOF, 1 << Vehicle.LAYER, lift > 0 ? null : IsParked);
        lift = MathF.Max(isInTheWay ? TALLEST_VEHICLE + ABOVE_ROOF - roof.Distance : 0, lift - SINKS * Clock.FrameTime);
        return place + lift * Vector3.UnitY;

        static bool IsParked(Collider part) => part.GetInParents<Vehicle>() is not { IsAlive: true } vehicle || vehicle.IsStill();
    }

    private static Vector3 Behind(Vector3 pivot, Vector3 view, float distance, int mask)
    {
        var back = new Ray(pivot, -view);
        return Physics.SphereCast(back, TP_RADIUS, out var wall, distance, mask) ? wall.Point + 0.15f * wall.Normal : back.At(distance);
    }
}

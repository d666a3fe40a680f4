namespace Game;

/// <summary>
/// Moves the player's eyes and weapon: with steps, crawling, turns, recoil, shaking, leaning and aiming. All of it is worked out in physics steps
/// and moved on a little in each frame between them.
/// </summary>
[Order(LateFrame = FrameOrder.LateRigs)]
public sealed partial class PlayerFpParent : Component
{
    private const float CAMERA_HIP_FOV = 60, CAMERA_AIM_FOV = 45;
    /// <summary>Half the height of the visible area one metre away from the camera, for the usual view: 90° wide on a 16:9 screen.</summary>
    private const float USUAL_VIEW = 9 / 16f;
    private const float WEAPON_EXTRA_PITCH = 0.1f;
    private const float LEAN_MAX_HEAD_OFFSET = 0.4f, LEAN_MAX_WEAPON_OFFSET_LEFT = 0.23f, LEAN_MAX_WEAPON_OFFSET_RIGHT = 0.1f;
    private const float LEAN_MAX_CAMERA_ROLL_ANGLE = 3, LEAN_MAX_ROLL_ANGLE = 12, LEAN_HEAD_SPHERECAST_RADIUS = 0.3f;
    public const float LISTENER_VOLUME = 0.3f;

    public static PlayerFpParent? instance;

    public Camera fpCamera = null!;
    /// <summary>
    /// The objects that carry the player's eyes and hands. The mouse turns the root. Below it, the camera's parent leans and jerks, the
    /// shoulders sway and recoil with the weapon, and the weapon's parent follows them. The probe only measures how the player moves and
    /// turns, which makes the weapon sway.
    /// </summary>
    public Transform fpCameraRoot = null!, fpCameraParent = null!, movementProbe = null!, shoulderParent = null!, weaponParent = null!;
    /// <summary>How far the player leans, from −1 to 1. Set by his controller.</summary>
    [State] public float lean;
    [State] public float normalFov = CAMERA_HIP_FOV, zoomFov = CAMERA_AIM_FOV;
    /// <summary>How quickly the player aims: 5 takes a fifth of a second.</summary>
    public float fovSpeed = 5;

    private FirstPersonController fpsController = null!;
    private Actor actor = null!;
    private static readonly Vector3 hipGrip = new(0.165f, -0.225f, 0.42f);
    private Vector3 shoulderParentOrigin, weaponParentOrigin, leaningPlace;
    private float verticalFov, horizontalFov, fovRatio, extraPitch, aspect;
    private bool aiming;

    protected override void OnCreated()
    {
        instance = this;
        fpCamera.FieldOfView = CAMERA_HIP_FOV;
        (weaponParentOrigin, shoulderParentOrigin) = (weaponParent.LocalPosition, shoulderParent.LocalPosition);
        leaningPlace = weaponParentOrigin;
        fpsController = GetInParents<FirstPersonController>(includeInactive: true)!;
        actor = fpsController.GetInChildren<Actor>(includeInactive: true)!;
        AudioListener.Volume = LISTENER_VOLUME;
        SetupHorizontalFov(Options.GetSlider(OptionSlider.Id.Fov));
    }

    protected override void OnStarted() => RememberBody();

    /// <summary>Sets how wide the view is, in degrees. It is the same on every screen; only the height differs.</summary>
    public void SetupHorizontalFov(float hFov)
    {
        (horizontalFov, aspect) = (hFov, (float)Window.Width / Window.Height);
        verticalFov = FovOf(HalfHeight(hFov) / aspect);
        fpCamera.FieldOfView = normalFov = verticalFov;
    }

    /// <summary>Sets the field of view for aiming, in degrees.</summary>
    /// <param name="forceReset">Set after a change of weapon: then aiming starts anew, even if the zoom is the same.</param>
    public void SetAimFov(float zoom, bool forceReset = false)
    {
        if (forceReset || zoom != zoomFov)
            SetFov(verticalFov, zoom);
    }

    public void SetFov(float normal, float zoom) => (normalFov, zoomFov, fovRatio) = (normal, zoom, 0);

    /// <summary>
    /// How much of the usual view's height the player sees when he does not aim, at most 1. With a narrow view or a wide screen it is less. His
    /// sights are made for the usual view and then have to show less in the same proportion, or aiming would make enemies look smaller.
    /// </summary>
    internal float ShareOfUsualView => MathF.Min(HalfHeight(normalFov) / USUAL_VIEW, 1);

    private static float HalfHeight(float fov) => MathF.Tan(fov / 2 * Maths.DegreesToRadians);
    private static float FovOf(float halfHeight) => 2 * MathF.Atan(halfHeight) * Maths.RadiansToDegrees;

    public void Aim() => aiming = true;
    public void StopAim() => aiming = false;

    protected override void OnPhysicsStep()
    {
        (shownBefore, fovBefore) = (shown, fovRatio);
        shown = MoveShoulder();
        fovRatio = Maths.MoveTowards(fovRatio, aiming ? 1 : 0, fovSpeed * Clock.FrameTime);
    }

    protected override void OnLateFrame()
    {
        if (aspect != (float)Window.Width / Window.Height || horizontalFov != Options.GetSlider(OptionSlider.Id.Fov))
            SetupHorizontalFov(Options.GetSlider(OptionSlider.Id.Fov));
        var ahead = Clock.StepLength > 0 ? Math.Min(Clock.SinceStep / Clock.StepLength, 1) : 0;
        shoulderParent.LocalPosition = shown.Place + (shown.Place - shownBefore.Place) * ahead;
        shoulderParent.LocalAngles = shown.Angles + (shown.Angles - shownBefore.Angles) * ahead;
        var aimedFov = MathF.Min(FovOf(HalfHeight(zoomFov) * ShareOfUsualView), normalFov);
        fpCamera.FieldOfView = normalFov + Math.Clamp(fovRatio + (fovRatio - fovBefore) * ahead, 0, 1) * (aimedFov - normalFov);
        LeanHead();
        LeanWeapon();
    }

    private void LeanHead()
    {
        var offset = new Vector3(lean * LEAN_MAX_HEAD_OFFSET, 0, 0);
        var holder = fpCameraParent.Parent!;
        if (lean != 0 && Physics.SphereCast(new Ray(holder.Position, holder.ToWorldDirection(offset)), LEAN_HEAD_SPHERECAST_RADIUS, out var wall, offset.Length(), Masks.Level))
            offset = offset.Normalized() * wall.Distance;
        fpCameraParent.LocalPosition = offset;
        fpCameraParent.LocalAngles = new Vector3(0, 0, -LEAN_MAX_CAMERA_ROLL_ANGLE * lean) + GetKickLocalEuler();
    }

    private void LeanWeapon()
    {
        var target = weaponParentOrigin;
        if (!aiming)
            target += lean <= 0 ? new Vector3(LEAN_MAX_WEAPON_OFFSET_LEFT * lean, 0.069f * lean, 0)
                : new Vector3(LEAN_MAX_WEAPON_OFFSET_RIGHT * lean, -0.04f * lean, 0);
        leaningPlace = Maths.MoveTowards(leaningPlace, target, 2 * Clock.FrameTime);
        extraPitch = Maths.MoveTowards(extraPitch, aiming ? 0 : WEAPON_EXTRA_PITCH, Clock.FrameTime);
        weaponParent.LocalAngles = new Vector3(ViewPitch * extraPitch, 0, -LEAN_MAX_ROLL_ANGLE * lean);
        // Without aiming the weapon turns around the hand that holds it, while aiming around the line of sight.
        var grip = hipGrip * (extraPitch / WEAPON_EXTRA_PITCH);
        weaponParent.LocalPosition = leaningPlace + grip - Vector3.Transform(grip, weaponParent.LocalRotation);
    }

    private float ViewPitch => Maths.WrapAngle(fpCameraRoot.LocalAngles.X);
}

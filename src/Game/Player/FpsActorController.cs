using static Game.KestinInput;

namespace Game;

/// <summary>
/// The player's mind: turns keys and touch into what his soldier does, and looks after his cameras, his squad and his return after death.
/// <see cref="FirstPersonController"/> moves the legs, <see cref="PlayerFpParent"/> eyes and hands.
/// </summary>
[Order(FrameOrder.Minds, LateFrame = FrameOrder.LatePlayer)]
public sealed partial class FpsActorController : ActorController
{
    public const int PLAYER_LAYER = 9, FIRST_PERSON_LAYER = 18, BACKGROUND_LAYER = 19;
    private const float LQ_DISTANCE = 12000;

    public static FpsActorController? instance;

    public PlayerFpParent fpParent = null!;
    public Transform? weaponParent, tpWeaponParent;
    public FPLightIntensity? fpLightIntensity;

    /// <summary>The player's own night-vision goggles, which he wears besides his weapons.</summary>
    public NightVision? goggles => Array.FindLast(actor.weapons, static weapon => weapon is NightVision { IsAlive: true }) as NightVision;
    /// <summary>Distance in metres beyond which details are left out. It grows while the player looks through a scope.</summary>
    [State] public float lqDistance = 200;
    [State] public Matrix4x4 activeCameraWorldToLocalMatrix = Matrix4x4.Identity, activeCameraLocalToWorldMatrix = Matrix4x4.Identity;
    /// <summary>
    /// Switches for scripts: whether the cursor is free, whether the mouse turns the view, and whether the player can leave his vehicle.
    /// </summary>
    [State] public bool unlockCursorTolvanscriptOverride, allowMouseLookTolvanscriptOverride = true, allowExitVehicle = true;

    internal readonly PlayerActionInput aimInput = new(KeyBinds.Aim, OptionToggle.Id.ToggleAim);
    private readonly PlayerActionInput crouchInput = new(KeyBinds.Crouch, OptionToggle.Id.ToggleCrouch), proneInput = new(KeyBinds.Prone);
    private CharacterCapsule characterController = null!;
    internal FirstPersonController controller = null!;
    private Transform fpCameraRoot = null!, cameraHolder = null!;
    internal bool inputEnabled;

    private readonly DrivingHands driving;
    private readonly PlayerSeat place;
    private readonly SquadLeader leader;

    public FpsActorController() => (driving, place, leader) = (new(this), new(this), new(this));

    protected override void OnCreated()
    {
        instance = this;
        actor = GetInChildren<Actor>(includeInactive: true)!;
        controller = Get<FirstPersonController>()!;
        characterController = Get<CharacterCapsule>()!;
        (controller.onJump, controller.onLand) = (OnJump, OnLand);
        fpCameraRoot = fpParent.fpCameraRoot;
        cameraHolder = fpCameraRoot.Parent!;
        SetupCameras();
        SetupKick();
        StandUp();
        DisableInput();
        Loop.On(Stage.Touch, driving.FollowHand);
    }

    protected override void OnDestroyed() => Loop.Off(Stage.Touch, driving.FollowHand);

    protected override void OnStarted()
    {
        actorLocalOrigin = actor.Transform.LocalPosition;
        Mix("Default", 0);
        actor.name = "Unknown Player";
    }

    protected override void OnFrame()
    {
        UpdateMenus();
        if (inPhotoMode)
            return;     // these keys now work the free camera
        if (GetButtonDown(KeyBinds.AutoHover))
            helicopterAutoHoverEnabled = !helicopterAutoHoverEnabled;
        AutoShot = InputCancasRoot.ins is { IsAlive: true, IsAutoShot: true } && SeesEnemyAtMuzzle();
        PlayFootsteps();
        UpdateGlassesAndPlan();
        ShowFlag();
        UpdateBody();
        playerSquad?.Update();
        UpdateView();
        UpdateAim();
        UpdateDeployment();
        UpdateCameraHeight();
        UpdateSlowmotion();
        if (inputEnabled && Clock.Scale > 0)
            ReadActions();
        RememberCamera();
    }

    public override bool IsAtMenu() => IngameMenuUi.IsOpen();

    /// <summary>Whether the mouse moves the cursor instead of the view, because a screen over the match needs it.</summary>
    public bool IsCursorFree() => unlockCursorTolvanscriptOverride || ScoreboardUi.IsOpen() || !OpenScreens.BattleHears(KeyBinds.AimX);

    public bool IsMouseLookEnabled() => allowMouseLookTolvanscriptOverride && faceKillerAction.TrueDone()
        && (!place.mouseViewLocked || place.allowMouseViewWhileAiming && actor.IsAiming());

    /// <summary>Whether the player moves on his own legs.</summary>
    public bool IsOnFoot() => !actor.dead && !actor.fallenOver && !actor.IsSeated() && !actor.IsOnLadder() && !actor.parachuteDeployed;

    private void UpdateMenus()
    {
        if (Input.IsPressed(KeyCode.Escape) && !OpenScreens.StepBack())
        {
            DisablePhotoMode();
            IngameMenuUi.Show();
        }
        if (Input.IsPressed(KeyCode.F8) && (!OpenScreens.Front || OpenScreens.Front is Viewfinder))
            TogglePhotoMode();
    }

    private void UpdateGlassesAndPlan()
    {
        if (actor.dead)
            return;
        if (GetButtonDown(KeyBinds.Goggles))
        {
            if (goggles)
                goggles.Toggle(ignoreCooldown: false);
            else
                GameManager.ToggleNightVision();
        }
        if (!GetButtonDown(KeyBinds.SquadLeaderKit))
            return;
        if (StrategyUi.IsOpen())
            StrategyUi.Hide();
        else
            StrategyUi.Show();
    }

    private void ShowFlag()
    {
        if (!IngameUi.instance)
            return;
        var point = actor.dead ? null : actor.GetCurrentCapturePoint();
        if (!point)
        {
            IngameUi.instance.HideFlagIndicator();
            return;
        }
        IngameUi.instance.ShowFlagIndicator();
        IngameUi.instance.SetFlagIndicator(point.control, point.owner, point.pendingOwner);
    }

    private void UpdateSlowmotion()
    {
        if (InputSlowmotion.IsPressed && GameManager.stage < MatchStage.Ending && !GameManager.IsPlayingCampaign() && !GameManager.IsPaused())
            GameManager.SetTimeScale(Clock.Scale < 1 ? 1 : GameManager.SLOW_MOTION);
    }

    private void RememberCamera()
    {
        var camera = GetActiveCamera();
        if (!camera)
            return;
        lqDistance = LQ_DISTANCE / camera.FieldOfView;
        (activeCameraWorldToLocalMatrix, activeCameraLocalToWorldMatrix) = (camera.Transform.ToLocal, camera.Transform.ToWorld);
    }

    /// <summary>
    /// Changes how the battle sounds, for example to a deaf player. Does nothing once the match is over: the film at its end fades the battle out.
    /// </summary>
    internal static void Mix(string snapshot, float seconds)
    {
        if (!GameManager.gameOver)
            SoundMixer.Find("Effects")?.TransitionTo(snapshot, seconds);
    }
}

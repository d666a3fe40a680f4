/*
 * Moves the player's body on foot and keeps its capsule, eyes and speed in step with his stance.
 * UpdateBody hands speeds and the sprint to the controller, while a change of stance sets the
 * capsule at once and gives the eyes a target height, towards which UpdateCameraHeight then
 * glides. OnPhysicsStep watches for falls and bail-outs, using a timer that is restarted as long
 * as he is not falling freely. Ladders switch the character controller off and hang the eyes on
 * the actor, and leaving one undoes both. The crouch and prone toggles are shared state: they must
 * match the stance, because Crouch and Prone read them.
 */
using static Game.KestinInput;

namespace Game;

/// <summary>The player's body on foot: stances, speed, steps, jumps, falls, water and ladders.</summary>
public sealed partial class FpsActorController
{
    private const float STAND_WALK_SPEED = 3.7f, CROUCH_WALK_SPEED = 2.5f, PRONE_WALK_SPEED = 1.5f, BASE_SPRINT_SPEED = 6.5f;
    /// <summary>
    /// Lying down has its own camera height, lower than the capsule. With the offset of -0.17, the
    /// eyes end at 1.53 standing, 0.93 crouching and 0.43 prone.
    /// </summary>
    private const float STAND_HEIGHT = 1.7f, CROUCH_HEIGHT = 1.1f, PRONE_HEIGHT = 0.8f, PRONE_CAMERA_HEIGHT = 0.6f;
    private const float PRONE_ACTOR_MODEL_LOCAL_OFFSET_Z = -0.6f, CHANGE_ACTOR_MODEL_OFFSET_SPEED = 2;
    private const float PRONE_MOUSE_X_PAD = 50, STAND_MOUSE_X_PAD = 3, LEAN_SPEED = 8, BREATHLESS_TIME = 10, FALLING_BALANCE_DRAIN_SPEED = 200;
    private const float CAMERA_CHANGE_HEIGHT_SPEED = 4, CAMERA_STANCE_HEIGHT_OFFSET = -0.17f;
    private const float STANCE_CHANGE_SPHERECAST_RADIUS = 0.4f;
    private const int STANCE_CHANGE_SPHERECAST_MASK = Masks.LevelAndVehicles;
    private const float LADDER_CAMERA_OFFSET_UP = 1.6f, LADDER_CAMERA_OFFSET_FORWARD = -0.5f, EXIT_VEHICLE_PAD_UP = 0.8f;

    private readonly EyeGlide glide = new();
    /// <summary>
    /// The present height of the eyes above the body. A seat sets it to 0.85, so after getting out
    /// the eyes rise from there to the target.
    /// </summary>
    internal float cameraHeight = 1.53f;
    private float targetCameraHeight = 1.53f;
    private Vector3 actorLocalOrigin;
    /// <summary>
    /// Whether the player left an aircraft in the air and is not on the ground yet. Then the key for his parachute also counts if he presses it
    /// too early.
    /// </summary>
    [State] public bool hasBailedOut;
    /// <summary>
    /// Remembers a jump key pressed too early after a bail-out, so that DeployParachute keeps
    /// answering yes. It is cleared as soon as hasBailedOut is.
    /// </summary>
    private bool pulledEarly;
    private float runTime;
    /// <summary>
    /// The first runs out after one second without ground. The second starts on entering a seat or
    /// ladder and keeps Use from leaving it again at once, since that key also counts while it is
    /// held.
    /// </summary>
    private TimedAction hasNotBeenGroundedAction = new(1), cannotLeaveAction = new(1), sprintCannotFireAction = new(0.2f);

    public override Vector3 Velocity() => controller.Velocity();
    public override bool IsMoving() => !GameManager.gameOver && (GetAxis(KeyBinds.Horizontal) != 0 || GetAxis(KeyBinds.Vertical) != 0);
    public override bool OnGround() => controller.OnGround();
    public override bool IsAirborne() => !OnGround();
    public override bool Jump() => GetButton(KeyBinds.Jump) || InputJump.IsPressed;
    public override bool DeployParachute() => Jump() || pulledEarly;
    public override bool Crouch() => crouchInput.GetInput() || InputSquat.IsPressed;
    public override bool Prone() => proneInput.GetInput() || InputProne.IsPressed;
    public override bool HoldingSprint() => GetButton(KeyBinds.Sprint) || InputRun.IsPressed;
    /// <summary>
    /// This does not ask whether he moves, so it is also true when he stands still with the key
    /// held.
    /// </summary>
    public override bool IsSprinting() => actor.stance == Actor.Stance.Stand && !Aiming() && HoldingSprint() && !actor.IsSeated() && kickAction.TrueDone();
    public override bool UseSprintingAnimation() => IsSprinting();
    public override float Lean() => IsSprinting() || actor.seat is { IsAlive: true, allowLean: false } ? 0 : -GetAxis(KeyBinds.Lean);
    public override float LadderInput() => GetAxis(KeyBinds.Vertical) + PlayerOperation.StickY;
    /// <summary>
    /// The keys' horizontal axis runs opposite to the stick's, so it is subtracted here and in
    /// ParachuteInput.
    /// </summary>
    public override Vector3 SwimInput() => tpCamera.Transform.Forward * (PlayerOperation.StickY + GetAxis(KeyBinds.Vertical))
        + tpCamera.Transform.Right * (PlayerOperation.StickX - GetAxis(KeyBinds.Horizontal));
    public override Vector2 ParachuteInput() => new(PlayerOperation.StickX - GetAxis(KeyBinds.Horizontal), PlayerOperation.StickY + GetAxis(KeyBinds.Vertical));

    public override void Move(Vector3 movement) => controller.Move(movement);
    public override void DisableMovement() => controller.movementEnabled = false;
    public override void EnableMovement() => controller.movementEnabled = true;
    public override bool IsMovementEnabled() => controller.movementEnabled;
    public float GetStepPhase() => controller.StepCycle();
    public float GetStepSpeed() => controller.m_StepSpeed;

    public override void DisableInput() => SetInput(false);
    public override void EnableInput() => SetInput(true);

    /// <summary>
    /// This also switches the capsule off, and OnPhysicsStep then treats the player as if he stood
    /// on the ground, so no fall is counted meanwhile. TakeHandsOff alone only silences the keys.
    /// </summary>
    private void SetInput(bool enabled)
    {
        characterController.Enabled = controller.inputEnabled = enabled;
        if (!enabled)
            TakeHandsOff();
        else
            inputEnabled = victoryFilm is null;      // the soldier may still get up while the film at the end is shown
    }

    /// <summary>
    /// Makes the game ignore all of the player's keys until <see cref="EnableInput"/> is called, and cancels an order that he was about to
    /// give.
    /// </summary>
    internal void TakeHandsOff()
    {
        inputEnabled = false;
        leader.LeaveChoice();
    }

    /// <summary>
    /// The controller and the actor have transforms of their own, so both must be moved.
    /// </summary>
    public void TeleportTo(Vector3 position)
    {
        Transform.Position = position;
        actor.Transform.Position = position;
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        // Half the capsule's height is added, so that nobody appears in the ground.
        Transform.SetPlace(position + new Vector3(0, characterController.Height / 2, 0), rotation);
        actor.animator.Transform.LocalPosition = Vector3.Zero;
        controller.ResetVelocity();
        controller.ResetSliding();
        // The glide follows the body from place to place, so it has to forget the old one before
        // the eyes are next moved.
        glide.Forget();
        fpParent.RememberBody();
    }

    private void PlayFootsteps()
    {
        if (!controller.playFootStepAudio)
            return;
        // The controller raises this flag for a step. It is lowered before the checks below, so a
        // step that cannot be heard is dropped instead of sounding later.
        controller.playFootStepAudio = false;
        if (!controller.m_AudioSource || !FootstepAudio.instance)
            return;
        var isProne = actor.stance == Actor.Stance.Prone;
        // Water comes first, even for a prone player. Crawling uses the terrain sounds indoors
        // too, but lower and much quieter.
        var (ground, pitch, volume) = actor.feetAreInWater ? (FootstepAudio.FootstepType.Water, 0.5f, 0.5f)
            : isProne ? (FootstepAudio.FootstepType.Terrain, 0.5f, 0.15f)
            : (controller.onTerrain ? FootstepAudio.FootstepType.Terrain : FootstepAudio.FootstepType.Indoor, 1, 0.4f);
        controller.m_AudioSource.Pitch = pitch;
        controller.m_AudioSource.PlayOneShot(FootstepAudio.instance.NextClip(ground, isProne ? null : actor.SurfaceBelow()), volume);
    }

    private void UpdateBody()
    {
        var isProne = actor.stance == Actor.Stance.Prone;
        controller.canJump = !isProne;
        controller.m_WalkSpeed = actor.speedMultiplier * actor.stance switch
        {
            Actor.Stance.Stand => STAND_WALK_SPEED,
            Actor.Stance.Crouch => CROUCH_WALK_SPEED,
            _ => PRONE_WALK_SPEED,
        };
        controller.m_RunSpeed = actor.speedMultiplier * BASE_SPRINT_SPEED;
        var body = actor.animator.Transform;
        // The model slides back by 0.6 at a speed of 2, which takes 0.3 seconds, so it does not
        // jump when he lies down.
        body.LocalPosition = Maths.MoveTowards(body.LocalPosition, isProne ? new Vector3(0, 0, PRONE_ACTOR_MODEL_LOCAL_OFFSET_Z) : Vector3.Zero,
            CHANGE_ACTOR_MODEL_OFFSET_SPEED * Clock.FrameTime);
        // The crouch key also gets a prone player up from the ground, by clearing the toggle that
        // would hold him there.
        if (isProne && GetButtonDown(KeyBinds.Crouch))
            proneInput.Reset();
        // A sprint needs the standing stance, so a crouch that was toggled on must give way to it.
        if (HoldingSprint())
            crouchInput.Reset();
        (controller.inWater, controller.waterHeight) = (actor.immersedInWater, actor.waterHeight);
        controller.sprinting = IsSprinting();
        if (controller.sprinting)
            sprintCannotFireAction.Start();
        CatchBreath();
    }

    /// <summary>Plays the player's heavy breathing when he stops after a long run. After every run it would be too much.</summary>
    private void CatchBreath()
    {
        // The step speed is checked too, because holding the sprint key while standing still is no
        // run.
        if (controller.sprinting && controller.m_StepSpeed > 0)
        {
            runTime += Clock.FrameTime;
            return;
        }
        if (runTime > BREATHLESS_TIME && !actor.dead)
            actor.Hear("sounds/voices/breath");
        // Every pause clears the time, so two runs of six seconds do not add up to the ten that
        // are needed.
        runTime = 0;
    }

    /// <summary>Moves the eyes up and down with the stance, the steps and stairs.</summary>
    private void UpdateCameraHeight()
    {
        // The eyes hang on the seat or the actor now, so their place must not be touched here.
        // Only the offset left over from walking is removed.
        if (actor.IsSeated() || actor.IsOnLadder())
        {
            glide.Forget();
            cameraHolder.LocalPosition = Vector3.Zero;
            return;
        }
        // From standing to crouching the eyes sink by 0.6 at a speed of 4, in 0.15 seconds.
        cameraHeight = Maths.MoveTowards(cameraHeight, targetCameraHeight, CAMERA_CHANGE_HEIGHT_SPEED * Clock.FrameTime);
        // The bobbing of the steps is cut to 30 percent while aiming, which keeps the sights
        // steadier.
        fpCameraRoot.LocalPosition = new Vector3(0, cameraHeight, 0) + controller.ViewOffset * (actor.IsAiming() ? 0.3f : 1);
        cameraHolder.LocalPosition = Transform.ToLocalDirection(glide.Follow(Transform.Position, Velocity(), OnGround()));
    }

    protected override void OnPhysicsStep()
    {
        // Whatever holds or carries the player restarts the timer, so the loss of balance below
        // needs a full second of free fall.
        if (!characterController.Enabled || OnGround() || actor.fallenOver || actor.dead || actor.IsSeated() || actor.immersedInWater)
        {
            hasNotBeenGroundedAction.Start();
            // A player who tumbles through the air is not on the ground yet.
            hasBailedOut = hasBailedOut && actor is { fallenOver: true, dead: false, immersedInWater: false } && !actor.FindGround(actor.Position(), out _);
        }
        pulledEarly = hasBailedOut && (pulledEarly || Jump());
        // An open parachute or a rising body costs no balance.
        if (!actor.parachuteDeployed && hasNotBeenGroundedAction.TrueDone() && !actor.fallenOver && Velocity().Y < 0)
        {
            // A balance of 100 would be gone after half a second. The field is written directly,
            // so the actor has to be told afterwards.
            actor.balance -= FALLING_BALANCE_DRAIN_SPEED * Clock.FrameTime;
            actor.OnBalanceSetManually();
        }
        if (!actor.dead && actor.health < 100 && RunForever.ins.IsCanShowXLVoice)
            PlayLowHealthMusic();
    }

    public static float GetStanceHeight(Actor.Stance stance) => stance switch
    {
        Actor.Stance.Stand => STAND_HEIGHT,
        Actor.Stance.Crouch => CROUCH_HEIGHT,
        _ => PRONE_HEIGHT,
    };

    /// <summary>Stands up, crouches or lies down. Returns false under a low ceiling; lying down always works.</summary>
    public override bool ChangeStance(Actor.Stance stance)
    {
        var height = GetStanceHeight(stance);
        // Only a stance at least as tall as the present one needs room above. For standing the
        // sphere's centre travels 1.34 upwards, and its radius of 0.4 brings the top to 1.74, just
        // over the capsule's 1.7.
        if (height >= GetStanceHeight(actor.stance) && Physics.SphereCast(new Ray(actor.Position(), Vector3.UnitY), STANCE_CHANGE_SPHERECAST_RADIUS,
            out _, height - 0.36f, STANCE_CHANGE_SPHERECAST_MASK))
            return false;
        // The toggles and the capsule change only after the check, so a refusal leaves them as
        // they were. The actor's own stance is not set here.
        TakeStance(stance);
        actor.Hear(stance == Actor.Stance.Prone ? "sounds/body/crawl" : "sounds/body/cloth");
        return true;
    }

    /// <summary>
    /// Unlike ChangeStance, this tests for no ceiling and makes no sound. It switches the matching
    /// toggle on, because otherwise Prone or Crouch would answer no although he was put into that
    /// stance.
    /// </summary>
    public override void ForceChangeStance(Actor.Stance stance)
    {
        TakeStance(stance);
        if (stance == Actor.Stance.Prone)
            proneInput.SwitchOn();
        if (stance == Actor.Stance.Crouch)
            crouchInput.SwitchOn();
    }

    private void TakeStance(Actor.Stance stance)
    {
        // Only the toggles of the other stances are cleared below, so the one that led to this
        // stance stays on.
        SetHeight(GetStanceHeight(stance), stance == Actor.Stance.Prone ? PRONE_CAMERA_HEIGHT : GetStanceHeight(stance));
        if (stance != Actor.Stance.Prone)
            proneInput.Reset();
        if (stance != Actor.Stance.Crouch)
            crouchInput.Reset();
        controller.SetMouseVerticalPadding(stance == Actor.Stance.Prone ? PRONE_MOUSE_X_PAD : STAND_MOUSE_X_PAD);
    }

    private void StandUp()
    {
        SetHeight(STAND_HEIGHT, STAND_HEIGHT);
        crouchInput.Reset();
        proneInput.Reset();
    }

    internal void ResetToggles()
    {
        aimInput.Reset();
        crouchInput.Reset();
        proneInput.Reset();
    }

    private void SetHeight(float height, float cameraBase)
    {
        characterController.Height = height;
        // The centre at half the height keeps the capsule's lower end in place, so it shrinks from
        // the top.
        characterController.Center = new Vector3(0, height / 2, 0);
        targetCameraHeight = cameraBase + CAMERA_STANCE_HEIGHT_OFFSET;
    }

    private void OnJump()
    {
        if (actor.IsSeated())
            return;
        var impulse = new Vector3(0, 0.2f, 0);
        if (controller.sprinting)
        {
            var velocity = fpCamera.Transform.ToLocalDirection(Velocity());
            // The weapon lags behind the run. The push is limited to a length of 1, and a slower
            // velocity is used as it is, so a zero vector is never normalized.
            impulse -= velocity.Length() > 1 ? velocity.Normalized() : velocity;
        }
        fpParent.ApplyRecoil(impulse, kickCamera: false);
    }

    private void OnLand()
    {
        if (actor.IsSeated())
            return;
        // A fall speed up to 2 is not felt. At 5 the weight is 0.9, and from about 8.7 it stays at
        // 2. Sprinting doubles it after the limit, so 4 is the most.
        var weight = Math.Clamp((controller.FallSpeed - 2) * 0.3f, 0, 2) * (controller.sprinting ? 2 : 1);
        fpParent.ApplyRecoil(new Vector3(0, -0.3f * weight, 0));
        fpParent.KickCamera(new Vector3(weight, 0, 0));
    }

    public override void StartLadder(Ladder ladder)
    {
        controller.DisableCharacterController();
        controller.ResetSliding();
        if (actor.activeWeapon)
            actor.activeWeapon.Hide();
        PutEyes(actor.Transform, new Vector3(0, LADDER_CAMERA_OFFSET_UP, LADDER_CAMERA_OFFSET_FORWARD));
        cannotLeaveAction.Start();
    }

    public override void EndLadder(Vector3 exitPosition, Quaternion flatFacing)
    {
        // The body is placed 0.8 above the exit but the actor right on it. Both are moved before
        // the character controller is switched on again.
        Transform.SetPlace(exitPosition + new Vector3(0, EXIT_VEHICLE_PAD_UP, 0), flatFacing);
        actor.Transform.Position = exitPosition;
        controller.EnableCharacterController();
        controller.ResetSliding();
        if (actor.activeWeapon)
            actor.activeWeapon.Show();
        PutEyesOnBody();
    }

    /// <summary>
    /// This uses the present height and not the target, so UpdateCameraHeight carries on smoothly
    /// from there.
    /// </summary>
    internal void PutEyesOnBody() => PutEyes(cameraHolder, new Vector3(0, cameraHeight, 0));

    internal void PutEyes(Transform holder, Vector3 place)
    {
        fpCameraRoot.SetParent(holder, keepPlace: false);
        // The reset clears what is left of the local placement under the old holder, and must come
        // before the new position is set.
        fpCameraRoot.ResetLocal();
        fpCameraRoot.LocalPosition = place;
    }
}

namespace Game;

/// <summary>How the player moves in each physics step.</summary>
public sealed partial class FirstPersonController
{
    /// <summary>What the player can stand on: everything but hitboxes, ragdolls and things that only stop shots or sight.</summary>
    private const int HIT_LAYER_MASK =
        ~(Masks.Bodies | 1 << FpsActorController.PLAYER_LAYER | 1 << Masks.UNTOUCHABLE_LAYER | 1 << Masks.SIGHT_BLOCKER_LAYER);
    private const float MOVE_SPEED_CYCLE_GAIN_CAP = 6.5f, JUMP_MEMORY = 0.15f, SLIDE_DECAY = 10, FLOATING_DEPTH = 1;
    private const float PROBE_START = 0.4f, PROBE_DISTANCE = 0.6f, SHORTEST_MOVE = 0.1f;
    private const float CLEFT_WIDTH = 1.2f, PATIENCE = 1.5f, STEEPEST_CLAMBER = 78;

    /// <summary>In degrees: on ground steeper than the first the player slides, on ground steeper than the second he cannot jump either.</summary>
    public float slidingAngle = 40, allowJumpSlideMaxAngle = 60;
    public float slideAccelerationRate = 50, slidingControlLossFactor = 1;
    private TimedAction clamberAction = new(5);
    private Vector3 caughtPlace, firstTry;
    private float caughtTime, slopeLimit;
    private bool triedBack;
    private float slidingDot, allowJumpSlideMaxDot, lastSlideDot;
    private bool sliding;
    private Vector3 slidingVelocity;
    private Vector3 m_MoveDir;
    private Vector2 m_Input;
    private bool m_IsWalking = true;
    private CapsuleSides m_CollisionFlags;

    /// <summary>
    /// The speed, in metres per second, at which the player was falling just before he touched the ground. A landing needs it, because
    /// <see cref="Velocity"/> is 0 by then.
    /// </summary>
    public float FallSpeed { get; private set; }

    public bool AllowingSlidingJump() => !sliding || lastSlideDot > allowJumpSlideMaxDot;

    public void ResetSliding()
    {
        sliding = false;
        slidingVelocity = Vector3.Zero;
    }

    protected override void OnPhysicsStep()
    {
        if (!movementEnabled)
            return;
        var speed = GetInput() * speedScale;
        var hasGround = Physics.SphereCast(new Ray(Transform.Position + new Vector3(0, m_CharacterController.Radius + PROBE_START, 0), -Vector3.UnitY),
            m_CharacterController.Radius, out var ground, PROBE_DISTANCE, HIT_LAYER_MASK);
        var normal = hasGround ? SlopeAt(ground) : Vector3.UnitY;
        var clambers = Clambers(normal);
        var slides = hasGround && !inWater && OnGround() && normal.Y < slidingDot && !clambers;
        if (slides)
            (sliding, lastSlideDot) = (true, normal.Y);
        else if (OnGround() || inWater)
            ResetSliding();

        var way = WantedWay(hasGround && !clambers, normal) * (SlideControl() * speed);
        m_MoveDir = new Vector3(way.X, m_MoveDir.Y, way.Z);
        Slide(slides, normal);
        UpdateVerticalSpeed();
        Move(m_MoveDir * Clock.FrameTime);

        var cycleSpeed = MathF.Min(m_MoveDir.ToGround().Length(), MOVE_SPEED_CYCLE_GAIN_CAP);
        ProgressStepCycle(cycleSpeed);
        UpdateCameraPosition(cycleSpeed);
    }

    /// <summary>
    /// Whether the player now climbs steep ground. He can do so for a while if he is caught in a cleft, and has tried to walk out of it in both
    /// directions.
    /// </summary>
    private bool Clambers(Vector3 normal)
    {
        var isAway = Vector3.Distance(Transform.Position, caughtPlace) > CLEFT_WIDTH;
        if (!clamberAction.TrueDone() && !(isAway && normal.Y >= slidingDot))
            return true;
        clamberAction.Stop();
        m_CharacterController.SlopeLimit = slopeLimit;
        if (isAway)
            (caughtPlace, firstTry, caughtTime, triedBack) = (Transform.Position, Vector3.Zero, 0, false);
        if (m_Input == Vector2.Zero)
            return false;
        var way = WantedDirection();
        if (firstTry == Vector3.Zero)
            firstTry = way;
        triedBack |= Vector3.Dot(way, firstTry) < 0;
        caughtTime += Clock.FrameTime;
        if (!triedBack || caughtTime < PATIENCE)
            return false;
        (caughtTime, triedBack) = (0, false);
        m_CharacterController.SlopeLimit = STEEPEST_CLAMBER;
        clamberAction.Start();
        return true;
    }

    /// <summary>Reads the player's input, and returns how fast he can move.</summary>
    private float GetInput()
    {
        var wasWalking = m_IsWalking;
        m_IsWalking = !sprinting;
        m_Input = inputEnabled ? new Vector2(horizontalInput, verticalInput) : Vector2.Zero;
        if (m_Input.LengthSquared() > 1)
            m_Input = m_Input.Normalized();
        if (m_IsWalking != wasWalking && m_UseFovKick && Velocity() != Vector3.Zero)
        {
            StopRoutines();
            Run(sprinting ? m_FovKick.Up() : m_FovKick.Down());
        }
        return inWater ? m_SwamSpeed : sprinting ? m_RunSpeed : m_WalkSpeed;
    }

    /// <summary>
    /// The direction in which the player wants to go, along the ground. Its length is his share of the full speed; while he runs, always 1.
    /// </summary>
    private Vector3 WantedWay(bool hasGround, Vector3 normal)
    {
        var way = WantedDirection();
        if (hasGround)
            way -= normal * Vector3.Dot(way, normal);
        return way.Length() < SHORTEST_MOVE ? Vector3.Zero : sprinting ? way.Normalized() : way;
    }

    private Vector3 WantedDirection()
    {
        var forward = cameraParent.Forward.ToGround().Normalized();
        return forward * m_Input.Y + Vector3.Cross(Vector3.UnitY, forward).Normalized() * m_Input.X;
    }

    private float SlideControl()
    {
        var speed = slidingVelocity.Length() * slidingControlLossFactor;
        return !sliding || speed == 0 ? 1 : Math.Clamp(1 / speed, 0, 1);
    }

    private void Slide(bool isSlideStep, Vector3 normal)
    {
        if (!sliding)
            return;
        slidingVelocity += normal.ToGround() * (slideAccelerationRate * Clock.FrameTime);
        m_MoveDir += slidingVelocity * Clock.FrameTime;
        if (!isSlideStep)
            slidingVelocity = Maths.MoveTowards(slidingVelocity, Vector3.Zero, SLIDE_DECAY * Clock.FrameTime);
    }

    private void UpdateVerticalSpeed()
    {
        if (inWater)
        {
            m_MoveDir.Y = Math.Clamp(waterHeight - FLOATING_DEPTH - Transform.Position.Y, -1, 1);
        }
        else if (OnGround())
        {
            m_MoveDir.Y = -m_StickToGroundForce;
            if (m_Jump && Clock.Time - jumpTimestamp < MathF.Max(Clock.FrameTime, JUMP_MEMORY))
                Jump();
            m_Jump = false;
        }
        else
        {
            m_MoveDir += Physics.Gravity * (m_GravityMultiplier * Clock.FrameTime);
        }
        if (!OnGround())
            FallSpeed = -m_MoveDir.Y;
    }

    private void Jump()
    {
        m_MoveDir.Y = m_JumpSpeed;
        PlayJumpSound();
        m_Jumping = true;
        onJump?.Invoke();
    }
}

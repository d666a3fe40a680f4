namespace Game;

/// <summary>
/// Lets the player walk, slide, swim and jump, and turns his view. It reads no keys: the component that uses it passes the player's input to
/// <see cref="SetInput"/> and sets the speeds. Movement happens in physics steps, so that it is the same at every frame rate.
/// </summary>
[Order(FrameOrder.Minds + 1)]
public sealed partial class FirstPersonController : Component, ICapsuleListener
{
    public delegate void DelOnActionCallback();

    private const float FALL_FAST_SPEED = 3.5f, LAND_HARD_TIME = 0.1f;

    [State] public bool inputEnabled = true;
    /// <summary>Speeds in metres per second. They are set in each frame, because they depend on the soldier's state.</summary>
    [State] public float m_WalkSpeed, m_RunSpeed;
    public float m_SwamSpeed = 3;
    /// <summary>A factor that makes strides longer while the player runs: the smaller it is, the fewer steps are heard.</summary>
    public float m_RunstepLenghten = 0.6f;
    public float m_JumpSpeed = 4.7f, m_StickToGroundForce = 10, m_GravityMultiplier = 1.3f;
    public MouseLook m_MouseLook = new();
    public bool m_UseHeadBob;
    public HeadBob m_HeadBob = new();
    public JumpBob m_JumpBob = new();
    public bool m_UseFovKick;
    public FovKick m_FovKick = new();
    public float m_StepInterval = 3.4f;
    public AudioClip? m_JumpSound, m_LandSound;
    /// <summary>Whether the sound of a step should be played now. Whoever plays it must reset this.</summary>
    [State] public bool playFootStepAudio;
    /// <summary>Whether the player stands on the terrain, not on a building or another object.</summary>
    [State] public bool onTerrain;
    [State] public bool sprinting;
    [State] public bool canJump = true;
    /// <summary>The parent of the player's camera. The mouse turns it, and the player walks in the direction in which it faces.</summary>
    public Transform cameraParent = null!;
    public Camera m_Camera = null!;
    [State] public AudioSource? m_AudioSource;
    /// <summary>Whether the player can move. If not, he doesn't even fall.</summary>
    [State] public bool movementEnabled;
    [State] public bool inWater;
    [State] public float waterHeight;
    [State] public DelOnActionCallback? onJump, onLand;

    private CharacterCapsule m_CharacterController = null!;
    private float horizontalInput, verticalInput, speedScale = 1;
    private bool jumpInput, m_Jump, m_Jumping, m_PreviouslyGrounded;
    private float jumpTimestamp = -1, lastFallFastTime = -1;

    protected override void OnCreated()
    {
        m_CharacterController = Get<CharacterCapsule>()!;
        m_AudioSource = Get<AudioSource>();
        slopeLimit = m_CharacterController.SlopeLimit;
        (slidingDot, allowJumpSlideMaxDot) = (MathF.Cos(slidingAngle * Maths.DegreesToRadians), MathF.Cos(allowJumpSlideMaxAngle * Maths.DegreesToRadians));
    }

    protected override void OnStarted() => m_FovKick.Setup(m_Camera);

    public void SetInput(float horizontal, float vertical, bool jump, float aimHorizontal, float aimVertical, float speedscale)
    {
        (horizontalInput, verticalInput, jumpInput, speedScale) = (horizontal, vertical, jump, speedscale);
        (m_MouseLook.aimHorizontalInput, m_MouseLook.aimVerticalInput) = (aimHorizontal, aimVertical);
    }

    public void SetMouseSensitivity(float m) => m_MouseLook.sensitivityMultiplier = m;
    /// <summary>Sets how many degrees the player's view always stays away from straight up and straight down.</summary>
    public void SetMouseVerticalPadding(float padding) => m_MouseLook.rotationPadding = padding;
    public void SetMouseEnabled(bool enabled) => m_MouseLook.enabled = enabled;
    public void SetMovementEnabled(bool enabled) => movementEnabled = enabled;

    public bool OnGround() => m_CharacterController.IsGrounded;
    public Vector3 Velocity() => m_CharacterController.Velocity;
    public void ResetVelocity() => m_MoveDir = Vector3.Zero;

    public void EnableCharacterController()
    {
        m_CharacterController.Enabled = true;
        ResetVelocity();
    }

    public void DisableCharacterController() => m_CharacterController.Enabled = false;

    /// <summary>Moves the body as far as there is room. Returns the sides on which it touched something.</summary>
    public CapsuleSides Move(Vector3 delta)
    {
        if (!m_CharacterController.Enabled)
            return CapsuleSides.None;
        return m_CollisionFlags = m_CharacterController.Move(delta);
    }

    protected override void OnFrame()
    {
        var isGrounded = OnGround();
        if (!isGrounded && Velocity().Y < -FALL_FAST_SPEED)
            lastFallFastTime = Clock.Time;
        m_MouseLook.LookRotation(cameraParent);
        if (canJump && jumpInput && inputEnabled && AllowingSlidingJump())
            (m_Jump, jumpTimestamp) = (true, Clock.Time);
        if (isGrounded && !m_PreviouslyGrounded)
            Land();
        else if (!isGrounded && m_PreviouslyGrounded && !m_Jumping)
            m_MoveDir.Y = 0;
        m_PreviouslyGrounded = isGrounded;
        SettleView();
    }

    private void Land()
    {
        m_JumpBob.Begin();
        PlayLandingSound(landHard: Clock.Time - lastFallFastTime < LAND_HARD_TIME);
        m_MoveDir.Y = 0;
        m_Jumping = false;
        onLand?.Invoke();
    }

    private void PlayLandingSound(bool landHard)
    {
        if (landHard)
        {
            Play(m_LandSound);
            m_NextStep = m_StepCycle + 0.5f;
            lastFallFastTime = Clock.Time - 1;
        }
        playFootStepAudio = true;
    }

    private void PlayJumpSound()
    {
        Play(m_JumpSound);
        playFootStepAudio = true;
    }

    private void Play(AudioClip? clip)
    {
        if (!m_AudioSource || clip is null)
            return;
        (m_AudioSource.Clip, m_AudioSource.Pitch) = (clip, 1);      // the last step may have changed the pitch
        m_AudioSource.Play();
    }

    /// <summary>Pushes movable objects that are in the player's way.</summary>
    void ICapsuleListener.OnCapsuleTouch(in CapsuleTouch touch)
    {
        onTerrain = false;
        if (m_CollisionFlags == CapsuleSides.Below)
            onTerrain = touch.Collider is TerrainCollider;
        else if (touch.Body is { IsAlive: true, IsKinematic: false } body)
            body.AddForceAtPosition(0.1f * Velocity(), touch.Point, ForceMode.Impulse);
    }
}

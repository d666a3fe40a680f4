namespace Game;

/// <summary>
/// A soldier: his health, balance and stance, what he carries and where he sits. His <see cref="controller"/> decides what he does and is told
/// whatever happens to him; his body is an <see cref="ActiveRaggy"/>. This component moves bots; the player is moved by his own controller.
/// </summary>
[Order(FrameOrder.Actors, LateFrame = FrameOrder.LateActors)]
public partial class Actor : Hurtable
{
    public enum Stance { Stand, Crouch, Prone }
    public enum TargetType { Infantry, InfantryGroup, Unarmored, Armored, Air, AirFastMover }

    public const float DEFAULT_MAX_HEALTH = 100, DEFAULT_MAX_BALANCE = 100, DEFAULT_HIGHLIGHT_TIME = 4;
    public const int ACTOR_COLLISION_LAYER = 17;
    private const float PLAYER_HEALTH = 200, BALANCE_GAIN_PER_SECOND = 10;
    private const int AIM_ANIMATION_LAYER = 1, RAGDOLL_ANIMATION_LAYER = 2;

    public ActorController controller = null!;
    public ActiveRaggy ragdoll = null!;
    /// <summary>The animator of the body that is seen while the soldier stands.</summary>
    public Animator animator = null!;
    /// <summary>Whether this component moves the body; the player's controller does that itself.</summary>
    public bool autoMoveActor;
    /// <summary>The hips and the head. Water and a parachute pull at them while the soldier's body is limp.</summary>
    public Rigidbody hipRigidbody = null!, headRigidbody = null!;
    /// <summary>The marker over a bot's head.</summary>
    public SceneObject? Arrow;

    /// <summary>Whether the soldier is a bot.</summary>
    [State] public bool aiControlled;
    public string name = "Actor";
    /// <summary>The soldier's number in all lists of <see cref="ActorManager"/> that have an entry for each soldier.</summary>
    [State] public int actorIndex;
    /// <summary>The soldier's number in the lists of his team.</summary>
    [State] public int teamActorIndex;

    public float health = DEFAULT_MAX_HEALTH, maxHealth = DEFAULT_MAX_HEALTH;
    /// <summary>How steady the soldier stands. Below zero he falls over.</summary>
    public float balance = 200, maxBalance = DEFAULT_MAX_BALANCE;
    /// <summary>The game clock's time at the soldier's last death.</summary>
    [State] public float deathTimestamp;
    [State] public bool dead = true;
    [State] public bool isFrozen, isRendered, isDeactivated;
    [State] public Score score;
    public bool isIgnored, isInvulnerable;
    [State] public ActorIk ik = null!;
    [State] public Rigidbody rigidbody = null!;
    [State] public AudioSource? audioSource;
    /// <summary>The colliders that bullets hit: the first while the soldier stands, the others while his body is limp.</summary>
    [State] public Collider[] hitboxColliders = [], ragdollColliders = [];

    protected override void OnCreated()
    {
        if (!controller)
            controller = GetInParents<ActorController>(includeInactive: true)!;
        controller.actor = this;
        // A mind derived from that of the bots belongs to a puppet that something else controls, not to a bot.
        aiControlled = controller.GetType() == typeof(AiActorController);
        deathTimestamp = float.NegativeInfinity;     // nobody has to wait for his first life

        ragdoll.Init();
        ragdoll.OnStartRagdoll += OnStartRagdoll;
        animator.Enabled = false;
        animator.GoalsWanted += TellBody;
        ik = animator.Get<ActorIk>()!;
        (rigidbody, audioSource) = (Get<Rigidbody>()!, Get<AudioSource>());
        hitboxColliders = ragdoll.animatedColliders;
        ragdollColliders = [.. ragdoll.ragdollObject.GetAllInChildren<Collider>(includeInactive: true)];
        skinnedRenderer = animator.GetInChildren<SkinnedRenderer>(includeInactive: true)!;
        skinnedRendererRagdoll = ragdoll.ragdollObject.GetInChildren<SkinnedRenderer>(includeInactive: true)!;
        (originalParent, parentOffset) = (Transform.Parent, Transform.LocalPosition);
        animatedParentObject = ragdoll.animatedObject.Transform;
        UpdateCachedValues();
    }

    protected override void OnStarted()
    {
        if (!aiControlled)
        {
            health = maxHealth = balance = maxBalance = PLAYER_HEALTH;
            UpdateHealthUi();
        }
        if (Options.GetToggle(OptionToggle.Id.BoxMen))
            WearBoxes();
        var registry = ActorManager.instance;
        if (registry.walkmanAccessory is { } walkman && name.Equals(registry.walkmanName, StringComparison.OrdinalIgnoreCase))
            AddAccessory(walkman);
    }

    protected override void OnFrame()
    {
        UpdateCachedValues();
        UpdateDistanceCull();
        DrainHeroArmor();
        if (GameManager.IsPaused() || isFrozen)
            return;
        swimming.Sample();
        ActorManager.WriteActorData(this);
        if (dead)
            return;
        swimming.Swim();
        if (CanDeployParachute() && controller.DeployParachute())
            DeployParachute();
        climbing.Climb();
        parachuting.Catch();
        swimming.Dive();
        UpdateHurtReaction();
        UpdateGettingUp();
        if (fallenOver)
        {
            moving = false;
            UpdateRagdollStates();
        }
        else
        {
            UpdateUpright();
        }
        if (autoMoveActor)
            EaseHeight();
        UpdateHands();
        LookAround();
        if (seat)
        {
            parachuting.ResetCountdown();
            sitting.Turn();
        }
        balance = MathF.Min(balance + BALANCE_GAIN_PER_SECOND * Clock.FrameTime, seat ? MathF.Min(maxBalance, seat.maxOccupantBalance) : maxBalance);
    }

    private void UpdateUpright()
    {
        UpdateFacing();
        if (seat || ladder)
            moving = false;
        else
            UpdateMovement(Clock.FrameTime);
        if (aiControlled)
            parachuting.ResetCountdown();
    }

    /// <summary>
    /// Switches on the soldier's physics steps and late frames. Because they cost time, they run only while a part of him needs them.
    /// </summary>
    internal void Wake() => WantsPhysicsSteps = WantsLateFrames = true;

    protected override void OnPhysicsStep()
    {
        if (isFrozen)
            return;
        if (ragdoll.ragdollObject.IsActive)
        {
            if (dead)
                RestInPeace();
            swimming.Float();
            parachuting.SlowTumble();
        }
        if (parachuteDeployed && !fallenOver)
            parachuting.Steer();
        if (ladder)
            controller.Transform.Position = ladder.GetPositionAtHeight(ladderHeight);
        WantsPhysicsSteps = ragdoll.ragdollObject.IsActive || parachuteDeployed || ladder;
    }

    protected override void OnLateFrame()
    {
        WantsLateFrames = parachuteDeployed;
        if (parachuteDeployed && !dead)
            parachuting.Swing();
    }
}

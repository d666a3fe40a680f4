namespace Game;

/// <summary>A soldier: health, team, stance, what he carries and where he sits. His <see cref="controller"/> decides what he does.</summary>
[Order(FrameOrder.Actors, LateFrame = FrameOrder.LateActors)]
public partial class Actor : Hurtable
{
    public enum Stance { Stand, Crouch, Prone }

    public enum TargetType { Infantry, InfantryGroup, Unarmored, Armored, Air, AirFastMover }

    public const float DEFAULT_MAX_HEALTH = 100, DEFAULT_MAX_BALANCE = 100, DEFAULT_HIGHLIGHT_TIME = 4;

    public ActorController controller = null!;
    /// <summary>The actor moves its own body; the player's controller does that itself.</summary>
    public bool autoMoveActor;
    /// <summary>False for the player's soldier alone.</summary>
    public bool aiControlled;
    public string name = "Actor";

    public ActiveRaggy? ragdoll;
    public Animator? animator;
    public ActorIk? ik;
    public Rigidbody? rigidbody;
    public AudioSource? audioSource;

    /// <summary>Place in all lists that <see cref="ActorManager"/> keeps by actor.</summary>
    public int actorIndex;
    /// <summary>Place in the lists of the actor's team.</summary>
    public int teamActorIndex;
    public ScoreboardActorEntry? scoreboardEntry;

    public float health = DEFAULT_MAX_HEALTH, maxHealth = DEFAULT_MAX_HEALTH;
    public float balance = 200, maxBalance = DEFAULT_MAX_BALANCE;
    /// <summary>Game clock at the last death.</summary>
    public float deathTimestamp;
    public bool dead = true;
    public bool fallenOver, isGettingUp, isFallingAsRagdoll;
    public bool isFrozen, isRendered, isDeactivated, isIgnored, isInvulnerable, distanceCull;
    public float visibilityDistanceModifier;
    /// <summary>Scripts hear of each hit here and may take it.</summary>
    public readonly ScriptEvent onTakeDamage = new();

    public Stance stance, wantedStance;
    public bool moving;
    public float speedMultiplier = 1;

    public TimedAction highlightAction = new(DEFAULT_HIGHLIGHT_TIME);
    public TimedAction isHighPriotityTargetAction = new(10);

    protected override void OnCreated()
    {
        if (!controller)
            controller = GetInParents<ActorController>(includeInactive: true)!;
        if (controller)
            controller.actor = this;
        // A subclass of the bots' mind is somebody else's puppet, not a bot.
        aiControlled = controller && controller.GetType() == typeof(AiActorController);
        (rigidbody, audioSource) = (Get<Rigidbody>(), Get<AudioSource>());
        if (animator)
            ik = animator.Get<ActorIk>();
        deathTimestamp = aiControlled ? Clock.Time : 0;
        UpdateCachedValues();
    }

    protected override void OnFrame()
    {
        UpdateCachedValues();
        ActorManager.WriteActorData(this);
    }

    public virtual void SpawnAt(Vector3 position, Quaternion rotation, WeaponManager.LoadoutSet? forcedLoadout = null)
    {
        dead = false;
        health = maxHealth;
        balance = maxBalance;
        SetPositionAndRotation(position, rotation);
        UpdateCachedValues();
        controller.ForceChangeStance(Stance.Stand);
        controller.EnableInput();
        controller.SpawnAt(position, rotation);
        controller.EnableMovement();
        ActorManager.SetAlive(this);
        MatchEvents.Raise("spawn", ("actor", name), ("team", team));
    }

    public void Die(Vector3 impactForce, Actor? killer, bool isSilentKill)
    {
        if (dead)
            return;
        dead = true;
        health = 0;
        deathTimestamp = Clock.Time;
        controller.Die(killer);
        controller.DisableInput();
        ActorManager.SetDead(this);
        if (GameModeBase.instance)
            GameModeBase.instance.ActorDied(this, Position(), isSilentKill);
        MatchEvents.Raise("kill", ("actor", name), ("team", team), ("by", killer ? killer.name : ""));
    }

    public void Die(Actor? killer, bool isSilentKill) => Die(Vector3.Zero, killer, isSilentKill);

    public void KillSilently() => Die(null, true);

    /// <summary>Takes the soldier out of the match: he is not spawned again.</summary>
    public void Deactivate() => isDeactivated = true;
    public void Activate() => isDeactivated = false;
    public void Freeze() => isFrozen = true;
    public void Unfreeze() => isFrozen = false;
    public void Hide() => isRendered = false;
    public void Show() => isRendered = true;

    public void SetTeam(int newTeam)
    {
        team = newTeam;
        ActorManager.OnSetTeam(this);
    }

    public bool IsReadyToSpawn() => dead && !isDeactivated;

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        // The player's controller sits above its actor and carries it.
        var body = controller ? controller.Transform : Transform;
        body.SetPlace(position, rotation);
    }

    public override bool Damage(Actor? source, float healthDamage, float balanceDamage, bool isSplashDamage, bool isPiercing,
        bool isScripted, Vector3 point, Vector3 direction, Vector3 impactForce, bool beKilledByBomb)
    {
        if (dead || isInvulnerable || healthDamage < 0)
            return false;
        health -= healthDamage;
        if (health <= 0)
            Die(impactForce, source, isSilentKill: false);
        return true;
    }
}

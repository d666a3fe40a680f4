namespace Game;

/// <summary>
/// Something with seats that soldiers drive, fly or man. This part holds what its template says and how it lives; beside it stand its crew,
/// its armour, its death and its motion.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public partial class Vehicle : Component
{
    public const int LAYER = 12;
    /// <summary>Of sounds of the player's own vehicle.</summary>
    private const int HIGH_AUDIO_PRIORITY = 1;
    private const int HUGE_AVOIDANCE_AREA_THRESHOLD = 200;
    private static readonly Color unowned = new(0.5f, 0.5f, 0.5f);

    /// <summary>How bots use a vehicle.</summary>
    public enum AiType { Capture, Roam, Transport }
    public enum AiUseStrategy { Default, OnlyFromFrontlineSpawn, FromAnySpawn }
    public enum AiAttackStrategy { Default, Random, BehindEnemyLines }

    /// <summary>As it stands in the lists.</summary>
    public string name = "VEHICLE";
    public Animator? animator;
    /// <summary>Bots choose their weapon against it by this.</summary>
    public Actor.TargetType targetType = Actor.TargetType.Unarmored;
    /// <summary>Bots fire although their aim passes its middle by so many metres.</summary>
    public float targetSize;
    /// <summary>What missiles aim at; the vehicle itself when it names no point.</summary>
    public Transform? targetLockPoint;
    /// <summary>How easily bots notice it.</summary>
    public float spotChanceMultiplier = 3;
    /// <summary>Guided missiles come straight at it instead of from above.</summary>
    public bool directJavelinPath;
    /// <summary>Its mark on the map, and how large that is.</summary>
    public Texture? blip;
    public float blipScale = 0.5f;

    /// <summary>A fixed gun: it never drives.</summary>
    public bool isTurret;
    /// <summary>Nobody gets in.</summary>
    public bool isLocked;
    /// <summary>Who sits in it takes points.</summary>
    public bool canCapturePoints = true;
    /// <summary>Its own guns can hit it.</summary>
    public bool canFireAtOwnVehicle;
    /// <summary>What bots do with it: take points, roam about, or bring others there.</summary>
    public AiType aiType;
    /// <summary>Whether they take it also far behind the front.</summary>
    public AiUseStrategy aiUseStrategy;
    /// <summary>Kept for old templates, without effect.</summary>
    public AiAttackStrategy aiAttackStrategy;
    /// <summary>A squad may defend a point with it.</summary>
    public bool aiUseToDefendPoint = true;
    /// <summary>A squad with fewer men leaves it standing.</summary>
    public int minCrewCount;
    /// <summary>So many metres before its goal a crew that roams chooses the next one.</summary>
    public float roamCompleteDistance;

    public AudioSource? interiorAudioSource;
    /// <summary>What wears the colour of its side.</summary>
    public MaterialTarget[] teamColorMaterials = [];
    public Engine engine = new();

    /// <summary>−1 while nobody sits in it.</summary>
    [State] public int ownerTeam = -1;
    /// <summary>What brought it; none for one that stood in the level.</summary>
    [State] public VehicleSpawner? spawner;
    [State] public SpawnPoint? closestSpawnPoint;
    /// <summary>Bots could not get it any further.</summary>
    [State] public bool stuck;
    [State] public float playerDistance;
    [State] public bool canSeePlayer;
    /// <summary>What the driver does, for what moves with it: steering, throttle and whatever else the kind of vehicle has.</summary>
    [State] public Vector4 driverInput;
    [State] public Rigidbody? rigidbody;
    [State] public bool isHuge;

    /// <summary>Both sides see it on their maps.</summary>
    [State] public TimedAction highlightAction = new(4);
    [State] public TimedAction takingFireAction = new(20);
    private bool notifyAnimatorVelocity, notifyAnimatorInput;
    private float interiorAudioSourceBaseVolume;
    private AudioSource? engineAudio;

    protected override void OnCreated()
    {
        isHuge = avoidanceSize.X * avoidanceSize.Y > HUGE_AVOIDANCE_AREA_THRESHOLD;
        rigidbody = Get<Rigidbody>();
        engineAudio = Get<AudioSource>();
        engine.SetAudioSource(engineAudio);
        engine.SetWindZone(Get<WindZone>());
        engine.Reset();
        countermeasuresCooldownAction = new TimedAction(countermeasuresCooldown);
        countermeasuresActiveAction = new TimedAction(countermeasuresActiveTime);
        if (interiorAudioSource)
        {
            interiorAudioSource.Output = GameManager.playerVehicleInteriorMixerGroup;
            interiorAudioSourceBaseVolume = interiorAudioSource.Volume;
        }
        if (animator)
            (notifyAnimatorVelocity, notifyAnimatorInput) = (animator.Has("velocity x", ParameterKind.Float), animator.Has("input w", ParameterKind.Float));
        if (!targetLockPoint)
            targetLockPoint = Transform;
        health = maxHealth;
        PrepareMotion();
        if (GameManager.instance && GameManager.instance.ingame && OrderManager.instance)
            ShowToSquadLeader(OrderManager.instance.pointOrderVehicleTexture);
    }

    protected override void OnStarted()
    {
        try
        {
            ActorManager.RegisterVehicle(this);
        }
        catch (Exception failure)
        {
            Log.Error($"Vehicle {Name} could not be registered with ActorManager");
            Log.Trace(failure.ToString());
        }
        ShowTeamColor();
    }

    /// <summary>Scripts may take it away before it dies, and a wreck that was mended is cleared away all the same.</summary>
    protected override void OnDestroyed()
    {
        if (ActorManager.instance)
            ActorManager.DropVehicle(this);
    }

    protected override void OnFrame()
    {
        if (canStopSmokeInWater.TrueDone())
            DrownSmoke();
        if (dead)
            return;
        if (interiorAudioSource && engineAudio)
            interiorAudioSource.Volume = engineAudio.Volume * interiorAudioSourceBaseVolume;
        engine.Update();
        engine.SetOutput(GameManager.GetSoundOutputGroupVehicle(playerDistance, playerIsInside, canSeePlayer));
        if (notifyAnimatorVelocity || notifyAnimatorInput)
            TellAnimator(animator!);
        if (hasCountermeasures && CountermeasuresAreReady() && Driver() is { IsAlive: true } driver && driver.controller.Countermeasures())
            PopCountermeasures();
    }

    public virtual bool IsAircraft() => false;
    public virtual bool IsWatercraft() => false;
    /// <summary>Bots set out with it only where the enemy is near: so they do with transports, unless the template says something else.</summary>
    internal bool IsOnlyForFrontline() => aiUseStrategy == AiUseStrategy.OnlyFromFrontlineSpawn
        || aiUseStrategy == AiUseStrategy.Default && aiType == AiType.Transport && !IsAircraft();
    public virtual bool IsAmphibious() => false;
    public virtual bool IsInWater() => WaterLevel.IsInWater(Transform.Position);

    public void Highlight(float time) => highlightAction.StartLifetime(time);
    public bool IsHighlighted() => !highlightAction.TrueDone();
    public void MarkTakingFire() => takingFireAction.Start();

    public void SetSpawner(VehicleSpawner maker)
    {
        spawner = maker;
        applyAutoDamage = maker.respawnType != VehicleSpawner.RespawnType.Never;
    }

    public static Vector2 Clamp2(Vector2 input) => Vector2.Clamp(input, -Vector2.One, Vector2.One);
    public static Vector4 Clamp4(Vector4 input) => Vector4.Clamp(input, -Vector4.One, Vector4.One);

    private void TellAnimator(Animator told)
    {
        if (notifyAnimatorVelocity)
        {
            told.SetFloat("velocity x", cachedLocalVelocity.X);
            told.SetFloat("velocity y", cachedLocalVelocity.Y);
            told.SetFloat("velocity z", cachedLocalVelocity.Z);
        }
        if (!notifyAnimatorInput)
            return;
        told.SetFloat("input x", driverInput.X);
        told.SetFloat("input y", driverInput.Y);
        told.SetFloat("input z", driverInput.Z);
        told.SetFloat("input w", driverInput.W);
    }

    private void ShowTeamColor()
    {
        try
        {
            foreach (var target in teamColorMaterials)
                target.Paint(ownerTeam == -1 ? unowned : ColorScheme.PaintColor(ownerTeam));
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }
}

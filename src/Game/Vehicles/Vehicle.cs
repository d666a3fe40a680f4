namespace Game;

/// <summary>Something with seats that soldiers drive, fly or fire from: a car, a boat, an aircraft or a fixed weapon.</summary>
[ForAuthors("Vehicles and their guns")]
public partial class Vehicle : Component, IProofread
{
    public const int LAYER = 12;
    /// <summary>The priority of the sounds of the player's own vehicle.</summary>
    private const int HIGH_AUDIO_PRIORITY = 1;
    private const int HUGE_AVOIDANCE_AREA_THRESHOLD = 200;
    private static readonly Color unowned = new(0.5f, 0.5f, 0.5f);

    /// <summary>What bots use a vehicle for.</summary>
    public enum AiType { Capture, Roam, Transport }
    public enum AiUseStrategy { Default, OnlyFromFrontlineSpawn, FromAnySpawn }
    public enum AiAttackStrategy { Default, Random, BehindEnemyLines }

    /// <summary>The vehicle's name, as players read it.</summary>
    public string name = "VEHICLE";
    public Animator? animator;
    /// <summary>What kind of target the vehicle is. Bots choose their weapons by it.</summary>
    public Actor.TargetType targetType = Actor.TargetType.Unarmored;
    /// <summary>How many metres beside the vehicle's middle a bot may aim and still open fire on it.</summary>
    public float targetSize;
    /// <summary>The point at which guided missiles aim; without one it is the vehicle itself.</summary>
    public Transform? targetLockPoint;
    /// <summary>How easily bots notice the vehicle; a larger number means sooner.</summary>
    public float spotChanceMultiplier = 3;
    /// <summary>Whether guided missiles fly straight at the vehicle, instead of coming from above.</summary>
    public bool directJavelinPath;
    /// <summary>The picture that shows the vehicle on the map.</summary>
    public Texture? blip;
    /// <summary>A factor for the size of the vehicle's picture on the map.</summary>
    public float blipScale = 0.5f;

    /// <summary>Whether this is a fixed weapon, which never drives.</summary>
    public bool isTurret;
    /// <summary>Whether the vehicle is locked, so that nobody can get in.</summary>
    public bool isLocked;
    /// <summary>Whether soldiers in the vehicle can capture points.</summary>
    public bool canCapturePoints = true;
    /// <summary>Whether the vehicle's own weapons can hit it.</summary>
    public bool canFireAtOwnVehicle;
    /// <summary>What bots do with the vehicle: capture points, roam about, or take others to a place.</summary>
    public AiType aiType;
    /// <summary>Whether bots also take the vehicle at points far behind the front.</summary>
    public AiUseStrategy aiUseStrategy;
    /// <summary>Kept for old templates, without effect.</summary>
    public AiAttackStrategy aiAttackStrategy;
    /// <summary>Whether a squad with this vehicle may be ordered to defend a point.</summary>
    public bool aiUseToDefendPoint = true;
    /// <summary>The least number of soldiers in a squad that takes this vehicle.</summary>
    public int minCrewCount;
    /// <summary>A squad that roams about in this vehicle chooses its next goal when it is closer than this to the current one, in metres.</summary>
    public float roamCompleteDistance;

    public AudioSource? interiorAudioSource;
    /// <summary>The materials that take the colour of the vehicle's side.</summary>
    public MaterialTarget[] teamColorMaterials = [];
    public Engine engine = new();

    /// <summary>The team that uses the vehicle; −1 while nobody sits in it.</summary>
    [State] public int ownerTeam = -1;
    /// <summary>The spawner that made the vehicle; null for one without.</summary>
    [State] public VehicleSpawner? spawner;
    [State] public SpawnPoint? closestSpawnPoint;
    /// <summary>Whether bots have given the vehicle up, because they could not get it any further.</summary>
    [State] public bool stuck;
    [State] public float playerDistance;
    [State] public bool canSeePlayer;
    /// <summary>What the driver does: steering and throttle for cars and boats; yaw, throttle, roll and pitch for aircraft.</summary>
    [State] public Vector4 driverInput;
    [State] public Rigidbody? rigidbody;
    [State] public bool isHuge;

    /// <summary>The time during which the vehicle is shown on the maps of both sides.</summary>
    [State] public TimedAction highlightAction = new(4);
    [State] public TimedAction takingFireAction = new(20);
    private bool notifyAnimatorVelocity, notifyAnimatorInput;
    private float interiorAudioSourceBaseVolume;
    private AudioSource? engineAudio;

    string? IProofread.FindMistake() => ModManager.FindSecondKind<Vehicle>(this);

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

    /// <summary>
    /// Removes the vehicle from the registry: a script may destroy it before it is a wreck, and a wreck that was repaired is registered again.
    /// </summary>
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
    /// <summary>Whether bots only take the vehicle where the enemy is near. Usually that is so for transports, except aircraft.</summary>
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

namespace Game;

/// <summary>Something with seats that soldiers drive, fly or man.</summary>
public partial class Vehicle : Component
{
    public const int LAYER = 12;

    public enum ArmorRating { SmallArms, HeavyArms, AntiTank }
    /// <summary>How bots use it.</summary>
    public enum AiType { Capture, Roam, Transport }
    public enum AiUseStrategy { Default, OnlyFromFrontlineSpawn, FromAnySpawn }

    public string name = "VEHICLE";
    /// <summary>The first is the driver's.</summary>
    public List<Seat> seats = [];
    public Actor.TargetType targetType = Actor.TargetType.Unarmored;
    public float targetSize;
    /// <summary>What missiles aim at; the vehicle itself when it names no point.</summary>
    public Transform? targetLockPoint;

    /// <summary>The lowest rating that hurts it.</summary>
    public ArmorRating armorDamagedBy = ArmorRating.HeavyArms;
    public float smallArmsMultiplier = 0.05f, heavyArmsMultiplier = 1;
    public float health, maxHealth = 1000;
    public bool dead, burning, isInvulnerable, isTurret, isHuge, isLocked;
    public bool canCapturePoints = true, canFireAtOwnVehicle, allowPlayerSeatChange = true, allowPlayerSeatSwap = true;
    public bool canBeTakenOverByPlayerSquad = true;
    public AiType aiType;
    public AiUseStrategy aiUseStrategy;
    public int minCrewCount;
    /// <summary>A squad may defend a point with it.</summary>
    public bool aiUseToDefendPoint = true;
    public bool canBeRepairedAfterDeath;
    /// <summary>How easily bots notice it.</summary>
    public float spotChanceMultiplier = 1;

    /// <summary>Its mark on the map, and how large that is.</summary>
    public Texture? blip;
    public float blipScale = 0.5f;
    /// <summary>Both sides see it on their maps.</summary>
    public TimedAction highlightAction = new(4);

    /// <summary>−1 while nobody has ever sat in it.</summary>
    public int ownerTeam = -1;
    /// <summary>What brought it; none for one that stood in the level.</summary>
    public VehicleSpawner? spawner;
    public Squad? claimingSquad;
    public SpawnPoint? closestSpawnPoint;
    public float playerDistance;
    public bool canSeePlayer;

    public Rigidbody? rigidbody;

    protected override void OnCreated()
    {
        health = maxHealth;
        rigidbody = Get<Rigidbody>();
    }

    public virtual void Damage(Actor? source, float amount)
    {
        if (!isInvulnerable)
            health = Math.Clamp(health - amount, 0, maxHealth);
    }

    public bool Repair(float amount)
    {
        var wasDamaged = health < maxHealth;
        health = Math.Min(health + amount, maxHealth);
        return wasDamaged;
    }

    public float GetHealthRatio() => health / maxHealth;
    public bool IsDamagedByRating(ArmorRating rating) => rating >= armorDamagedBy;

    public float GetDamageMultiplier(ArmorRating rating) => rating switch
    {
        ArmorRating.SmallArms => smallArmsMultiplier,
        ArmorRating.HeavyArms => heavyArmsMultiplier,
        _ => 1,
    };

    /// <summary>Metres around it that others leave free.</summary>
    public virtual float GetAvoidanceCoarseRadius() => MathF.Max(targetSize, 2);
    public virtual bool IsAircraft() => false;
    public virtual bool IsWatercraft() => false;
    public virtual bool IsAmphibious() => false;
    public virtual bool IsInWater() => false;
    /// <summary>How it speeds up and brakes, in the world.</summary>
    [State] public Vector3 acceleration;

    public virtual Vector3 Velocity() => rigidbody ? rigidbody.Velocity : Vector3.Zero;
    public virtual void Die(Actor? killer) => dead = true;

    public bool IsBeingLocked() => false;
    public bool IsBeingTrackedByMissile() => false;
    public bool CountermeasuresAreActive() => false;
    public void MarkAsBeingLocked() { }
}

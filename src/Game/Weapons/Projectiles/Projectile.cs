namespace Game;

/// <summary>
/// Something that flies towards a target and hurts it. Projectiles are pooled: each is handed out, set up by its weapon, started, and
/// handed back when its flight ends.
/// </summary>
[Order(FrameOrder.Projectiles), ForAuthors("Weapons and shots")]
public partial class Projectile : Component, IProofread
{
    public const int LEVEL_LAYER = 0, IGNORE_RAYCAST_LAYER = 2, RAGDOLL_LAYER = 10, NO_ACTOR_COLLISION_LAYER = 15, PROJECTILE_PENETRATE_LAYER = 21;

    /// <summary>What a hit does to the flight.</summary>
    public enum HitType
    {
        /// <summary>Nothing was hit, or only a friend whom the shot spares.</summary>
        None,
        /// <summary>The flight ends, with a mark on the surface.</summary>
        Stop,
        StopNoDecal,
        /// <summary>The shot flies on from just behind the place that it hit.</summary>
        Stutter,
    }

    public enum HitDestructibleResult { Stutter, HitIndicator, Default }

    /// <summary>How a shot flies and what it does. All shots of a template share this record: a change counts for those in flight, too.</summary>
    public Configuration configuration = new();
    /// <summary>
    /// Whether the kind of projectile decides which armour it damages: bullets damage none, rockets and grenades even that of tanks. If not,
    /// <c>armorDamage</c> decides.
    /// </summary>
    public bool autoAssignArmorDamage = true;
    public Vehicle.ArmorRating armorDamage;
    /// <summary>Whether the shot flies. If not, it hits at once, along a ray.</summary>
    public bool ballistSimulation = true;

    [State] public Vector3 velocity;
    [State] public float expireTime, travelDistance;
    [State] public Actor? source;
    [State] public Weapon? sourceWeapon;
    /// <summary>
    /// Whether the flight begins <see cref="initialMuzzleTravelDistance"/> metres behind the muzzle, level with the shooter's eyes.
    /// </summary>
    [State] public bool performInfantryInitialMuzzleTravel;
    [State] public float initialMuzzleTravelDistance;
    /// <summary>Number of the template that the shot was made from; 0 for one that is no part of a pool.</summary>
    [State] public int prefabInstanceId;
    [State] public bool firedByAI, firedByPlayer;
    [State] public TrailRenderer? trailRenderer;
    protected int hitMask;

    string? IProofread.FindMistake() => ModManager.FindSecondKind<Projectile>(this);

    protected override void OnCreated()
    {
        trailRenderer = GetInChildren<TrailRenderer>(includeInactive: true);
        if (autoAssignArmorDamage)
            AssignArmorDamage();
    }

    protected override void OnStarted()
    {
        // A shot that was placed in a scene flies by itself.
        if (!sourceWeapon && expireTime == 0)
            StartTravelling();
    }

    public virtual void AssignArmorDamage() => armorDamage = Vehicle.ArmorRating.SmallArms;

    public virtual void ResetFields()
    {
        performInfantryInitialMuzzleTravel = false;
        initialMuzzleTravelDistance = travelDistance = 0;
    }

    public virtual void OnReturnedToPool() { }

    public virtual void StartTravelling()
    {
        firedByAI = source && source.aiControlled;
        firedByPlayer = source && !source.aiControlled;
        travellingTowardsPlayer = false;        // its last flight may have gone towards the player
        if (trailRenderer)
            trailRenderer.Clear();
        velocity = Transform.Forward * configuration.speed;
        if (configuration.inheritVelocity && source)
            velocity += source.Velocity();
        expireTime = Clock.Time + configuration.lifetime;
        hitMask = configuration.passThroughPenetrateLayer ? HIT_MASK_PENETRATING : HIT_MASK;
        if (!firedByAI)
            hitMask &= ~(1 << Weapon.LAYER_FIRST_PERSON);       // the player's own hands and weapon
        ActorManager.RegisterProjectile(this);
    }

    public virtual float Damage() => DamageDropOff() * configuration.damage;
    public virtual float BalanceDamage() => DamageDropOff() * configuration.balanceDamage;
    public float DamageDropOff() => configuration.damageDropOff.At(travelDistance / configuration.dropoffEnd);

    /// <summary>Removes the shot, because its flight is over.</summary>
    protected virtual void Cleanup(bool hitSomething) => ProjectilePoolManager.CleanupProjectile(this);
}

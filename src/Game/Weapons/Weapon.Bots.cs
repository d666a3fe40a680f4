namespace Game;

/// <summary>Tells bots what they need to know about the weapon: what it is good for, where to aim, whom its blast would reach.</summary>
public partial class Weapon
{
    private const float MINIMUM_DANGER_RANGE = 20, BOMB_SPEED = 20;

    // What the projectile's template says.
    [State] public float projectileSpeed = 200;
    private float projectileWeight = 1;
    /// <summary>How strongly shots of this weapon are pulled down. Scripts may change gravity, even after the weapon was made.</summary>
    public Vector3 projectileGravity => Physics.Gravity * projectileWeight;
    [State] public Vehicle.ArmorRating projectileArmorRating;
    [State] public bool isWireGuided, isBomb;
    /// <summary>Distance in metres from the target within which no friend may be when a bot fires; −1 for weapons without a blast.</summary>
    [State] public float teammateDangerRange = -1;
    [State] public float smoothNoisePhase;

    public Effectiveness EffectivenessAgainst(Actor.TargetType target) => target switch
    {
        Actor.TargetType.InfantryGroup => configuration.effInfantryGroup,
        Actor.TargetType.Unarmored => configuration.effUnarmored,
        Actor.TargetType.Armored => configuration.effArmored,
        Actor.TargetType.Air => configuration.effAir,
        Actor.TargetType.AirFastMover => configuration.effAirFastMover,
        _ => configuration.effInfantry,
    };

    /// <summary>When bots stand still to fire the weapon. If the template leaves that open, it depends on what the weapon can do.</summary>
    internal HaltStrategy HaltsToFire
    {
        get
        {
            if (configuration.haltStrategy != HaltStrategy.Auto)
                return configuration.haltStrategy;
            if (this is MountedWeapon { seat: { IsAlive: true, vehicle: { IsAlive: true } vehicle } } && vehicle.IsWatercraft())
                return HaltStrategy.Never;
            return !configuration.auto && configuration.effectiveRange > 600 || projectileArmorRating == Vehicle.ArmorRating.AntiTank && configuration.effectiveRange > 100
                ? HaltStrategy.PreferredLongRange : HaltStrategy.Auto;
        }
    }

    /// <summary>
    /// Updates what bots know of the weapon's projectile, such as its speed and weight. Call this after its template was replaced by
    /// another.
    /// </summary>
    public void OnProjectilePrefabChanged()
    {
        var projectile = ProjectileTemplate();
        projectileSpeed = projectile ? projectile.configuration.speed : 200;
        projectileWeight = projectile ? projectile.configuration.gravityMultiplier : 1;
        if (projectile && !projectile.ballistSimulation)
            (projectileSpeed, projectileWeight) = (float.PositiveInfinity, 0);      // it hits at once, where the weapon points
        projectileArmorRating = projectile ? projectile.armorDamage : default;
        isWireGuided = projectile && projectile.GetType() == typeof(WireGuidedMissile);
        isBomb = projectile && projectile.configuration.inheritVelocity && projectileSpeed < BOMB_SPEED;
        SetupTeammateDangerRange(projectile);
    }

    protected virtual void SetupTeammateDangerRange(Projectile? projectile) => teammateDangerRange = projectile switch
    {
        ExplodingProjectile shell => MathF.Max(shell.explosionConfiguration.damageRange * 0.8f, MINIMUM_DANGER_RANGE),
        GrenadeProjectile grenade => MathF.Max(grenade.explosionConfiguration.damageRange, MINIMUM_DANGER_RANGE),
        _ => -1,
    };

    /// <summary>
    /// A point that moves smoothly within the unit cube, differently for each weapon, so that bots aim a little beside their target.
    /// </summary>
    public Vector3 SmoothNoise(float frequency)
    {
        var time = frequency * Clock.Time;
        return new Vector3(MathF.Sin(smoothNoisePhase + 7.9f * time), MathF.Sin(smoothNoisePhase + 8.3f * time), MathF.Sin(smoothNoisePhase + 8.9f * time));
    }

    /// <summary>
    /// How far beside a target a bot aims so that the shot meets it: ahead of a moving one, above a distant one, and never quite exactly.
    /// </summary>
    public Vector3 GetLead(Vector3 origin, Vector3 target, Vector3 targetVelocity)
    {
        if (isBomb && !targetTracker)
            return Vector3.Zero;
        var lead = targetTracker ? Vector3.Zero : LeadWithoutSway(target - origin, targetVelocity);
        return lead + SmoothNoise(0.23333f) * AiActorController.PARAMETERS.LEAD_SWAY_MAGNITUDE;
    }

    /// <summary>Seconds that a bomb dropped now takes to fall to the height of a target.</summary>
    public float DropBombTravelTime(Vector3 target)
    {
        var muzzle = CurrentMuzzle();
        var gravity = Physics.Gravity.Y;
        var climb = ((user ? user.Velocity().Y : 0) + muzzle.Forward.Y * projectileSpeed) / gravity;
        return -climb + MathF.Sqrt(climb * climb - 2 * (muzzle.Position.Y - target.Y) / gravity);
    }

    public bool ShouldDropBombs(Vector3 target, Vector3 targetVelocity)
    {
        var muzzle = CurrentMuzzle();
        var time = DropBombTravelTime(target);
        var impact = muzzle.Position + time * ((user ? user.Velocity() : default) + muzzle.Forward * projectileSpeed);
        var miss = impact - (target + targetVelocity * time);
        return new Vector2(miss.X, miss.Z).Length() < configuration.aiAllowedAimSpread;
    }

    private Vector3 LeadWithoutSway(Vector3 way, Vector3 targetVelocity)
    {
        var noise = MathF.Sin(smoothNoisePhase + 0.2f * 7.9f * Clock.Time) * AiActorController.PARAMETERS.LEAD_NOISE_MAGNITUDE;
        var time = way.Length() / projectileSpeed * (1 + noise);
        if (isWireGuided)
        {
            // The missile follows the muzzle: the nearer it is, the less the target can still move away.
            var elapsed = Clock.Time - lastFiredTimestamp;
            return elapsed >= time ? Vector3.Zero : targetVelocity * time * Math.Clamp(0.9f - elapsed / time, 0, 1);
        }
        var direction = way.Normalized();
        var rising = (way - 0.5f * projectileGravity * time * time).Normalized();
        var share = Vector3.Dot(direction, rising);
        if (share > 0.01f)
            time /= share;
        return targetVelocity * time - 0.5f * projectileGravity * time * time;
    }

    private Projectile? ProjectileTemplate()
    {
        var projectile = configuration.projectilePrefab ? configuration.projectilePrefab.Get<Projectile>() : null;
        if (projectile && projectile.autoAssignArmorDamage)
            projectile.AssignArmorDamage();     // shots do this when they come to life, which a template never does
        return projectile;
    }
}

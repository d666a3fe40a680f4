namespace Game;

/// <summary>
/// A rocket that steers towards a vehicle or a point. It leaves the launcher slowly, lights its motor, climbs, and dives on its target when
/// that is near; flares divert it for good, and it does not turn back after flying past its target.
/// </summary>
[ForAuthors("Weapons and shots")]
public partial class TargetSeekingMissile : Rocket
{
    private const float TARGET_ALTITUDE_GAIN = 200, DIVE_DISTANCE = 50, VELOCITY_COMPENSATION = 0.3f, INACCURATE_ACCELERATION_MULTIPLIER = 0.7f;
    private const float AI_PHASE_THROUGH_COLLIDER_DISTANCE = 15, AI_PHASE_MIN_TARGET_DISTANCE = 30, INHERITED_VELOCITY = 0.9f;
    /// <summary>How steeply the missile has to come down to do <see cref="divingDamage"/>.</summary>
    private const float STEEP_DIVE = 0.8f;
    /// <summary>Seconds of flight that the missile looks ahead; with less it would miss fast targets.</summary>
    private const float LOOK_AHEAD = 1 / 30f;

    /// <summary>The missile's speed in metres a second before its motor burns, and the seconds until it does.</summary>
    public float ejectSpeed = 10, thrusterStartTime = 0.5f;
    /// <summary>Whether the missile flies straight at its target instead of coming from above.</summary>
    public bool alwaysTakeDirectPath;
    /// <summary>Health that a vehicle loses when it is hit from the side, and from above.</summary>
    public float damage = 800, divingDamage = 1500;
    /// <summary>How fast the missile can change its course, in metres per second squared.</summary>
    public float correctionAcceleration = 200;
    /// <summary>Metres by which the missile strays from its path, and how fast it does so.</summary>
    public float maxDrift = 0.5f, driftSpeed = 1;

    [State] public bool diving, thrustEnabled, missing;
    [State] public Vehicle? currentTarget;
    [State] public bool isTrackingTarget;
    private TimedAction thrustStartAction = new(0.5f), cannotMissDiveAction = new(1), inaccurateDiveAction = new(3);
    private TargetTracker? pointTargetProvider;
    private Vector3 noTargetVelocity;
    private float targetAltitude, driftPhase;
    private bool phaseThroughCollisionsAtStart;

    public bool IsTrackingPoint() => pointTargetProvider;
    public void SetPointTargetProvider(TargetTracker tracker) => pointTargetProvider = tracker;
    public void ForceDirectMode() => diving = true;

    public void ClearTrackers()
    {
        DropTracking();
        (currentTarget, pointTargetProvider) = (null, null);
    }

    public void SetTrackerTarget(Vehicle? vehicle)
    {
        currentTarget = vehicle;
        isTrackingTarget = vehicle;
    }

    public bool HasTargetPoint(out Vector3 point)
    {
        point = currentTarget ? currentTarget.targetLockPoint!.Position : pointTargetProvider ? pointTargetProvider.pointTargetLos : default;
        return currentTarget || pointTargetProvider;
    }

    public override void StartTravelling()
    {
        Guard(base.StartTravelling);
        Guard(Eject);

        static void Guard(Action work)
        {
            try
            {
                work();
            }
            catch (Exception failure)
            {
                ModManager.HandleModException(failure);
            }
        }
    }

    private void Eject()
    {
        velocity = Transform.Forward * ejectSpeed + (source ? source.Velocity() * INHERITED_VELOCITY : default);
        noTargetVelocity = Transform.Forward * configuration.speed;
        thrustStartAction.StartLifetime(thrusterStartTime);
        inaccurateDiveAction.Start();
        cannotMissDiveAction.Stop();
        thrustEnabled = missing = false;
        if (currentTarget)
            currentTarget.AddTrackingMissile(this);
        var hasPoint = HasTargetPoint(out var point);
        targetAltitude = (currentTarget ? point.Y : Transform.Position.Y) + TARGET_ALTITUDE_GAIN;
        phaseThroughCollisionsAtStart = hasPoint && firedByAI && Vector3.Distance(point, Transform.Position) > AI_PHASE_MIN_TARGET_DISTANCE;
        ShowMotor(false);
        driftPhase = Dice.Game.Range(0f, 10000f);
        diving = alwaysTakeDirectPath || currentTarget && currentTarget.directJavelinPath;
    }

    /// <summary>The damage of this missile, which depends on how steeply it comes down.</summary>
    public override float Damage() => DamageDropOff() * (diving && -Transform.Forward.Y > STEEP_DIVE ? divingDamage : damage);

    protected override float LookAhead(float step) => MathF.Max(base.LookAhead(step), velocity.Length() * LOOK_AHEAD);

    /// <summary>
    /// Whether the missile flies through this collider instead of hitting it. A bot's missile ignores whatever is right in front of his
    /// muzzle.
    /// </summary>
    protected override bool Passes(Collider collider) =>
        isTrackingTarget && !missing && phaseThroughCollisionsAtStart && travelDistance < AI_PHASE_THROUGH_COLLIDER_DISTANCE || base.Passes(collider);

    protected override bool Explode(Vector3 position, Vector3 up)
    {
        DropTracking();
        return base.Explode(position, up);
    }

    public override void OnReturnedToPool()
    {
        ClearTrackers();        // the next weapon that fires it may have nothing to lock on with
        base.OnReturnedToPool();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        DropTracking();
    }

    public void DropTracking()
    {
        if (isTrackingTarget && currentTarget)
            currentTarget.DropTrackingMissile(this);
        isTrackingTarget = false;
    }

    private void ShowMotor(bool burns)
    {
        if (light)
            light.Enabled = burns;
        if (trailParticles && burns)
            trailParticles.Play();
        else if (trailParticles)
            trailParticles.Stop();
    }
}

namespace Game;

/// <summary>A hand grenade or a similar projectile: it is thrown, bounces, and explodes after a while.</summary>
[UsedAgain, ForAuthors("Weapons and shots")]
public class GrenadeProjectile : Projectile
{
    private const int LAYER_MASK = Masks.LevelAndVehicles | 1 << PROJECTILE_PENETRATE_LAYER;
    private const float ROTATION_SPEED_MAGNITUDE = 400, MAX_FLEE_RANGE = 10, FLEE_BEFORE_FUSE_TIME = 2, FLEE_SPEED = 2;
    /// <summary>How far above the ground a bounce leaves the grenade, in metres, and the speed that it needs at least to rise as far again.</summary>
    private const float GAP = 0.01f, LEAST_HOP = 0.45f;

    public ExplodingProjectile.ExplosionConfiguration explosionConfiguration = new();
    /// <summary>The renderers that show the grenade until it explodes.</summary>
    public Renderer[] renderers = [];
    /// <summary>
    /// An object that is switched on by the explosion. It is switched off again after <see cref="deactivateAgainTime"/> seconds, unless that
    /// is 0 or less.
    /// </summary>
    public SceneObject? activateOnExplosion;
    public float deactivateAgainTime = -1;
    /// <summary>Radius of the grenade in metres.</summary>
    public float radius = 0.1f;
    /// <summary>How much of its speed towards a surface the grenade keeps when it bounces off, 0 to 1.</summary>
    public float bounciness = 0.5f;
    /// <summary>How much of its remaining speed the grenade loses with each bounce, 0 to 1.</summary>
    public float bounceDrag = 0.2f;
    /// <summary>Seconds from the explosion until the grenade's object is removed.</summary>
    public float cleanupTime = 10;
    /// <summary>Whether the grenade, once its fuse time is over, waits until it lies still before it explodes.</summary>
    public bool onlyDetonateOnGround;
    /// <summary>Speed in metres a second below which the grenade counts as lying still.</summary>
    public float groundDetonationSpeedThreshold = 0.1f;
    /// <summary>Whether this is a gas grenade, whose explosion is repeated every second.</summary>
    public bool isDuQiDan;
    /// <summary>Common name of the explosion's sound files, as in <see cref="ExplodingProjectile.report"/>.</summary>
    [ContentName] public string report = "";

    private Vector3 rotationAxis;
    private float angularSpeed, detonationTime;
    private bool groundDetonationArmed;
    private AudioSource? audioSource;

    protected override void OnCreated()
    {
        base.OnCreated();
        audioSource = Get<AudioSource>();
    }

    public override void AssignArmorDamage() => armorDamage = Vehicle.ArmorRating.AntiTank;

    public override void StartTravelling()
    {
        firedByPlayer = source && !source.aiControlled;
        velocity = Transform.Forward * configuration.speed;
        rotationAxis = Dice.Show.OnSphere;
        angularSpeed = ROTATION_SPEED_MAGNITUDE;
        var fuse = configuration.lifetime;
        expireTime = detonationTime = Clock.Time + fuse;
        if (fuse - FLEE_BEFORE_FUSE_TIME > 0.5f)
            Schedule("Flee", Flee, fuse - FLEE_BEFORE_FUSE_TIME);
        if (onlyDetonateOnGround)
            Schedule("ArmGround", ArmGround, fuse);
        else
            Schedule("Explode", Explode, fuse);
        if (IsBehindWall(radius, out var wall))
            Bounce(wall);
    }

    protected override void OnFrame()
    {
        velocity += Physics.Gravity * Clock.FrameTime;
        var step = velocity * Clock.FrameTime;
        var (start, length) = (Transform.Position, step.Length());
        var ray = new Ray(start, step.Normalized());
        if (Physics.SphereCast(ray, radius, out var hit, 2 * length, LAYER_MASK))
            Bounce(hit);
        else
            Transform.Position = start + step;
        if (WaterLevel.Raycast(ray, out var surface, length))
            FallIntoWater(surface);
        if (Enabled && rotationAxis != Vector3.Zero)
            Transform.Rotation *= Quaternion.CreateFromAxisAngle(rotationAxis, angularSpeed * Clock.FrameTime * Maths.DegreesToRadians);
    }

    private void Bounce(in RayHit hit)
    {
        Transform.Position = hit.Point + hit.Normal * (radius + GAP);
        var into = hit.Normal * Vector3.Dot(velocity, hit.Normal);
        var reflected = velocity - into * (1 + bounciness);
        var lost = reflected * bounceDrag;
        velocity = reflected - lost;
        var axis = Transform.ToWorldDirection(rotationAxis) + Vector3.Cross(lost, Vector3.UnitY);
        rotationAxis = Transform.ToLocalDirection(axis.Normalized());
        angularSpeed = -ROTATION_SPEED_MAGNITUDE * lost.Length();
        if (groundDetonationArmed && SpeedOn(hit.Normal) < groundDetonationSpeedThreshold)
            Explode();
    }

    /// <summary>The speed of the grenade on the ground. Its smallest hops do not count: they never end, since each one leaves a gap below it.</summary>
    private float SpeedOn(Vector3 normal)
    {
        var hop = Vector3.Dot(velocity, normal);
        return (hop < LEAST_HOP ? velocity - hop * normal : velocity).Length();
    }

    private void ArmGround() => groundDetonationArmed = true;

    /// <summary>Makes bots run away from the grenade, once they can see where it comes to rest.</summary>
    private void Flee()
    {
        if (!Enabled)
            return;
        if (velocity.Length() >= FLEE_SPEED)
        {
            Schedule("Flee", Flee, 0.2f);
            return;
        }
        var range = MathF.Max(0.8f * MathF.Max(explosionConfiguration.balanceRange, explosionConfiguration.damageRange), MAX_FLEE_RANGE);
        ActorManager.MakeActorsFleeFrom(Transform.Position, range, detonationTime - Clock.Time - 0.5f, 0.8f * range, requirePointInFov: true);
    }

    protected virtual void Explode()
    {
        if (!Enabled)
            return;
        if (Hurt() && firedByPlayer)
            MatchEvents.Raise(new PlayerScoredHit());
        Transform.Forward = Vector3.UnitY;
        if (Physics.Raycast(Transform.Position, -Vector3.UnitY, out var ground, 1, 1 << LEVEL_LAYER))
            DecalManager.AddDecal(ground.Point, ground.Normal, Dice.Show.Range(1f, 2f), DecalManager.DecalType.Impact);
        Enabled = false;
        foreach (var renderer in renderers)
            renderer.Enabled = false;
        if (Get<ParticleSystem>() is { IsAlive: true } particles)
            particles.Play();
        if (audioSource)
            Blast.Sound(audioSource, report, Transform.Position, Vector3.UnitY, pitch: 1);
        Blast.Activate(this, activateOnExplosion, deactivateAgainTime);
        if (isDuQiDan)
            Schedule("ContinuesDamage", () => Hurt(), 0, repeat: 1);
        Schedule("Cleanup", CleanUp, cleanupTime);
    }

    private bool Hurt()
    {
        if (isDuQiDan)
            foreach (var actor in ActorManager.AliveActorsInRange(Transform.Position, explosionConfiguration.damageRange))
                actor.Cough();
        using var harm = MeansOfHarm.Of(sourceWeapon);
        return ActorManager.Explode(source, Transform.Position, explosionConfiguration, armorDamage, reduceFriendlyDamage: false);
    }

    private void CleanUp()
    {
        CancelAll();
        Object.Destroy();
    }
}

namespace Game;

/// <summary>A projectile that explodes when it hits something.</summary>
[UsedAgain, ForAuthors("Weapons and shots")]
public class ExplodingProjectile : Projectile
{
    public const float EXPLOSION_SOURCE_NORMAL_OFFSET = 0.3f, EXPLOSION_WATER_DEPTH = 1.5f, AI_MISFIRE_TRAVEL_DISTANCE_THRESHOLD = 5, CLEANUP_TIME = 5;

    public ExplosionConfiguration explosionConfiguration = new();
    /// <summary>Seconds for which the explosion is visible.</summary>
    public float smokeTime = 8;
    /// <summary>The renderers that show the projectile in flight. They are hidden when it explodes.</summary>
    public Renderer[] renderers = [];
    /// <summary>The particles of the projectile's trail, and those of its explosion.</summary>
    public ParticleSystem? trailParticles, impactParticles;
    /// <summary>An object that is switched on by the explosion.</summary>
    public SceneObject? activateOnExplosion;
    /// <summary>Seconds after which <see cref="activateOnExplosion"/> is switched off again; never when this is 0 or less.</summary>
    public float deactivateAgainTime = -1;
    public bool explodeAtWaterSurface = true;
    /// <summary>
    /// Common name of the explosion's sound files: "sounds/blasts/small" stands for small-1, small-2 … and, for distant explosions,
    /// small-far-1 …
    /// </summary>
    [ContentName] public string report = "";
    private AudioSource? audioSource;
    private float pitch = 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        audioSource = Get<AudioSource>();
        if (audioSource)
            pitch = audioSource.Pitch;
    }

    public override void AssignArmorDamage() => armorDamage = Vehicle.ArmorRating.HeavyArms;

    public override void StartTravelling()
    {
        base.StartTravelling();
        Enabled = true;
        if (trailParticles)
            trailParticles.Play();
        if (impactParticles)
            impactParticles.Stop();
        foreach (var renderer in renderers)
            renderer.Enabled = true;
    }

    protected override bool Travel(Vector3 delta)
    {
        if (!explodeAtWaterSurface)
            return base.Travel(delta);
        var above = Transform.Position + Vector3.UnitY * EXPLOSION_WATER_DEPTH;
        if (!WaterLevel.Raycast(new Ray(above, delta.Normalized()), out var surface, delta.Length()))
            return base.Travel(delta);
        if (OnWaterSurfaceDetonation(surface) && firedByPlayer)
            MatchEvents.Raise(new PlayerScoredHit());
        return false;
    }

    protected virtual bool OnWaterSurfaceDetonation(Vector3 enterPosition)
    {
        Transform.Position = enterPosition;
        return Explode(enterPosition, Vector3.UnitY);
    }

    protected override HitType Hit(Ray ray, ref RayHit hit, out bool showHitIndicator)
    {
        var result = base.Hit(ray, ref hit, out showHitIndicator);
        if (result is not (HitType.Stop or HitType.StopNoDecal))
            return result;
        Transform.Position = hit.Point + hit.Normal * EXPLOSION_SOURCE_NORMAL_OFFSET;
        showHitIndicator |= Explode(Transform.Position, hit.Normal);
        return result;
    }

    /// <summary>
    /// Makes the projectile explode: damages everybody within range, and shows and plays the explosion. Returns whether anybody was damaged.
    /// </summary>
    protected virtual bool Explode(Vector3 position, Vector3 up)
    {
        var isMisfire = firedByAI && travelDistance < AI_MISFIRE_TRAVEL_DISTANCE_THRESHOLD;
        using var harm = MeansOfHarm.Of(sourceWeapon);
        var hurt = ActorManager.Explode(source, position, explosionConfiguration, armorDamage, isMisfire);
        Transform.Forward = up;
        Enabled = false;
        foreach (var renderer in renderers)
            renderer.Enabled = false;
        if (trailParticles)
            trailParticles.Stop();
        if (impactParticles)
            impactParticles.Play();
        if (audioSource)
            Blast.Sound(audioSource, report, position, up, pitch);
        Blast.Activate(this, activateOnExplosion, deactivateAgainTime);
        Schedule("StopSmoke", StopSmoke, smokeTime);
        return hurt;
    }

    /// <summary>Removes a projectile that has hit nothing. After a hit its object stays until the explosion is over.</summary>
    protected override void Cleanup(bool hitSomething)
    {
        if (!hitSomething)
            base.Cleanup(false);
    }

    private void StopSmoke()
    {
        if (impactParticles)
            impactParticles.Stop();
        Schedule("CleanupDelayed", CleanupDelayed, CLEANUP_TIME);
    }

    private void CleanupDelayed() => base.Cleanup(false);

    /// <summary>The damage, force and range of an explosion.</summary>
    [ForAuthors]
    public sealed class ExplosionConfiguration
    {
        /// <summary>Health and balance that a soldier loses at the centre of the explosion.</summary>
        public float damage = 300, balanceDamage = 300;
        /// <summary>Factor by which the damage is multiplied for soldiers, but not for vehicles.</summary>
        public float infantryDamageMultiplier = 1;
        /// <summary>How hard the explosion pushes soldiers and loose objects away.</summary>
        public float force = 500;
        /// <summary>Range in metres within which soldiers lose health, and within which they lose balance.</summary>
        public float damageRange = 6, balanceRange = 9;
        /// <summary>How the loss of health and of balance falls off, from the centre of the explosion at 0 to the end of its range at 1.</summary>
        public Curve damageFalloff = even, balanceFalloff = even;
        private static readonly Curve even = Curve.Linear(new(0, 1), new(1, 0));
    }
}

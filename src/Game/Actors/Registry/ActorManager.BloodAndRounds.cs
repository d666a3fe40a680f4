namespace Game;

/// <summary>Creates the blood and the ammunition that soldiers lose when they are hit or kicked.</summary>
public sealed partial class ActorManager
{
    private const float KICK_ACTOR_AMMO_RESERVE_DELAY = 0.4f;

    public SceneObject? genericExplosionPrefab;
    public LateTemplate? ammoReservePrefab;
    /// <summary>The explosion that blood causes where it lands, in matches with that setting; null if blood only leaves marks.</summary>
    public ExplodingProjectile.ExplosionConfiguration? bloodExplosion;

    /// <summary>Makes blood splash where it lands, and explode in matches with that setting.</summary>
    /// <param name="color">The colour of the blood; null for the usual one.</param>
    public static void CreateBloodExplosion(RayHit hit, Color? color = null)
    {
        if (instance.genericExplosionPrefab)
        {
            var splash = instance.genericExplosionPrefab.Copy(null, hit.Point, SMath.LookRotationRespectUp(Vector3.UnitZ, hit.Normal));
            if (color is { } blood)
                foreach (var particles in splash.GetAllInChildren<ParticleSystem>())
                    (particles.StartColor, particles.StartColorMax) = (blood, blood);
        }
        if (instance.bloodExplosion is { } burst)
            Explode(null, hit.Point + hit.Normal * 0.3f, burst, Vehicle.ArmorRating.AntiTank, reduceFriendlyDamage: false);
    }

    public static void SpawnAmmoReserveOnActor(Actor actor)
    {
        actor.hasSpawnedAmmoReserve = true;
        instance.Run(SpawnAmmoReserve(actor.CenterPosition(), KICK_ACTOR_AMMO_RESERVE_DELAY));
    }

    private static IEnumerator<Wait> SpawnAmmoReserve(Vector3 position, float delay)
    {
        yield return Wait.Seconds(delay);
        if (instance.ammoReservePrefab is not null)
            instance.ammoReservePrefab.Copy(null, position, Quaternion.Identity);
    }
}

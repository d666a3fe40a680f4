namespace Game;

/// <summary>What comes out of soldiers who are hit or kicked.</summary>
public sealed partial class ActorManager
{
    private const float KICK_ACTOR_AMMO_RESERVE_DELAY = 0.4f;

    public SceneObject? genericExplosionPrefab;
    public LateTemplate? ammoReservePrefab;
    /// <summary>What blood does where it lands in matches that want more of it; none lets it only leave its marks.</summary>
    public ExplodingProjectile.ExplosionConfiguration? bloodExplosion;

    public static void CreateBloodExplosion(RayHit hit)
    {
        if (instance.genericExplosionPrefab)
            instance.genericExplosionPrefab.Copy(null, hit.Point, SMath.LookRotationRespectUp(Vector3.UnitZ, hit.Normal));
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

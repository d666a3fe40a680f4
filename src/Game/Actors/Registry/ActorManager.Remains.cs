/*
 * Copies templates into the level where a soldier was hit or kicked: the burst and its damage come
 * at once, the ammunition from a coroutine after a short wait.
 */
namespace Game;

/// <summary>What comes out of soldiers who are hit or kicked.</summary>
public sealed partial class ActorManager
{
    private const float KICK_ACTOR_AMMO_RESERVE_DELAY = 0.4f;

    public SceneObject? genericExplosionPrefab;
    public LateTemplate? ammoReservePrefab;
    public ExplodingProjectile.ExplosionConfiguration bloodExplosion = new();

    /// <summary>Bursts where a shot has hit flesh, in matches that want it so.</summary>
    public static void CreateBloodExplosion(RayHit hit)
    {
        if (instance.genericExplosionPrefab)
            instance.genericExplosionPrefab.Copy(null, hit.Point, SMath.LookRotationRespectUp(Vector3.UnitZ, hit.Normal));
        // The centre lies 0.3 off the surface along its normal; the null source names no soldier
        // as the cause.
        Explode(null, hit.Point + hit.Normal * 0.3f, instance.bloodExplosion, Vehicle.ArmorRating.AntiTank, reduceFriendlyDamage: false);
    }

    public static void SpawnAmmoReserveOnActor(Actor actor)
    {
        actor.hasSpawnedAmmoReserve = true;
        // The position is read before the wait, so the reserve appears where he was then, even if
        // he has moved since.
        instance.Run(SpawnAmmoReserve(actor.CenterPosition(), KICK_ACTOR_AMMO_RESERVE_DELAY));
    }

    private static IEnumerator<Wait> SpawnAmmoReserve(Vector3 position, float delay)
    {
        yield return Wait.Seconds(delay);
        if (instance.ammoReservePrefab is not null)
            instance.ammoReservePrefab.Copy(null, position, Quaternion.Identity);
    }
}

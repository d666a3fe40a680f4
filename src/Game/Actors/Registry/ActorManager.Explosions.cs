namespace Game;

public sealed partial class ActorManager
{
    /// <summary>Wounds all that the blast reaches; true when it hurt anybody.</summary>
    public static bool Explode(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration,
        Vehicle.ArmorRating damageRating, bool reduceFriendlyDamage) => false;

    public static void MakeActorsFleeFrom(Vector3 position, float range, float diveTime, float diveRange, bool requirePointInFov) { }

    /// <summary>Warns the bots near the path of a shot.</summary>
    public static void RegisterProjectile(Projectile p) { }
}

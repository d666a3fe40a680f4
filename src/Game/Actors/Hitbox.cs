namespace Game;

/// <summary>A part of a soldier's body that can be struck; it passes the hit on, scaled for that part.</summary>
public sealed class Hitbox : Component
{
    public const int LAYER = 8, RAGDOLL_LAYER = 10, SEATED_LAYER = 16;
    public const float RIGIDBODY_HIT_FORCE = 0.01f;

    public Hurtable? parent;
    public float multiplier = 1;
    /// <summary>The scale runs from <see cref="minMultiplier"/> to <see cref="multiplier"/> along the part.</summary>
    public bool heightBasedMultiplier;
    public float minMultiplier = 0.5f;

    public static bool IsHitboxLayer(int layer) => layer is LAYER or RAGDOLL_LAYER or SEATED_LAYER;

    public bool ProjectileHit(Projectile p, Vector3 position) => false;

    public bool VehicleHit(Vehicle vehicle, Vector3 position) => false;
}

namespace Game;

/// <summary>A part of a soldier's body that can be hit. It passes the hit on, with more or less damage depending on the part.</summary>
public sealed class Hitbox : Component
{
    /// <summary>
    /// The layers of the parts of standing, lying and seated bodies, and of bodies just thrown out of a vehicle, which don't touch that yet.
    /// </summary>
    public const int LAYER = 8, RAGDOLL_LAYER = 10, SEATED_LAYER = 16, THROWN_LAYER = 13;
    public const float RIGIDBODY_HIT_FORCE = 0.01f;
    /// <summary>The greatest mass, in kilograms, with which a vehicle hits a soldier. Otherwise a tank would throw him out of the level.</summary>
    private const float HEAVIEST_BLOW = 1500;

    public Hurtable? parent;
    public float multiplier = 1;
    /// <summary>
    /// Whether the damage depends on where the part is hit: it falls along the part's X axis, from <see cref="multiplier"/> near its origin
    /// to <see cref="minMultiplier"/> one unit away.
    /// </summary>
    public bool heightBasedMultiplier;
    public float minMultiplier = 0.5f;

    public static bool IsHitboxLayer(int layer) => layer is LAYER or RAGDOLL_LAYER or SEATED_LAYER or THROWN_LAYER;

    protected override void OnCreated()
    {
        if (!parent)
            parent = GetInParents<Hurtable>(includeInactive: true);
    }

    /// <summary>Called when a shot hits this part: hurts the soldier to whom it belongs.</summary>
    /// <returns>Whether the hit counted, so that the shot ends here.</returns>
    public bool ProjectileHit(Projectile p, Vector3 position)
    {
        if (!parent)
            return false;
        var ahead = p.Transform.Forward;
        return parent.Damage(p.source, new(p.Damage() * ScaleAt(position), p.BalanceDamage(), position, ahead, p.configuration.impactForce * ahead)
        {
            isPiercing = p.configuration.piercing,
        });
    }

    public bool VehicleHit(Vehicle vehicle, Vector3 position)
    {
        if (!parent)
            return false;
        var velocity = vehicle.Velocity();
        var damage = MathF.Min(5 * velocity.Length(), 200);
        if (parent is Actor { aiControlled: false })
            damage /= 2;
        using var harm = MeansOfHarm.Of(vehicle.name);
        var mass = vehicle.Get<Rigidbody>() is { IsAlive: true } body ? MathF.Min(body.Mass, HEAVIEST_BLOW) : 0;
        return parent.Damage(vehicle.Driver(), new(damage, 200, position, velocity.Normalized(), velocity * mass * RIGIDBODY_HIT_FORCE) { isSplashDamage = true });
    }

    private float ScaleAt(Vector3 position) => heightBasedMultiplier
        ? Maths.Lerp(minMultiplier, multiplier, 0.95f - Transform.ToLocalPoint(position).X)
        : multiplier;
}

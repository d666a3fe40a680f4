namespace Game;

/// <summary>One explosion: decides which soldiers and vehicles it reaches, and hurts them.</summary>
internal readonly record struct BlastWave(
    Actor? Source, Vector3 Point, ExplodingProjectile.ExplosionConfiguration Configuration, Vehicle.ArmorRating DamageRating, bool ReduceFriendlyDamage)
{
    /// <summary>The layers that give cover from an explosion: only those of the level itself.</summary>
    public const int EXPLOSION_BLOCKING_MASK = Masks.Level;
    /// <summary>The most balance that a blast takes from a soldier behind a wall: pressure goes around corners.</summary>
    private const float MAX_BALANCE_DAMAGE_THROUGH_WALL = 20;
    private const float ALERT_RANGE = 50;

    /// <summary>Applies the blast to a soldier. Returns whether it hurt him.</summary>
    public bool Reach(Actor actor)
    {
        // Most soldiers are far away; their exact middle does not matter then.
        var reach = MathF.Max(Configuration.damageRange, Configuration.balanceRange);
        if (!actor || Vector3.DistanceSquared(actor.Position(), Point) > MathF.Pow(MathF.Max(reach, ALERT_RANGE) + 2, 2))
            return false;
        var center = actor.CenterPosition();
        var distance = Vector3.Distance(center, Point);
        if (distance < ALERT_RANGE && !actor.dead && actor.controller is AiActorController bot)
            bot.SetAlert();
        if (distance > reach)
            return false;
        var health = DamageAt(distance) * Configuration.infantryDamageMultiplier;
        var push = PushAt(distance);
        if (ReduceFriendlyDamage && Source && actor.team == Source.team)
            (health, push) = (health * 0.2f, push * 0.5f);
        var direction = (center - Point).Normalized();
        var force = direction * Configuration.force * push;
        if (actor.dead)
        {
            actor.ApplyRigidbodyForce(force);
            return false;
        }
        var balance = push * Configuration.balanceDamage;
        if (IsCovered(actor, center))
            (health, balance) = (0, BehindWall(balance));
        actor.Damage(Source, new(health, balance, center, direction, force) { isSplashDamage = true, beKilledByBomb = true });
        return true;
    }

    /// <summary>Applies the blast to a vehicle. Returns whether it damaged the vehicle.</summary>
    public bool Reach(Vehicle vehicle)
    {
        try
        {
            if (!vehicle || !vehicle.Object.IsActive || !vehicle.IsDamagedByRating(DamageRating))
                return false;
            var distance = Vector3.Distance(vehicle.Transform.Position, Point);
            if (distance >= Configuration.damageRange)
                return false;
            vehicle.Damage(Source, DamageAt(distance));
            return true;
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
            return false;
        }
    }

    /// <summary>Works out the damage and the push that the blast would cause at a position.</summary>
    public WDamageInfo Evaluate(Vector3 place, bool ignoreLevelGeometry)
    {
        var way = place - Point;
        var (distance, direction) = (way.Length(), way.Normalized());
        var push = MathF.Max(0, PushAt(distance));
        var hit = new WDamageInfo(MathF.Max(0, DamageAt(distance)), push * Configuration.balanceDamage, place, direction, direction * Configuration.force * push) { isSplashDamage = true };
        if (!ignoreLevelGeometry && Physics.Linecast(Point, place, EXPLOSION_BLOCKING_MASK))
            (hit.healthDamage, hit.balanceDamage) = (0, BehindWall(hit.balanceDamage));
        return hit;
    }

    /// <summary>Whether a soldier is in cover: neither his feet nor his head can be seen from the blast.</summary>
    private bool IsCovered(Actor actor, Vector3 center)
    {
        // The player's head is where his soldier's eyes are, even while he looks at himself from outside. While he lies on the ground that is
        // not so.
        var head = actor.controller is FpsActorController player && !actor.fallenOver ? player.fpCamera.Transform.Position : center + Vector3.UnitY * 0.5f;
        return Physics.Linecast(Point, actor.Position() + Vector3.UnitY * 0.05f, EXPLOSION_BLOCKING_MASK) && Physics.Linecast(Point, head, EXPLOSION_BLOCKING_MASK);
    }

    private static float BehindWall(float balance) => Math.Clamp(balance, 0, MAX_BALANCE_DAMAGE_THROUGH_WALL);
    private float DamageAt(float distance) => Falloff(Configuration.damageFalloff, distance, Configuration.damageRange) * Configuration.damage;
    private float PushAt(float distance) => Falloff(Configuration.balanceFalloff, distance, Configuration.balanceRange);
    private static float Falloff(Curve curve, float distance, float range) => curve.At(Math.Clamp(distance / range, 0, 1));
}

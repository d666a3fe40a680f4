namespace Game;

/// <summary>Every blast of the game: who it reaches, and what it does to them.</summary>
public sealed partial class ActorManager
{
    /// <summary>Only the level itself gives cover.</summary>
    public const int EXPLOSION_BLOCKING_MASK = Masks.Level;
    /// <summary>Pressure that goes around corners.</summary>
    public const float MAX_BALANCE_DAMAGE_THROUGH_WALL = 20;
    private const float ALERT_RANGE = 50, SPLASH_DEPTH = 5;

    public delegate void ExplosionEvent(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration, Vehicle.ArmorRating damageRating);

    /// <summary>Comes before the blast hurts anybody.</summary>
    public event ExplosionEvent? OnExplosion;

    [State] public Actor? lastExplosionSource;
    [State] public Vector3 lastExplosionPoint;
    [State] public ExplodingProjectile.ExplosionConfiguration? lastExplosionConfiguration;
    [State] public Vehicle.ArmorRating lastExplosionDamageRating;

    /// <summary>Wounds all that the blast reaches; true when it hurt anybody.</summary>
    public static bool Explode(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration,
        Vehicle.ArmorRating damageRating, bool reduceFriendlyDamage)
    {
        var hurt = false;
        try
        {
            instance.Announce(source, point, configuration, damageRating);
            foreach (var actor in instance.actors)
                hurt |= Reach(actor, source, point, configuration, reduceFriendlyDamage);
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
            return false;
        }
        foreach (var vehicle in instance.vehicles.ToArray())
            hurt |= Reach(vehicle, source, point, configuration, damageRating);
        return hurt;
    }

    /// <summary>What the last blast would do at a point.</summary>
    public static WDamageInfo EvaluateLastExplosionDamage(Vector3 point, bool ignoreLevelGeometry)
    {
        if (instance.lastExplosionConfiguration is not { } blast)
            return default;
        var way = point - instance.lastExplosionPoint;
        var distance = way.Length();
        var balance = MathF.Max(0, Falloff(blast.balanceFalloff, distance, blast.balanceRange));
        var info = new WDamageInfo(0, balance * blast.balanceDamage, point, way.Normalized(), way.Normalized() * blast.force * balance) { isSplashDamage = true };
        if (!ignoreLevelGeometry && Physics.Linecast(instance.lastExplosionPoint, point, EXPLOSION_BLOCKING_MASK))
            info.balanceDamage = Math.Clamp(info.balanceDamage, 0, MAX_BALANCE_DAMAGE_THROUGH_WALL);
        else
            info.healthDamage = MathF.Max(0, Falloff(blast.damageFalloff, distance, blast.damageRange)) * blast.damage;
        return info;
    }

    private void Announce(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration, Vehicle.ArmorRating damageRating)
    {
        (lastExplosionSource, lastExplosionPoint, lastExplosionConfiguration, lastExplosionDamageRating) = (source, point, configuration, damageRating);
        OnExplosion?.Invoke(source, point, configuration, damageRating);
        MatchEvents.Raise(new Explosion(point, configuration.damageRange, source));
        if (StirsWater(point, out var surface))
            GameManager.CreateSplashEffect(large: true, surface);
        if (configuration is { damageRange: > 3, damage: > 50 } && player)
            MuzzleFlashManager.RegisterLightFlash(point, Vector3.Distance(player.Position(), point), isPlayerSource: source && !source.aiControlled, range: 20);
    }

    /// <summary>The blast is in the sea or a lake, or just above it, and not too deep.</summary>
    internal static bool StirsWater(Vector3 point, out Vector3 surface)
    {
        surface = point;
        if (!WaterLevel.IsInWater(point, out var depth))
        {
            surface.Y -= 0.2f;
            if (!WaterLevel.IsInWater(surface, out depth))
                return false;
        }
        surface.Y += depth;
        return depth < SPLASH_DEPTH;
    }

    private static bool Reach(Actor actor, Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration blast, bool reduceFriendlyDamage)
    {
        // Most are far away; their exact middle does not matter then.
        var reach = MathF.Max(blast.damageRange, blast.balanceRange);
        if (Vector3.DistanceSquared(actor.Position(), point) > MathF.Pow(MathF.Max(reach, ALERT_RANGE) + 2, 2))
            return false;
        var center = actor.CenterPosition();
        var distance = Vector3.Distance(center, point);
        if (distance < ALERT_RANGE && !actor.dead && actor.controller is AiActorController bot)
            bot.SetAlert();
        if (distance > reach)
            return false;
        var health = Falloff(blast.damageFalloff, distance, blast.damageRange) * blast.infantryDamageMultiplier * blast.damage;
        var push = Falloff(blast.balanceFalloff, distance, blast.balanceRange);
        if (reduceFriendlyDamage && source && actor.team == source.team)
            (health, push) = (health * 0.2f, push * 0.5f);
        var direction = (center - point).Normalized();
        var force = direction * blast.force * push;
        if (actor.dead)
        {
            actor.ApplyRigidbodyForce(force);
            return false;
        }
        var balance = push * blast.balanceDamage;
        if (IsCovered(actor, center, point))
            (health, balance) = (0, Math.Clamp(balance, 0, MAX_BALANCE_DAMAGE_THROUGH_WALL));
        actor.Damage(source, new(health, balance, center, direction, force) { isSplashDamage = true, beKilledByBomb = true });
        return true;
    }

    /// <summary>Neither the feet nor the head can be seen from the blast.</summary>
    private static bool IsCovered(Actor actor, Vector3 center, Vector3 point)
    {
        var head = center + Vector3.UnitY * 0.5f;
        if (actor.controller is FpsActorController eyes && eyes.GetActiveCamera() is { IsAlive: true } camera)
            head = camera.Transform.Position;
        return Physics.Linecast(point, actor.Position() + Vector3.UnitY * 0.05f, EXPLOSION_BLOCKING_MASK) && Physics.Linecast(point, head, EXPLOSION_BLOCKING_MASK);
    }

    private static bool Reach(Vehicle vehicle, Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration blast, Vehicle.ArmorRating damageRating)
    {
        try
        {
            if (!vehicle || !vehicle.Object.IsActive || !vehicle.IsDamagedByRating(damageRating))
                return false;
            var distance = Vector3.Distance(vehicle.Transform.Position, point);
            if (distance >= blast.damageRange)
                return false;
            vehicle.Damage(source, Falloff(blast.damageFalloff, distance, blast.damageRange) * blast.damage);
            return true;
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
            return false;
        }
    }

    private static float Falloff(Curve curve, float distance, float range) => curve.At(Math.Clamp(distance / range, 0, 1));
}

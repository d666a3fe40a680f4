namespace Game;

/// <summary>The hits of a shot: finds what it meets, and decides whether that is hurt, passed or pierced.</summary>
public partial class Projectile
{
    /// <summary>
    /// Metres within which a bot's shots fly on through whatever they meet, so that cover in front of his muzzle does not stop them.
    /// </summary>
    public const float AI_IGNORE_GEOMETRY_DISTANCE = 1.5f;
    public const float MIN_AI_FRIENDLY_FIRE_DISTANCE = 100, PIERCING_RANGE = 5;
    public const float VEHICLE_IMPACT_FORCE_THRESHOLD = 300, MANNED_VEHICLE_IMPACT_FORCE_MULTIPLIER = 0.2f;

    // The shot that looks for hits now. It is static because shots fly one after another; so are the lists below.
    private static Projectile? seeker;
    /// <summary>Friends whom the current shot has spared, and the walls that it went through to them.</summary>
    private static readonly List<Component> passed = [];
    private static readonly Predicate<Collider> isPassed = static collider => seeker!.Passes(collider);

    protected virtual bool DealDamageOnHit() => true;

    /// <summary>Finds the nearest thing within a distance that stops or slows the shot, and deals with the hit.</summary>
    private HitType HitNearest(Ray ray, float distance, out RayHit hit)
    {
        hit = default;
        if (IsKnownToBeFree(ray, distance))
            return HitType.None;
        try
        {
            seeker = this;
            while (Physics.Raycast(ray, out hit, distance, hitMask, isPassed))
            {
                // While a hit is dealt with, the shot counts as having flown as far as the thing that it meets.
                var (flown, met) = (travelDistance, hit.Collider);
                travelDistance += hit.Distance;
                var result = Hit(ray, ref hit, out var showHitIndicator);
                travelDistance = flown;
                if (showHitIndicator && firedByPlayer)
                    MatchEvents.Raise(new PlayerScoredHit());
                if (result == HitType.Stop)
                    LeaveMark(hit);
                if (result != HitType.None)
                    return result;
                // A friend lets the shot pass, even if it went through a wall: whoever stands behind him is next.
                passed.Add(met);
                passed.Add(hit.Collider.Get<Hitbox>()!.parent!);
                seeker = this;
            }
            return HitType.None;
        }
        finally
        {
            Forget();
        }
    }

    /// <summary>Whether the shot flies through something: the shooter's own body and vehicle, and friends who have let it pass already.</summary>
    protected virtual bool Passes(Collider collider)
    {
        var layer = collider.Object.Layer;
        if (Hitbox.IsHitboxLayer(layer))
            return collider.Get<Hitbox>() is { IsAlive: true, parent: { IsAlive: true } owner } && (ReferenceEquals(owner, source) || passed.Contains(owner));
        return passed.Contains(collider) || layer == Vehicle.LAYER && source && source.seat && source.seat.vehicle is { IsAlive: true, canFireAtOwnVehicle: false } own
            && collider.GetInParents<Vehicle>() == own;
    }

    /// <summary>Deals with something that the ray has met: hurts or pushes it, and decides what becomes of the flight.</summary>
    /// <param name="hit">What the ray met; afterwards what was struck, which may stand behind that.</param>
    protected virtual HitType Hit(Ray ray, ref RayHit hit, out bool showHitIndicator)
    {
        showHitIndicator = false;
        using var harm = MeansOfHarm.Of(sourceWeapon);
        try
        {
            return Strike(ray, ref hit, ref showHitIndicator);
        }
        catch (Exception failure)
        {
            Log.Failure($"{this} hits {hit.Collider}", failure);
            Cleanup(true);
            return HitType.StopNoDecal;
        }
    }

    private HitType Strike(Ray ray, ref RayHit hit, ref bool showHitIndicator)
    {
        if (configuration.piercing && IsPiercable(hit.Collider))
            LookBehind(ray, ref hit);
        var collider = hit.Collider;
        var destructible = collider.Get<Destructible>();
        if (destructible && DealDamageOnHit())
        {
            var result = OnHitDestructible(destructible);
            if (result == HitDestructibleResult.Stutter)
                return HitType.Stutter;
            showHitIndicator = result == HitDestructibleResult.HitIndicator;
        }
        var body = hit.Body;
        var layer = collider.Object.Layer;
        if (Hitbox.IsHitboxLayer(layer) && collider.Get<Hitbox>() is { IsAlive: true } hitbox)
        {
            if (Spares(hitbox))
                return HitType.None;
            if (DealDamageOnHit())
                showHitIndicator = hitbox.ProjectileHit(this, hit.Point);
        }
        var force = configuration.impactForce;
        if (layer == Vehicle.LAYER && destructible is not VehicleDestructibleHitbox)
        {
            if (collider.GetInParents<Vehicle>() is not { IsAlive: true } vehicle)
            {
                Cleanup(true);
                return HitType.StopNoDecal;
            }
            HitVehicle(vehicle, ref showHitIndicator);
            force = MathF.Max(0, force - VEHICLE_IMPACT_FORCE_THRESHOLD) * (vehicle.AnySeatsTaken() ? MANNED_VEHICLE_IMPACT_FORCE_MULTIPLIER : 1);
        }
        if (body && !body.IsKinematic && force > 0)
            body.AddForceAtPosition(velocity.Normalized() * force, hit.Point, ForceMode.Impulse);
        if (firedByAI && travelDistance < AI_IGNORE_GEOMETRY_DISTANCE)
            return HitType.Stutter;
        if (layer == Vehicle.LAYER)
            Impacts.Hear(hit);
        if (!firedByPlayer && configuration.makesFlybySound && travellingTowardsPlayer && ActorManager.instance && ActorManager.instance.player is { IsAlive: true } player)
            Whizz(player, hit.Point, configuration.flybyPitch);
        Cleanup(true);
        return destructible || body ? HitType.StopNoDecal : HitType.Stop;
    }

    /// <summary>Whether the shot does no harm to somebody: a friend near a bot that fires, or a passenger beside the shooter.</summary>
    private bool Spares(Hitbox hitbox)
    {
        if (hitbox.parent is not { IsAlive: true } owner)
            return false;
        if (firedByAI && source && owner.team == source.team && travelDistance < MIN_AI_FRIENDLY_FIRE_DISTANCE)
            return true;
        if (owner is not Actor actor)
            return false;
        return !firedByPlayer && actor.HeroArmorIgnoresDamage()
            || source && source.seat && source.seat.vehicle is { IsAlive: true } vehicle && vehicle.SeatsActor(actor);
    }

    private void HitVehicle(Vehicle vehicle, ref bool showHitIndicator)
    {
        if (!vehicle.IsDamagedByRating(armorDamage))
            return;
        showHitIndicator = !vehicle.dead;
        if (DealDamageOnHit())
            vehicle.Damage(source, Damage() * vehicle.GetDamageMultiplier(armorDamage));
    }

    /// <summary>
    /// Whether piercing shots go through the object that a collider belongs to. The tag that says so is on the collider's own object or on one
    /// above it.
    /// </summary>
    private static bool IsPiercable(Collider part)
    {
        for (Transform? at = part.Transform; at; at = at.Parent)
            if (at.Object.Tag == "Piercable")
                return true;
        return false;
    }

    /// <summary>Finds what stands right behind a thin thing: a piercing shot strikes that instead.</summary>
    private void LookBehind(Ray ray, ref RayHit hit)
    {
        var pierced = hit.Collider;
        if (!Physics.Raycast(new Ray(hit.Point, ray.Direction), out var behind, PIERCING_RANGE, hitMask, other => ReferenceEquals(other, pierced) || Passes(other)))
            return;
        behind.Distance += hit.Distance;
        hit = behind;
    }

    protected virtual HitDestructibleResult OnHitDestructible(Destructible destructible)
    {
        if (destructible.IsShatteredByRating(armorDamage))
        {
            destructible.Shatter();
            return HitDestructibleResult.Stutter;
        }
        if (destructible.IsDamagedByRating(armorDamage))
            destructible.Damage(source, Damage() * destructible.GetDamageMultiplier(armorDamage));
        return !destructible.showHitIndicator || destructible is VehicleDestructibleHitbox { vehicle: { dead: true } }
            ? HitDestructibleResult.Default : HitDestructibleResult.HitIndicator;
    }

    protected static void FallIntoWater(Vector3 surface)
    {
        GameManager.CreateSplashEffect(large: false, surface);
        Impacts.Hear("sounds/impacts/water", surface);
    }

    /// <summary>Leaves dust and a hole where the level was struck.</summary>
    private void LeaveMark(in RayHit hit)
    {
        if (hit.Object.Layer is not (LEVEL_LAYER or Vehicle.LAYER) || hit.Body)
            return;
        Impacts.Show(hit);
        SpawnDecal(hit);
    }

    protected virtual void SpawnDecal(RayHit hit)
    {
        if (Options.GetDropdown(OptionDropdown.Id.Quality) != 0)
            DecalManager.AddDecal(hit.Point, hit.Normal, configuration.impactDecalSize, DecalManager.DecalType.Impact);
    }

    /// <summary>Forgets what the last shot has met, since references to it would keep a whole level in memory.</summary>
    [ResetsStatics]
    private static void Forget()
    {
        seeker = null;
        passed.Clear();
    }
}

using static Game.AiActorController;

namespace Game;

/// <summary>
/// Decides when a bot fires. Depending on his weapon, he fires in bursts, waits for a lock or drops bombs. Before he fights, he throws supplies to
/// comrades who need them.
/// </summary>
internal sealed class Shooting(AiActorController mind)
{
    private const float HOLD_FIRE_MIN_TIME = 0.3f, HOLD_FIRE_MAX_TIME = 1.2f, AI_FORCE_FIRE_MIN_TIME = 6, AI_FORCE_FIRE_MAX_TIME = 10;
    private const float SKIP_AIMING_AOE_WEAPON_TARGET_DISTANCE = 30, FORCED_AIM_ERROR = 20, HEAVY_VEHICLE_HEALTH = 2000;
    private const int FRIENDLY_LAYER_MASK = Masks.Bodies | 1 << Vehicle.LAYER;

    /// <summary>Whether the bot wants to hold the trigger.</summary>
    public bool fire;
    /// <summary>Switches between true and false each time the bot thinks, for weapons whose trigger must be pulled again for each shot.</summary>
    private bool spamFireInput;
    private TimedAction holdDownFireAction = new(1), justFiredAction = new(1.5f), allowInstantReloadAction = new(4);
    private TimedAction meleeChargeAction = new(10), dropBombsAction = new(2), forceAimFireAction = new(4);
    private readonly Supplying supplying = new(mind);

    private Actor actor => mind.actor;

    /// <summary>
    /// Whether the bot really fires in this frame. He does not while he sprints, and nobody does after the match has been decided.
    /// </summary>
    public bool Fire() => fire && !mind.isSprinting && !GameManager.gameOver;
    public bool Reload() => actor.activeWeapon && actor.activeWeapon.IsEmpty() && Dice.Game.Range(0, 2) == 0;
    public bool JustFired() => !justFiredAction.TrueDone();
    public bool IsReloading() => actor.activeWeapon && actor.activeWeapon.reloading;
    public bool CoolingDown() => actor.activeWeapon && actor.activeWeapon.configuration.cooldown > 0.3f && actor.activeWeapon.CoolingDown();
    public bool SpamFire() => actor.activeWeapon && actor.activeWeapon.configuration.auto || spamFireInput;

    public bool IsMeleeCharging() => mind.HasSpottedTarget() && (mind.modifier.alwaysChargeTarget || !meleeChargeAction.TrueDone())
        && actor.activeWeapon && (mind.modifier.alwaysChargeTarget || actor.activeWeapon.IsMeleeWeapon());

    public void AiWeapon()
    {
        if (!dropBombsAction.TrueDone())
            return;     // he holds the trigger while one bomb falls after the other
        if (fire)
        {
            justFiredAction.Start();
            allowInstantReloadAction.Start();
        }
        fire = !holdDownFireAction.TrueDone();
        spamFireInput = !spamFireInput;
        if (mind.HasSpottedTarget())
            allowInstantReloadAction.Start();
        ThrowAwayEmptyWeapon();
        var weapon = actor.activeWeapon;
        if (mind.HasSpottedTarget() && weapon && weapon.IsMeleeWeapon() && mind.targeting.MayEngage() && mind.targetDistance < mind.modifier.meleeChargeRange)
            meleeChargeAction.Start();

        if (mind.smoke.IsDeployingSmoke())
            fire = mind.smoke.LetsGo;
        else if (mind.IsRepairing())
            fire = weapon && weapon.CanRepair() ? SpamFire() : fire;
        else if (weapon is CarHorn)
            fire = mind.driving.blockerAhead;
        else if (weapon is Mortar)
            fire = mind.HasSpottedTarget() && SpamFire();
        else if (!mind.smoke.SeizeSmokeOpportunity() && !supplying.SupplyAmmo() && !supplying.SupplyHealth())
            Fight(weapon);
    }

    private void ThrowAwayEmptyWeapon()
    {
        if (!actor.activeWeapon || actor.activeWeapon.HasAnyAmmo() || JustFired())
            return;
        if (!mind.HasTarget())
            mind.choice.SwitchToPrimaryWeapon();
        else if (mind.choice.HasEffectiveWeaponAgainst(mind.target!))
            mind.choice.SwitchToEffectiveWeapon(mind.target!);
        else
            mind.DropTarget();
    }

    private void Fight(Weapon? weapon)
    {
        if (!mind.HasSpottedTarget())
        {
            if (weapon && allowInstantReloadAction.TrueDone() && !weapon.reloading)
                LoadInPeace();
            return;
        }
        if (!weapon)
        {
            fire = false;
            return;
        }
        // Perhaps he still holds the box that he threw to his comrades, or the smoke grenade.
        if (weapon.IsEmpty() && mind.choice.ShouldSwitchWeaponForTarget() || mind.choice.GetWeaponEffectivenessAgainstTarget(weapon, mind.target!) == EvaluatedWeaponEffectiveness.No)
        {
            mind.choice.SwitchToEffectiveWeapon(mind.target!);
            return;
        }
        if (!weapon.configuration.auto && fire)
            fire = false;
        else if (weapon.isBomb)
            DropBombs(weapon);
        else if (weapon.targetTracker)
            fire = spamFireInput && mind.targeting.MayEngage() && IsWorthMissile(weapon.targetTracker);
        else
            FireDirectly(weapon);
    }

    private void DropBombs(Weapon bombs)
    {
        fire = mind.targeting.MayEngage() && bombs.ShouldDropBombs(mind.targeting.GetTargetAcquiredPosition(), mind.target!.Velocity());
        if (fire)
            dropBombsAction.Start();
    }

    /// <summary>
    /// Whether the locked target is worth a missile. One missile in the air is enough for most vehicles; only heavy ones without flares get more.
    /// </summary>
    private static bool IsWorthMissile(TargetTracker tracker)
    {
        if (tracker.lockType == TargetTracker.LockType.Point)
            return tracker.PointTargetIsAvailable();
        if (!tracker.TargetIsLocked() || tracker.vehicleTarget is not { IsAlive: true } vehicle || !vehicle.AnySeatsTaken())
            return false;
        return !vehicle.IsBeingTrackedByMissile() || !vehicle.hasCountermeasures && vehicle.maxHealth > HEAVY_VEHICLE_HEALTH;
    }

    private void LoadInPeace()
    {
        foreach (var own in actor.weapons)
            if (own && !own.AmmoFull() && own.HasSpareAmmo())
                own.InstantlyReload();
        mind.choice.SwitchToPrimaryWeapon();
    }

    private void FireDirectly(Weapon weapon)
    {
        var way = WayToTarget();
        var distance = way.Length();
        var ahead = actor.seat && actor.seat.activeWeapon ? actor.seat.activeWeapon.CurrentMuzzle().Forward : mind.facingDirectionVector;
        if (!IsOnTarget(way, ahead, weapon) || !mind.targeting.MayEngage() || !mind.targeting.CanSeeActor(mind.target!))
            return;
        var waitsForAim = !weapon.IsMountedWeapon() && distance > SKIP_AIMING_AOE_WEAPON_TARGET_DISTANCE && weapon.teammateDangerRange > 0 && !mind.targeting.HasAcquiredTarget;
        if (waitsForAim)
            return;
        if (distance > 5 && WouldHitFriends(weapon, ahead.Normalized(), distance - 5))
        {
            fire = false;
            return;
        }
        fire = true;
        holdDownFireAction.StartLifetime(Dice.Game.Range(HOLD_FIRE_MIN_TIME, HOLD_FIRE_MAX_TIME) + (weapon.configuration.useChargeTime ? weapon.configuration.chargeTime : 0));
        StartForceAimFire();
    }

    /// <summary>Starts the time for which the bot tries to aim well at an enemy. After that he fires even if he aims badly.</summary>
    public void StartForceAimFire() => forceAimFireAction.StartLifetime(Dice.Game.Range(AI_FORCE_FIRE_MIN_TIME, AI_FORCE_FIRE_MAX_TIME));

    /// <summary>The vector from the muzzle to the point at which the bot must aim. It is ahead of a moving enemy.</summary>
    public Vector3 WayToTarget() => mind.targeting.GetTargetAcquiredPosition() - actor.WeaponMuzzlePosition()
        + actor.activeWeapon!.GetLead(actor.Position(), mind.target!.Position(), mind.target.Velocity());

    public float GetSwingMagnitude() =>
        (actor.activeWeapon ? actor.activeWeapon.configuration.aiAimSwing : 0) + (actor.parachuteDeployed ? PARAMETERS.AIM_SWING_PARACHUTING : 0);

    /// <summary>
    /// Whether the bot aims well enough to shoot. If he has waited too long, he shoots anyway, except for pilots, who can make another attack.
    /// </summary>
    private bool IsOnTarget(Vector3 way, Vector3 ahead, Weapon weapon)
    {
        var side = Vector3.Cross(ahead, Vector3.UnitY).Normalized();
        var error = weapon.configuration.aiAllowedAimSpread + mind.target!.GetTargetSize() + GetSwingMagnitude() + (forceAimFireAction.TrueDone() && !mind.IsFlying() ? FORCED_AIM_ERROR : 0);
        error *= PARAMETERS.AI_FIRE_RECTANGLE_BOUND;
        return Vector3.Dot(way, ahead) > 0 && MathF.Abs(Vector3.Dot(way, side)) < error && MathF.Abs(Vector3.Dot(way, Vector3.Cross(ahead, side))) < error;
    }

    /// <summary>
    /// Whether a friend stands between the muzzle and the target, or so near to a hill or wall between them that a shell would burst beside him.
    /// </summary>
    private bool WouldHitFriends(Weapon weapon, Vector3 direction, float distance)
    {
        var mask = weapon.teammateDangerRange > 0 ? FRIENDLY_LAYER_MASK | Masks.Level : FRIENDLY_LAYER_MASK;
        if (!Physics.RaycastBeforeMoves(actor.WeaponMuzzlePosition() + 0.3f * direction, direction, out var hit, distance, mask, isOwnBody ??= IsOwnBody))
            return false;
        if (hit.Collider.Object.Layer == Projectile.LEVEL_LAYER)
            return IsFriendNear(hit.Point, weapon.teammateDangerRange);
        return hit.Collider.Get<Hitbox>() is { IsAlive: true } hitbox && hitbox.parent is Actor { IsAlive: true } other && other.team == actor.team;
    }

    /// <summary>Whether a blast at this place could hurt the bot or a friend. Those in closed vehicles are safe from it.</summary>
    private bool IsFriendNear(Vector3 place, float range)
    {
        foreach (var friend in ActorManager.AliveActorsOnTeam(actor.team))
            if (friend.seat is not { IsAlive: true, enclosed: true } && Vector3.DistanceSquared(friend.Position(), place) < range * range)
                return true;
        return false;
    }

    private Predicate<Collider>? isOwnBody;
    private bool IsOwnBody(Collider collider) => collider.Get<Hitbox>() is { IsAlive: true } hitbox && hitbox.parent == actor;
}

/*
 * Decides step by step whether the bot's trigger is down, and which weapon or supply box he holds
 * for it. AiWeapon is the entry: it carries over the last step's result, replaces an empty weapon,
 * then lets one task set fire, in the order smoke, repair, horn, mortar, supplies, fight. The task
 * methods SeizeSmokeOpportunity, SupplyAmmo and SupplyHealth return true when they have used up
 * the step, and Fight runs only if none did. The timers carry decisions from one step to the next,
 * and Fire hands the result out.
 */
namespace Game;

/// <summary>When he pulls the trigger, and what he does for his comrades with what he carries.</summary>
public sealed partial class AiActorController
{
    private const float HOLD_FIRE_MIN_TIME = 0.3f, HOLD_FIRE_MAX_TIME = 1.2f, SKIP_AIMING_AOE_WEAPON_TARGET_DISTANCE = 30, FORCED_AIM_ERROR = 20;
    private const float DEPLOY_SMOKE_THROW_RATIO = 0.7f, SUPPLY_PLAYER_RANGE = 10, HEAVY_VEHICLE_HEALTH = 2000, LOOK_AT_SUPPLIED_PLAYER_RANGE = 15, HEALTH_TO_HEAL = 80, AI_FORCE_FIRE_MIN_TIME = 6, AI_FORCE_FIRE_MAX_TIME = 10;
    private const int FRIENDLY_LAYER_MASK = Masks.Bodies | 1 << Vehicle.LAYER;

    /// <summary>
    /// Keeps its value between steps: AiWeapon first reads it as the result of the last step and
    /// only then overwrites it.
    /// </summary>
    [State] public bool fire;
    private bool spamFireInput;
    private Vector3 smokeTarget;
    private TimedAction holdDownFireAction = new(1), justFiredAction = new(1.5f), allowInstantReloadAction = new(4), meleeChargeAction = new(10), deploySmokeAction = new(2), dropBombsAction = new(2), forceAimFireAction = new(4);

    public override bool Fire() => fire && !isSprinting;
    /// <summary>
    /// An empty weapon reloads only when the draw is 0, so the reload begins after a random number
    /// of calls.
    /// </summary>
    public override bool Reload() => actor.activeWeapon && actor.activeWeapon.IsEmpty() && Dice.Game.Range(0, 2) == 0;
    public bool JustFired() => !justFiredAction.TrueDone();
    public bool IsDeployingSmoke() => !deploySmokeAction.TrueDone();
    public bool IsReloading() => actor.activeWeapon && actor.activeWeapon.reloading;
    /// <summary>
    /// Weapons with a cooldown of 0.3 or less never count as cooling down here; one with 0.1 gives
    /// false even between two shots.
    /// </summary>
    public bool CoolingDown() => actor.activeWeapon && actor.activeWeapon.configuration.cooldown > 0.3f && actor.activeWeapon.CoolingDown();
    /// <summary>
    /// An automatic weapon keeps the trigger down; for others the answer follows spamFireInput,
    /// which flips in each full step of AiWeapon, so that every press is followed by a release.
    /// </summary>
    private bool SpamFire() => actor.activeWeapon && actor.activeWeapon.configuration.auto || spamFireInput;

    /// <summary>
    /// With alwaysChargeTarget neither the timer nor a melee weapon is needed, but he must still
    /// have a spotted target and something in his hands.
    /// </summary>
    public bool IsMeleeCharging() => HasSpottedTarget() && (modifier.alwaysChargeTarget || !meleeChargeAction.TrueDone())
        && actor.activeWeapon && (modifier.alwaysChargeTarget || actor.activeWeapon.IsMeleeWeapon());

    private void AiWeapon()
    {
        if (!dropBombsAction.TrueDone())
            return;     // one bomb after the other
        if (fire)
        {
            justFiredAction.Start();
            allowInstantReloadAction.Start();
        }
        // Shooting goes on while the hold time runs, even if the aim slips off the target
        // meanwhile. The tasks below may overrule this.
        fire = !holdDownFireAction.TrueDone();
        spamFireInput = !spamFireInput;
        if (HasSpottedTarget())
            allowInstantReloadAction.Start();
        ThrowAwayEmptyWeapon();
        // Read only after ThrowAwayEmptyWeapon, which may change the weapon; it may also drop the
        // target, so that is asked again below.
        var weapon = actor.activeWeapon;
        if (HasSpottedTarget() && weapon && weapon.IsMeleeWeapon() && targeting.MayEngage() && targetDistance < modifier.meleeChargeRange)
            meleeChargeAction.Start();

        if (IsDeployingSmoke())
            fire = deploySmokeAction.Ratio() > DEPLOY_SMOKE_THROW_RATIO;
        else if (IsRepairing())
            fire = weapon && weapon.CanRepair() ? SpamFire() : fire;
        else if (weapon is CarHorn)
            fire = driving.blockerAhead;
        else if (weapon is Mortar)
            fire = HasSpottedTarget() && SpamFire();
        else if (!SeizeSmokeOpportunity() && !SupplyAmmo() && !SupplyHealth())
            Fight(weapon);
    }

    /// <summary>
    /// Replaces a weapon with no ammunition left at all, but not while JustFired holds, 1.5 seconds
    /// after the last step with the trigger down. If nothing he carries works against his target,
    /// he drops the target instead of the weapon.
    /// </summary>
    private void ThrowAwayEmptyWeapon()
    {
        if (!actor.activeWeapon || actor.activeWeapon.HasAnyAmmo() || JustFired())
            return;
        if (!HasTarget())
            SwitchToPrimaryWeapon();
        else if (HasEffectiveWeaponAgainst(target!))
            SwitchToEffectiveWeapon(target!);
        else
            DropTarget();
    }

    private void Fight(Weapon? weapon)
    {
        if (!HasSpottedTarget())
        {
            // The timer restarts with each shot and each step with a spotted target, so he loads
            // only after 4 quiet seconds.
            if (weapon && allowInstantReloadAction.TrueDone() && !weapon.reloading)
                LoadInPeace();
            return;
        }
        if (!weapon)
        {
            fire = false;
            return;
        }
        // Perhaps he still holds what he last threw to his comrades, or the smoke before them.
        if (weapon.IsEmpty() && ShouldSwitchWeaponForTarget() || GetWeaponEffectivenessAgainstTarget(weapon, target!) == EvaluatedWeaponEffectiveness.No)
        {
            SwitchToEffectiveWeapon(target!);
            return;
        }
        // Lets go of a weapon that needs a new press per shot. As AiWeapon sets fire again while
        // the hold time runs, this releases it in each of those steps, and the hold time becomes
        // the pause between shots.
        if (!weapon.configuration.auto && fire)
            fire = false;
        else if (weapon.isBomb)
            DropBombs(weapon);
        else if (weapon.targetTracker)
            fire = spamFireInput && targeting.MayEngage() && IsWorthMissile(weapon.targetTracker);
        else
            FireDirectly(weapon);
    }

    private void DropBombs(Weapon bombs)
    {
        fire = targeting.MayEngage() && bombs.ShouldDropBombs(targeting.GetTargetAcquiredPosition(), target!.Velocity());
        // Until this is over AiWeapon returns at its first check, so fire stays true for that
        // time.
        if (fire)
            dropBombsAction.Start();
    }

    /// <summary>One missile at a time is enough for most vehicles, and none while they could still throw flares.</summary>
    private static bool IsWorthMissile(TargetTracker tracker)
    {
        if (tracker.lockType == TargetTracker.LockType.Point)
            return tracker.PointTargetIsAvailable();
        if (!tracker.TargetIsLocked() || tracker.vehicleTarget is not { IsAlive: true } vehicle || !vehicle.AnySeatsTaken())
            return false;
        // A vehicle that no missile follows gets one, with or without countermeasures. One that is
        // already followed gets another only if it has no countermeasures and a maxHealth above
        // 2000; exactly 2000 is not enough.
        return !vehicle.IsBeingTrackedByMissile() || !vehicle.hasCountermeasures && vehicle.maxHealth > HEAVY_VEHICLE_HEALTH;
    }

    private void LoadInPeace()
    {
        foreach (var own in actor.weapons)
            if (own && !own.AmmoFull() && own.HasSpareAmmo())
                own.InstantlyReload();
        SwitchToPrimaryWeapon();
    }

    private void FireDirectly(Weapon weapon)
    {
        var way = WayToTarget();
        var distance = way.Length();
        // In a seat with a weapon the muzzle counts, not the bot's gaze, since a turret may still
        // be turning towards the target.
        var ahead = actor.seat && actor.seat.activeWeapon ? actor.seat.activeWeapon.CurrentMuzzle().Forward : facingDirectionVector;
        if (!IsOnTarget(way, ahead, weapon) || !targeting.MayEngage() || !targeting.CanSeeActor(target!))
            return;
        // Beyond 30 a carried weapon that endangers teammates waits for a fully acquired aim;
        // nearer, or mounted, it does not.
        var waitsForAim = !weapon.IsMountedWeapon() && distance > SKIP_AIMING_AOE_WEAPON_TARGET_DISTANCE && weapon.teammateDangerRange > 0 && !targeting.HasAcquiredTarget;
        if (waitsForAim)
            return;
        // The ray ends 5 short of the target, so a friend right beside it does not stop the shot:
        // at a distance of 40 it is 35 long. At 5 or less no check is made.
        if (distance > 5 && IsFriendInTheWay(ahead.Normalized(), distance - 5))
        {
            fire = false;
            return;
        }
        fire = true;
        // A weapon that charges is held longer by its charge time: with 2 seconds of charge the
        // hold lasts 2.3 to 3.2.
        holdDownFireAction.StartLifetime(Dice.Game.Range(HOLD_FIRE_MIN_TIME, HOLD_FIRE_MAX_TIME) + (weapon.configuration.useChargeTime ? weapon.configuration.chargeTime : 0));
        StartForceAimFire();
    }

    /// <summary>
    /// Restarted at each direct shot; if 6 to 10 seconds pass without one, IsOnTarget widens its
    /// margin.
    /// </summary>
    internal void StartForceAimFire() => forceAimFireAction.StartLifetime(Dice.Game.Range(AI_FORCE_FIRE_MIN_TIME, AI_FORCE_FIRE_MAX_TIME));

    /// <summary>Who has waited too long shoots anyway, but for pilots: their next run comes.</summary>
    private bool IsOnTarget(Vector3 way, Vector3 ahead, Weapon weapon)
    {
        var side = Vector3.Cross(ahead, Vector3.UnitY).Normalized();
        // The margin is a distance sideways and up or down from the line of aim, not an angle, so
        // it does not grow with range. Spread 1, size 1 and no swing give 2, or 22 once the wait
        // is over, before the scaling below.
        var error = weapon.configuration.aiAllowedAimSpread + target!.GetTargetSize() + GetSwingMagnitude() + (forceAimFireAction.TrueDone() && !IsFlying() ? FORCED_AIM_ERROR : 0);
        error *= PARAMETERS.AI_FIRE_RECTANGLE_BOUND;
        return Vector3.Dot(way, ahead) > 0 && MathF.Abs(Vector3.Dot(way, side)) < error && MathF.Abs(Vector3.Dot(way, Vector3.Cross(ahead, side))) < error;
    }

    /// <summary>
    /// Only the first body or vehicle on the ray counts, and only if it is a living soldier of his
    /// team; an enemy or a vehicle before him gives false.
    /// </summary>
    private bool IsFriendInTheWay(Vector3 direction, float distance) =>
        Physics.RaycastBeforeMoves(actor.WeaponMuzzlePosition() + 0.3f * direction, direction, out var hit, distance, FRIENDLY_LAYER_MASK, isOwnBody ??= IsOwnBody)
        && hit.Collider.Get<Hitbox>() is { IsAlive: true } hitbox && hitbox.parent is Actor { IsAlive: true } other && other.team == actor.team;

    /// <summary>
    /// Kept so that a new delegate is not created for every ray.
    /// </summary>
    private Predicate<Collider>? isOwnBody;
    private bool IsOwnBody(Collider collider) => collider.Get<Hitbox>() is { IsAlive: true } hitbox && hitbox.parent == actor;

    private bool SeizeSmokeOpportunity()
    {
        if (actor.seat || actor.fallenOver || !actor.hasSmokeScreen || actor.weapons[actor.smokeScreenSlot] is not { IsAlive: true } smoke || !smoke.HasAnyAmmo()
            || !ActorManager.GetSmokeTargetInRange(actor.team, actor.Position(), smoke.configuration.effectiveRange, out var index, out var place)
            || Physics.Linecast(actor.CenterPosition(), place + new Vector3(0, 3, 0), SIGHT_LAYERS))
            return false;
        smokeTarget = ActorManager.CompleteSmokeTarget(actor.team, index).position;
        deploySmokeAction.Start();
        // The hold time may have left the trigger down, which would fire before the smoke is
        // ready; later steps throw it through IsDeployingSmoke.
        fire = false;
        TakeInHand(actor.smokeScreenSlot);
        return true;
    }

    private bool SupplyAmmo()
    {
        if (!actor.hasAmmoBox || squad is null || squad.ResupplyCoolingDown()
            || !Supply(actor.ammoBoxSlot, squad.MemberNeedsResupply(), static player => player.needsResupply, out var isThrown))
            return false;
        // The squad hears of it only when the box is really thrown, not while he takes it in hand.
        if (isThrown)
            squad.OnResupplyThrown();
        return true;
    }

    private bool SupplyHealth()
    {
        if (!actor.hasMedipack || squad is null || squad.MedipackCoolingDown()
            || !Supply(actor.medipackSlot, squad.MemberNeedsHealth(), static player => player.health < HEALTH_TO_HEAL, out var isThrown))
            return false;
        if (isThrown)
            squad.OnMedipackThrown();
        return true;
    }

    /// <summary>Throws a box to those who need it, the player before all others.</summary>
    private bool Supply(int slot, bool squadNeedsIt, Predicate<Actor> playerNeedsIt, out bool isThrown)
    {
        isThrown = false;
        if (HasSpottedTarget() || actor.weapons[slot] is not { IsAlive: true } box || !box.AmmoFull())
            return false;
        var player = ActorManager.instance.player;
        // A player who needs nothing counts as endlessly far away, so both range checks below fail
        // for him. One at 12 does not cause a throw by himself, but is looked at if the squad
        // needs the box.
        var distance = player && !player.dead && player.team == actor.team && playerNeedsIt(player) ? Vector3.Distance(player.Position(), actor.Position()) : float.MaxValue;
        if (!squadNeedsIt && distance >= SUPPLY_PLAYER_RANGE)
            return false;
        if (actor.activeWeapon != box)
        {
            TakeInHand(slot);
            return true;
        }
        if (distance < LOOK_AT_SUPPLIED_PLAYER_RANGE)
            LookAt(player!.CenterPosition());
        var before = fire;
        fire = !hiding.IsMovingToCover() && SpamFire();
        // Counts as a throw only if the trigger goes down in this step and was not still held from
        // earlier shooting.
        isThrown = fire && !before;
        // True even when he does not throw, as on his way to cover, so that Fight does not put the
        // box away.
        return true;
    }

    private void TakeInHand(int slot)
    {
        if (actor.activeWeapon != actor.weapons[slot])
            actor.SwitchWeapon(slot);
    }
}

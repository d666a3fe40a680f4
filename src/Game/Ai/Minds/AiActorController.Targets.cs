/*
 * Picks, keeps and drops the enemy a bot fights, and makes his aim poor at first. In a turn,
 * AiTarget chooses or holds a target and may halt him to fire; AiTrack then refreshes what he
 * knows of that enemy, chases him or gives him up. SetTarget and DropTarget make the change, and
 * SetTarget starts an aim error that GetTargetAcquiredPosition shrinks. Being hit can start that
 * error again or, through OnVehicleWasDamaged and FaceSource, turn him towards the one who shot.
 */
namespace Game;

/// <summary>Whom he fights, for how long, and how badly he aims at first.</summary>
public sealed partial class AiActorController
{
    private const float CLOSE_TO_LAST_TARGET_THRESHOLD = 20, AI_CHASE_EXTRAPOLATION_TIME = 2, CHASE_RANGE = 30, HARD_HIT = 20, VEHICLE_DAMAGE_FACE_SOURCE_THRESHOLD = 400;
    private const float PRONE_TARGET_RANGE = 200, FARTHEST_FROM_SQUAD_TO_HALT = 30, EYE_HEIGHT = 0.2f, AI_FORCE_FIRE_MIN_TIME = 6, AI_FORCE_FIRE_MAX_TIME = 10;

    /// <summary>Perhaps dead already.</summary>
    [State] public Actor? target;
    /// <summary>
    /// Renewed by AiTrack only while the enemy is in sight; otherwise it remains the distance at
    /// which he was last seen.
    /// </summary>
    [State] public float targetDistance;
    [State] public EvaluatedWeaponEffectiveness targetEffectiveness;
    private Actor? lastTarget;
    private Vector3 lastSeenTargetPosition, lastSeenTargetVelocity, acquireTargetOffset;
    private bool engageTargetWhileProne;
    private TimedAction acquireTargetAction = new(1), keepTargetAction = new(8), forceAimFireAction = new(4);

    public override Actor? GetTarget() => target;
    public bool HasTarget() => target && !target.dead;
    public override bool HasSpottedTarget() => !slowTargetDetection && HasTarget();
    public bool CanSeeActor(Actor other) => ActorManager.ActorsCanSeeEachOther(actor, other);

    private void AiTarget()
    {
        if (IsMeleeCharging())
            Goto(target!.Position() - Transform.Forward);
        // A target that KeepTarget does not protect is weighed against others in every turn. A
        // protected one is held until keepTargetAction runs out. The null check must stay first,
        // as KeepTarget reads the target.
        if (!target || !KeepTarget() || keepTargetAction.TrueDone())
        {
            var next = ActorManager.GetNextTargetOfActor(actor);
            if (next)
                SetTarget(next);
            else if (target)
                DropTarget();
        }
        else if (CanSeeActor(target) && actor.activeWeapon && GetWeaponEffectivenessAgainstTarget(actor.activeWeapon, target) > EvaluatedWeaponEffectiveness.No)
        {
            // Seeing him with a weapon that works restarts the time, so it runs out only when he
            // stays hidden or cannot be hurt.
            keepTargetAction.Start();
        }
        if (!HasSpottedTarget())
            return;
        infantryFocus.UpdateTargetDistance(targetDistance);
        vehicleFocus.UpdateTargetDistance(targetDistance);
        hugeVehicleFocus.UpdateTargetDistance(targetDistance);
        if (!AllowCombatOverrideMovement())
            return;
        // Once true it is not tested again, which saves the ray, until SetTarget clears it.
        if (!engageTargetWhileProne)
            CheckEngageTargetWhileProne();
        if (ShouldHaltToFire())
            Halt(1);
    }

    private bool ShouldHaltToFire()
    {
        // These come before the weapon's own rule: nobody stops at the edge of a zone he attacks,
        // while leading on foot or as a passenger, under fire, or over 30 metres behind his squad.
        if (aboutToEnterCaptureZoneAttack || isSquadLeader && !actor.IsDriver() || IsTakingFire()
            || cachedIsFollowing && DistanceToFollowPoint() > FARTHEST_FROM_SQUAD_TO_HALT)
            return false;
        var prefers = targetEffectiveness is EvaluatedWeaponEffectiveness.Preferred or EvaluatedWeaponEffectiveness.PreferredRangePenalty;
        var isFar = targetDistance > PARAMETERS.HALT_LONG_RANGE_ENGAGEMENT_RANGE;
        return actor.activeWeapon!.configuration.haltStrategy switch
        {
            Weapon.HaltStrategy.PreferredLongRange => prefers && isFar,
            Weapon.HaltStrategy.PreferredAnyRange => prefers,
            Weapon.HaltStrategy.AlwaysLongRange => isFar,
            Weapon.HaltStrategy.Always => true,
            _ => false,
        };
    }

    /// <summary>
    /// A high priority target is kept by anyone. Otherwise a living turret keeps only a Preferred
    /// target, an aircraft also one with the range penalty, and a bot on foot or in another vehicle
    /// none.
    /// </summary>
    private bool KeepTarget() => target!.IsHighPriorityTarget() || actor.seat && actor.seat.vehicle is { IsAlive: true } vehicle
        && (vehicle.isTurret ? targetEffectiveness == EvaluatedWeaponEffectiveness.Preferred
            : vehicle.IsAircraft() && targetEffectiveness is EvaluatedWeaponEffectiveness.Preferred or EvaluatedWeaponEffectiveness.PreferredRangePenalty);

    public void SetTarget(Actor enemy)
    {
        var isNew = enemy != target && enemy.team != actor.team;
        // The pilot is told even when nothing changes, so this stays above the return.
        pilot?.TargetWasSet(isNew);
        if (!isNew)
            return;
        // Compared before the next line overwrites lastTarget.
        var isLastTarget = enemy == lastTarget;
        target = lastTarget = enemy;
        // Needed below by KeepTarget, which judges by this value.
        targetEffectiveness = GetEffectivenessAgainst(enemy);
        forceAimFireAction.StartLifetime(Dice.Game.Range(AI_FORCE_FIRE_MIN_TIME, AI_FORCE_FIRE_MAX_TIME));
        engageTargetWhileProne = false;
        CheckEngageTargetWhileProne();
        if (ShouldSwitchWeaponForTarget())
            SwitchToEffectiveWeapon(enemy);
        // Must be known before the aim penalty starts, which grows with distance.
        targetDistance = ActorManager.ActorsDistance(actor, enemy);
        var isClose = Vector3.Distance(enemy.Position(), lastSeenTargetPosition) < CLOSE_TO_LAST_TARGET_THRESHOLD;
        // The error is smallest, 0.1, for the same enemy within 20 metres of where a target was
        // last seen. Another enemy there gets 0.3, the same one elsewhere 0.8, and a new one
        // elsewhere the full 1.
        StartAcquireTargetAimPenaltyAction((isLastTarget, isClose) switch { (false, true) => 0.3f, (false, false) => 1, (true, true) => 0.1f, _ => 0.8f });
        if (KeepTarget())
            keepTargetAction.Start();
        if (slowTargetDetection && !enemy.aiControlled)
            MatchEvents.Raise(new PlayerNoticed(this));
        StopSprint();
    }

    public void DropTarget()
    {
        // lastTarget is left alone, so taking up the same enemy again costs less aim.
        target = null;
        pilot?.BreakOff();
        if (!actor.fallenOver)
            SwitchToPrimaryWeapon();
    }

    /// <summary>He needs a moment to get a new enemy before his sights, longer the farther that one is.</summary>
    public void StartAcquireTargetAimPenaltyAction(float offsetMultiplier)
    {
        if (!HasTarget())
            return;
        // Two errors are added: one in a random direction, one along the line to the enemy. On
        // normal at 100 metres the first is 6 metres long and the second up to 50 either way. Both
        // multipliers act on the second only.
        acquireTargetOffset = Dice.Game.OnSphere * (PARAMETERS.ACQUIRE_TARGET_OFFSET_PER_METER * targetDistance)
            + (target!.Position() - actor.Position()) * (Dice.Game.Range(-1f, 1f) * PARAMETERS.ACQUIRE_TARGET_DEPTH_EXTRA_OFFSET_PER_METER
                * offsetMultiplier * modifier.aquireTargetAimOffsetMultiplier);
        // On normal at 100 metres this is 1.5 to 1.8 seconds plus 1.
        acquireTargetAction.StartLifetime(Dice.Game.Range(1f, 1.2f) * PARAMETERS.ACQUIRE_TARGET_DURATION_BASE
            + PARAMETERS.ACQUIRE_TARGET_DURATION_PER_METER * targetDistance);
    }

    private Vector3 GetTargetAcquiredPosition()
    {
        var ratio = acquireTargetAction.Ratio();
        // The error shrinks slowly at first, then fast: at ratio 0.5 three quarters are left, at
        // 0.9 about a fifth.
        return target!.CenterPosition() + acquireTargetOffset * (1 - ratio * ratio);
    }

    /// <summary>Goes after an enemy who slipped out of sight near by.</summary>
    private void AiTrack()
    {
        if (!HasSpottedTarget())
            return;
        var effectiveness = GetEffectivenessAgainst(target!);
        if (effectiveness == EvaluatedWeaponEffectiveness.No)
        {
            DropTarget();
            return;
        }
        if (CanSeeActor(target!))
        {
            (lastSeenTargetPosition, lastSeenTargetVelocity) = (target!.Position(), target.Velocity());
            targetDistance = Vector3.Distance(lastSeenTargetPosition, actor.Position());
        }
        else if (!actor.seat && !hiding.cover && !target!.seat && !cachedIsFollowing && !IsOnPlayerSquad() && targetDistance < CHASE_RANGE)
        {
            // Heads for where the enemy would be after two seconds: at 4 metres a second, 8 metres
            // past the place he was last seen.
            Goto(lastSeenTargetPosition + lastSeenTargetVelocity * AI_CHASE_EXTRAPOLATION_TIME);
        }
        targetEffectiveness = effectiveness;
    }

    /// <summary>Far enemies are fought lying, where the grass lets him see them.</summary>
    private void CheckEngageTargetWhileProne() => engageTargetWhileProne = !actor.seat && !hasPath && HasSpottedTarget()
        && Vector3.Distance(target!.Position(), actor.Position()) > PRONE_TARGET_RANGE
        && ActorManager.CanSeeRayTest(actor, target, actor.Position() + new Vector3(0, EYE_HEIGHT, 0), target.CenterPosition());

    public override void ReceivedDamage(bool friendlyFire, float damage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 force)
    {
        if (!HasSpottedTarget())
        {
            // Looks 10 metres back along the way the shot came.
            LookAt(point - 10 * direction);
            DisableAutoLookAround(1);
        }
        else if (damage > HARD_HIT || balanceDamage > HARD_HIT)
        {
            StartAcquireTargetAimPenaltyAction(0.4f);
        }
        if (!friendlyFire)
            SetAlert();
    }

    public override void OnVehicleWasDamaged(Actor? source, float damage)
    {
        // He turns only if he can hurt the source and is not busy with a high priority or
        // Preferred target. The delay is his reaction time, 0.4 seconds on normal.
        if (source && damage > VEHICLE_DAMAGE_FACE_SOURCE_THRESHOLD && source.team != actor.team && HasEffectiveWeaponAgainst(source)
            && (!HasTarget() || targetEffectiveness != EvaluatedWeaponEffectiveness.Preferred && !target!.IsHighPriorityTarget()))
            Schedule(nameof(FaceSource), () => FaceSource(source), PARAMETERS.REACTION_TIME);
    }

    private void FaceSource(Actor source)
    {
        // Asked again because things may have changed during the delay: a target still being held
        // is not given up.
        if (target && !keepTargetAction.TrueDone())
            return;
        DropTarget();
        LookAt(source.CenterPosition() + 5 * Dice.Game.InsideSphere);
        DisableAutoLookAround(2);
        // Keeps him for a while from going straight back to a lesser target.
        onlyPreferredOrHighPriorityTargetAction.Start();
    }
}

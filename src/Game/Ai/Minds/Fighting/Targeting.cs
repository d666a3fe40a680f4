using static Game.AiActorController;

namespace Game;

/// <summary>
/// Which enemy a bot fights: whom he chooses, how long he goes on fighting him, how badly he aims at first, and how he pursues one who slips
/// away.
/// </summary>
internal sealed class Targeting(AiActorController mind)
{
    private const float CLOSE_TO_LAST_TARGET_THRESHOLD = 20, AI_CHASE_EXTRAPOLATION_TIME = 2, CHASE_RANGE = 30, VEHICLE_DAMAGE_FACE_SOURCE_THRESHOLD = 400;
    private const float PRONE_TARGET_RANGE = 200, FARTHEST_FROM_SQUAD_TO_HALT = 30, EYE_HEIGHT = 0.2f;

    /// <summary>The enemy whom the bot fights. He may be dead already.</summary>
    public Actor? target;
    public float targetDistance;
    private EvaluatedWeaponEffectiveness targetEffectiveness;
    private Actor? lastTarget;
    private Vector3 lastSeenTargetPosition, lastSeenTargetVelocity, acquireTargetOffset;
    /// <summary>Whether the bot lies down to fight.</summary>
    public bool engageTargetWhileProne;
    private TimedAction acquireTargetAction = new(1), keepTargetAction = new(8), onlyPreferredOrHighPriorityTargetAction = new(2);

    private Actor actor => mind.actor;
    public bool HasTarget() => target && !target.dead;
    public bool HasSpottedTarget() => HasTarget() && !mind.slowTargetDetection;
    public bool OnlyAllowPreferredOrHighPriorityTargets() => !onlyPreferredOrHighPriorityTargetAction.TrueDone();
    /// <summary>Whether the bot may fight his target. He may not if his squad wants to stay unseen.</summary>
    public bool MayEngage() => mind.squad?.MayEngageTarget(target!) ?? true;
    public bool CanSeeActor(Actor other) => ActorManager.ActorsCanSeeEachOther(actor, other);

    public void Forget() => target = null;

    /// <summary>
    /// Decides whether the bot goes on fighting his enemy, or takes the one whom <see cref="Sight"/> has found for him meanwhile.
    /// </summary>
    public void AiTarget()
    {
        if (mind.IsMeleeCharging())
            mind.Goto(target!.Position() - mind.Transform.Forward);
        if (!HasTarget() || !KeepTarget() || keepTargetAction.TrueDone())
        {
            var next = ActorManager.GetNextTargetOfActor(actor);
            if (next)
                SetTarget(next);
            else if (target)
                DropTarget();
        }
        else if (CanSeeActor(target!) && actor.activeWeapon && mind.choice.GetWeaponEffectivenessAgainstTarget(actor.activeWeapon, target!) > EvaluatedWeaponEffectiveness.No)
        {
            keepTargetAction.Start();
        }
        if (!HasSpottedTarget())
            return;
        mind.watching.FocusOn(targetDistance);
        if (!mind.CanFightOnFoot || !MayEngage())
            return;
        if (!engageTargetWhileProne)
            CheckEngageTargetWhileProne();
        if (ShouldHaltToFire())
            mind.walking.Halt(1);
    }

    private bool ShouldHaltToFire()
    {
        if (mind.aboutToEnterCaptureZoneAttack || mind.isSquadLeader && !actor.IsDriver() || mind.IsTakingFire()
            || mind.cachedIsFollowing && mind.DistanceToFollowPoint() > FARTHEST_FROM_SQUAD_TO_HALT)
            return false;
        var prefers = targetEffectiveness is EvaluatedWeaponEffectiveness.Preferred or EvaluatedWeaponEffectiveness.PreferredRangePenalty;
        var isFar = targetDistance > PARAMETERS.HALT_LONG_RANGE_ENGAGEMENT_RANGE;
        return actor.activeWeapon!.HaltsToFire switch
        {
            Weapon.HaltStrategy.PreferredLongRange => prefers && isFar,
            Weapon.HaltStrategy.PreferredAnyRange => prefers,
            Weapon.HaltStrategy.AlwaysLongRange => isFar,
            Weapon.HaltStrategy.Always => true,
            _ => false,
        };
    }

    private bool KeepTarget() => target!.IsHighPriorityTarget() || actor.seat && actor.seat.vehicle is { IsAlive: true } vehicle
        && (vehicle.isTurret ? targetEffectiveness == EvaluatedWeaponEffectiveness.Preferred
            : vehicle.IsAircraft() && targetEffectiveness is EvaluatedWeaponEffectiveness.Preferred or EvaluatedWeaponEffectiveness.PreferredRangePenalty);

    public void SetTarget(Actor enemy)
    {
        var isNew = enemy != target && enemy.team != actor.team;
        mind.pilot?.TargetWasSet(isNew);
        if (!isNew)
            return;
        var isLastTarget = enemy == lastTarget;
        target = lastTarget = enemy;
        targetEffectiveness = mind.GetEffectivenessAgainst(enemy);
        mind.shooting.StartForceAimFire();
        engageTargetWhileProne = false;
        CheckEngageTargetWhileProne();
        if (mind.choice.ShouldSwitchWeaponForTarget())
            mind.choice.SwitchToEffectiveWeapon(enemy);
        targetDistance = ActorManager.ActorsDistance(actor, enemy);
        var isClose = Vector3.Distance(enemy.Position(), lastSeenTargetPosition) < CLOSE_TO_LAST_TARGET_THRESHOLD;
        StartAcquireTargetAimPenaltyAction((isLastTarget, isClose) switch { (false, true) => 0.3f, (false, false) => 1, (true, true) => 0.1f, _ => 0.8f });
        if (KeepTarget())
            keepTargetAction.Start();
        if (mind.slowTargetDetection && !enemy.aiControlled)
            MatchEvents.Raise(new PlayerNoticed(mind));
        mind.StopSprint();
    }

    public void DropTarget()
    {
        target = null;
        mind.pilot?.BreakOff();
        if (!actor.fallenOver && !mind.shooting.IsReloading())      // a launcher that is put away half loaded would never be ready
            mind.choice.SwitchToPrimaryWeapon();
    }

    /// <summary>Makes the bot aim beside his enemy for a moment. The farther away the enemy, the longer it takes to get him into the sights.</summary>
    public void StartAcquireTargetAimPenaltyAction(float offsetMultiplier)
    {
        if (!HasTarget())
            return;
        acquireTargetOffset = Dice.Game.OnSphere * (PARAMETERS.ACQUIRE_TARGET_OFFSET_PER_METER * targetDistance)
            + (target!.Position() - actor.Position()) * (Dice.Game.Range(-1f, 1f) * PARAMETERS.ACQUIRE_TARGET_DEPTH_EXTRA_OFFSET_PER_METER
                * offsetMultiplier * mind.modifier.aquireTargetAimOffsetMultiplier);
        acquireTargetAction.StartLifetime(Dice.Game.Range(1f, 1.2f) * PARAMETERS.ACQUIRE_TARGET_DURATION_BASE
            + PARAMETERS.ACQUIRE_TARGET_DURATION_PER_METER * targetDistance);
    }

    public bool HasAcquiredTarget => acquireTargetAction.TrueDone();

    /// <summary>The point at which the bot aims: beside a new enemy at first, then closer and closer to him.</summary>
    public Vector3 GetTargetAcquiredPosition()
    {
        var ratio = acquireTargetAction.Ratio();
        return target!.CenterPosition() + acquireTargetOffset * (1 - ratio * ratio);
    }

    /// <summary>Makes the bot pursue an enemy who has slipped out of sight nearby.</summary>
    public void AiTrack()
    {
        if (!HasSpottedTarget())
            return;
        var effectiveness = mind.GetEffectivenessAgainst(target!);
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
        else if (!actor.seat && !mind.hiding.cover && !target!.seat && !mind.cachedIsFollowing && !mind.IsOnPlayerSquad() && targetDistance < CHASE_RANGE)
        {
            mind.Goto(lastSeenTargetPosition + lastSeenTargetVelocity * AI_CHASE_EXTRAPOLATION_TIME);
        }
        targetEffectiveness = effectiveness;
    }

    /// <summary>Decides whether the bot lies down to fight: only against far enemies whom he can still see from the ground.</summary>
    private void CheckEngageTargetWhileProne() => engageTargetWhileProne = !actor.seat && !mind.hasPath && HasSpottedTarget()
        && Vector3.Distance(target!.Position(), actor.Position()) > PRONE_TARGET_RANGE
        && ActorManager.CanSeeRayTest(actor, target, actor.Position() + new Vector3(0, EYE_HEIGHT, 0), target.CenterPosition());

    public void OnVehicleWasDamaged(Actor? source, float damage)
    {
        if (source && damage > VEHICLE_DAMAGE_FACE_SOURCE_THRESHOLD && source.team != actor.team && mind.choice.HasEffectiveWeaponAgainst(source)
            && (!HasTarget() || targetEffectiveness != EvaluatedWeaponEffectiveness.Preferred && !target!.IsHighPriorityTarget()))
            mind.Schedule(nameof(FaceSource), () => FaceSource(source), PARAMETERS.REACTION_TIME);
    }

    /// <summary>Turns the bot to whoever shot at his vehicle, unless he is fighting somebody already.</summary>
    private void FaceSource(Actor source)
    {
        if (HasTarget() && !keepTargetAction.TrueDone())
            return;
        DropTarget();
        mind.LookAt(source.CenterPosition() + 5 * Dice.Game.InsideSphere);
        mind.DisableAutoLookAround(2);
        onlyPreferredOrHighPriorityTargetAction.Start();
    }
}

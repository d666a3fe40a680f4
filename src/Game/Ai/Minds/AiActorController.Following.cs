namespace Game;

/// <summary>How a bot stays beside his leader, runs from grenades, and repairs things.</summary>
public sealed partial class AiActorController
{
    private const float FOLLOW_MAX_ALLOWED_TARGET_DISTANCE = 3, FLEE_DIVE_TIME_VARIATION = 0.3f, DIVE_FORCE = 200;
    /// <summary>Distances in metres from the surface of what the bot repairs: the best one to stand at, and the reach of his wrench.</summary>
    private const float REPAIR_DISTANCE = 0.5f, REPAIR_MAX_DISTANCE = 0.9f;
    private const int PASSES_BETWEEN_FOLLOW_POINTS = 3;

    public Vehicle? targetRepairVehicle;
    internal bool cachedIsFollowing;
    private bool isFleeing;
    private int gotoFollowPointIterationCooldown;
    private TimedAction gotoFollowPointCooldown = new(0.4f), fleeAndDiveAction = new(1);
    private Vector3 fleeFromPosition;
    private float diveRange;

    /// <summary>Whether the bot drives a vehicle behind the player.</summary>
    private bool IsFollowingInVehicle() => squad is { shouldFollow: true } own && own.HasPlayerLeader() && driving.Driven;

    private bool IsFollowing()
    {
        if (IsFollowingInVehicle())
            return true;
        if (squad is null || isSquadLeader || !squad.shouldFollow || squad.outsideTransportVehicle || HasMoreUrgentWay)
            return false;
        return !(hiding.cover && squad.order?.type == Order.OrderType.Defend) && !IsMeleeCharging();
    }

    /// <summary>Whether danger or a vehicle decides where the bot goes now, and not his squad.</summary>
    private bool HasMoreUrgentWay => actor.seat || isFleeing || hiding.IsStrafingTarget() || IsInTemporaryCover() || HasTargetVehicle();

    private bool GotoFollowPointIsCoolingDown() => gotoFollowPointIterationCooldown++ < PASSES_BETWEEN_FOLLOW_POINTS || !gotoFollowPointCooldown.TrueDone();

    private void GotoFollowPoint()
    {
        gotoFollowPointIterationCooldown = 0;
        gotoFollowPointCooldown.Start();
        if (driving.Driven is { IsAlive: true } vehicle)
        {
            if (squad!.IsInVehicleFollowerRange(vehicle))
                CancelPath();
            else
                wayfinding.GotoCheckCachedTargetNode(squad.GetVehicleFollowerPosition(vehicle), isMovementOverride: false);
            return;
        }
        var place = squad!.GetFollowerPosition(this);
        if (actor.IsOnLadder() || Vector3.Distance(place, actor.Position()) < FOLLOW_MAX_ALLOWED_TARGET_DISTANCE)
            return;
        if (!squad.leader!.actor.IsSwimming())
            wayfinding.StayAboveWater();
        wayfinding.GotoCheckCachedTargetNode(place, isMovementOverride: false);
    }

    /// <summary>
    /// Makes the bot run from a danger, such as a grenade, until its time is nearly up. If he is then still within its range, he throws
    /// himself down. Afterwards he goes on to where he was going.
    /// </summary>
    public void FleeAndDiveFrom(Vector3 position, float diveTime, float diveRange)
    {
        if (actor.seat)
            return;
        isFleeing = true;
        LeaveCover();
        LookDirection(actor.Position() - position);
        wayfinding.FleeFrom(position);
        fleeAndDiveAction.StartLifetime(diveTime + Dice.Game.Range(-FLEE_DIVE_TIME_VARIATION, 0.3f));
        (this.diveRange, fleeFromPosition) = (diveRange, position);
    }

    private void DiveFromDanger()
    {
        if (!isFleeing || !fleeAndDiveAction.TrueDone())
            return;
        isFleeing = false;
        var way = actor.Position() - fleeFromPosition;
        if (!actor.fallenOver && way.Length() < diveRange)
            actor.KnockOver(way.Normalized() * DIVE_FORCE);
        Send(lastGotoPoint);
    }

    public void Repair(Vehicle vehicle)
    {
        targetRepairVehicle = vehicle;
        LeaveCover();       // or he would go back there after each stroke
        Goto(vehicle.Transform.Position + Dice.Game.OnSphere.ToGround().Normalized() * (vehicle.GetAvoidanceCoarseRadius() / 2 + REPAIR_DISTANCE));
    }

    public bool IsRepairing() => squad?.order?.type == Order.OrderType.Repair && targetRepairVehicle && !IsInTemporaryCover()
        && Vector3.Distance(targetRepairVehicle.Transform.Position, actor.Position()) - targetRepairVehicle.GetAvoidanceCoarseRadius() / 2 < REPAIR_MAX_DISTANCE;

    public override void EndRagdoll()
    {
        if (HasSpottedTarget())
            targeting.StartAcquireTargetAimPenaltyAction(1);
        if (wayfinding.swimmingToShore)
            wayfinding.ReachedShore();
        if (hiding.cover)
            Goto(hiding.cover.Transform.Position);
        else
            RecalculatePath();
    }
}

/*
 * Runs a squad's order from the moment it is taken until it is done or given up. `Update` calls
 * `UpdateOrders` once the squad is ready, and only while no player leads it. An order is first
 * stored by `TakeOrder`, then started once by `CarryOutOrder` when `ReadyToCarryOutOrder` allows,
 * and turned into paths by `IssueMovement`. `OrderIsDone` is polled on later updates and leads to
 * `RequestNewOrder`. A leader who stops short of the goal gets his movement issued again a limited
 * number of times, after which `LeaderStandsStill` gives up.
 */
namespace Game;

/// <summary>How a squad takes an order, carries it out, and gives it up when it cannot be done.</summary>
public sealed partial class Squad
{
    private const float DEFENSE_MIN_TIME = 10, DEFENSE_MAX_TIME = 25, OVERRIDE_ARRIVAL_RANGE = 10, DAMAGED_HEALTH_RATIO = 0.9f, REPAIRED_HEALTH_RATIO = 0.95f;
    private const int ALLOWED_REISSUE_MOVEMENT_TRIES = 2;

    [State] public Order? order;
    /// <summary>
    /// False from taking an order until `CarryOutOrder` starts it; true while there is no order
    /// after `TakeOrder(null)`.
    /// </summary>
    [State] public bool isCarryingOutOrder;
    /// <summary>Whether somebody was already asked to hide the squad's path behind smoke.</summary>
    public bool hasSetSmokeTarget;
    /// <summary>
    /// Whether the squad is given an order when it asks for one, whether it may ask, and whether it may leave its vehicle by itself. Game modes and
    /// scripts switch these off.
    /// </summary>
    public bool autoAssignNewOrders = true, allowRequestNewOrders = true, allowAutoLeaveVehicle = true;
    /// <summary>Game time in seconds before which the squad does not set out.</summary>
    public float readyTime;
    /// <summary>
    /// Set to the source when an order is taken, and to the target as soon as an attack on a
    /// reachable point sets out, so it can name a point the squad has not arrived at yet.
    /// </summary>
    public SpawnPoint? lastReachedSpawnPoint;
    private TimedAction leaderStandStillTimeout = new(3);
    private int remainingMovementReissues = ALLOWED_REISSUE_MOVEMENT_TRIES;

    public bool Ready() => Clock.Time >= readyTime;
    public void ModifyOrderPriority(int modifier) => order?.ModifyPriority(this, modifier);
    public string CurrentOrderString() => order is null ? "No order" : $"{order}{(OrderIsDone() ? " DONE" : "")}";

    /// <summary>
    /// The event is raised after the order is in place, so handlers see the squad's new state.
    /// Passing null only drops the current order and raises nothing.
    /// </summary>
    public void AssignOrder(Order? newOrder)
    {
        TakeOrder(newOrder);
        if (newOrder is not null)
            MatchEvents.Raise(new SquadGotOrder(this, newOrder));
    }

    private void TakeOrder(Order? newOrder)
    {
        DropOrder();
        order = newOrder;
        isCarryingOutOrder = newOrder is null;
        if (newOrder is null)
            return;
        remainingMovementReissues = ALLOWED_REISSUE_MOVEMENT_TRIES;
        // Clearing the drop flag lets a transport let its passengers out once more under the new
        // order.
        hasSetSmokeTarget = squadHasbeenDroppedFromTransportVehicle = false;
        if (newOrder.source)
            lastReachedSpawnPoint = newOrder.source;
        if (newOrder.type == Order.OrderType.Defend)
            defenseTimeoutAction.StartLifetime(Dice.Game.Range(DEFENSE_MIN_TIME, DEFENSE_MAX_TIME));
        // A squad of six passes -6 here. `DropOrder` resets this squad's modifier, so the two must
        // stay paired.
        newOrder.ModifyPriority(this, -members.Count);
        leaderStandStillTimeout.Start();
        // A roam order counts as done without a living squad vehicle, so a squad on foot takes one
        // waiting at the source straight away.
        if (newOrder is { type: Order.OrderType.Roam, source: { IsAlive: true } home } && !squadVehicle && home.GetAvailableRoamingVehicle() is { IsAlive: true } waiting)
            ReceiveSquadVehicle(waiting);
    }

    public void DropOrder()
    {
        if (order is null)
            return;
        // The bots and the priority reset both need the old order, so the field is cleared last.
        foreach (var bot in aiMembers)
            bot.CancelOrder(order);
        order.ResetPriorityModifier(this);
        order = null;
    }

    public void RequestNewOrder()
    {
        DropOrder();
        // An event that returns true suppresses the automatic choice. The squad can therefore end
        // up with no order, which callers have to check for.
        if (!MatchEvents.Raise(new SquadAsksForOrder(this)) && autoAssignNewOrders)
            AssignOrder(OrderManager.GetHighestPriorityOrderForExistingSquad(this));
        FindSquadVehicle();
    }

    private void UpdateOrders()
    {
        // Passengers fighting on foot beside their transport are left out, or they would be sent
        // straight back to their seats.
        if (HasSquadVehicle() && !outsideTransportVehicle && !EveryoneSeatedInSquadVehicle() && !IsEnteringSquadVehicle())
            EnterVehicle(squadVehicle!);
        if (order is not null && !isCarryingOutOrder && ReadyToCarryOutOrder())
            CarryOutOrder();
        if (allowRequestNewOrders && OrderIsDone())
        {
            RequestNewOrder();
            if (order is null)
                return;
        }
        // The timer keeps restarting unless a started, unfinished order has a leader without a
        // path, so only an unbroken three seconds counts as standing still.
        if (!isCarryingOutOrder || !ReadyToCarryOutOrder() || OrderIsDone() || leader!.HasPath())
            leaderStandStillTimeout.Start();
        else if (leaderStandStillTimeout.TrueDone())
            LeaderStandsStill();
        // Giving up can kill the members, and a disbanded squad must not be updated further.
        if (disbanded)
            return;
        if (order?.type == Order.OrderType.PatrolWaypoints && isCarryingOutOrder)
            UpdatePatrolWaypoints();
        else if (order?.type == Order.OrderType.Defend)
            UpdateDefense(order);
        else if (order?.type == Order.OrderType.Roam && isCarryingOutOrder)
            UpdateRoaming();
    }

    /// <summary>Decides how the squad goes on when its leader has had no path for three seconds although the order is not done.</summary>
    private void LeaderStandsStill()
    {
        if (order is { type: Order.OrderType.Defend, target: { IsAlive: true } defended } && trackingDownPointAttacker)
            BlockSpawnCapture(defended);
        if (CompletingOrderStandingStill())
        {
            // Waiting here is part of the order, so it uses up none of the retries.
            leaderStandStillTimeout.Start();
        }
        else if (remainingMovementReissues > 0)
        {
            // With two retries, a stuck leader is sent again after about three and six seconds,
            // and the squad gives up after about nine.
            remainingMovementReissues--;
            IssueMovement();
        }
        else if (HasPlayerLeader() || !aiMembers[0].modifier.dieOnMovementFail)
        {
            // If the squad may not ask for another order, it gets one more retry each time and so
            // keeps trying with the order it has.
            if (allowRequestNewOrders)
                RequestNewOrder();
            else
                remainingMovementReissues = 1;
        }
        else
        {
            // Loops over a copy, so a death that takes somebody off `members` cannot disturb the
            // enumeration.
            foreach (var member in members.ToArray())
                member.actor.Damage(null, new(200, 50, member.actor.Position(), Vector3.UnitY, Vector3.UnitY) { isPiercing = true });
        }
    }

    private void CarryOutOrder()
    {
        // Set before anything else, because the branches below may assign another order, which
        // sets it back to false. They return at once so that no movement is issued for the
        // replaced order.
        isCarryingOutOrder = true;
        if (order!.type == Order.OrderType.PatrolBase)
            SetNotAlert(applyToMembers: true, limitSpeed: true);
        else if (order.type == Order.OrderType.Roam)
            PopulateRoamingList();
        else if (order.type == Order.OrderType.Attack && HasSquadVehicle() && squadVehicle!.aiType == Vehicle.AiType.Roam)
        {
            ChangeToRoamOrder();
            return;
        }
        if (order is { type: Order.OrderType.Attack, target: { IsAlive: true } target })
        {
            if (!CanReachSpawnPoint(target))
            {
                if (HasSquadVehicle() && lastReachedSpawnPoint == order.source)
                {
                    // The attack stays in force but no movement is issued here; the stand-still
                    // check does that once the leader has lacked a path for three seconds.
                    ExitVehicle();
                    return;
                }
                // A squad that can neither reach the target nor get out of a vehicle holds the
                // point it came from instead.
                AssignOrder(new Order(Order.OrderType.Defend, order.source, order.source, enabled: true));
                return;
            }
            lastReachedSpawnPoint = target;
        }
        IssueMovement();
    }

    private void IssueMovement()
    {
        // Restarted first, so that each attempt gets its full three seconds.
        leaderStandStillTimeout.Start();
        if (order is not { } task)
            return;
        switch (task.type)
        {
            case Order.OrderType.Attack or Order.OrderType.Move:
                var isAttack = task.type == Order.OrderType.Attack;
                if (isAttack && leader is AiActorController { IsAlive: true } bot && task.source)
                    bot.EnableAlternativePathPenalty();
                // A fixed position goes before a target squad, and that before a target point. An
                // attack heads for the other leader himself, a move for the point trailing behind
                // him.
                if (task.hasOverrideTargetPosition)
                    MoveTo(task.overrideTargetPosition);
                else if (task.targetSquad is { } other)
                    MoveTo(isAttack ? other.leader!.actor.Position() : other.draggedPosition);
                else if (task.target)
                    MoveToSpawnPoint(task.target);
                break;
            case Order.OrderType.Defend:
                StartDefense(task);
                break;
            case Order.OrderType.Roam:
                RoamToNewTarget();
                break;
            case Order.OrderType.Repair:
                DoRepairs(task);
                break;
            case Order.OrderType.PatrolWaypoints:
                SetCurrentWaypointToClosest();
                MoveTo(GetCurrentWaypoint());
                break;
        }
    }

    /// <summary>
    /// All bots go to the first living turret below 90% health. Work ends at 95%, so a turret at
    /// 88% is repaired past the starting threshold, while one at 92% is not begun.
    /// </summary>
    private void DoRepairs(Order task)
    {
        foreach (var spawner in task.source.turretSpawners)
            if (spawner.GetActiveTurret() is { IsAlive: true } turret && turret.GetHealthRatio() < DAMAGED_HEALTH_RATIO)
            {
                foreach (var bot in aiMembers)
                {
                    bot.LeaveVehicle(isMovementOverride: false);
                    bot.Repair(turret);
                }
                return;
            }
    }

    /// <summary>
    /// No order is done while a transport has its passengers outside or is fetching them. An attack
    /// on a point ends when the team owns it, even if a fixed position is also set; one with no
    /// goal at all is done at once. Patrols end when an AI member spots a target.
    /// </summary>
    public bool OrderIsDone() => order is null || !((outsideTransportVehicle || pickingUpPassengers) && IsInTransportVehicle()) && order.type switch
    {
        Order.OrderType.Attack => order.targetSquad is { } other ? other.disbanded : order.target ? order.target.owner == team
            : !order.hasOverrideTargetPosition || !leader!.HasPath() && FlatDistanceToOverrideTargetPosition() < OVERRIDE_ARRIVAL_RANGE,
        Order.OrderType.Defend => defenseTimeoutAction.TrueDone(),
        Order.OrderType.Roam => !squadVehicle || squadVehicle.dead,
        Order.OrderType.Repair => !aiMembers[0].targetRepairVehicle || aiMembers[0].targetRepairVehicle!.GetHealthRatio() >= REPAIRED_HEALTH_RATIO,
        Order.OrderType.Move => !leader!.HasPath() && (order.hasOverrideTargetPosition ? FlatDistanceToOverrideTargetPosition() < OVERRIDE_ARRIVAL_RANGE
            : order.target && order.target.IsInsideCaptureRange(leader.actor.Position())),
        _ => AnyMemberHasSpottedTarget(),
    };

    /// <summary>
    /// Tells a leader who has reason to stop from one who is stuck. Roaming and patrolling never
    /// count as finished by waiting, so a halt there uses up retries.
    /// </summary>
    private bool CompletingOrderStandingStill() => order is null || order.type switch
    {
        Order.OrderType.Attack or Order.OrderType.Move => aiMembers[0].IsInTemporaryCover()
            || order.hasOverrideTargetPosition && FlatDistanceToOverrideTargetPosition() < OVERRIDE_ARRIVAL_RANGE || IsInsideTargetOrderCaptureRadius(),
        Order.OrderType.Defend => true,
        Order.OrderType.Repair => aiMembers[0].IsRepairing(),
        _ => false,
    };

    private float FlatDistanceToOverrideTargetPosition() => (order!.overrideTargetPosition - leader!.actor.Position()).ToGround().Length();

    /// <summary>
    /// Tests the point's transport drop range, not its capture range, and is false until the order
    /// has started. `CarryPassengers` relies on it to choose when passengers get out.
    /// </summary>
    public bool IsInsideTargetOrderCaptureRadius() =>
        isCarryingOutOrder && order?.target is { IsAlive: true } target && target.IsInsideTransportDropRange(leader!.actor.Position());
}

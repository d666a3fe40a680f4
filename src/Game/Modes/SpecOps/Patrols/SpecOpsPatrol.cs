/*
 * Runs one enemy patrol from its spawning to its end. The constructor fixes the route, Spawn
 * creates the bots and their squad, and only then can InitializeObjective and Update be used, as
 * both read that squad. Update works through the squad's current order: patrolOrder by default,
 * investigateOrder after a flare, and an attack order once HuntAttackers has run. searchAndDestroy
 * marks that last state, which later flares do not change.
 */
namespace Game;

/// <summary>
/// A squad of the enemy that walks or drives in a circle, goes to where a flare was seen, and hunts the player's squad once it has seen it.
/// </summary>
public sealed class SpecOpsPatrol : SpecOpsObjective
{
    public const int MAX_BOTS_IN_PATROL_VEHICLE = 4;

    public readonly PathfindingBox.Type type;
    public readonly Order patrolOrder;
    public Squad squad = null!;
    public Vector3 squadSpawnPoint;
    /// <summary>Whether the patrol has seen the player's squad. From then on it only hunts that squad.</summary>
    public bool searchAndDestroy;
    private Order? investigateOrder;
    private TimedAction eyesReportTimeout = new(120), completeInvestigationAction = new(10);
    /// <summary>
    /// isInReportRange holds the result of the last distance check that ReportToSquad made, not the
    /// current one: it stays unchanged while that method returns early.
    /// </summary>
    private bool isCompletingInvestigation, isInReportRange;

    /// <summary>Prepares a patrol that goes round a closed route.</summary>
    /// <param name="taken">The patrol begins as far away from these places as it can.</param>
    public SpecOpsPatrol(PathfindingBox.Type type, List<Vector3> waypoints, SpecOpsMode specOps, List<Vector3> taken)
    {
        (this.type, this.specOps) = (type, specOps);
        // A copy, so that reversing it leaves the caller's list alone. Neither the route nor the
        // taken places may be empty, because MaxBy and Min throw on an empty sequence here.
        var way = waypoints.ToArray();
        if (Dice.Game.Chance(0.5f))
            Array.Reverse(way);
        // Each waypoint counts with its distance to the nearest taken place, and the largest wins:
        // one with distances 50 and 200 counts as 50 and loses to one with 90 and 100.
        var start = Array.IndexOf(way, way.MaxBy(waypoint => taken.Min(place => Vector3.Distance(place, waypoint))));
        // Turns the ring so that it begins at start but keeps its order: a, b, c, d with start 2
        // becomes c, d, a, b.
        patrolOrder = new Order(Order.OrderType.PatrolWaypoints, null!, null, enabled: true) { waypoints = [.. way[start..], .. way[..start]] };
        squadSpawnPoint = patrolOrder.waypoints[0];
    }

    public void Spawn()
    {
        // Comes before the bots are made, because SpawnVehicle may move squadSpawnPoint to the
        // place where it put the vehicle. If it returns null, a car patrol goes on foot.
        var vehicle = type == PathfindingBox.Type.Car ? SpawnVehicle() : null;
        var (night, isEnclosed) = (SpecOpsMode.IsNight, vehicle && vehicle.seats[0].enclosed);
        var actors = new List<Actor>();
        // A vehicle with two seats gets two bots and one with six gets four, so everyone who is
        // spawned has a seat.
        for (var left = vehicle ? Math.Min(vehicle.seats.Count, MAX_BOTS_IN_PATROL_VEHICLE) : MAX_BOTS_IN_PATROL_VEHICLE; left > 0; left--)
        {
            var actor = ActorManager.CreateAIActor(specOps.defendingTeam);
            actors.Add(actor);
            actor.SpawnAt(squadSpawnPoint, Heading(0));
            var mind = (AiActorController)actor.controller;
            mind.ActivateSlowTargetDetection((night ? SpecOpsMode.DETECTION_RATE_NIGHT : SpecOpsMode.DETECTION_RATE_DAY) * SpecOpsMode.DETECTION_RATE_PATROL_MULTIPLIER);
            mind.modifier.maxDetectionDistance = (night ? SpecOpsMode.DETECTION_DISTANCE_NIGHT : SpecOpsMode.DETECTION_DISTANCE_DAY) * SpecOpsMode.DETECTION_DISTANCE_PATROL_MULTIPLIER;
            (mind.modifier.ignoreFovCheck, mind.modifier.canSprint) = (isEnclosed, false);
        }
        squad = new Squad(actors, null, patrolOrder, vehicle) { autoAssignNewOrders = false, allowRequestNewOrders = false };
        squad.SetRandomFormation();
        squad.SetNotAlert(applyToMembers: true, limitSpeed: true);
        if (!vehicle)
            return;
        foreach (var actor in actors)
            actor.EnterVehicle(vehicle);
        // Keeps the crew in the vehicle during patrol and investigation; HuntAttackers allows
        // leaving again.
        squad.allowAutoLeaveVehicle = false;
    }

    public void InitializeObjective()
    {
        // Goes by the vehicle the squad really has, not by type, so a car patrol that found no
        // room for its car is announced as infantry.
        objective = ObjectiveUi.CreateObjective(squad.squadVehicle ? GameManager.Localized("消灭车辆巡逻队", "Neutralize Vehicle Patrol")
            : GameManager.Localized("消灭步兵巡逻队", "Neutralize Infantry Patrol"), squadSpawnPoint);
        ObjectiveUi.SortEntries();
    }

    public void InvestigateFlare(SpawnPoint spawn)
    {
        if (searchAndDestroy)
            return;
        investigateOrder = new Order(Order.OrderType.Move, null!, spawn, enabled: true);
        squad.AssignOrder(investigateOrder);
        squad.SetAlert(applyToMembers: true);
        // A new flare during the wait at the old one starts the investigation over, with a full
        // wait at the new place.
        isCompletingInvestigation = false;
    }

    public override bool IsCompletedTest() => squad.members.Count == 0;

    public override void Update()
    {
        base.Update();
        // An empty squad has no leader, whom the steps below use. The base class has had its
        // update by then.
        if (squad.members.Count == 0)
            return;
        // Comparing with the current order ends the investigation by itself once another order is
        // assigned. The null test keeps a squad without an order from matching an investigation
        // that never began.
        if (investigateOrder is not null && squad.order == investigateOrder)
            Investigate();
        if (objective && !objective.isCompleted)
            objective.SetWorldTarget(squad.leader!.actor.CenterPosition());
        if (!searchAndDestroy && squad.AnyMemberHasSpottedTarget())
            HuntAttackers();
        ReportToSquad();
    }

    private void Investigate()
    {
        if (!squad.OrderIsDone())
            return;
        // The first update after arrival only starts the ten-second wait; a later one, after it
        // has run out, sends the squad back to its round.
        if (!isCompletingInvestigation)
        {
            isCompletingInvestigation = true;
            completeInvestigationAction.Start();
        }
        else if (completeInvestigationAction.TrueDone())
        {
            squad.SetNotAlert(applyToMembers: true, limitSpeed: true);
            squad.AssignOrder(patrolOrder);
        }
    }

    internal void HuntAttackers()
    {
        // Set first of all: from here on Update does not call this method again, and
        // InvestigateFlare can no longer replace the attack order.
        searchAndDestroy = true;
        // A patrol whose car is stuck for good hunts on foot.
        squad.allowAutoLeaveVehicle = true;
        foreach (var mind in squad.aiMembers)
            mind.modifier.canSprint = true;
        squad.AssignOrder(new Order(Order.OrderType.Attack, null!, null, enabled: true) { targetSquad = specOps.attackerSquad });
        squad.SetAlert(applyToMembers: true);
        specOps.TellOfAlarm("巡逻队发现了你们！", "A patrol has seen you!");
    }

    private void ReportToSquad()
    {
        if (!specOps.IntroIsDone() || !eyesReportTimeout.TrueDone())
            return;
        var isNear = ActorManager.ActorDistanceToPlayer(squad.leader!.actor) < SpecOpsMode.PATROL_ALERT_DISTANCE;
        // Reports only when the patrol comes into range, not while it stays there. If it is still
        // near when the 120 seconds are over, no second call follows until a check has found it
        // out of range and a later one finds it near again.
        if (isNear && !isInReportRange)
        {
            specOps.OnIncomingPatrol(this);
            eyesReportTimeout.Start();
        }
        isInReportRange = isNear;
    }

    /// <summary>Puts the patrol's vehicle at the first free place of its route.</summary>
    private Vehicle? SpawnVehicle()
    {
        var kind = specOps.patrolUseApc ? VehicleSpawner.VehicleSpawnType.Apc : VehicleSpawner.VehicleSpawnType.JeepMachineGun;
        if (VehicleSpawner.GetPrefab(specOps.defendingTeam, kind) is not { IsAlive: true } template || template.Get<Vehicle>() is not { IsAlive: true } vehicle)
            return null;
        // These are half sizes. With the centre 1.6 m above the waypoint, the box reaches from 0.8
        // m to 2.4 m, so low bumps in the ground do not block a place.
        var half = new Vector3(vehicle.avoidanceSize.X, 0.8f, vehicle.avoidanceSize.Y);
        for (var i = 0; i < patrolOrder.waypoints.Length; i++)
        {
            var place = patrolOrder.waypoints[i];
            if (Physics.CheckBox(place + 1.6f * Vector3.UnitY, half, Heading(i), Masks.Ground))
                continue;
            // Spawn puts the crew here, next to their vehicle. If all places are blocked, the
            // point stays at the first waypoint.
            squadSpawnPoint = place;
            return VehicleSpawner.SpawnVehicleAt(place, Heading(i), specOps.defendingTeam, kind);
        }
        return null;
    }

    /// <summary>
    /// Looks towards the next waypoint, and from the last to the first: of four, number 3 faces (3
    /// + 1) % 4 = 0.
    /// </summary>
    private Quaternion Heading(int waypoint) =>
        SMath.LookRotationRespectUp(patrolOrder.waypoints[(waypoint + 1) % patrolOrder.waypoints.Length] - patrolOrder.waypoints[waypoint], Vector3.UnitY);
}

namespace Game;

/// <summary>
/// How a squad roams in a vehicle that is not meant to capture points: from one point to another, wherever the enemy may be.
/// </summary>
public sealed partial class Squad
{
    private const float ROAM_KEEP_TARGET_MIN_TIME = 30, ROAM_KEEP_TARGET_MAX_TIME = 60, ROAM_KEEP_TARGET_MIN_TIME_AIRCRAFT = 10, ROAM_KEEP_TARGET_MAX_TIME_AIRCRAFT = 20;
    private const float AIMLESS_WAY = 100;

    private readonly List<SpawnPoint> roamingList = [];
    private TimedAction roamKeepTargetAction = new(0.5f), roamChangeTargetAction = new(10);

    private void UpdateRoaming()
    {
        var head = leader!;
        if (!HasSquadVehicle() || roamKeepTargetAction.TrueDone() && (!head.HasPath() || roamChangeTargetAction.TrueDone()
            || Vector3.Distance(head.PathEndPoint(), head.actor.Position()) < squadVehicle!.roamCompleteDistance))
            RoamToNewTarget();
    }

    private void PopulateRoamingList()
    {
        roamingList.Clear();
        if (!squadVehicle)
            return;
        foreach (var point in ActorManager.instance.spawnPoints)
            if (point.vehicleFilter.VehiclePassesFilter(squadVehicle) && (squadVehicle.IsAircraft()
                || (squadVehicle.IsWatercraft() ? SpawnPointNeighborManager.HasWaterConnection(order!.source, point) : SpawnPointNeighborManager.HasLandConnection(order!.source, point))))
                roamingList.Add(point);
    }

    /// <summary>Sends the squad to another point, more often to one of the enemy's than to one of its own side.</summary>
    private void RoamToNewTarget()
    {
        if (!HasSquadVehicle())
        {
            RequestNewOrder();
            return;
        }
        var flies = squadVehicle!.IsAircraft();
        roamChangeTargetAction.StartLifetime(flies ? Dice.Game.Range(ROAM_KEEP_TARGET_MIN_TIME_AIRCRAFT, ROAM_KEEP_TARGET_MAX_TIME_AIRCRAFT)
            : Dice.Game.Range(ROAM_KEEP_TARGET_MIN_TIME, ROAM_KEEP_TARGET_MAX_TIME));
        roamKeepTargetAction.Start();
        if (order is { hasOverrideTargetPosition: true })
        {
            MoveTo(order.overrideTargetPosition);
            return;
        }
        if (roamingList.Count == 0)
        {
            MoveTo(leader!.actor.Position() + Dice.Game.OnSphere.ToGround().Normalized() * AIMLESS_WAY);
            return;
        }
        var next = Dice.Game.Pick(roamingList);
        if (next.owner == team)
            next = Dice.Game.Pick(roamingList);
        MoveTo(next.RandomPositionInCaptureZone());
    }

    /// <summary>Turns an attack into an order to roam: a vehicle that is no good at taking points hunts around them.</summary>
    private void ChangeToRoamOrder() => AssignOrder(new Order(Order.OrderType.Roam, order!.source, order.target, enabled: false)
    {
        hasOverrideTargetPosition = order.hasOverrideTargetPosition, overrideTargetPosition = order.overrideTargetPosition,
    });
}

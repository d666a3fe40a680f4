namespace Game;

/// <summary>How a squad uses a transport: passengers get out at the edge of the fight, and are fetched when the place is theirs.</summary>
public sealed partial class Squad
{
    /// <summary>The speed, in metres per second, below which an aircraft counts as standing on the ground.</summary>
    private const float TOUCHED_DOWN = 0.5f;

    /// <summary>Whether the passengers fight on foot while the driver and the gunners stay in the vehicle.</summary>
    [State] public bool outsideTransportVehicle;
    [State] public bool pickingUpPassengers;
    /// <summary>Where the passengers wait to be fetched.</summary>
    [State] public Vector3 pickUpPosition;
    /// <summary>Whether a mode or a script wants the pilot to land at <see cref="scriptedLandingPosition"/>, and to stay until it lets him go.</summary>
    [State] public bool scriptedLanding;
    [State] public Vector3 scriptedLandingPosition;
    /// <summary>Whether the passengers were let out already: that happens once for each order.</summary>
    private bool squadHasbeenDroppedFromTransportVehicle;

    public bool IsInTransportVehicle() => HasSquadVehicle() && squadVehicle!.aiType == Vehicle.AiType.Transport;
    public void LandAtPosition(Vector3 point) => (scriptedLandingPosition, scriptedLanding) = (point, true);
    public void CancelLanding() => scriptedLanding = false;

    private void CarryPassengers(Vehicle vehicle)
    {
        if (!vehicle.canCapturePoints && allowRequestNewOrders && order is { type: Order.OrderType.Attack, target.IsAlive: true } or { type: Order.OrderType.Roam } && !AnyMember(IsCarried))
        {
            GoOnWithoutPassengers(vehicle);
            return;
        }
        var target = order?.target;
        if (pickingUpPassengers)
        {
            if (AllSeated() || !leader!.actor.IsSeated())
                pickingUpPassengers = outsideTransportVehicle = false;
            else if (outsideTransportVehicle && leader.IsReadyToPickUpPassengers())
                ReenterTransportVehicle();
        }
        else if (outsideTransportVehicle)
        {
            if (!target || target.owner == team)
                PickUpPassengersAt(vehicle.IsAircraft() && target ? target.GetLandingZone() : leader!.actor.Position());
        }
        else if (order?.type == Order.OrderType.Attack && IsInTransportVehicle() && !squadHasbeenDroppedFromTransportVehicle && IsInsideTargetOrderCaptureRadius())
        {
            TempExitTransportVehicle();
        }
    }

    /// <summary>Called when no passenger is left who could take a point. Men at the guns hunt from the air; a pilot alone brings the helicopter home, and fights on foot.</summary>
    private void GoOnWithoutPassengers(Vehicle vehicle)
    {
        outsideTransportVehicle = false;
        var isAlone = vehicle.HasDriver() && vehicle.EmptySeats() == vehicle.seats.Count - 1;
        if (isAlone && IsInTransportVehicle() && !scriptedLanding && ActorManager.ClosestSpawnPointOwnedBy(vehicle.Transform.Position, team) is { IsAlive: true } home)
        {
            if (!pickingUpPassengers)
                PickUpPassengersAt(home.GetLandingZone());
            else if (vehicle is Aircraft { isAirborne: false } && vehicle.Velocity().Length() < TOUCHED_DOWN)
                ContinueOnFoot();
            return;
        }
        pickingUpPassengers = false;
        if (order!.type == Order.OrderType.Attack)
            ChangeToRoamOrder();
    }

    /// <summary>Whether a member is a passenger: all are but the driver and the gunners, even while they are outside.</summary>
    private static bool IsCarried(ActorController member) => member.actor.seat is not { IsAlive: true } seat || !seat.IsDriverSeat() && !seat.HasAnyMountedWeapons();

    public void TempExitTransportVehicle()
    {
        outsideTransportVehicle = squadHasbeenDroppedFromTransportVehicle = true;
        foreach (var bot in aiMembers)
            if (bot.actor.seat && IsCarried(bot))
                bot.LeaveVehicle(isMovementOverride: false);
    }

    public void ReenterTransportVehicle()
    {
        foreach (var bot in aiMembers)
            if (!bot.actor.seat && !(bot.targetVehicle == squadVehicle && bot.HasPath()))
                bot.GotoAndEnterVehicle(squadVehicle!);
    }

    public void PickUpPassengersAt(Vector3 point)
    {
        (pickUpPosition, pickingUpPassengers) = (point, true);
        foreach (var bot in aiMembers)
        {
            if (bot.actor.seat)
                continue;
            bot.LeaveCover();
            bot.Send(point);
        }
    }
}

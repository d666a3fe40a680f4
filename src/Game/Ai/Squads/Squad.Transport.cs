namespace Game;

/// <summary>Passengers get out at the edge of the fight, and are fetched when the place is theirs.</summary>
public sealed partial class Squad
{
    /// <summary>Metres a second.</summary>
    private const float TOUCHED_DOWN = 0.5f;

    /// <summary>They fight on foot while the driver and the gunners stay.</summary>
    [State] public bool outsideTransportVehicle;
    [State] public bool pickingUpPassengers;
    /// <summary>Where they wait for it.</summary>
    [State] public Vector3 pickUpPosition;
    /// <summary>A mode or a script wants the pilot to land there, and to stay until it lets him go.</summary>
    [State] public bool scriptedLanding;
    [State] public Vector3 scriptedLandingPosition;
    /// <summary>Once for each order.</summary>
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

    /// <summary>Nobody is left who could take a point. Men at the guns hunt from the air; a pilot alone brings the helicopter home, and fights on foot.</summary>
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

    /// <summary>All but the driver and the gunners, also while they are outside.</summary>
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
            if (!bot.actor.seat)
                bot.Goto(point);
    }
}

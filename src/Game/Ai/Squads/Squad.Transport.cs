namespace Game;

/// <summary>Passengers get out at the edge of the fight, and are fetched when the place is theirs.</summary>
public sealed partial class Squad
{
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
        if (!vehicle.canCapturePoints && allowRequestNewOrders && order is { type: Order.OrderType.Attack, target.IsAlive: true } && !AnyMember(IsCarried))
        {
            outsideTransportVehicle = pickingUpPassengers = false;
            ChangeToRoamOrder();        // nobody is left who could take the point: the crew would circle above it for ever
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

namespace Game;

/// <summary>
/// What other code sets and asks about a bot and his vehicle. <see cref="Boarding"/> gets him into it, <see cref="Driving"/> decides how he drives.
/// </summary>
public sealed partial class AiActorController
{
    /// <summary>The vehicle in which a seat is kept for the bot, from when he sets out for it until he leaves it.</summary>
    public Vehicle? targetVehicle;
    /// <summary>The steering and throttle that a script sets in the bot's place; null when none does.</summary>
    [State] public Vector2? steering;
    /// <summary>The bot's steering and throttle.</summary>
    [State] public Vector2 carInput;

    public bool HasTargetVehicle() => targetVehicle;
    /// <summary>Whether the bot is still on his way to a vehicle.</summary>
    public bool IsEnteringVehicle() => targetVehicle && !targetVehicle.dead && !actor.seat;

    public void GotoAndEnterVehicle(Vehicle vehicle, bool isMovementOverride = false)
    {
        if (!isDefaultMovementOverridden || isMovementOverride)
            boarding.SetOut(vehicle, isMovementOverride);
    }

    public void LeaveVehicle(bool isMovementOverride)
    {
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        var wasOnHisWay = HasTargetVehicle();
        boarding.GiveUpSeat();
        if (actor.seat && !actor.dead)
            actor.LeaveSeat(forcedByFallingOver: false);
        else if (wasOnHisWay)
            CancelPath(isMovementOverride);
    }

    public override bool ForceStopVehicle() => IsHalted();
    public override Vector2 BoatInput() => CarInput();
    public override Vector2 CarInput() => steering ?? carInput;
    public override bool IsReadyToPickUpPassengers() => signalPassengersEnterAircraft || actor.seat is { IsAlive: true, vehicle: { IsAlive: true } vehicle } && !vehicle.IsAircraft();

    private void HoldWheel()
    {
        if (driving.Driven is { IsAlive: true } vehicle)
            carInput = wheel.Hold(vehicle);
        else if (pilot is not null)
            aircraftInput = pilot.HoldStick();
    }

    public override void StartSeated(Seat seat)
    {
        targeting.StartAcquireTargetAimPenaltyAction(1);
        wayfinding.ForgetPathRequest();
        carInput = Vector2.Zero;
        boarding.KeepSeat(seat.vehicle!);
        TakeStick(seat);
        if (driving.Driven is { IsAlive: true } vehicle)
            wayfinding.TakeWheel(vehicle);
    }

    public override void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver)
    {
        targeting.StartAcquireTargetAimPenaltyAction(1);
        wayfinding.ForgetPathRequest();
        walking.GoOn();
        PutDownStick();
        wayfinding.LeaveWheel();
        if (!forcedByFallingOver || leftSeat.enclosed)
            Transform.SetPlace(exitPosition, flatFacing);
    }

    /// <summary>
    /// Puts the bot in the driver's seat, even if a comrade of his squad sits there; the player and soldiers of other squads keep their seats.
    /// </summary>
    public override void FillDriverSeat() => actor.SwitchSeat(0, swapIfOccupied: squad is { } own && actor.seat is { IsAlive: true, vehicle: { IsAlive: true } vehicle }
        && vehicle.Driver() is { IsAlive: true, aiControlled: true } driver && own.IsMember(driver));
}

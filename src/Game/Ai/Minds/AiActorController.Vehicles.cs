namespace Game;

/// <summary>Bots fight on foot: they get into nothing by themselves, and sit still where they were put.</summary>
public sealed partial class AiActorController
{
    /// <summary>The one that he walks to.</summary>
    public Vehicle? targetVehicle;
    /// <summary>How he holds wheel and throttle at the moment: right and ahead.</summary>
    [State] public Vector2 steering;
    /// <summary>How he holds the stick of what flies: yaw, throttle, roll, pitch.</summary>
    [State] public Vector4 flying;

    public bool HasTargetVehicle() => targetVehicle;
    public void GotoAndEnterVehicle(Vehicle vehicle) { }

    public void LeaveVehicle(bool isMovementOverride)
    {
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        targetVehicle = null;
        if (actor.seat && !actor.dead)
            actor.LeaveSeat(forcedByFallingOver: false);
    }

    public override bool ForceStopVehicle() => false;
    public override Vector2 BoatInput() => steering;
    public override Vector2 CarInput() => steering;
    public override Vector4 HelicopterInput() => flying;
    public override Vector4 AirplaneInput() => flying;
    public override bool Countermeasures() => false;
    public override bool IsReadyToPickUpPassengers() => false;

    public override void StartSeated(Seat seat) => StartAcquireTargetAimPenaltyAction(1);

    public override void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver)
    {
        StartAcquireTargetAimPenaltyAction(1);
        haltAction.Stop();
        if (!forcedByFallingOver || leftSeat.enclosed)
            Transform.SetPlace(exitPosition, flatFacing);
    }

    public override void FillDriverSeat()
    {
        if (actor.seat && actor.seat.vehicle is { IsAlive: true } vehicle)
            actor.EnterSeat(vehicle.seats[0], kickOutOccupant: false);
    }
}

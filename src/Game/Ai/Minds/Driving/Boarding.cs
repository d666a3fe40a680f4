namespace Game;

/// <summary>How a bot gets to the vehicle that he was sent to, and into it. From then on a seat is kept for him until he leaves the vehicle.</summary>
internal sealed class Boarding(AiActorController mind)
{
    private const float MAX_ENTER_SEAT_DISTANCE = 4;
    /// <summary>The speed of somebody who runs, in metres per second. Nobody gets into a vehicle that is faster.</summary>
    private const float MAX_ENTER_SPEED = 5;

    public void SetOut(Vehicle vehicle, bool isMovementOverride)
    {
        if (!vehicle || !vehicle.IsOfUseTo(mind.actor.team))
        {
            GiveUpSeat();
            return;
        }
        if (mind.actor.seat is { IsAlive: true } seat && seat.vehicle == vehicle)
            return;
        mind.LeaveVehicle(isMovementOverride);
        mind.LeaveCover();
        KeepSeat(vehicle);
        WalkTo(vehicle, isMovementOverride);
    }

    /// <summary>Keeps a seat for the bot, also when a mission or a script has put him into the vehicle.</summary>
    public void KeepSeat(Vehicle vehicle)
    {
        if (mind.targetVehicle == vehicle)
            return;
        GiveUpSeat();
        vehicle.ReserveSeat();
        mind.targetVehicle = vehicle;
    }

    public void GiveUpSeat()
    {
        if (mind.targetVehicle)
            mind.targetVehicle.DropSeatReservation();
        mind.targetVehicle = null;
    }

    public void Approach()
    {
        if (mind.actor.seat || !mind.targetVehicle)
            return;
        var vehicle = mind.targetVehicle;
        if (!vehicle.IsOfUseTo(mind.actor.team))
        {
            GiveUpSeat();
            mind.CancelPath();
            return;
        }
        var place = vehicle.Transform.Position;
        if (Vector3.Distance(mind.actor.CenterPosition(), place) < vehicle.pathingRadius + MAX_ENTER_SEAT_DISTANCE)
        {
            if (mind.actor.CanEnterSeat() && vehicle.Velocity().Length() < MAX_ENTER_SPEED)
                GetIn(vehicle);
        }
        else if (!mind.HasPath() || !mind.IsInTemporaryCover() && (mind.walking.vectorPath[^1] - place).ToGround().Length() > MAX_ENTER_SEAT_DISTANCE)
        {
            WalkTo(vehicle, isMovementOverride: false);     // the vehicle has moved since he set out
        }
    }

    private void GetIn(Vehicle vehicle)
    {
        mind.CancelPath();
        if (vehicle.IsFull())
        {
            mind.GoOnWithoutSeat();
        }
        else if (vehicle.GetEmptySeat(MayDrive(vehicle)) is { IsAlive: true } seat && !mind.actor.EnterSeat(seat, kickOutOccupant: false))
        {
            GiveUpSeat();       // the seat is locked, or the enemy was faster
        }
    }

    /// <summary>Whether the bot may take the wheel: in a squad's vehicle only its leader may, unless the player leads the squad.</summary>
    private bool MayDrive(Vehicle vehicle) => mind.squad is not { } squad || squad.squadVehicle != vehicle || mind.isSquadLeader || squad.HasPlayerLeader();

    private void WalkTo(Vehicle vehicle, bool isMovementOverride)
    {
        var place = vehicle.Transform.Position;
        mind.Goto(place, [place], mind.GetPathfindingGraphType(), isMovementOverride);
    }
}

namespace Game;

public partial class Actor
{
    /// <summary>None on foot.</summary>
    public Seat? seat;
    public TimedAction cannotEnterVehicleAction = new(1);

    public bool IsSeated() => seat;
    public bool IsDriver() => seat && seat.IsDriverSeat();
    public bool IsPassenger() => seat && !seat.IsDriverSeat();
    public Vehicle? ControllingVehicle() => IsDriver() ? seat!.vehicle : null;
    public bool CanEnterSeat() => !dead && !fallenOver && cannotEnterVehicleAction.TrueDone();
    public bool EnterVehicle(Vehicle vehicle) => false;
    public bool EnterSeat(Seat target, bool kickOutOccupant) => false;
    public void LeaveSeat(bool forcedByFallingOver) { }
    public bool SwitchSeat(Seat targetSeat, bool swapIfOccupied) => false;
}

namespace Game;

/// <summary>What others ask of a soldier about vehicles; <see cref="Sitting"/> does it.</summary>
public partial class Actor
{
    internal readonly Sitting sitting;

    public Actor() => sitting = new Sitting(this);

    /// <summary>None on foot.</summary>
    public Seat? seat { get; internal set; }

    public bool IsSeated() => seat;
    public bool IsDriver() => seat && seat.IsDriverSeat();
    public bool IsPassenger() => seat && !seat.IsDriverSeat();
    /// <summary>His hands belong to the vehicle.</summary>
    public bool ControllingVehicle() => seat && !seat.CanUsePersonalWeapons();
    public bool CanEnterSeat() => sitting.CanEnterSeat();
    /// <summary>Takes the first free seat.</summary>
    public bool EnterVehicle(Vehicle vehicle) => sitting.EnterVehicle(vehicle);
    public bool EnterSeat(Seat target, bool kickOutOccupant) => sitting.Enter(target, kickOutOccupant);
    public void LeaveSeat(bool forcedByFallingOver) => sitting.Leave(forcedByFallingOver);
    public bool SwitchSeat(int targetSeat, bool swapIfOccupied) => sitting.Switch(targetSeat, swapIfOccupied);
}

namespace Game;

public partial class Vehicle
{
    public bool HasDriver() => seats.Count > 0 && seats[0].IsOccupied();
    public Actor? Driver() => seats.Count > 0 ? seats[0].occupant : null;
    public bool SeatsActor(Actor actor) => seats.Exists(seat => seat.occupant == actor);
    public bool IsEmpty() => !AnySeatsTaken();
    public bool IsFull() => seats.TrueForAll(seat => seat.IsOccupied());
    public bool AnySeatsTaken() => seats.Exists(seat => seat.IsOccupied());
    public bool AllSeatsReserved() => false;
    public int EmptySeats() => seats.Count(seat => !seat.IsOccupied());

    public Seat? GetEmptySeat(bool allowDriverSeat)
    {
        for (var i = allowDriverSeat ? 0 : 1; i < seats.Count; i++)
            if (!seats[i].IsOccupied())
                return seats[i];
        return null;
    }

    public void SquadClaim(Squad squad) => claimingSquad = squad;
    public void DropSquadClaim() => claimingSquad = null;
}

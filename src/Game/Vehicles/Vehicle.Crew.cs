namespace Game;

/// <summary>Keeps track of who sits in a vehicle, and who is on his way to it.</summary>
public partial class Vehicle
{
    private const float SEATED_CHEST = 0.5f;

    /// <summary>The vehicle's seats. The first is the driver's.</summary>
    public List<Seat> seats = [];
    /// <summary>Whether somebody inside can change to a free seat, and whether he can swap seats with somebody else.</summary>
    public bool allowPlayerSeatChange = true, allowPlayerSeatSwap = true;
    /// <summary>The number of seats that are kept for soldiers on their way, and for the player.</summary>
    [State] public int reservedSeats;
    [State] public bool playerIsInside;
    [State] public bool reportedFirstDriver;

    public bool HasDriver() => seats.Count > 0 && seats[0].IsOccupied();
    public Actor? Driver() => seats.Count > 0 ? seats[0].occupant : null;
    public bool IsEmpty() => !AnySeatsTaken();
    public bool IsFull() => EmptySeats() == 0;
    public bool AllSeatsTaken() => IsFull();
    public bool AnySeatsTaken() => EmptySeats() < seats.Count;
    public void ReserveSeat() => reservedSeats++;
    public void DropSeatReservation() => reservedSeats--;
    public bool AllSeatsReserved() => reservedSeats >= seats.Count;
    /// <summary>Whether the vehicle lies so deep in the water that its driver would have to swim.</summary>
    public bool IsSunk() => seats.Count > 0 && !seats[0].allowUnderwater && WaterLevel.IsInWater(seats[0].Transform.Position + SEATED_CHEST * Vector3.UnitY);
    /// <summary>
    /// Whether soldiers of that side can still use the vehicle: it must not be destroyed, sunk or taken by the enemy. Otherwise they give up
    /// their seats, including those who are on their way to it or were thrown out.
    /// </summary>
    public bool IsOfUseTo(int team) => Object.IsActive && !dead && ownerTeam != 1 - team && !IsSunk();
    /// <summary>Whether bots may get in. They don't while the vehicle is under fire.</summary>
    public virtual bool AiShouldEnter() => !stuck && !IsSunk() && !IsFull() && takingFireAction.TrueDone();

    public bool SeatsActor(Actor actor)
    {
        foreach (var seat in seats)
            if (seat.occupant == actor)
                return true;
        return false;
    }

    public int EmptySeats()
    {
        var count = 0;
        foreach (var seat in seats)
            if (!seat.IsOccupied())
                count++;
        return count;
    }

    public Seat? GetEmptySeat(bool allowDriverSeat)
    {
        for (var i = allowDriverSeat ? 0 : 1; i < seats.Count; i++)
            if (!seats[i].IsOccupied())
                return seats[i];
        return null;
    }

    public void OccupantEntered(Seat seat)
    {
        if (seat.IsDriverSeat())
            OnDriverEntered();
        SetOwnerTeam(seat.occupant!.team);
        if (!seat.occupant.aiControlled)
            PlayerEntered(seat, (FpsActorController)seat.occupant.controller);
        if (!claimedBySquad)
            DropSquadClaim();       // the marker says who drives now
        Cancel(nameof(AutoDamage));
    }

    public void OccupantLeft(Seat seat, Actor leaver)
    {
        if (seat.IsDriverSeat())
        {
            driverInput = default;
            DriverExited();
        }
        if (!leaver.aiControlled)
            PlayerLeft();
        if (!IsEmpty())
            return;
        StartDecay();
        SetOwnerTeam(-1);
        if (!claimedBySquad)
            DropSquadClaim();       // the marker offers the vehicle again
    }

    /// <summary>
    /// Makes the vehicle's weapons sound as they do from inside, when the player has got in. The weapon of his own seat is the clearest.
    /// </summary>
    protected virtual void OnPlayerEntered()
    {
        foreach (var seat in seats)
            foreach (var weapon in seat.weapons)
                if (seat.occupant is { aiControlled: false })
                    weapon.AssignFpVehicleAudioMix();
                else
                    weapon.AssignPlayerVehicleAudioMix();
    }

    protected virtual void OnPlayerExited()
    {
        foreach (var seat in seats)
            foreach (var weapon in seat.weapons)
                weapon.ResetAudioMix();
    }

    protected virtual void OnDriverEntered()
    {
        if (!reportedFirstDriver)
        {
            reportedFirstDriver = true;
            if (spawner)
                spawner.FirstDriverEntered(this);
            if (ActorManager.instance)
                ActorManager.SetVehicleTaken(this);
        }
        engine.enabled = true;
        engine.PlayIgnitionSound();
    }

    protected virtual void DriverExited() => engine.enabled = false;

    private void PlayerEntered(Seat seat, FpsActorController player)
    {
        if (seat.IsDriverSeat() && claimingSquad is not null && player.playerSquad is { } own)
            CommandeerBySquad(own);
        playerIsInside = claimedByPlayer = true;
        ReserveSeat();
        OnPlayerEntered();
        if (burning && fireAlarmSound)
            fireAlarmSound.Play();
        if (interiorAudioSource)
        {
            interiorAudioSource.Priority = HIGH_AUDIO_PRIORITY;
            interiorAudioSource.Play();
        }
        engine.PrioritizeAudioSource();
    }

    private void PlayerLeft()
    {
        playerIsInside = false;
        DropSeatReservation();
        OnPlayerExited();
        if (fireAlarmSound)
            fireAlarmSound.Stop();
        if (interiorAudioSource)
            interiorAudioSource.Stop();
        engine.ResetAudioSourcePriority();
    }

    private void SetOwnerTeam(int team)
    {
        if (ownerTeam == team)
            return;
        ownerTeam = team;
        ShowTeamColor();
    }
}

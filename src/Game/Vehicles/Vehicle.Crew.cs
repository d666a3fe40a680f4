namespace Game;

/// <summary>Who sits in a vehicle, and who means to.</summary>
public partial class Vehicle
{
    private const float SEATED_CHEST = 0.5f;

    /// <summary>The first is the driver's.</summary>
    public List<Seat> seats = [];
    /// <summary>The player may change to a free seat, and with somebody.</summary>
    public bool allowPlayerSeatChange = true, allowPlayerSeatSwap = true;
    /// <summary>Promised to soldiers who are on their way, and to the player.</summary>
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
    /// <summary>Lies so deep in the water that whoever took the wheel would have to swim at once.</summary>
    public bool IsSunk() => seats.Count > 0 && !seats[0].allowUnderwater && WaterLevel.IsInWater(seats[0].Transform.Position + SEATED_CHEST * Vector3.UnitY);
    /// <summary>
    /// Whether soldiers of that side can still do something with it. Nobody keeps a seat in what has burst, has sunk or was taken by the enemy, on his
    /// way to it or thrown out of it.
    /// </summary>
    public bool IsOfUseTo(int team) => Object.IsActive && !dead && ownerTeam != 1 - team && !IsSunk();
    /// <summary>Not while it is shot at.</summary>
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
        Cancel(nameof(AutoDamage));
    }

    public void OccupantLeft(Seat seat, Actor leaver)
    {
        if (seat.IsDriverSeat())
            DriverExited();
        if (!leaver.aiControlled)
            PlayerLeft();
        if (!IsEmpty())
            return;
        StartDecay();
        SetOwnerTeam(-1);
    }

    /// <summary>Lets the player hear the guns of his vehicle from within, his own nearest of all.</summary>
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

namespace Game;

/// <summary>The vehicle that the squad has claimed: getting in, and giving it up.</summary>
public sealed partial class Squad
{
    public Vehicle? squadVehicle;

    private const float LEFT_BEHIND_DISTANCE = 60;

    private bool leavingBurningVehicle;
    private TimedAction leavingBurningVehicleAction = new(1);

    public bool HasSquadVehicle() => squadVehicle;
    public bool Drives(Vehicle vehicle) => vehicle.Driver() is { IsAlive: true } driver && IsMember(driver);

    private bool ReadyToCarryOutOrder() => !HasSquadVehicle() || outsideTransportVehicle || EveryoneSeatedInSquadVehicle();

    public bool IsEnteringSquadVehicle()
    {
        foreach (var bot in aiMembers)
            if (bot.targetVehicle != squadVehicle)
                return false;
        return true;
    }

    public bool EveryoneSeatedInSquadVehicle()
    {
        foreach (var member in members)
            if (member.actor.seat is not { IsAlive: true } seat || seat.vehicle != squadVehicle)
                return false;
        return true;
    }

    /// <summary>Whether all members sit in vehicles, not necessarily in the same one.</summary>
    public bool AllSeated() => !AnyMember(static member => !member.actor.IsSeated());

    /// <summary>Whether the driver has to wait, because a member is still on his way to the vehicle.</summary>
    public bool ShouldWaitForPassengers(Vehicle vehicle)
    {
        foreach (var bot in aiMembers)
            if (bot.targetVehicle == vehicle && (bot.actor.seat is not { IsAlive: true } seat || seat.vehicle != vehicle))
                return true;
        return false;
    }

    /// <summary>Finds a vehicle for the squad's attack, if there is a free one where the attack starts.</summary>
    private void FindSquadVehicle()
    {
        if (squadVehicle || order is not { type: Order.OrderType.Attack, source: { IsAlive: true } source } || !lastReachedSpawnPoint || lastReachedSpawnPoint.owner != team)
            return;
        if (source.GetAvailableVehicle(order.requiredVehicleFilter, members.Count) is { IsAlive: true } found)
            ReceiveSquadVehicle(found);
    }

    /// <summary>Claims a vehicle for the squad, whoever sits in it.</summary>
    public void OwnVehicle(Vehicle vehicle)
    {
        if (squadVehicle != vehicle)
            DropSquadVehicleClaim();
        squadVehicle = vehicle;
        leavingBurningVehicle = outsideTransportVehicle = false;
        vehicle.SquadClaim(this);
    }

    public void ReceiveSquadVehicle(Vehicle vehicle)
    {
        OwnVehicle(vehicle);
        if (Ready() && HasSquadVehicle())
            EnterVehicle(vehicle);
    }

    /// <summary>Orders the members to get into a vehicle. Those for whom there is no seat form a squad of their own.</summary>
    public void EnterVehicle(Vehicle vehicle)
    {
        KickMembersFromSquad(aiMembers.Count - vehicle.seats.Count);
        foreach (var bot in aiMembers)
            bot.GotoAndEnterVehicle(vehicle);
        leader!.LookAt(vehicle.Transform.Position);
        leader.actor.EmoteMove();
    }

    public void ExitVehicle()
    {
        foreach (var bot in aiMembers)
            bot.LeaveVehicle(isMovementOverride: false);
        DropSquadVehicleClaim();
        outsideTransportVehicle = pickingUpPassengers = false;
    }

    /// <summary>Gives up the claim to the squad's vehicle, unless another squad has claimed it in the meantime.</summary>
    private void DropSquadVehicleClaim()
    {
        if (squadVehicle && squadVehicle.claimingSquad == this)
            squadVehicle.DropSquadClaim();
        squadVehicle = null;
    }

    /// <summary>
    /// Makes the squad go on without its vehicle, which is stuck or lost, and find a new path, since the old one was for the vehicle.
    /// </summary>
    public void ContinueOnFoot()
    {
        ExitVehicle();
        foreach (var bot in aiMembers)
            bot.CancelPath();
        ReissueLastMoveSegment();
    }

    /// <summary>Makes the leader the driver. Only he knows the way: if he were a passenger, the vehicle would never leave.</summary>
    private void LetLeaderDrive()
    {
        if (!leader!.actor.IsPassenger())
            return;
        leader.FillDriverSeat();
        if (leader.actor.IsDriver())
            ReissueLastMoveSegment();
    }

    private void UpdateVehicleStatus(Vehicle vehicle)
    {
        if (!vehicle.IsOfUseTo(team) || vehicle.isLocked && vehicle.IsEmpty())
        {
            ContinueOnFoot();
            return;
        }
        if (!outsideTransportVehicle && (vehicle.IsFull() || vehicle.isLocked || vehicle is Aircraft { isAirborne: true }) && AnyMember(static member => member.actor.IsSeated()) && AnyMember(static member => !member.actor.IsSeated()))
        {
            Log.Info("Splitting squad because some members are stranded.");
            SplitSquad(members.FindAll(static member => !member.actor.IsSeated()));
        }
        if (!leader!.actor.seat && !vehicle.HasDriver() && vehicle.AnySeatsTaken() && Vector3.Distance(leader.actor.Position(), vehicle.Transform.Position) > LEFT_BEHIND_DISTANCE)
            SplitSquad([leader]);       // nobody sits and waits for a driver who has a long way to come
        LetLeaderDrive();
        CarryPassengers(vehicle);
        if (vehicle.burning && IsTimeToFlee(vehicle))
            ContinueOnFoot();
    }

    /// <summary>Whether the men leave a burning vehicle now. They hesitate at first, for how long is drawn by lot when they see the fire.</summary>
    private bool IsTimeToFlee(Vehicle vehicle)
    {
        if (!leavingBurningVehicle)
        {
            leavingBurningVehicle = true;
            leavingBurningVehicleAction.StartLifetime(Dice.Game.Range(0, AiActorController.PARAMETERS.LEAVE_BURNING_VEHICLE_TIME_MULTIPLIER * vehicle.burnTime));
            return false;
        }
        return leavingBurningVehicleAction.TrueDone() && (!vehicle.IsAircraft() || PathfindingManager.ShouldEjectFromAircraftAtPosition(vehicle.Transform.Position));
    }
}

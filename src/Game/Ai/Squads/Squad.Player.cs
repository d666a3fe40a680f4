namespace Game;

/// <summary>Carries out the player's orders to his men, and lets squads that defend dig in.</summary>
public sealed partial class Squad
{
    private const float MOVE_SPREAD = 3, HELD_RANGE = 7;

    public void Regroup()
    {
        shouldFollow = true;
        activePathSegment = null;
        foreach (var bot in aiMembers)
            if (bot.targetVehicle is { IsAlive: true, isTurret: true })
                bot.LeaveVehicle(isMovementOverride: false);        // a gun cannot follow
    }

    /// <summary>Makes the men stay where they are sent, instead of following their leader.</summary>
    public void Ungroup() => shouldFollow = false;

    /// <summary>Whether the player's last order to his men was to go somewhere.</summary>
    public bool IsSentSomewhere => activePathSegment is not null;

    /// <summary>Sends each man to a spot of his own around the point. Those who are getting into a vehicle go on with that.</summary>
    public void PlayerOrderMoveTo(Vector3 point)
    {
        activePathSegment = new(point);
        foreach (var bot in aiMembers)
            if (!bot.IsEnteringVehicle())
                GoNear(bot, point);
    }

    /// <summary>
    /// Lets a man go on to where the player has sent his squad, after a fight, a grenade or the loss of his vehicle has kept him from it. Whoever is
    /// there stays behind the cover that he has found.
    /// </summary>
    public void SendOn(AiActorController bot)
    {
        if (activePathSegment is { } way && !bot.HasGoneTo(way.destination, HELD_RANGE + SpreadOf(bot)))
            GoNear(bot, way.destination);
    }

    private static void GoNear(AiActorController bot, Vector3 point)
    {
        if (bot.actor.seat is { IsAlive: true, vehicle: { IsAlive: true, isTurret: true } })
            bot.LeaveVehicle(isMovementOverride: false);
        bot.LeaveCover();
        bot.actor.EmoteHail();
        bot.Send(point + Dice.Game.OnSphere.ToGround().Normalized() * SpreadOf(bot));
    }

    private static float SpreadOf(AiActorController bot) =>
        MOVE_SPREAD + (bot.actor.seat is { IsAlive: true, vehicle: { IsAlive: true } own } ? 2 * own.pathingRadius : 0);

    /// <summary>
    /// Sends squad members into a vehicle: one for each seat that is free or taken by somebody outside the squad. Returns true if anybody
    /// goes. Nobody leaves a helicopter in the air for that: it would fall.
    /// </summary>
    public bool PlayerOrderEnterVehicle(Vehicle vehicle)
    {
        var room = vehicle.seats.Count(seat => !seat.occupant || !IsMember(seat.occupant));
        var sent = false;
        foreach (var bot in aiMembers)
        {
            if (room == 0)
                break;
            if (bot.HasTargetVehicle() && bot.targetVehicle!.claimingSquad == this || bot.actor.seat is { IsAlive: true, vehicle: Helicopter { IsAlive: true, isAirborne: true } })
                continue;
            bot.GotoAndEnterVehicle(vehicle);
            room--;
            sent = true;
        }
        if (sent)
            activePathSegment = null;
        leader!.LookAt(vehicle.Transform.Position);
        leader.actor.EmoteMove();
        return sent;
    }

    public void PlayerOrderExitVehicle(Vehicle vehicle)
    {
        foreach (var bot in aiMembers)
            if (bot.targetVehicle == vehicle)
                bot.LeaveVehicle(isMovementOverride: false);
        if (vehicle == squadVehicle)
            DropSquadVehicleClaim();
    }

    /// <summary>
    /// Makes the men get out when the driver's path has ended but did not lead near the goal. They stay if they follow their leader and he
    /// sits in a vehicle himself.
    /// </summary>
    public void OnDriverPathDone(Vehicle vehicle, Vector3 goal)
    {
        if (!IsNear(vehicle, goal) && !(shouldFollow && leader!.actor.seat))
            GoOnWithout(vehicle);
    }

    /// <summary>
    /// Makes the men leave a vehicle that takes them no farther. They follow on foot, or walk to where they were sent. With the player in it
    /// they stay.
    /// </summary>
    public void GoOnWithout(Vehicle vehicle)
    {
        if (vehicle.playerIsInside)
            return;
        foreach (var bot in aiMembers)
        {
            if (bot.targetVehicle != vehicle && !vehicle.SeatsActor(bot.actor))
                continue;
            bot.LeaveVehicle(isMovementOverride: false);
            if (activePathSegment is { } way)
                GoNear(bot, way.destination);
        }
    }

    public void PlayerSquadTakeOverSquadVehicle(Vehicle vehicle)
    {
        if (!vehicle.canBeTakenOverByPlayerSquad)
            return;
        vehicle.KickOutSquad();
        OwnVehicle(vehicle);
    }

    /// <summary>
    /// Keeps the vehicles of the player's squad moving. If a vehicle has lost its driver, a comrade takes the wheel and drives on to where
    /// they were sent. The squad keeps its vehicle for as long as one of them has a seat in it.
    /// </summary>
    private void LookAfterPlayersVehicle()
    {
        var (next, kept) = (default(AiActorController), default(Vehicle));
        foreach (var bot in aiMembers)
        {
            if (bot.actor.seat is { IsAlive: true, vehicle: { IsAlive: true, burning: true, playerIsInside: false } fire } && IsTimeToFlee(fire))
                GoOnWithout(fire);
            if (bot.actor.IsPassenger() && !bot.actor.seat!.vehicle!.HasDriver() && !(next && IsCarried(next)))
                next = bot;     // a gunner takes the wheel only when nobody else is left
            if (bot.driving.Driven is { IsAlive: true, claimedBySquad: false } own)
                kept = own;
        }
        if (next)
        {
            next.FillDriverSeat();
            if (activePathSegment is { } way)
                GoNear(next, way.destination);
        }
        if (squadVehicle && !HasSeatIn(squadVehicle))
            DropSquadVehicleClaim();
        if (!squadVehicle && kept)
            OwnVehicle(kept);       // one of them drives this vehicle, and the squad has no other any more
    }

    private bool HasSeatIn(Vehicle vehicle)
    {
        foreach (var member in members)
            if (member.actor.seat is { IsAlive: true } seat && seat.vehicle == vehicle)
                return true;
        return ShouldWaitForPassengers(vehicle);
    }

    public void MoveToAndDigInToProtect(Vector3 point)
    {
        DigIn(member => member.FindCoverAtPoint(point));
        foreach (var member in members)
            if (member != leader)
                member.actor.EmoteHail();
    }

    public void DigIn() => DigIn(static member => member.FindCover());
    public void DigInTowards(Vector3 direction) => DigIn(member => member.FindCoverTowards(direction));

    private void DigIn(Func<ActorController, bool> findCover)
    {
        foreach (var member in members)
            member.LeaveCover();
        foreach (var member in members)
            findCover(member);
        leader!.actor.EmoteHalt();
    }
}

namespace Game;

/// <summary>Calls the routines of a bot's mind one after the other, and lets him join, follow and leave his squad.</summary>
public sealed partial class AiActorController
{
    [State] public bool isSquadLeader;
    public Squad? squad;
    /// <summary>The bot's place in the squad, 0 for the leader.</summary>
    public int squadMemberIndex;
    /// <summary>Whether the bot, as leader, has left his squad's path to fight. He returns to it afterwards.</summary>
    internal bool combatMovementHasOverridenLeaderPath;
    internal bool aboutToEnterCaptureZoneAttack;
    /// <summary>The routines of a bot's mind. Each is called once in every turn. The list stays the same from life to life.</summary>
    private Action[]? aiRoutines;
    private IEnumerator<int>? drive;
    /// <summary>A bit for each routine that has failed, and is left out until the next life.</summary>
    private int resting;
    private bool isAwake;
    private static readonly HashSet<string> reportedFailures = [];

    private void StartAiCoroutines()
    {
        aiRoutines ??=
        [
            driving.LookAhead, passing.GiveWay, firingDistance.Keep, () => drive?.MoveNext(), WatchMissiles, () => pilot?.Think(), boarding.Approach,
            AiOrders, targeting.AiTarget, shooting.AiWeapon, targeting.AiTrack, AiScan,
        ];
        drive = driving.Drive();
        drive.MoveNext();
        (resting, isAwake) = (0, false);
    }

    /// <summary>
    /// Calls each routine once, from the second turn of a life on. <see cref="ActorManager"/> spreads the turns of all bots over the frames. A routine
    /// that fails rests until the next life.
    /// </summary>
    public void TickAiCoroutines()
    {
        if (drive is null)
            return;
        for (var i = 0; isAwake && i < aiRoutines!.Length; i++)
            try
            {
                if ((resting & 1 << i) == 0)
                    aiRoutines[i]();
            }
            catch (Exception failure)
            {
                resting |= 1 << i;
                if (reportedFailures.Add($"{failure.GetType()} {failure.TargetSite}"))
                    Log.Failure($"Thoughts of {actor.name}", failure);
            }
        isAwake = true;
    }

    private void AiOrders()
    {
        isSprinting = UpdateSprintFlag();
        aboutToEnterCaptureZoneAttack = false;
        if (squad is null)
            return;
        if (isSquadLeader)
        {
            LeadSquad(squad);
            if (squad is null || actor.dead)
                return;
        }
        if (!actor.seat && CanFightOnFoot)
            hiding.MoveInCombat(squad);
        if (squad.order?.type == Order.OrderType.PatrolBase)
        {
            if (!hasPath)
                Goto(squad.order.source.RandomPatrolPosition());
        }
        else if (!isSquadLeader)
        {
            KeepWithSquad(squad);
        }
        if (IsRepairing() && (!actor.activeWeapon || !actor.activeWeapon.CanRepair()))
            choice.SwitchToRepairWeapon();
    }

    private void LeadSquad(Squad own)
    {
        if (!hasPath && combatMovementHasOverridenLeaderPath)
        {
            combatMovementHasOverridenLeaderPath = false;
            own.ReissueLastMoveSegment();
        }
        own.Update();
        if (own.order is not { type: Order.OrderType.Attack, target: { IsAlive: true } flag })
            return;
        var distance = Vector3.Distance(actor.Position(), flag.Transform.Position);
        aboutToEnterCaptureZoneAttack = distance > flag.GetCaptureRange() && distance < 2 * flag.GetCaptureRange();
    }

    private void KeepWithSquad(Squad own)
    {
        if (IsFollowing())      // asked again: he may have gone for cover since the frame began
        {
            if (!actor.parachuteDeployed && !GotoFollowPointIsCoolingDown())
                GotoFollowPoint();
        }
        else if (own.HasPlayerLeader())
        {
            if (actor.seat is { IsAlive: true, vehicle: { IsAlive: true, playerIsInside: false } vehicle } && vehicle.claimingSquad != own && !own.Drives(vehicle))
                LeaveVehicle(isMovementOverride: false);        // the player's squad goes on without this vehicle
            else if (!hasPath && !calculatingPath && !isDefaultMovementOverridden && (driving.Driven || !HasMoreUrgentWay))
                own.SendOn(this);
        }
        else if (own.outsideTransportVehicle && !own.pickingUpPassengers && !hasPath && !calculatingPath && !HasTargetVehicle() && own.order is { target: { IsAlive: true } place } && !HasCover())
        {
            Goto(place.RandomPositionInCaptureZone());
        }
    }

    internal bool CanFightOnFoot => !actor.IsSwimming() && actor.activeWeapon && !actor.activeWeapon.IsMeleeWeapon() && !HasTargetVehicle();

    public override Squad? GetSquad() => squad;
    public bool InSquad() => squad is not null;
    public override bool IsGroupedUp() => squad?.IsGroupedUp() ?? false;
    public override bool IsOnPlayerSquad() => squad?.HasPlayerLeader() ?? false;

    public override void OnAssignedToSquad(Squad newSquad)
    {
        squad = newSquad;
        isSquadLeader = newSquad.members.Count > 0 && newSquad.members[0] == this;
        if (isSquadLeader)
        {
            actor.EmoteRegroup();
        }
        else
        {
            if (lookAroundDisabledAction.TrueDone())
                LookAt(newSquad.leader!.actor.CenterPosition());
            actor.EmoteHail();
        }
        if (newSquad.HasPlayerLeader())
            actor.OnJoinPlayerSquad();
    }

    public override void OnDroppedFromSquad()
    {
        isSquadLeader = false;
        actor.OnDroppedFromSquad();
    }

    public override void ChangeToSquad(Squad newSquad)
    {
        squad?.DropMember(this);
        LeaveCover();
        if (targetVehicle && !targetVehicle.playerIsInside && targetVehicle.claimingSquad != newSquad)
            LeaveVehicle(isMovementOverride: false);
        CancelPath();
        newSquad.AddMember(this);
        if (targetVehicle && !targetVehicle.claimedBySquad)
            newSquad.OwnVehicle(targetVehicle);     // the bot was the last of its crew
    }

    /// <summary>Takes the bot out of his squad and gives him one of his own.</summary>
    public void CreateRougeSquad()
    {
        squad?.SplitSquad([this]);
        walking.moveTimeoutAction.Start();
    }

    /// <summary>
    /// Called when the bot finds all seats of his vehicle taken, perhaps by the player. He leaves his squad and goes on alone. In the
    /// player's squad he stays, and follows on foot.
    /// </summary>
    internal void GoOnWithoutSeat()
    {
        boarding.GiveUpSeat();
        if (!IsOnPlayerSquad())
            CreateRougeSquad();
    }

    /// <summary>
    /// Called when an order ends for the bot. If he has patrolled a base, he stops strolling. If he is on his way to a gun he turns back; if he sits
    /// at it he stays: the next order may be to defend the same place.
    /// </summary>
    public void CancelOrder(Order order)
    {
        if (order.type == Order.OrderType.PatrolBase)
            SetAlert();
        if (order.type == Order.OrderType.Defend && !actor.seat && targetVehicle && targetVehicle.isTurret)
            LeaveVehicle(isMovementOverride: false);
    }
}

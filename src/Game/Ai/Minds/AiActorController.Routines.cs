namespace Game;

/// <summary>The order in which a bot thinks, and what his squad wants of him.</summary>
public sealed partial class AiActorController
{
    [State] public bool isSquadLeader;
    public Squad? squad;
    /// <summary>Place in the squad, 0 for the leader.</summary>
    public int squadMemberIndex;
    /// <summary>In a fight he left the way on which he led his squad.</summary>
    internal bool combatMovementHasOverridenLeaderPath;
    internal bool aboutToEnterCaptureZoneAttack;
    /// <summary>One step of each in every turn. They stay from life to life.</summary>
    private Action[]? aiRoutines;
    private IEnumerator<int>? drive;
    /// <summary>A bit for each routine that has failed.</summary>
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
    /// One step of each routine, from the second turn of a life on; <see cref="ActorManager"/> shares these out over the frames. One that fails
    /// rests until the next life.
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
        if (IsFollowing())      // asked anew: he may have gone for cover since the frame began
        {
            if (!actor.parachuteDeployed && !GotoFollowPointIsCoolingDown())
                GotoFollowPoint();
        }
        else if (own.HasPlayerLeader())
        {
            if (actor.seat is { IsAlive: true, vehicle: { IsAlive: true, playerIsInside: false } vehicle } && vehicle.claimingSquad != own)
                LeaveVehicle(isMovementOverride: false);        // the player drives on without it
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
            newSquad.OwnVehicle(targetVehicle);     // he was the last of its crew
    }

    /// <summary>Makes him a squad of his own.</summary>
    public void CreateRougeSquad()
    {
        squad?.SplitSquad([this]);
        walking.moveTimeoutAction.Start();
    }

    /// <summary>All seats are taken, his own perhaps by the player: he goes on by himself. The player's men stay his, and follow him on foot.</summary>
    internal void GoOnWithoutSeat()
    {
        boarding.GiveUpSeat();
        if (!IsOnPlayerSquad())
            CreateRougeSquad();
    }

    /// <summary>Who sits at a gun stays there: the next order may be to defend the same place.</summary>
    public void CancelOrder(Order order)
    {
        if (order.type == Order.OrderType.Defend && !actor.seat && targetVehicle && targetVehicle.isTurret)
            LeaveVehicle(isMovementOverride: false);
    }
}

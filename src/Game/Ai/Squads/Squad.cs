namespace Game;

/// <summary>
/// Soldiers of one side who move and fight together under one order. The squad acts whenever its leader does: a bot each time he thinks, the player
/// through his controller. This part knows who belongs to the squad and who leads it.
/// </summary>
public sealed partial class Squad
{
    public enum EngagementType { FireAtWill, OnlyAlerted, None }

    private static int nextNumber = 1;

    [State] public ActorController? leader;
    /// <summary>All members, the leader first.</summary>
    public readonly List<ActorController> members = [];
    public readonly List<AiActorController> aiMembers = [];
    public readonly int number = nextNumber++;
    public int team;
    public bool disbanded;

    public Squad(List<ActorController> members, SpawnPoint? lastSpawnPoint = null, Order? order = null, Vehicle? squadVehicle = null,
        float timeUntilReady = 0)
    {
        leader = members[0];
        team = leader.actor.team;
        lastReachedSpawnPoint = lastSpawnPoint;
        (formationWidth, formationDepth) = HasPlayerLeader() ? (DEFAULT_PLAYER_FORMATION_WIDTH, DEFAULT_PLAYER_FORMATION_DEPTH)
            : (Dice.Game.Range(FORMATION_WIDTH_DISTANCE_MIN, FORMATION_WIDTH_DISTANCE_MAX), Dice.Game.Range(FORMATION_DEPTH_DISTANCE_MIN, FORMATION_DEPTH_DISTANCE_MAX));
        foreach (var member in members)
            AddMember(member);
        draggedPosition = leader.actor.Position() - DRAG_DISTANCE * leader.actor.Transform.Forward;
        readyTime = Clock.Time + timeUntilReady;
        if (squadVehicle)
            OwnVehicle(squadVehicle);
        TakeOrder(order);
        leaderStandStillTimeout.Start();
        temporaryCoverCooldownAction.Start();
        ActorManager.RegisterSquad(this);
        MatchEvents.Raise(new SquadCreated(this));
        if (order is not null)
            MatchEvents.Raise(new SquadGotOrder(this, order));
    }

    public Squad(IEnumerable<Actor> actors, SpawnPoint? lastSpawnPoint = null, Order? order = null, Vehicle? squadVehicle = null, float timeUntilReady = 0)
        : this([.. actors.Select(actor => actor.controller)], lastSpawnPoint, order, squadVehicle, timeUntilReady)
    {
    }

    public ActorController? Leader() => leader;
    public bool HasPlayerLeader() => leader && !leader.actor.aiControlled;
    public bool IsMember(Actor actor) => members.Contains(actor.controller);
    public void MakeLeader(ActorController controller) => leader = controller;

    /// <summary>Takes a soldier in. He leaves the squad that he was in.</summary>
    public void AddMember(ActorController member)
    {
        if (members.Contains(member))
            return;
        member.GetSquad()?.LetGo(member);
        if (members.Count == 1 && HasPlayerLeader())
            Regroup();      // the new man follows the player, even if the player sent his last men somewhere
        if (member is AiActorController bot)
        {
            (bot.isSquadLeader, bot.squadMemberIndex) = (false, members.Count);
            aiMembers.Add(bot);
        }
        members.Add(member);
        member.OnAssignedToSquad(this);
    }

    /// <summary>Lets a member join another squad. If he is on his way to this squad's vehicle, he turns back.</summary>
    private void LetGo(ActorController member)
    {
        if (member is AiActorController bot && squadVehicle && bot.targetVehicle == squadVehicle && !bot.actor.seat && members.Contains(member))
            bot.LeaveVehicle(isMovementOverride: false);
        DropMember(member);
    }

    public void DropMember(ActorController member)
    {
        if (!members.Remove(member))
            return;
        if (member is AiActorController bot)
        {
            if (order is not null)
                bot.CancelOrder(order);
            aiMembers.Remove(bot);
        }
        if (disbanded)
            return;
        if (members.Count == 0)
        {
            Disband();
            return;
        }
        for (var i = 0; i < members.Count; i++)
            if (members[i] is AiActorController { IsAlive: true } other)
                (other.squadMemberIndex, other.isSquadLeader) = (i, i == 0);
        order?.ModifyPriority(this, 1);
        member.OnDroppedFromSquad();
        if (leader != member)
            return;
        if (HasPlayerLeader())
            Regroup();      // the player had sent them somewhere, and nobody else would call them back
        leader = members[0];
        NewLeader();
    }

    /// <summary>Makes a new leader continue where the last one stopped, in the vehicle in which he sits.</summary>
    private void NewLeader()
    {
        if (leader!.actor.seat is { IsAlive: true, vehicle: { IsAlive: true, isTurret: false, claimedBySquad: false, playerIsInside: false } own })
            OwnVehicle(own);        // the player had led them from another one
        if (order is not null)
            ReissueLastMoveSegment();
        if (squadVehicle)
        {
            squadVehicle.SquadClaim(this);      // the marker on the vehicle says who leads the squad
            LetLeaderDrive();
        }
        leaderStandStillTimeout.Start();
    }

    public void Disband()
    {
        disbanded = true;
        DropOrder();
        DropSquadVehicleClaim();
        hostCluster?.Destroy();
        LeaveParentCluster();
        ActorManager.RemoveSquad(this);
    }

    /// <summary>Takes some members out and makes a new squad of them; null if there are none.</summary>
    public Squad? SplitSquad(List<ActorController> leaving)
    {
        if (leaving.Count == 0)
            return null;
        foreach (var member in leaving)
            LetGo(member);
        return new Squad(leaving, lastReachedSpawnPoint, timeUntilReady: 0.5f);
    }

    public Squad? KickMembersFromSquad(int count) => SplitSquad(members[Math.Clamp(members.Count - count, 0, members.Count)..]);

    public void JoinSquad(Squad other)
    {
        var joining = aiMembers.ToArray();
        Disband();
        foreach (var bot in joining)
            bot.ChangeToSquad(other);
    }

    public override string ToString() => $"Squad {number}";

    [ResetsStatics]
    internal static void CountAnew() => nextNumber = 1;
}

/*
 * Holds the members, leader and current order of a group of soldiers. The constructor adds the
 * members one by one, registers the squad with ActorManager and only then assigns the order, which
 * raises a match event. AddMember and DropMember keep the two member lists and the leader in step
 * and tell the controller concerned. Dropping the last member disbands the squad, which takes it
 * out of ActorManager again.
 */
namespace Game;

/// <summary>Soldiers who move and fight together under one order.</summary>
public sealed partial class Squad
{
    /// <summary>
    /// SetRandomFormation uses Custom as the upper bound of its draw, so new formations to be drawn
    /// belong before it.
    /// </summary>
    public enum FormationType { Wedge, Vee, Line, File, EchelonLeft, EchelonRight, Diamond, Custom }
    public enum EngagementType { FireAtWill, OnlyAlerted, None }

    private static int nextNumber = 1;

    public ActorController? leader;
    /// <summary>The leader comes first.</summary>
    public readonly List<ActorController> members = [];
    /// <summary>
    /// The part of members that are bots, in the same order; change both lists only through
    /// AddMember and DropMember.
    /// </summary>
    public readonly List<AiActorController> aiMembers = [];
    public Vehicle? squadVehicle;
    public readonly int number = nextNumber++;
    public int team;
    /// <summary>Game time before which the squad does not set out.</summary>
    public float readyTime;
    public Order? order;
    public SpawnPoint? lastReachedSpawnPoint;
    public Actor? attackTarget;
    public FormationType formation;
    public EngagementType engagement;
    public SquadCluster? hostCluster;
    public bool shouldFollow = true, isAlert = true, disbanded;

    public Squad(List<ActorController> members, SpawnPoint? lastSpawnPoint = null, Order? order = null, Vehicle? squadVehicle = null,
        float timeUntilReady = 0)
    {
        // The first member decides the team for all; an empty list gives team 0 and no leader.
        team = members.Count > 0 ? members[0].actor.team : 0;
        lastReachedSpawnPoint = lastSpawnPoint;
        readyTime = Clock.Time + timeUntilReady;
        this.squadVehicle = squadVehicle;
        // The parameter hides the field here: the caller's list is only read, and AddMember fills
        // the squad's own. OnAssignedToSquad therefore runs while team and vehicle are set but
        // order is still null.
        foreach (var member in members)
            AddMember(member);
        ActorManager.RegisterSquad(this);
        if (order is not null)
            AssignOrder(order);
    }

    public void AddMember(ActorController member)
    {
        members.Add(member);
        if (!leader)
            leader = member;
        if (member is AiActorController bot)
            aiMembers.Add(bot);
        member.OnAssignedToSquad(this);
    }

    public void DropMember(ActorController member)
    {
        members.Remove(member);
        if (member is AiActorController bot)
            aiMembers.Remove(bot);
        // The controller is told before a successor is chosen, so a departing leader is still the
        // leader during this call.
        member.OnDroppedFromSquad();
        // The next in line takes over: when A leaves A, B, C, the leader is B.
        if (leader == member)
            leader = members.Count > 0 ? members[0] : null;
        if (members.Count == 0)
            Disband();
    }

    /// <summary>
    /// Called directly, it leaves the members in their lists and does not notify them.
    /// </summary>
    public void Disband()
    {
        disbanded = true;
        ActorManager.RemoveSquad(this);
    }

    public ActorController? Leader() => leader;
    /// <summary>
    /// Also false when there is no leader.
    /// </summary>
    public bool HasPlayerLeader() => leader && !leader.actor.aiControlled;
    public bool IsGroupedUp() => false;

    public void AssignOrder(Order newOrder)
    {
        order = newOrder;
        MatchEvents.Raise("order", ("squad", number), ("team", team), ("type", newOrder.type.ToString()));
    }

    public void DropOrder() => order = null;
    public bool CanLeadCluster() => false;
    public void Update() { }
    public void SetRandomFormation() => formation = (FormationType)Dice.Game.Range(0, (int)FormationType.Custom);

    [ResetsStatics]
    private static void Reset() => nextNumber = 1;
}

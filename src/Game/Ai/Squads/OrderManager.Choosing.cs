namespace Game;

/// <summary>Chooses the order that a squad gets next.</summary>
public sealed partial class OrderManager
{
    private const int ANY_TYPE = -1;
    private readonly List<Order> choice = [], wishes = [];

    private static int Bit(Order.OrderType type) => 1 << (int)type;

    /// <summary>The most pressing order of a list that may be taken now; of equal ones the first.</summary>
    /// <param name="types">A bit for each <see cref="Order.OrderType"/>.</param>
    /// <param name="bar">Only orders with a higher priority than this count.</param>
    public static Order? GetHighestPriorityOrderFromList(List<Order> orders, int types = ANY_TYPE, long bar = long.MinValue)
    {
        Order? best = null;
        foreach (var order in orders)
        {
            if ((types & Bit(order.type)) == 0 || !order.IsEnabled() || order.GetPriority() is var priority && priority <= bar)
                continue;
            (best, bar) = (order, priority);
        }
        return best;
    }

    /// <summary>The most pressing order that starts at a spawn point. The player's own orders come before all others of his side.</summary>
    public static Order? GetHighestPriorityOrderFromSpawnPoint(SpawnPoint spawn, int types = ANY_TYPE)
    {
        if (spawn.owner == GameManager.PlayerTeam() && FromPlayer(order => order.source == spawn, types) is { } wish)
            return wish;
        return GetHighestPriorityOrderFromList(GetOrdersOfSpawnPoint(spawn), types);
    }

    /// <summary>The most pressing attack that starts at a spawn point.</summary>
    public static Order? GetAttackFrom(SpawnPoint point) => instance ? GetHighestPriorityOrderFromSpawnPoint(point, Bit(Order.OrderType.Attack)) : null;

    /// <summary>The most pressing order for a new squad of a side.</summary>
    public static Order? GetHighestPriorityOrder(int team)
    {
        var manager = instance!;
        if (team == GameManager.PlayerTeam() && manager.playerOrders.Count > 0)
        {
            foreach (var point in ActorManager.instance.spawnPoints)
                if (point.owner == team && manager.roamOrder.TryGetValue(point, out var roam) && roam.IsEnabled())
                    return roam;
            if (FromPlayer(order => order.source.owner == team, ANY_TYPE) is { } wish)
                return wish;
        }
        return GetHighestPriorityOrderFromList(manager.ordersOfTeam[team]);
    }

    /// <summary>
    /// The next order for a squad that is done with its last one: the most pressing one at the nearest point of its side, unless its priority
    /// is below 0; otherwise the most pressing one within the squad's reach.
    /// </summary>
    public static Order? GetHighestPriorityOrderForExistingSquad(Squad squad)
    {
        var mayDefend = !squad.squadVehicle || squad.squadVehicle.aiUseToDefendPoint;
        var types = ANY_TYPE & ~Bit(Order.OrderType.Defend);
        if (squad.squadVehicle)
            types &= ~Bit(Order.OrderType.Roam);
        if (squad.squadVehicle || squad.members.Count != 1 || !squad.HasRepairTool())
            types &= ~Bit(Order.OrderType.Repair);
        var withDefense = types | Bit(Order.OrderType.Defend);

        var nearest = ActorManager.ClosestSpawnPointOwnedBy(squad.leader!.actor.Position(), squad.team);
        if (nearest && GetHighestPriorityOrderFromSpawnPoint(nearest, mayDefend ? withDefense : types) is { } near && near.GetPriority() >= 0)
            return near;

        var choice = instance!.choice;
        choice.Clear();
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            if (point.owner != squad.team || !squad.CanReachSpawnPoint(point))
                continue;
            var last = squad.lastReachedSpawnPoint;
            var defendsThere = mayDefend && last && (last == point || last.IsNeighborTo(point));
            if (GetHighestPriorityOrderFromSpawnPoint(point, defendsThere ? withDefense : types) is { } order)
                choice.Add(order);
        }
        return GetHighestPriorityOrderFromList(choice, mayDefend ? withDefense : types);
    }

    private static Order? FromPlayer(Predicate<Order> fits, int types)
    {
        var manager = instance!;
        manager.wishes.Clear();
        foreach (var order in manager.playerOrders)
            if (fits(order))
                manager.wishes.Add(order);
        return GetHighestPriorityOrderFromList(manager.wishes, types, manager.forcePlayerOrders ? long.MinValue : 0);
    }
}

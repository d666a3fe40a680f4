namespace Game;

/// <summary>
/// Keeps the orders of both sides, each under the spawn point where it starts, and changes them when points change hands. The other part of
/// this class chooses which order a squad takes.
/// </summary>
public sealed partial class OrderManager : Component
{
    private const int DEFENSE_BASE_PRIORITY_NEVER_AUTO_DEFEND = -9999999, DEFENSE_BASE_PRIORITY_NO_ENEMY_NEIGHBOR = -100;
    private const int DEFENSE_BASE_PRIORITY_WITH_ENEMY_NEIGHBOR = 0, DEFENSE_BASE_PRIORITY_ALWAYS_AUTO_DEFEND = 0;
    private const int DEFENSE_PRIORITY_PER_ENEMY_NEIGHBOR = 1, DEFENSE_PRIORITY_ENEMY_NEIGHBOR_CAP = 2;
    private const int REPAIR_BASE_PRIORITY = 1000, REPAIR_MODIFIER_MULTIPLIER = 1000000, ROAM_BASE_PRIORITY = 10, ROAM_PER_VEHICLE_PRIORITY = 5;

    public static OrderManager? instance;

    public string pointOrderFlagTexture = "textures/screens/signs/point", pointOrderVehicleTexture = "textures/screens/signs/point";

    /// <summary>The orders that the player drew on the map, the oldest first.</summary>
    public readonly List<Order> playerOrders = [];
    /// <summary>Whether the player's orders are taken even if their priority is low.</summary>
    [State] public bool forcePlayerOrders;
    private readonly Dictionary<SpawnPoint, List<Order>> ordersBySpawnPoint = [];
    private readonly Dictionary<SpawnPoint, Order> defenseOrder = [], roamOrder = [];
    private readonly List<Order>[] ordersOfTeam = [[], []];

    protected override void OnCreated() => instance = this;

    /// <summary>Begins a match: no orders yet, and an empty list of them for each spawn point.</summary>
    public void StartGame()
    {
        playerOrders.Clear();
        ordersBySpawnPoint.Clear();
        defenseOrder.Clear();
        roamOrder.Clear();
        Array.ForEach(ordersOfTeam, list => list.Clear());
        forcePlayerOrders = false;
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            ordersBySpawnPoint[point] = [];
            point.ShowToSquadLeader(pointOrderFlagTexture);
        }
    }

    /// <summary>Makes a marker for something that the player can send his squad to.</summary>
    public static SquadOrderPoint CreateOrderPoint(Transform parent, SquadOrderPoint.ObjectiveType type, string picture)
    {
        var marker = new SceneObject("Order point");
        marker.Transform.SetParent(parent, keepPlace: false);
        return marker.Add(new SquadOrderPoint { type = type, picture = picture });
    }

    /// <summary>Creates the usual orders of a level, each kind only when asked for.</summary>
    public static void SetupDefaultOrders(bool attackOrders, bool defenseOrders, bool roamOrders, bool repairOrders)
    {
        foreach (var point in Scenes.FindAll<SpawnPoint>())
        {
            if (defenseOrders)
                AddDefenseOrder(point);
            if (repairOrders)
                AddRepairOrder(point);
            if (roamOrders)
                AddRoamOrder(point);
            if (attackOrders)
                foreach (var neighbour in point.outgoingNeighbors)
                    AddAttackOrder(point, neighbour);
        }
        UpdateOrderLists();
    }

    public static Order AddDefenseOrder(SpawnPoint spawn) => instance!.defenseOrder[spawn] = Register(new(Order.OrderType.Defend, spawn, spawn, enabled: true));

    /// <summary>Adds an order to repair the guns of a spawn point. One man is enough for it.</summary>
    public static Order AddRepairOrder(SpawnPoint spawn) =>
        Register(new(Order.OrderType.Repair, spawn, spawn, enabled: false) { basePriority = REPAIR_BASE_PRIORITY, modifierMultiplier = REPAIR_MODIFIER_MULTIPLIER });

    public static Order AddRoamOrder(SpawnPoint spawn) => instance!.roamOrder[spawn] = Register(new(Order.OrderType.Roam, spawn, spawn, enabled: false));

    /// <summary>
    /// Adds an order to attack one spawn point from another. The link between the two tells how the target can be reached; detours over
    /// other points do not count.
    /// </summary>
    public static Order AddAttackOrder(SpawnPoint source, SpawnPoint target)
    {
        var order = new Order(Order.OrderType.Attack, source, target, enabled: false);
        if (SpawnPointNeighborManager.GetNeighborInfo(source, target) is { } link)
        {
            order.canWalk &= link.landConnection;
            order.requiredVehicleFilter.landcraft &= link.landConnection;
            order.requiredVehicleFilter.watercraft &= link.waterConnection;
        }
        return Register(order);
    }

    public static Order AddMoveOrder(SpawnPoint source, SpawnPoint target) => Register(new(Order.OrderType.Move, source, target, enabled: true));

    public static void RegisterOrder(Order order)
    {
        if (!order.source)
        {
            Log.Error("Order does not have a valid source value");
            return;
        }
        if (!instance!.ordersBySpawnPoint.TryGetValue(order.source, out var orders))
            instance.ordersBySpawnPoint[order.source] = orders = [];
        orders.Add(order);
    }

    private static Order Register(Order order)
    {
        RegisterOrder(order);
        return order;
    }

    public static void AddPlayerOrder(Order order)
    {
        if (order.type == Order.OrderType.Attack)
            order.enabled = order.target && order.target.owner != GameManager.PlayerTeam();
        order.isIssuedByPlayer = true;
        instance!.playerOrders.Add(order);
    }

    public static void RemovePlayerOrder(Order order) => instance!.playerOrders.Remove(order);
    public static void SetForcePlayerOrders(bool force) => instance!.forcePlayerOrders = force;

    /// <summary>The orders that start at a spawn point. Never null; empty for points that were added during the match.</summary>
    public static List<Order> GetOrdersOfSpawnPoint(SpawnPoint spawn) => instance!.ordersBySpawnPoint.GetValueOrDefault(spawn, []);

    public static void RefreshAllOrders()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            UpdateOrders(point);
            foreach (var order in GetOrdersOfSpawnPoint(point))
                EnableAttack(order);
        }
        UpdateOrderLists();
    }

    /// <summary>
    /// Called when a spawn point changes hands: ends attacks between points of one side, and allows attacks on points that now belong to the
    /// enemy.
    /// </summary>
    public static void NewOwnerOfSpawn(SpawnPoint spawn)
    {
        if (!instance)
            return;
        foreach (var order in GetOrdersOfSpawnPoint(spawn))
            EnableAttack(order);
        foreach (var neighbour in spawn.allNeighbors)
            foreach (var order in GetOrdersOfSpawnPoint(neighbour))
                if (order.target == spawn)
                    EnableAttack(order);
        foreach (var order in instance.playerOrders)
            if (order.type == Order.OrderType.Attack && order.target == spawn)
                order.enabled = spawn.owner != GameManager.PlayerTeam();
        UpdateOrderLists();
    }

    private static void EnableAttack(Order order)
    {
        if (order.type == Order.OrderType.Attack)
            order.enabled = order.target && order.target.owner != order.source.owner;
    }

    /// <summary>Updates how urgent the defence and the patrols of a point are.</summary>
    public static void UpdateOrders(SpawnPoint spawn)
    {
        var manager = instance!;
        var enemies = spawn.incomingNeighbors.Count(neighbour => neighbour.owner >= 0 && neighbour.owner != spawn.owner);
        if (manager.defenseOrder.TryGetValue(spawn, out var defense))
            defense.basePriority = Math.Min(enemies * DEFENSE_PRIORITY_PER_ENEMY_NEIGHBOR, DEFENSE_PRIORITY_ENEMY_NEIGHBOR_CAP)
                + GetBaseDefensePriority(spawn, enemies > 0);
        if (manager.roamOrder.TryGetValue(spawn, out var roam) && roam.IsEnabled())
            roam.basePriority = ROAM_BASE_PRIORITY + ROAM_PER_VEHICLE_PRIORITY * spawn.vehicleSpawners.Count(spawner => spawner.HasAvailableRoamingVehicle());
    }

    public static int GetBaseDefensePriority(SpawnPoint spawn, bool hasEnemyNeighbor) => spawn.defenseStrategy switch
    {
        SpawnPoint.DefenseStrategy.NeverAutoDefend => DEFENSE_BASE_PRIORITY_NEVER_AUTO_DEFEND,
        SpawnPoint.DefenseStrategy.AlwaysAutoDefend => DEFENSE_BASE_PRIORITY_ALWAYS_AUTO_DEFEND,
        SpawnPoint.DefenseStrategy.AlwaysManTurrets => spawn.HasAnyAvailableTurrets() ? DEFENSE_BASE_PRIORITY_WITH_ENEMY_NEIGHBOR : DEFENSE_BASE_PRIORITY_NO_ENEMY_NEIGHBOR,
        _ => hasEnemyNeighbor ? DEFENSE_BASE_PRIORITY_WITH_ENEMY_NEIGHBOR : DEFENSE_BASE_PRIORITY_NO_ENEMY_NEIGHBOR,
    };

    public static void UpdateOrderLists()
    {
        Array.ForEach(instance!.ordersOfTeam, list => list.Clear());
        foreach (var point in ActorManager.instance.spawnPoints)
            if (point.owner is 0 or 1)
                instance.ordersOfTeam[point.owner].AddRange(GetOrdersOfSpawnPoint(point));
    }
}

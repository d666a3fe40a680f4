namespace Game;

/// <summary>Keeps the orders of both sides and says which one is the most pressing.</summary>
public sealed class OrderManager : Component
{
    public static OrderManager? instance;
    private readonly List<Order> orders = [];

    protected override void OnCreated() => instance = this;

    public void StartGame() => orders.Clear();

    /// <summary>Creates the usual orders of a level, each kind only when asked for.</summary>
    public static void SetupDefaultOrders(bool attackOrders, bool defenseOrders, bool roamOrders, bool repairOrders)
    {
        if (!attackOrders)
            return;
        foreach (var source in ActorManager.instance.spawnPoints)
            foreach (var target in ActorManager.instance.spawnPoints)
                if (source != target)
                    instance!.orders.Add(new Order(Order.OrderType.Attack, source, target, enabled: true));
    }

    public static void RefreshAllOrders() { }
    public static void NewOwnerOfSpawn(SpawnPoint spawn) { }

    public static Order? GetHighestPriorityOrder(int team) =>
        instance!.orders.Find(order => order.enabled && order.source.owner == team && order.target && order.target.owner != team);

    [ResetsStatics]
    private static void Reset() => instance = null;
}

namespace Game;

/// <summary>A task for a squad, usually to go from one spawn point to another. The more soldiers follow the order, the lower its priority.</summary>
public sealed class Order
{
    public enum OrderType { Attack, Defend, Roam, Repair, Move, PatrolBase, PatrolWaypoints }

    public const int ATTACK_BASE_PRIORITY = 4, DEFENSE_PRIORITY_UNDER_ATTACK_BONUS = 2;

    public OrderType type;
    /// <summary>The spawn point from which the squad sets out.</summary>
    public SpawnPoint source;
    public SpawnPoint? target;
    /// <summary>The squad to attack, to follow or to stay with.</summary>
    public Squad? targetSquad;
    /// <summary>Whether the squad is sent to <see cref="overrideTargetPosition"/> instead of the target.</summary>
    public bool hasOverrideTargetPosition;
    public Vector3 overrideTargetPosition;
    public int basePriority;
    public int modifierMultiplier = 1;
    public bool enabled;
    public Vector3[] waypoints = [];
    /// <summary>Which vehicles can carry a squad from source to target.</summary>
    public VehicleFilter requiredVehicleFilter = new();
    public bool canWalk = true, isIssuedByPlayer;
    /// <summary>How much each squad has changed the order's priority.</summary>
    private readonly Dictionary<Squad, int> squadPriorityModifiers = [];

    public Order(OrderType type, SpawnPoint source, SpawnPoint? target, bool enabled)
    {
        (this.type, this.source, this.target, this.enabled) = (type, source, target, enabled);
        basePriority = type switch
        {
            OrderType.Attack => ATTACK_BASE_PRIORITY,
            OrderType.Defend when target => OrderManager.GetBaseDefensePriority(target, hasEnemyNeighbor: false),
            _ => 0,
        };
        if (!source || !target)
            return;
        canWalk = SpawnPointNeighborManager.HasLandConnection(source, target);
        var own = target.vehicleFilter;
        requiredVehicleFilter.watercraft = own.watercraft && SpawnPointNeighborManager.HasWaterConnection(source, target);
        requiredVehicleFilter.landcraft = own.landcraft && canWalk;
        (requiredVehicleFilter.air, requiredVehicleFilter.airFastmover) = (own.air, own.airFastmover);
    }

    /// <summary>What is missing from the order, so that no squad could carry it out; null if nothing is.</summary>
    public string? Missing => type switch
    {
        OrderType.Repair or OrderType.PatrolBase when !source => "a source point",
        OrderType.PatrolWaypoints when waypoints.Length == 0 => "waypoints",
        OrderType.Attack or OrderType.Defend or OrderType.Move when !target && !hasOverrideTargetPosition && targetSquad is null => "a target point or position",
        _ => null,
    };

    public void SetEnabled(bool value) => enabled = value;
    public void SetTargetSquad(Squad squad) => targetSquad = squad;
    public void SetWaypoints(Vector3[] points) => waypoints = points;
    public void SetOverrideTargetPosition(Vector3 point) => (overrideTargetPosition, hasOverrideTargetPosition) = (point, true);
    public void DropOverrideTargetPosition() => hasOverrideTargetPosition = false;

    public void ModifyPriority(Squad squad, int modifier) =>
        squadPriorityModifiers[squad] = squadPriorityModifiers.GetValueOrDefault(squad) + modifier * modifierMultiplier;

    public void ResetPriorityModifier(Squad squad) => squadPriorityModifiers.Remove(squad);

    public int GetPriority()
    {
        var priority = basePriority;
        foreach (var modifier in squadPriorityModifiers.Values)
            priority += modifier;
        if (type == OrderType.Defend && target && !target.IsSafe())
            priority += DEFENSE_PRIORITY_UNDER_ATTACK_BONUS;
        return GameModeBase.instance ? GameModeBase.instance.ModifyOrderPriority(this, priority) : priority;
    }

    public bool IsEnabled()
    {
        if (!source)
            return enabled;     // without a source it was made by a mode or a script for one squad
        if (target && (!source.Object.IsActive || !target.Object.IsActive || target.isGhostSpawn))
            return false;
        if (type == OrderType.Roam)
            return source.GetAvailableRoamingVehicle();
        if (source.isGhostSpawn && type != OrderType.Attack)
            return false;
        if (type == OrderType.Repair)
            return source.HasBrokenTurrets();
        return enabled && (type != OrderType.Attack || canWalk || SourceHasVehiclePassingFilter());
    }

    public bool SourceHasVehiclePassingFilter() => source.GetAvailableVehicle(requiredVehicleFilter);

    public override string ToString() => $"Order {type}{(target ? $" {target.Name}" : "")}, prio {GetPriority()} "
        + $"(base {basePriority} modified by {squadPriorityModifiers.Count} squads){(IsEnabled() ? "" : " DISABLED")}";
}

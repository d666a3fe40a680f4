namespace Game;

/// <summary>Something for a squad to do: from one spawn point to another, with a priority.</summary>
public sealed class Order(Order.OrderType type, SpawnPoint source, SpawnPoint? target, bool enabled)
{
    public enum OrderType { Attack, Defend, Roam, Repair, Move, PatrolBase, PatrolWaypoints }

    public OrderType type = type;
    /// <summary>The spawn point under which the order is kept.</summary>
    public SpawnPoint source = source;
    public SpawnPoint? target = target;
    public Squad? targetSquad;
    public bool hasOverrideTargetPosition;
    public Vector3 overrideTargetPosition;
    public int basePriority;
    public int modifierMultiplier = 1;
    public bool enabled = enabled;
    public Vector3[] waypoints = [];
    /// <summary>Which vehicles can carry a squad from source to target.</summary>
    public VehicleFilter requiredVehicleFilter = new();
    public bool canWalk = true, isIssuedByPlayer;

    public bool IsEnabled() => enabled;
    public void SetEnabled(bool value) => enabled = value;
    public int GetPriority() => GameModeBase.instance ? GameModeBase.instance.ModifyOrderPriority(this, basePriority) : basePriority;
}

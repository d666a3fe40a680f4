namespace Game;

/// <summary>How squads drive together in a convoy, and how one squad drives in several vehicles.</summary>
public sealed partial class Squad
{
    private const float CAR_SHARE_OF_TOP_SPEED = 0.8f, FOLLOWER_RANGE_IN_RADII = 3, FOLLOWER_RANGE = 20;

    public SquadCluster? hostCluster, parentCluster;
    public float bonusSpeedInParentCluster;

    /// <summary>Whether a convoy can gather around this squad: it must ride in a car and follow no other convoy.</summary>
    public bool CanLeadCluster() => parentCluster is null && IsInCar() && !squadVehicle!.IsInWater();

    private bool IsInCar() => squadVehicle is ArcadeCar { IsAlive: true } && EveryoneSeatedInSquadVehicle();

    public void JoinParentCluster(SquadCluster cluster)
    {
        parentCluster = cluster;
        cluster.children.Add(this);
        hostCluster?.Destroy();
    }

    public void LeaveParentCluster()
    {
        parentCluster?.children.Remove(this);
        parentCluster = null;
    }

    /// <summary>The place that a vehicle of the squad follows: that of the vehicle before it, or of the leader for the first one.</summary>
    public Vector3 GetVehicleFollowerPosition(Vehicle vehicle)
    {
        var before = default(Vehicle);
        foreach (var member in members)
            if (member.actor.seat is { IsAlive: true, vehicle: { IsAlive: true } own } && own != before)
                if (own == vehicle)
                    break;
                else
                    before = own;
        return before && !vehicle.IsAircraft() ? before.Transform.Position : leader!.actor.Position();
    }

    public bool IsInVehicleFollowerRange(Vehicle vehicle) => IsNear(vehicle, GetVehicleFollowerPosition(vehicle));

    public static bool IsNear(Vehicle vehicle, Vector3 place) =>
        Vector3.Distance(vehicle.Transform.Position, place) < FOLLOWER_RANGE_IN_RADII * vehicle.pathingRadius + FOLLOWER_RANGE;
}

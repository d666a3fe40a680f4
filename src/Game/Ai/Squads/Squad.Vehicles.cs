namespace Game;

/// <summary>The vehicle that the squad has claimed, and the convoy it travels in.</summary>
public sealed partial class Squad
{
    public Vehicle? squadVehicle;
    public SquadCluster? hostCluster, parentCluster;
    public float bonusSpeedInParentCluster;

    /// <summary>Convoys gather around cars; on foot nobody leads one.</summary>
    public bool CanLeadCluster() => false;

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
}

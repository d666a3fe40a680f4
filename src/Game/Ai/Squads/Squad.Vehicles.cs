namespace Game;

/// <summary>The vehicle that the squad has claimed, and the convoy it travels in.</summary>
public sealed partial class Squad
{
    public Vehicle? squadVehicle;
    public SquadCluster? hostCluster, parentCluster;
    public float bonusSpeedInParentCluster;

    public void ExitVehicle()
    {
        foreach (var bot in aiMembers)
            bot.LeaveVehicle(isMovementOverride: false);
        if (squadVehicle)
            squadVehicle.DropSquadClaim();
        squadVehicle = null;
    }

    /// <summary>The vehicle is stuck: they walk the rest of the way, which is not the one for wheels.</summary>
    public void ContinueOnFoot()
    {
        ExitVehicle();
        foreach (var bot in aiMembers)
            bot.CancelPath();
        ReissueLastMoveSegment();
    }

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

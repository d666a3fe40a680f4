namespace Game;

/// <summary>A convoy: squads that travel near a leading squad, the host, and keep the pace of the slowest while the enemy is near.</summary>
public sealed class SquadCluster(Squad host)
{
    private const float BASE_RADIUS = 35, RADIUS_PER_CHILD_SQUAD = 5, HEADING_DOT_MIN = 0.6f, KEEP_DISTANCE_FOLLOWER_SPEED_DELTA = 1;
    private const float ENEMY_IS_NEAR_DISTANCE = 150;

    public readonly Squad host = host;
    public readonly HashSet<Squad> children = [];
    private float maxAllowedSpeed;
    private bool restrictSpeed;

    public float GetRadius() => BASE_RADIUS + RADIUS_PER_CHILD_SQUAD * children.Count + (host.squadVehicle ? 2 * host.squadVehicle.GetAvoidanceCoarseRadius() : 0);
    public float GetMaxAllowedSpeed() => restrictSpeed ? maxAllowedSpeed : float.MaxValue;
    private bool ShouldRestrictSpeed() => host.closestEnemySpawnPointDistance < ENEMY_IS_NEAR_DISTANCE || host.IsTakingFire();

    public void Update()
    {
        var leader = host.leader!.actor;
        var heading = leader.Velocity().Normalized();
        maxAllowedSpeed = host.GetMaxTopSpeed();
        restrictSpeed = false;
        if (!ShouldRestrictSpeed())
            return;
        foreach (var squad in ActorManager.GetSquadsOnTeam(host.team))
        {
            if (squad == host)
                continue;
            var other = squad.leader!.actor;
            var way = other.Position() - leader.Position();
            var isNear = Vector3.Dot(other.Velocity().Normalized(), heading) > HEADING_DOT_MIN && way.Length() < GetRadius();
            if (isNear && squad.parentCluster is null)
            {
                squad.JoinParentCluster(this);
                continue;
            }
            if (squad.parentCluster != this)
                continue;
            if (!isNear)
            {
                squad.LeaveParentCluster();
                continue;
            }
            restrictSpeed = true;
            maxAllowedSpeed = MathF.Min(maxAllowedSpeed, squad.GetMaxTopSpeed());
            squad.bonusSpeedInParentCluster = BonusSpeed(Vector3.Dot(heading, way) / GetRadius());
        }
    }

    /// <summary>How much faster than the host a squad should go, in metres a second, to stay between a fifth and a half of the convoy's radius before or behind it.</summary>
    public static float BonusSpeed(float ahead) => ahead switch
    {
        > 0.5f => -KEEP_DISTANCE_FOLLOWER_SPEED_DELTA,
        > 0 and < 0.2f => KEEP_DISTANCE_FOLLOWER_SPEED_DELTA,
        < -0.5f => KEEP_DISTANCE_FOLLOWER_SPEED_DELTA,
        < 0 and > -0.2f => -KEEP_DISTANCE_FOLLOWER_SPEED_DELTA,
        _ => 0,
    };

    public void Destroy()
    {
        host.hostCluster = null;
        foreach (var child in children)
            child.parentCluster = null;
    }
}

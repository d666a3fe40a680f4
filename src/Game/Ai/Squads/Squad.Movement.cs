/*
 * Moves a squad along a path of one or more legs by steering its leader. One leg is active and
 * later ones wait in a queue; OnLeaderPathDone ends the active leg and issues the next. MoveTo and
 * IssueMovePathSegmentQueue replace the whole plan, while IssueMovePathSegment replaces only the
 * active leg. Waypoint patrols build on MoveTo and use currentWaypoint as an index into the
 * order's waypoints, which must not be empty.
 */
namespace Game;

/// <summary>Where the leader goes; the others keep their places around him.</summary>
public sealed partial class Squad
{
    private const float WAYPOINT_COMPLETE_RANGE = 10;

    /// <summary>One leg of a longer path.</summary>
    public sealed class MovePathSegment(Vector3 destination)
    {
        public readonly Vector3 destination = destination;
        public bool forceGraphType;
        public PathfindingBox.Type graphType;
        /// <summary>Points to go to after the destination, without looking for a path between them.</summary>
        public readonly List<Vector3> appendedNodes = [];
        /// <summary>Whether all get out of their vehicle at the end of this leg.</summary>
        public bool exitVehicleOnComplete;

        public void AppendNode(Vector3 point) => appendedNodes.Add(point);
        public void ForceGraphType(PathfindingBox.Type type) => (forceGraphType, graphType) = (true, type);
    }

    private readonly Queue<MovePathSegment> pathSegmentQueue = new(3);
    private MovePathSegment? activePathSegment;
    private int currentWaypoint;

    public void MoveTo(Vector3 point)
    {
        // Without this, legs left over from an earlier path would follow once the leader reaches
        // the new point.
        pathSegmentQueue.Clear();
        IssueMovePathSegment(new(point));
    }

    public void IssueMovePathSegment(MovePathSegment segment)
    {
        activePathSegment = segment;
        foreach (var bot in aiMembers)
        {
            bot.LeaveCover();
            if (bot.actor.seat is { IsAlive: true, vehicle: { IsAlive: true } vehicle } && vehicle.claimingSquad != this)
                bot.LeaveVehicle(isMovementOverride: false);      // the vehicle belongs to another squad
        }
        leader!.LookAt(segment.destination);
        leader.actor.EmoteMove();
        // Only an AI leader is given a path; a player who leads keeps control of where he goes.
        if (leader is AiActorController { IsAlive: true } head)
            head.Goto(segment, isMovementOverride: false);
    }

    public void IssueMovePathSegmentQueue(List<MovePathSegment> segments)
    {
        pathSegmentQueue.Clear();
        // For legs A, B and C the queue gets B and C, and A becomes active. The list must hold at
        // least one leg, or segments[0] throws.
        foreach (var later in segments.Skip(1))
            pathSegmentQueue.Enqueue(later);
        IssueMovePathSegment(segments[0]);
    }

    public void ReissueLastMoveSegment()
    {
        if (activePathSegment is not null)
            IssueMovePathSegment(activePathSegment);
    }

    public void OnLeaderPathDone()
    {
        if (activePathSegment is { exitVehicleOnComplete: true })
            ExitVehicle();
        // Cleared so that ReissueLastMoveSegment cannot repeat a finished leg when the queue is
        // empty.
        activePathSegment = null;
        if (pathSegmentQueue.TryDequeue(out var next))
            IssueMovePathSegment(next);
    }

    /// <summary>Whether the squad can get to a spawn point: its leader must stand on ground, or float on water, that is connected with the point's.</summary>
    public bool CanReachSpawnPoint(SpawnPoint target)
    {
        if (squadVehicle && (!target.vehicleFilter.VehiclePassesFilter(squadVehicle) || squadVehicle.IsWatercraft() && !target.IsAtWater))
            return false;
        // Aircraft and vehicles with a human driver skip the test for connected ground or water
        // below.
        if (squadVehicle && (squadVehicle.IsAircraft() || squadVehicle.Driver() is { IsAlive: true, aiControlled: false }))
            return true;
        var type = leader is AiActorController { IsAlive: true } bot ? bot.GetPathfindingGraphType() : PathfindingBox.Type.Infantry;
        // If no node is found for the leader, the point counts as out of reach.
        return PathfindingManager.FindClosestNode(leader!.actor.Position(), type) is { } node && node.Area == target.GetClosestNavmeshArea(type);
    }

    private Vector3 GetCurrentWaypoint() => order!.waypoints[currentWaypoint];
    /// <summary>
    /// Wraps round: with 3 waypoints, index 2 is followed by (2 + 1) % 3 = 0.
    /// </summary>
    private void NextWaypoint() => currentWaypoint = (currentWaypoint + 1) % order!.waypoints.Length;

    private void SetCurrentWaypointToClosest()
    {
        var head = leader!.actor.Position();
        var best = float.MaxValue;
        for (var i = 0; i < order!.waypoints.Length; i++)
        {
            var distance = (order.waypoints[i] - head).ToGround().Length();
            if (distance < best)
                (currentWaypoint, best) = (i, distance);
        }
        // If the nearest waypoint is only 6 away, under the range of 10, it counts as reached and
        // the patrol begins with the one after it.
        if (best < WAYPOINT_COMPLETE_RANGE)
            NextWaypoint();
    }

    private void UpdatePatrolWaypoints()
    {
        // Both must hold before the patrol advances: the leader has finished his path and stands
        // within range of the waypoint. Otherwise MoveTo would replace a path he is still
        // following.
        if (leader!.HasPath() || Vector3.Distance(leader.actor.Position(), GetCurrentWaypoint()) >= WAYPOINT_COMPLETE_RANGE)
            return;
        NextWaypoint();
        MoveTo(GetCurrentWaypoint());
    }
}

namespace Game;

/// <summary>
/// Requests a bot's paths. Everything that sends him somewhere does so through these methods; the path is found some frames later, and
/// <see cref="Walking"/> follows it.
/// </summary>
internal sealed class Wayfinding(AiActorController mind, Walking walking)
{
    private const int TAG_MASK_ANY = -1, TAG_MASK_NO_SHALLOW = -5, TAG_MASK_NO_UNDERWATER = -9;
    private const int FIRST_TEAM_ROUTE_TAG = 4, COMMON_ROUTE_TAG = 6, UNDERWATER_TAG = 3, LADDER_TAG = 31;
    private const float MIN_GOTO_DELTA = 2, GROUND_SEARCH_DISTANCE = 9999, FLEE_DISTANCE = 100, BELOW_LAND = 1, MAX_END_DISTANCE = 90;
    private const uint ALTERNATIVE_PATH_TAG_PENALTY = 30000;

    private PathRequester seeker = null!;
    /// <summary>Whether the bot has asked for a path and waits for the answer.</summary>
    public bool calculatingPath;
    /// <summary>Whether the bot's usual movement is overridden. Then only calls with isMovementOverride can send him somewhere.</summary>
    public bool isDefaultMovementOverridden;
    /// <summary>Points to visit after the end of the path that is being searched for.</summary>
    private readonly List<Vector3> pathAppendedNodes = [];
    public Vector3 lastGotoPoint;
    private PathfindingBox.Type requestedGraphType;
    private bool usesAlternativePath;
    public bool swimmingToShore;
    private bool swam;
    /// <summary>The number of pending path requests whose results will be ignored, because the bot no longer needs them.</summary>
    private int outdatedAnswers;
    private TriNode? cachedTargetNode;
    /// <summary>Checks the next path that is found. If it returns false, the bot ignores the path.</summary>
    private Func<NavPath, bool>? verifyPathCallback;
    private Func<NavPath, bool>? verifyIsNotUnderwater;

    private Actor actor => mind.actor;

    public void Begin()
    {
        seeker = mind.Get<PathRequester>() is { IsAlive: true } own ? own : mind.Object.Add<PathRequester>();
        seeker.Completed += OnPathComplete;
    }

    public void Forget()
    {
        ForgetPathRequest();
        swimmingToShore = seeker.Radius.Enabled = false;
        cachedTargetNode = null;
    }

    public PathfindingBox.Type GetPathfindingGraphType() => mind.driving.Driven is { IsAlive: true } vehicle ? Driving.GraphOf(vehicle)
        : PathfindingManager.HasAnyBoatGraphs && (swimmingToShore || actor.IsSwimming() && mind.targetVehicle && (mind.targetVehicle.IsWatercraft() || mind.targetVehicle.IsInWater()))
            ? PathfindingBox.Type.Boat : PathfindingBox.Type.Infantry;

    /// <summary>
    /// Overrides the bot's usual movement: from now on only calls with isMovementOverride can send him somewhere. Also cancels his own search for a
    /// path, since it would block the first such call.
    /// </summary>
    public void OverrideDefaultMovement()
    {
        if (!isDefaultMovementOverridden)
            ForgetPathRequest();
        isDefaultMovementOverridden = true;
    }

    public void Goto(Vector3 destination, bool isMovementOverride = false) => Goto(destination, null, GetPathfindingGraphType(), isMovementOverride);

    /// <summary>
    /// Sends the bot to a place even while he is waiting for another path. <see cref="Goto(Vector3, bool)"/> does nothing in that case.
    /// </summary>
    public void Send(Vector3 destination) => Goto(new Squad.MovePathSegment(destination), isMovementOverride: false);

    /// <summary>Sends the bot along one part of his squad's path, even while he is waiting for another path.</summary>
    public void Goto(Squad.MovePathSegment segment, bool isMovementOverride)
    {
        if (!isDefaultMovementOverridden || isMovementOverride)
            ForgetPathRequest();
        Goto(segment.destination, segment.appendedNodes, segment.forceGraphType ? segment.graphType : GetPathfindingGraphType(), isMovementOverride);
    }

    /// <summary>Sends the bot to a place. He follows his old path until the new one is found.</summary>
    public void Goto(Vector3 destination, List<Vector3>? appendedNodes, PathfindingBox.Type graphType, bool isMovementOverride)
    {
        mind.combatMovementHasOverridenLeaderPath = false;
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        walking.reachedWaypoint = false;
        if (mind.IsFlying())
        {
            mind.FlyTo(destination);
            return;
        }
        if (calculatingPath || actor.IsPassenger() || walking.hasPath && Vector3.Distance(walking.vectorPath[^1], destination) < MIN_GOTO_DELTA)
            return;
        calculatingPath = true;
        (lastGotoPoint, requestedGraphType) = (destination, graphType);
        pathAppendedNodes.Clear();
        if (appendedNodes is not null)
            pathAppendedNodes.AddRange(appendedNodes);
        var start = actor.Position();
        if (actor.parachuteDeployed && Physics.SphereCast(new Ray(start, -Vector3.UnitY), 0.3f, out var ground, GROUND_SEARCH_DISTANCE, Masks.Ground))
            start = ground.Point;
        else if ((graphType == PathfindingBox.Type.Car ? mind.driving.Driven is { IsAlive: true } vehicle && vehicle.IsInWater() : graphType == PathfindingBox.Type.Infantry && actor.IsSwimming())
            && Physics.Raycast(start, -Vector3.UnitY, out var bottom, GROUND_SEARCH_DISTANCE, Masks.Level))
            start = bottom.Point;       // the quay beside him may be nearer, but no path leads up there
        usesAlternativePath = ShouldUseAlternativePath();
        if (usesAlternativePath)
            EnableAlternativePathPenalty();
        seeker.Start(start, mind.driving.Driven && mind.IsOnPlayerSquad() ? EndForDriver(destination, graphType) : destination, PathfindingManager.GetMaskFromGraphType(graphType));
        walking.lastWaypoint = mind.Transform.Position;
    }

    /// <summary>
    /// The end of a driver's path. If the destination is far from water or roads, this is the nearest place that the vehicle can reach.
    /// </summary>
    private static Vector3 EndForDriver(Vector3 destination, PathfindingBox.Type graphType) =>
        PathfindingManager.FindClosestNode(destination, graphType) is { } node && Vector3.Distance(node.Position, destination) > MAX_END_DISTANCE ? node.Position : destination;

    /// <summary>Sends the bot to a place in a straight line, whatever lies between.</summary>
    public void GotoDirect(Vector3 targetPoint, bool isMovementOverride = false)
    {
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        if (mind.IsFlying())
        {
            mind.FlyTo(targetPoint);
            return;
        }
        ForgetPathRequest();
        lastGotoPoint = targetPoint;
        pathAppendedNodes.Clear();
        walking.vectorPath.Clear();
        walking.vectorPath.Add(targetPoint);
        walking.laddersInPath.Clear();
        walking.lastWaypoint = mind.Transform.Position;
        walking.BeginPath();
    }

    /// <summary>
    /// Sends the bot after a moving goal. He needs no new path as long as the goal stays within the last triangle of his old one.
    /// </summary>
    public void GotoCheckCachedTargetNode(Vector3 targetPoint, bool isMovementOverride)
    {
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        mind.LeaveCover();
        var isInCachedNode = cachedTargetNode is { Destroyed: false } node && IsOn(node, targetPoint);
        if (isInCachedNode && !walking.hasPath && IsOn(cachedTargetNode!, actor.Position()))
        {
            GotoDirect(targetPoint, isMovementOverride);
            return;
        }
        Goto(targetPoint, isMovementOverride);
        if (isInCachedNode && walking.hasPath)
            walking.vectorPath[^1] = targetPoint;
    }

    /// <summary>Whether a place is on this piece of ground, not on another floor above or below it.</summary>
    private static bool IsOn(TriNode ground, Vector3 place) =>
        ground.ContainsXZ(place) && Vector3.Distance(ground.ClosestPoint(place), place) < AiActorController.STOREY;

    public void CancelPath(bool isMovementOverride = false)
    {
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        ForgetPathRequest();
        verifyPathCallback = null;
        walking.Stop();
    }

    /// <summary>
    /// Whether the last path that the bot asked for, on foot or at the wheel as he is now, led near a place: he is as close to it as he gets.
    /// </summary>
    public bool HasGoneTo(Vector3 place, float range) => (lastGotoPoint - place).ToGround().Length() < range
        && (requestedGraphType == PathfindingBox.Type.Car) == (GetPathfindingGraphType() == PathfindingBox.Type.Car);

    /// <summary>Gives the bot a new path to where he goes, whoever has sent him there: from where he is now, the old one may lead through a wall.</summary>
    public void RecalculatePath()
    {
        if (!walking.hasPath)
            return;
        CancelPath(isMovementOverride: true);
        Goto(lastGotoPoint, [.. pathAppendedNodes], GetPathfindingGraphType(), isMovementOverride: true);
    }

    /// <summary>Gives a bot who has fallen into the water a new path, since his old one may run along a pier above him.</summary>
    public void LeaveWater()
    {
        var swims = actor.IsSwimming();
        if (swims && !swam)
        {
            if (mind.hiding.inCover)
                mind.LeaveCover();
            RecalculatePath();
        }
        else if (swam && !swims)
        {
            ReachedShore();
        }
        swam = swims;
    }

    /// <summary>Whether the bot should avoid the routes that his side took before, so that attacks come from several sides.</summary>
    private bool ShouldUseAlternativePath() => mind.isSquadLeader && !mind.IsInTemporaryCover() && mind.squad?.order?.type == Order.OrderType.Attack;

    public void EnableAlternativePathPenalty() => SetRoutePenalty(ALTERNATIVE_PATH_TAG_PENALTY);
    private void DisableAlternativePathPenalty() => SetRoutePenalty(0);

    private void SetRoutePenalty(uint penalty) =>
        seeker.TagPenalty[FIRST_TEAM_ROUTE_TAG + actor.team] = seeker.TagPenalty[COMMON_ROUTE_TAG] = penalty;

    /// <summary>
    /// Ignores the answer to the bot's last path request, because he has got another command since, sits in a vehicle now, or has died.
    /// </summary>
    public void ForgetPathRequest()
    {
        if (!calculatingPath)
            return;
        calculatingPath = false;
        outdatedAnswers++;
        DisableAlternativePathPenalty();
    }

    private void OnPathComplete(NavPath path)
    {
        if (outdatedAnswers > 0)
        {
            outdatedAnswers--;
            return;
        }
        calculatingPath = false;
        if (actor.dead)
            return;
        if (actor.IsSwimming() && Terrain.Active is [var land, ..] && land.HeightAt(actor.Position()) - actor.Position().Y > BELOW_LAND)
        {
            actor.Die(Vector3.Zero, null, isSilentKill: false);     // he fell into the sea beyond the land's edge, from where nobody gets up onto it
            return;
        }
        var verify = verifyPathCallback;
        verifyPathCallback = null;
        if (verify is not null && !path.Error && !verify(path))
            return;
        if (path.Error)
        {
            walking.hasPath = false;
            if (swimmingToShore)
                ReachedShore();     // there is no path over the water either: he looks for one over the ground below it again
            else if (PathfindingManager.HasAnyBoatGraphs && actor.IsSwimming() && !actor.seat)
                SwimToShore();
            mind.driving.PathDone();
            return;
        }
        walking.vectorPath.Clear();
        walking.vectorPath.AddRange(path.Points);
        FindLadders(path);
        if (usesAlternativePath)
        {
            mind.smoke.PlanSmoke(path);
            for (var i = path.Nodes.Count / 5; i > 0; i--)
                PathfindingManager.PushAlternatePathNode(Dice.Game.Pick(path.Nodes), requestedGraphType, actor.team);
            DisableAlternativePathPenalty();
        }
        walking.vectorPath.AddRange(pathAppendedNodes);
        if (mind.hiding.cover && !mind.hiding.inCover && mind.hiding.IsWayToCover)
            walking.vectorPath.Add(mind.hiding.cover.Transform.Position);
        cachedTargetNode = path.Nodes[^1] as TriNode;
        walking.BeginPath();
    }

    private void FindLadders(NavPath path)
    {
        walking.laddersInPath.Clear();
        for (var i = 0; i < path.Nodes.Count; i++)
        {
            var node = path.Nodes[i];
            if (node.Tag != LADDER_TAG || ActorManager.GetLadderWithNode(node) is not { IsAlive: true } ladder)
                continue;
            var nearest = 0;
            for (var point = 1; point < walking.vectorPath.Count; point++)
                if (Vector3.DistanceSquared(walking.vectorPath[point], node.Position) < Vector3.DistanceSquared(walking.vectorPath[nearest], node.Position))
                    nearest = point;
            walking.laddersInPath.Add(new(ladder, ladder.bottomNode == node, nearest));
            i++;
        }
    }

    /// <summary>Whether the bot's side has used this place as a route before, so that the enemy may expect it there.</summary>
    public bool IsKnownRoute(NavNode node) => node.Tag == FIRST_TEAM_ROUTE_TAG + actor.team || node.Tag == COMMON_ROUTE_TAG;

    /// <summary>Makes the bot ignore the next path if it ends under water: a leader on dry ground must not lead his men there.</summary>
    public void StayAboveWater() => verifyPathCallback = verifyIsNotUnderwater ??= VerifyPathDestinationIsNotUnderwater;
    private bool VerifyPathDestinationIsNotUnderwater(NavPath path) => actor.seat || path.Nodes[^1].Tag != UNDERWATER_TAG;

    private void SwimToShore() => swimmingToShore = seeker.ExactEnd = true;

    public void ReachedShore()
    {
        swimmingToShore = false;
        if (!actor.seat)
            seeker.ExactEnd = false;
    }

    /// <summary>Sends the bot away from a place, in any direction, unless his usual movement is overridden.</summary>
    public void FleeFrom(Vector3 fleePoint)
    {
        if (actor.seat || isDefaultMovementOverridden)
            return;
        if (!walking.hasPath && !calculatingPath)
            lastGotoPoint = actor.Position();       // he comes back afterwards
        ForgetPathRequest();
        (calculatingPath, usesAlternativePath) = (true, false);
        pathAppendedNodes.Clear();
        seeker.Flee(new()
        {
            Start = actor.Position(), End = fleePoint, AllowPartial = true,
            Ends = new() { GraphMask = PathfindingManager.infantryGraphMask, MaxDistance = FLEE_DISTANCE },
        });
        walking.lastWaypoint = actor.Position();
    }

    /// <summary>Makes the bot request only paths that this vehicle can take.</summary>
    public void TakeWheel(Vehicle vehicle)
    {
        seeker.Radius.Radius = vehicle.pathingRadius;
        seeker.Radius.Enabled = vehicle.pathingRadius > 0;
        seeker.ExactEnd = vehicle.IsWatercraft() && vehicle.aiType != Vehicle.AiType.Roam;
        seeker.TagMask = vehicle switch
        {
            Boat { requireDeepWater: true } => TAG_MASK_NO_SHALLOW,
            ArcadeCar { isAmphibious: false } => TAG_MASK_NO_UNDERWATER,
            _ => TAG_MASK_ANY,
        };
    }

    public void LeaveWheel() => (seeker.Radius.Enabled, seeker.ExactEnd, seeker.TagMask) = (false, false, TAG_MASK_ANY);
}

/*
 * Turns a wish to be somewhere into a list of points to walk. Goto filters the command, remembers
 * what the answer will need and starts a search; OnPathComplete later checks the answer, fills
 * vectorPath and laddersInPath and calls BeginPath. GotoDirect skips the search, and flying bots
 * are handed to FlyTo instead. Since the answer comes later, calculatingPath marks a search under
 * way, and outdatedAnswers counts those whose result must be thrown away. While default movement
 * is overridden, commands without isMovementOverride are ignored.
 */
namespace Game;

/// <summary>Asking for ways. Squads, modes and scripts move bots through these calls alone.</summary>
public sealed partial class AiActorController
{
    /// <summary>
    /// Each mask is a set of bits, one for each tag: -1 has them all, -5 lacks bit 2, and -9 lacks
    /// bit 3, which is UNDERWATER_TAG.
    /// </summary>
    public const int TAG_MASK_ANY = -1, TAG_MASK_NO_SHALLOW = -5, TAG_MASK_NO_UNDERWATER = -9;
    private const float MIN_GOTO_DELTA = 2, GROUND_SEARCH_DISTANCE = 9999;
    private const uint ALTERNATIVE_PATH_TAG_PENALTY = 30000;
    internal const int GROUND_LAYERS = Masks.Ground, FIRST_TEAM_ROUTE_TAG = 4, COMMON_ROUTE_TAG = 6, UNDERWATER_TAG = 3, LADDER_TAG = 31;

    /// <summary>A ladder on the way, entered from the point with this number.</summary>
    public readonly record struct LadderPathSection(Ladder ladder, bool goUp, int enterWaypoint);

    private PathRequester seeker = null!;
    /// <summary>
    /// The first two can be true together, because the old way is walked while a new one is sought.
    /// Code that reads the last point of vectorPath relies on hasPath meaning that the list is not
    /// empty.
    /// </summary>
    [State] public bool hasPath, calculatingPath, isDefaultMovementOverridden;
    public readonly List<Vector3> vectorPath = new(16);
    public readonly List<LadderPathSection> laddersInPath = [];
    /// <summary>Walked after the end of the way that is being looked for.</summary>
    private readonly List<Vector3> pathAppendedNodes = [];
    /// <summary>
    /// The goal as it was asked for. The way itself may run on past it, through appended nodes or
    /// to a cover.
    /// </summary>
    internal Vector3 lastGotoPoint;
    private PathfindingBox.Type requestedGraphType;
    private bool usesAlternativePath, swimmingToShore;
    /// <summary>Answers still to come that nobody waits for any more.</summary>
    private int outdatedAnswers;
    private TriNode? cachedTargetNode;
    private Func<NavPath, bool>? verifyPathCallback;
    private TimedAction moveTimeoutAction = new(3);

    public override bool HasPath() => hasPath || hasFlightTargetPosition;
    public override Vector3 PathEndPoint() => lastGotoPoint;

    /// <summary>From now on only commands that say so move him.</summary>
    public void OverrideDefaultMovement() => isDefaultMovementOverridden = true;
    public void ReleaseDefaultMovementOverride() => isDefaultMovementOverridden = false;

    /// <summary>The next way is dropped when this refuses it.</summary>
    public void SetGotoVerifyPathDelegate(Func<NavPath, bool> callback) => verifyPathCallback = callback;

    /// <summary>
    /// A living vehicle he drives decides first. Otherwise boat graphs serve a swimmer only if he
    /// makes for the shore or for a vehicle on the water.
    /// </summary>
    public PathfindingBox.Type GetPathfindingGraphType() => driving.Driven is { IsAlive: true } vehicle ? Driving.GraphOf(vehicle)
        : PathfindingManager.HasAnyBoatGraphs && (swimmingToShore || actor.IsSwimming() && targetVehicle && (targetVehicle.IsWatercraft() || targetVehicle.IsInWater()))
            ? PathfindingBox.Type.Boat : PathfindingBox.Type.Infantry;

    public void Goto(Vector3 destination, bool isMovementOverride = false) => Goto(destination, null, GetPathfindingGraphType(), isMovementOverride);

    public void Goto(Squad.MovePathSegment segment, bool isMovementOverride) =>
        Goto(segment.destination, segment.appendedNodes, segment.forceGraphType ? segment.graphType : GetPathfindingGraphType(), isMovementOverride);

    /// <summary>The old way is walked on until the new one is known.</summary>
    public void Goto(Vector3 destination, List<Vector3>? appendedNodes, PathfindingBox.Type graphType, bool isMovementOverride)
    {
        // Cleared before the guard, so even a refused command clears it. Whoever wants it set must
        // do so after calling Goto.
        combatMovementHasOverridenLeaderPath = false;
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        reachedWaypoint = false;
        if (IsFlying())
        {
            FlyTo(destination);
            return;
        }
        // One search at a time: a goal given during a search is dropped, not queued. So is one
        // less than 2 metres from the end of the present way: 1.5 metres off is ignored, exactly 2
        // is not.
        if (calculatingPath || actor.IsPassenger() || hasPath && Vector3.Distance(vectorPath[^1], destination) < MIN_GOTO_DELTA)
            return;
        calculatingPath = true;
        (lastGotoPoint, requestedGraphType) = (destination, graphType);
        // Copied, because the nodes are needed only when the answer comes and the caller may have
        // changed his list by then.
        pathAppendedNodes.Clear();
        if (appendedNodes is not null)
            pathAppendedNodes.AddRange(appendedNodes);
        // Under a parachute the search starts from the ground below him. If the cast hits nothing,
        // his place in the air is used.
        var start = actor.Position();
        if (actor.parachuteDeployed && Physics.SphereCast(new Ray(start, -Vector3.UnitY), 0.3f, out var ground, GROUND_SEARCH_DISTANCE, GROUND_LAYERS))
            start = ground.Point;
        // Remembered for the answer, and the penalty is set before the search starts so that it
        // can count.
        usesAlternativePath = ShouldUseAlternativePath();
        if (usesAlternativePath)
            EnableAlternativePathPenalty();
        seeker.Start(start, destination, PathfindingManager.GetMaskFromGraphType(graphType));
        lastWaypoint = Transform.Position;
    }

    /// <summary>Straight there, whatever lies between.</summary>
    public void GotoDirect(Vector3 targetPoint, bool isMovementOverride = false)
    {
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        if (IsFlying())
        {
            FlyTo(targetPoint);
            return;
        }
        vectorPath.Clear();
        vectorPath.Add(targetPoint);
        // Ladder entries are numbers of points in the old way and mean nothing in the new one.
        laddersInPath.Clear();
        lastWaypoint = Transform.Position;
        BeginPath();
    }

    /// <summary>For goals that move: a step within the last node of the way needs no new one.</summary>
    public void GotoCheckCachedTargetNode(Vector3 targetPoint, bool isMovementOverride)
    {
        // Checked here as well as in Goto, since a refused command must not make him leave his
        // cover.
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        LeaveCover();
        var isInCachedNode = cachedTargetNode is { Destroyed: false } node && node.ContainsXZ(targetPoint);
        // Both ends lie in the same triangle, so the straight line between them stays inside it
        // and no search is needed.
        if (isInCachedNode && !hasPath && cachedTargetNode!.ContainsXZ(actor.Position()))
        {
            GotoDirect(targetPoint, isMovementOverride);
            return;
        }
        Goto(targetPoint, isMovementOverride);
        // Goto has to come first, as it measures from the old end; moved beforehand, the distance
        // would be 0 and no goal would ever be far enough for a search.
        if (isInCachedNode && hasPath)
            vectorPath[^1] = targetPoint;
    }

    public void CancelPath(bool isMovementOverride = false)
    {
        if (isDefaultMovementOverridden && !isMovementOverride)
            return;
        verifyPathCallback = null;
        // The points stay in vectorPath; this flag alone says whether they are to be walked.
        hasPath = false;
        moveTimeoutAction.Start();
    }

    public void RecalculatePath()
    {
        if (!hasPath)
            return;
        // Must come before Goto, which would otherwise find the goal close to the end of the
        // present way and do nothing.
        CancelPath();
        // Passes a copy, because Goto empties pathAppendedNodes before it reads the list it was
        // given.
        Goto(lastGotoPoint, [.. pathAppendedNodes], GetPathfindingGraphType(), isMovementOverride: false);
    }

    /// <summary>Attacks come from several sides: a squad avoids where its side went before.</summary>
    private bool ShouldUseAlternativePath() => isSquadLeader && !IsInTemporaryCover() && squad?.order?.type == Order.OrderType.Attack;

    public void EnableAlternativePathPenalty() => SetRoutePenalty(ALTERNATIVE_PATH_TAG_PENALTY);
    public void DisableAlternativePathPenalty() => SetRoutePenalty(0);

    private void SetRoutePenalty(uint penalty) =>
        seeker.TagPenalty[FIRST_TEAM_ROUTE_TAG + actor.team] = seeker.TagPenalty[COMMON_ROUTE_TAG] = penalty;

    /// <summary>He asked on foot and sits now, or asked in another life.</summary>
    private void ForgetPathRequest()
    {
        if (!calculatingPath)
            return;
        calculatingPath = false;
        // Clearing calculatingPath lets Goto ask anew at once. If A is forgotten and B asked for,
        // the count is 1: the answer to A lowers it to 0 and is dropped, and the answer to B is
        // used. This relies on answers coming in the order of the requests.
        outdatedAnswers++;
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
        // Good for one answer only, and taken out before the call, so a check that the callback
        // sets for the next way survives. A refusal leaves the old way as it was.
        var verify = verifyPathCallback;
        verifyPathCallback = null;
        if (verify is not null && !path.Error && !verify(path))
            return;
        if (path.Error)
        {
            hasPath = false;
            if (PathfindingManager.HasAnyBoatGraphs && actor.IsSwimming() && !actor.seat && !swimmingToShore)
                SwimToShore();
            return;
        }
        vectorPath.Clear();
        vectorPath.AddRange(path.Points);
        // Runs before other points are appended, so that ladders are matched to points of the
        // search alone. Appending at the end keeps their numbers valid.
        FindLadders(path);
        if (usesAlternativePath)
        {
            smoke.PlanSmoke(path);
            // Marks one random node for every five: 23 nodes give 4, fewer than 5 give none.
            for (var i = path.Nodes.Count / 5; i > 0; i--)
                PathfindingManager.PushAlternatePathNode(Dice.Game.Pick(path.Nodes), requestedGraphType, actor.team);
            DisableAlternativePathPenalty();
        }
        vectorPath.AddRange(pathAppendedNodes);
        if (hiding.cover && !hiding.inCover)
            vectorPath.Add(hiding.cover.Transform.Position);
        // Null if the way does not end in a triangle. A path without error must have at least one
        // node.
        cachedTargetNode = path.Nodes[^1] as TriNode;
        BeginPath();
    }

    private void FindLadders(NavPath path)
    {
        laddersInPath.Clear();
        for (var i = 0; i < path.Nodes.Count; i++)
        {
            var node = path.Nodes[i];
            if (node.Tag != LADDER_TAG || ActorManager.GetLadderWithNode(node) is not { IsAlive: true } ladder)
                continue;
            var nearest = 0;
            for (var point = 1; point < vectorPath.Count; point++)
                if (Vector3.DistanceSquared(vectorPath[point], node.Position) < Vector3.DistanceSquared(vectorPath[nearest], node.Position))
                    nearest = point;
            laddersInPath.Add(new(ladder, ladder.bottomNode == node, nearest));
            // Skips the next node too, so that the ladder's other end is not taken for a second
            // entry.
            i++;
        }
    }

    /// <summary>A leader on dry ground must not pull his men under water.</summary>
    private bool VerifyPathDestinationIsNotUnderwater(NavPath path) => actor.seat || path.Nodes[^1].Tag != UNDERWATER_TAG;

    /// <summary>
    /// From here on GetPathfindingGraphType answers Boat for him, unless he drives or there are no
    /// boat graphs.
    /// </summary>
    private void SwimToShore() => swimmingToShore = seeker.ExactEnd = true;

    private void ReachedShore()
    {
        swimmingToShore = false;
        if (!actor.seat)
            seeker.ExactEnd = false;
    }
}

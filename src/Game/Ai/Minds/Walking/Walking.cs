using static Game.AiActorController;

namespace Game;

/// <summary>
/// Makes a bot follow his path from point to point: on foot, in water, up ladders and under a parachute. The paths of drivers are kept
/// here, too.
/// </summary>
internal sealed class Walking(AiActorController mind)
{
    private const float WAYPOINT_COMPLETE_DISTANCE = 0.2f, WAYPOINT_CORNER_DOT_THRESHOLD = 0.95f, PARACHUTE_GLIDE_RATIO = 0.53846157f, LADDER_REACH = 2;

    public bool hasPath;
    public readonly List<Vector3> vectorPath = new(16);
    public readonly List<LadderPathSection> laddersInPath = [];
    private int waypoint;
    /// <summary>The waypoint from which the bot comes, and the one to which he goes.</summary>
    public Vector3 lastWaypoint, currentWaypoint;
    private Vector3 futureWaypoint;
    private bool hasFutureWaypoint, nextWaypointIsCorner;
    private float waypointDistance;
    /// <summary>Whether the bot has reached the current waypoint, as his body has reported.</summary>
    public bool reachedWaypoint;
    /// <summary>Whether the bot is about to turn round a corner. <see cref="nextWaypointCornerLean"/> tells to which side he leans for that.</summary>
    public bool isTraversingCorner;
    public float nextWaypointCornerLean;
    public Vector3 infantryPathLookAheadPoint;
    public bool hasParachuteLandPosition;
    public Vector3 parachuteLandPosition;
    /// <summary>Measures how long the bot has had no path. It starts when his path ends.</summary>
    public TimedAction moveTimeoutAction = new(3);
    private TimedAction haltAction = new(1);

    private Actor actor => mind.actor;

    public void Halt(float duration) => haltAction.StartLifetime(duration);
    public void GoOn() => haltAction.Stop();
    public bool IsHalted() => !haltAction.TrueDone();
    /// <summary>Seconds since the bot last had a path or an enemy.</summary>
    public float IdleTime => hasPath || mind.HasSpottedTarget() ? 0 : moveTimeoutAction.Elapsed();
    public bool IsMoving() => mind.ledVelocity is { } led ? led.Length() > MIN_MOVEMENT_SPEED : hasPath && !IsHalted();

    public void Forget()
    {
        Stop();
        hasParachuteLandPosition = false;
    }

    public void Stop()
    {
        hasPath = false;
        moveTimeoutAction.Start();
    }

    /// <summary>Starts to follow a path that was just found.</summary>
    public void BeginPath()
    {
        hasPath = true;
        waypoint = 0;
        nextWaypointIsCorner = false;
        SkipWayBack();
        NewWaypoint(lastWaypoint, vectorPath[waypoint]);
    }

    /// <summary>
    /// Begins the path at where the bot is now: he walked on while it was looked for, and should not turn back for its first point.
    /// </summary>
    private void SkipWayBack()
    {
        if (vectorPath.Count < 2)
            return;
        var first = vectorPath[0];
        var leg = vectorPath[1] - first;
        var length = leg.Length();
        if (length <= 1e-5f)
            return;
        (waypoint, vectorPath[0]) = TrimFirstLeg(first, leg, length, actor.Position());
    }

    /// <summary>
    /// Finds out where somebody who stands beside the first leg of a path should join it: two metres ahead of him, or at the end of the leg
    /// if that is nearer.
    /// </summary>
    public static (int Waypoint, Vector3 First) TrimFirstLeg(Vector3 first, Vector3 leg, float length, Vector3 place)
    {
        var direction = leg.ToGround() / length;
        var along = Vector3.Dot(direction, (place - first).ToGround());
        if (along <= -0.2f)
            return (0, first);
        along += 2;
        return along > length ? (1, first) : (0, first + direction * along);
    }

    /// <summary>The vector from the bot to his current waypoint. If he has reached it, this call also moves on to the next one.</summary>
    private Vector3 GetWaypointDelta()
    {
        if (!hasPath || IsHalted())
            return Vector3.Zero;
        var place = actor.Transform.Position;
        var delta = currentWaypoint - place;
        waypointDistance = delta.ToGround().Length();
        if (reachedWaypoint || waypointDistance < WAYPOINT_COMPLETE_DISTANCE || SMath.LineSegmentVsPointClosestT(lastWaypoint, currentWaypoint, place) >= 1)
            NextWaypoint();
        return delta;
    }

    public bool IsLastWaypoint() => waypoint + 1 >= vectorPath.Count;
    /// <summary>The waypoint after the current one. Ask only when there is one.</summary>
    public Vector3 WaypointAfter => vectorPath[waypoint + 1];
    /// <summary>The last point of the path. Ask only when there is a path.</summary>
    public Vector3 EndOfWay => vectorPath[^1];

    public void NextWaypoint()
    {
        reachedWaypoint = false;
        lastWaypoint = vectorPath[waypoint];
        if (!IsLastWaypoint())
        {
            waypoint++;
            NewWaypoint(lastWaypoint, vectorPath[waypoint]);
            return;
        }
        // This comes first, as the end of a path may begin a new one at once.
        hasPath = false;
        PathDone();
    }

    private void PathDone()
    {
        mind.hiding.PathDone();
        mind.driving.PathDone();
        if (mind.isSquadLeader && !mind.IsInTemporaryCover() && !mind.combatMovementHasOverridenLeaderPath)
            mind.squad?.OnLeaderPathDone();
        moveTimeoutAction.Start();
    }

    private void NewWaypoint(Vector3 origin, Vector3 next)
    {
        currentWaypoint = next;
        hasFutureWaypoint = !IsLastWaypoint();
        if (laddersInPath.Count > 0 && laddersInPath[0].enterWaypoint + 1 == waypoint && !actor.parachuteDeployed)
        {
            TakeLadder(laddersInPath[0]);
            return;
        }
        if (actor.parachuteDeployed)
            (parachuteLandPosition, hasParachuteLandPosition) = (next, true);
        nextWaypointIsCorner = false;
        if (hasFutureWaypoint)
            LookRoundCorner(origin, next);
        if (mind.lookAroundDisabledAction.TrueDone() && !mind.HasSpottedTarget() && (mind.isSquadLeader || Dice.Game.Chance(0.5f)))
            mind.LookAt(next);
    }

    /// <summary>Puts the bot on a ladder if he stands on his feet where it begins; otherwise he goes there first.</summary>
    private void TakeLadder(LadderPathSection section)
    {
        var place = actor.Transform.Position;
        var entry = vectorPath[section.enterWaypoint];
        var isAtEntry = (entry - place).ToGround().Length() < WAYPOINT_COMPLETE_DISTANCE;
        // Who has landed on the roof of a tower stands right above the ladder, and gets nearer to it no other way.
        if (!actor.fallenOver && (Vector3.DistanceSquared(place, entry) < LADDER_REACH * LADDER_REACH || isAtEntry && place.Y > entry.Y))
        {
            actor.GetOnLadder(section.ladder);
            return;
        }
        if (isAtEntry)
            mind.RecalculatePath();      // the path began on a roof from which he has fallen since
        else
            (waypoint, lastWaypoint, currentWaypoint) = (section.enterWaypoint, place, entry);
    }

    private void LookRoundCorner(Vector3 origin, Vector3 next)
    {
        futureWaypoint = WaypointAfter;
        var (arriving, leaving) = ((next - origin).Normalized(), (futureWaypoint - next).Normalized());
        if (Vector3.Dot(arriving, leaving) < WAYPOINT_CORNER_DOT_THRESHOLD)
            nextWaypointIsCorner = Physics.Raycast(next - 1.5f * arriving + Vector3.UnitY, leaving, out _, 3, Masks.Sight);
        // Round a right-hand corner he leans to the right.
        nextWaypointCornerLean = arriving.X * leaving.Z - arriving.Z * leaving.X >= 0 ? -1 : 1;
    }

    /// <summary>Works out where the bot will be in a moment, for him to look at, and whether he turns round a corner there.</summary>
    public void UpdateInfantryMovement()
    {
        isTraversingCorner = false;
        if (!hasPath)
            return;
        var ahead = Vector3.Zero;
        if (!hasFutureWaypoint)
        {
            ahead = currentWaypoint - lastWaypoint;
        }
        else if (MathF.Max(mind.movementSpeed, NORMAL_WALK_SPEED) - waypointDistance is > 0 and var rest)
        {
            ahead = (futureWaypoint - currentWaypoint).Normalized() * rest;
            isTraversingCorner = nextWaypointIsCorner;
        }
        infantryPathLookAheadPoint = currentWaypoint + ahead + Vector3.UnitY;
    }

    public Vector3 Velocity() => mind.ledVelocity is { } led ? led : hasPath && !actor.JustChangedProneStance() ? GetWaypointDelta().ToGround().Normalized() * mind.movementSpeed : Vector3.Zero;

    /// <summary>
    /// The velocity with which the bot wants to walk. Unlike <see cref="Velocity"/>, asking for it does not move on to the next waypoint.
    /// </summary>
    public Vector3 NextVelocity => mind.ledVelocity is { } led ? led : hasPath && !IsHalted() && !actor.JustChangedProneStance()
        ? (currentWaypoint - actor.Transform.Position).ToGround().Normalized() * mind.movementSpeed : Vector3.Zero;

    public Vector3 SwimInput() => hasPath ? GetWaypointDelta().ToGround().Normalized() : Vector3.Zero;

    public Vector2 ParachuteInput() => mind.cachedIsFollowing ? (mind.squad!.leader!.actor.Position() - actor.Position()).ToVector2XZ()
        : hasPath ? GetWaypointDelta().ToVector2XZ() : Vector2.Zero;

    /// <summary>
    /// Lets a bot under a parachute skip a waypoint as soon as he can glide to the one after it: he cannot fly as steeply as paths lead.
    /// </summary>
    public void GlideToNextWaypoint()
    {
        if (!actor.parachuteDeployed || !hasPath || waypoint + 2 >= vectorPath.Count)
            return;
        var way = WaypointAfter - actor.Position();
        if (way.Y < 0 && way.ToGround().Length() / -way.Y < PARACHUTE_GLIDE_RATIO)
            NextWaypoint();
    }

    public void OnCancelParachute()
    {
        hasParachuteLandPosition = false;
        mind.RecalculatePath();
    }

    public float LadderInput() => laddersInPath.Count > 0 && laddersInPath[0].goUp ? 1 : -1;

    public void UpdateLadder()
    {
        if (!actor.IsOnLadder())
            return;
        if (laddersInPath.Count == 0)
        {
            actor.ExitLadder();
            return;
        }
        var section = laddersInPath[0];
        if (!(section.goUp ? actor.CanExitLadderAtTop() : actor.CanExitLadderAtBottom()))
            return;
        actor.ExitLadder();
        laddersInPath.RemoveAt(0);
        if (!hasPath)
            return;
        waypoint = section.enterWaypoint;
        NextWaypoint();
    }
}

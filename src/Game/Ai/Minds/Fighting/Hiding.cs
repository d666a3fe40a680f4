namespace Game;

/// <summary>
/// Makes a bot take cover. In a fight among houses he goes behind the nearest wall, in the open he moves from side to side. His squad also
/// sends him to places that he holds for longer. <see cref="CoverManager"/> knows all cover.
/// </summary>
internal sealed class Hiding(AiActorController mind)
{
    private const float FOLLOWING_FIND_TEMPORARY_COVER_MAX_DISTANCE_TO_LEADER = 30, CLOSE_QUARTERS_COMBAT_MOVEMENT_TARGET_THRESHOLD = 30;
    private const float STRAFE_MIN_TIME = 1.4f, STRAFE_MAX_TIME = 3, STRAFE_TARGET_BACK_OFF_RANGE_TRESHOLD = 10;

    /// <summary>The cover that the bot holds or heads for; nobody else takes it meanwhile.</summary>
    public CoverPoint? cover;
    /// <summary>Whether the bot has reached his cover.</summary>
    public bool inCover;
    private TimedAction stayInCoverAction = new(3), getInTemporaryCoverAction = new(2.5f), strafeAction = new(1);

    private Actor actor => mind.actor;
    public bool IsMovingToCover() => cover && !inCover;
    /// <summary>Whether the last path that the bot asked for leads to his cover, and not to somewhere in the fight.</summary>
    public bool IsWayToCover => cover && cover.Transform.Position == mind.lastGotoPoint;
    public bool IsInTemporaryCover() => !getInTemporaryCoverAction.TrueDone();
    public bool IsStrafingTarget() => !strafeAction.TrueDone();

    /// <summary>Moves the bot in a fight: behind the nearest wall among houses, from side to side in the open.</summary>
    public void MoveInCombat(Squad own)
    {
        var fights = mind.HasSpottedTarget() && own.MayEngageTarget(mind.target!);
        if (mind.isInCqcZone)
        {
            if (!own.AllowTakeTemporaryCover())
                return;
            if (fights)
                FindTemporaryCoverTowardsPosition(mind.target!.CenterPosition());
            else if (!mind.HasTarget() && mind.IsTakingFire())
                FindTemporaryCoverTowardsDirection(mind.watching.takingFireDirection);
        }
        else if (fights && !IsStrafingTarget() && mind.targetDistance < CLOSE_QUARTERS_COMBAT_MOVEMENT_TARGET_THRESHOLD)
        {
            StrafeTarget();
        }
    }

    /// <summary>Whether the bot stays with the cover that he has just chosen, instead of running to another one for each new enemy.</summary>
    private bool KeepsCover => cover && (inCover ? !stayInCoverAction.TrueDone() : mind.hasPath || mind.calculatingPath);

    private void FindTemporaryCoverTowardsPosition(Vector3 danger)
    {
        if (!KeepsCover)
        {
            if (!mind.isSquadLeader && mind.squad is { shouldFollow: true, leader: { IsAlive: true } head }
                && Vector3.Distance(head.actor.Position(), actor.Position()) > FOLLOWING_FIND_TEMPORARY_COVER_MAX_DISTANCE_TO_LEADER)
                return;
            if (!cover || !cover.CoversPoint(danger))
                if (!CoverManager.instance || CoverManager.instance.GetCoverPositionAgainstTarget(actor.Position(), danger) is not { IsAlive: true } found || !EnterCover(found))
                    return;
        }
        getInTemporaryCoverAction.Start();
    }

    private void FindTemporaryCoverTowardsDirection(Vector3 direction)
    {
        if (!KeepsCover && (!cover || !cover.CoversDirection(direction)))
            if (!CoverManager.instance || CoverManager.instance.GetCoverPositionAgainstDirection(actor.Position(), direction) is not { IsAlive: true } found || !EnterCover(found))
                return;
        getInTemporaryCoverAction.Start();
    }

    private void StrafeTarget()
    {
        var place = actor.Position();
        var way = (mind.target!.Position() - place).ToGround().Normalized();
        var side = new Vector3(-way.Z, 0, way.X);
        if (mind.hasPath && !mind.walking.IsLastWaypoint() && Dice.Game.Chance(0.5f))
            side *= Vector3.Dot(side, mind.walking.WaypointAfter - place) >= 0 ? 1 : -1;
        else if (Dice.Game.Chance(0.5f))
            side = -side;
        strafeAction.StartLifetime(Dice.Game.Range(STRAFE_MIN_TIME, STRAFE_MAX_TIME));
        mind.Goto(place + 2 * side + (mind.targetDistance < STRAFE_TARGET_BACK_OFF_RANGE_TRESHOLD ? -way : way));
        mind.combatMovementHasOverridenLeaderPath = mind.isSquadLeader;
    }

    public bool FindCoverAtPoint(Vector3 point)
    {
        LeaveCover();
        if (CoverManager.instance && CoverManager.instance.ClosestVacant(point) is { IsAlive: true } found)
            return EnterCover(found);
        mind.CancelPath();
        mind.Send(point);
        return false;
    }

    public bool FindCoverAwayFrom(Vector3 point)
    {
        LeaveCover();
        return CoverManager.instance && CoverManager.instance.ClosestVacantCoveringAwayFrom(point) is { IsAlive: true } found && EnterCover(found);
    }

    public bool FindCoverTowards(Vector3 direction)
    {
        LeaveCover();
        return CoverManager.instance && CoverManager.instance.GetCoverPositionAgainstDirection(actor.Position(), direction) is { IsAlive: true } found && EnterCover(found);
    }

    public bool EnterCover(CoverPoint coverPoint)
    {
        if (!coverPoint.IsVacant)
            return false;
        LeaveCover();
        cover = coverPoint;
        coverPoint.taken = true;
        mind.Send(coverPoint.Transform.Position);
        if (!mind.HasSpottedTarget())
            mind.StartSprint();
        return true;
    }

    public void LeaveCover()
    {
        inCover = false;
        if (cover)
            cover.taken = false;
        cover = null;
    }

    /// <summary>
    /// Notes that the bot has reached his cover, if his path led him into some. There he looks in the direction from which the danger should
    /// come.
    /// </summary>
    public void PathDone()
    {
        if (!cover)
            return;
        if (!IsWayToCover || mind.calculatingPath)
        {
            mind.Goto(cover.Transform.Position);
            return;
        }
        mind.LookDirection(cover.Transform.Forward);
        inCover = true;
        stayInCoverAction.Start();
        mind.StopSprint();
    }

    /// <summary>Called when a new life begins: the bot no longer hides from the dangers of the last one.</summary>
    public void Forget() => getInTemporaryCoverAction.Stop();
}

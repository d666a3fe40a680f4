/*
 * Claims places of cover, gives them back, and makes the bot sidestep in the open. The finders ask
 * CoverManager for a place and pass it to EnterCover, which marks it as taken and sends him there.
 * The cover field and the taken flag of its place must change together, so both are set in
 * EnterCover and cleared in LeaveCover. Timers decide how long temporary cover and a sidestep
 * count as going on.
 */
namespace Game;

/// <summary>Behind walls, for good or for a moment, and from side to side where there are none.</summary>
public sealed partial class AiActorController
{
    private const float FOLLOWING_FIND_TEMPORARY_COVER_MAX_DISTANCE_TO_LEADER = 30, STRAFE_MIN_TIME = 1.4f, STRAFE_MAX_TIME = 3;
    private const float STRAFE_TARGET_BACK_OFF_RANGE_TRESHOLD = 10;

    /// <summary>The place that he holds or heads for; nobody else takes it meanwhile.</summary>
    [State] public CoverPoint? cover;
    /// <summary>He has reached it.</summary>
    [State] public bool inCover;
    private TimedAction stayInCoverAction = new(3), getInTemporaryCoverAction = new(2.5f), strafeAction = new(1);

    public bool HasCover() => cover;
    public bool InCover() => inCover;
    public bool IsMovingToCover() => cover && !inCover;
    public bool IsInTemporaryCover() => !getInTemporaryCoverAction.TrueDone();
    public bool IsStrafingTarget() => !strafeAction.TrueDone();

    public override bool FindCover() => FindCoverAtPoint(actor.Position());

    public override bool FindCoverAtPoint(Vector3 point)
    {
        // The old place is given up before the search, so he has lost it even if nothing is found.
        LeaveCover();
        if (CoverManager.instance && CoverManager.instance.ClosestVacant(point) is { IsAlive: true } found)
            return EnterCover(found);
        // Without cover he still walks to the point, so false does not mean that he stays where he
        // is.
        CancelPath();
        Goto(point);
        return false;
    }

    public override bool FindCoverAwayFrom(Vector3 point)
    {
        LeaveCover();
        // Unlike FindCoverAtPoint, this sends him nowhere when it finds nothing.
        return CoverManager.instance && CoverManager.instance.ClosestVacantCoveringAwayFrom(point) is { IsAlive: true } found && EnterCover(found);
    }

    public override bool FindCoverTowards(Vector3 direction)
    {
        LeaveCover();
        return CoverManager.instance && CoverManager.instance.GetCoverPositionAgainstDirection(actor.Position(), direction) is { IsAlive: true } found && EnterCover(found);
    }

    public override bool EnterCover(CoverPoint coverPoint)
    {
        // Checked before the old place is given up, so a refused bot keeps the cover he had.
        if (!coverPoint.IsVacant)
            return false;
        LeaveCover();
        cover = coverPoint;
        coverPoint.taken = true;
        Goto(coverPoint.Transform.Position);
        if (!HasSpottedTarget())
            StartSprint();
        return true;
    }

    public override void LeaveCover()
    {
        inCover = false;
        // The place must be freed before the reference is dropped, or it would stay taken with
        // nobody in it.
        if (cover)
            cover.taken = false;
        cover = null;
    }

    /// <summary>Who has just chosen his cover does not run to the next one for each new enemy.</summary>
    private bool KeepsCover => cover && (inCover ? !stayInCoverAction.TrueDone() : hasPath || calculatingPath);

    private void FindTemporaryCoverTowardsPosition(Vector3 danger)
    {
        // A bot who keeps his cover only has the timer below restarted, even if the cover does not
        // face this danger.
        if (!KeepsCover)
        {
            // A follower more than 30 m behind hurries on instead. The timer is not started, so
            // IsInTemporaryCover does not hold him back from following.
            if (!isSquadLeader && squad is { shouldFollow: true, leader: { IsAlive: true } head }
                && Vector3.Distance(head.actor.Position(), actor.Position()) > FOLLOWING_FIND_TEMPORARY_COVER_MAX_DISTANCE_TO_LEADER)
                return;
            // Cover that already shields him from the danger is used again. If no other can be
            // had, he keeps what he holds, but the timer does not start.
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
        var way = (target!.Position() - place).ToGround().Normalized();
        // The way turned by a right angle on the ground: (0, 0, 1) gives (-1, 0, 0).
        var side = new Vector3(-way.Z, 0, way.X);
        // With a further waypoint, half the draws pick the side nearer to it and the rest fall to
        // a coin toss, so he sidesteps along his path about three times in four.
        if (hasPath && waypoint + 1 < vectorPath.Count && Dice.Game.Chance(0.5f))
            side *= Vector3.Dot(side, vectorPath[waypoint + 1] - place) >= 0 ? 1 : -1;
        else if (Dice.Game.Chance(0.5f))
            side = -side;
        strafeAction.StartLifetime(Dice.Game.Range(STRAFE_MIN_TIME, STRAFE_MAX_TIME));
        // Two metres aside and one back if the target is nearer than 10 m, otherwise one forward.
        Goto(place + 2 * side + (targetDistance < STRAFE_TARGET_BACK_OFF_RANGE_TRESHOLD ? -way : way));
        combatMovementHasOverridenLeaderPath = isSquadLeader;
    }
}

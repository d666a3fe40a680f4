/*
 * Starts and updates a squad's defence of a place. StartDefense picks the first response from the
 * order, and UpdateDefense switches between responses as the target point becomes safe or unsafe.
 * Two flags carry the state between calls: trackingDownPointAttacker while an enemy is pursued,
 * and blockingDefenderPointCapture from the alarm until DefendSpawn settles the squad again. The
 * methods that send the men out set these flags themselves, so UpdateDefense only reads them.
 */
namespace Game;

/// <summary>
/// How a squad holds a place: behind cover while it is quiet; under attack, in the middle of the place or in pursuit of the attacker.
/// </summary>
public sealed partial class Squad
{
    private TimedAction defenseTimeoutAction = new(5), blockSpawnCaptureAction = new(6);
    private bool blockingDefenderPointCapture, trackingDownPointAttacker;

    private void StartDefense(Order task)
    {
        // An explicit position wins over a squad to stay with, and that squad over the target
        // point.
        if (task.hasOverrideTargetPosition)
            MoveToAndDigInToProtect(task.overrideTargetPosition);
        else if (task.targetSquad is { } other)
            MoveTo(other.draggedPosition);
        else if (task.target is { IsAlive: true } target)
            if (target.IsSafe())
                DefendSpawn(target);
            else
                TrackDownOrBlock(target);
    }

    private void UpdateDefense(Order task)
    {
        if (task.target is not { IsAlive: true } target)
            return;
        var isSafe = target.IsSafe();
        // A threat prolongs a countdown that is still running: once less than DEFENSE_MIN_TIME is
        // left, it is set back to that value. A countdown that has run out is not revived.
        if (!defenseTimeoutAction.TrueDone() && defenseTimeoutAction.Remaining() < DEFENSE_MIN_TIME && (!isSafe || AnyMemberHasSpottedTarget()))
            defenseTimeoutAction.StartLifetime(DEFENSE_MIN_TIME);
        // BlockSpawnCapture clears the tracking flag and sets the blocking one, so this call does
        // not return below but goes on to DefendSpawn.
        if (isSafe && trackingDownPointAttacker)
            BlockSpawnCapture(target);
        if (trackingDownPointAttacker)
            return;
        if (!isSafe)
        {
            // Each block starts this timer, which keeps the men from being sent to new random
            // positions on every update.
            if (blockSpawnCaptureAction.TrueDone())
                TrackDownOrBlock(target);
        }
        else if (blockingDefenderPointCapture)
        {
            // DefendSpawn clears the blocking flag, so the squad is placed once after an alarm and
            // not on every update.
            DefendSpawn(target);
        }
        else if (!squadVehicle)
        {
            ReplaceLostCover(target);
        }
    }

    /// <summary>Finds new cover for men who had to leave theirs, one man at a time.</summary>
    private void ReplaceLostCover(SpawnPoint spawn)
    {
        foreach (var bot in aiMembers)
            if (!bot.HasCover() && !bot.actor.seat && !bot.HasPath() && !bot.calculatingPath && !bot.HasSpottedTarget() && spawn.GetAvailableCoverPoint() is { IsAlive: true } cover)
            {
                bot.EnterCover(cover);
                return;
            }
    }

    private void TrackDownOrBlock(SpawnPoint target)
    {
        TrackDownAttackerOfSpawn(target);
        if (!trackingDownPointAttacker)
            BlockSpawnCapture(target);
    }

    private void DefendSpawn(SpawnPoint spawn)
    {
        if (squadVehicle)
        {
            MoveToSpawnPoint(spawn);
        }
        else
        {
            foreach (var bot in aiMembers)
            {
                bot.LeaveCover();
                // A man already at a valid turret of this point keeps it. The others get out
                // first, then take a free turret, else cover at the point, else cover away from
                // its centre.
                if (bot.actor.seat && bot.actor.seat.vehicle is { IsAlive: true } own && spawn.IsValidDefenseTurret(own))
                    continue;
                bot.LeaveVehicle(isMovementOverride: false);
                if (spawn.GetAvailableTurret() is { IsAlive: true } turret)
                    bot.GotoAndEnterVehicle(turret);
                else if (spawn.GetAvailableCoverPoint() is { IsAlive: true } cover)
                    bot.EnterCover(cover);
                else
                    bot.FindCoverAwayFrom(spawn.Transform.Position);
            }
        }
        blockingDefenderPointCapture = trackingDownPointAttacker = false;
        leader!.actor.EmoteHalt();
    }

    private void BlockSpawnCapture(SpawnPoint spawn)
    {
        foreach (var bot in aiMembers)
        {
            if (bot.actor.seat && bot.actor.seat.vehicle is { IsAlive: true, isTurret: true })
                bot.LeaveVehicle(isMovementOverride: false);
            bot.LeaveCover();
            bot.Send(spawn.RandomPositionInCaptureZone());
        }
        (blockingDefenderPointCapture, trackingDownPointAttacker) = (true, false);
        blockSpawnCaptureAction.Start();
        leader!.actor.EmoteRegroup();
    }

    /// <summary>Sends the squad after an enemy who was seen taking the flag.</summary>
    private void TrackDownAttackerOfSpawn(SpawnPoint spawn)
    {
        trackingDownPointAttacker = false;
        // The flag stays false here, which makes TrackDownOrBlock fall back to blocking.
        if (spawn is not CapturePoint { IsAlive: true } point)
            return;
        // Sides are 0 and 1, so for team 0 the enemy is 1 - 0 = 1. The first match is chased to
        // the position he has now; the destination does not move with him.
        foreach (var enemy in ActorManager.AliveActorsOnTeam(1 - team))
            if (enemy.IsHighlighted() && enemy.IsHighPriorityTarget() && enemy.GetCurrentCapturePoint() == point)
            {
                trackingDownPointAttacker = blockingDefenderPointCapture = true;
                MoveTo(enemy.Position());
                return;
            }
    }
}

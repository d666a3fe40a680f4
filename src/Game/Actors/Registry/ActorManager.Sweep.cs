/*
 * Compares the soldiers of team 0 with those of team 1, a share of the pairs in each call, and
 * notes who sees and hears whom. SweepPairs sizes the tables and the share, VisitPairs goes on
 * from the place kept in the two iterators, and Settle and Offer record sight and possible
 * targets. Choices gather in pendingNextTarget until EndSweep copies them to nextTarget, so
 * readers of nextTarget get the result of a whole sweep. Sight between teams is indexed by
 * teamActorIndex, targets and hearing by actorIndex.
 */
namespace Game;

/// <summary>The sweep over all pairs of enemies: a whole one takes some 42 frames. In larger battles each soldier looks about for himself instead.</summary>
public sealed partial class ActorManager
{
    private const int MIN_LOOKUP_ARRAY_DIMENSION = 64, FRAMES_OF_SWEEP = 42, MAX_INTERACTION_UPDATES_PER_FRAME = 200, MAX_INTERACTION_VEHICLE_UPDATES_PER_FRAME = 10;
    private const float ACTOR_ALERT_HEARING_DISTANCE = 50;

    private int interactionIteratorTeam0, interactionIteratorTeam1, interactionIteratorVehicle;

    /// <summary>Full sweeps since the match began.</summary>
    [State] public int sweeps;

    /// <summary>
    /// Leaves all tables empty, so that the next GrowTables allocates them anew and no soldier of
    /// an earlier match is kept as a target.
    /// </summary>
    private void ForgetSight()
    {
        actorsCanSeeEachOther = new bool[0, 0];
        teammateActorCanSeePlayer = actorCanHearEnemy = [];
        nextTarget = pendingNextTarget = [];
        nextTargetDistance = [];
        lookouts.Clear();
        figures.Clear();
        lastLooks = new int[0, 0];
        interactionIteratorTeam0 = interactionIteratorTeam1 = sweeps = 0;
    }

    /// <summary>
    /// Must run before anything is written for a new soldier. The table of sight is copied by hand
    /// because Array.Resize takes only one-dimensional arrays; what was seen earlier in a sweep
    /// thus survives growth, while lastLooks starts again at zero.
    /// </summary>
    private void GrowTables()
    {
        var (count0, count1) = (actorsOnTeam[0].Count, actorsOnTeam[1].Count);
        var old = actorsCanSeeEachOther;
        if (count0 > old.GetLength(0) || count1 > old.GetLength(1))
        {
            actorsCanSeeEachOther = new bool[Room(count0), Room(count1)];
            for (var i = 0; i < old.GetLength(0); i++)
                for (var j = 0; j < old.GetLength(1); j++)
                    actorsCanSeeEachOther[i, j] = old[i, j];
            lastLooks = new int[Room(count0), Room(count1)];
            // Holds the player's comrades, who may be either team, so it needs room for the larger
            // one.
            Array.Resize(ref teammateActorCanSeePlayer, Math.Max(Room(count0), Room(count1)));
        }
        if (actors.Count <= nextTarget.Length)
            return;
        var known = nextTarget.Length;
        Array.Resize(ref nextTarget, Room(actors.Count));
        Array.Resize(ref pendingNextTarget, nextTarget.Length);
        Array.Resize(ref actorCanHearEnemy, nextTarget.Length);
        Array.Resize(ref nextTargetDistance, nextTarget.Length);
        // Array.Resize fills new places with 0, which would stand for a target at no distance;
        // float.MaxValue stands for no target yet.
        nextTargetDistance.AsSpan(known).Fill(float.MaxValue);

        static int Room(int count) => Math.Max(MIN_LOOKUP_ARRAY_DIMENSION, (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)count));
    }

    private void SweepPairs()
    {
        var (count0, count1) = (actorsOnTeam[0].Count, actorsOnTeam[1].Count);
        if (count0 == 0 || count1 == 0)
            return;
        GrowTables();
        // Rounds up, so 40 against 40 soldiers, 1600 pairs, gives 39 per call. The limit of 200 is
        // passed from 8401 pairs on, and then LookInTurn takes over.
        var pairs = (count0 * count1 + FRAMES_OF_SWEEP - 1) / FRAMES_OF_SWEEP;
        if (pairs > MAX_INTERACTION_UPDATES_PER_FRAME)
            LookInTurn();
        else if (VisitPairs(count0, count1, pairs))
            EndSweep();
    }

    /// <returns>Whether these were the last ones.</returns>
    private bool VisitPairs(int count0, int count1, int pairs)
    {
        for (; interactionIteratorTeam0 < count0; interactionIteratorTeam0++, interactionIteratorTeam1 = 0)
        {
            var a = actorsOnTeam[0][interactionIteratorTeam0];
            for (; interactionIteratorTeam1 < count1; interactionIteratorTeam1++)
            {
                // Tested before the visit and against less than zero, so a share of 39 lets 40
                // living pairs through. The iterators are not moved on here, and the next call
                // begins with this very pair.
                if (pairs < 0)
                    return false;
                var b = actorsOnTeam[1][interactionIteratorTeam1];
                if (a.dead || b.dead)
                {
                    // Costs nothing from the share, but must still be settled, or a dead soldier
                    // would remain seen and targeted.
                    Settle(a, b, 0, sees: false);
                    continue;
                }
                pairs--;
                LookAtEachOther(a, b);
            }
        }
        return true;
    }

    /// <summary>Vehicles that the player cannot see need less care.</summary>
    private void SweepVehicles()
    {
        if (vehicles.Count == 0)
            return;
        var eye = GameManager.GetPlayerCameraPosition();
        // Starts again when the end was reached or the list has shrunk. A call does not wrap
        // round: 25 vehicles are done in calls of 10, 10 and 5.
        if (interactionIteratorVehicle >= vehicles.Count)
            interactionIteratorVehicle = 0;
        for (var left = MAX_INTERACTION_VEHICLE_UPDATES_PER_FRAME; left > 0 && interactionIteratorVehicle < vehicles.Count; left--)
        {
            var vehicle = vehicles[interactionIteratorVehicle++];
            var place = (vehicle.targetLockPoint ? vehicle.targetLockPoint : vehicle.Transform).Position;
            vehicle.playerDistance = Vector3.Distance(place, eye);
            vehicle.canSeePlayer = !Physics.Linecast(place + Vector3.UnitY, eye, CAN_SEE_RAY_NO_VEHICLE_MASK);
        }
    }

    private void LookAtEachOther(Actor a, Actor b)
    {
        var sees = DoCanSeeCheck(a, b, Dice.Game, out var distance);
        if (distance <= ACTOR_ALERT_HEARING_DISTANCE)
        {
            // Hearing is noted for the listener: b hears a if a makes noise. The flags are only
            // switched on here, and EndSweep clears them.
            actorCanHearEnemy[b.actorIndex] |= ActorCanBeHeard(a);
            actorCanHearEnemy[a.actorIndex] |= ActorCanBeHeard(b);
        }
        a.closestEnemyDistancePreShift = MathF.Min(a.closestEnemyDistancePreShift, distance);
        b.closestEnemyDistancePreShift = MathF.Min(b.closestEnemyDistancePreShift, distance);
        Settle(a, b, distance, sees);
    }

    /// <summary>Writes down whether two see each other, and lets both consider it.</summary>
    private void Settle(Actor a, Actor b, float distance, bool sees)
    {
        // The first index belongs to team 0 and the second to team 1, so a and b must not be
        // swapped.
        actorsCanSeeEachOther[a.teamActorIndex, b.teamActorIndex] = sees;
        if (sees)
        {
            Offer(a, b, distance);
            Offer(b, a, distance);
            return;
        }
        if (ReferenceEquals(pendingNextTarget[a.actorIndex], b))
            pendingNextTarget[a.actorIndex] = null;
        if (ReferenceEquals(pendingNextTarget[b.actorIndex], a))
            pendingNextTarget[b.actorIndex] = null;
    }

    /// <summary>
    /// Runs once for each direction, as one may want the other as a target but not the reverse. A
    /// later enemy that ShouldTarget accepts replaces the earlier one.
    /// </summary>
    private void Offer(Actor actor, Actor enemy, float distance)
    {
        if (!ShouldTarget(actor, enemy, distance, Dice.Game, out var modifiedDistance))
            return;
        pendingNextTarget[actor.actorIndex] = enemy;
        nextTargetDistance[actor.actorIndex] = modifiedDistance;
    }

    private void EndSweep()
    {
        if (!GameManager.IsSpectating() && player && player.team is 0 or 1)
            foreach (var mate in actorsOnTeam[player!.team])
                teammateActorCanSeePlayer[mate.teamActorIndex] = !mate.dead && DoCanSeeCheck(mate, player, Dice.Game, out _);
        foreach (var actor in actors)
            actor.ShiftClosestEnemyDistance();
        // The pending targets are copied but not cleared: one stays until its enemy is out of
        // sight or another replaces it. The distances do start afresh, so the next sweep compares
        // enemies by their new places.
        pendingNextTarget.CopyTo(nextTarget, 0);
        Array.Fill(nextTargetDistance, float.MaxValue);
        Array.Clear(actorCanHearEnemy);
        interactionIteratorTeam0 = interactionIteratorTeam1 = 0;
        sweeps++;
    }
}

/*
 * Finds out which soldiers of the two teams see and hear each other, and from that the next target
 * of each. SweepPairs copies both teams into Watcher arrays, then VisitPairs takes up the round
 * where the iterators stopped. LookAtEachOther settles a pair at once or, in large battles, queues
 * a Glance, whose ray CastGlances tests, if need be on several threads. Settle and Offer write the
 * shared tables from the calling thread alone. After the last pair EndSweep copies the pending
 * targets to nextTarget and prepares the next round.
 */
using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Checks which enemies can see each other: a share of all pairs in each frame. A round takes about 42 frames, however many soldiers there
/// are.
/// </summary>
internal sealed partial class Sight
{
    private const int MIN_LOOKUP_ARRAY_DIMENSION = 64, FRAMES_OF_SWEEP = 42, MAX_INTERACTION_UPDATES_PER_FRAME = 200, MAX_INTERACTION_VEHICLE_UPDATES_PER_FRAME = 10, GLANCES_IN_PIECE = 64, FEW_PIECES = 4;
    /// <summary>
    /// WIDEST_VIEW_DOT is a cosine: 0.6 is about 53 degrees to either side of the direction a
    /// soldier faces.
    /// </summary>
    private const float ACTOR_ALERT_HEARING_DISTANCE = 50, WIDEST_VIEW_DOT = 0.6f;

    /// <summary>The data of a soldier that is needed to compare him with each enemy, copied into one array for speed.</summary>
    private struct Watcher
    {
        public Actor actor;
        public Vector3 eye;
        /// <summary>Distance in metres beyond which the soldier ignores enemies on foot, and beyond which he ignores vehicles.</summary>
        public float reach, vehicleReach;
        /// <summary>
        /// Look refreshes only isAlive for the dead, and skips reach, facing, target and
        /// seesAllAround for the player. These fields then hold old values, so isAlive and isPlayer
        /// must be tested first.
        /// </summary>
        public bool isAlive, isHeard, isPlayer, isSeated, seesAllAround;
        public Vector3 facing;
        public Actor? target;
    }

    /// <summary>
    /// A line of sight whose test is put off until CastGlances. The ends and the distance are kept
    /// from the moment of queuing; sees is filled in later, in place.
    /// </summary>
    private struct Glance(Actor a, Actor b, Vector3 from, Vector3 to, float distance)
    {
        public readonly Actor a = a, b = b;
        public readonly Vector3 from = from, to = to;
        public readonly float distance = distance;
        public bool sees;
    }

    private readonly List<Glance> glances = [];
    /// <summary>
    /// Kept so that no new delegate is made in each frame.
    /// </summary>
    private Action<int>? castPiece;

    /// <summary>
    /// Entry i describes soldier i of the team's list in the registry. The arrays may be longer
    /// than the team, so loops must go by the team's count.
    /// </summary>
    private Watcher[] watchers0 = [], watchers1 = [];
    /// <summary>
    /// The next pair to visit, kept between calls: all of team 1 is gone through for one soldier of
    /// team 0 before the next.
    /// </summary>
    private int interactionIteratorTeam0, interactionIteratorTeam1, interactionIteratorVehicle;

    public int sweeps;

    private void GrowTables(int count0, int count1)
    {
        var old = actorsCanSeeEachOther;
        if (count0 > old.GetLength(0) || count1 > old.GetLength(1))
        {
            actorsCanSeeEachOther = new bool[Room(count0), Room(count1)];
            // Copied by hand, since Array.Resize takes only one-dimensional arrays. Without it,
            // pairs already visited in this round would count as unseen until the next.
            for (var i = 0; i < old.GetLength(0); i++)
                for (var j = 0; j < old.GetLength(1); j++)
                    actorsCanSeeEachOther[i, j] = old[i, j];
            Array.Resize(ref watchers0, Room(count0));
            Array.Resize(ref watchers1, Room(count1));
            Array.Resize(ref teammateActorCanSeePlayer, Math.Max(Room(count0), Room(count1)));
        }
        // Counts all registered soldiers, also those of neither team, so it is checked apart from
        // the sizes of the teams.
        if (registry.actors.Count <= nextTarget.Length)
            return;
        var known = nextTarget.Length;
        Array.Resize(ref nextTarget, Room(registry.actors.Count));
        Array.Resize(ref pendingNextTarget, nextTarget.Length);
        Array.Resize(ref actorCanHearEnemy, nextTarget.Length);
        Array.Resize(ref nextTargetDistance, nextTarget.Length);
        // New places hold 0 after the resize, and MightNotice would then turn down nearly every
        // enemy as too far behind the best target. float.MaxValue means no target yet.
        nextTargetDistance.AsSpan(known).Fill(float.MaxValue);

        // Rounds up to a power of two, so that the tables seldom grow: 10 gives 64, 65 gives 128
        // and 200 gives 256.
        static int Room(int count) => Math.Max(MIN_LOOKUP_ARRAY_DIMENSION, (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)count));
    }

    public void SweepPairs()
    {
        var (team0, team1) = (registry.actorsOnTeam[0], registry.actorsOnTeam[1]);
        var (count0, count1) = (team0.Count, team1.Count);
        // Comes before the test for empty teams, because EndSweep writes to these tables even when
        // a team has nobody.
        GrowTables(count0, count1);
        if (count0 == 0 || count1 == 0)
        {
            if (Clock.Frame % FRAMES_OF_SWEEP == 0)
                EndSweep();     // even without enemies there is something to update: comrades who see each other, and dummies
            return;
        }
        Look(team0, watchers0);
        Look(team1, watchers1);
        // Rounds up: 40 against 40 gives 39 pairs per frame. 100 against 100 gives 239, which is
        // above 200 and makes the battle a large one.
        var pairs = (count0 * count1 + FRAMES_OF_SWEEP - 1) / FRAMES_OF_SWEEP;
        var isLarge = pairs > MAX_INTERACTION_UPDATES_PER_FRAME;
        glances.Clear();
        var isDone = VisitPairs(count0, count1, pairs, isLarge);
        if (glances.Count > 0)
            CastGlances();
        // Must follow CastGlances, or the last glances would be settled after the targets were
        // copied and would count towards the next round.
        if (isDone)
            EndSweep();
    }

    /// <summary>Checks the next pairs of enemies, up to the given number. Pairs with a dead soldier do not count.</summary>
    /// <returns>Whether all pairs have now been checked.</returns>
    private bool VisitPairs(int count0, int count1, int pairs, bool isLarge)
    {
        for (; interactionIteratorTeam0 < count0; interactionIteratorTeam0++, interactionIteratorTeam1 = 0)
        {
            ref var a = ref watchers0[interactionIteratorTeam0];
            for (; interactionIteratorTeam1 < count1; interactionIteratorTeam1++)
            {
                // Tested before the visit and against less than zero, so a share of 39 lets 40
                // living pairs through. The iterators stay on this pair for the next call.
                if (pairs < 0)
                    return false;
                ref var b = ref watchers1[interactionIteratorTeam1];
                if (a.isAlive && b.isAlive)
                {
                    pairs--;
                    LookAtEachOther(a, b, isLarge);
                }
                else
                {
                    // Takes nothing from the share, but wipes out that the two saw each other and
                    // frees a living soldier from a dead target.
                    Settle(a.actor, b.actor, 0, sees: false);
                }
            }
        }
        return true;
    }

    /// <summary>
    /// Finds out, for some of the vehicles in each frame, how far away the player is and whether he can see them. Their sounds depend on it.
    /// </summary>
    public void SweepVehicles()
    {
        var vehicles = registry.vehicles;
        if (vehicles.Count == 0)
            return;
        var eye = GameManager.GetPlayerCameraPosition();
        // Starts again after the last vehicle, or if the list has become shorter. One call does
        // not wrap round, so the last group may have fewer than 10.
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

    /// <summary>
    /// Runs in every frame with enemies, as positions, deaths and targets change between the parts
    /// of a round. GrowTables must have made the array long enough.
    /// </summary>
    private static void Look(List<Actor> team, Watcher[] watchers)
    {
        for (var i = 0; i < team.Count; i++)
        {
            var actor = team[i];
            ref var watcher = ref watchers[i];
            watcher.actor = actor;
            watcher.isAlive = !actor.dead;
            if (actor.dead)
                continue;
            watcher.eye = EyeOrigin(actor);
            watcher.isHeard = ActorCanBeHeard(actor);
            (watcher.isPlayer, watcher.isSeated) = (!actor.aiControlled, actor.seat);
            if (watcher.isPlayer)
                continue;
            // The player was skipped above, so the controller is a bot's. The vehicle reach is the
            // larger of two ranges, so that MightNotice does not rule out a huge vehicle for lying
            // beyond the ordinary range.
            var mind = (AiActorController)actor.controller;
            (watcher.reach, watcher.vehicleReach) = (mind.GetFocusRange(AiActorController.FocusType.Infantry),
                MathF.Max(mind.GetFocusRange(AiActorController.FocusType.Vehicle), mind.GetFocusRange(AiActorController.FocusType.HugeVehicle)));
            (watcher.target, watcher.facing, watcher.seesAllAround) = (mind.target, mind.facingDirectionVector, mind.modifier.ignoreFovCheck);
        }
    }

    private void LookAtEachOther(in Watcher a, in Watcher b, bool isLarge)
    {
        var distance = Vector3.Distance(a.eye, b.eye);
        if (distance <= ACTOR_ALERT_HEARING_DISTANCE)
        {
            actorCanHearEnemy[b.actor.actorIndex] |= a.isHeard;
            actorCanHearEnemy[a.actor.actorIndex] |= b.isHeard;
        }
        a.actor.closestEnemyDistancePreShift = MathF.Min(a.actor.closestEnemyDistancePreShift, distance);
        b.actor.closestEnemyDistancePreShift = MathF.Min(b.actor.closestEnemyDistancePreShift, distance);
        // The full check is used in small battles, for the player, and where one already has the
        // other as target. Other pairs must first pass MightNotice in one direction at least. If
        // neither does, they are recorded as unseen without a ray, so in large battles false can
        // also mean that neither would care.
        if (!isLarge || a.isPlayer || b.isPlayer || ReferenceEquals(a.target, b.actor) || ReferenceEquals(b.target, a.actor))
            Settle(a.actor, b.actor, distance, DoCanSeeCheck(a.actor, b.actor, out _));
        else if (MightNotice(a, b, distance) || MightNotice(b, a, distance))
            glances.Add(new(a.actor, b.actor, a.eye, b.eye, distance));
        else
            Settle(a.actor, b.actor, distance, sees: false);
    }

    /// <summary>
    /// Whether a soldier could notice an enemy: the enemy must be within reach, in front of him or within hearing, and not much farther away
    /// than his best target so far.
    /// </summary>
    private bool MightNotice(in Watcher watcher, in Watcher enemy, float distance)
    {
        // With a best target at 30, enemies beyond 60 are passed over. At the start of a round the
        // best distance is float.MaxValue, and this test stops nobody.
        if (distance > (enemy.isSeated ? watcher.vehicleReach : watcher.reach) || distance / 2 > nextTargetDistance[watcher.actor.actorIndex])
            return false;
        // Multiplying by the distance spares a normalization. An enemy 10 away, of which 7 lie
        // straight ahead, passes because 7 is more than 6.
        return distance < CAN_HEAR_MOVEMENT_PROXIMITY_SOUNDS_RANGE || watcher.seesAllAround || enemy.isHeard
            || Vector3.Dot(enemy.eye - watcher.eye, watcher.facing) > WIDEST_VIEW_DOT * distance;
    }

    /// <summary>Tests this frame's lines of sight on several threads. Used in large battles, where most pairs need only one ray.</summary>
    private void CastGlances()
    {
        castPiece ??= CastPiece;
        // Rounds up: 130 glances make 3 pieces. Up to 4 pieces, or 256 glances, are tested on the
        // calling thread.
        var pieces = (glances.Count + GLANCES_IN_PIECE - 1) / GLANCES_IN_PIECE;
        Physics.Refresh(CAN_SEE_RAY_INCLUDE_VEHICLE_MASK);
        if (pieces > FEW_PIECES)
            Workers.ForEach(pieces, castPiece);
        else
            for (var piece = 0; piece < pieces; piece++)
                CastPiece(piece);
        // Done by one thread after all rays, because several glances may concern the same soldier
        // and would write to the same entries.
        foreach (ref var glance in CollectionsMarshal.AsSpan(glances))
            Settle(glance.a, glance.b, glance.distance, glance.sees);
    }

    private void CastPiece(int piece)
    {
        // Pieces do not overlap, so threads write to different glances; of 130, the third piece
        // has just the last 2. The span points into the list itself, which must not grow or shrink
        // meanwhile.
        foreach (ref var glance in CollectionsMarshal.AsSpan(glances)[(piece * GLANCES_IN_PIECE)..Math.Min((piece + 1) * GLANCES_IN_PIECE, glances.Count)])
            glance.sees = CanSeeRayTest(glance.a, glance.b, glance.from, glance.to);
    }

    /// <summary>Records whether two enemies see each other, and lets each consider the other as a target.</summary>
    private void Settle(Actor a, Actor b, float distance, bool sees)
    {
        // The table's first index is for team 0 and its second for team 1, so a must come from
        // team 0.
        actorsCanSeeEachOther[a.teamActorIndex, b.teamActorIndex] = sees;
        if (sees)
        {
            Offer(a, b, distance);
            Offer(b, a, distance);
            return;
        }
        // SweepPairs settles a pair once per round, so a target dropped here was left over from an
        // earlier round. Any other pending target stays.
        if (ReferenceEquals(pendingNextTarget[a.actorIndex], b))
            pendingNextTarget[a.actorIndex] = null;
        if (ReferenceEquals(pendingNextTarget[b.actorIndex], a))
            pendingNextTarget[b.actorIndex] = null;
    }

    /// <summary>
    /// Keeps the distance as ShouldTarget has modified it, which is what later enemies are measured
    /// against.
    /// </summary>
    private void Offer(Actor actor, Actor enemy, float distance)
    {
        if (!ShouldTarget(actor, enemy, distance, out var modifiedDistance))
            return;
        pendingNextTarget[actor.actorIndex] = enemy;
        nextTargetDistance[actor.actorIndex] = modifiedDistance;
    }

    /// <summary>
    /// Works one way: enemies may target the dummy, but it gets no target itself. The team must be
    /// 0 or 1, which SetAlive ensures for those in aliveActors.
    /// </summary>
    private void OfferDummy(Actor dummy)
    {
        foreach (var enemy in registry.actorsOnTeam[1 - dummy.team])
            if (!enemy.dead && DoCanSeeCheck(enemy, dummy, out var distance))
                Offer(enemy, dummy, distance);
    }

    private void EndSweep()
    {
        var player = registry.player;
        // While the player is spectating or belongs to neither team, the earlier answers stay as
        // they are.
        if (!GameManager.IsSpectating() && player && player.team is 0 or 1)
            foreach (var mate in registry.actorsOnTeam[player!.team])
                teammateActorCanSeePlayer[mate.teamActorIndex] = !mate.dead && DoCanSeeCheck(mate, player, out _);
        // Dummies must be offered before the pending targets are copied and while the distances of
        // this round still stand, so that they compete with real enemies.
        foreach (var side in registry.aliveActors)
            foreach (var target in side)
                if (target is ForcedAiTarget)
                    OfferDummy(target);
        foreach (var actor in registry.actors)
            actor.ShiftClosestEnemyDistance();
        // The pending targets are not cleared, so a soldier keeps his target until it is out of
        // sight or another is accepted. Resetting the distances below lets the next round judge
        // all enemies by their new places.
        pendingNextTarget.CopyTo(nextTarget, 0);
        Array.Fill(nextTargetDistance, float.MaxValue);
        Array.Clear(actorCanHearEnemy);
        interactionIteratorTeam0 = interactionIteratorTeam1 = 0;
        sweeps++;
    }
}

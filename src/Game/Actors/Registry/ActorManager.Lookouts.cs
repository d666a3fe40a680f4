using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// How soldiers of large battles find their enemies. Each looks about in his turn, from the nearest enemy on, until he has seen one whom he
/// would fight: most pairs of enemies never need a ray. All whose turn it is look at once, on all cores; they are of one team, so that no
/// two of them write about the same pair.
/// </summary>
public sealed partial class ActorManager
{
    private const float WIDEST_VIEW_DOT = 0.6f, NOBODY_NEAR = 9999;

    /// <summary>What everybody who looks about asks of each of his enemies, side by side in memory.</summary>
    private readonly record struct Figure(Actor Actor, Vector3 Eye, bool IsHeard, bool IsSeated);

    /// <summary>Has dice of his own, so that the same battle comes of the same seed on any number of cores.</summary>
    private sealed class Lookout(int seed)
    {
        public readonly Dice dice = new(seed);
        public readonly PriorityQueue<Actor, float> noticed = new();
        public Actor actor = null!;
    }

    private readonly List<Lookout> lookouts = [];
    private readonly List<Figure> figures = [];
    /// <summary>The frame of the last ray between two, by their places in their teams. What one has found out serves the other too.</summary>
    private int[,] lastLooks = new int[0, 0];
    private Action<int>? lookAbout;

    private void LookInTurn()
    {
        var team = interactionIteratorTeam0 < actorsOnTeam[0].Count ? 0 : 1;
        ref var next = ref team == 0 ? ref interactionIteratorTeam0 : ref interactionIteratorTeam1;
        var turns = (actorsOnTeam[0].Count + actorsOnTeam[1].Count + FRAMES_OF_SWEEP - 1) / FRAMES_OF_SWEEP;
        var count = 0;
        for (; next < actorsOnTeam[team].Count && count < turns; next++)
        {
            var actor = actorsOnTeam[team][next];
            if (actor.dead)
            {
                (nextTarget[actor.actorIndex], actorCanHearEnemy[actor.actorIndex]) = (null, false);
                continue;
            }
            if (count == lookouts.Count)
                lookouts.Add(new(Dice.Game.Range(0, int.MaxValue)));
            lookouts[count++].actor = actor;
        }
        figures.Clear();
        foreach (var enemy in aliveActors[1 - team])
            figures.Add(new(enemy, EyeOrigin(enemy), ActorCanBeHeard(enemy), enemy.seat));
        Physics.Refresh(CAN_SEE_RAY_INCLUDE_VEHICLE_MASK);
        Workers.ForEach(count, lookAbout ??= LookAbout);
        if (interactionIteratorTeam1 < actorsOnTeam[1].Count)
            return;
        interactionIteratorTeam0 = interactionIteratorTeam1 = 0;
        sweeps++;
    }

    private void LookAbout(int turn)
    {
        var lookout = lookouts[turn];
        var actor = lookout.actor;
        var mind = actor.aiControlled ? (AiActorController)actor.controller : null;
        var eye = EyeOrigin(actor);
        var (closest, hears) = (NOBODY_NEAR, false);
        foreach (ref readonly var enemy in CollectionsMarshal.AsSpan(figures))
        {
            var distance = Vector3.Distance(eye, enemy.Eye);
            closest = MathF.Min(closest, distance);
            hears |= enemy.IsHeard && distance <= ACTOR_ALERT_HEARING_DISTANCE;
            if (!mind)
                continue;
            if (ReferenceEquals(enemy.Actor, mind.squad?.attackTarget))
                lookout.noticed.Enqueue(enemy.Actor, 0);        // before all others
            else if (MightNotice(mind, enemy, enemy.Eye - eye, distance))
                lookout.noticed.Enqueue(enemy.Actor, distance);
        }
        (actor.closestEnemyDistance, actorCanHearEnemy[actor.actorIndex]) = (closest, hears);
        if (!mind)
            return;
        LookAtPlayer(actor, lookout.dice);
        if (mind.HasTarget())
            Sees(actor, mind.target!, lookout.dice, isCareful: true);
        ChooseEnemy(lookout);
    }

    /// <summary>Near enough, and before his eyes or not to be missed.</summary>
    private static bool MightNotice(AiActorController mind, in Figure enemy, Vector3 way, float distance) =>
        distance <= (enemy.IsSeated ? MathF.Max(mind.vehicleFocus.range, mind.hugeVehicleFocus.range) : mind.infantryFocus.range)
        && (distance < CAN_HEAR_MOVEMENT_PROXIMITY_SOUNDS_RANGE || mind.modifier.ignoreFovCheck || enemy.IsHeard
            || Vector3.Dot(way, mind.facingDirectionVector) > WIDEST_VIEW_DOT * distance);

    /// <summary>Many signs for the player depend on who sees him.</summary>
    private void LookAtPlayer(Actor actor, Dice dice)
    {
        if (!player || player.dead)
            return;
        if (player.team == actor.team)
            teammateActorCanSeePlayer[actor.teamActorIndex] = DoCanSeeCheck(actor, player, dice, out _);
        else
            Sees(actor, player, dice, isCareful: true);
    }

    private void ChooseEnemy(Lookout lookout)
    {
        var (actor, dice) = (lookout.actor, lookout.dice);
        ref var nearest = ref nextTargetDistance[actor.actorIndex];
        nearest = float.MaxValue;
        Actor? chosen = null;
        // One who counts as much nearer than he is may stand behind the first.
        while (lookout.noticed.TryDequeue(out var enemy, out var distance) && distance / 2 < nearest)
            if (ShouldTarget(actor, enemy, distance, dice, out var modifiedDistance) && Sees(actor, enemy, dice, isCareful: false))
                (chosen, nearest) = (enemy, modifiedDistance);
        lookout.noticed.Clear();
        ref var next = ref nextTarget[actor.actorIndex];
        if (chosen || next && (next.dead || !Sees(actor, next, dice, isCareful: true)))
            next = chosen;
    }

    /// <param name="isCareful">Two looks instead of one.</param>
    private bool Sees(Actor actor, Actor enemy, Dice dice, bool isCareful)
    {
        if (enemy.team != 1 - actor.team)
            return false;
        var (a, b) = actor.team == 0 ? (actor, enemy) : (enemy, actor);
        ref var lastLook = ref lastLooks[a.teamActorIndex, b.teamActorIndex];
        ref var sees = ref actorsCanSeeEachOther[a.teamActorIndex, b.teamActorIndex];
        if (Clock.Frame - lastLook < FRAMES_OF_SWEEP)
            return sees;
        lastLook = Clock.Frame;
        return sees = isCareful ? DoCanSeeCheck(actor, enemy, dice, out _) : CanSeeRayTest(actor, enemy, EyeOrigin(actor), EyeOrigin(enemy));
    }
}

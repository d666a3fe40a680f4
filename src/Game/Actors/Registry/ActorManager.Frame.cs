using System.Runtime.InteropServices;

namespace Game;

/// <summary>The work of the registry in each frame. Work that grows with the number of soldiers is spread over several frames.</summary>
public sealed partial class ActorManager
{
    private const float TARGET_AI_TICK_RATE_PERIOD_TIME = 0.2f;
    private const float LENGTH_OF_SOLDIER = 2;
    private const int MAX_AI_TICKS_PER_FRAME = 50, MAX_AI_ACTORS_PLAYING_FOOTSTEPS = 8;

    private readonly List<int> attackingActors = new(64);
    private readonly (float Distance, Actor? Actor)[] heard = new (float, Actor?)[MAX_AI_ACTORS_PLAYING_FOOTSTEPS];
    private readonly List<(Actor Actor, WDamageInfo Harm)> burning = [];
    private readonly int[] interactionIteratorSquads = new int[2];
    private int currentCapturePointUpdateIndex;
    private int lastAiUpdateEnd, ai_ticked, ai_maxTickCount;
    private float ai_tickFillRatio;

    protected override void OnFrame()
    {
        Physics.Refresh(Actor.PROJECT_TO_GROUND_MASK);      // once here, for all soldiers who look for ground in this frame
        LookTogether();
        if (GameManager.instance.ingame)
            Survey();
        SetOutTogether();
    }

    private void Survey()
    {
        if (Clock.Scale > 0)
        {
            TickMinds();
            QueryTriggers();
        }
        UpdateNextCapturePoint();
        sight.SweepVehicles();
        sight.SweepPairs();
        UpdateSquadClusters();
        if (!GameManager.IsSpectating())
            ChooseFootsteps();
        ExpireSmokeTargets();
        if (Clock.Scale > 0)
            BurnInDamageZones();
    }

    /// <summary>Makes some of the bots think in this frame. Whatever the frame rate, each bot's turn comes about five times a second.</summary>
    private void TickMinds()
    {
        var count = aiActorControllers.Count;
        if (count == 0)
            return;
        ai_tickFillRatio = Clock.SmoothFrameTime / TARGET_AI_TICK_RATE_PERIOD_TIME;
        ai_maxTickCount = Math.Min((int)MathF.Ceiling(ai_tickFillRatio * count), MAX_AI_TICKS_PER_FRAME);
        ai_ticked = 0;
        var start = lastAiUpdateEnd;
        lastAiUpdateEnd = (start + ai_maxTickCount) % count;
        for (var i = 0; i < count && ai_ticked < ai_maxTickCount; i++)
        {
            var index = (start + i) % count;
            var mind = aiActorControllers[index];
            if (actorData[index].dead || !mind || !mind.Enabled)
                continue;
            mind.TickAiCoroutines();
            lastAiUpdateEnd = (index + 1) % count;
            ai_ticked++;
        }
    }

    public static bool AITickIsThrottled() => instance.ai_ticked == MAX_AI_TICKS_PER_FRAME;

    /// <summary>Says how many bots think in each frame, for the player's frame-rate display.</summary>
    public static string GetAITickStatusString() => !instance || instance.aiActorControllers.Count == 0 ? "NO AI TICKS" : FormattableString.Invariant(
        $"AI Ticks Per Frame: {instance.ai_ticked}/{instance.ai_maxTickCount}, Actor Count: {instance.aiActorControllers.Count}, Frame Ratio: {instance.ai_tickFillRatio:P1}");

    /// <summary>Counts the soldiers who stand at a capture point: one point in each frame, in turn.</summary>
    private void UpdateNextCapturePoint()
    {
        while (currentCapturePointUpdateIndex < spawnPoints.Length)
            if (spawnPoints[currentCapturePointUpdateIndex++] is CapturePoint { IsAlive: true, Object.IsActive: true } point)
            {
                CountAt(point);
                return;
            }
        currentCapturePointUpdateIndex = 0;
    }

    private void CountAt(CapturePoint point)
    {
        attackingActors.Clear();
        var (team0Count, team1Count) = (0, 0);
        var center = point.Transform.Position;
        var records = CollectionsMarshal.AsSpan(actorData);
        for (var i = 0; i < records.Length; i++)
        {
            ref var record = ref records[i];
            if (!record.canCaptureFlag || !IsAt(point, center, record.position))
                continue;
            record.SetCurrentPoint(point);
            if (record.team == 0)
                team0Count++;
            else
                team1Count++;
            if (point.owner < 0 ? record.team == point.pendingOwner : record.team != point.owner)
                attackingActors.Add(i);
        }
        point.UpdateOwner(attackingActors, team0Count, team1Count);
    }

    private static bool IsAt(CapturePoint point, Vector3 center, Vector3 place)
    {
        if (point.captureVolume)
            return point.captureVolume.PointIsInVolume(place);
        var way = place - center;
        return way.Y >= -point.captureFloor && way.Y <= point.captureCeiling && way.ToGround().LengthSquared() < point.captureRange * point.captureRange;
    }

    private void QueryTriggers()
    {
        for (var i = 0; i < activeTriggers.Count; i++)
        {
            var volume = activeTriggers[i];
            if (!volume.actorQueryActive)
                continue;
            ref var state = ref CollectionsMarshal.AsSpan(triggerStates)[i];
            state.ClearTeamCounters();
            for (var k = 0; k < Math.Min(actors.Count, TriggerVolumeActorState.TOTAL_ACTORS_SUPPORTED); k++)
                state.UpdateActorFlag(k, !actors[k].dead && volume.PointIsInVolume(actors[k].Position()), actors[k].team == 0);
        }
    }

    /// <summary>Updates the convoys of both teams: in each frame only the convoy of one squad of each team, in turn.</summary>
    private void UpdateSquadClusters()
    {
        for (var team = 0; team < 2; team++)
        {
            var squads = squadsOnTeam[team];
            if (squads.Count == 0)
                continue;
            ref var at = ref interactionIteratorSquads[team];
            at = (at + 1) % squads.Count;
            var squad = squads[at];
            if (squad.CanLeadCluster())
                (squad.hostCluster ??= new SquadCluster(squad)).Update();
            else
                squad.hostCluster?.Destroy();
        }
    }

    /// <summary>Forgets what soldiers of the last match wore and carried, because it may belong to a mod that is gone.</summary>
    public void ForgetLastMatch()
    {
        Array.Fill(heard, (float.MaxValue, null));
        Array.Clear(actorSkin);
        burning.Clear();
    }

    /// <summary>Decides whose steps are heard: only those of the nearest bots.</summary>
    private void ChooseFootsteps()
    {
        Array.Fill(heard, (float.MaxValue, null));
        foreach (var actor in actors)
        {
            actor.muteFootsteps = true;
            if (actor.dead || !actor.moving || !actor.aiControlled || actor.seat)
                continue;
            var distance = ActorDistanceToPlayer(actor);
            var place = heard.Length;
            while (place > 0 && distance < heard[place - 1].Distance)
                place--;
            if (place == heard.Length)
                continue;
            Array.Copy(heard, place, heard, place + 1, heard.Length - place - 1);
            heard[place] = (distance, actor);
        }
        foreach (var (_, actor) in heard)
            if (actor)
                actor.muteFootsteps = false;
    }

    private void ExpireSmokeTargets()
    {
        for (var team = 0; team < 2; team++)
        {
            var targets = smokeTargets[team];
            if (targets.Count == 0)
                continue;
            ref var at = ref smokeTargetUpdateIndex[team];
            at = (at + 1) % targets.Count;
            if (targets[at].IsExpired)
                targets.RemoveAt(at--);
        }
    }

    /// <summary>
    /// Burns all who stand in a fire or another dangerous zone. First all of them are found, then hurt: a death may make a script add soldiers or
    /// remove a zone.
    /// </summary>
    private void BurnInDamageZones()
    {
        burning.Clear();
        foreach (var zone in damageZones)
        {
            var toZone = zone.Transform.ToLocal;
            var place = zone.Transform.Position;
            var reach = zone.Transform.Scale.Length() / 2 + LENGTH_OF_SOLDIER;
            foreach (var actor in actors)
            {
                // A rough check first: the exact place of a soldier's middle matters only close to the zone.
                if (actor.dead || Vector3.DistanceSquared(actor.Position(), place) > reach * reach)
                    continue;
                var center = actor.CenterPosition();
                var inside = Vector3.Abs(Vector3.Transform(center, toZone));
                if (inside.X < 0.5f && inside.Y < 0.5f && inside.Z < 0.5f)
                    burning.Add((actor, new(zone.damagePerSecond * Clock.FrameTime, zone.balanceDamagePerSecond * Clock.FrameTime,
                        center, Vector3.UnitY, Vector3.Zero) { isPiercing = true }));
            }
        }
        foreach (var (actor, harm) in burning)
            if (actor && !actor.dead)
                actor.Damage(null, harm);
    }
}

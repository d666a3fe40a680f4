namespace Game;

/// <summary>Respawning: the dead of both teams come back in waves.</summary>
public abstract partial class GameModeBase
{
    public const int MINIMUM_ACTORS_IN_WAVE = 2;
    /// <summary>Seconds that must pass before a dead soldier can respawn.</summary>
    public const float MIN_DEAD_TIME = 6;
    /// <summary>The number of frames over which the soldiers of a large wave are spawned.</summary>
    private const float FRAMES_OF_WAVE = 40;

    /// <summary>The largest number of living soldiers that each team may have at once.</summary>
    public int[] maxActiveSoldiersAllowed = [int.MaxValue, int.MaxValue];
    /// <summary>The countdown to the next respawn wave.</summary>
    public TimedAction respawnWaveAction = new(1);
    private readonly Routine?[] wavesUnderWay = new Routine?[2];
    private bool comesAtOnce;

    /// <summary>Called when the player has confirmed his first loadout of the match. Starts the respawn waves.</summary>
    public virtual void PlayerAcceptedLoadoutFirstTime() => StartRecurringSpawnWave();

    public void StartRecurringSpawnWave()
    {
        var interval = Math.Clamp(GameManager.GameParameters().respawnTime, 1, 120);
        Schedule(nameof(SpawnDeadActors), SpawnDeadActors, 2, interval);
        respawnWaveAction = new TimedAction(interval);
    }

    /// <summary>Starts a respawn wave for both teams.</summary>
    public void SpawnDeadActors()
    {
        SpawnDeadActorsOfTeam(0, ignoreDeadTime: false);
        SpawnDeadActorsOfTeam(1, ignoreDeadTime: false);
        respawnWaveAction.Start();
    }

    /// <summary>Spawns all soldiers of both teams at once, at the start of a battle.</summary>
    public void ForceSpawnDeadActors()
    {
        comesAtOnce = true;
        SpawnDeadActorsOfTeam(0, ignoreDeadTime: true);
        SpawnDeadActorsOfTeam(1, ignoreDeadTime: true);
        comesAtOnce = false;
    }

    public virtual void SpawnDeadActorsOfTeam(int team, bool ignoreDeadTime)
    {
        var waiting = new List<Actor>();
        foreach (var actor in ActorManager.ActorsOnTeam(team))
            if (actor.IsReadyToSpawn() && (ignoreDeadTime || Clock.Time > actor.deathTimestamp + MIN_DEAD_TIME))
                waiting.Add(actor);
        SpawnActorList(waiting, team);
    }

    /// <summary>Whole seconds until the player can respawn.</summary>
    public virtual int TimeToPlayerRespawn()
    {
        var wave = Clock.Time + respawnWaveAction.Remaining();
        var player = ActorManager.instance.player;
        if (player)
            for (var skipped = 0; skipped < 10 && wave <= player.deathTimestamp + MIN_DEAD_TIME; skipped++)
                wave += respawnWaveAction.lifetime;
        return (int)MathF.Ceiling(wave - Clock.Time);
    }

    public virtual bool ShowRemainingTimeToPlayerSpawn() => !respawnWaveAction.TrueDone();

    /// <summary>Spawns the soldiers of a wave: the player where he has chosen to, bots in squads with an order.</summary>
    public virtual void SpawnActorList(List<Actor> actorsToSpawn, int team)
    {
        if (!ActorManager.TeamHasAnySpawnPoint(team))
            return;
        SpawnPlayerOf(actorsToSpawn);
        var most = maxActiveSoldiersAllowed[team];
        var room = Math.Max(most - ActorManager.AliveActorsOnTeam(team).Count, 0);
        if (actorsToSpawn.Count > room)
            actorsToSpawn.RemoveRange(room, actorsToSpawn.Count - room);
        var fewest = Math.Min(Math.Min(MINIMUM_ACTORS_IN_WAVE, ActorManager.GetNumberOfBotsInTeam(team)), most);
        if (actorsToSpawn.Count > 0 && actorsToSpawn.Count >= fewest && wavesUnderWay[team] is null or { IsDone: true })
            wavesUnderWay[team] = Run(SpawnSquads(actorsToSpawn, team, comesAtOnce ? float.MaxValue : MathF.Max(actorsToSpawn.Count / FRAMES_OF_WAVE, 1)));
    }

    /// <summary>
    /// Spawns the bots of a wave squad by squad over several frames. Spawning a soldier with his weapons takes a millisecond, so a whole wave
    /// at once would make the game stutter.
    /// </summary>
    private static IEnumerator<Wait> SpawnSquads(List<Actor> waiting, int team, float soldiersInAFrame)
    {
        // Squads start a few frames after the player, and those of team 1 after those of team 0: if two of these came in one frame, the game
        // would stutter.
        var room = soldiersInAFrame - 3 * (team + 1);
        for (var readyAfter = 0.3f; waiting.Count > 0; readyAfter += 0.1f)
        {
            for (; room <= 0; room += soldiersInAFrame)
                yield return Wait.Frame;
            waiting.RemoveAll(static actor => !actor.IsReadyToSpawn());       // others may have come back in another way meanwhile
            if (waiting.Count == 0 || OrderManager.GetHighestPriorityOrder(team) is not { } order)
                yield break;
            room -= waiting.Count;
            SpawnSquad(waiting, team, order, readyAfter);
            room += waiting.Count;
        }
    }

    public static void SpawnBotActor(Actor actor, Vector3 position, AiActorController.LoadoutPickStrategy loadoutStrategy)
    {
        ((AiActorController)actor.controller).loadoutStrategy = loadoutStrategy;
        actor.SpawnAt(position, Quaternion.Identity);
    }

    /// <summary>Lets the player, who has died, continue in the body of a comrade, and tells him whose it is.</summary>
    protected static void GoOnAs(Actor comrade)
    {
        ActorManager.PlayerTakeOverBot(comrade);
        OverlayUi.ShowOverlayText(GameManager.Localized("你现在是 ", "You go on as ") + comrade.name, 4);
    }

    private void SpawnPlayerOf(List<Actor> actorsToSpawn)
    {
        var index = actorsToSpawn.FindIndex(actor => !actor.aiControlled);
        if (index < 0)
            return;
        var player = actorsToSpawn[index];
        actorsToSpawn.RemoveAt(index);
        var point = player.controller.SelectedSpawnPoint();
        if (!point)
            return;
        if (OrderManager.GetAttackFrom(point) is { target: { IsAlive: true } goal })
        {
            player.SpawnAt(point.GetSpawnPosition(goal.Transform.Position, out var heading), heading);
            if (ArrowsManager.ins)
                ArrowsManager.ins.SendTo(goal);
            SendOff(goal);
        }
        else
        {
            player.SpawnAt(point.GetSpawnPosition(), Quaternion.Identity);
        }
    }

    /// <summary>Tells the player, when he has spawned, which enemy point his side attacks from there.</summary>
    protected virtual void SendOff(SpawnPoint goal) =>
        OverlayUi.ShowOverlayText(GameManager.Localized($"拿下{FlagArrow.NameOf(goal)}！", $"Take {FlagArrow.NameOf(goal)}!"), 4);
}

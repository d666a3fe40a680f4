namespace Game;

/// <summary>
/// A mission that is told by its level: <see cref="Trigger"/> calls a name, and every <see cref="TriggeredComponent"/> that waits for that name
/// acts. The first name is "start"; "won" and "lost" end the match. Without respawns a fallen player goes on as one of his comrades, and when
/// none is left, "fallen" is called.
/// </summary>
public sealed class ScriptedMode : GameModeBase
{
    private const float FALL_TIME = 3, FADE_TIME = 0.6f;

    /// <summary>
    /// Whether points can be captured. If not, the enemy holds the whole level, and there are no vehicles but those that the mission
    /// brings.
    /// </summary>
    public bool usesPoints = true;
    /// <summary>The radio call that is playing now.</summary>
    internal RadioCall? speaker;
    private List<TriggeredComponent> triggeredComponents = [];
    /// <summary>The loadout that was set last. The next soldier who spawns gets it; null leaves the choice to the usual rules.</summary>
    private WeaponManager.LoadoutSet? lastLoadout;

    public override bool NeedsPoints => false;

    /// <summary>
    /// Calls a name: each <see cref="TriggeredComponent"/> that waits for the name acts. Returns how many have acted; 0 in other modes.
    /// </summary>
    public static int Trigger(string trigger)
    {
        if (instance is not ScriptedMode { IsAlive: true } mode)
            return 0;
        var acted = mode.triggeredComponents.Count(component => component && component.OnGlobalTrigger(trigger));
        if (trigger is "won" or "lost")
            mode.Win(trigger == "won" ? GameManager.PlayerTeam() : 1 - GameManager.PlayerTeam());
        return acted;
    }

    /// <summary>
    /// Brings a bot to this place. A fallen bot of that side is used before a new one is made, and no longer belongs to those he came with before.
    /// </summary>
    public Actor SpawnBot(Vector3 position, int team, WeaponManager.LoadoutSet? loadout)
    {
        var bot = ActorManager.ActorsOnTeam(team).Find(static actor => actor.aiControlled && actor.dead);
        if (!bot)
            bot = ActorManager.CreateAIActor(team);
        foreach (var spawner in triggeredComponents.OfType<ActorSpawner>())
            spawner.bots.Remove(bot);
        lastLoadout = loadout;
        SpawnBotActor(bot, position, new());
        return bot;
    }

    public Actor SpawnPlayer(Vector3 position, WeaponManager.LoadoutSet? loadout)
    {
        var player = ActorManager.instance.player!;
        if (!player.dead)
        {
            Log.Error("Trying to spawn player while being alive");
            return player;
        }
        lastLoadout = loadout;
        player.SpawnAt(position, Quaternion.Identity);
        player.hasHeroArmor = true;
        return player;
    }

    public override void StartGame()
    {
        triggeredComponents = Scenes.FindAll<TriggeredComponent>();
        SetupOwnersDefault(allowConfiguration: false);
        if (!usesPoints)
            PutPointsAway();
        Trigger("start");
    }

    private static void PutPointsAway()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            point.SetOwner(1 - GameManager.PlayerTeam(), initialOwner: true);
            point.SetGhost(true);
            if (point is CapturePoint flag)
                flag.canCapture = false;
        }
        foreach (var spawner in Scenes.FindAll<VehicleSpawner>())
            spawner.Enabled = spawner.GetInParents<ScriptedMode>();
    }

    public override bool NamesFlags => usesPoints;

    public override bool GivesOneLife => !allowDefaultRespawn;
    public override string? StartPlace => allowDefaultRespawn ? null : GameManager.Localized("任务起点", "The mission's start");

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        if (allowDefaultRespawn)
            base.PlayerAcceptedLoadoutFirstTime();
    }

    public override void ActorDied(Actor actor, Vector3 position, bool wasSilentKill)
    {
        if (!actor.aiControlled && !allowDefaultRespawn && !wasSilentKill)
            Run(GoOnAsComrade(position));
    }

    private IEnumerator<Wait> GoOnAsComrade(Vector3 fallenAt)
    {
        yield return Wait.Seconds(FALL_TIME);
        if (GameManager.HasWinner)
            yield break;
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, FADE_TIME, Color.Black);
        yield return Wait.Seconds(FADE_TIME);
        var comrade = ActorManager.AliveActorsOnTeam(GameManager.PlayerTeam())
            .Where(static actor => actor is { isInvulnerable: false, controller: AiActorController { isSquadLeader: true } })
            .MinBy(actor => Vector3.Distance(actor.Position(), fallenAt));
        if (GameManager.HasWinner || !comrade)
        {
            EffectUi.FadeIn(EffectUi.FadeType.FullScreen, FADE_TIME, Color.Black);
            if (!GameManager.HasWinner && Trigger("fallen") == 0)
                Trigger("lost");
            yield break;
        }
        GoOnAs(comrade);
        ActorManager.instance.player!.hasHeroArmor = true;
    }

    public override WeaponManager.LoadoutSet? GetLoadout(Actor actor) => lastLoadout ?? base.GetLoadout(actor);

    public override void OnSurrender() => BattleResult.SetWinner(1 - GameManager.PlayerTeam());
}

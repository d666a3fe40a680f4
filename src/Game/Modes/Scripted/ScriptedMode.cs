namespace Game;

/// <summary>
/// A mission that its level tells: <see cref="Trigger"/> calls a name, and every <see cref="TriggeredComponent"/> that waits for it acts.
/// The first name is "start".
/// </summary>
public sealed class ScriptedMode : GameModeBase
{
    private List<TriggeredComponent> triggeredComponents = [];
    /// <summary>For the next soldier who comes to life.</summary>
    private WeaponManager.LoadoutSet? lastLoadout;

    /// <returns>How many have acted; none in other modes.</returns>
    public static int Trigger(string trigger) =>
        instance is ScriptedMode { IsAlive: true } mode ? mode.triggeredComponents.Count(component => component && component.OnGlobalTrigger(trigger)) : 0;

    /// <summary>The fallen of that side come back before new ones are made.</summary>
    public Actor SpawnBot(Vector3 position, int team, WeaponManager.LoadoutSet? loadout)
    {
        var bot = ActorManager.ActorsOnTeam(team).Find(static actor => actor.aiControlled && actor.dead);
        if (!bot)
            bot = ActorManager.CreateAIActor(team);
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
        return player;
    }

    public override void StartGame()
    {
        triggeredComponents = Scenes.FindAll<TriggeredComponent>();
        SetupOwnersDefault(allowConfiguration: false);
        Trigger("start");
    }

    public override WeaponManager.LoadoutSet? GetLoadout(Actor actor) => lastLoadout ?? base.GetLoadout(actor);

    public override void OnSurrender() => BattleResult.SetWinner(1 - GameManager.PlayerTeam());
}

using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// A game mode whose rules come from the script on the same object. The script can override each of the mode's actions: where its method
/// returns true, the usual action is skipped.
/// </summary>
public sealed class ScriptedGameMode : GameModeBase
{
    private ScriptedBehaviour script = null!;
    private SgmModifyRulesArgs rules = new();

    /// <summary>
    /// Makes the match end with the victory, since the game cannot know whether the script's rules work beyond it. A template may change
    /// that.
    /// </summary>
    public ScriptedGameMode() => canContinuePlayingAfterGameEnd = false;

    public override bool NeedsPoints => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        script = Get<ScriptedBehaviour>() is { IsAlive: true } own ? own : throw new InvalidOperationException("a scripted game mode needs a ScriptedBehaviour on its object");
        Offer("SpawnDeadActorsOfTeam", team => SpawnDeadActorsOfTeam(team, ignoreDeadTime: true));
        Offer("Win", Win);
        rules = ModifyRules();
        rules.CopyTo(GameManager.GameParameters());
        Enabled = rules.spawnDeadActors;
    }

    /// <summary>
    /// Adds a function to the script's object with which it can do something that only the game mode can, such as declare the winner.
    /// </summary>
    private void Offer(string name, Action<int> act) => script.Set(name, Proxy.Function(name, (_, a) =>
    {
        act(Proxy.GetValue(a[0]) is WTeam team and not WTeam.Neutral ? (int)team : throw new ScriptRuntimeException($"{name} wants Team.Blue or Team.Red"));
        return DynValue.Nil;
    }));

    protected override void OnFrame() => SpawnDeadActors();

    private SgmModifyRulesArgs ModifyRules()
    {
        var wanted = new SgmModifyRulesArgs();
        wanted.CopyFrom(GameManager.GameParameters());
        script.Call("on_modify_rules", wanted);
        return wanted;
    }

    private bool IsHandled(string name, object subject) => script.Call(name, subject).CastToBool();

    public override void StartGame()
    {
        base.StartGame();
        if (!TolvanscriptManager.engine.CallWithTime(script, "on_start_game").CastToBool())
            ActorManager.CreateDefaultAiActors(true);
    }

    public override void OnSurrender() => BattleResult.SetWinner(1 - GameManager.PlayerTeam());

    // Scripts may write into the records that they are given: the usual rule then follows with the new values.

    public override void ActorDied(Actor actor, Vector3 position, bool wasSilentKill)
    {
        var death = new SgmActorDiedArgs { actor = actor, position = position, silentKill = wasSilentKill };
        if (!IsHandled("on_actor_died", death))
            base.ActorDied(death.actor!, death.position, death.silentKill);
    }

    public override void CapturePointChangedOwner(CapturePoint capturePoint, int oldOwner, bool initialOwner)
    {
        var capture = new SgmPointCapturedArgs { capturePoint = capturePoint, newOwner = (WTeam)capturePoint.owner, oldOwner = (WTeam)oldOwner, initialOwner = initialOwner };
        if (!IsHandled("on_point_captured", capture) && capture.capturePoint)
            base.CapturePointChangedOwner(capture.capturePoint, (int)capture.oldOwner, capture.initialOwner);
    }

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        if (!IsHandled("on_loadout_accepted", new SgmLoadoutAcceptedArgs { firstTime = true }))
            base.PlayerAcceptedLoadoutFirstTime();
    }

    public override void SpawnActorList(List<Actor> actors, int team)
    {
        var wave = new SgmSpawnActorsArgs { actorsToSpawn = actors, team = (WTeam)team };
        if (!IsHandled("on_spawn_actors", wave) && wave.team != WTeam.Neutral)
            base.SpawnActorList(wave.actorsToSpawn, (int)wave.team);
    }
}

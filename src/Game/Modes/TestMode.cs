namespace Game;

/// <summary>
/// The game mode of test levels: the player's side holds every spawn point, and bots appear where the player does and join his squad.
/// </summary>
public sealed class TestMode : GameModeBase
{
    /// <summary>False, so that levels without spawn points can be tried out, too.</summary>
    public override bool NeedsPoints => false;

    protected override void OnStarted()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
            point.SetOwner(GameManager.PlayerTeam(), initialOwner: false);
    }

    public override void StartGame()
    {
        base.StartGame();
        ActorManager.InitializeAiActors(1, 0);
    }

    protected override void OnFrame() => SpawnDeadActors();

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        base.PlayerAcceptedLoadoutFirstTime();
        if (!GameManager.IsSpectating())
            SpawnDeadActorsOfTeam(GameManager.PlayerTeam(), ignoreDeadTime: true);
    }

    public override void SpawnActorList(List<Actor> actorsToSpawn, int team)
    {
        if (!ActorManager.TeamHasAnySpawnPoint(team))
            return;
        var player = actorsToSpawn.Find(actor => !actor.aiControlled);
        var point = player ? player.controller.SelectedSpawnPoint() : null;
        if (!point)
            return;
        player!.SpawnAt(point.GetSpawnPosition(), Quaternion.Identity);
        foreach (var actor in actorsToSpawn)
        {
            if (actor == player)
                continue;
            actor.SpawnAt(point.GetSpawnPosition(), Quaternion.Identity);
            if (FpsActorController.instance && FpsActorController.instance.playerSquad is { } squad)
                squad.AddMember(actor.controller);
        }
    }

    public override void OnSurrender() => BattleResult.SetWinner(1 - GameManager.PlayerTeam());
}

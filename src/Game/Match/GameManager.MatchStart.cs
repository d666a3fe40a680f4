namespace Game;

/// <summary>How a match begins: from the chosen level to soldiers and vehicles in their places.</summary>
public sealed partial class GameManager
{
    /// <summary>A match runs.</summary>
    public bool ingame;
    /// <summary>Seconds for a note about the map.</summary>
    private const float READING_TIME = 8;
    private float gameStartTime;

    /// <summary>Seconds since the match stood ready.</summary>
    public static float ElapsedGameTime() => Clock.Time - instance.gameStartTime;

    public static void StartLevel(InstantActionMaps.MapEntry entry, GameModeParameters parameters)
    {
        if (IsTestingContentMod())
            ModManager.instance.FinalizeLoadedModContent();
        // A strange night comes for some minutes three times an hour.
        parameters.halloweenMode = !IsPlayingCampaign() && parameters.nightMode && Clock.Now.Minute % 20 == 7;
        entry.nightVersion = parameters.nightMode;
        parameters.chosen ??= instance.gameModeParameters.chosen;       // who only tries his map in the editor keeps them, too
        instance.gameModeParameters = parameters;
        instance.hasNonDefaultGameModeParameters = true;
        instance.lastMapEntry = entry;
        Progress.Kills = 0;
        Preferences.Save();
        Scenes.Load(loadingScreen);
    }

    private IEnumerator<Wait> StartIngameLevel()
    {
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 0, Color.Black);
        yield return Wait.Frame;
        try
        {
            PlayLevel();
        }
        catch (Exception failure)
        {
            // Half a battle is none, and the player would look at a black picture for ever.
            Log.Failure("The battle cannot begin", failure);
            ServiceNote.Show("战斗无法开始，原因见日志", "The battle cannot begin; the log says why", 6);
            ReturnToMenu();
        }
    }

    private void PlayLevel()
    {
        if (generateNavCache)
        {
            EffectUi.Clear();
            GenerateNavCache();
            return;
        }
        if (WhatIsMissing() is { } missing)
        {
            ServiceNote.Show(missing, READING_TIME);
            if (MapEditor.isTestingMap)
                SceneConstructor.BackToEditor();
            else
                ReturnToMenu();
            return;
        }
        if (IsInCustomLevel() || PathfindingManager.instance)
            SetupCustomLevelPathfinding();
        StartGame();
        if (WhatIsOdd() is { } odd)
            ServiceNote.Show(odd, READING_TIME);
    }

    /// <summary>Why soldiers have no place to appear in this mode; null when they have.</summary>
    private string? WhatIsMissing()
    {
        if (gameModeParameters.gameModePrefab is not { IsAlive: true } template || template.GetInChildren<GameModeBase>(includeInactive: true) is not { IsAlive: true, NeedsPoints: true } mode)
            return null;
        var points = Scenes.FindAll<SpawnPoint>();
        if (points.Count == 0)
            return Localized("这张地图没有据点，无法开战。", "This map has no capture points: nobody can fight there.");
        return KeepsOwners(mode) && points.TrueForAll(static point => point.defaultOwner == SpawnPoint.Team.Neutral)
            ? Localized("这张地图的据点全部中立，无法开战。", "All capture points of this map are neutral: nobody can fight there.") : null;
    }

    /// <summary>What makes a poor battle of one that can begin; null when nothing does.</summary>
    private string? WhatIsOdd()
    {
        if (GameModeBase.instance is not { IsAlive: true, NeedsPoints: true } mode)
            return null;
        if (KeepsOwners(mode) && !ActorManager.TeamHasAnySpawnPoint(0))
            return Localized("这张地图没有蓝方据点：蓝方不会有人出现。", "No capture point of this map is blue: nobody comes from that side.");
        if (KeepsOwners(mode) && !ActorManager.TeamHasAnySpawnPoint(1))
            return Localized("这张地图没有红方据点：红方不会有人出现。", "No capture point of this map is red: nobody comes from that side.");
        return ActorManager.instance.spawnPoints.Count(static point => point.IsActiveAndEnabled && point.allNeighbors.Count == 0) > 1
            ? Localized("这张地图上有互不相连的据点：没有人会去进攻它们。", "Some capture points of this map are not joined by ways: nobody will attack them.") : null;
    }

    /// <summary>Points belong to whom the author of the map has given them. Some modes hand them out themselves, or the player does.</summary>
    private bool KeepsOwners(GameModeBase mode) => IsInCustomLevel() && !gameModeParameters.configFlags && !mode.IgnoredOptions.HasFlag(MatchOptions.Flags);

    /// <summary>
    /// Builds a match in a level that stands. Each line uses what earlier ones made: soldiers need the registry, the player his weapons,
    /// the mode its player, orders their spawn points, vehicles everything.
    /// </summary>
    private void StartGame()
    {
        while (LateTemplate.ReadNext()) { }     // no battle shall wait for a file
        ingame = hudEnabled = true;
        stage = MatchStage.Fighting;
        BattleResult.PopResult();
        CampaignBase.KeepResult(null);
        ActorManager.LoadActorNameSet();
        RouteSoundsOfScene();
        MusicCollider.ChangeBgm(MusicPlayer.Menu, MusicManngger.SILENCE);       // steps and far shots are to be heard
        Make(ingameUiPrefab);
        Make(gameModeParameters.gameModePrefab);
        if (testContentModMode)
            Make(valueMonitorCanvasPrefab);
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 0.2f, Color.Black);
        SceneryCamera.StartRendering();
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Scoreboard;
        WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);

        ActorManager.instance.StartGame();
        OfLevel<SpawnPointNeighborManager>().StartGame();
        OfLevel<CoverManager>().StartGame();
        DecalManager.ResetDecals();
        OfLevel<ProjectilePoolManager>().InitializePools(teamInfo);
        StartTimeOfDay();
        MinimapCamera.Render();
        UpdateSceneLight();
        PreparePaths(OfLevel<PathfindingManager>());
        (waterSplashLargePrefab, waterSplashPrefab) = (defaultWaterSplashLargePrefab, defaultWaterSplashPrefab);
        var gravity = Scenes.Find<LevelGravity>();
        if (gravity)
            Physics.Gravity = gravity.gravity;
        foreach (var vehicle in Scenes.FindAll<Vehicle>())
            vehicle.Object.Destroy();       // vehicles come from spawners only
        var (vehicleSpawners, turretSpawners) = (Scenes.FindAll<VehicleSpawner>(), Scenes.FindAll<TurretSpawner>());
        foreach (var point in ActorManager.instance.spawnPoints)
            point.FindNearbyStuff(vehicleSpawners, turretSpawners);

        InstantiatePlayerActor();
        Guard("Start of the game mode", mode => mode.StartGame());
        SpawnAllTurrets();
        OfLevel<OrderManager>().StartGame();
        Guard("Orders of the game mode", mode => mode.SetupOrders());
        OrderManager.RefreshAllOrders();
        gameStartTime = Clock.Time;
        if (IsSpectating())
            Run(StartSpectatorModeCoroutine());
        ModManager.SpawnAllEnabledMutatorPrefabs();
        SpawnAllVehicles();
        OfLevel<PathfindingManager>().FinishSearches();     // it leaves much to clear up
        Content.ReleaseUnused();        // what only the last scene needed; not sooner, or weapons that were read ahead would be read again
        Collector.GiveBack();
        Collector.MakeRoom(isTidy: true);
        MatchEvents.Raise(new MatchStarted());
    }

    /// <summary>A service of the match, which levels may set up in their own way; those that do not get a plain one.</summary>
    internal static T OfLevel<T>() where T : Component, new()
    {
        var service = Scenes.Find<T>();
        return service ? service : new SceneObject(typeof(T).Name).Add<T>();
    }

    private void StartTimeOfDay()
    {
        if (gameModeParameters.halloweenMode)
            Make(halloweenPrefab);      // a haunted night takes the place of the level's own
        if (TimeOfDay.instance)
            TimeOfDay.instance.StartGame();
    }

    private static void PreparePaths(PathfindingManager paths)
    {
        paths.SetupGraphMasks();
        paths.ApplyAvoidanceBoxes();
        paths.FindClosestNavmeshesToSpawnPoints();
        paths.GenerateLandingZones();
        paths.PrepareSearches();
    }

    /// <summary>The player waits high above the level until he deploys.</summary>
    private void InstantiatePlayerActor()
    {
        var template = PlayerTeam() == 1 && playerPrefabRed is not null ? playerPrefabRed : playerPrefab;
        var player = Make(template, new Vector3(0, 10000, 0));
        if (!player)
            return;
        if (IngameUi.instance)
            IngameUi.instance.SetHealth(200);
        var actor = player.GetInChildren<Actor>()!;
        actor.team = PlayerTeam();
        ActorManager.Register(actor);
    }

    /// <summary>Calls the mode and goes on when it fails: the level has its turrets, orders and vehicles all the same.</summary>
    private static void Guard(string what, Action<GameModeBase> work)
    {
        try
        {
            if (GameModeBase.instance)
                work(GameModeBase.instance);
        }
        catch (Exception failure)
        {
            Log.Failure(what, failure);
        }
    }

    private void SpawnAllTurrets()
    {
        if (gameModeParameters.noTurrets)
            return;
        try
        {
            foreach (var point in ActorManager.instance.spawnPoints)
                foreach (var spawner in point.turretSpawners)
                    if (spawner.IsActiveAndEnabled)
                    {
                        spawner.SpawnTurrets();
                        spawner.ActivateTurret(point.owner);
                    }
        }
        catch (Exception failure)
        {
            Log.Failure("Turrets", failure);
        }
    }

    private void SpawnAllVehicles()
    {
        if (gameModeParameters.noVehicles)
            return;
        foreach (var spawner in Scenes.FindAll<VehicleSpawner>())
            try
            {
                if (spawner.Enabled)
                    spawner.SpawnVehicleWhenClear();
            }
            catch (Exception failure)
            {
                Log.Failure($"{spawner}", failure);
            }
    }
}

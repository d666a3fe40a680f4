namespace Game;

/// <summary>How a match starts: from the chosen level to soldiers and vehicles in their places.</summary>
public sealed partial class GameManager
{
    /// <summary>Whether a match is running.</summary>
    public bool ingame;
    /// <summary>How many seconds a notice about the map is shown.</summary>
    private const float READING_TIME = 8;
    private float gameStartTime;

    /// <summary>Seconds since the match began.</summary>
    public static float ElapsedGameTime() => Clock.Time - instance.gameStartTime;

    public static void StartLevel(InstantActionMaps.MapEntry entry, GameModeParameters parameters)
    {
        if (IsTestingContentMod())
            ModManager.instance.FinalizeLoadedModContent();
        // Haunted nights come for one minute, three times an hour.
        parameters.halloweenMode = !IsPlayingCampaign() && parameters.nightMode && Clock.Now.Minute % 20 == 7;
        entry.nightVersion = parameters.nightMode;
        parameters.chosen ??= instance.gameModeParameters.chosen;       // a player who only tries his map in the editor keeps his choices, too
        instance.gameModeParameters = parameters;
        instance.hasNonDefaultGameModeParameters = true;
        instance.lastMapEntry = entry;
        Progress.Kills = 0;
        Preferences.Save();
        Scenes.Load(LOADING_SCREEN);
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
            // If only part of the battle came about, the player would look at a black screen for ever.
            Log.Failure("The battle cannot begin", failure);
            Note.Show("战斗无法开始，原因见日志", "The battle cannot begin; the log says why", 6);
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
            Note.Show(missing, READING_TIME);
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
            Note.Show(odd, READING_TIME);
    }

    /// <summary>The reason why soldiers cannot spawn in this mode; null if they can.</summary>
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

    /// <summary>The reason why a battle can start but will not work well; null if there is none.</summary>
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

    /// <summary>
    /// Whether points start with the owners that the map's author chose. In some modes, the mode or the player decides this instead.
    /// </summary>
    private bool KeepsOwners(GameModeBase mode) => IsInCustomLevel() && !gameModeParameters.configFlags && !mode.IgnoredOptions.HasFlag(MatchOptions.Flags);

    /// <summary>
    /// Starts a match in a level that was loaded. The order of the lines matters, because each needs what earlier ones created: soldiers need the
    /// registry, the player his weapons, the mode its player, orders their spawn points, and vehicles everything.
    /// </summary>
    private void StartGame()
    {
        while (LateTemplate.ReadNext()) { }     // read all content now, so that the battle never waits for a file
        ingame = hudEnabled = true;
        stage = MatchStage.Fighting;
        BattleResult.PopResult();
        CampaignBase.KeepResult(null);
        ActorManager.LoadActorNameSet();
        RouteSoundsOfScene();
        MusicCollider.ChangeBgm(MusicPlayer.Menu, MusicManngger.SILENCE);       // silence, so that steps and distant shots can be heard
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
        OfLevel<PathfindingManager>().FinishSearches();     // searches leave much garbage, which is collected below
        Content.ReleaseUnused();        // frees what only the last scene needed; sooner, weapons that were read ahead would have to be read again
        Collector.GiveBack();
        Collector.MakeRoom(isTidy: true);
        MatchEvents.Raise(new MatchStarted());
    }

    /// <summary>
    /// Finds a manager component for the match in the level, which may contain one with its own settings, or creates it with the usual ones.
    /// </summary>
    internal static T OfLevel<T>() where T : Component, new()
    {
        var service = Scenes.Find<T>();
        return service ? service : new SceneObject(typeof(T).Name).Add<T>();
    }

    private void StartTimeOfDay()
    {
        if (gameModeParameters.halloweenMode)
            Make(halloweenPrefab);      // takes the place of the level's own night
        foreach (var lamp in Scenes.FindAll<NightLamp>(includeInactive: true))
            lamp.Refresh();     // the script of a mode may have chosen another time than the player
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

    /// <summary>Creates the player. He waits high above the level until he spawns.</summary>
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

    /// <summary>Calls a method of the game mode. If it fails, the match still starts, with its turrets, orders and vehicles.</summary>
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

    /// <summary>Creates a vehicle at each place that has none yet. The mode may already have put one there for its mission.</summary>
    internal void SpawnAllVehicles()
    {
        if (gameModeParameters.noVehicles)
            return;
        foreach (var spawner in Scenes.FindAll<VehicleSpawner>())
            try
            {
                if (spawner.Enabled && !spawner.lastSpawnedVehicle)
                    spawner.SpawnVehicleWhenClear();
            }
            catch (Exception failure)
            {
                Log.Failure($"{spawner}", failure);
            }
    }
}

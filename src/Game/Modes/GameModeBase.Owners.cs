namespace Game;

/// <summary>Hands out the spawn points when a match begins.</summary>
public abstract partial class GameModeBase
{
    public void SetupDefaultLevelLayout()
    {
        ApplyLevelLayout(FindLevelLayout(gameModeType));
        SetupOwnersDefault(HandsOutFlags);
    }

    public static GameModeLevelLayout? FindLevelLayout(GameModeType gameMode) =>
        Scenes.FindAll<GameModeLevelLayout>().Find(layout => layout.gameMode == gameMode);

    /// <summary>Sets the default owners of the spawn points to those that the level gives for this game mode.</summary>
    public static void ApplyLevelLayout(GameModeLevelLayout? layout)
    {
        if (!layout)
            return;
        try
        {
            if (!layout.useDefaultOwners)
                foreach (var point in ActorManager.instance.spawnPoints)
                    point.defaultOwner = SpawnPoint.Team.Neutral;
            foreach (var point in layout.blueSpawns)
                point.defaultOwner = SpawnPoint.Team.Blue;
            foreach (var point in layout.redSpawns)
                point.defaultOwner = SpawnPoint.Team.Red;
            foreach (var point in layout.ghostSpawns)
                point.SetGhost(true);
        }
        catch (Exception failure)
        {
            Log.Failure($"{layout}", failure);
        }
    }

    /// <summary>Gives every spawn point to its default owner.</summary>
    /// <param name="allowConfiguration">Whether the player may choose the owners himself, if the match was set up that way.</param>
    public static void SetupOwnersDefault(bool allowConfiguration)
    {
        var parameters = GameManager.GameParameters();
        if (allowConfiguration && parameters.configFlags && GameManager.instance.configureFlagPrefab is not null)
        {
            GameManager.ShowConfigFlagsScreen();
            return;
        }
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            var owner = (int)point.defaultOwner;
            if (owner == -1 && parameters.configFlags)
                owner = parameters.reverseMode ? 0 : 1;
            if (owner >= 0 && parameters.reverseMode)
                owner = 1 - owner;
            point.SetOwner(owner, initialOwner: true);
        }
    }

    /// <summary>
    /// Begins the battle with the owners that the player chose. A point that he put out of play is as if the level had never had it: it
    /// counts for nobody, and no order leads there.
    /// </summary>
    public void UseConfiguredFlags(IReadOnlyDictionary<SpawnPoint, ConfigFlagsUi.FlagMode> chosen)
    {
        foreach (var (point, mode) in chosen)
            point.Object.SetActive(mode != ConfigFlagsUi.FlagMode.Disabled);
        ActorManager.instance.FindSpawnPoints();
        GameManager.OfLevel<SpawnPointNeighborManager>().LeavePointsOut();
        foreach (var point in ActorManager.instance.spawnPoints)
            point.SetOwner(chosen.GetValueOrDefault(point) switch { ConfigFlagsUi.FlagMode.Blue => 0, ConfigFlagsUi.FlagMode.Red => 1, _ => -1 }, initialOwner: true);
        OnPointsHandedOut();
        GameManager.OfLevel<OrderManager>().StartGame();
        SetupOrders();
        OrderManager.RefreshAllOrders();
        if (!GameManager.IsSpectating())
            OpenLoadoutWhileDead();
    }

    /// <summary>Hands out a level's bases for a match in which one side attacks and the other defends.</summary>
    /// <param name="defenderBases">1 to 3 bases for the defenders; the rest of the level belongs to nobody.</param>
    public static void SetupOwnersAttackDefend(int attackingTeam, int defendingTeam, int defenderBases)
    {
        if (GameModeInfo.instance is not { IsAlive: true } bases)
            throw new InvalidOperationException("The level names no bases for attack and defence");
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            var isDefended = point == bases.defenderMainBase || defenderBases > 1 && point == bases.defenderBase2
                || defenderBases > 2 && point == bases.defenderBase3;
            point.SetOwner(point == bases.attackerBase ? attackingTeam : isDefended ? defendingTeam : -1, initialOwner: true);
        }
    }
}

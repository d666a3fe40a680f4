namespace Game;

/// <summary>
/// Conquest without respawns. The side that holds more points pushes a meter towards its victory, and a side whose last soldier dies has lost. The
/// dead only return with a few waves of reinforcements.
/// </summary>
public sealed partial class SkirmishMode : GameModeBase
{
    private const int NO_DEFENCE = -999999;
    private const float CAPTURE_RATE = 5;

    public Text blueInfantry = null!, redInfantry = null!, blueFlags = null!, redFlags = null!, info = null!;
    public SceneObject blueArrow = null!, redArrow = null!, padlock = null!;
    public RectTransform arrowParent = null!, blueBar = null!;
    public Image[] blueReinforcements = [], redReinforcements = [];
    /// <summary>Whether the player has confirmed his first loadout of the match.</summary>
    [State] public bool gameStarted;

    protected override void OnCreated()
    {
        base.OnCreated();
        Widgets.Fill(this);
        allowDefaultRespawn = false;
        blueArrow.SetActive(false);
        redArrow.SetActive(false);
        CountWaves();
        MatchEvents.Listen<ActorSpawned>(Audience.Rules, StayInThisBody);
    }

    /// <summary>Settings for respawning have no effect, because the dead return only by aircraft.</summary>
    public override MatchOptions IgnoredOptions => MatchOptions.Respawn;

    public override void StartGame()
    {
        base.StartGame();
        ActorManager.CreateDefaultAiActors(ignoreBalance: false);
        foreach (var spawner in Scenes.FindAll<VehicleSpawner>())
            if (spawner.respawnType == VehicleSpawner.RespawnType.AfterDestroyed)
                spawner.respawnType = VehicleSpawner.RespawnType.Never;
    }

    /// <summary>
    /// Makes turrets stay with the side that had them first, even when their point is captured, and sets how fast points are captured.
    /// </summary>
    protected override void OnPointsHandedOut()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            point.refreshTurretsOnCaptured = false;
            if (point is CapturePoint flag)
                flag.captureRate = CAPTURE_RATE;
        }
    }

    public override void SetupOrders() => OrderManager.SetupDefaultOrders(attackOrders: true, defenseOrders: true, roamOrders: true, repairOrders: false);

    /// <summary>Gives the defence of points the lowest priority, because there are too few soldiers to leave any behind.</summary>
    public override int ModifyOrderPriority(Order order, int currentPriority) => order.type == Order.OrderType.Defend ? NO_DEFENCE : currentPriority;

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        ForceSpawnDeadActors();
        UpdateActorUI();
        gameStarted = true;
        lockDominationAction.Start();
        MinimapUi.SetPlayerCanSelectSpawnPoint(false);
    }

    protected override void OnFrame()
    {
        ShowWaves();
        MoveDomination();
        var sway = 0.02f * MathF.Sin(5 * Clock.Time);
        (arrowParent.AnchorMin, arrowParent.AnchorMax) = (new Vector2(sway, 0), new Vector2(1 + sway, 1));
    }

    protected override void OnLateFrame() => FilmTakeOver();

    public void UpdateActorUI()
    {
        var (blue, red) = (ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count);
        (blueInfantry.Value, redInfantry.Value) = (blue.ToString(), red.ToString());
        if (blue > 0 && red > 0)
            return;
        canContinuePlayingAfterGameEnd = false;     // no soldiers come back, so there is nobody left to fight
        if (GameManager.HasWinner)
        {
            VictoryUi.EndGame(VictoryUi.Winner, allowContinueBattle: false);
            LeaveTheViewToVictory();
        }
        else
        {
            Win(blue == 0 ? 1 : 0);
        }
    }

    public override void ActorDied(Actor actor, Vector3 position, bool wasSilentKill)
    {
        if (!wasSilentKill)
        {
            UpdateActorUI();
            if (NeedsReinforcements(actor.team))
                Run(SpawnReinforcementsCoroutine(actor.team));
        }
        if (actor.aiControlled)
            return;
        if (spawningReinforcements[actor.team])
            Run(ActivateAirdropCamera());
        else
            takeOverCoroutine = Run(PlayerTakeOverBot());
    }

    public override void Win(int winningTeam)
    {
        if (!Decide(winningTeam))
            return;
        LeaveTheViewToVictory();
        BattleResult.SetWinner(winningTeam, reinforcementWavesRemaining[0] + 1, reinforcementWavesRemaining[1] + 1);
    }

    public override void OnSurrender() =>
        BattleResult.SetWinner(1 - GameManager.PlayerTeam(), reinforcementWavesRemaining[0] + 1, reinforcementWavesRemaining[1] + 1);
}

namespace Game;

/// <summary>
/// A mission of a few soldiers behind enemy lines. They complete their tasks unseen or fight their way out. If no guard is alarmed at the
/// end, they walk home; otherwise a helicopter fetches them.
/// </summary>
public sealed partial class SpecOpsMode : GameModeBase
{
    public const float DETECTION_DISTANCE_DAY = 100, DETECTION_DISTANCE_NIGHT = 60, DETECTION_RATE_DAY = 0.4f, DETECTION_RATE_NIGHT = 0.33f, ALERT_DETECTION_DISTANCE = 500;
    public const float DETECTION_DISTANCE_PATROL_MULTIPLIER = 1.2f, DETECTION_RATE_PATROL_MULTIPLIER = 0.7f, PATROL_ALERT_DISTANCE = 140;
    internal const float INTRO_TIME = 20;
    private const float SCREEN_STAYS_DARK_TIME = 0.5f, SCREEN_OPENS_TIME = 0.2f;

    /// <summary>The blue squad's clothes when the player has chosen no others.</summary>
    public CustomActorModel? talonSkinDay, talonSkinNight;
    /// <summary>The helicopter that fetches the squad if the side has none that is large enough. It has a crew of four and room for seven.</summary>
    public LateTemplate? exfilHelicopterPrefab;
    /// <summary>What the officer wears, so that he can be recognised among his men.</summary>
    public ActorAccessory? commOfficerAccessory;
    /// <summary>A crate of ammunition to blow up.</summary>
    public LateTemplate? sabotagePrefab;

    [State] public int attackingTeam, defendingTeam;
    /// <summary>The number of soldiers in the squad, the player included.</summary>
    [State] public int nAttackers = 4;
    [State] public bool attackersHaveDefaultSkin;
    public readonly List<SpecOpsScenario> activeScenarios = [];
    public readonly List<SpecOpsPatrol> activePatrols = [];
    /// <summary>What the player has to do: the scenarios, and the patrols that he has to fight.</summary>
    public readonly List<SpecOpsObjective> activeObjectives = [];
    public readonly Dictionary<SpawnPoint, SpecOpsScenario> scenarioAtSpawn = [];
    /// <summary>Whether the mission is running: the player has taken control, and nobody has won or lost yet.</summary>
    [State] public bool gameIsRunning;
    internal SpecOpsDialog dialog = null!;
    internal ExfilHelicopter? exfil;
    private TimedAction introAction = new(INTRO_TIME);

    /// <summary>Whether it is night: guards see less far, and the squad wears other clothes.</summary>
    public static bool IsNight => GameManager.GameParameters().nightMode;

    public override void StartGame()
    {
        FindMapType();
        attackingTeam = GameManager.IsSpectating() ? 0 : GameManager.PlayerTeam();
        defendingTeam = 1 - attackingTeam;
        SetDifficultyFlags();
        if (allowHelicopterExfil)
            exfil = new ExfilHelicopter(this);
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 0, Color.Black);
        DressAttackers();
        base.StartGame();
        dialog = new SpecOpsDialog(this);
        allowDefaultRespawn = false;
        if (!attackersHaveDefaultSkin)
            dialog.UseCustomSkinPortraits();
        CreateScenario();
        CreateAttackerTeam();
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Objective;
        new SpecOpsPatrolGenerator(this).Start();
        Run(PlayIntroSequence());
    }

    /// <summary>Creates only orders to go to a neighbouring point, for guards who leave their post.</summary>
    public override void SetupOrders()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
            foreach (var neighbour in point.outgoingNeighbors)
                if (SpawnPointNeighborManager.HasLandConnection(point, neighbour))
                    OrderManager.AddMoveOrder(point, neighbour);
    }

    public override bool NamesFlags => false;

    public override bool GivesOneLife => true;

    /// <summary>The player cannot choose who holds which point, because all belong to the enemy.</summary>
    protected override bool HandsOutFlags => false;

    public override MatchOptions IgnoredOptions => MatchOptions.Soldiers | MatchOptions.Respawn | MatchOptions.Bases | MatchOptions.Flags;

    public override string StartPlace => GameManager.Localized("渗透点", "Insertion point");

    public override void OnSurrender() => Win(defendingTeam);

    /// <summary>Whether the player has had time to look around since the mission began.</summary>
    public bool IntroIsDone() => gameIsRunning && introAction.TrueDone();

    public bool AllAttackersDead() => Array.TrueForAll(attackerActors, actor => actor.dead);

    protected override void OnFrame()
    {
        if (gameIsRunning)
            UpdateMission();
        UpdateChargePrompt();
    }

    private void UpdateMission()
    {
        if (GameManager.IsSpectating() ? AllAttackersDead() : ActorManager.instance.player!.dead)
        {
            StopMission();
            Run(DefeatSequence());
            return;
        }
        foreach (var scenario in activeScenarios)
            scenario.Update();
        foreach (var patrol in activePatrols)
            patrol.Update();
        exfil?.Update();
        dialog.Update();
        UpdateAttackers();
        if (GameManager.IsSpectating())
            LeadWatchedSquad();
    }

    private static IEnumerator<Wait> PlayIntroSequence()
    {
        yield return Wait.Seconds(SCREEN_STAYS_DARK_TIME);
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, SCREEN_OPENS_TIME, Color.Black);
    }

    private void DressAttackers()
    {
        attackersHaveDefaultSkin = ActorManager.instance.hasDefaultSkin[attackingTeam];
        var skin = IsNight ? talonSkinNight : talonSkinDay;
        if (attackingTeam == 0 && attackersHaveDefaultSkin && skin)
            ActorManager.SetGlobalTeamSkin(0, skin.ToActorSkin());
    }
}

namespace Game;

/// <summary>
/// The one service that lives as long as the game: it knows which match is played and with what, keeps track of every scene that is loaded,
/// and starts and ends the match in it.
/// </summary>
[Order(FrameOrder.GameManager)]
public sealed partial class GameManager : Component
{
    /// <summary>The player's team while he only watches.</summary>
    public const int SPECTATOR_TEAM = -1;

    public static GameManager instance = null!;

    /// <summary>What both teams fight with in the match.</summary>
    public GameInfoContainer teamInfo = new();
    public GameModeParameters gameModeParameters = new();
    /// <summary>
    /// Whether <see cref="gameModeParameters"/> come from a match that was set up, not from the defaults. If so, the menu shows them again.
    /// </summary>
    public bool hasNonDefaultGameModeParameters;
    public InstantActionMaps.MapEntry? lastMapEntry;
    public GameModeType currentGameMode = GameModeType.Battalion;
    public bool isPlayingCampaign, isZombieMode, isDifficultZombieMode;
    public int buildNumber = 20;
    public bool isBeta;

    protected override void OnCreated()
    {
        instance = this;
        Scenes.Keep(Object);
        if (!hasNonDefaultGameModeParameters)
            SetupDefaultGameParameters();
        FindEchoVoices();
        foreach (var database in defaultSpriteActorDatabases)
            database.InitializeRuntimeData();
        MakeFolders();
        Scenes.SceneLoaded += OnSceneLoaded;
        MatchEvents.Listen<MatchWon>(Audience.Scores, KeepForCampaign);
    }

    protected override void OnStarted()
    {
        UpdateUiScale();
        Options.StartInput();
        ShowGizmos(testContentModMode);
        foreach (var argument in Startup.Arguments)
            HandleArgument(argument);
    }

    protected override void OnFrame()
    {
        StepInput();
        if (GameModeBase.instance)
            GameModeBase.instance.ShowSigns(hudEnabled && !Viewfinder.IsOpen);
        MeasureFramerate();
    }

    protected override void OnDestroyed() => Scenes.SceneLoaded -= OnSceneLoaded;

    public static GameModeParameters GameParameters() => instance.gameModeParameters;
    public static int PlayerTeam() => GameParameters().playerTeam;
    /// <summary>Whether a team is the player's. For a spectator it is the blue team.</summary>
    internal static bool IsPlayersSide(int team) => team == (PlayerTeam() == 1 ? 1 : 0);
    public static bool IsSpectating() => PlayerTeam() == SPECTATOR_TEAM;
    public static bool IsPlayingCampaign() => instance.isPlayingCampaign;
    public static bool IsTestingContentMod() => instance.testContentModMode;
    /// <summary>Whether the game can reach a workshop. There is none on this system.</summary>
    public static bool IsConnectedToSteam() => false;
    public static SceneObject? GetGameModePrefab(GameModeType type) => instance.officialGameModePrefabs.ElementAtOrDefault((int)type);

    /// <summary>Called when all content packs have been read.</summary>
    public void OnAllContentLoaded()
    {
        if (!testContentModMode)
            teamInfo = GameInfoContainer.Default;
    }

    private void SetupDefaultGameParameters()
    {
        var parameters = gameModeParameters;
        parameters.gameModePrefab = defaultGameModePrefab;
        parameters.balance = 0.5f;
        parameters.playerHasAllWeapons = true;
        parameters.reverseMode = parameters.nightMode = parameters.noVehicles = parameters.noTurrets = false;
        parameters.configFlags = parameters.bloodExplosions = false;
        parameters.playerTeam = 0;
        parameters.respawnTime = 10;
        parameters.actorCount = testContentModMode ? 0 : 50;
        parameters.hasExplicitActorCount = testContentModMode;
        parameters.gameLength = 2;
    }

    private static void MakeFolders()
    {
        try
        {
            Directory.CreateDirectory(SaveConfigurationPage.GetFolderPath());
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"No folder for saved configurations: {failure.Message}");
        }
    }

    [ResetsStatics]
    private static void Reset()
    {
        instance = null!;
        stage = MatchStage.Fighting;
        triggeredUfo = false;
        UI_SCALE = 1;
    }
}

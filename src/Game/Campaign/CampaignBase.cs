namespace Game;

/// <summary>Runs a campaign: knows the land, keeps its state across battles and saves it. Derived types say what a turn is.</summary>
public abstract partial class CampaignBase : Component
{
    public static CampaignBase instance = null!;
    /// <summary>The campaign being played; it outlives the scenes of its battles.</summary>
    public static CampaignState? cachedState;

    public int playerTeam, aiTeam = 1;
    public LevelClickableConnection[] levelConnections = [];
    public CampaignTeamPrefabs playerTeamPrefabs = null!, aiTeamPrefabs = null!;
    /// <summary>The template of a road, one metre long, which is stretched between two places.</summary>
    public SceneObject? connectionIndicatorPrefab;

    /// <summary>All places, in the order of the scene. The state file and the opponent's choice between equal places depend on that order.</summary>
    [State] public List<LevelClickable> levels = [];
    [State] public readonly List<LevelClickableConnection> allLevelConnections = [];

    protected override void OnCreated()
    {
        instance = this;
        playerTeam = Math.Clamp(playerTeam, 0, 1);
        aiTeam = 1 - playerTeam;
        GameManager.instance.isPlayingCampaign = true;
        levels = Scenes.FindAll<LevelClickable>();
        SetupLevelConnections();
    }

    protected override void OnStarted()
    {
        if (cachedState is not null && cachedState.levels.All(saved => levels.Exists(level => level.Name == saved.objectName)))
        {
            OnStateWasLoaded(cachedState);
            return;
        }
        if (cachedState is not null)
            Log.Warning("The saved campaign belongs to another map; a new one begins. " + SafeFile.PutAside(CampaignState.GetAutoSavePath()));
        cachedState = new CampaignState();
        OnNewGame();
        CacheState(startBattle: false);
    }

    protected virtual void OnStateWasLoaded(CampaignState state) { }

    protected virtual void OnNewGame()
    {
        SetDefaultResourceAmounts();
        foreach (var id in aiTeamAvailableTech)
            TechManager.UnlockTechId(aiTeam, id);
    }

    public virtual void OnLevelClicked(LevelClickable level) { }
    public virtual void OnLevelRightClicked(LevelClickable level) { }
    public virtual void OnLevelStartHover(LevelClickable level) { }
    public virtual void OnLevelEndHover(LevelClickable level) { }
    /// <summary>Called when the pointer rests on a place: the player wants to know more about it.</summary>
    public virtual void OnLevelHoverStay(LevelClickable level) { }
    /// <summary>Called when the player right-clicks where nothing can be clicked.</summary>
    /// <returns>Whether the click did anything.</returns>
    public virtual bool OnNothingRightClicked() => false;

    public void CacheState(bool startBattle) => cachedState!.CacheState(this, startBattle);

    public void AutoSave(bool startBattle)
    {
        CacheState(startBattle);
        cachedState!.SerializeAutoSave();
    }

    public virtual TeamInfo GetTeamInfo(int team) => TechManager.GenerateTeamInfo(team, team == playerTeam ? playerTeamPrefabs : aiTeamPrefabs);

    private void SetupLevelConnections()
    {
        foreach (var connection in levelConnections)
        {
            if (!connection.a || !connection.b)
                continue;
            allLevelConnections.Add(connection);
            connection.a.AddConnection(connection.b, connection);
            connection.b.AddConnection(connection.a, connection);
            CreateConnectionIndicator(connection);
        }
    }

    [ResetsStatics]
    private static void Reset() => (instance, cachedState) = (null!, null);
}

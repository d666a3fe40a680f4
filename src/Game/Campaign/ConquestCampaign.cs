namespace Game;

/// <summary>
/// The campaign in which two sides conquer the map, turn by turn. This part changes turns, and gives each team its resources at the start of its own.
/// The rules also run without the command room in which the map is shown.
/// </summary>
public sealed partial class ConquestCampaign : CampaignBase
{
    public const int MAX_SOLDIERS_PER_MOVE = 3, MAX_SOLDIERS_PER_LEVEL = 3;

    public new static ConquestCampaign instance => (CampaignBase.instance as ConquestCampaign)!;

    public string phaseCycleName = "DAY", phaseCycleNameCn = "";
    public ConquestTurnPhase[] turnPhases = [];
    /// <summary>How many battalions one team may have on the whole map.</summary>
    public int maxBattalions = 15;

    public SceneObject soldierPrefab = null!;

    [State] public ConquestAi ai = null!;

    public bool isPlayerTurn { get => cachedState!.isPlayerTurn; private set => cachedState!.isPlayerTurn = value; }

    protected override void OnStarted()
    {
        base.OnStarted();
        ai = new ConquestAi(this);
        if (cachedState!.turnNumber < 0)
            NewPlayerTurn();
        else if (isPlayerTurn)
            SetPlayerTurn();
        else
            SetAiTurn();
    }

    protected override void OnNewGame()
    {
        base.OnNewGame();
        CreateInitialState();
        UpdateAllResourcesAndGains();
    }

    private void CreateInitialState()
    {
        foreach (var level in levels)
        {
            if (level.defaultOwner == -1)
                continue;
            level.SetOwner(level.defaultOwner);
            for (var i = 0; i < level.startBattalionCount; i++)
                InstantiateSoldierMiniature(level, level.owner, playAnimation: false);
        }
        isPlayerTurn = true;
    }

    public int GetCurrentTeamIndex() => isPlayerTurn ? playerTeam : aiTeam;

    public void NewPlayerTurn()
    {
        IncrementTurnNumber();
        OnNewTurn(playerTeam);
        SetPlayerTurn();
    }

    public void SetPlayerTurn() => isPlayerTurn = true;

    public void EndPlayerTurn()
    {
        if (!isPlayerTurn)
            return;
        CancelMove();
        isPlayerTurn = false;
        OnEndTurn(playerTeam);
        NewAiTurn();
    }

    public void NewAiTurn()
    {
        OnNewTurn(aiTeam);
        SetAiTurn();
    }

    public void SetAiTurn() => ai.NewTurn();

    public void EndAiTurn()
    {
        OnEndTurn(aiTeam);
        NewPlayerTurn();
        AutoSave(startBattle: false);       // a crash costs no more than one turn
    }

    public void OnNewTurn(int team)
    {
        foreach (var level in levels)
            level.OnNewTurn(team);
        RecieveResources(team);
        MatchEvents.Raise(new CampaignTurnBegan(cachedState!.turnNumber, team));
    }

    /// <summary>Called at the end of a team's turn. Makes the battalions of both teams ready for their next turn.</summary>
    public void OnEndTurn(int team)
    {
        UntapAllSoldiers();
        foreach (var level in levels)
            level.SetMoveAgainEnabled(false);
    }

    private void UntapAllSoldiers()
    {
        foreach (var level in levels)
            foreach (var soldier in level.soldiers)
                soldier.SetTapped(false);
    }

    private static void IncrementTurnNumber() => cachedState!.turnNumber++;

    public bool UsingTurnPhases() => turnPhases.Length > 0;
    public ConquestTurnPhase GetCurrentTurnPhase() => turnPhases[cachedState!.turnNumber % turnPhases.Length];

    public string GetTurnText() => UsingTurnPhases()
        ? $"{GameManager.Localized(phaseCycleNameCn, phaseCycleName)} {cachedState!.turnNumber / turnPhases.Length + 1} - {GameManager.Localized(GetCurrentTurnPhase().nameCn, GetCurrentTurnPhase().name)}"
        : $"{GameManager.Localized("回合", "TURN")} {cachedState!.turnNumber}";
}

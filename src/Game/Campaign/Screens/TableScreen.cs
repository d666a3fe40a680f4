namespace Game;

/// <summary>
/// The screen over the campaign's map table: the time, the player's resources, a panel for each place, and the button that ends the turn.
/// </summary>
public sealed class TableScreen : Component
{
    public SceneObject levelPanelPrefab = null!;
    public Text? phaseText;
    public Button? endTurnButton;
    public SceneObject? worldMapCanvas, opponentSign;
    private (int Turn, bool IsPlayers, string Language) shown = (-2, false, "");

    protected override void OnStarted()
    {
        Widgets.Fill(this);
        endTurnButton!.Clicked += ConquestCampaign.instance.EndPlayerTurn;
        foreach (var level in ConquestCampaign.instance.levels)
            levelPanelPrefab.Copy(worldMapCanvas).Get<LevelHighlightPanel>()!.Setup(level);
    }

    protected override void OnFrame()
    {
        var conquest = ConquestCampaign.instance;
        endTurnButton!.Object.SetActive(conquest.isPlayerTurn && !conquest.HasSelectedAnyLevel() && !StartBattleUi.IsOpen());
        var now = (CampaignBase.cachedState!.turnNumber, conquest.isPlayerTurn, GameManager.gameLanguage);
        if (now == shown)
            return;
        shown = now;
        phaseText!.Value = conquest.GetTurnText();
        opponentSign!.SetActive(!conquest.isPlayerTurn);
    }
}

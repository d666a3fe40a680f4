namespace Game;

/// <summary>The menu page on which the player continues his saved campaign or begins a new one.</summary>
public sealed class CampaignMenu : Component
{
    public Button? continueButton, newButton;
    public SceneObject? warning;

    protected override void OnStarted()
    {
        Widgets.Fill(this);
        continueButton!.Clicked += ContinueConquest;
        if (newButton)
            newButton.Clicked += NewConquest;
        CampaignBase.cachedState ??= CampaignState.DeserializeAutoSave();
        if (CampaignBase.cachedState is not null)
            return;
        continueButton.Interactable = false;
        continueButton.GetInChildren<Text>()!.Color = new Color(0.5f, 0.5f, 0.5f);
    }

    public void ContinueConquest() => LoadCampaignStartScene();

    /// <summary>Begins a new campaign. Its first save replaces the old one, so this takes a second press.</summary>
    public void NewConquest()
    {
        if (CampaignBase.cachedState is not null && (!warning!.ActiveSelf || newButton!.IsDoubleClick))
        {
            warning.SetActive(true);
            return;
        }
        CampaignBase.cachedState = null;
        LoadCampaignStartScene();
    }

    private static void LoadCampaignStartScene() => GameManager.ReturnToCampaignLobby();
}

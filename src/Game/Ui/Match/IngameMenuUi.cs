namespace Game;

/// <summary>The menu that Escape opens over a match, which is paused meanwhile.</summary>
public sealed class IngameMenuUi : FrontScreen
{
    public static IngameMenuUi? instance;

    public SceneObject? backToEditorButton, surrenderButton;
    /// <summary>Parts of the menu that are hidden in a battle of the campaign.</summary>
    public SceneObject[] unavailableInCampaign = [];
    public Button? resumeButton, restartButton, optionsButton, menuButton, quitButton;
    private Canvas canvas = null!;
    private Button? asked;
    private string askedText = "";

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        if (GameManager.IsPlayingCampaign())
        {
            foreach (var thing in unavailableInCampaign)
                thing.SetActive(false);
            surrenderButton!.SetActive(true);
        }
        backToEditorButton!.SetActive(MapEditor.isTestingMap);
        Wire();
        Hide();
        Window.Left += ShowWhenLeft;
        MatchEvents.Listen<MatchStarted>(Audience.Screens, ShowWhenAway);
    }

    protected override void OnDestroyed() => Window.Left -= ShowWhenLeft;

    private void Wire()
    {
        resumeButton!.Clicked += Resume;
        AskBefore(Restart, restartButton!);
        optionsButton!.Clicked += ShowOptions;
        AskBefore(Menu, menuButton!);
        AskBefore(Quit, quitButton!);
        backToEditorButton!.Get<Button>()!.Clicked += BackToEditor;
        AskBefore(Surrender, surrenderButton!.Get<Button>()!);
    }

    public static bool IsOpen() => instance && instance.canvas.Enabled;
    public override bool IsShown => canvas.Enabled;
    public override bool StopsBattle => true;

    public override bool StepBack()
    {
        Hide();
        return true;
    }

    public static void Show()
    {
        if (!instance)
            return;
        instance.canvas.Enabled = true;
        GameManager.PauseGame();
    }

    /// <summary>
    /// Opens the menu when the player turns to another window: he does not want to find himself dead when he comes back. After the end of the
    /// match that does not matter.
    /// </summary>
    private static void ShowWhenLeft()
    {
        if (!OpenScreens.StopBattle && GameManager.stage < MatchStage.Ending)
            Show();
    }

    /// <summary>Opens the menu as soon as the match has begun, if the player turned to another window while it was loading.</summary>
    private static void ShowWhenAway(MatchStarted start)
    {
        if (!Window.HasFocus)
            ShowWhenLeft();
    }

    public static void Hide()
    {
        if (!instance)
            return;
        instance.ForgetQuestion();
        instance.canvas.Enabled = false;
        if (Options.IsOpen())
            Options.SaveAndClose();
        GameManager.UnpauseGame();
    }

    public void Resume() => Hide();

    public void Restart() => GameManager.RestartLevel();

    public void BackToEditor() => SceneConstructor.BackToEditor();

    public void ShowOptions() => Options.Show();

    /// <summary>Makes a button that gives up the battle ask for confirmation: only the second click leaves the battle.</summary>
    private void AskBefore(Action leave, Button button) => button.Clicked += () =>
    {
        if (asked == button && button.IsDoubleClick)
            return;
        if (asked == button || MapEditor.isTestingMap || GameManager.HasWinner)
        {
            leave();
            return;
        }
        ForgetQuestion();
        var label = button.GetInChildren<Text>()!;
        (asked, askedText) = (button, label.Value);
        label.Value = GameManager.Localized("再按一次：放弃此战", "Once more: the battle is lost");
    };

    private void ForgetQuestion()
    {
        if (asked)
            asked.GetInChildren<Text>(includeInactive: true)!.Value = askedText;
        asked = null;
    }

    public void Surrender()
    {
        if (GameModeBase.instance && !GameManager.HasWinner)
            GameModeBase.instance.OnSurrender();
        GameManager.ReturnToCampaignLobby();
    }

    public void Menu() => GameManager.ReturnToMenu();
    public void Quit() => Window.AskToClose();
}

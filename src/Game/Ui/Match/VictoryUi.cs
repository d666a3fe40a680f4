namespace Game;

/// <summary>
/// The screen at the end of a match: it plays the music of victory or defeat, shows who has won, then what the player has earned and what he
/// can do next. Behind it a banner unfolds over the battlefield.
/// </summary>
public sealed class VictoryUi : FrontScreen
{
    private const float LINE_TIME = 4, SLOW = 4, QUICK = 2, SHADE = 0.6f, PALE_SHADE = 0.2f, READING_TIME = 8, BUTTONS_TIME = 2.6f;

    public static VictoryUi? instance;

    public Text? levelText, nextLevelText, victoryText, newVictoryText;
    /// <summary>The result in one word, shown as long as the screen is open.</summary>
    public Text? outcome;
    public Slider? expSlider;
    public Image? VectoryImage, DefeatImage, victoryBackground;
    public RawImage? victoryLine;
    public SceneObject? victoryContainer, WinGameWindow, LoseGameWindow, VictoryPanel, Plan;
    public AudioSource? audio;
    public AudioClip? victoryClip, defeatClip;
    public Button? startOverButton, otherButton, endButton, editorButton;
    private TimedAction scaleVictoryLineAction = new(LINE_TIME);
    private Canvas canvas = null!;

    protected override void OnCreated()
    {
        (instance, Winner) = (this, -1);
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        startOverButton!.Clicked += StartOver;
        otherButton!.Clicked += AsynScenes;
        endButton!.Clicked += EndCustoms;
        foreach (var part in (ReadOnlySpan<SceneObject?>)[victoryContainer, WinGameWindow, LoseGameWindow, VictoryPanel, outcome!.Object])
            part!.SetActive(false);
        // A battle of the campaign leads back to the table, whatever its end.
        foreach (var button in (ReadOnlySpan<Button>)[startOverButton, otherButton])
            button.Object.SetActive(!GameManager.IsPlayingCampaign());
        // Whoever tries out his own map wants to go on building it.
        editorButton!.Clicked += SceneConstructor.BackToEditor;
        editorButton.Object.SetActive(MapEditor.isTestingMap);
        endButton.Object.SetActive(!MapEditor.isTestingMap);
        canvas.CatchesPointer = false;
    }

    /// <summary>Whether the victory screen has freed the mouse pointer, so that the player can choose what to do next.</summary>
    public static bool IsOpen { get => instance && instance.canvas.CatchesPointer; private set => instance!.canvas.CatchesPointer = value; }

    public override bool IsShown => victoryContainer!.IsActive && GameManager.stage >= MatchStage.Ending;
    public override bool MustBeAnswered => true;

    /// <summary>
    /// Whether a key still works in the battle behind this screen. Until the match is over most keys do, so that the player can fight on;
    /// afterwards only the one for the scoreboard does.
    /// </summary>
    public override bool Leaves(KestinInput.KeyBinds key) => key is KestinInput.KeyBinds.Scoreboard || !GameManager.gameOver
        && key is not (KestinInput.KeyBinds.OpenLoadout or KestinInput.KeyBinds.SquadLeaderKit or KestinInput.KeyBinds.Goggles);

    /// <summary>The side that won; −1 while there is none.</summary>
    public static int Winner { get; private set; } = -1;

    /// <summary>Whether this screen shows the player that he has lost.</summary>
    public static bool IsDefeat => IsOpen && !GameManager.IsSpectating() && !IsWonBy(Winner);

    /// <summary>Whether the match is over, or has been decided and goes on behind the victory screen.</summary>
    public bool gameEnded => GameManager.stage is MatchStage.GoesOn or MatchStage.Over;
    public static bool GameHasEnded() => instance && instance.gameEnded;

    /// <summary>Ends the match because a side has won. Modes may call this in every frame; the first call counts.</summary>
    /// <param name="allowContinueBattle">Whether the battle may go on behind this screen. A later call with false then ends it for good.</param>
    public static void EndGame(int winner, bool allowContinueBattle)
    {
        if (GameManager.stage >= (allowContinueBattle ? MatchStage.GoesOn : MatchStage.Ending))
            return;
        if (!GameManager.HasWinner)
        {
            // Whoever fought to the end has earned these points, won or lost, and however the game is left.
            Progress.Gain(Progress.FOR_BATTLE);
            Preferences.Save();
        }
        Winner = winner;
        var goesOn = allowContinueBattle && !GameManager.IsPlayingCampaign()
            && (Options.GetToggle(OptionToggle.Id.NeverendingBattles) || GameManager.IsSpectating());
        GameManager.stage = goesOn ? MatchStage.GoesOn : MatchStage.Ending;
        if (!instance)
            return;
        if (!goesOn)
        {
            GameManager.SetTimeScale(1);     // in slow motion the player would wait long for the buttons
            OpenScreens.GiveWay();
            KillCamera.Hide();
            NightVision.TakeOff();       // the field is seen with bare eyes
        }
        instance.Announce(winner);
        instance.ShowName(winner, goesOn);
    }

    private static bool IsWonBy(int winner) => winner == GameManager.PlayerTeam();

    private void Announce(int winner)
    {
        audio!.PlayOneShot((GameManager.IsSpectating() || IsWonBy(winner) ? victoryClip : defeatClip)!);
        VictoryPanel!.SetActive(false);
        victoryContainer!.SetActive(true);
        victoryText!.Value = outcome!.Value = ResultText(winner);
        outcome.Color = GameManager.IsSpectating() ? ColorScheme.SignColor(winner) : IsWonBy(winner) ? Color.White : Styles.Color("alarm");
        outcome.Object.SetActive(true);
        victoryBackground!.CrossFadeAlpha(SHADE, 0, ignoreTimeScale: false);
        scaleVictoryLineAction.StartLifetime(1);
        var isBlueWindow = GameManager.IsSpectating() ? winner == 0 : IsWonBy(winner);
        WinGameWindow!.SetActive(isBlueWindow);
        LoseGameWindow!.SetActive(!isBlueWindow);
    }

    private static string ResultText(int winner) => GameManager.IsSpectating() ? WinnerText(winner) : multiLangConst.GetValue(IsWonBy(winner) ? "获胜" : "失败");

    internal static string WinnerText(int winner) => multiLangConst.GetValue(winner == 1
        ? GameManager.Localized("紅方勝利", "The Red side wins") : GameManager.Localized("藍方勝利", "Blue side wins"));

    internal static string CongratulationText(int winner) => multiLangConst.GetValue(winner == 1
        ? GameManager.Localized("恭喜紅方獲得勝利！", "Congratulations to the red team！") : GameManager.Localized("恭喜藍方獲得勝利！", "Congratulations to the blue team！"));

    public void ShowName(int winner, bool flag) => Run(ShowResult(winner, flag));

    private IEnumerator<Wait> ShowResult(int winner, bool goesOn)
    {
        yield return Wait.Seconds(1);
        WinGameWindow!.SetActive(false);
        LoseGameWindow!.SetActive(false);
        VictoryPanel!.SetActive(true);
        Plan!.SetActive(false);
        if (!goesOn)        // if the battle goes on it has the pointer, and nobody could click these buttons
            Schedule(nameof(Plan), () => Plan.SetActive(true), BUTTONS_TIME);
        newVictoryText!.Value = CongratulationText(winner);
        DefeatImage!.Enabled = !GameManager.IsSpectating() && !IsWonBy(winner);
        VectoryImage!.Enabled = !DefeatImage.Enabled;
        ShowReward();
        victoryText!.CrossFadeAlpha(0, 0, ignoreTimeScale: false);
        victoryLine!.CrossFadeAlpha(0, 0, ignoreTimeScale: false);
        victoryBackground!.CrossFadeAlpha(0, 0, ignoreTimeScale: false);
        IsOpen = !goesOn;
        if (!GameManager.OnWin(winner, goesOn))
            yield break;
        if (!goesOn && FpsActorController.instance)
        {
            FpsActorController.instance.PlayVictoryCameraAnimation();
            yield break;
        }
        PeekVictoryGraphics();
        if (IsOpen)
            yield break;
        // The battle goes on, so the result is taken away after a while. The menu leads out of the match.
        yield return Wait.Seconds(READING_TIME);
        if (GameManager.stage != MatchStage.GoesOn)
            yield break;
        VictoryPanel.SetActive(false);
        victoryContainer!.SetActive(false);
        outcome!.Object.SetActive(false);
    }

    private void ShowReward()
    {
        var registry = ActorManager.instance;
        var word = multiLangConst.GetValue(GameManager.Localized("等級", "level"));
        levelText!.Value = $"{word}{registry.playerLevel}";
        nextLevelText!.Value = $"{word}{registry.playerLevel + 1}";
        expSlider!.Value = IngameUi.LevelDisplay.Of(registry.killNumber, registry.levelExp).Fill;
    }

    public static void FadeInVictoryGraphics() => Unfold(SHADE);
    public static void PeekVictoryGraphics() => Unfold(PALE_SHADE);

    private static void Unfold(float shade)
    {
        if (!instance)
            return;
        instance.victoryBackground!.CrossFadeAlpha(shade, SLOW, ignoreTimeScale: false);
        instance.victoryLine!.CrossFadeAlpha(1, QUICK, ignoreTimeScale: false);
        instance.scaleVictoryLineAction.StartLifetime(LINE_TIME);
        instance.Schedule(nameof(victoryText), () => instance.victoryText!.CrossFadeAlpha(1, QUICK, ignoreTimeScale: false), QUICK);
    }

    protected override void OnFrame()
    {
        var half = HalfWidth(scaleVictoryLineAction.Ratio());
        (victoryLine!.RectTransform.AnchorMin, victoryLine.RectTransform.AnchorMax) = (new Vector2(0.5f - half, 0), new Vector2(0.5f + half, 0));
    }

    internal static float HalfWidth(float r) => 0.5f * (3 * r * r - 2 * r * r * r);

    /// <summary>Fights the same battle once more. A battle of the campaign is decided for good, and only leads back to its map.</summary>
    public void StartOver() => Schedule(nameof(StartOver), GameManager.IsPlayingCampaign() ? GameManager.OnGameEnded : GameManager.RestartLevel, 1);

    /// <summary>Opens the menu page where the player chooses another battle.</summary>
    public void AsynScenes()
    {
        if (GameManager.IsPlayingCampaign())
            GameManager.OnGameEnded();
        else
            MainMenu.ReturnToPage(MainMenu.PAGE_INSTANT_ACTION);
    }

    public void EndCustoms() => GameManager.OnGameEnded();

    [ResetsStatics]
    private static void Reset() => (instance, Winner) = (null, -1);
}

namespace Game;

/// <summary>
/// The end of a match: the sting of victory or defeat, the window of the winner, then what the player has earned and where he goes from
/// here. Behind it a banner unfolds over the field.
/// </summary>
public sealed class VictoryUi : FrontScreen
{
    private const float LINE_TIME = 4, SLOW = 4, QUICK = 2, SHADE = 0.6f, PALE_SHADE = 0.2f, READING_TIME = 8, BUTTONS_TIME = 2.6f;

    public static VictoryUi? instance;

    public Text? levelText, nextLevelText, victoryText, newVictoryText;
    /// <summary>One word, from the first moment to the last button.</summary>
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

    /// <summary>The player chooses where he goes from here, and has the pointer for it.</summary>
    public static bool IsOpen { get => instance && instance.canvas.CatchesPointer; private set => instance!.canvas.CatchesPointer = value; }

    public override bool IsShown => victoryContainer!.IsActive && GameManager.stage >= MatchStage.Ending;
    public override bool MustBeAnswered => true;

    /// <summary>He may look at the scores; until the view rises from the field he also goes on fighting, but opens nothing any more.</summary>
    public override bool Leaves(KestinInput.KeyBinds key) => key is KestinInput.KeyBinds.Scoreboard || !GameManager.gameOver
        && key is not (KestinInput.KeyBinds.OpenLoadout or KestinInput.KeyBinds.SquadLeaderKit or KestinInput.KeyBinds.Goggles);

    /// <summary>The side that won, or none yet.</summary>
    public static int Winner { get; private set; } = -1;

    /// <summary>The player has lost, and looks back on it.</summary>
    public static bool IsDefeat => IsOpen && !GameManager.IsSpectating() && !IsWonBy(Winner);

    /// <summary>The result is out.</summary>
    public bool gameEnded => GameManager.stage is MatchStage.GoesOn or MatchStage.Over;
    public static bool GameHasEnded() => instance && instance.gameEnded;

    /// <summary>Ends the match: a side has won. Modes may say so in every frame; the first time counts.</summary>
    /// <param name="allowContinueBattle">The battle may go on behind the screen. When it cannot any more, it ends for good.</param>
    public static void EndGame(int winner, bool allowContinueBattle)
    {
        if (GameManager.stage >= (allowContinueBattle ? MatchStage.GoesOn : MatchStage.Ending))
            return;
        if (!GameManager.HasWinner)
        {
            // Whoever fought to the end has earned it, won or lost, and however the game ends.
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
            GameManager.SetTimeScale(1);     // in slow motion he would wait long for the buttons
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
        if (!goesOn)        // else the pointer belongs to the battle, and nobody could click them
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
        // The battle goes on, and nothing stays before it; the menu leads out.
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

    /// <summary>The same battle once more. What a battle of the campaign has decided stays so: every way leads back to its map.</summary>
    public void StartOver() => Schedule(nameof(StartOver), GameManager.IsPlayingCampaign() ? GameManager.OnGameEnded : GameManager.RestartLevel, 1);

    /// <summary>Goes to the choice of another battle.</summary>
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

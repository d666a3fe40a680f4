namespace Game;

/// <summary>
/// The loadout screen, which the player sees before each life: the map with the place where he starts, his weapons, and the button into the
/// battle. It opens when the match begins, after death and by its key. A player who touches nothing at the beginning of a match is sent into
/// the battle after a second.
/// </summary>
public sealed partial class LoadoutUi : FrontScreen
{
    private const float SHADE = 0.92f, FALL_TIME = 1.8f, FADE_TIME = 0.5f;

    public static LoadoutUi? instance;

    /// <summary>The two halves of the screen, and in each half the area with its usual content, which a script can replace.</summary>
    public RectTransform? minimapParent, loadoutParent, minimapContainer, loadoutContainer;
    /// <summary>The area of this screen in which the map is shown.</summary>
    public RectTransform? mapPlace;
    public Button? deployButton, tacticsButton;
    public Text? playerRank, playerLevelText;
    /// <summary>The icon of the player's rank, and the icons of the map's legend, which take the colours of the sides.</summary>
    public Image? playerRankImage, ownSign, enemySign;
    /// <summary>The image that darkens what lies behind this screen: the battle still shines through, the menu does not.</summary>
    public Image? shade;
    [State] public bool hasBeenOpen;
    private Canvas uiCanvas = null!;
    private CanvasGroup veil = null!;
    private float seenFrom;
    private bool showsTactics;

    public static bool IsOpen() => instance && instance.uiCanvas.Enabled;
    /// <summary>Whether the player sees this screen. After a death it is open at once, but first he sees himself fall, and who killed him.</summary>
    public static bool IsSeen() => IsOpen() && instance!.veil.Alpha > 0;
    public override bool IsShown => IsSeen();
    public override bool StaysAtDeath => !GivesOneLife;
    public static bool HasBeenOpen() => instance && instance.hasBeenOpen;
    public static bool HasBeenClosed() => HasBeenOpen() && !IsOpen();

    private static bool InMatch => GameManager.instance.ingame;
    private bool IsInMenu => uiCanvas.Enabled && !InMatch;

    protected override void OnCreated()
    {
        instance = this;
        uiCanvas = Get<Canvas>()!;
        veil = Get<CanvasGroup>()!;
        Widgets.Fill(this);
        ModelPanelUI.ChooseFirst();
        StoreDefaults();
        LoadInitialLoadout();       // somebody may be sent into the battle before this screen was ever seen
        MatchEvents.Listen<ActorSpawned>(Audience.Screens, EndKit);
    }

    protected override void OnStarted()
    {
        if (MinimapUi.instance)
            MinimapUi.instance.loadoutParent = mapPlace;
        deployButton!.Clicked += NewDeploy;
        classKitButton!.Clicked += SeleWeapon;
        closeButton!.Clicked += CloseByPlayer;
        cancelButton!.Clicked += CancelWeaponSelection;
        doneButton!.Clicked += LeaveInMenu;
        tacticsButton!.Clicked += () => ShowTab(tactics: !showsTactics);
        WireSlots();
        WireOffers();
        Hide();
        hasBeenOpen = false;
        SetupGameUi();
    }

    public static void Show(bool tactics)
    {
        if (!instance)
            return;
        instance.CancelWeaponSelection();
        instance.ShowCanvas();
        if (!InMatch)
        {
            instance.UpdateWeaopns();       // the next match may allow other weapons than the last one
            instance.ShowRandPice();
        }
        else if (tactics)
            instance.ShowTacticsTab();
        else
            instance.ShowDeploymentTab();
    }

    public void ShowCanvas()
    {
        hasBeenOpen |= InMatch;
        if (uiCanvas.Enabled)
            return;
        Preferences.Save();     // keeps what the player earned in his last life
        OpenScreens.GiveWay();
        MinimapUi.PinToLoadoutScreen();
        uiCanvas.Enabled = true;
        (seenFrom, veil.Alpha) = (0, 1);
        shade!.Color = shade.Color with { A = InMatch ? SHADE : 1 };
        if (!hasKit)
            LoadInitialLoadout();
        UpdateLoadout();
        KillCamera.Hide();
        UpdateRank();
        ownSign!.Color = ColorScheme.SignColor(GameManager.PlayerTeam());
        enemySign!.Color = ColorScheme.SignColor(1 - GameManager.PlayerTeam());
    }

    public static void Hide()
    {
        if (!instance)
            return;
        instance.CancelWeaponSelection();
        instance.HideCanvas();
    }

    /// <summary>
    /// Keeps two keys working while this screen is open: the one that opened it, which now closes it, and the one for the scoreboard.
    /// </summary>
    public override bool Leaves(KestinInput.KeyBinds key) => key is KestinInput.KeyBinds.OpenLoadout or KestinInput.KeyBinds.Scoreboard;

    public override void GiveWay() => Hide();

    /// <summary>
    /// Closes a question or a list of weapons first, then the screen. The dead cannot go back into the battle like this, only into their
    /// next life.
    /// </summary>
    public override bool StepBack()
    {
        if (IsInMenu)
            LeaveInMenu();
        else if (ModelPanelUI.LeaveQuestion())
            return true;
        else if (targetSlot != NO_SLOT)
            CancelWeaponSelection();
        else if (FpsActorController.instance is { IsAlive: true, actor.dead: false } player)
            player.CloseLoadout();
        else
            return false;
        return true;
    }

    private void LeaveInMenu()
    {
        CloseADPanel();
        uiCanvas.Enabled = false;
    }

    public static void WaitForFall()
    {
        if (!instance)
            return;
        instance.ShowDeploymentTab();       // beside the map the player now sees his killer, not the plan
        instance.seenFrom = Clock.Time + FALL_TIME;
        instance.veil.Alpha = 0;
    }

    /// <summary>Closes the screen in a match. Does nothing in the menu.</summary>
    public void HideCanvas()
    {
        if (!InMatch)
            return;
        WaitForPlayer();
        MinimapUi.PinToIngameScreen();
        lostText!.Value = "";
        shownTasks = 0;
        ownSoldier!.SetActive(false);
        uiCanvas.Enabled = false;
    }

    /// <summary>Makes new lists of weapons after a death, since the weapons may have changed.</summary>
    public static void DeadShow()
    {
        if (instance)
            instance.UpdateWeaopns();
    }

    public void ShowDeploymentTab() => ShowTab(tactics: false);
    public void ShowTacticsTab() => ShowTab(tactics: true);

    private void ShowTab(bool tactics)
    {
        showsTactics = tactics &= !IsSent;
        if (tactics)
            KillCamera.Hide();      // the plan's options take the place of the killer
        if (BattlePlanUi.instance)
            if (tactics)
                BattlePlanUi.instance.ShowCanvas();
            else
                BattlePlanUi.instance.HideCanvas();
        tacticsButton!.Style = tactics ? "primary" : "normal";
        tacticsButton.GetInChildren<Text>(includeInactive: true)!.Color = Styles.Color(tactics ? "onAccent" : "text");
    }

    private void UpdateRank()
    {
        var registry = ActorManager.instance;
        var rank = Math.Min(registry.playerLevel, registry.militaryRank.Count) - 1;
        if (rank < 0)
            return;
        playerRank!.Value = multiLangConst.GetValue(registry.militaryRank[rank]);
        playerRankImage!.Sprite = registry.militaryRankSprites.ElementAtOrDefault(rank);
        playerLevelText!.Value = $"Lv {registry.playerLevel}";
    }
}

namespace Game;

/// <summary>
/// The screen before each life: the map with the place to come to life, the weapons, and the button into the battle. It opens when the
/// match begins, after death and by its key. Whoever touches nothing is sent into the battle after a second.
/// </summary>
public sealed partial class LoadoutUi : Component
{
    private const float SECONDS_TO_TOUCH = 1, TAB_FADE = 0.2f, PALE = 0.3f, TREMBLING = 24;

    public static LoadoutUi? instance;

    /// <summary>The halves of the screen, and in each the area that belongs there unless a script replaces it.</summary>
    public RectTransform? minimapParent, loadoutParent, minimapContainer, loadoutContainer;
    /// <summary>Where the map hangs.</summary>
    public RectTransform? mapPlace;
    public Button? deployButton, tacticsButton, closeButton;
    public Text? deployText, placeText, playerRank, playerLevelText;
    public Image? playerRankImage;
    /// <summary>Seen only while his soldier lives.</summary>
    public SceneObject? living;
    public Image? ownSign, enemySign;
    [State] public bool hasBeenOpen;
    private Canvas uiCanvas = null!;
    private Vector2 mouseAtStart;

    public static bool IsOpen() => instance && instance.uiCanvas.Enabled;
    public static bool HasBeenOpen() => instance && instance.hasBeenOpen;
    public static bool HasBeenClosed() => HasBeenOpen() && !IsOpen();

    private static bool InMatch => GameManager.instance.ingame;

    protected override void OnCreated()
    {
        instance = this;
        uiCanvas = Get<Canvas>()!;
        Widgets.Fill(this);
        ModelPanelUI.ChooseFirst();
        StoreDefaults();
        LoadInitialLoadout();       // somebody may be sent into the battle before this screen was ever seen
    }

    protected override void OnStarted()
    {
        if (MinimapUi.instance)
            MinimapUi.instance.loadoutParent = mapPlace;
        deployButton!.Clicked += OnDeployClick;
        closeButton!.Clicked += CloseByPlayer;
        cancelButton!.Clicked += CancelWeaponSelection;
        WireSlots();
        Hide();
        hasBeenOpen = false;
        SetupGameUi();
    }

    /// <summary>At the beginning of a match: the player may choose, and goes by himself if he does not.</summary>
    public void SetupGameUi()
    {
        var player = FpsActorController.instance;
        if (!InMatch || !player || player.HasAcceptedLoadout || GameManager.IsSpectating() || ConfigFlagsUi.IsOpen())
            return;
        Show(tactics: false);
        mouseAtStart = Input.MousePosition;
        Schedule(nameof(OnDeployClick), OnDeployClick, SECONDS_TO_TOUCH);
    }

    /// <summary>The player has the time that he needs.</summary>
    public void WaitForPlayer() => Cancel(nameof(OnDeployClick));

    public static void Show(bool tactics)
    {
        if (!instance)
            return;
        instance.CancelWeaponSelection();
        if (InMatch && StrategyUi.IsOpen())
            StrategyUi.Hide();
        instance.ShowCanvas();
        if (!InMatch)
            return;
        if (tactics)
            instance.ShowTacticsTab();
        else
            instance.ShowDeploymentTab();
    }

    public void ShowCanvas()
    {
        hasBeenOpen |= InMatch;
        if (uiCanvas.Enabled)
            return;
        MinimapUi.PinToLoadoutScreen();
        uiCanvas.Enabled = true;
        SetGameUI();
        KillCamera.Hide();
        UpdateRank();
        ownSign!.Color = ColorScheme.TeamColor(GameManager.PlayerTeam());
        enemySign!.Color = ColorScheme.TeamColor(1 - GameManager.PlayerTeam());
    }

    public static void Hide()
    {
        if (!instance)
            return;
        instance.CancelWeaponSelection();
        instance.HideCanvas();
    }

    /// <summary>In the menu the screen closes by its own button.</summary>
    public void HideCanvas()
    {
        if (!InMatch)
            return;
        MinimapUi.PinToIngameScreen();
        uiCanvas.Enabled = false;
    }

    /// <summary>After a death the lists of weapons may have changed.</summary>
    public static void DeadShow()
    {
        if (instance)
            instance.UpdateWeaopns();
    }

    protected override void OnFrame()
    {
        if (!InMatch || !uiCanvas.Enabled || FpsActorController.instance is not { IsAlive: true } player)
            return;
        if (IsScheduled(nameof(OnDeployClick)) && (Input.AnyKeyDown || Vector2.Distance(Input.MousePosition, mouseAtStart) > TREMBLING))
        {
            WaitForPlayer();
            return;
        }
        var dead = player.actor.dead;
        ShowState(dead);
        if (IngameMenuUi.IsOpen() || !(Input.IsPressed(KeyCode.Return) || Input.IsPressed(KeyCode.KeypadEnter) || Input.IsPressed(KeyCode.Space)))
            return;
        if (targetSlot != NO_SLOT)
            CancelWeaponSelection();
        else if (dead)      // a living soldier would die by it: that is left to the mouse
            OnDeployClick();
    }

    /// <summary>The bright button is the one that leads into the battle from here.</summary>
    private void ShowState(bool dead)
    {
        deployText!.Value = multiLangConst.GetValue(dead ? "进入战斗" : "复活");
        var place = MinimapUi.instance ? MinimapUi.instance.NextSpawnPoint : null;
        placeText!.Value = place ? GameModeBase.ShowSpawn(place.shortName) : GameManager.Localized("己方任意地点", "Any place of your side");
        if (living!.ActiveSelf != dead)
            return;
        living.SetActive(!dead);
        deployButton!.Style = dead ? "primary" : "normal";
        deployText.Color = Styles.Color(dead ? "onAccent" : "text");
    }

    /// <summary>Into the battle; a living soldier gives his life for the new choice, and the screen waits for the next one.</summary>
    public void OnDeployClick()
    {
        var player = FpsActorController.instance;
        if (!player)
            return;
        ShowDeploymentTab();
        if (player.actor.dead)
            player.CloseLoadout();
        else
            player.actor.Damage(null, 200, 0, isSplashDamage: false, isPiercing: true, isScripted: false, player.actor.CenterPosition(), Vector3.UnitZ, Vector3.Zero, beKilledByBomb: false);
    }

    public void ShowDeploymentTab() => ShowTab(tactics: false);
    public void ShowTacticsTab() => ShowTab(tactics: true);

    private void ShowTab(bool tactics)
    {
        if (BattlePlanUi.instance)
            if (tactics)
                BattlePlanUi.instance.ShowCanvas();
            else
                BattlePlanUi.instance.HideCanvas();
        if (!tacticsButton)
            return;
        Fade(tacticsButton, tactics ? 1 : PALE);
        Fade(deployButton!, tactics ? PALE : 1);

        static void Fade(Button button, float alpha)
        {
            foreach (var graphic in button.Object.GetAllInChildren<Graphic>())
                graphic.CrossFadeAlpha(alpha, TAB_FADE, ignoreTimeScale: true);
        }
    }

    private static void CloseByPlayer()
    {
        if (FpsActorController.instance)
            FpsActorController.instance.CloseLoadout();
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

    [ResetsStatics]
    private static void Reset() => instance = null;
}

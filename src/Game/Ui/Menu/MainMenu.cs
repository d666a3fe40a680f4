namespace Game;

/// <summary>Shows the pages of the main menu, one at a time, and starts matches from there.</summary>
public sealed partial class MainMenu : Component
{
    public const int PAGE_SPLASH = 0, PAGE_MENU = 1, PAGE_PLAY = 2, PAGE_INSTANT_ACTION = 3, PAGE_CAMPAIGN = 4, PAGE_OPTIONS = 5, PAGE_MODS = 6,
        PAGE_CUSTOM_MAPS = 7, PAGE_WEAPON_SWITCH = 8, PAGE_VEHICLE_SWITCH = 9, PAGE_ROADMAP = 10, PAGE_SAVE_GAME_CONFIG = 11,
        PAGE_FEATURED_MODS = 12, PAGE_MUTATORS = 13, PAGE_MUTATOR_CONFIG = 14;

    /// <summary>For each page, the page to which "back" leads.</summary>
    private static readonly int[] parents =
    [
        PAGE_MENU, PAGE_SPLASH, PAGE_MENU, PAGE_PLAY, PAGE_PLAY, PAGE_MENU, PAGE_MENU, PAGE_INSTANT_ACTION, PAGE_INSTANT_ACTION,
        PAGE_INSTANT_ACTION, PAGE_MENU, PAGE_INSTANT_ACTION, PAGE_MENU, PAGE_INSTANT_ACTION, PAGE_MUTATORS,
    ];

    public static MainMenu? instance;

    public SceneObject? splash, mainMenu, play, instantAction, campaign, mods, customMaps, weaponSwitch, vehicleSwitch, roadmap,
        saveGameConfig, featuredMods, mutators, mutatorConfig;
    public SceneObject? titleImage, backButton, titleCn, titleEn, goBackButton, notice, cantEnterTip;

    private SceneObject?[] pages = [];
    private int page;
    private static int nextPage = PAGE_MENU;
    /// <summary>Whether the first page has been opened. It opens by itself once all mods have been read.</summary>
    private bool hasOpened;

    /// <summary>The open page, as one of the PAGE_ numbers.</summary>
    public int Page => page;

    protected override void OnCreated()
    {
        instance = this;
        Clock.Scale = 1;
        Widgets.Fill(this);
        pages = [splash, mainMenu, play, instantAction, campaign, null, mods, customMaps, weaponSwitch, vehicleSwitch, roadmap,
            saveGameConfig, featuredMods, mutators, mutatorConfig];
        GameManager.onLanguageChanged += onLanguageChanged;
        BindButtons();
        Show(PAGE_SPLASH);
    }

    protected override void OnStarted()
    {
        // Matches start through this page, even if the player never opens it: so it has to be created now.
        instantAction.Switch(true);
        instantAction.Switch(false);
        ChangeBgm(0);
        onLanguageChanged(GameManager.gameLanguage);
    }

    protected override void OnFrame()
    {
        if (!hasOpened && ModManager.instance.contentHasFinishedLoading)
        {
            hasOpened = true;
            OpenPageIndex(nextPage);
            nextPage = PAGE_MENU;
        }
        if (Input.IsPressed(KeyCode.Escape) && page != PAGE_SPLASH)
        {
            if (!OpenScreens.StepBack())
                LeavePage();
        }
        else if (Input.AnyKeyDown && page == PAGE_SPLASH)
            OpenPageIndex(PAGE_MENU);
        if (textsAreOld)
            Translate();
        UpdateMove();
    }

    protected override void OnDestroyed()
    {
        GameManager.onLanguageChanged -= onLanguageChanged;
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    /// <summary>Opens a page; until all content is there, only the first one can be seen.</summary>
    public void OpenPageIndex(int index)
    {
        if (index != PAGE_SPLASH && !ModManager.instance.contentHasFinishedLoading)
            return;
        if (index == PAGE_OPTIONS)
            Options.Show();
        else if (page == PAGE_OPTIONS)
            Options.Hide();
        Show(index);
        if (index == PAGE_PLAY)
            PreparePlayPage();
    }

    public void GoBack()
    {
        if (!ModManager.instance.contentHasFinishedLoading)
            return;
        if (page == PAGE_WEAPON_SWITCH)
            WeaponSwitch.instance!.Apply();
        OpenPageIndex(parents[page]);
    }

    /// <summary>Takes one step back: first closes what lies over the page, then leaves the page.</summary>
    private void LeavePage()
    {
        var (left, hadNotice) = (page, notice && notice.IsActive);
        if (hadNotice)
            ChangeNotice(false);
        else
            GoBack();
        if (page != left || hadNotice)
            ScreenSounds.PlayClose();
    }

    /// <summary>Leaves a match for a page of the menu.</summary>
    public static void ReturnToPage(int index)
    {
        nextPage = index;
        GameManager.ReturnToMenu();
    }

    public static void SetupLanguage(string type) => GameManager.SetupLanguage(type);

    public void onLanguageChanged(string languageType)
    {
        titleCn.Switch(languageType == "cn");
        titleEn.Switch(languageType != "cn");
        textsAreOld = true;     // the new language holds only after this call
    }

    /// <summary>
    /// Updates the texts of the open page after a change of language, if the page sets them itself. All other texts update on their own.
    /// </summary>
    private void Translate()
    {
        textsAreOld = false;
        if (page == PAGE_PLAY)
            TranslatePlayPage();
        else if (page is PAGE_WEAPON_SWITCH or PAGE_VEHICLE_SWITCH)
            Show(page);
    }

    public static void ChangeBgm(int track) => MusicCollider.ChangeBgm(MusicPlayer.Menu, track);
    public void OpenSeting() => Options.Show();
    public void StartMapEditor() => Scenes.Load("MapEditor/Scenes/MapEditor-generator");
    public void PlayMovie() => Scenes.Load("Vozivadur UFO Cinematic");
    public void GoBackSSSSS() => Scenes.Load(1);
    public static void Shutdown() => Window.AskToClose();

    public void ClickCanNotEnter()
    {
        if (cantEnterTip)
            Run(ShowForASecond(cantEnterTip));
    }

    public void ChangeNotice(bool isOpen) => notice.Switch(isOpen);
    public void OpenGoBackButton() => goBackButton.Switch(true);
    public void CloseGoBackButton() => goBackButton.Switch(false);

    private void Show(int index)
    {
        page = index;
        foreach (var other in pages)
            other.Switch(false);
        pages[index].Switch(true);
        ChangeNotice(false);
        titleImage.Switch(index < 3);
        backButton.Switch(index > PAGE_SPLASH);
    }

    private static IEnumerator<Wait> ShowForASecond(SceneObject tip)
    {
        tip.SetActive(true);
        yield return Wait.Seconds(1);
        tip.SetActive(false);
    }

    [ResetsStatics]
    private static void Reset() => (instance, nextPage) = (null, PAGE_MENU);
}

namespace Game;

/// <summary>
/// The menu page on which the player sets up a match: the map, the rules and the two sides. The match is played exactly as the page shows it.
/// </summary>
public sealed partial class InstantActionMaps : Component
{
    public static InstantActionMaps? instance;

    /// <summary>The modes on offer, in the order of the list.</summary>
    public GameModeType[] gameModes = [];

    public Dropdown? gameModeDropdown, gameLengthDropdown, teamDropdown;
    public TextField? botNumberField, respawnTimeField;
    public Toggle? nightToggle, reverseToggle, configFlagsToggle, playerHasAllWeaponsToggle, bloodExplosionsToggle;
    public Button? startMatchButton, weaponsButton, vehiclesButton, mutatorsButton, saveButton, customMapsButton;
    public RawImage? teamsPicture;

    /// <summary>Whether the player has set these figures himself. If not, they follow the map that he chooses.</summary>
    private bool botNumberManuallyChanged, respawnTimeManuallyChanged, balanceManuallyChanged;
    private bool textsAreOld;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        AddListeners();
        SetupMapsList();
        SetupGameModeList();
        SetupGameConfigurationPaths();
        SetupSkinList();
        if (GameManager.instance.hasNonDefaultGameModeParameters)
            MimicGameModeParameters();
    }

    protected override void OnEnabled()
    {
        SuggestBots();
        UpdateSkinDropdowns();
        ForgetOldConfiguration();
        // The page also comes to life once while it is hidden, because other pages start matches with it.
        if (!MainMenu.instance || MainMenu.instance.Page != MainMenu.PAGE_INSTANT_ACTION)
            return;
        if (teamsPicture && GamePreview.instance)
            teamsPicture.Texture = GamePreview.instance.camera!.Target;
        GamePreview.UpdatePreview();
    }

    protected override void OnFrame()
    {
        ListModContent();
        if (textsAreOld)
            RefreshTexts();
        SlideMaps();
    }

    protected override void OnDestroyed()
    {
        Remember();
        GameManager.onLanguageChanged -= OnLanguageChanged;
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    /// <summary>Lists the modes by the names in their templates. A mode without a template is called by its type.</summary>
    public void SetupGameModeList()
    {
        var chosen = gameModeDropdown!.Value;
        gameModeDropdown.ClearOptions();
        gameModeDropdown.AddOptions(gameModes.Select(NameOf));
        gameModeDropdown.SetWithoutEvent(chosen);
    }

    /// <summary>The text that says how the next battle is played, on whichever map.</summary>
    internal string Rules => NameOf(gameModes[gameModeDropdown!.Value])
        + (nightToggle!.IsOn ? GameManager.Localized("，夜间", ", at night") : "")
        + (teamDropdown!.Value == 2 ? GameManager.Localized("，观战", ", you watch") : "");

    private static string NameOf(GameModeType type)
    {
        var template = GameManager.GetGameModePrefab(type);
        var mode = template ? template.Get<GameModeBase>() : null;
        return GameManager.Localized(ChineseNameOf(type), mode ? mode.gameModeName : type.ToString().ToUpperInvariant());
    }

    private static string ChineseNameOf(GameModeType type) => type switch
    {
        GameModeType.PointMatch => "积分战",
        GameModeType.Domination => "统治战",
        GameModeType.Skirmish => "遭遇战",
        GameModeType.SpecOps => "特种行动",
        GameModeType.Haunted => "闹鬼之夜",
        GameModeType.Battalion => "会战",
        _ => "测试",
    };

    /// <summary>Shows the page as the player had set it up for the last match.</summary>
    public void MimicGameModeParameters()
    {
        var played = GameManager.GameParameters();
        played.noTurrets = true;
        var chosen = played.chosen ?? new(
            Array.FindIndex(gameModes, type => GameManager.GetGameModePrefab(type) == played.gameModePrefab),
            played.playerTeam == GameManager.SPECTATOR_TEAM ? 2 : played.playerTeam, played.gameLength,
            played.nightMode, played.reverseMode, played.configFlags, played.playerHasAllWeapons, played.bloodExplosions)
        {
            BotNumber = played.hasExplicitActorCount ? played.actorCount : null, RespawnTime = played.respawnTime, Balance = played.balance,
        };
        if (chosen.Mode >= 0)
            gameModeDropdown!.Value = chosen.Mode;
        if (played.loadedLevelEntry < entries.Count)
            SelectMap(played.loadedLevelEntry);
        botNumberField!.Value = $"{chosen.BotNumber ?? played.actorCount}";
        respawnTimeField!.Value = $"{chosen.RespawnTime ?? played.respawnTime}";
        balanceSlider!.Value = chosen.Balance ?? played.balance;
        (botNumberManuallyChanged, respawnTimeManuallyChanged, balanceManuallyChanged) = (chosen.BotNumber is not null, chosen.RespawnTime is not null, chosen.Balance is not null);
        nightToggle!.IsOn = chosen.IsNight;
        reverseToggle!.IsOn = chosen.SwapsBases;
        configFlagsToggle!.IsOn = chosen.HandsOutFlags;
        playerHasAllWeaponsToggle!.IsOn = chosen.GivesAllWeapons;
        bloodExplosionsToggle!.IsOn = chosen.HasMoreBlood;
        teamDropdown!.Value = chosen.Side;
        gameLengthDropdown!.Value = chosen.Length;
        UpdateSkinDropdowns();
    }

    private void AddListeners()
    {
        GameManager.onLanguageChanged += OnLanguageChanged;
        mapDropdown!.Changed += MapChanged;
        gameModeDropdown!.Changed += _ =>
        {
            ShowOptions();
            ShowBalance();
        };
        teamDropdown!.Changed += _ => ShowBalance();
        Watch(botNumberField!, () => BotNumber, static map => map.suggestedBots, isOwn => botNumberManuallyChanged = isOwn);
        botNumberField!.Changed += BotNumberChanged;
        Watch(respawnTimeField!, () => RespawnTime, static map => map.respawnTime, isOwn => respawnTimeManuallyChanged = isOwn);
        balanceSlider!.Changed += balance =>
        {
            balanceManuallyChanged = true;
            UpdateBalanceKnob(balance);
        };
        blueSkinDropdown!.Changed += OnSkinDropdownChanged;
        redSkinDropdown!.Changed += OnSkinDropdownChanged;
        gameConfigDropdown!.Changed += LoadGameConfiguration;
        gameConfigDropdown.PickedAgain += LoadGameConfiguration;        // loads the configuration again, without what the player has changed since
        startMatchButton!.Clicked += () => StartGame(0);
        customMapsButton!.Clicked += () => MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_CUSTOM_MAPS);
        mutatorsButton!.Clicked += () => MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_MUTATORS);
        weaponsButton!.Clicked += () => MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_WEAPON_SWITCH);
        vehiclesButton!.Clicked += () => MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_VEHICLE_SWITCH);
        saveButton!.Clicked += () => MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_SAVE_GAME_CONFIG);
        BindCards();
    }

    /// <summary>Keeps track of whether a field holds the player's own number, or the one that the map suggests.</summary>
    private void Watch(TextField field, Func<int> number, Func<MapEntry, int> suggested, Action<bool> tell)
    {
        field.Changed += text =>
        {
            if (field.IsFocused)        // else the page itself has put a number there
                tell(IsNumber(text, out _));
        };
        field.Ended += _ =>
        {
            if (field.WasCanceled)      // Escape brings back the number of before
                tell(number() != suggested(entries[sTeam]));
            field.SetWithoutEvent($"{number()}");
        };
    }

    private void OnLanguageChanged(string language) => textsAreOld = true;

    /// <summary>Updates the lists a frame after a new language was announced: only then is it in effect.</summary>
    private void RefreshTexts()
    {
        textsAreOld = false;
        SetupGameModeList();
        NameMaps();
        NameConfigurations();
        NameSkins();
        Tell("");
    }
}

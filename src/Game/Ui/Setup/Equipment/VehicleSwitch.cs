namespace Game;

/// <summary>
/// The menu page on which the player chooses the vehicles and turrets of each team. His choice takes effect when he leaves the page.
/// </summary>
public sealed class VehicleSwitch : Component
{
    public enum CurrentSetupType { Original, None, SingleMod, Mixed }

    private const int TEAM_EAGLE = 1, TEAM_TOLVAN = 2, ORIGINAL_OPTION = 0, NONE_OPTION = 1;
    private const string TEXT_ORIGINAL = "ORIGINAL VEHICLES", TEXT_NONE = "NO VEHICLES", TEXT_MOD = "MOD: ", TEXT_MIXED = "CUSTOM VEHICLES";

    public static VehicleSwitch? instance;
    private static string modPresetText = TEXT_ORIGINAL;

    public Dropdown? presetDropdown, teamDropdown;
    public Button? toggleAllButton;
    public Text? setupText;
    [State] public CurrentSetupType currentSetup;

    private readonly List<ModInformation> presetMods = [];
    private List<VehicleSwitchDropdown> lists = [];
    private bool ignoreDropdownEvents;

    /// <summary>A short text that sums up the choices on the page: the game's own vehicles, none, those of one mod, or a mixture.</summary>
    public static string GetModPresetText() => modPresetText;
    public bool HasAnyPresetMods() => presetMods.Count > 0;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        lists = Object.GetAllInChildren<VehicleSwitchDropdown>(includeInactive: true);
        foreach (var list in lists)
            list.Setup();
        presetDropdown!.Changed += ApplyPreset;
        teamDropdown!.Changed += SetTeam;
        toggleAllButton!.Clicked += ToggleAll;
    }

    /// <summary>Fills the lists anew: packs may have come and teams may have changed since the page was last seen.</summary>
    protected override void OnEnabled()
    {
        ignoreDropdownEvents = true;
        teamDropdown!.SetWithoutEvent(0);
        SetupPresets();
        foreach (var list in lists)
        {
            list.Clear();
            list.AddOptions();
            for (var team = 0; team < 2; team++)
                list.Load(GameManager.instance.teamInfo.team[team], team);
        }
        ignoreDropdownEvents = false;
        ShowSetup();
    }

    protected override void OnDisabled() => SaveTeamInfo();

    private void SetupPresets()
    {
        presetMods.Clear();
        presetMods.AddRange(ModManager.instance.mods.FindAll(mod => mod.HasVehicleContentMod()));
        presetDropdown!.Options = [GameManager.Localized("读取模组", "LOAD MOD"), .. presetMods.Select(mod => mod.title)];
        presetDropdown.SetWithoutEvent(0);
    }

    /// <summary>Chooses the team whose vehicles the page shows.</summary>
    /// <param name="dropdownIndex">0 for both teams.</param>
    public void SetTeam(int dropdownIndex)
    {
        foreach (var list in lists)
            if (dropdownIndex is TEAM_EAGLE or TEAM_TOLVAN)
                list.ShowTeam(dropdownIndex - TEAM_EAGLE);
            else
                list.ShowShared();
        ShowSetup();
    }

    /// <summary>Chooses the vehicles of one mod, and the game's own for every kind that the mod lacks.</summary>
    public void ApplyPreset(int presetIndex)
    {
        if (presetIndex <= 0)
            return;
        var mod = presetMods[presetIndex - 1];
        Choose(list => OptionOf(mod, list));
        SaveTeamInfo();
    }

    private static int OptionOf(ModInformation mod, VehicleSwitchDropdown list) =>
        list.FromPacks.FindLastIndex(prefab => ModManager.GetVehiclePrefabSourceMod(prefab) == mod) is >= 0 and var k ? 2 + k : ORIGINAL_OPTION;

    /// <summary>
    /// Takes away all vehicles of the team or teams that the page is about. If they have none at all, they get all of the game's own back
    /// instead.
    /// </summary>
    public void ToggleAll()
    {
        var option = currentSetup == CurrentSetupType.None ? ORIGINAL_OPTION : NONE_OPTION;
        Choose(_ => option);
    }

    private void Choose(Func<VehicleSwitchDropdown, int> option)
    {
        ignoreDropdownEvents = true;
        foreach (var list in lists)
            list.ApplyPresetValue(option(list));
        ignoreDropdownEvents = false;
        VehicleDropdownChanged();
    }

    public void VehicleDropdownChanged()
    {
        if (ignoreDropdownEvents)
            return;
        presetDropdown!.SetWithoutEvent(0);
        ShowSetup();
    }

    public void SaveTeamInfo()
    {
        foreach (var list in lists)
            for (var team = 0; team < 2; team++)
                list.Save(GameManager.instance.teamInfo.team[team], team);
    }

    /// <summary>
    /// Sums up the choices in the visible lists, and shows the result: the game's own vehicles, none, those of one mod, or a mixture.
    /// </summary>
    private void ShowSetup()
    {
        (currentSetup, modPresetText) =
            AllShow(_ => ORIGINAL_OPTION) ? (CurrentSetupType.Original, TEXT_ORIGINAL)
            : AllShow(_ => NONE_OPTION) ? (CurrentSetupType.None, TEXT_NONE)
            : presetMods.Find(mod => AllShow(list => OptionOf(mod, list))) is { } mod ? (CurrentSetupType.SingleMod, TEXT_MOD + mod.title)
            : (CurrentSetupType.Mixed, TEXT_MIXED);
        setupText!.Value = currentSetup switch
        {
            CurrentSetupType.Original => GameManager.Localized("原版载具", TEXT_ORIGINAL),
            CurrentSetupType.None => GameManager.Localized("没有载具", TEXT_NONE),
            CurrentSetupType.Mixed => GameManager.Localized("自选载具", TEXT_MIXED),
            _ => modPresetText,
        };
    }

    private bool AllShow(Func<VehicleSwitchDropdown, int> option) => lists.TrueForAll(list => list.Shown.Value == option(list));

    [ResetsStatics]
    private static void Reset() => (instance, modPresetText) = (null, TEXT_ORIGINAL);
}

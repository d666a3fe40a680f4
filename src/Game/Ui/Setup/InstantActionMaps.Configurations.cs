namespace Game;

/// <summary>The list of saved configurations.</summary>
public sealed partial class InstantActionMaps
{
    /// <summary>
    /// The ending of a file beside the configuration. The file holds the number of the shared item that the configuration belongs to.
    /// </summary>
    public const string WORKSHOP_ID_EXTENSION = ".workshopid";
    /// <summary>The number of options before the saved files: the title of the list, and the game's own content.</summary>
    private const int FIXED_OPTIONS = 2;

    public readonly record struct ConfigurationFileInfo(string path, ModInformation? sourceMod, uint targetWorkshopItem);

    public Dropdown? gameConfigDropdown;
    /// <summary>The text that tells whether the last configuration could be loaded.</summary>
    public Text? configurationMessage;
    private GameInfoContainer? configured;

    [State] public List<ConfigurationFileInfo> gameConfigurationPaths = [];

    /// <summary>The name of the chosen file; null while the list shows one of its fixed options.</summary>
    public string? ChosenConfiguration => gameConfigDropdown!.Value >= FIXED_OPTIONS ? gameConfigDropdown.Options[gameConfigDropdown.Value] : null;
    public bool ComesFromMod => gameConfigurationPaths.ElementAtOrDefault(gameConfigDropdown!.Value - FIXED_OPTIONS).sourceMod is not null;

    public void SetupGameConfigurationPaths()
    {
        gameConfigurationPaths.Clear();
        try
        {
            var folder = SaveConfigurationPage.GetFolderPath();
            if (Directory.Exists(folder))
                foreach (var path in Directory.GetFiles(folder).Where(path => path.EndsWith(SaveConfigurationPage.FILE_EXTENSION, StringComparison.Ordinal)).Order(StringComparer.OrdinalIgnoreCase))
                    gameConfigurationPaths.Add(new ConfigurationFileInfo(path, null, 0));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure("Could not get files from the configuration save directory, exception follows:", failure);
        }
        gameConfigDropdown!.ClearOptions();
        NameConfigurations();
    }

    public void SelectGameConfiguration(string name)
    {
        gameConfigDropdown!.Value = 0;
        gameConfigDropdown.Value = Math.Max(0, gameConfigDropdown.Options.IndexOf(name, FIXED_OPTIONS));
    }

    public void LoadGameConfiguration(int dropdownIndex)
    {
        if (dropdownIndex <= 0)
            return;
        if (dropdownIndex == 1)
        {
            GameManager.instance.teamInfo.LoadOfficial();
            Tell(GameManager.Localized("已恢复默认武器和载具", "The usual weapons and vehicles are back"));
        }
        else if (!LoadFile(gameConfigurationPaths[dropdownIndex - FIXED_OPTIONS].path, gameConfigDropdown!.Options[dropdownIndex]))
        {
            gameConfigDropdown.SetWithoutEvent(0);
            return;
        }
        UpdateSkinDropdowns();
        GamePreview.UpdatePreview();
    }

    /// <summary>Loads a configuration. If the file cannot be used, changes nothing, tells the player, and returns false.</summary>
    private bool LoadFile(string path, string name)
    {
        try
        {
            var loaded = SerializedGameInfo.DeserializeFile(path, configured = GameManager.instance.teamInfo);
            playerHasAllWeaponsToggle!.IsOn = loaded.playerHasAllWeapons;
            var missing = string.Join(", ", loaded.MissingMods());
            Tell(GameManager.Localized("已读取：", "Loaded: ") + name + (missing.Length > 0 ? GameManager.Localized("，缺少模组：", ", but without the mod ") + missing : ""));
            return true;
        }
        catch (Exception failure)
        {
            Log.Warning($"{path} cannot be loaded: {failure.Message}");
            Tell(name + GameManager.Localized(" 已损坏或不是本游戏的配置，未作任何更改", " is damaged or no configuration of this game. Nothing has changed."));
            return false;
        }
    }

    /// <summary>
    /// Shows that no saved configuration is chosen any more, if both sides got their usual equipment back because mods were switched on or
    /// off.
    /// </summary>
    private void ForgetOldConfiguration()
    {
        if (configured is null || ReferenceEquals(configured, GameManager.instance.teamInfo))
            return;
        configured = null;
        gameConfigDropdown!.SetWithoutEvent(0);
        Tell("");
    }

    private void Tell(string message)
    {
        if (configurationMessage)
            configurationMessage.Value = message;
    }

    private void NameConfigurations()
    {
        gameConfigDropdown!.Options =
        [
            GameManager.Localized("读取配置", "LOAD CONFIGURATION"), GameManager.Localized("默认武器/载具", "Default Weapons/Vehicles"),
            .. gameConfigurationPaths.Select(info => Path.GetFileNameWithoutExtension(info.path)),
        ];
        gameConfigDropdown.RefreshShownValue();
    }
}

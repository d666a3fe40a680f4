namespace Game;

/// <summary>A mod: its folder, whether the player has it switched on, and what its content pack brings.</summary>
public sealed class ModInformation
{
    public string path = "";
    /// <summary>Name of the mod's folder. Saved configurations find the mod again by this name, or by its number.</summary>
    public string directoryName = "";
    public string title = "", description = "";
    /// <summary>The mod's number in the workshop; 0 for a mod that lies in a folder of the player's.</summary>
    public ulong workshopItemId;
    /// <summary>What lies in the mod's folder; null if the folder cannot be read.</summary>
    public FolderModContent? content;
    public bool contentError, enabled = true, hideInModList, hasFetchedWorkshopInfo;
    public ContentPack? bundle;
    public ModPanel? panel;
    /// <summary>When the mod was made. Newer mods stand higher in the list.</summary>
    public DateTime fileCreatedTime;
    public int requiredGameVersion;

    public VehicleContentMod? vehicleContentMod;
    public WeaponContentMod? weaponContentMod;
    public ActorSkinContentMod? skinContentMod;
    public MutatorContentMod? mutatorContentMod;
    private Texture? icon;

    public ModInformation() { }

    public ModInformation(string path)
    {
        this.path = path;
        directoryName = title = path.Replace('\\', '/').Split('/')[^1];
        LoadEnabledPreference();
        TryLoadContent();
        GenerateDescription();
    }

    /// <summary>The mod's picture. It is read only when a page first shows it, since the game does not need it to start.</summary>
    public Texture iconTexture
    {
        get
        {
            if (icon is not null)
                return icon;
            icon = new(4, 4) { HasSmallCopies = false };
            if (content?.iconFile is { } file)
                ModManager.LoadTextureFile(file, picture => icon = picture);
            return icon;
        }
    }

    public string PlayerPreferenceKey() => IsWorkshopItem() ? $"EnableWMod_{workshopItemId}" : "EnableSMod_" + title;
    public void LoadEnabledPreference() => enabled = Preferences.Get(PlayerPreferenceKey(), 1) == 1;

    public void SetEnabled(bool isOn)
    {
        enabled = isOn;
        Preferences.Set(PlayerPreferenceKey(), isOn ? 1 : 0);
        Preferences.Save();
        ReapplyPanelState();
    }

    public void ToggleEnabled()
    {
        SetEnabled(!enabled);
        if (HasLoadedContent())
            ModManager.instance.ContentChanged();
    }

    /// <summary>Whether the player has moved the mod's switch without applying that yet.</summary>
    public bool IsToBeReloaded => content?.HasGameContent() == true && enabled != bundle is not null;
    public bool IsActive() => enabled && HasLoadedContent();
    public bool HasLoadedContent() => content is not null;
    public bool IsWorkshopItem() => workshopItemId != 0;
    public bool HasWeaponContentMod() => weaponContentMod;
    public bool HasVehicleContentMod() => vehicleContentMod;
    public bool HasSkinContentMod() => skinContentMod;
    public bool IsDownloadingContent() => content is null && !contentError;

    public bool TryLoadContent()
    {
        try
        {
            content = new FolderModContent(path);
            fileCreatedTime = content.allContent.FirstOrDefault()?.LastWriteTime ?? default;
        }
        catch (Exception failure)
        {
            Log.Warning($"{path}: {failure.Message}");
            contentError = true;
        }
        return HasLoadedContent();
    }

    /// <summary>Writes the description in the language that the player reads now.</summary>
    public void GenerateDescription()
    {
        if (IsWorkshopItem() || content is null)
            return;
        var maps = content.GetMaps();
        var parts = new List<string>();
        if (content.HasGameContent())
            parts.Add(GameManager.Localized("自定义游戏内容", "custom game content"));
        if (maps.Count > 0)
            parts.Add((maps.Count == 1 ? GameManager.Localized("1 张地图：", "1 map: ") : maps.Count + GameManager.Localized(" 张地图：", " maps: "))
                + string.Join(", ", maps.Select(map => Path.GetFileNameWithoutExtension(map.Name))));
        description = parts.Count == 0 ? GameManager.Localized("此模组是空的", "This mod is empty")
            : GameManager.Localized("此模组包含", "This mod contains ") + string.Join(GameManager.Localized("和", " and "), parts);
    }

    public void UpdateInfo(string title, string description)
    {
        (this.title, this.description, hasFetchedWorkshopInfo) = (title, description, true);
        if (panel)
            panel.SetText(title, description);
    }

    public void ItemDownloadComplete()
    {
        if (panel)
            panel.EndLoading();
    }

    public void SetupPanel(ModPanel row)
    {
        panel = row;
        if (IsWorkshopItem())
            row.SetupWorkshopMod(workshopItemId);
        else
            row.SetupStagedMod();
        if (IsWorkshopItem() && IsDownloadingContent())
            row.ShowLoading();
        GenerateDescription();
        row.SetText(title, description);
        ReapplyPanelState();
        if (contentError)
            row.ShowError(IsWorkshopItem()
                ? GameManager.Localized("无法读取模组文件夹。请退出游戏并校验本地文件。", "Could not load mod folder. Please exit the game and validate your local files.")
                : GameManager.Localized("无法读取模组文件夹", "Could not load mod folder"));
        if (content is { iconFile: not null })
            row.SetIconTexture(iconTexture);
    }

    public void ReapplyPanelState()
    {
        if (!panel || contentError)
            return;
        if (enabled)
            panel.ShowEnabled();
        else
            panel.ShowDisabled();
    }

    public override string ToString() =>
        !IsWorkshopItem() ? title : $"Workshop mod #{workshopItemId}" + (hasFetchedWorkshopInfo ? ": " + title : "");
}

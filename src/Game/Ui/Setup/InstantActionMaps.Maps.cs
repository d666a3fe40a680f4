namespace Game;

/// <summary>The choice of the map for a match: a row of pictures and a list, which always show the same map.</summary>
public sealed partial class InstantActionMaps
{
    public Dropdown? mapDropdown;
    public Image? image;
    /// <summary>The picture for maps that don't have one.</summary>
    public Sprite? defaultBundleSprite;
    public Text? levelNameText;
    public RectTransform? mapsRectTransform;
    /// <summary>The game's own maps. <see cref="levelNames"/> has the titles of their pictures.</summary>
    public List<MapEntry> officialEntries = [];
    public List<string> levelNames = [];
    /// <summary>The horizontal position of the row of pictures for each map, so that the chosen one is visible.</summary>
    public List<float> mapIndexs = [];

    /// <summary>The maps in the list: the game's own ones and at most one custom map.</summary>
    [State] public List<MapEntry> entries = [];
    /// <summary>The chosen map, as an index into <see cref="entries"/>.</summary>
    [State] public int sTeam;

    private readonly List<SceneObject> frames = [];
    private uint loadedModContentVersion;
    private int customMapOptionIndex;
    private bool hasCustomMapOption;
    private Vector2 m_vFrom, m_vTo;
    private float m_fTime = 1;

    public bool NeedsToLoadModContent => loadedModContentVersion != ModManager.instance.contentVersion;

    /// <summary>Makes the lists of maps and uniforms anew if the mods have changed since.</summary>
    private void ListModContent()
    {
        if (!NeedsToLoadModContent)
            return;
        SetupMapsList();
        SetupSkinList();
    }

    public void SetupMapsList()
    {
        loadedModContentVersion = ModManager.instance.contentVersion;
        var chosen = entries.ElementAtOrDefault(sTeam);
        entries = [.. officialEntries];
        customMapOptionIndex = officialEntries.Count;
        hasCustomMapOption = false;
        var last = GameManager.instance.lastMapEntry;
        if (last is { isCustomMap: true })
            AddCustomMap(last.mapEditorMode == SceneConstructor.Mode.Play ? last : ForBattle(last.sceneName));
        // The player's choice stays if that map is still there. If not, the map of the last battle is chosen.
        var selection = chosen is null ? -1 : entries.IndexOf(chosen);
        if (selection < 0 && last is not null)
            selection = entries.FindIndex(entry => entry.sceneName == last.sceneName && entry.mission == last.mission);
        NameMaps();
        SelectMap(selection);
        MapChanged(sTeam);
    }

    /// <summary>Chooses the map for the match, by its index in the list.</summary>
    public void SelectMap(int i)
    {
        sTeam = Math.Clamp(i, 0, entries.Count - 1);
        for (var j = 0; j < frames.Count; j++)
            frames[j].SetActive(j == sTeam);
        if (levelNameText)
            levelNameText.Value = multiLangConst.GetValue(sTeam < levelNames.Count ? levelNames[sTeam] : entries[sTeam].name);
        if (mapsRectTransform && mapIndexs.Count > 0)
            (m_vFrom, m_vTo, m_fTime) = (mapsRectTransform.AnchoredPosition, new Vector2(mapIndexs[Math.Min(sTeam, mapIndexs.Count - 1)], 0), 0);
        mapDropdown!.Value = sTeam;
    }

    public void MapChanged(int i)
    {
        if (sTeam != i)
            SelectMap(i);
        var entry = entries[sTeam];
        if (image)
            image.Sprite = entry.image ?? defaultBundleSprite;
        ShowOptions();
        if (!botNumberManuallyChanged)
            botNumberField!.SetWithoutEvent($"{entry.suggestedBots}");
        if (!respawnTimeManuallyChanged)
            respawnTimeField!.SetWithoutEvent($"{entry.respawnTime}");
        if (!balanceManuallyChanged)
            balanceSlider!.SetWithoutEvent(entry.balance);
        ShowBalance();
    }

    /// <summary>Shows the options that can be changed for this match. A mission allows few of them, a mode most.</summary>
    private void ShowOptions()
    {
        var template = GameManager.GetGameModePrefab(gameModes[gameModeDropdown!.Value]);
        var ignored = entries[sTeam].mission ? MatchOptions.All & ~(MatchOptions.Weapons | MatchOptions.Blood) : template && template.Get<GameModeBase>() is { IsAlive: true } mode ? mode.IgnoredOptions : MatchOptions.None;
        foreach (var row in Object.GetAllInChildren<MatchOptionRow>(includeInactive: true))
            row.Show(ignored);
    }

    /// <summary>
    /// Adds a map from the browser of custom maps and chooses it. It replaces the previous one, since the list has room for one such map.
    /// </summary>
    public static void SelectedCustomMapEntry(MapEntry entry)
    {
        if (!instance)
            return;
        instance.ListModContent();      // done later, it would drop the chosen map
        var place = instance.AddCustomMap(entry);
        instance.NameMaps();
        instance.SelectMap(place);
        instance.MapChanged(place);
    }

    public void AddBundleMapEntry(FileInfo file) =>
        entries.Add(new MapEntry { name = file.Name[..^4], sceneName = file.FullName, isCustomMap = true, suggestedBots = 40, image = defaultBundleSprite });

    /// <summary>Makes the entry for a battle on a custom map. The map editor's own entry would open the map in the editor instead.</summary>
    private static MapEntry ForBattle(string mapFile)
    {
        var entry = SceneConstructor.InstantActionMapsEntry(mapFile, SceneConstructor.Mode.Play);
        entry.image = MapIcon.Load(mapFile) is { } picture ? new Sprite(picture) : null;
        return entry;
    }

    private int AddCustomMap(MapEntry entry)
    {
        if (hasCustomMapOption)
            entries[customMapOptionIndex] = entry;
        else
            entries.Insert(customMapOptionIndex, entry);
        hasCustomMapOption = true;
        return customMapOptionIndex;
    }

    private void NameMaps()
    {
        mapDropdown!.Options = [.. entries.Select(entry => multiLangConst.GetValue(entry.name))];
        mapDropdown.SetWithoutEvent(sTeam);
        if (levelNameText && sTeam < levelNames.Count)
            levelNameText.Value = multiLangConst.GetValue(levelNames[sTeam]);
    }

    /// <summary>Makes a click on a picture choose its map, and finds the frame that marks the chosen picture.</summary>
    private void BindCards()
    {
        foreach (var card in mapsRectTransform!.Object.GetAllInChildren<Button>(includeInactive: true))
        {
            var place = frames.Count;
            frames.Add(card.Transform.Find("Chosen")!.Object);
            card.Clicked += () => SelectMap(place);
        }
    }

    private void SlideMaps()
    {
        if (m_fTime >= 1 || !mapsRectTransform)
            return;
        m_fTime += Clock.UnscaledFrameTime * 3;
        mapsRectTransform.AnchoredPosition = Vector2.Lerp(m_vFrom, m_vTo, Math.Clamp(m_fTime, 0, 1));
    }
}

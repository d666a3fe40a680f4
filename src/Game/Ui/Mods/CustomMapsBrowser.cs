namespace Game;

/// <summary>The menu page with a tile for each map of the player's own and of his mods.</summary>
public sealed class CustomMapsBrowser : Component
{
    public static CustomMapsBrowser? instance;

    public SceneObject? customMapEntryPrefab;
    /// <summary>The parent of the tiles, which grows to the right with them.</summary>
    public RectTransform? contentPanel;
    public SceneObject? noMapsPanel, workshopButton;

    private readonly Queue<CustomMapEntry> dataLoadQueue = [];
    private TileColumns tiles = null!;
    private uint? shownVersion;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        tiles = new(contentPanel!);
    }

    /// <summary>Makes new tiles if mods or the map editor have changed the list of maps since the page was last seen.</summary>
    protected override void OnEnabled()
    {
        ModManager.instance.FindNewMods();
        if (shownVersion == ModManager.instance.contentVersion)
            return;
        shownVersion = ModManager.instance.contentVersion;
        SetupCustomMapEntries();
    }

    protected override void OnStarted() => workshopButton!.SetActive(GameManager.IsConnectedToSteam());

    /// <summary>Reads the picture and the data of one map in each frame, so that a hundred maps do not hold up the page.</summary>
    protected override void OnFrame()
    {
        tiles.Fit();
        if (dataLoadQueue.TryDequeue(out var tile) && tile)
            tile.LoadImageAndData();
    }

    public void SetupCustomMapEntries()
    {
        dataLoadQueue.Clear();
        tiles.Clear();
        noMapsPanel!.SetActive(true);
        foreach (var mod in ModManager.instance.GetActiveMods())
            foreach (var map in mod.content!.GetMaps())
                AddEntry(mod, map);
    }

    public static void QueueLoadData(CustomMapEntry entry) => instance!.dataLoadQueue.Enqueue(entry);

    private void AddEntry(ModInformation mod, FileInfo map)
    {
        noMapsPanel!.SetActive(false);
        var tile = tiles.Add(customMapEntryPrefab!).Get<CustomMapEntry>()!;
        tile.mod = mod;
        tile.entry = new InstantActionMaps.MapEntry
        {
            name = string.Concat(map.Name.Split('.')[..^1]), sceneName = map.FullName, isCustomMap = true, hasLoadedMetaData = false,
        };
        tile.SetTitle(tile.entry.name);
    }
}

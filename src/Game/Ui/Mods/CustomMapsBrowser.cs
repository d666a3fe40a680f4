namespace Game;

/// <summary>The menu page with a tile for each map of the player's own and of his mods. Tiles fill a column from below, then the next one to its right.</summary>
public sealed class CustomMapsBrowser : Component
{
    public const int SPACING_X = 360, MIN_SPACING_Y = 220;

    public static CustomMapsBrowser? instance;

    public SceneObject? customMapEntryPrefab;
    /// <summary>Grows to the right with its tiles.</summary>
    public RectTransform? contentPanel;
    public SceneObject? noMapsPanel, workshopButton;

    private readonly Queue<CustomMapEntry> dataLoadQueue = [];
    private int column, row, rows = 3;
    private float entryHeight;
    private uint? shownVersion;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
    }

    /// <summary>Mods and the map editor may have brought others since the page was last seen.</summary>
    protected override void OnEnabled()
    {
        if (shownVersion == ModManager.instance.contentVersion)
            return;
        shownVersion = ModManager.instance.contentVersion;
        SetupCustomMapEntries();
    }

    protected override void OnStarted() => workshopButton!.SetActive(GameManager.IsConnectedToSteam());

    /// <summary>Pictures and figures come one by one, so that a hundred maps do not hold up the page.</summary>
    protected override void OnFrame()
    {
        if (dataLoadQueue.TryDequeue(out var tile) && tile)
            tile.LoadImageAndData();
    }

    public void SetupCustomMapEntries()
    {
        Clear();
        foreach (var mod in ModManager.instance.GetActiveMods())
            foreach (var map in mod.content!.GetMaps())
                AddEntry(mod, map);
    }

    public static void QueueLoadData(CustomMapEntry entry) => instance!.dataLoadQueue.Enqueue(entry);

    private void Clear()
    {
        dataLoadQueue.Clear();
        (column, row) = (0, 0);
        rows = Math.Max(1, (int)(RectTransform.Of(contentPanel!.Canvas!.Object).Size.Y * 0.7f / MIN_SPACING_Y));
        entryHeight = 1f / rows;
        noMapsPanel!.SetActive(true);
        foreach (var tile in contentPanel!.Transform.Children.ToArray())
            tile.Object.Destroy();
    }

    private void AddEntry(ModInformation mod, FileInfo map)
    {
        noMapsPanel!.SetActive(false);
        var tile = customMapEntryPrefab!.Copy(contentPanel!.Object).Get<CustomMapEntry>()!;
        tile.mod = mod;
        tile.entry = new InstantActionMaps.MapEntry
        {
            name = string.Concat(map.Name.Split('.')[..^1]), sceneName = map.FullName, isCustomMap = true, hasLoadedMetaData = false,
        };
        tile.SetTitle(tile.entry.name);
        var place = RectTransform.Of(tile.Object);
        place.AnchorMin = place.AnchorMax = new Vector2(0, entryHeight * (row + 0.5f));
        place.AnchoredPosition = new Vector2((column + 0.5f) * SPACING_X, 0);
        contentPanel.SizeDelta = contentPanel.SizeDelta with { X = (column + 1) * SPACING_X };
        if (++row == rows)
            (column, row) = (column + 1, 0);
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}

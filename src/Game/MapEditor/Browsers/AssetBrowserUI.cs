namespace Game;

/// <summary>
/// The palette: shows everything that can be put into a map, with pictures, by category or by a search. A click picks a thing to place.
/// </summary>
public sealed class AssetBrowserUI : WindowBase
{
    public TextField? searchInput;
    public ListView? categoryListView, assetListView;
    public ScrollView? assetScroll;

    private readonly PrefabOrganizer orginizer = new();
    private readonly PrefabCategory searchCategory = new("Search Results", []);
    private readonly Dictionary<Button, PrefabCategoryEntry> entryLookup = [];
    private readonly List<RenderPrefabPreviewTextureJob> renderPreviewTextureJobList = [];
    private PrefabCategory? builtinCategory;
    private Action? placeAction;

    /// <summary>Selects the thing that was chosen last once more, so that the author can place another one.</summary>
    /// <returns>False when nothing was chosen yet.</returns>
    public bool PlaceAgain()
    {
        placeAction?.Invoke();
        return placeAction is not null;
    }

    /// <summary>The next thing of the palette that needs a picture, those in sight first. Null when all have theirs.</summary>
    public RenderPrefabPreviewTextureJob? GetNextRenderJob()
    {
        var next = renderPreviewTextureJobList.Find(job => job.HasPriority) ?? renderPreviewTextureJobList.FirstOrDefault();
        if (next is not null)
            renderPreviewTextureJobList.Remove(next);
        return next;
    }

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize() => MapEditor.instance!.Run(ReadAssets());

    /// <summary>
    /// Loads the things of the palette, one in each frame, so that the player does not wait for them when he first opens it.
    /// </summary>
    private static IEnumerator<Wait> ReadAssets()
    {
        ReadAhead.Begin(AssetTable.GetInstance().Templates);
        foreach (var _ in AssetTable.GetAllPrefabs())
            yield return Wait.Frame;
    }

    protected override void OnShow()
    {
        if (builtinCategory is null)
        {
            builtinCategory = orginizer.AddCategory(new("Built-in Types", BuiltinEntries()));
            orginizer.AddAssetCategories();
            GenerateListItems();
            ShowCategory(builtinCategory);
            searchInput!.Changed += Search;
        }
        Scenes.Find<AssetPreviewTextureRenderer>()!.ProcessJobs(this);
        searchInput!.Select();
    }

    private static PrefabCategoryEntry[] BuiltinEntries()
    {
        var looks = MapEditorAssistant.instance!;
        return
        [
            new("Capture Point", () => MeoCapturePoint.Create(null), () => looks.capturePointRenderingPrefab!),
            new("Spawn Point", () => MeoSpawnPoint.Create(null), () => looks.spawnPointRenderingPrefab!),
            new("Vehicle Spawn", () => MeoVehicleSpawner.Create(null), () => MeoVehicleSpawner.GetVehiclePrefab(default)),
            new("Turret Spawn", () => MeoTurretSpawner.Create(null), () => MeoTurretSpawner.GetTurretPrefab(default)),
            new("Avoidance Box", () => MeoAvoidanceBox.Create(null), () => looks.avoidanceBoxRenderingPrefab!),
        ];
    }

    private void GenerateListItems()
    {
        categoryListView!.Clear();
        assetListView!.Clear();
        foreach (var category in orginizer.GetCategories())
            categoryListView.Add(multiLangConst.GetValue(category.name), () => ShowCategory(category));
        foreach (var (place, entry) in orginizer.GetEntries().OrderBy(entry => entry.name, StringComparer.InvariantCulture).Index())
        {
            entry.orderByName = place;
            entry.listItem = assetListView.Add(entry.name, () => EntryClicked(entry));
            entry.listItem.Object.SetActive(false);
            entryLookup[entry.listItem] = entry;
            renderPreviewTextureJobList.Add(new(entry));
        }
    }

    private void ShowCategory(PrefabCategory category) => Show(category, entry => -entry.orderByName);
    private void ShowSearchResults() => Show(searchCategory, entry => entry.orderByScore);

    private void Show(PrefabCategory category, Func<PrefabCategoryEntry, int> priority)
    {
        foreach (var entry in entryLookup.Values)
            entry.listItem.Object.SetActive(false);
        foreach (var entry in category.entries)
            entry.listItem.Object.SetActive(true);
        assetListView!.SortItems(item => priority(entryLookup[item]));
        assetScroll!.VerticalNormalizedPosition = 1;
    }

    private void Search(string query)
    {
        if (query.Length == 0)
        {
            ShowCategory(builtinCategory!);
            return;
        }
        UpdateSearchResults(query);
        ShowSearchResults();
    }

    /// <summary>
    /// Lists the things whose names match the query. Those that match it less than a third as well as the best one are left out.
    /// </summary>
    private void UpdateSearchResults(string query)
    {
        foreach (var entry in entryLookup.Values)
            entry.orderByScore = FuzzySearch.GetScore(query, entry.name);
        var least = Math.Max(1, entryLookup.Values.Max(entry => entry.orderByScore) / 3);
        searchCategory.entries = [.. orginizer.GetEntries().Where(entry => entry.orderByScore > least)];
    }

    private void EntryClicked(PrefabCategoryEntry entry)
    {
        placeAction = () =>
        {
            MeTools.instance.SwitchToPlaceTool([entry.createObject()]);
            Hide();
        };
        placeAction();
    }
}

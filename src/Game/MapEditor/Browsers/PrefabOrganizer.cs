namespace Game;

/// <summary>The contents of the palette: everything that can be placed in a map, sorted into named categories.</summary>
public sealed class PrefabOrganizer
{
    private readonly List<PrefabCategory> categories = [];

    public IReadOnlyList<PrefabCategory> GetCategories() => categories;
    public IEnumerable<PrefabCategoryEntry> GetEntries() => categories.SelectMany(category => category.entries);

    /// <summary>Adds a category. If there is one of the same name, that one takes in the new entries instead.</summary>
    /// <returns>The category that now holds the entries.</returns>
    public PrefabCategory AddCategory(PrefabCategory category)
    {
        if (categories.Find(known => known.name == category.name) is { } same)
        {
            same.entries = [.. same.entries, .. category.entries];
            return same;
        }
        categories.Add(category);
        categories.Sort((a, b) => string.Compare(a.name, b.name, StringComparison.InvariantCulture));
        return category;
    }

    public void AddAssetCategories()
    {
        foreach (var group in AssetTable.GetAllPrefabs().Where(asset => asset.sceneObject).GroupBy(asset => CategoryOf(asset.path!)))
            AddCategory(new(group.Key, group.Select(asset => new PrefabCategoryEntry(asset.sceneObject!.Name.Replace('-', ' '), () => MeoPrefab.Create(asset.id, null), () => asset.sceneObject))));
    }

    /// <summary>
    /// The name of the category to which a thing belongs. It is taken from the folders in the path of the thing's template.
    /// </summary>
    private static string CategoryOf(string path)
    {
        var parts = path.Split('/');
        return parts.Length > 4 ? parts[3] : parts.Length == 4 ? parts[2] : "";
    }
}

using Game;

namespace Forge.Levels;

/// <summary>The names under which maps know the game's content.</summary>
public static class Assets
{
    private static readonly Dictionary<string, AssetId> ids = Read();

    /// <summary>An empty list of cover points as a map stores it; an empty text would not be read.</summary>
    public static string NoCoverPoints { get; } = MakeNoCoverPoints();

    /// <param name="name">The last part of the thing's path in the asset table.</param>
    public static AssetId Id(string name) => ids.TryGetValue(name, out var id) ? id : throw new ArgumentException($"The asset table has no \"{name}\"");

    private static Dictionary<string, AssetId> Read()
    {
        if (Content.Folders.Count == 0)
            Content.AddGameFolders();
        var table = Content.Load<Template>(AssetTable.TABLE_RESOURCE_NAME)!.Get<AssetTableData>()!;
        return table.entries.ToDictionary(entry => Path.GetFileName(entry.path), entry => new AssetId(entry.guid));
    }

    private static string MakeNoCoverPoints()
    {
        using var list = new MemoryStream();
        CoverPointList.Serialize([], list);
        return UtilsIO.Base64Encode(list.ToArray());
    }
}

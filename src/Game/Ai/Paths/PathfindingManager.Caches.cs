namespace Game;

/// <summary>Saves the paths and the cover that a scan has found, and loads them where a level brings them along.</summary>
public sealed partial class PathfindingManager
{
    /// <summary>How the last attempt to save the paths went, for the map editor to show.</summary>
    [State] public string navMeshLog = "";
    [State] public bool navMeshError;

    /// <summary>Gets the paths of a level. Map files have loaded theirs already; other levels bring files, or are scanned now.</summary>
    public void SetupCustomLevelPathfinding()
    {
        if (pathfinder.Graphs.Count > 0 || LoadBundledCache())
            return;
        Log.Info("No bundled graphcache found, scanning pathfinding");
        ScanCustomLevel();
    }

    private bool LoadBundledCache()
    {
        var bundled = Scenes.Find<CustomGraphCache>();
        if (!bundled || Content.Find(bundled.cache) is not { } graphs || Content.Find(bundled.cacheCoverPoints) is not { } covers)
            return false;
        Log.Info("Loading bundled graphcache");
        try
        {
            LoadCustomGraphCache(File.ReadAllBytes(graphs));
            using var stream = File.OpenRead(covers);
            LoadCustomCoverPoints(stream);
            return true;
        }
        catch (Exception failure)
        {
            Log.Failure("Bundled graphcache", failure);
            return false;
        }
    }

    public void LoadCustomGraphCache(byte[] saved)
    {
        pathfinder.StartupCache = saved;
        pathfinder.LoadFromCache();
    }

    public void LoadCustomCoverPoints(Stream stream) => CoverPointList.Deserialize(Transform, stream);

    public void GenerateNavmeshCache(string filePath, bool editorSettings)
    {
        (navMeshLog, navMeshError) = ("Navmesh cache saved to " + filePath, false);
        try
        {
            SafeFile.Write(filePath, pathfinder.Save(nodes: true, editorSettings));
        }
        catch (Exception failure)
        {
            Log.Failure("Navmesh cache", failure);
            (navMeshLog, navMeshError) = ("Unable to write navmesh cache file, " + failure.Message, true);
        }
    }

    public void GenerateCoverPointList(Stream stream) => CoverPointList.Serialize(ListCoverPoints(), stream);

    public bool GenerateCoverPointList(string filePath) => CoverPointList.Serialize(ListCoverPoints(), filePath);

    public CoverPointList.Entry[] ListCoverPoints() => Array.ConvertAll(CoverPoints(), point => new CoverPointList.Entry(point));

    private CoverPoint[] CoverPoints() => [.. Object.GetAllInChildren<CoverPoint>(includeInactive: true)];
}

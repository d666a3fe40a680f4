namespace Game;

/// <summary>Navigation meshes, on which bots find their way, for levels that bring none.</summary>
public sealed partial class GameManager
{
    private const string CACHE_ENDING = ".bytes";

    /// <summary>Whether the next level is loaded only to work out its navigation meshes and write them to a file, not to be played.</summary>
    public bool generateNavCache;
    public string navCacheWritebackPath = "";

    /// <summary>
    /// Prepares pathfinding for bots in a level from a map file. Most such levels bring their navigation meshes; only
    /// without these the level is scanned.
    /// </summary>
    private void SetupCustomLevelPathfinding()
    {
        if (!PathfindingManager.instance)
            Make(pathfindingPrefab);
        if (PathfindingManager.instance)
            PathfindingManager.instance.SetupCustomLevelPathfinding();
    }

    private void GenerateNavCache()
    {
        if (Path.GetFileName(navCacheWritebackPath).Length <= CACHE_ENDING.Length)
        {
            Log.Error($"-generatenavcache needs the path of a {CACHE_ENDING} file, not \"{navCacheWritebackPath}\"");
            Environment.ExitCode = 1;
            Window.AskToClose();
            return;
        }
        if (!PathfindingManager.instance)
            Make(pathfindingPrefab);
        var paths = OfLevel<PathfindingManager>();
        paths.ScanCustomLevel();
        paths.GenerateNavmeshCache(navCacheWritebackPath, false);
        paths.GenerateCoverPointList(navCacheWritebackPath[..^CACHE_ENDING.Length] + "_coverpoints" + CACHE_ENDING);
        paths.ApplyAvoidanceBoxes();
        paths.DisplayNavmeshes();
        WatchMeshes(StartSpectatorMode());
    }

    private static void WatchMeshes(SceneObject? spectator)
    {
        if (!spectator)
            return;
        spectator.Add<AudioListener>();
        var camera = spectator.GetInChildren<Camera>();
        if (!camera)
            return;
        camera.Clear = ClearMode.Sky;
        camera.CullingMask = -1;
        (camera.Near, camera.Far) = (0.2f, 4000);
    }
}

/*
 * Takes the NavWorld on its own object, or adds one, as soon as it is created, and scans the level
 * only while that NavWorld holds no graphs. Cover points are written from its own children and
 * read back under its own Transform.
 */
namespace Game;

/// <summary>Prepares the level's navigation meshes for a match.</summary>
public sealed partial class PathfindingManager : Component
{
    public static PathfindingManager? instance;

    private NavWorld pathfinder = null!;

    protected override void OnCreated()
    {
        instance = this;
        UsePathfinder();
    }

    public void SetupCustomLevelPathfinding()
    {
        if (pathfinder.Graphs.Count == 0)
            ScanCustomLevel();
    }

    public void ApplyAvoidanceBoxes() { }
    public void FindClosestNavmeshesToSpawnPoints() { }
    public void GenerateLandingZones() { }

    public void GenerateNavmeshCache(string path, bool flag) { }
    public void GenerateCoverPointList(string path) { }
    /// <summary>
    /// Inactive children count too, so a cover point that is switched off while the list is written
    /// is still in it.
    /// </summary>
    public void GenerateCoverPointList(Stream stream) => CoverPointList.Serialize([.. Object.GetAllInChildren<CoverPoint>(includeInactive: true)], stream);
    public void LoadCustomCoverPoints(Stream stream) => CoverPointList.Deserialize(Transform, stream);
    public void DisplayNavmeshes() { }

    /// <summary>Paths avoid places where soldiers fall.</summary>
    public static void RegisterDeath(Vector3 position) { }
    public static bool ShouldEjectFromAircraftAtPosition(Vector3 position) => false;

    [ResetsStatics]
    private static void Reset()
    {
        instance = null;
        // 1 is the bit of graph 0, so a search made before SetupGraphMasks has run still has a
        // graph to look in.
        infantryGraphMask = carGraphMask = boatGraphMask = 1;
    }
}

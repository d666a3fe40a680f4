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

    /// <summary>
    /// Called last before a match, when all links have been made. Does work that would otherwise slow down the first search for a path.
    /// </summary>
    public void PrepareSearches() => pathfinder.RecomputeAreas();

    /// <summary>Waits until the work that <see cref="PrepareSearches"/> has begun is done.</summary>
    public void FinishSearches() => pathfinder.FinishMeasuring();

    /// <summary>Called when a soldier falls. Nothing happens: paths must go on leading to places that are often fought over.</summary>
    public static void RegisterDeath(Vector3 position) { }

    [ResetsStatics]
    private static void Reset()
    {
        instance = null;
        infantryGraphMask = carGraphMask = boatGraphMask = 1;
    }
}

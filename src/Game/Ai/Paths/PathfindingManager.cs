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

    /// <summary>The last step before a match: all links are there, so the first way is found as fast as any.</summary>
    public void PrepareSearches() => pathfinder.RecomputeAreas();

    /// <summary>Waits for what <see cref="PrepareSearches"/> has begun.</summary>
    public void FinishSearches() => pathfinder.FinishMeasuring();

    /// <summary>A soldier fell there. Paths do not care: places that are often fought over must stay reachable.</summary>
    public static void RegisterDeath(Vector3 position) { }

    [ResetsStatics]
    private static void Reset()
    {
        instance = null;
        infantryGraphMask = carGraphMask = boatGraphMask = 1;
    }
}

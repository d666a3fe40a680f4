namespace Game;

/// <summary>Prepares the paths of a level for a match.</summary>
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
    /// Prepares all searches for paths, so that the first one takes no longer than others. Must be called after all links have been made.
    /// </summary>
    public void PrepareSearches() => pathfinder.RecomputeAreas();

    /// <summary>Waits for the work that <see cref="PrepareSearches"/> has started.</summary>
    public void FinishSearches() => pathfinder.FinishMeasuring();

    /// <summary>Does nothing. It is called when a soldier dies, but paths must still lead through places where many have died.</summary>
    public static void RegisterDeath(Vector3 position) { }

    [ResetsStatics]
    private static void Reset()
    {
        instance = null;
        infantryGraphMask = carGraphMask = boatGraphMask = 1;
    }
}

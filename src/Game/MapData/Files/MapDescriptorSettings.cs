namespace Game;

/// <summary>What to save in a map file beside the map itself.</summary>
/// <param name="generateNavMesh">Whether the navigation graphs are made anew before they are saved.</param>
/// <param name="savePathfinding">Whether the navigation graphs are saved; without them, each match makes them anew.</param>
public readonly record struct MapDescriptorSettings(bool generateNavMesh = false, bool savePathfinding = false, bool isAutosave = false)
{
    public static readonly MapDescriptorSettings Defaults;
}

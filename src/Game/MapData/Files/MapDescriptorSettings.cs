namespace Game;

/// <summary>What to save in a map file beside the map itself.</summary>
/// <param name="generateNavMesh">Looks for the ways once more before they are saved.</param>
/// <param name="savePathfinding">Saves the ways that were found; without them each match looks for them.</param>
public readonly record struct MapDescriptorSettings(bool generateNavMesh = false, bool savePathfinding = false, bool isAutosave = false)
{
    public static readonly MapDescriptorSettings Defaults;
}

namespace Game;

/// <summary>What a map file shall hold beside the map itself.</summary>
/// <param name="generateNavMesh">Looks for the ways once more before they are saved.</param>
/// <param name="savePathfinding">With the ways that were found; otherwise each match looks for them.</param>
public readonly record struct MapDescriptorSettings(bool generateNavMesh = false, bool savePathfinding = false, bool isAutosave = false)
{
    public static readonly MapDescriptorSettings Defaults;
}

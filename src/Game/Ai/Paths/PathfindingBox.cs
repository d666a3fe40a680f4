namespace Game;

/// <summary>A box in which paths are computed for soldiers, cars or boats. Its object's position, rotation and size are those of the box.</summary>
public sealed class PathfindingBox : Component
{
    public enum Type { Infantry, Car, Boat }

    public Type type;
    public bool tiled = true, automaticCellSize = true;
    public float cellSize = 1, characterRadius = 2, climbHeight = 0.5f;
    /// <summary>The distance in metres between the places that are checked for cover.</summary>
    public float coverPointSpacing = 0.05f;
    /// <summary>Other boxes that count as solid when the paths of this one are computed.</summary>
    public PathfindingBox[] blockers = [];
    /// <summary>The steepest ground that paths can use, in degrees.</summary>
    public float maxSlope = 35;
}

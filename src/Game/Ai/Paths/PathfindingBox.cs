namespace Game;

/// <summary>A box in which paths are worked out for one kind of traveller: soldiers, cars or boats. Its object's position, rotation and size are those of the box.</summary>
public sealed class PathfindingBox : Component
{
    public enum Type { Infantry, Car, Boat }

    public Type type;
    public bool tiled = true, automaticCellSize = true;
    public float cellSize = 1, characterRadius = 2, climbHeight = 0.5f;
    /// <summary>Metres between two places that are tried for cover.</summary>
    public float coverPointSpacing = 0.05f;
    /// <summary>Other boxes that count as solid while the paths of this one are worked out.</summary>
    public PathfindingBox[] blockers = [];
    /// <summary>The steepest ground that can still be used, in degrees.</summary>
    public float maxSlope = 35;
}

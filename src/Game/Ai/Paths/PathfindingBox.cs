namespace Game;

/// <summary>A volume of the level in which those of one kind find their ways: its object's place, turn and size.</summary>
public sealed class PathfindingBox : Component
{
    public enum Type { Infantry, Car, Boat }

    public Type type;
    public bool tiled = true, automaticCellSize = true;
    public float cellSize = 1, characterRadius = 2, climbHeight = 0.5f;
    /// <summary>Metres between two places that are looked at for cover.</summary>
    public float coverPointSpacing = 0.05f;
    /// <summary>Volumes that are solid for this one.</summary>
    public PathfindingBox[] blockers = [];
    /// <summary>Degrees.</summary>
    public float maxSlope = 35;
}

namespace Game;

/// <summary>A place that must be reachable; parts of the level that no such place touches have no ways.</summary>
public sealed class PathfindingRelevantPoint : Component
{
    public enum Type { Ground, Water }

    public Type type;
}

namespace Game;

/// <summary>A place that must be reachable. Ground that is not connected with any such place gets no paths.</summary>
public sealed class PathfindingRelevantPoint : Component
{
    public enum Type { Ground, Water }

    public Type type;
}

namespace Game;

/// <summary>Ways through this box cost more, or there are none. Its object's place, turn and size are the box.</summary>
public sealed class AvoidanceBox : Component
{
    public bool applyToAllTypes = true;
    /// <summary>Whom it concerns, when not all.</summary>
    public PathfindingBox.Type type;
    /// <summary>Millimetres of detour that each node is worth.</summary>
    public uint penalty = 10000;
    public bool unwalkable;

    public bool Contains(Vector3 position)
    {
        var local = Vector3.Abs(Transform.ToLocalPoint(position));
        return local.X < 0.5f && local.Y < 0.5f && local.Z < 0.5f;
    }
}

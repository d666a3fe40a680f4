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

    /// <summary>The box itself is only for the level's maker to see.</summary>
    protected override void OnCreated()
    {
        var box = Get<Renderer>();
        if (box && !(GameManager.instance && GameManager.instance.generateNavCache))
            box.Enabled = false;
    }

    public bool Contains(Vector3 position) => PathfindingManager.IsInUnitBox(Transform.ToLocalPoint(position));
}

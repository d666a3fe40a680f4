namespace Game;

/// <summary>A box that bots avoid, or never enter. Its object's position, rotation and size are those of the box.</summary>
[ForAuthors("Levels")]
public sealed class AvoidanceBox : Component
{
    public bool applyToAllTypes = true;
    /// <summary>The kind of traveller that avoids the box, unless it applies to all.</summary>
    public PathfindingBox.Type type;
    /// <summary>How long a detour bots take around each triangle of ground in the box, in millimetres.</summary>
    public uint penalty = 10000;
    /// <summary>Whether bots never enter the box.</summary>
    public bool unwalkable;

    /// <summary>Hides the box in a match: only the level's maker needs to see it.</summary>
    protected override void OnCreated()
    {
        var box = Get<Renderer>();
        if (box && !(GameManager.instance && GameManager.instance.generateNavCache))
            box.Enabled = false;
    }

    public bool Contains(Vector3 position) => PathfindingManager.IsInUnitBox(Transform.ToLocalPoint(position));
}

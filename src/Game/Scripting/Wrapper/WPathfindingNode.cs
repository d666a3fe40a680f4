namespace Game;

/// <summary>A place where somebody can stand, as a script found it. Changing its position does not move the ground.</summary>
public sealed class WPathfindingNode(NavNode node)
{
    public readonly NavNode node = node;
    public Vector3 position = node.Position;
}

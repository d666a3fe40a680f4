namespace Game;

/// <summary>A place on the ground where somebody can walk, found for a script. Changing its position does not move the ground.</summary>
public sealed class WPathfindingNode(NavNode node)
{
    public readonly NavNode node = node;
    public Vector3 position = node.Position;
}

/*
 * Keeps the points in a plain list and finds the nearest by going through them all, so MoveTo can
 * shift a point without any index to update. Nodes are only appended, so the index that NodeAt
 * takes keeps its meaning.
 */
namespace Engine;

/// <summary>Single points that link places between which there is no ground: ladders, jumps, ferries.</summary>
public sealed class PointGraph : NavGraph
{
    private readonly List<PointNode> nodes = [];

    internal PointGraph(NavWorld world, string name, uint index) : base(world, name, index) { }

    public override int CountNodes() => nodes.Count;

    internal override NavNode NodeAt(int index) => nodes[index];

    public PointNode Add(Vector3 position)
    {
        var node = new PointNode(this, position);
        nodes.Add(node);
        World.LinksChanged();
        return node;
    }

    internal override NavHit Nearest(Vector3 position, in NavQuery query)
    {
        var best = new NavHit(null, position);
        var least = query.MaxDistance * query.MaxDistance ?? float.MaxValue;
        foreach (var node in nodes)
        {
            var distance = Vector3.DistanceSquared(node.Position, position);
            // A point exactly at MaxDistance counts, and among equally near ones the last added
            // wins.
            if (distance > least || !query.Accepts(node))
                continue;
            least = distance;
            best = new NavHit(node, node.Position);
        }
        return best;
    }
}

namespace Engine;

/// <summary>A set of nodes that were made together.</summary>
public abstract class NavGraph
{
    private protected NavGraph(NavWorld world, string name, uint index) => (World, Name, Index) = (world, name, index);

    public string Name { get; set; }

    /// <summary>Place of the graph in the world's list, which is also its bit in masks of graphs.</summary>
    public uint Index { get; }

    internal NavWorld World { get; }

    public abstract int CountNodes();

    internal abstract NavNode NodeAt(int index);

    /// <summary>Calls something for each node, until it returns false.</summary>
    public void Walk(Func<NavNode, bool> call)
    {
        var count = CountNodes();
        for (var i = 0; i < count; i++)
            if (!call(NodeAt(i)))
                return;
    }

    /// <summary>The nearest node of this graph, whether it can be walked on or not.</summary>
    public NavHit Nearest(Vector3 position)
    {
        World.LetAreasChange();
        return Nearest(position, new NavQuery { Walkable = null });
    }

    internal abstract NavHit Nearest(Vector3 position, in NavQuery query);
}

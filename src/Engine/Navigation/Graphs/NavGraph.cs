namespace Engine;

/// <summary>
/// Base of the graphs in which paths are searched. A graph is a set of nodes, such as triangles of the ground or single points.
/// </summary>
public abstract class NavGraph
{
    private protected NavGraph(NavWorld world, string name, uint index) => (World, Name, Index) = (world, name, index);

    public string Name { get; set; }

    /// <summary>
    /// Index of the graph in the world's list of graphs, and the number of its bit in a <see cref="NavQuery.GraphMask"/>.
    /// </summary>
    public uint Index { get; }

    internal NavWorld World { get; }

    public abstract int CountNodes();

    internal abstract NavNode NodeAt(int index);

    /// <summary>Calls a function for each node, until the function returns false.</summary>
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

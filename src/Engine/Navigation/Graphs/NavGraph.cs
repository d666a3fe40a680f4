namespace Engine;

/// <summary>A set of nodes that were made together.</summary>
public abstract class NavGraph
{
    private protected NavGraph(NavWorld world, string name, uint index) => (World, Name, Index) = (world, name, index);

    public string Name { get; set; }

    /// <summary>Its place in the list of graphs, and so its bit in a mask.</summary>
    public uint Index { get; }

    internal NavWorld World { get; }

    public abstract int CountNodes();

    internal abstract NavNode NodeAt(int index);

    /// <summary>Calls for each node until the call answers false.</summary>
    public void Walk(Func<NavNode, bool> call)
    {
        var count = CountNodes();
        for (var i = 0; i < count; i++)
            if (!call(NodeAt(i)))
                return;
    }

    /// <summary>The nearest node of this graph alone, walkable or not.</summary>
    public NavHit Nearest(Vector3 position)
    {
        World.LetAreasChange();
        return Nearest(position, new NavQuery { Walkable = null });
    }

    internal abstract NavHit Nearest(Vector3 position, in NavQuery query);
}

namespace Engine;

/// <summary>Which nodes count in a search for the nearest one. Make it with <c>new()</c>: then all walkable nodes do.</summary>
public readonly record struct NavQuery()
{
    /// <summary>Mask of the graphs that count: bit i stands for graph i, modulo 32.</summary>
    public int GraphMask { get; init; } = -1;
    /// <summary>Whether only walkable nodes count, or only unwalkable ones; null for both.</summary>
    public bool? Walkable { get; init; } = true;
    public int TagMask { get; init; } = -1;
    public uint? Area { get; init; }
    /// <summary>Greatest distance to the node in metres; null for any.</summary>
    public float? MaxDistance { get; init; }

    internal bool Accepts(NavGraph graph) => (GraphMask >> (int)(graph.Index & 31) & 1) != 0;

    internal bool Accepts(NavNode node) =>
        (Walkable is not { } walkable || node.Walkable == walkable) && (TagMask >> node.Tag & 1) != 0 && (Area is not { } area || node.Area == area);
}

/// <summary>
/// The result of a search for the nearest node: the node, and its point that is nearest to the given one. The node is null if none was
/// found.
/// </summary>
public readonly record struct NavHit(NavNode? Node, Vector3 Position);

namespace Engine;

/// <summary>Which nodes count in a search for the nearest one. Make it with <c>new()</c>: then all walkable nodes do.</summary>
public readonly record struct NavQuery()
{
    /// <summary>Bit i stands for graph i, modulo 32.</summary>
    public int GraphMask { get; init; } = -1;
    /// <summary>Null takes both kinds.</summary>
    public bool? Walkable { get; init; } = true;
    public int TagMask { get; init; } = -1;
    public uint? Area { get; init; }
    /// <summary>Metres; null sets no limit.</summary>
    public float? MaxDistance { get; init; }

    internal bool Accepts(NavGraph graph) => (GraphMask >> (int)(graph.Index & 31) & 1) != 0;

    internal bool Accepts(NavNode node) =>
        (Walkable is not { } walkable || node.Walkable == walkable) && (TagMask >> node.Tag & 1) != 0 && (Area is not { } area || node.Area == area);
}

/// <summary>A node and its point nearest to the one that was asked for; without a node when none qualified.</summary>
public readonly record struct NavHit(NavNode? Node, Vector3 Position);

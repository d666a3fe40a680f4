namespace Engine;

/// <summary>The answer to a request.</summary>
public sealed class NavPath
{
    /// <summary>No way was found, or the request was given up. Both lists are empty then.</summary>
    public bool Error { get; internal set; }

    /// <summary>All nodes on the way, in order.</summary>
    public List<NavNode> Nodes { get; } = [];

    /// <summary>A requester gets the bends of the way, a raw request one point for each node.</summary>
    public List<Vector3> Points { get; } = [];

    internal void Fail()
    {
        Error = true;
        Nodes.Clear();
        Points.Clear();
    }
}

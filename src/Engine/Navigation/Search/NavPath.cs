namespace Engine;

/// <summary>The answer to a request for a path: the way that was found, or none.</summary>
public sealed class NavPath
{
    /// <summary>Whether there is no path, because no way was found or the request was cancelled. Both lists are empty then.</summary>
    public bool Error { get; internal set; }

    /// <summary>All nodes on the way, from start to end.</summary>
    public List<NavNode> Nodes { get; } = [];

    /// <summary>
    /// The points to walk to. For a <see cref="PathRequester"/> these are only the corners of the path, for a plain request there is one for
    /// each node.
    /// </summary>
    public List<Vector3> Points { get; } = [];

    internal void Fail()
    {
        Error = true;
        Nodes.Clear();
        Points.Clear();
    }
}

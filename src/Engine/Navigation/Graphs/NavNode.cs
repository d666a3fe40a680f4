namespace Engine;

/// <summary>A one-way connection from one node to another. The cost is a length in millimetres.</summary>
public readonly record struct NavLink(NavNode To, uint Cost)
{
    /// <summary>Number of the triangle's side through which the link leads, or -1 for a jump.</summary>
    internal int Side { get; init; } = -1;
}

/// <summary>A node of a navigation graph, through which paths can lead. All costs and penalties are in millimetres.</summary>
public abstract class NavNode
{
    private NavLink[] links = [];
    private int linkCount;
    private bool walkable = true;
    private byte tag;
    private uint penalty, area;

    private protected NavNode(NavGraph graph) => Graph = graph;

    public NavGraph Graph { get; }
    public uint GraphIndex => Graph.Index;
    public Vector3 Position { get; private protected set; }

    /// <summary>
    /// Number of the area that the node belongs to; all nodes that are connected share it, over all graphs of the world. While somebody
    /// goes through the nodes and makes some of them unwalkable, the numbers stay. They change with the next search after that.
    /// </summary>
    public uint Area
    {
        get
        {
            Graph.World.NumberAreas();
            return area;
        }
    }

    /// <summary>Whether the node is no longer used, because its graph was scanned anew or removed.</summary>
    public bool Destroyed { get; internal set; }

    /// <summary>Whether paths may lead through the node. If not, it stays in the graph and can be made walkable again.</summary>
    public bool Walkable
    {
        get => walkable;
        set
        {
            if (walkable == value)
                return;
            walkable = value;
            Net?.ChangeWalkable(this);
            Graph.World.HoldAreas();
        }
    }

    /// <summary>The kind of ground, 0 to 31. Path requests can exclude some kinds or make them more expensive.</summary>
    public int Tag
    {
        get => tag;
        set
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)value, 31u, nameof(value));
            tag = (byte)value;
            Net?.Change(this);
        }
    }

    /// <summary>An extra cost for each path that enters the node.</summary>
    public uint Penalty
    {
        get => penalty;
        set
        {
            penalty = value;
            Net?.Change(this);
        }
    }

    public ReadOnlySpan<NavLink> Links => links.AsSpan(0, linkCount);

    public abstract double SurfaceAreaMm2 { get; }
    public abstract Vector3 RandomPointOnSurface();
    public abstract Vector3 ClosestPoint(Vector3 point);

    /// <summary>The arrays in which paths through this node are searched.</summary>
    internal NavNet? Net { get; set; }
    /// <summary>Index of this node in the arrays of <see cref="Net"/>.</summary>
    internal int Slot { get; set; }

    internal void SetArea(uint number) => area = number;

    public static uint CostOf(float metres) => (uint)MathF.Round(metres * 1000);

    /// <summary>Adds a one-way link to another node. If there is one already, its cost is changed.</summary>
    public void Link(NavNode to, uint cost) => Add(new NavLink(to, cost));

    public void Unlink(NavNode to)
    {
        var at = Find(to);
        if (at < 0)
            return;
        links.AsSpan(at + 1, --linkCount - at).CopyTo(links.AsSpan(at));
        links[linkCount] = default;
        Graph.World.LinksChanged();
    }

    public void UnlinkAll(bool bothWays)
    {
        if (bothWays)
            foreach (var link in Links)
                link.To.Unlink(this);
        Array.Clear(links);
        linkCount = 0;
        Graph.World.LinksChanged();
    }

    internal void Add(NavLink link)
    {
        var at = Find(link.To);
        if (at >= 0)
        {
            links[at] = links[at] with { Cost = link.Cost };
        }
        else
        {
            if (linkCount == links.Length)
                Array.Resize(ref links, Math.Max(linkCount + 1, 3));
            links[linkCount++] = link;
        }
        Graph.World.LinksChanged();
    }

    private int Find(NavNode to)
    {
        for (var i = 0; i < linkCount; i++)
            if (ReferenceEquals(links[i].To, to))
                return i;
        return -1;
    }
}

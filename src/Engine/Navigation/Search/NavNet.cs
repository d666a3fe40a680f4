namespace Engine;

/// <summary>What a search needs to know about a node, close together in memory.</summary>
internal struct NavPlace
{
    public int FirstLink;
    public uint Penalty;
    public byte Tag;
    public bool Walkable;
}

/// <summary>
/// All graphs of a world as plain arrays, in which paths are searched. It is made anew when links change; nodes write changed tags,
/// penalties and walkability into it. It also numbers the areas, and so knows at once what cannot be reached.
/// </summary>
internal sealed class NavNet
{
    private readonly Dictionary<int, List<int>> oneWayTo = [];
    private readonly int[] pockets;
    private readonly Dictionary<int, List<int>> pocketExits = [];
    private NavLandmarks? landmarks;
    private Task<NavLandmarks>? measuring;
    private bool areasAreOld = true;

    public readonly NavNode[] Nodes;
    /// <summary>What searches need to know about each node. One more entry at the end marks where the last node's links stop.</summary>
    public readonly NavPlace[] Places;
    public readonly int[] Targets;
    public readonly uint[] Costs;
    /// <summary>
    /// For each link, the edge that has to be crossed; the length of a way is measured to this edge. Null for jumps and for links with a
    /// cost of their own.
    /// </summary>
    public readonly NavGate?[] Gates;

    /// <summary>
    /// Distances from which searches estimate how far the goal is. They are measured only when a search needs them, so that several changes
    /// of links in a row cost no more than one.
    /// </summary>
    public NavLandmarks Landmarks => landmarks ??= Measure().Result;

    public bool IsMeasured => measuring is { IsCompleted: true };

    public NavNet(IEnumerable<NavGraph?> graphs)
    {
        var nodes = new List<NavNode>();
        foreach (var graph in graphs)
            for (var i = 0; i < (graph?.CountNodes() ?? 0); i++)
                nodes.Add(graph!.NodeAt(i));
        Nodes = [.. nodes];
        Places = new NavPlace[Nodes.Length + 1];
        pockets = new int[Nodes.Length];
        var links = 0;
        for (var slot = 0; slot < Nodes.Length; slot++)
        {
            (Nodes[slot].Net, Nodes[slot].Slot) = (this, slot);
            Places[slot].FirstLink = links;
            links += Nodes[slot].Links.Length;
            Change(Nodes[slot]);
        }
        Places[^1].FirstLink = links;

        Targets = new int[links];
        Costs = new uint[links];
        Gates = new NavGate?[links];
        links = 0;
        foreach (var node in Nodes)
        {
            foreach (var link in node.Links)
            {
                // A link into a graph that was removed leads back to its own node.
                Targets[links] = link.To.Net == this ? link.To.Slot : node.Slot;
                if (link.Cost == NavNode.CostOf(Vector3.Distance(node.Position, link.To.Position)))
                    Gates[links] = NavGate.Between(node, link.To);
                Costs[links++] = link.Cost;
            }
        }
        FindOneWays();
    }

    /// <summary>
    /// Begins to measure the distances for <see cref="Landmarks"/> on another thread. That is safe while the game goes on, since links and
    /// places of nodes never change in here.
    /// </summary>
    public Task<NavLandmarks> Measure() => measuring ??= Task.Run(() => new NavLandmarks(this));

    public void Change(NavNode node)
    {
        ref var place = ref Places[node.Slot];
        place.Penalty = node.Penalty;
        place.Tag = (byte)node.Tag;
        place.Walkable = node.Walkable;
    }

    public void ChangeWalkable(NavNode node)
    {
        Change(node);
        areasAreOld = true;
    }

    /// <summary>The nodes with a one-way link to this node, or with one whose way back costs more; null if there are none.</summary>
    public List<int>? OneWaysTo(int slot) => oneWayTo.Count > 0 ? oneWayTo.GetValueOrDefault(slot) : null;

    /// <summary>
    /// Numbers the connected areas, if something has changed since the last time. Unwalkable nodes form areas of their own, so that these
    /// have numbers too.
    /// </summary>
    public void NumberAreas()
    {
        if (!areasAreOld)
            return;
        areasAreOld = false;
        FindPockets();
        var areas = new int[Nodes.Length];
        Flood(areas, throughOneWays: true);
        for (var slot = 0; slot < Nodes.Length; slot++)
            Nodes[slot].SetArea((uint)areas[slot]);
    }

    /// <summary>
    /// False if there is certainly no way from one node to another, for instance because the only links between them lead in the other
    /// direction.
    /// </summary>
    public bool MayReach(int from, int to)
    {
        if (Nodes[from].Area != Nodes[to].Area)
            return false;
        if (pockets[from] == pockets[to])
            return true;
        var seen = new HashSet<int> { pockets[from] };
        var open = new Stack<int>(seen);
        while (open.TryPop(out var pocket))
        {
            foreach (var next in pocketExits.GetValueOrDefault(pocket) ?? [])
            {
                if (next == pockets[to])
                    return true;
                if (seen.Add(next))
                    open.Push(next);
            }
        }
        return false;
    }

    private uint? CostBetween(int from, int to)
    {
        for (var i = Places[from].FirstLink; i < Places[from + 1].FirstLink; i++)
            if (Targets[i] == to)
                return Costs[i];
        return null;
    }

    private void FindOneWays()
    {
        for (var slot = 0; slot < Nodes.Length; slot++)
        {
            for (var i = Places[slot].FirstLink; i < Places[slot + 1].FirstLink; i++)
            {
                if (CostBetween(Targets[i], slot) is { } back && back <= Costs[i])
                    continue;
                if (!oneWayTo.TryGetValue(Targets[i], out var sources))
                    oneWayTo[Targets[i]] = sources = [];
                sources.Add(slot);
            }
        }
    }

    /// <summary>Finds the pockets: parts in which every way can also be walked back. Between them there are only one-way links.</summary>
    private void FindPockets()
    {
        Flood(pockets, throughOneWays: false);
        pocketExits.Clear();
        foreach (var (to, sources) in oneWayTo)
        {
            foreach (var from in sources)
            {
                if (pockets[from] == pockets[to] || !Places[from].Walkable || !Places[to].Walkable)
                    continue;
                if (!pocketExits.TryGetValue(pockets[from], out var exits))
                    pocketExits[pockets[from]] = exits = [];
                exits.Add(pockets[to]);
            }
        }
    }

    private void Flood(int[] numbers, bool throughOneWays)
    {
        Array.Clear(numbers);
        var count = 0;
        var open = new Stack<int>();
        for (var start = 0; start < numbers.Length; start++)
        {
            if (numbers[start] != 0)
                continue;
            numbers[start] = ++count;
            open.Push(start);
            while (open.TryPop(out var slot))
            {
                for (var i = Places[slot].FirstLink; i < Places[slot + 1].FirstLink; i++)
                    if (throughOneWays || CostBetween(Targets[i], slot) is not null)
                        Reach(Targets[i], slot);
                if (throughOneWays)
                    foreach (var source in OneWaysTo(slot) ?? [])
                        Reach(source, slot);
            }
        }

        void Reach(int next, int from)
        {
            if (numbers[next] != 0 || Places[next].Walkable != Places[from].Walkable)
                return;
            numbers[next] = count;
            open.Push(next);
        }
    }
}

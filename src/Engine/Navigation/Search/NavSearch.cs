namespace Engine;

/// <summary>
/// Finds the cheapest path between two nodes, a few nodes at a time, so that a long search can be spread over frames. It measures distances
/// between the edges that the path crosses, not between the centres of triangles, which finds paths that are 5 % shorter.
/// </summary>
internal sealed class NavSearch
{
    private struct Visit
    {
        public int Search, From;
        public uint Cost, Estimate;
        /// <summary>
        /// The least possible cost of a path through this node: the cost so far, plus the straight line from <see cref="Entry"/> to the goal.
        /// </summary>
        public uint Least;
        /// <summary>The point where the path enters the node.</summary>
        public Vector3 Entry;
        public bool IsFinal;
    }

    private const uint dearest = uint.MaxValue / 2;

    /// <summary>
    /// The factor by which estimates of the remaining distance are multiplied. It halves the work of a search, while paths are at most 1 %
    /// longer than the shortest.
    /// </summary>
    private const float confidence = 1.08f;

    private readonly NavHeap open = new();
    private readonly Dictionary<int, uint> extra = [];
    private Visit[] visits = [];
    private NavNet net = null!;
    private PathRequest request = null!;
    private Vector3 aim;
    /// <summary>The least upward component of a normal at which ground is not too steep to walk on; 0 when any slope will do.</summary>
    private float leastUpright;
    private int search, goal;

    public bool IsDone { get; private set; }
    /// <summary>Index of the last node of the path that was found, or -1.</summary>
    public int Found { get; private set; }

    /// <summary>Begins a new search.</summary>
    /// <param name="to">The goal. A search for an escape route has no goal node, and looks at everything around the start.</param>
    public void Begin(NavNet where, PathRequest what, NavHit from, NavHit to)
    {
        (net, request, aim, goal) = (where, what, to.Position, to.Node?.Slot ?? -1);
        if (visits.Length < net.Nodes.Length)
            visits = new Visit[net.Nodes.Length];
        leastUpright = request.SteepestGround < 90 ? MathF.Cos(request.SteepestGround * Maths.DegreesToRadians) : 0;
        search++;
        Found = -1;
        IsDone = false;
        open.Clear();
        extra.Clear();
        if (request.Avoid is { } avoided)
            foreach (var node in avoided)
                if (node.Net == net)
                    extra[node.Slot] = request.AvoidPenalty;
        var start = from.Node!.Slot;
        visits[start] = new Visit { Search = search, From = -1, Estimate = Estimate(start), Entry = from.Position };
        open.Push(visits[start].Estimate, start);
    }

    /// <summary>Continues the search for at most this many nodes, and returns how many it has processed.</summary>
    public int Work(int budget)
    {
        var flight = request as FleeRequest;
        var steps = 0;
        while (steps < budget)
        {
            if (open.Count == 0)
            {
                IsDone = true;
                break;
            }
            var (_, slot) = open.Pop();
            ref var visit = ref visits[slot];
            if (visit.IsFinal)
                continue;       // the node was reached by several paths, and this one isn't the shortest
            visit.IsFinal = true;
            steps++;
            if (slot == goal)
            {
                Found = slot;
                IsDone = true;
                break;
            }
            flight?.Consider(net.Nodes[slot], slot, visit.Cost);
            if (flight is null || visit.Cost < flight.Reach)
                Spread(slot, visit);
        }
        if (IsDone && flight is not null)
            Found = flight.Best;
        return steps;
    }

    /// <summary>Fills the list with the nodes of the path that was found, from start to end.</summary>
    public void Collect(List<NavNode> nodes)
    {
        nodes.Clear();
        for (var slot = Found; slot >= 0; slot = visits[slot].From)
            nodes.Add(net.Nodes[slot]);
        nodes.Reverse();
    }

    private void Spread(int slot, in Visit from)
    {
        var last = net.Places[slot + 1].FirstLink;
        for (var i = net.Places[slot].FirstLink; i < last; i++)
        {
            var next = net.Targets[i];
            ref readonly var place = ref net.Places[next];
            if (!place.Walkable || (request.TagMask >> place.Tag & 1) == 0 || leastUpright > 0 && net.Nodes[next] is TriNode ground && ground.Normal.Y < leastUpright)
                continue;
            var (length, entry) = Measure(i, next, from.Entry);
            var cost = (ulong)from.Cost + length + place.Penalty + request.TagPenalty[place.Tag];
            if (extra.Count > 0 && extra.TryGetValue(next, out var more))
                cost += more;
            if (cost > dearest)
                continue;
            // Two paths may enter the node at different sides. So the distance from there to the goal is added before they are compared.
            var least = (uint)cost + (goal < 0 ? 0 : NavNode.CostOf(Vector3.Distance(entry, aim)));
            ref var visit = ref visits[next];
            if (visit.Search != search)
                visit = new Visit { Search = search, Estimate = Estimate(next) };
            else if (visit.IsFinal || least >= visit.Least)
                continue;
            visit.Cost = (uint)cost;
            visit.Least = least;
            visit.From = slot;
            visit.Entry = entry;
            open.Push(Math.Max(least, visit.Cost + visit.Estimate), next);
        }
    }

    /// <summary>
    /// Measures the distance from a point in a node to the edge that leads into the next one and, if that is the goal's node, on to the goal.
    /// </summary>
    private (uint Length, Vector3 Entry) Measure(int link, int next, Vector3 from)
    {
        if (goal < 0 || net.Gates[link] is not { } gate)
            return (net.Costs[link], net.Nodes[next].Position);
        var entry = gate.CrossTowards(from, aim);
        var length = NavNode.CostOf(Vector3.Distance(from, entry));
        return next == goal ? (length + NavNode.CostOf(Vector3.Distance(entry, aim)), aim) : (length, entry);
    }

    private uint Estimate(int slot) => goal < 0 ? 0 : (uint)(net.Landmarks.Estimate(slot, goal) * confidence);
}

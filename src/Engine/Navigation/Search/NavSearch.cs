namespace Engine;

/// <summary>Searches the cheapest way between two nodes, a few nodes at a time, so that a long one can be spread over frames.</summary>
internal sealed class NavSearch
{
    private struct Visit
    {
        public int Search, From;
        public uint Cost, Estimate;
    }

    private const uint dearest = uint.MaxValue / 2;
    private readonly NavHeap open = new();
    private readonly Dictionary<int, uint> extra = [];
    private Visit[] visits = [];
    private NavNet net = null!;
    private PathRequest request = null!;
    private int search, start, goal;

    /// <summary>Nodes looked at since the beginning.</summary>
    public int Steps { get; private set; }
    public bool IsDone { get; private set; }
    /// <summary>The last node of the way that was found, or -1.</summary>
    public int Found { get; private set; }

    /// <param name="to">The goal, or -1 to flood the surroundings up to the search length of a flight.</param>
    public void Begin(NavNet where, PathRequest what, int from, int to)
    {
        (net, request, start, goal) = (where, what, from, to);
        if (visits.Length < net.Nodes.Length)
            visits = new Visit[net.Nodes.Length];
        search++;
        Steps = 0;
        Found = -1;
        IsDone = false;
        open.Clear();
        extra.Clear();
        if (request.Avoid is { } avoided)
            foreach (var node in avoided)
                if (node.Net == net)
                    extra[node.Slot] = request.AvoidPenalty;
        visits[start] = new Visit { Search = search, From = -1, Estimate = Estimate(start) };
        open.Push(visits[start].Estimate, start);
    }

    /// <summary>Looks at so many nodes at most; answers how many it was.</summary>
    public int Work(int budget)
    {
        var flight = request as FleeRequest;
        var before = Steps;
        while (Steps - before < budget)
        {
            if (open.Count == 0)
            {
                IsDone = true;
                break;
            }
            var (total, slot) = open.Pop();
            ref readonly var visit = ref visits[slot];
            if (total != visit.Cost + visit.Estimate)
                continue;       // a cheaper way there was found in the meantime
            Steps++;
            if (slot == goal)
            {
                Found = slot;
                IsDone = true;
                break;
            }
            if (flight is not null)
                flight.Consider(net.Nodes[slot], slot, visit.Cost);
            if (flight is null || visit.Cost < flight.Reach)
                Spread(slot, visit.Cost);
        }
        if (IsDone && flight is not null)
            Found = flight.Best;
        return Steps - before;
    }

    /// <summary>Writes the nodes of the way that was found, from the start to its end.</summary>
    public void Collect(List<NavNode> nodes)
    {
        nodes.Clear();
        for (var slot = Found; slot >= 0; slot = visits[slot].From)
            nodes.Add(net.Nodes[slot]);
        nodes.Reverse();
    }

    private void Spread(int slot, uint cost)
    {
        var last = net.Places[slot + 1].FirstLink;
        for (var i = net.Places[slot].FirstLink; i < last; i++)
        {
            var next = net.Targets[i];
            ref readonly var place = ref net.Places[next];
            if (!place.Walkable || (request.TagMask >> place.Tag & 1) == 0)
                continue;
            var sum = (ulong)cost + net.Costs[i] + place.Penalty + request.TagPenalty[place.Tag];
            if (extra.Count > 0 && extra.TryGetValue(next, out var more))
                sum += more;
            if (sum > dearest)
                continue;
            ref var visit = ref visits[next];
            if (visit.Search != search)
                visit = new Visit { Search = search, Estimate = Estimate(next) };
            else if (sum >= visit.Cost)
                continue;
            visit.Cost = (uint)sum;
            visit.From = slot;
            open.Push(visit.Cost + visit.Estimate, next);
        }
    }

    private uint Estimate(int slot) => goal < 0 ? 0 : net.Landmarks.Estimate(slot, goal);
}

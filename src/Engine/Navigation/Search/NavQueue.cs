namespace Engine;

/// <summary>
/// Answers path requests one after the other. Its work per frame is limited by a number of nodes, not by time, so that the same battle gets the
/// same paths in the same frames on every machine.
/// </summary>
internal sealed class NavQueue(NavWorld world)
{
    /// <summary>What a request costs besides its search, expressed in nodes: finding both ends, straightening the path, and answering.</summary>
    private const int fixedCost = 60;

    private readonly Queue<PathRequest> waiting = new();
    private readonly NavSearch search = new();
    private readonly NavString line = new();
    /// <summary>The path that is passed to every <see cref="PathRequester"/>. Each new answer overwrites the last one.</summary>
    private readonly NavPath pulled = new();
    private NavNet? searchedNet;
    private NavHit start, end;

    public int Count => waiting.Count;

    public void Add(PathRequest request)
    {
        request.AskedInFrame = Clock.Frame;
        waiting.Enqueue(request);
    }

    /// <summary>Continues with the requests until this many nodes have been searched.</summary>
    public void Work(int budget)
    {
        while (budget > 0 && waiting.TryPeek(out var request) && request.AskedInFrame != Clock.Frame)
        {
            if (request.IsGivenUp || !world.IsAlive)
            {
                Answer(request, found: false);
                continue;
            }
            var net = world.CurrentNet();
            if (searchedNet != net)
            {
                budget -= fixedCost;
                if (!Begin(net, request))
                {
                    Answer(request, found: false);
                    continue;
                }
                searchedNet = net;
            }
            budget -= search.Work(budget);
            if (search.IsDone)
                Answer(request, search.Found >= 0);
        }
    }

    private bool Begin(NavNet net, PathRequest request)
    {
        var ends = request.Ends with { TagMask = request.Ends.TagMask & request.TagMask };
        start = world.Nearest(request.Start, request.Ends with { MaxDistance = null });     // the start may be far from any ground: then the way first leads back to it
        if (start.Node is null)
            return false;
        if (request is FleeRequest flight)
        {
            flight.Begin();
            search.Begin(net, request, start, default);
            return true;
        }
        end = world.Nearest(request.End, ends);
        if (end.Node is null || !net.MayReach(start.Node.Slot, end.Node.Slot))
            return false;
        search.Begin(net, request, start, end);
        return true;
    }

    private void Answer(PathRequest request, bool found)
    {
        waiting.Dequeue();
        searchedNet = null;
        var path = request.IsPulled ? pulled : new NavPath();
        if (found)
            Write(request, path);
        else
            path.Fail();
        try
        {
            if (request.Finish is { } finish)
                finish(request, path);
            else
                request.Done?.Invoke(path);
        }
        catch (Exception failure)
        {
            Log.Failure("Answer to a path request", failure);
        }
    }

    private void Write(PathRequest request, NavPath path)
    {
        path.Error = false;
        search.Collect(path.Nodes);
        if (!request.IsPulled)
        {
            path.Points.Clear();
            foreach (var node in path.Nodes)
                path.Points.Add(node.Position);
            return;
        }
        var goal = request is FleeRequest ? path.Nodes[^1].Position : end.Position;
        line.Pull(path.Nodes, start.Position, goal, path.Points);
        if (request.ExactEnd && request is not FleeRequest)
            path.Points[^1] = request.End;
    }
}

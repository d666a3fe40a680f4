namespace Engine;

/// <summary>
/// Answers the requests of a world, one after the other. Work is counted in nodes, not in time, so that the same battle gets the same paths
/// in the same frames on every machine.
/// </summary>
internal sealed class NavQueue(NavWorld world)
{
    /// <summary>The work for a request besides its search, counted in nodes: finding both ends, finding the bends, answering.</summary>
    private const int fixedCost = 60;

    private readonly Queue<PathRequest> waiting = new();
    private readonly NavSearch search = new();
    private readonly NavString line = new();
    /// <summary>The path that each <see cref="PathRequester"/> gets as its answer; each new answer is written over the last one.</summary>
    private readonly NavPath pulled = new();
    private NavNet? searchedNet;
    private NavHit start, end;

    public int Count => waiting.Count;

    public void Add(PathRequest request)
    {
        request.AskedInFrame = Clock.Frame;
        waiting.Enqueue(request);
    }

    /// <summary>Goes on with the requests, for at most this many nodes.</summary>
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

namespace Engine;

/// <summary>Makes the nodes of the last path more expensive, so that repeated requests for the same path give different ones.</summary>
public sealed class PreviousPathPenalty
{
    /// <summary>The extra cost, in millimetres, of each node of the last path.</summary>
    public uint Penalty { get; set; } = 500;
}

/// <summary>
/// Requests paths for its object and prepares the answers for walking. It has one request at a time: a new one cancels the previous one, which is
/// then answered with an error. All requesters share the lists in their answers, so copy what you want to keep.
/// </summary>
public sealed class PathRequester : Component
{
    private readonly List<NavNode> previous = [];
    private readonly Action<PathRequest, NavPath> finish;
    private PathRequest? running, spare;

    public PathRequester() => finish = Finish;

    /// <summary>Raised with each answer, before the method that was passed with the request is called.</summary>
    public event Action<NavPath>? Completed;

    /// <summary>The tags that paths may enter, as a bit mask.</summary>
    public int TagMask { get; set; } = -1;
    /// <summary>The extra cost, in millimetres, of passing through a node, for each of the 32 tags that it can have.</summary>
    public uint[] TagPenalty { get; } = new uint[32];
    /// <summary>The steepest ground that paths may enter, in degrees.</summary>
    public float SteepestGround { get; set; } = 90;
    /// <summary>Whether paths end exactly at the wanted point, even if nobody can walk there.</summary>
    public bool ExactEnd { get; set; }
    public RadiusModifier Radius { get; } = new();
    public PreviousPathPenalty? Spread { get; set; }
    /// <summary>Nodes that paths should avoid if possible. If this is set, the nodes of the last path no longer cost extra.</summary>
    public List<NavNode>? Avoid { get; set; }
    /// <summary>The extra cost, in millimetres, of each node of <see cref="Avoid"/>.</summary>
    public uint AvoidPenalty { get; set; }

    public void Start(Vector3 from, Vector3 to, int graphMask, Action<NavPath>? own = null)
    {
        var request = spare ?? new PathRequest();
        spare = null;
        request.Start = from;
        request.End = to;
        request.Ends = new NavQuery { GraphMask = graphMask, MaxDistance = 100 };
        request.TagMask = TagMask;
        TagPenalty.CopyTo(request.TagPenalty, 0);
        request.SteepestGround = SteepestGround;
        request.ExactEnd = ExactEnd;
        request.Avoid = Avoid ?? (Spread is null ? null : previous);
        request.AvoidPenalty = Avoid is null ? Spread?.Penalty ?? 0 : AvoidPenalty;
        request.Done = own;
        Ask(request);
    }

    /// <summary>Requests a path away from a danger. It uses the filters and penalties of the request, not those set here.</summary>
    public void Flee(FleeRequest request) => Ask(request);

    private void Ask(PathRequest request)
    {
        if (running is not null)
            running.IsGivenUp = true;
        running = request;
        request.IsGivenUp = false;
        request.IsPulled = true;
        request.Finish = finish;
        var world = NavWorld.Active;
        if (world)
            world.Request(request);
        else
            FailLater(request);
    }

    private void FailLater(PathRequest request) => Schedule("No paths in this level", () => Finish(request, new NavPath { Error = true }), 0);

    private void Finish(PathRequest request, NavPath answer)
    {
        if (ReferenceEquals(running, request))
            running = null;
        var own = request.Done;
        if (request is not FleeRequest)
            spare = request;
        try
        {
            if (!answer.Error)
                Refine(answer);
            Completed?.Invoke(answer);
        }
        finally
        {
            own?.Invoke(answer);
        }
    }

    private void Refine(NavPath answer)
    {
        Radius.Apply(answer);
        previous.Clear();
        if (Spread is not null)
            previous.AddRange(answer.Nodes);
    }
}

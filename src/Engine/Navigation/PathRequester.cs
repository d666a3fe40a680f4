namespace Engine;

/// <summary>Makes the nodes of the last path more expensive, so that somebody who asks for the same path again and again gets different ones.</summary>
public sealed class PreviousPathPenalty
{
    /// <summary>The extra cost, in millimetres, of each node of the last path.</summary>
    public uint Penalty { get; set; } = 500;
}

/// <summary>
/// Requests paths for its object and prepares the answers for walking. It has one request at a time: a new one cancels the one before, which
/// is then answered with an error. Each answer uses the lists of the one before, even if that was another requester's: copy what you want to
/// keep.
/// </summary>
public sealed class PathRequester : Component
{
    private readonly List<NavNode> previous = [];
    private readonly Action<PathRequest, NavPath> finish;
    private PathRequest? running, spare;

    public PathRequester() => finish = Finish;

    /// <summary>Raised with each answer, before the method that was given with the request is called.</summary>
    public event Action<NavPath>? Completed;

    /// <summary>Mask of the tags that paths may enter.</summary>
    public int TagMask { get; set; } = -1;
    /// <summary>The extra cost, in millimetres, of a node with each of the 32 tags.</summary>
    public uint[] TagPenalty { get; } = new uint[32];
    /// <summary>The steepest ground that paths may enter, in degrees.</summary>
    public float SteepestGround { get; set; } = 90;
    /// <summary>Whether paths end exactly at the wanted point, even if there is no ground for walking.</summary>
    public bool ExactEnd { get; set; }
    public RadiusModifier Radius { get; } = new();
    public PreviousPathPenalty? Spread { get; set; }
    /// <summary>Nodes that paths should rather avoid. If it is set, it replaces the nodes of the last path.</summary>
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

    /// <summary>Asks for a way to flee. Only filters and penalties of the request itself are used, not those set here.</summary>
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

namespace Engine;

/// <summary>Makes the nodes of the last path more expensive, so that whoever asks again and again takes changing ways.</summary>
public sealed class PreviousPathPenalty
{
    /// <summary>Millimetres for each node.</summary>
    public uint Penalty { get; set; } = 500;
}

/// <summary>
/// Asks for paths in somebody's name and refines the answers. One request runs at a time: a new one gives up the one before, which is
/// then answered with an error. The lists of an answer are used again for the next one, whoever gets that: copy what shall stay.
/// </summary>
public sealed class PathRequester : Component
{
    private readonly List<NavNode> previous = [];
    private readonly Action<PathRequest, NavPath> finish;
    private PathRequest? running, spare;

    public PathRequester() => finish = Finish;

    /// <summary>Hears each answer, before the call that was given with the request.</summary>
    public event Action<NavPath>? Completed;

    /// <summary>Only nodes with these tags are entered.</summary>
    public int TagMask { get; set; } = -1;
    /// <summary>Paid for each node with the tag, in millimetres.</summary>
    public uint[] TagPenalty { get; } = new uint[32];
    /// <summary>Degrees: steeper ground is not entered.</summary>
    public float SteepestGround { get; set; } = 90;
    /// <summary>Paths end at the point that was asked for, even off the mesh.</summary>
    public bool ExactEnd { get; set; }
    public RadiusModifier Radius { get; } = new();
    public PreviousPathPenalty? Spread { get; set; }
    /// <summary>Nodes that it rather goes round, in place of those of the last path.</summary>
    public List<NavNode>? Avoid { get; set; }
    /// <summary>Paid for each of them, in millimetres.</summary>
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

    /// <summary>The filters and penalties of the request itself hold, not those of the requester.</summary>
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

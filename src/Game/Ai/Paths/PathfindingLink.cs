/*
 * Gives each link two point nodes of its own, ties them to each other and ties each to the nearest
 * node of the ground. OnPostScan creates or reuses the nodes and OnGraphsPostUpdate renews their
 * connections; both end in Apply. The static dictionary leads from a node back to its link, so
 * whatever replaces or retires a node must also call Forget. Saved graphs restore the same state
 * through DeserializeReferences.
 */
namespace Game;

/// <summary>
/// Lets bots cross between two places that no ground connects: a jump down, a gap, a ladder. Each end is connected to the nearest ground, so
/// that paths can lead over the link.
/// </summary>
[ForAuthors("Levels")]
public class PathfindingLink : GraphModifier
{
    /// <summary>
    /// Begins with P, so SetupGraphMasks puts this graph in none of the masks by which Apply
    /// searches for ground.
    /// </summary>
    private const string LINK_GRAPH_NAME = "PointGraph (used for node links)";
    private static readonly Dictionary<NavNode, PathfindingLink> reference = [];

    /// <summary>The far end. The near end is where the link itself stands.</summary>
    public Transform? end;
    public float costFactor = 1;
    /// <summary>Whether bots can cross only from the near end to the far one.</summary>
    public bool oneWay;
    /// <summary>Who can cross here: soldiers on foot, cars or boats.</summary>
    public PathfindingBox.Type type;

    private PointNode? startNode, endNode;
    private NavNode? connectedNode1, connectedNode2;
    private Vector3 clamped1, clamped2;
    private bool postScanCalled;

    public NavNode? StartNode => startNode;
    public NavNode? EndNode => endNode;
    public virtual bool IsOk => end;
    public virtual Vector3 StartPosition => Transform.Position;
    /// <summary>
    /// Needs a far end, which is why OnPostScan asks IsOk first. A subclass that is OK without one,
    /// such as Ladder, must override this.
    /// </summary>
    public virtual Vector3 EndPosition => end!.Position;

    public static PathfindingLink? GetNodeLink(NavNode node) => reference.GetValueOrDefault(node);

    protected virtual void OnNodeCreated(NavNode node) { }

    public override void OnPostScan()
    {
        var paths = NavWorld.Active;
        if (!IsOk || !paths)
            return;
        var graph = paths.Graphs.OfType<PointGraph>().FirstOrDefault() ?? paths.AddPointGraph(LINK_GRAPH_NAME);
        startNode = Own(startNode, StartPosition);
        endNode = Own(endNode, EndPosition);
        postScanCalled = true;
        Apply(forceNewCheck: true);

        PointNode Own(PointNode? node, Vector3 place)
        {
            // The old entry goes first, since the node may be about to be replaced and its key
            // would then be lost.
            Forget(node);
            if (node is null or { Destroyed: true })
                node = graph.Add(place);
            OnNodeCreated(node);
            reference[node] = this;
            return node;
        }
    }

    public override void OnGraphsPostUpdate()
    {
        var paths = NavWorld.Active;
        if (!paths || paths.IsScanning)
            return;
        // After OnDisabled the flag is false, so a link that is enabled again takes the other
        // branch, which registers its nodes anew and searches for ground afresh.
        if (postScanCalled && startNode is { Destroyed: false } && endNode is { Destroyed: false })
            Apply(forceNewCheck: false);
        else
            OnPostScan();
    }

    /// <summary>
    /// Connects both ends to the ground again. The nearest ground is looked for only if it is not known yet, or if <paramref
    /// name="forceNewCheck"/> asks for it.
    /// </summary>
    public void Apply(bool forceNewCheck)
    {
        if (startNode is null || endNode is null)
            return;
        startNode.MoveTo(StartPosition);
        endNode.MoveTo(EndPosition);
        // Without this, ground nodes from an earlier call would keep their links to an end that
        // has since moved.
        startNode.UnlinkAll(bothWays: true);
        endNode.UnlinkAll(bothWays: true);
        var length = Cost(StartPosition, EndPosition);
        // The ends are linked both ways even for a one-way link. The direction comes only from the
        // links to the ground below.
        startNode.Link(endNode, length);
        endNode.Link(startNode, length);

        Ground(ref connectedNode1, ref clamped1, StartPosition);
        Ground(ref connectedNode2, ref clamped2, EndPosition);
        // With ground at one end only, neither end is joined to it, so no path is led onto a link
        // that it could not leave.
        if (connectedNode1 is null || connectedNode2 is null)
            return;
        var (toStart, toEnd) = (Cost(clamped1, StartPosition), Cost(clamped2, EndPosition));
        connectedNode1.Link(startNode, toStart);
        endNode.Link(connectedNode2, toEnd);
        // So far the way runs from connectedNode1 over startNode and endNode to connectedNode2.
        // The two links below open the same way back.
        if (oneWay)
            return;
        connectedNode2.Link(endNode, toEnd);
        startNode.Link(connectedNode1, toStart);

        void Ground(ref NavNode? node, ref Vector3 clamped, Vector3 place)
        {
            if (node is { Destroyed: false } && !forceNewCheck)
                return;
            (node, clamped) = NavWorld.Active!.Nearest(place, new() { Walkable = null, GraphMask = PathfindingManager.GetMaskFromGraphType(type) });
        }
    }

    public override void SerializeReferences(NavRecordWriter record)
    {
        // The reader takes these values by position, so DeserializeReferences must keep exactly
        // this order.
        record.Write(startNode);
        record.Write(endNode);
        record.Write(connectedNode1);
        record.Write(connectedNode2);
        record.Write(clamped1);
        record.Write(clamped2);
        record.Write(postScanCalled);
    }

    public override void DeserializeReferences(NavRecordReader record)
    {
        // Must come before the fields are overwritten, or the dictionary would keep the old nodes
        // as keys.
        Forget(startNode);
        Forget(endNode);
        startNode = record.ReadNode() as PointNode;
        endNode = record.ReadNode() as PointNode;
        connectedNode1 = record.ReadNode();
        connectedNode2 = record.ReadNode();
        clamped1 = record.ReadVector3();
        clamped2 = record.ReadVector3();
        postScanCalled = record.ReadBoolean();
        foreach (var node in new[] { startNode, endNode })
            if (node is not null)
                reference[node] = this;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Before the first scan there is no node yet, and OnPostScan will do the work.
        if (startNode is not null)
            OnGraphsPostUpdate();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        postScanCalled = false;
        Forget(startNode);
        Forget(endNode);
        // The nodes stay in their graph but lose all links, so no path crosses here and a later
        // OnPostScan can use them again.
        startNode?.UnlinkAll(bothWays: true);
        endNode?.UnlinkAll(bothWays: true);
    }

    private static void Forget(NavNode? node)
    {
        if (node is not null)
            reference.Remove(node);
    }

    /// <summary>
    /// The factor also weighs the short stretches between the ends and the ground. With 2 each
    /// costs twice what CostOf gives, with 0.5 half.
    /// </summary>
    private uint Cost(Vector3 from, Vector3 to) => (uint)MathF.Round(costFactor * NavNode.CostOf(Vector3.Distance(from, to)));

    [ResetsStatics]
    private static void Reset() => reference.Clear();
}

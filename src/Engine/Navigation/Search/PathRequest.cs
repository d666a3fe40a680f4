namespace Engine;

/// <summary>A request for a path. It is answered exactly once, in a later frame, and must not be changed until then.</summary>
public class PathRequest
{
    public Vector3 Start { get; set; }
    public Vector3 End { get; set; }

    /// <summary>
    /// Which nodes can be the start and the end of the path: the nearest of them are chosen. The start may be at any distance from its node,
    /// and the path itself may lead through any graph.
    /// </summary>
    public NavQuery Ends { get; set; } = new() { MaxDistance = 100 };

    /// <summary>Mask of the tags of those nodes that the path may enter.</summary>
    public int TagMask { get; set; } = -1;

    /// <summary>The extra cost, in millimetres, of passing through a node, for each of the 32 tags that it can have.</summary>
    public uint[] TagPenalty { get; set; } = new uint[32];

    /// <summary>The steepest ground that the path may enter, in degrees.</summary>
    public float SteepestGround { get; set; } = 90;

    /// <summary>Whether the path ends exactly at the wanted point, even if that is off the ground; otherwise it ends at the nearest point on it.</summary>
    public bool ExactEnd { get; set; }

    public Action<NavPath>? Done { get; set; }

    /// <summary>Nodes that cost more for this request alone.</summary>
    internal List<NavNode>? Avoid { get; set; }
    internal uint AvoidPenalty { get; set; }

    /// <summary>Whether the answer contains only the points where the path bends, instead of one point for each node.</summary>
    internal bool IsPulled { get; set; }
    internal bool IsGivenUp { get; set; }
    internal int AskedInFrame { get; set; }

    /// <summary>The method that is called instead of <see cref="Done"/> for a <see cref="PathRequester"/>, which improves the answer first.</summary>
    internal Action<PathRequest, NavPath>? Finish { get; set; }
}

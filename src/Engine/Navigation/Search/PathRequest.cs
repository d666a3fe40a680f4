namespace Engine;

/// <summary>Asks for a way. It is answered exactly once, in a later frame; it must not be changed until then.</summary>
public class PathRequest
{
    public Vector3 Start { get; set; }
    public Vector3 End { get; set; }

    /// <summary>How the nodes at both ends are looked up; the first one at any distance. The way itself may lead through any graph.</summary>
    public NavQuery Ends { get; set; } = new() { MaxDistance = 100 };

    /// <summary>Only nodes with these tags are entered.</summary>
    public int TagMask { get; set; } = -1;

    /// <summary>Paid for each node with the tag, in millimetres; 32 entries.</summary>
    public uint[] TagPenalty { get; set; } = new uint[32];

    /// <summary>Degrees: steeper ground is not entered.</summary>
    public float SteepestGround { get; set; } = 90;

    /// <summary>The last point is the one that was asked for, even off the mesh, instead of the nearest one on it.</summary>
    public bool ExactEnd { get; set; }

    public Action<NavPath>? Done { get; set; }

    /// <summary>Nodes that cost more for this request alone.</summary>
    internal List<NavNode>? Avoid { get; set; }
    internal uint AvoidPenalty { get; set; }

    /// <summary>Points are the bends of the way, not its nodes.</summary>
    internal bool IsPulled { get; set; }
    internal bool IsGivenUp { get; set; }
    internal int AskedInFrame { get; set; }

    /// <summary>Called in place of <see cref="Done"/> by those who refine the answer first.</summary>
    internal Action<PathRequest, NavPath>? Finish { get; set; }
}

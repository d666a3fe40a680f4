/*
 * Keeps team tags on the nodes that squads' paths led through, in one ring of fixed size for each
 * kind of graph. PushAlternatePathNode refuses nodes that carry a special tag, picks the tag by
 * team and hands the node to the ring of its graph type. The ring gives its oldest node the former
 * tag back before the new mark takes that slot.
 */
namespace Game;

/// <summary>Remembers where each team went, so that its next squads can take other paths.</summary>
public sealed partial class PathfindingManager
{
    public const int ALTERNATIVE_PATH_PENALTY_TEAM0_TAG = 4, ALTERNATIVE_PATH_PENALTY_TEAM1_TAG = 5, ALTERNATIVE_PATH_PENALTY_ALL_TEAMS_TAG = 6;
    private const int NUMBER_ALTERNATIVE_PATH_NODES_TRACKED_INFANTRY = 1024, NUMBER_ALTERNATIVE_PATH_NODES_TRACKED_CAR = 512, NUMBER_ALTERNATIVE_PATH_NODES_TRACKED_BOAT = 512;

    private readonly record struct AlternativePathPenaltyNode(NavNode? Node, int PreviousTag);

    /// <summary>The nodes that were marked last. Their number is fixed: each new mark takes the oldest one away.</summary>
    private struct AlternativePathNodeSet(int size)
    {
        private readonly AlternativePathPenaltyNode[] nodes = new AlternativePathPenaltyNode[size];
        private int nextIndex;

        public void UpdateTag(int newTag, NavNode node)
        {
            // Slots start out with a null node, so nothing is restored until the ring has gone
            // round once.
            if (nodes[nextIndex] is { Node: { } oldest } mark)
                oldest.Tag = mark.PreviousTag;
            nodes[nextIndex] = new(node, node.Tag);
            node.Tag = newTag;
            nextIndex = (nextIndex + 1) % nodes.Length;
        }
    }

    /// <summary>
    /// These fields must not become readonly: UpdateTag would then advance nextIndex on a copy, and
    /// each mark would land in slot 0.
    /// </summary>
    private AlternativePathNodeSet infantryAlternativePathSet = new(NUMBER_ALTERNATIVE_PATH_NODES_TRACKED_INFANTRY);
    private AlternativePathNodeSet carAlternativePathSet = new(NUMBER_ALTERNATIVE_PATH_NODES_TRACKED_CAR);
    private AlternativePathNodeSet boatAlternativePathSet = new(NUMBER_ALTERNATIVE_PATH_NODES_TRACKED_BOAT);

    /// <summary>Marks a node that a team's path led through.</summary>
    public static void PushAlternatePathNode(NavNode node, PathfindingBox.Type graphType, int team)
    {
        // A node that is already marked is refused, so PreviousTag holds the tag from before the
        // mark and not another team's penalty.
        if (!instance || node.Tag is LADDER_TAG or UNDERWATER_TAG or ALTERNATIVE_PATH_PENALTY_TEAM0_TAG or ALTERNATIVE_PATH_PENALTY_TEAM1_TAG or ALTERNATIVE_PATH_PENALTY_ALL_TEAMS_TAG)
            return;
        var tag = team == 0 ? ALTERNATIVE_PATH_PENALTY_TEAM0_TAG : ALTERNATIVE_PATH_PENALTY_TEAM1_TAG;
        switch (graphType)
        {
            case PathfindingBox.Type.Car: instance.carAlternativePathSet.UpdateTag(tag, node); break;
            case PathfindingBox.Type.Boat: instance.boatAlternativePathSet.UpdateTag(tag, node); break;
            default: instance.infantryAlternativePathSet.UpdateTag(tag, node); break;
        }
    }
}

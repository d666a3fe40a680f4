namespace Game;

/// <summary>How far every place is from headquarters and armies.</summary>
public partial class WorldState
{
    public delegate bool DjikstraIsRootDel(LevelClickable level);
    public delegate void DjikstraWriteBackDel(LevelClickable level, LevelClickable? parent, int distance);

    private readonly HashSet<LevelClickable> djikstraTraversedLevels = [];
    private readonly Dictionary<LevelClickable, int> djikstraDistance = [];
    private readonly Dictionary<LevelClickable, LevelClickable?> djikstraParent = [];
    private List<LevelClickable> djikstraTraversalQueue = [];

    private void FindLevelDistances()
    {
        RunDjikstra(level => level.isHq && level.defaultOwner == myTeam, (level, _, distance) => levelState[level].myHqDistance = distance, myTeam);
        RunDjikstra(level => level.isHq && level.defaultOwner == theirTeam, (level, _, distance) => levelState[level].enemyHqDistance = distance, myTeam);
        RunDjikstra(level => level.owner == myTeam && level.HasAnySoldiers(), (level, _, distance) => levelState[level].myArmyDistance = distance, myTeam);
        RunDjikstra(level => level.owner == theirTeam && level.HasAnySoldiers(), (level, _, distance) => levelState[level].enemyArmyDistance = distance, theirTeam);
    }

    /// <summary>
    /// Finds the shortest route from each place to the nearest place that <paramref name="isRoot"/> accepts. Reports for each place the next
    /// one on its route and the distance, which is −1 if there is no route.
    /// </summary>
    /// <param name="side">The team that marches. Leaving a place costs nothing if its battalions may march on from there in the same turn.</param>
    public void RunDjikstra(DjikstraIsRootDel isRoot, DjikstraWriteBackDel writeBack, int side)
    {
        djikstraTraversedLevels.Clear();
        djikstraTraversalQueue.Clear();
        djikstraDistance.Clear();
        djikstraParent.Clear();
        foreach (var level in conquest.levels)
            if (isRoot(level))
                DjikstraEnqueue(level, null, 0);
        TraverseNext(side);
        foreach (var level in conquest.levels)
            if (djikstraDistance.TryGetValue(level, out var distance))
                writeBack(level, djikstraParent[level], distance);
            else
                writeBack(level, null, -1);
    }

    private void DjikstraEnqueue(LevelClickable level, LevelClickable? parent, int distance)
    {
        if (djikstraTraversedLevels.Contains(level))
            return;
        if (!djikstraDistance.TryGetValue(level, out var known))
            djikstraTraversalQueue.Add(level);
        else if (distance >= known)
            return;
        djikstraDistance[level] = distance;
        djikstraParent[level] = parent;
    }

    private void TraverseNext(int side)
    {
        while (djikstraTraversalQueue.Count > 0)
        {
            // Equal distances keep their order: the choice between equally long paths depends on it.
            djikstraTraversalQueue = [.. djikstraTraversalQueue.OrderBy(level => djikstraDistance[level])];
            var current = djikstraTraversalQueue[0];
            var cost = djikstraDistance[current] + DjikstraMovementPenaltyOfLevel(current, side);
            djikstraTraversalQueue.RemoveAt(0);
            djikstraTraversedLevels.Add(current);
            foreach (var neighbour in current.GetConnectedLevels())
                DjikstraEnqueue(neighbour, current, cost);
        }
    }

    /// <summary>
    /// The cost of leaving a place: 0 if the team's battalions may march on from there in the same turn, otherwise 1. For the opponent, whose
    /// turn it is, <see cref="LevelClickable.moveAgain"/> says whether they still may; for the player
    /// <see cref="LevelClickable.isMoveAgainTile"/> is enough.
    /// </summary>
    private int DjikstraMovementPenaltyOfLevel(LevelClickable level, int side) =>
        level.owner == side && (side == myTeam ? level.moveAgain : level.isMoveAgainTile) ? 0 : 1;
}

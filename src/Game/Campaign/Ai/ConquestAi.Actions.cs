namespace Game;

/// <summary>Finds everything that the computer opponent could do, and rates it.</summary>
public partial class ConquestAi
{
    public delegate ConquestActionDecisionData DelGetActionScore(ConquestAction action, WorldState worldState);

    private readonly List<DelGetActionScore> actionScoreCallbacks =
        [ConquestAiHeuristics.GetAttackHQActionScore, ConquestAiHeuristics.GetControlResourceActionScore, ConquestAiHeuristics.GetRecruitActionScore];

    public static List<LevelClickable> GetReachableLevelsFrom(LevelClickable source) => GetReachableLevelsFrom([source]);

    /// <summary>
    /// All places that can be reached in one turn: the given ones, their neighbours, and what lies beyond neighbours from which battalions
    /// may march on in the same turn.
    /// </summary>
    public static List<LevelClickable> GetReachableLevelsFrom(List<LevelClickable> sources)
    {
        var reached = new List<LevelClickable>(sources);
        var open = new Queue<LevelClickable>(sources);
        while (open.TryDequeue(out var level))
            foreach (var neighbour in level.GetConnectedLevels())
            {
                if (reached.Contains(neighbour))
                    continue;
                reached.Add(neighbour);
                if (neighbour.moveAgain)
                    open.Enqueue(neighbour);
            }
        return reached;
    }

    /// <summary>
    /// Finds all actions, the best first. Equal ones stand in the order of <see cref="WorldState.reachableLevels"/>, so that the same map
    /// gives the same moves.
    /// </summary>
    public List<ConquestAction> FindAndSortActions()
    {
        var actions = worldState.reachableLevels.ConvertAll(GenerateAction);
        RemoveInvalidActions(actions);
        foreach (var action in actions)
            action.decision.ClampMinMax();
        return [.. actions.OrderByDescending(action => action.decision.score)];
    }

    private static void RemoveInvalidActions(List<ConquestAction> actions)
    {
        var removed = actions.RemoveAll(action => !action.IsValid());
        if (removed > 0)
            Log.Trace($"Removed {removed} invalid actions");
    }

    private ConquestAction GenerateAction(LevelClickable destination)
    {
        var action = new ConquestAction(destination);
        action.GenerateType(worldState);
        action.possibleSources = GetReachableLevelsFrom(destination).FindAll(level => level.owner == worldState.myTeam && level.HasAnyUntappedSoldiers());
        foreach (var source in action.possibleSources)
        {
            action.allAvailableSoldiersCount = Math.Min(action.allAvailableSoldiersCount + source.UntappedSoldierCount(), ConquestCampaign.MAX_SOLDIERS_PER_MOVE);
            action.minSourceEnemyHQDistance = Math.Min(action.minSourceEnemyHQDistance, worldState.GetLevelState(source).enemyHqDistance);
        }
        action.decision = ConquestActionDecisionData.DontCare;
        foreach (var score in actionScoreCallbacks)
            if (score(action, worldState) is var opinion && action.allAvailableSoldiersCount >= opinion.min)
                action.decision = ConquestActionDecisionData.Join(action.decision, opinion);
        return action;
    }
}

namespace Game;

/// <summary>
/// Rates the actions that the computer opponent could take. These numbers make up his character, and the balance of the campaign rests on them.
/// </summary>
public static class ConquestAiHeuristics
{
    private const int BASE_ATTACK_OFFSET = 3, BASE_DEFENSE_OFFSET = 3, BASE_RECRUIT_SCORE = 1000;
    private static readonly float[] BASE_ATTACK_SCORE = [0, 0, 30, 80, 100, 100, 100];
    private static readonly float[] BASE_DEFENSE_SCORE = [0, 30, 70, 80, 80, 80, 80];

    public static float BaseResourceWeight(ResourceType type) => type switch { ResourceType.Gold => 0.01f, ResourceType.Research => 0.1f, _ => 0 };
    public static float GetResourceWeight(ResourceType type, int amount) => BaseResourceWeight(type) * amount;
    public static float CalculateProductionScore(LevelClickable level) => level.production.Sum(yield => GetResourceWeight(yield.type, yield.amount));

    /// <summary>How desirable an attack is: the more attackers there are for each defender, the better.</summary>
    public static ConquestActionDecisionData BaseAttackDecisionData(ConquestAction action, WorldState worldState)
    {
        if (action.destination.owner != worldState.theirTeam)
            return new ConquestActionDecisionData(100);
        var defenders = action.destination.soldiers.Count;
        return new ConquestActionDecisionData(Entry(BASE_ATTACK_SCORE, action.allAvailableSoldiersCount - defenders + BASE_ATTACK_OFFSET), defenders - 1);
    }

    /// <summary>
    /// How desirable it is to defend a place: the more enemy battalions are next to it for each battalion that can defend it, the more.
    /// </summary>
    public static ConquestActionDecisionData BaseDefendDecisionData(ConquestAction action, WorldState worldState)
    {
        if (action.destination.owner != worldState.myTeam)
            return ConquestActionDecisionData.DontCare;
        var threat = Math.Min(worldState.GetLevelState(action.destination).adjacentEnemyCount, 3);
        return new ConquestActionDecisionData(Entry(BASE_DEFENSE_SCORE, threat - Math.Min(action.allAvailableSoldiersCount, 3) + BASE_DEFENSE_OFFSET), threat - 1);
    }

    public static ConquestActionDecisionData BaseMovementDecisionData(ConquestAction action, WorldState worldState) => BaseDefendDecisionData(action, worldState);

    public static ConquestActionDecisionData GetAttackHQActionScore(ConquestAction action, WorldState worldState)
    {
        if (worldState.GetLevelState(action.destination).enemyHqDistance >= action.minSourceEnemyHQDistance)
            return ConquestActionDecisionData.DontCare;
        return action.destination.owner == worldState.theirTeam && action.destination.HasAnySoldiers()
            ? BaseAttackDecisionData(action, worldState)
            : new ConquestActionDecisionData(50);
    }

    /// <summary>
    /// Rates an action by what its place yields. An opponent who is ahead would rather hold what he has, one who is behind would rather attack.
    /// </summary>
    public static ConquestActionDecisionData GetControlResourceActionScore(ConquestAction action, WorldState worldState)
    {
        var ahead = worldState.HasOverallResourceAdvantage();
        var (weight, decision) = action.type switch
        {
            ConquestAction.Type.Attack => (ahead ? 0.5f : 1, BaseAttackDecisionData(action, worldState)),
            ConquestAction.Type.Defend => (ahead ? 1 : 0.5f, BaseDefendDecisionData(action, worldState)),
            ConquestAction.Type.CaptureNeutral => (1, BaseMovementDecisionData(action, worldState)),
            _ => (0, ConquestActionDecisionData.DontCare),
        };
        return decision with { score = CalculateProductionScore(action.destination) * weight * decision.score };
    }

    public static ConquestActionDecisionData GetRecruitActionScore(ConquestAction action, WorldState worldState)
    {
        if (action.type != ConquestAction.Type.Recruit)
            return ConquestActionDecisionData.DontCare;
        var decision = BaseDefendDecisionData(action, worldState);
        return decision with { score = BASE_RECRUIT_SCORE - GetResourceWeight(action.destination.recruitCostType, action.destination.recruitCost) + decision.score };
    }

    private static float Entry(float[] table, int index) => table[Math.Clamp(index, 0, table.Length - 1)];
}

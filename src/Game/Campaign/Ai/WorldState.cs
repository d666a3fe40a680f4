namespace Game;

/// <summary>The campaign's map as the computer opponent sees it before each of his moves: "my" things are his, "their" things are the player's.</summary>
public sealed partial class WorldState
{
    public readonly ConquestCampaign conquest;
    public readonly int myTeam, theirTeam;
    public readonly ConquestTeamResources myResources, theirResources;
    /// <summary>By how much the opponent's income is above the player's, by <see cref="ResourceType"/>.</summary>
    public readonly int[] resourceGainAdvantage = new int[ConquestTeamResources.RESOURCES_MAX_COUNT];
    public readonly Dictionary<LevelClickable, LevelState> levelState = [];
    public readonly List<LevelState> allLevelStates = [], availableUntappedLevels = [];
    /// <summary>The places that the opponent's battalions can reach this turn.</summary>
    public readonly List<LevelClickable> reachableLevels;
    /// <summary>The place with the opponent's headquarters; null when he holds none.</summary>
    public readonly LevelState? myHqState;
    public readonly int closestEnemyHQDistance = int.MaxValue;

    public WorldState(ConquestCampaign conquest)
    {
        this.conquest = conquest;
        (myTeam, theirTeam) = (conquest.aiTeam, conquest.playerTeam);
        (myResources, theirResources) = (CampaignBase.cachedState!.resources[myTeam], CampaignBase.cachedState.resources[theirTeam]);
        for (var i = 0; i < resourceGainAdvantage.Length; i++)
            resourceGainAdvantage[i] = myResources.resourceGain[i] - theirResources.resourceGain[i];
        reachableLevels = FindReachableLevels();
        foreach (var level in conquest.levels)
        {
            var state = new LevelState(level);
            levelState.Add(level, state);
            allLevelStates.Add(state);
            if (state.HasUntappedSoldiers())
                availableUntappedLevels.Add(state);
            if (level.isHq && level.owner == myTeam)
                myHqState = state;
        }
        FindLevelDistances();
        foreach (var state in allLevelStates)
            if (state.isMine)
                closestEnemyHQDistance = Math.Min(closestEnemyHQDistance, state.enemyHqDistance);
    }

    public LevelState GetLevelState(LevelClickable level) => levelState[level];

    public bool HasOverallResourceAdvantage() =>
        Enum.GetValues<ResourceType>().Sum(type => ConquestAiHeuristics.GetResourceWeight(type, resourceGainAdvantage[(int)type])) > 0;

    private List<LevelClickable> FindReachableLevels() =>
        ConquestAi.GetReachableLevelsFrom(conquest.levels.FindAll(level => level.owner == myTeam && level.HasAnyUntappedSoldiers()));
}

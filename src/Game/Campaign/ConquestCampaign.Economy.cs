namespace Game;

/// <summary>The campaign's economy: the resources that places yield, and the battalions that are recruited with them.</summary>
public partial class ConquestCampaign
{
    public void UpdateAllResourcesAndGains()
    {
        foreach (var purse in cachedState!.resources)
            Array.Clear(purse.resourceGain);
        foreach (var level in levels.Where(level => level.owner >= 0))
            foreach (var yield in level.production)
                cachedState.resources[level.owner].resourceGain[(int)yield.type] += yield.amount;
    }

    public void RecieveResources(int team)
    {
        UpdateAllResourcesAndGains();
        var purse = cachedState!.resources[team];
        foreach (var type in Enum.GetValues<ResourceType>())
            purse.availableResources[(int)type] += purse.resourceGain[(int)type];
    }

    public bool TryRecruit(LevelClickable level)
    {
        if (!level.CanRecruit() || !TryTransaction(level.owner, level.recruitCostType, level.recruitCost))
            return false;
        level.Recruit();
        return true;
    }

    /// <summary>Counts a team's battalions. Makes no garbage, since screens call it in every frame.</summary>
    public int GetBattalionCountOfTeam(int team)
    {
        var count = 0;
        foreach (var level in levels)
            count += level.owner == team ? level.soldiers.Count : 0;
        return count;
    }

    /// <summary>
    /// The side that has won the war, or −1: the player when he holds every place, his opponent when the player holds none. The turns go on
    /// for as long as the player likes.
    /// </summary>
    public int GetWinnerOfWar()
    {
        var held = 0;
        foreach (var level in levels)
            held += level.owner == playerTeam ? 1 : 0;
        return held == levels.Count ? playerTeam : held == 0 ? aiTeam : -1;
    }

    public string GetProductionText(LevelClickable level)
    {
        var recruits = level.HasRecruitment() ? GameManager.Localized("每回合可招募：\n", "Recruits per turn:\n") + GetRecruitText(level, level.recruitsPerTurn) : "";
        var yields = level.HasAnyResourceProduction()
            ? GameManager.Localized("每回合产出：", "Production per turn:") + string.Concat(level.production.Select(yield => $"\n{yield.amount} {GetResourceName(yield.type, yield.amount)} {GetResourceSpriteTag(yield.type)}"))
            : "";
        return recruits.Length > 0 && yields.Length > 0 ? recruits + "\n\n" + yields : recruits + yields;
    }

    public static string GetRecruitText(LevelClickable level, int recruits) =>
        string.Format(GameManager.Localized("{0}<sprite index=0> 每个 {1}{2}", "{0}<sprite index=0> at {1}{2}"), recruits, level.recruitCost, GetResourceSpriteTag(level.recruitCostType));

    /// <summary>Why nobody can be recruited at a place now; empty when somebody can.</summary>
    public string GetRecruitObstacle(LevelClickable level) =>
        !level.HasEmptySoldierSlot() ? GameManager.Localized("已满员", "full")
        : !level.CanRecruit() ? GameManager.Localized("全军已满员", "army full")
        : !CanAffordTransaction(level.owner, level.recruitCostType, level.recruitCost) ? GameManager.Localized("黄金不足", "too dear") : "";

    public static string GetResourceName(ResourceType type, int amount) => type switch
    {
        ResourceType.Gold => GameManager.Localized("黄金", "Gold"),
        ResourceType.Research => GameManager.Localized("研究", "Research"),
        _ => GameManager.Localized("未知", "Unknown"),
    };

    public static string GetResourceSpriteTag(ResourceType type) => $" <sprite index={(int)type + 1}>";
}

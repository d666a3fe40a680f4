namespace Game;

/// <summary>The resources of both sides, what they pay, and what the opponent buys next.</summary>
public partial class CampaignBase
{
    public ResourceAmount[] playerTeamStartingResources = [new() { type = ResourceType.Gold, amount = 100 }, new() { type = ResourceType.Research, amount = 5 }];
    public ResourceAmount[] aiTeamStartingResources = [new() { type = ResourceType.Gold, amount = 100 }, new() { type = ResourceType.Research, amount = 5 }];
    public List<TechTree> aiTeamTechTrees = [];
    /// <summary>Technologies that the opponent has from the start.</summary>
    public string[] aiTeamAvailableTech = [];

    protected void SetDefaultResourceAmounts()
    {
        foreach (var purse in cachedState!.resources)
            purse.Clear();
        foreach (var start in playerTeamStartingResources)
            cachedState.resources[playerTeam].availableResources[(int)start.type] = start.amount;
        foreach (var start in aiTeamStartingResources)
            cachedState.resources[aiTeam].availableResources[(int)start.type] = start.amount;
    }

    public bool CanAffordTransaction(int team, ResourceType type, int amount) =>
        amount < 1 || cachedState!.resources[team].availableResources[(int)type] >= amount;

    public bool CanAffordMultiTransaction(int team, int[] resourceTransactionAmount)
    {
        for (var i = 0; i < Math.Min(resourceTransactionAmount.Length, ConquestTeamResources.RESOURCES_MAX_COUNT); i++)
            if (!CanAffordTransaction(team, (ResourceType)i, resourceTransactionAmount[i]))
                return false;
        return true;
    }

    public bool TryTransaction(int team, ResourceType type, int amount)
    {
        var amounts = new int[ConquestTeamResources.RESOURCES_MAX_COUNT];
        amounts[(int)type] = amount;
        return TryMultiTransaction(team, amounts);
    }

    /// <summary>Pays several prices. If the team cannot afford all of them, pays nothing and returns false.</summary>
    /// <param name="resourceTransactionAmount">The prices by <see cref="ResourceType"/>. The team receives prices below zero.</param>
    public bool TryMultiTransaction(int team, int[] resourceTransactionAmount)
    {
        if (!CanAffordMultiTransaction(team, resourceTransactionAmount))
            return false;
        for (var i = 0; i < Math.Min(resourceTransactionAmount.Length, ConquestTeamResources.RESOURCES_MAX_COUNT); i++)
            cachedState!.resources[team].availableResources[i] -= resourceTransactionAmount[i];
        return true;
    }

    /// <summary>Buys a technology for a team, unless the team has it already.</summary>
    /// <returns>Whether the team has the technology now.</returns>
    public virtual bool TryUnlockTechTreeEntry(int team, TechTreeEntry entry)
    {
        if (TechManager.IsEntryUnlocked(team, entry))
            return true;
        if (!TryMultiTransaction(team, entry.GetResourceTransactionAmount()))
            return false;
        TechManager.UnlockEntry(team, entry);
        return true;
    }

    /// <summary>Buys the technology that the opponent is saving for; he first chooses one if he has none. False while he cannot pay for it.</summary>
    public bool TryBuyNextAiTech()
    {
        if (aiTeamTechTrees.Count == 0)
            return false;
        var memory = cachedState!.ai;
        if (memory.GetTargetTech() is not { } target || TechManager.IsEntryUnlocked(aiTeam, target))
        {
            memory.SetTargetTech(GetNewAiTargetTech());
            if (memory.GetTargetTech() is not { } next)
                return false;
            target = next;
        }
        var bought = TryUnlockTechTreeEntry(aiTeam, target);
        Log.Info((bought ? "AI bought tech " : "AI could not buy tech ") + target.name);
        return bought;
    }

    public TechTreeEntry? GetNewAiTargetTech()
    {
        var tree = Dice.Game.Range(0, aiTeamTechTrees.Count);
        for (var tried = 1; tried < aiTeamTechTrees.Count && TechManager.IsTechTreeCompleted(aiTeam, aiTeamTechTrees[tree]); tried++)
            tree = (tree + 1) % aiTeamTechTrees.Count;
        return aiTeamTechTrees[tree].GetRandomAvailableEntry(aiTeam);
    }
}

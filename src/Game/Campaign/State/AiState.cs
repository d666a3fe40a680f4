namespace Game;

/// <summary>What the opponent remembers from turn to turn: the technology that he is saving for.</summary>
public sealed class AiState
{
    public TechTreeTarget? techTarget;

    public bool HasTargetTech() => GetTargetTech() is not null;

    /// <summary>
    /// The technology that the opponent is saving for. Null if there is none, or if the trees have changed since the campaign was saved.
    /// </summary>
    public TechTreeEntry? GetTargetTech() => techTarget is null ? null
        : CampaignBase.instance.aiTeamTechTrees.ElementAtOrDefault(techTarget.techTreeIndex) is var tree && tree
            ? tree.entries.ElementAtOrDefault(techTarget.entryIndex) : null;

    public void SetTargetTech(TechTreeEntry? entry) => techTarget = entry is null ? null : new TechTreeTarget
    {
        techTreeIndex = CampaignBase.instance.aiTeamTechTrees.IndexOf(entry.techTree),
        entryIndex = entry.techTree.entries.IndexOf(entry),
    };
}

namespace Game;

/// <summary>What one team has learned so far.</summary>
public sealed class TechStatus
{
    public HashSet<string> unlockedTechIds = [];

    /// <summary>Whether the team has a technology. An empty id stands for what needs no research.</summary>
    public bool HasTechId(string? techId) => string.IsNullOrEmpty(techId) || unlockedTechIds.Contains(techId);

    public void AddTechId(string techId) => unlockedTechIds.Add(techId);
}

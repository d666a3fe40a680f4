namespace Game;

/// <summary>What one team has learned so far.</summary>
public sealed class TechStatus
{
    public HashSet<string> unlockedTechIds = [];

    /// <summary>What needs no research is known to everyone.</summary>
    public bool HasTechId(string? techId) => string.IsNullOrEmpty(techId) || unlockedTechIds.Contains(techId);

    public void AddTechId(string techId) => unlockedTechIds.Add(techId);
}

namespace Game;

/// <summary>Technologies that build upon each other. Each tree is a template of its own, shared by everything that names it.</summary>
public sealed class TechTree : Component
{
    public const float WINDOW_PADDING = 300, WINDOW_WIDTH = 1000;

    public ResourceType defaultPriceResource = ResourceType.Research;

    [Setting]
    public List<TechTreeEntry> entries
    {
        get;
        set
        {
            field = value;
            foreach (var entry in value)
                entry.techTree = this;
        }
    } = [];

    [State] public Vector2 viewportSize;

    public bool IsAvailableForUnlock(int team, TechTreeEntry entry) =>
        !TechManager.IsEntryUnlocked(team, entry)
        && (entry.alwaysAvailable || entries.Contains(entry) && entry.parents.TrueForAll(parent => TechManager.IsEntryUnlocked(team, entries[parent])));

    /// <summary>
    /// Picks a technology at random, until it finds one that the team can buy. After each failed try it no longer considers the last entry of
    /// the list, so the last technologies of a tree are bought late. Null if all tries fail.
    /// </summary>
    public TechTreeEntry? GetRandomAvailableEntry(int team)
    {
        for (var count = entries.Count; count > 0; count--)
            if (entries[Dice.Game.Range(0, count)] is var entry && IsAvailableForUnlock(team, entry))
                return entry;
        return null;
    }

    public void UpdateViewportSize() => viewportSize = entries.Count == 0 ? new Vector2(100)
        : entries.Aggregate(Vector2.Zero, (size, entry) => Vector2.Max(size, entry.position)) + new Vector2(WINDOW_PADDING);
}

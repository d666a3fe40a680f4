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
    /// Picks at random a technology that the team could buy; null when there is none. Each failed try shortens the list from its end, so that
    /// the last technologies of a tree come late.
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

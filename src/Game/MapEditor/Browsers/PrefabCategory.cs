namespace Game;

/// <summary>Things that the palette shows together.</summary>
public sealed class PrefabCategory(string name, IEnumerable<PrefabCategoryEntry> entries)
{
    public string name { get; } = name;
    public PrefabCategoryEntry[] entries { get; set; } = [.. entries];
}

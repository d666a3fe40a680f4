namespace Game;

/// <summary>A category of the palette: its name, and the things that it offers.</summary>
public sealed class PrefabCategory(string name, IEnumerable<PrefabCategoryEntry> entries)
{
    public string name { get; } = name;
    public PrefabCategoryEntry[] entries { get; set; } = [.. entries];
}

namespace Game;

/// <summary>A thing in the palette.</summary>
/// <param name="createObject">Makes one, to be placed.</param>
/// <param name="template">What it looks like.</param>
public sealed class PrefabCategoryEntry(string name, Func<MapEditorObject> createObject, Func<SceneObject> template)
{
    /// <summary>As players read it.</summary>
    public string name { get; } = FuzzySearch.GetDisplayName(multiLangConst.GetValue(name));
    public Func<MapEditorObject> createObject { get; } = createObject;
    public Func<SceneObject> template { get; } = template;
    /// <summary>How well it fits what was searched last.</summary>
    public int orderByScore { get; set; }
    /// <summary>Its place among all things by name.</summary>
    public int orderByName { get; set; }
    public Button listItem { get; set; } = null!;
}

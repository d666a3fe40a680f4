namespace Game;

/// <summary>A thing in the palette.</summary>
/// <param name="createObject">Makes the thing, to be placed.</param>
/// <param name="template">The template that shows how the thing looks.</param>
public sealed class PrefabCategoryEntry(string name, Func<MapEditorObject> createObject, Func<SceneObject> template)
{
    /// <summary>The thing's name as players read it.</summary>
    public string name { get; } = FuzzySearch.GetDisplayName(multiLangConst.GetValue(name));
    public Func<MapEditorObject> createObject { get; } = createObject;
    public Func<SceneObject> template { get; } = template;
    /// <summary>How well the name fits the latest search; higher is better.</summary>
    public int orderByScore { get; set; }
    /// <summary>The thing's place when all things are sorted by name.</summary>
    public int orderByName { get; set; }
    public Button listItem { get; set; } = null!;
}

namespace Game;

/// <summary>An object that the author of a map can choose in the editor's palette.</summary>
/// <param name="createObject">Makes the object that will be placed.</param>
/// <param name="template">The template that shows what the object looks like.</param>
public sealed class PrefabCategoryEntry(string name, Func<MapEditorObject> createObject, Func<SceneObject> template)
{
    /// <summary>The object's name as the player reads it.</summary>
    public string name { get; } = FuzzySearch.GetDisplayName(multiLangConst.GetValue(name));
    public Func<MapEditorObject> createObject { get; } = createObject;
    public Func<SceneObject> template { get; } = template;
    /// <summary>How well the name fits the latest search; higher is better.</summary>
    public int orderByScore { get; set; }
    /// <summary>The object's place when the palette is sorted by name.</summary>
    public int orderByName { get; set; }
    public Button listItem { get; set; } = null!;
}

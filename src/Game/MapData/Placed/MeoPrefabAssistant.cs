namespace Game;

/// <summary>Says which component of a template an author can set, and how the editor shows the template.</summary>
public sealed class MeoPrefabAssistant : Component
{
    /// <summary>The component with the settings. They are kept in the map for each copy.</summary>
    public Component? serializedObject;
    /// <summary>Whether the editor works with a whole copy of the template, instead of only drawing what it looks like.</summary>
    public bool instantiatePrefab;
    /// <summary>The object that the editor shows in place of the template.</summary>
    public SceneObject? inEditorRendering;
    public Texture? previewTexture;
}

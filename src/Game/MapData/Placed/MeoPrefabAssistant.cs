namespace Game;

/// <summary>Says of a template for maps which of its components an author can set.</summary>
public sealed class MeoPrefabAssistant : Component
{
    /// <summary>Its settings are kept in the map with each copy.</summary>
    public Component? serializedObject;
    /// <summary>The editor works with a whole copy instead of a picture of it.</summary>
    public bool instantiatePrefab;
    /// <summary>Shown in the editor in place of the template.</summary>
    public SceneObject? inEditorRendering;
    public Texture? previewTexture;
}

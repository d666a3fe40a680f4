namespace Game;

/// <summary>Tells the map editor how to show a template, and which of its components has settings that the author of a map can change.</summary>
public sealed class MeoPrefabAssistant : Component
{
    /// <summary>The component whose settings the author can change. The map file stores them for each placed copy.</summary>
    public Component? serializedObject;
    /// <summary>Whether the editor places a full copy of the template, instead of only drawing what it looks like.</summary>
    public bool instantiatePrefab;
    /// <summary>The object that the editor shows in place of the template.</summary>
    public SceneObject? inEditorRendering;
    public Texture? previewTexture;
}

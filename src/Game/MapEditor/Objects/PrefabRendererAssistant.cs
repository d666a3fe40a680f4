namespace Game;

/// <summary>Gives another material to the visible copy that <see cref="PrefabRenderer"/> makes, while it is a preview.</summary>
public sealed class PrefabRendererAssistant : Component, IAllowInPrefabRenderer
{
    public Material? previewMaterial, defaultMaterial;
    public Renderer? meshRenderer;
}

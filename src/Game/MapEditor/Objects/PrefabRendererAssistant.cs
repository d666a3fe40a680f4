namespace Game;

/// <summary>Gives the picture of a thing other materials while it is a preview.</summary>
public sealed class PrefabRendererAssistant : Component, IAllowInPrefabRenderer
{
    public Material? previewMaterial, defaultMaterial;
    public Renderer? meshRenderer;
}

namespace Game;

/// <summary>A task for <see cref="AssetPreviewTextureRenderer"/>: rendering the preview picture of one thing in the palette.</summary>
public sealed class RenderPrefabPreviewTextureJob(PrefabCategoryEntry entry)
{
    /// <summary>
    /// The parts of a template that its picture needs. All others are left out, including the circles that show how far a thing reaches: they
    /// would hide it.
    /// </summary>
    private static readonly Type[] PREVIEWED_COMPONENTS = [typeof(Renderer), typeof(CubeAutoUv)];

    public bool HasPriority => entry.listItem.Object.IsActive;

    /// <summary>Makes the object that is drawn for the picture. Null when the template brings a picture of its own.</summary>
    public SceneObject? Instantiate()
    {
        var template = entry.template();
        var assistant = template.GetInChildren<MeoPrefabAssistant>(includeInactive: true);
        if (assistant && assistant.previewTexture is { } picture)
        {
            SetPreview(picture);
            return null;
        }
        return Utils.CloneSceneObject(assistant && assistant.inEditorRendering ? assistant.inEditorRendering : template, null, PREVIEWED_COMPONENTS);
    }

    public void SetPreview(Texture picture) => entry.listItem.GetInChildren<RawImage>(includeInactive: true)!.ShowPicture(picture);
}

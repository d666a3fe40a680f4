namespace Game;

/// <summary>A plain shape on a map, covered with one of the map's own materials.</summary>
public sealed class MePrimitiveObject : Component, IPropertyChangeNotify
{
    /// <summary>The material of the shape while it has none of the map's own. Those are also based on this one.</summary>
    public Material? baseMaterial;
    public MapEditorMaterial? material;
    private MapEditorMaterial? heard;

    /// <summary>Whether any shape on the map uses this material.</summary>
    public static bool IsMaterialInUse(MapEditorMaterial material) => Scenes.FindAll<MePrimitiveObject>().Exists(form => ReferenceEquals(form.material, material));

    public void OnPropertyChanged()
    {
        if (!ReferenceEquals(heard, material))
        {
            if (heard is not null)
                heard.onTextureChanged -= Dress;
            heard = material;
            if (heard is not null)
                heard.onTextureChanged += Dress;
        }
        Dress();
    }

    protected override void OnCreated() => OnPropertyChanged();

    protected override void OnDestroyed()
    {
        if (heard is not null)
            heard.onTextureChanged -= Dress;
    }

    private void Dress()
    {
        var renderer = GetInChildren<ModelRenderer>(includeInactive: true);
        if (renderer && baseMaterial is not null)
            renderer.SharedMaterials = [material?.GetMaterial(baseMaterial) ?? baseMaterial];
    }
}

namespace Game;

/// <summary>A material of a map: a texture and its normal map. The ground can be painted with it, and objects can use it.</summary>
public sealed class MapEditorMaterial
{
    private const string USUAL_NAME = "New Material";

    public string guid, name;
    /// <summary>Raised whenever a texture is set.</summary>
    public Action? onTextureChanged;
    public MaterialList? materialList;
    private TextureAsset albedoAsset, normalAsset;
    private (Material Base, Material Own)? worn;

    public MapEditorMaterial(MaterialList? list, string name = USUAL_NAME)
    {
        (materialList, this.name) = (list, multiLangConst.GetValue(name));
        guid = UniqueId.New();
    }

    public MapEditorMaterial(MaterialList? list, string name, string guid, TextureAsset albedoAsset, TextureAsset normalAsset)
    {
        (materialList, this.name, this.guid) = (list, name, guid);
        (this.albedoAsset, this.normalAsset) = (albedoAsset, normalAsset);
    }

    /// <summary>Makes the material that corresponds to a layer of a terrain.</summary>
    public MapEditorMaterial(TerrainLayer layer) : this(null, PropertyBinding.TitleCase(multiLangConst.GetValue(Path.GetFileNameWithoutExtension(layer.Texture))))
    {
        albedoAsset = AssetTable.FindTexture(Load(layer.Texture));
        normalAsset = AssetTable.FindTexture(Load(layer.NormalMap));
    }

    public MapEditorMaterial ShallowCopy() => (MapEditorMaterial)MemberwiseClone();

    public void CopyFrom(MapEditorMaterial other)
    {
        (guid, name, onTextureChanged, materialList) = (other.guid, other.name, other.onTextureChanged, other.materialList);
        (albedoAsset, normalAsset) = (other.albedoAsset, other.normalAsset);
        TextureChanged();
    }

    public TextureAsset GetAlbedoAsset() => albedoAsset;
    public TextureAsset GetNormalAsset() => normalAsset;

    public void SetAlbedoAsset(TextureAsset asset)
    {
        albedoAsset = asset;
        TextureChanged();
    }

    public void SetNormalAsset(TextureAsset asset)
    {
        normalAsset = asset;
        TextureChanged();
    }

    public Texture? GetAlbedoTexture() => albedoAsset.HasValue ? albedoAsset.texture : materialList ? materialList.missingAlbedoTexture : null;
    public Texture? GetNormalTexture() => normalAsset.texture;

    /// <summary>Makes the terrain layer that paints the ground with this material.</summary>
    public TerrainLayer GetSplatPrototype() => new()
    {
        Texture = AssetTable.FileOf((albedoAsset.HasValue ? albedoAsset : AssetTable.FindTexture(GetAlbedoTexture())).id),
        NormalMap = AssetTable.FileOf(normalAsset.id),
    };

    /// <summary>
    /// A copy of the base material with this material's textures. All callers with the same base material get the same copy, so that their objects
    /// are drawn together.
    /// </summary>
    public Material GetMaterial(Material baseMaterial)
    {
        if (worn is { } known && ReferenceEquals(known.Base, baseMaterial))
            return known.Own;
        var material = new Material(baseMaterial);
        // The texture is as large on things as on the ground, and keeps its own colours.
        material.SetKeyword("MEASURED", true);
        if (albedoAsset.HasValue)
            (material.MainTexture, material.Color) = (albedoAsset.texture, Color.White);
        if (normalAsset.HasValue)
            material.SetTexture("_BumpMap", normalAsset.texture);
        worn = (baseMaterial, material);
        return material;
    }

    public override string ToString() => $"{name} ({guid})";

    private void TextureChanged()
    {
        worn = null;
        onTextureChanged?.Invoke();
    }

    private static Texture? Load(string path) => path.Length > 0 ? Content.Load<Texture>(path) : null;
}

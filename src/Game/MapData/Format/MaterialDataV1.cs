namespace Game;

/// <summary>One of a map's own materials, as it is stored in the map file.</summary>
public sealed class MaterialDataV1
{
    public string guid = "", name = "";
    public AssetIdDataV1 albedoTexture = new(), normalTexture = new();

    public MaterialDataV1() { }

    public MaterialDataV1(MapEditorMaterial material)
    {
        (guid, name) = (material.guid, material.name);
        (albedoTexture, normalTexture) = (new(material.GetAlbedoAsset().id), new(material.GetNormalAsset().id));
    }

    public MapEditorMaterial ToMaterial(MaterialList list) =>
        new(list, name, guid, AssetTable.GetTexture(albedoTexture.ToId()), AssetTable.GetTexture(normalTexture.ToId()));
}

namespace Game;

/// <summary>Refers to an entry of the asset table.</summary>
public sealed class AssetIdDataV1
{
    public string guid = "";

    public AssetIdDataV1() { }

    public AssetIdDataV1(AssetId id) => guid = id.guid ?? "";

    public AssetId ToId() => new(guid);
}

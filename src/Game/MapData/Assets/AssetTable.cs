/*
 * Loads the asset table and its replacements on first use and answers all lookups from that single
 * instance. The typed getters go through the instance's kinds, while FileOf, TemplateOf and
 * IdOfTemplate read content paths from the raw entries. The asset table is required, so loading
 * throws without it; the replacement table is optional and its failure only logs a warning.
 */
namespace Game;

/// <summary>Turns the identifiers in map files into content.</summary>
public static partial class AssetTable
{
    public const string TABLE_RESOURCE_NAME = "MapEditor/AssetTable", REPLACEMENT_RESOURCE_NAME = "MapEditor/ReplacementTable";

    private static AssetTableImplementation? instance;

    /// <summary>
    /// If loading throws, instance stays null and the next call tries again.
    /// </summary>
    public static AssetTableImplementation GetInstance() => instance ??= new(LoadAssetTable(), LoadReplacementTable());

    /// <summary>
    /// As with the getters below, an empty or unknown identifier, or one of another kind, gives an
    /// asset whose HasValue is false, not an exception.
    /// </summary>
    public static PrefabAsset GetPrefab(AssetId id) => GetInstance().prefabs.Get(id);
    public static MaterialAsset GetMaterial(AssetId id) => GetInstance().materials.Get(id);
    public static BiomeAsset GetBiome(AssetId id) => GetInstance().biomes.Get(id);
    public static TextureAsset GetTexture(AssetId id) => GetInstance().textures.Get(id);
    public static AudioAsset GetAudioClip(AssetId id) => GetInstance().audioClips.Get(id);

    public static IEnumerable<PrefabAsset> GetAllPrefabs() => GetInstance().prefabs.All;
    public static IEnumerable<MaterialAsset> GetAllMaterials() => GetInstance().materials.All;
    public static IEnumerable<BiomeAsset> GetAllBiomes() => GetInstance().biomes.All;
    public static IEnumerable<TextureAsset> GetAllTextures() => GetInstance().textures.All;
    public static IEnumerable<AudioAsset> GetAllAudioClips() => GetInstance().audioClips.All;

    /// <summary>
    /// Searches in table order, making the textures it passes on the way. Null is answered first,
    /// because it could otherwise match an entry that has no texture.
    /// </summary>
    public static TextureAsset FindTexture(Texture? texture) => texture is null ? TextureAsset.empty : GetAllTextures().FirstOrDefault(asset => asset.texture == texture);

    /// <summary>The content path of a texture. Layers of the ground name their textures by it.</summary>
    internal static string FileOf(AssetId id) => GetInstance().FindEntry(id)?.textureFile ?? "";

    /// <summary>The content path of a thing that stands on maps.</summary>
    internal static string TemplateOf(AssetId id) => GetInstance().FindEntry(id)?.prefab ?? "";

    /// <summary>The identifier of the thing with this template; empty when the table has none.</summary>
    internal static AssetId IdOfTemplate(string prefab) => GetInstance().FindTemplate(prefab);

    private static AssetTableData LoadAssetTable()
    {
        // A missing resource and a template without AssetTableData both come out as null, and so
        // reach the one exception below.
        var table = Content.Has<Template>(TABLE_RESOURCE_NAME) ? Content.Load<Template>(TABLE_RESOURCE_NAME)?.Get<AssetTableData>() : null;
        return table ? table : throw new InvalidDataException("Unable to load asset table from resource: " + TABLE_RESOURCE_NAME);
    }

    private static ReplacementTableData LoadReplacementTable()
    {
        try
        {
            // Throwing for a missing file leads it into the same catch as one that cannot be read
            // or parsed.
            return ReplacementTableData.Read(File.ReadAllText(Content.Find(REPLACEMENT_RESOURCE_NAME + ".json") ?? throw new FileNotFoundException("it is missing")));
        }
        catch (Exception)
        {
            Log.Warning("Unable to load asset replacement table from resource: " + REPLACEMENT_RESOURCE_NAME);
            // Loading goes on with a new table in place of the one that failed, so the old
            // identifiers listed in that file are not added.
            return new();
        }
    }

    /// <summary>
    /// Drops the assets already made together with the table; the next GetInstance loads both
    /// tables again.
    /// </summary>
    [ResetsStatics]
    private static void Reset() => instance = null;
}

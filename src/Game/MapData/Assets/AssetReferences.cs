namespace Game;

/// <summary>An object template that can be placed in a map.</summary>
/// <param name="path">The template's place in the content tree and in the editor's palette.</param>
/// <param name="mass">Mass, in kilograms, of a thing that heavy vehicles can tear loose; 0 for a thing that cannot be torn loose.</param>
/// <param name="isFlattened">Whether a thing that is torn loose goes down where it stands, instead of being pushed along.</param>
public readonly record struct PrefabAsset(AssetId id, string? path, SceneObject? sceneObject, float mass = 0, bool isFlattened = false)
{
    /// <summary>The tag of templates whose copies must not be merged.</summary>
    private const string NEVER_BAKED = "Ingame Editor Dont Bake";

    public static readonly PrefabAsset empty;

    /// <summary>Whether the meshes of the template's copies may be merged.</summary>
    public bool canBakeMesh { get; } = sceneObject && CanBakeMeshOfPrefab(sceneObject);

    public bool HasValue => this != empty;

    public bool Equals(PrefabAsset other) => id == other.id && path == other.path && sceneObject == other.sceneObject;
    public override int GetHashCode() => HashCode.Combine(id, path, sceneObject);

    /// <summary>
    /// Whether the meshes of a template's copies may be merged. Those with coarser forms for the distance may not, because they are better
    /// drawn one by one.
    /// </summary>
    public static bool CanBakeMeshOfPrefab(SceneObject template) =>
        !template.GetAllInChildren<ModelRenderer>(includeInactive: true).Exists(renderer => renderer.HasCoarserForms) && template.Tag != NEVER_BAKED;
}

public readonly record struct MaterialAsset(AssetId id, string? path, Material? material)
{
    public static readonly MaterialAsset empty;
    public bool HasValue => this != empty;
}

public readonly record struct BiomeAsset(AssetId id, string? path, TerrainBiomeData? biome)
{
    public static readonly BiomeAsset empty;
    public bool HasValue => this != empty;
    public bool Equals(BiomeAsset other) => id == other.id && path == other.path && biome == other.biome;
    public override int GetHashCode() => HashCode.Combine(id, path, biome);
}

public readonly record struct TextureAsset(AssetId id, string? path, Texture? texture)
{
    public static readonly TextureAsset empty;
    public bool HasValue => this != empty;
}

public readonly record struct AudioAsset(AssetId id, string? path, AudioClip? audioClip)
{
    public static readonly AudioAsset empty;
    public bool HasValue => this != empty;
}

namespace Game;

/// <summary>All content that a map can use, in the order of the editor's browser. Files are read when somebody asks for the thing.</summary>
public sealed class AssetTableData : Component
{
    public string comment = "";
    public Entry[] entries = [];

    /// <summary>An entry of the table. Exactly one of its five paths is given.</summary>
    public sealed class Entry
    {
        public string path = "", guid = "";
        /// <summary>Content paths, one for each kind of thing.</summary>
        public string prefab = "", materialFile = "", biomeFile = "", textureFile = "", sound = "";

        /// <summary>Mass, in kilograms, of a thing that heavy vehicles can tear loose; 0 for a thing that cannot be torn loose.</summary>
        public float mass;
        /// <summary>Whether a thing that is torn loose goes down where it stands, instead of being pushed along.</summary>
        public bool isFlattened;

        public SceneObject? sceneObject => prefab.Length > 0 ? Content.Load<Template>(prefab)?.Root : null;
        public Material? material => materialFile.Length > 0 ? Content.Load<Material>(materialFile) : null;
        public TerrainBiomeData? biome => biomeFile.Length > 0 ? Content.Load<Template>(biomeFile)?.Get<TerrainBiomeData>() : null;
        public Texture? texture => textureFile.Length > 0 ? Content.Load<Texture>(textureFile) : null;
        public AudioClip? audioClip => sound.Length > 0 ? Content.Load<AudioClip>(sound) : null;
    }
}

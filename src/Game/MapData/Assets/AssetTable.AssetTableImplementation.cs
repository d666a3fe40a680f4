/*
 * Indexes the asset table by identifier and makes typed assets from its entries. The constructor
 * files each entry under its own identifier, then under the old ones that replacements name, and
 * passes the same dictionary to all five kinds. A Kind picks its entries with a predicate, makes
 * an asset on the first request and keeps it. FindTemplate, Templates and FindEntry read the raw
 * entries instead.
 */
namespace Game;

public static partial class AssetTable
{
    /// <summary>The asset table, sorted by kind. Entries can also be found by their old identifiers.</summary>
    public sealed class AssetTableImplementation
    {
        /// <summary>
        /// Keeps the order of insertion, on which the order of Kind.All and the first match in
        /// FindTemplate depend.
        /// </summary>
        private readonly OrderedDictionary<AssetId, AssetTableData.Entry> entries = [];
        internal readonly Kind<PrefabAsset> prefabs;
        internal readonly Kind<MaterialAsset> materials;
        internal readonly Kind<BiomeAsset> biomes;
        internal readonly Kind<TextureAsset> textures;
        internal readonly Kind<AudioAsset> audioClips;

        internal AssetTableImplementation(AssetTableData table, ReplacementTableData replacements)
        {
            foreach (var entry in table.entries)
                entries.Add(new(entry.guid), entry);
            // Runs after the table's own entries are in, since the new identifier must be found
            // first; a replacement that leads nowhere is skipped. Add throws if an old identifier
            // is already present.
            foreach (var replacement in replacements.entries)
                if (entries.TryGetValue(new(replacement.@new), out var entry))
                    entries.Add(new(replacement.old), entry);
            prefabs = new(entries, entry => entry.prefab.Length > 0, (id, entry) => new(id, entry.path, entry.sceneObject, entry.mass, entry.isFlattened));
            materials = new(entries, entry => entry.materialFile.Length > 0, (id, entry) => new(id, entry.path, entry.material));
            biomes = new(entries, entry => entry.biomeFile.Length > 0, (id, entry) => new(id, entry.path, entry.biome));
            textures = new(entries, entry => entry.textureFile.Length > 0, (id, entry) => new(id, entry.path, entry.texture));
            audioClips = new(entries, entry => entry.sound.Length > 0, (id, entry) => new(id, entry.path, entry.audioClip));
        }

        /// <summary>
        /// Searches from the start, so a current identifier is found before an old one for the same
        /// entry.
        /// </summary>
        internal AssetId FindTemplate(string prefab) => entries.FirstOrDefault(entry => entry.Value.prefab == prefab).Key;

        /// <summary>Content paths of all templates that can be placed on a map.</summary>
        internal IEnumerable<string> Templates => entries.Values.Select(entry => entry.prefab).Where(path => path.Length > 0);

        internal AssetTableData.Entry? FindEntry(AssetId id) => id.guid is not null && entries.TryGetValue(id, out var entry) ? entry : null;
    }

    /// <summary>All assets of one kind, in the order of the table. Each is made when it is first asked for.</summary>
    internal sealed class Kind<T>(OrderedDictionary<AssetId, AssetTableData.Entry> entries, Predicate<AssetTableData.Entry> has, Func<AssetId, AssetTableData.Entry, T> make) where T : struct
    {
        private readonly Dictionary<AssetId, T> made = [];

        /// <summary>
        /// Evaluated anew at each enumeration, but Get returns assets already made. It changes only
        /// made, so the walk over entries stays valid.
        /// </summary>
        public IEnumerable<T> All => entries.Where(entry => has(entry.Value)).Select(entry => Get(entry.Key));

        public T Get(AssetId id)
        {
            if (id.guid is null)
                return default;
            if (made.TryGetValue(id, out var known))
                return known;
            // The asset carries the identifier that was asked for, even an old one. An unknown
            // identifier, or one of another kind, gives default and is not remembered.
            return entries.TryGetValue(id, out var entry) && has(entry) ? made[id] = make(id, entry) : default;
        }
    }
}

/*
 * Keeps a separate array of named entries for each type of value and looks them up on request. The
 * public methods for a type only choose its array; the work is done by the generic helpers
 * GetValueById, GetValueArrayById and Contains, which all search through Find. Names therefore
 * need to be unique only within one array: an int and a sprite may share a name. Weapons are the
 * one kind that needs preparation, which happens in OnCreated.
 */
namespace Game;

/// <summary>
/// Passes values and objects from a pack to its scripts, by name. Names that end in 0, 1, 2 … or in 1, 2, 3 … can be read as one list.
/// </summary>
public sealed class DataContainer : Component
{
    /// <summary>
    /// Upper bound, exclusive, for the number at the end of a name in a row. A row that starts at 0
    /// can hold 1024 values, one that starts at 1 can hold 1023.
    /// </summary>
    private const int LONGEST_ROW = 1024;

    public BoolEntry[] bools = [];
    public IntEntry[] ints = [];
    public FloatEntry[] floats = [];
    public StringEntry[] strings = [];
    public VectorEntry[] vectors = [];
    public RotationEntry[] rotations = [];
    public TextureEntry[] textures = [];
    public SpriteEntry[] sprites = [];
    public AudioClipEntry[] audioClips = [];
    public MaterialEntry[] materials = [];
    public GameObjectEntry[] gameObjects = [];
    public ActorSkinEntry[] skins = [];
    public WeaponEntryEntry[] weaponEntries = [];

    /// <summary>
    /// Each class fixes T for one array. The compiler infers T from it, so GetValueById(id, bools)
    /// returns a bool without a cast. A new type of value needs a class, an array and its three
    /// methods.
    /// </summary>
    public sealed class BoolEntry : DataEntry<bool>;
    public sealed class IntEntry : DataEntry<int>;
    public sealed class FloatEntry : DataEntry<float>;
    public sealed class StringEntry : DataEntry<string>;
    public sealed class VectorEntry : DataEntry<Vector3>;
    public sealed class RotationEntry : DataEntry<Quaternion>;
    public sealed class TextureEntry : DataEntry<Texture>;
    public sealed class SpriteEntry : DataEntry<Sprite>;
    public sealed class AudioClipEntry : DataEntry<AudioClip>;
    public sealed class MaterialEntry : DataEntry<Material>;
    public sealed class GameObjectEntry : DataEntry<SceneObject>;
    public sealed class ActorSkinEntry : DataEntry<ActorSkin>;
    public sealed class WeaponEntryEntry : DataEntry<WeaponManager.WeaponEntry>;

    /// <summary>Sets up the weapons that only scripts give to soldiers.</summary>
    protected override void OnCreated()
    {
        // Null stands for the mod, so these weapons get no entry in weaponEntrySourceMod, and
        // missing tags or third person parts are not reported. Entries without a value are passed
        // over.
        foreach (var entry in weaponEntries)
            if (entry.value is { } weapon)
                ModManager.PreprocessWeaponEntryPrefab(weapon, null);
    }

    public bool GetBool(string id) => GetValueById(id, bools);
    public bool[] GetBoolArray(string baseId) => GetValueArrayById(baseId, bools);
    public bool HasBool(string id) => Contains(id, bools);

    public int GetInt(string id) => GetValueById(id, ints);
    public int[] GetIntArray(string baseId) => GetValueArrayById(baseId, ints);
    public bool HasInt(string id) => Contains(id, ints);

    public float GetFloat(string id) => GetValueById(id, floats);
    public float[] GetFloatArray(string baseId) => GetValueArrayById(baseId, floats);
    public bool HasFloat(string id) => Contains(id, floats);

    public string? GetString(string id) => GetValueById(id, strings);
    public string[] GetStringArray(string baseId) => GetValueArrayById(baseId, strings);
    public bool HasString(string id) => Contains(id, strings);

    public Vector3 GetVector(string id) => GetValueById(id, vectors);
    public Vector3[] GetVectorArray(string baseId) => GetValueArrayById(baseId, vectors);
    public bool HasVector(string id) => Contains(id, vectors);

    public Quaternion GetRotation(string id) => GetValueById(id, rotations);
    public Quaternion[] GetRotationArray(string baseId) => GetValueArrayById(baseId, rotations);
    public bool HasRotation(string id) => Contains(id, rotations);

    public Texture? GetTexture(string id) => GetValueById(id, textures);
    public Texture[] GetTextureArray(string baseId) => GetValueArrayById(baseId, textures);
    public bool HasTexture(string id) => Contains(id, textures);

    public Sprite? GetSprite(string id) => GetValueById(id, sprites);
    public Sprite[] GetSpriteArray(string baseId) => GetValueArrayById(baseId, sprites);
    public bool HasSprite(string id) => Contains(id, sprites);

    public AudioClip? GetAudioClip(string id) => GetValueById(id, audioClips);
    public AudioClip[] GetAudioClipArray(string baseId) => GetValueArrayById(baseId, audioClips);
    public bool HasAudioClip(string id) => Contains(id, audioClips);

    public Material? GetMaterial(string id) => GetValueById(id, materials);
    public Material[] GetMaterialArray(string baseId) => GetValueArrayById(baseId, materials);
    public bool HasMaterial(string id) => Contains(id, materials);

    public SceneObject? GetGameObject(string id) => GetValueById(id, gameObjects);
    public SceneObject[] GetGameObjectArray(string baseId) => GetValueArrayById(baseId, gameObjects);
    public bool HasObject(string id) => Contains(id, gameObjects);

    public ActorSkin? GetActorSkin(string id) => GetValueById(id, skins);
    public ActorSkin[] GetActorSkinArray(string baseId) => GetValueArrayById(baseId, skins);
    public bool HasActorSkin(string id) => Contains(id, skins);

    public WeaponManager.WeaponEntry? GetWeaponEntry(string id) => GetValueById(id, weaponEntries);
    public WeaponManager.WeaponEntry[] GetWeaponEntryArray(string baseId) => GetValueArrayById(baseId, weaponEntries);
    public bool HasWeaponEntry(string id) => Contains(id, weaponEntries);

    /// <summary>
    /// Returns the value of the first entry with that name. An entry that exists but holds null is
    /// returned as it is, without a complaint; only a missing name is reported.
    /// </summary>
    private static T? GetValueById<T>(string id, DataEntry<T>[] entries)
    {
        if (Find(id, entries) is { } found)
            return found.value;
        // The caller then gets the default of the type: false, 0 or null, for example. Scripts
        // that treat a value as optional can ask the matching Has method first, which reports
        // nothing.
        TolvanscriptManager.engine.Complain($"Could not get value with id {id}, no such value exists.");
        return default;
    }

    /// <summary>
    /// Collects values in the order of their numbers, not of the array, and stops at the first
    /// number that is missing. With spawn1, spawn2 and spawn4, the base name "spawn" gives two
    /// values. If neither 0 nor 1 exists the result is empty, and nothing is reported.
    /// </summary>
    private static T[] GetValueArrayById<T>(string baseId, DataEntry<T>[] entries)
    {
        var row = new List<T>();
        // Counting starts at 0 only if that name exists. With gun0, gun1 and gun2 the row has
        // three values; without gun0 it starts at gun1 and has two.
        for (var i = Contains(baseId + "0", entries) ? 0 : 1; i < LONGEST_ROW && Find(baseId + i, entries) is { } found; i++)
            row.Add(found.value);
        return [.. row];
    }

    /// <summary>
    /// Tells whether the name exists, not whether its value is set: an entry that holds null counts
    /// too.
    /// </summary>
    private static bool Contains<T>(string id, DataEntry<T>[] entries) => Find(id, entries) is not null;

    /// <summary>
    /// Searches from the front, so the first of several entries with the same name wins. Case is
    /// ignored by Matches, so "Speed" and "speed" are duplicates.
    /// </summary>
    private static DataEntry<T>? Find<T>(string id, DataEntry<T>[] entries) => Array.Find(entries, entry => entry.Matches(id));
}

/*
 * Lets scripts read the typed values of a DataContainer. Nearly every kind of value follows the
 * same pattern: one getter for a single value, one for the numbered list and one Has method that
 * asks whether the id is there. Each call goes straight to the container with the id unchanged,
 * and nothing is stored or converted here, so the container alone decides how an id is looked up
 * and what an unknown one gives.
 */
namespace Game;

/// <summary>
/// Values that a pack hands to its scripts by name. Numbered ones such as "wave1", "wave2" … are a list, too: GetIntArray("wave") returns
/// it. Numbers begin at 0 or 1.
/// </summary>
[Proxy("DataContainer")]
public static class DataContainerProxy
{
    /// <summary>
    /// Most members have the same name as the container's own method. The calls still reach the
    /// container, because C# prefers an instance method to an extension. If that method were
    /// renamed or removed there, the call would bind to the member here and recurse without end.
    /// </summary>
    extension(DataContainer self)
    {
        // A plain bool has no room for "missing", so a script that must know asks HasBool first.
        // The same goes for numbers, vectors and rotations.
        public bool GetBool(string id) => self.GetBool(id);
        public bool[] GetBoolArray(string id) => self.GetBoolArray(id);
        public bool HasBool(string id) => self.HasBool(id);
        public int GetInt(string id) => self.GetInt(id);
        public int[] GetIntArray(string id) => self.GetIntArray(id);
        public bool HasInt(string id) => self.HasInt(id);
        public float GetFloat(string id) => self.GetFloat(id);
        public float[] GetFloatArray(string id) => self.GetFloatArray(id);
        public bool HasFloat(string id) => self.HasFloat(id);
        // Single strings and assets may be null, which a script sees as nil, while the array
        // getters are declared to return a list.
        public string? GetString(string id) => self.GetString(id);
        public string[] GetStringArray(string id) => self.GetStringArray(id);
        public bool HasString(string id) => self.HasString(id);
        public Vector3 GetVector(string id) => self.GetVector(id);
        public Vector3[] GetVectorArray(string id) => self.GetVectorArray(id);
        public bool HasVector(string id) => self.HasVector(id);
        public Quaternion GetRotation(string id) => self.GetRotation(id);
        public Quaternion[] GetRotationArray(string id) => self.GetRotationArray(id);
        public bool HasRotation(string id) => self.HasRotation(id);
        public Texture? GetTexture(string id) => self.GetTexture(id);
        public Texture[] GetTextureArray(string id) => self.GetTextureArray(id);
        public bool HasTexture(string id) => self.HasTexture(id);
        public Sprite? GetSprite(string id) => self.GetSprite(id);
        public Sprite[] GetSpriteArray(string id) => self.GetSpriteArray(id);
        public bool HasSprite(string id) => self.HasSprite(id);
        public AudioClip? GetAudioClip(string id) => self.GetAudioClip(id);
        public AudioClip[] GetAudioClipArray(string id) => self.GetAudioClipArray(id);
        public bool HasAudioClip(string id) => self.HasAudioClip(id);
        public Material? GetMaterial(string id) => self.GetMaterial(id);
        public Material[] GetMaterialArray(string id) => self.GetMaterialArray(id);
        public bool HasMaterial(string id) => self.HasMaterial(id);
        // Scripts say SceneObject where the container says GameObject; the matching test is
        // HasObject.
        public SceneObject? GetSceneObject(string id) => self.GetGameObject(id);
        public SceneObject[] GetSceneObjectArray(string id) => self.GetGameObjectArray(id);
        public bool HasObject(string id) => self.HasObject(id);
        public ActorSkin? GetActorSkin(string id) => self.GetActorSkin(id);
        public ActorSkin[] GetActorSkinArray(string id) => self.GetActorSkinArray(id);
        public bool HasActorSkin(string id) => self.HasActorSkin(id);
        public WeaponManager.WeaponEntry? GetWeaponEntry(string id) => self.GetWeaponEntry(id);
        public WeaponManager.WeaponEntry[] GetWeaponEntryArray(string id) => self.GetWeaponEntryArray(id);
        public bool HasWeaponEntry(string id) => self.HasWeaponEntry(id);
    }
}

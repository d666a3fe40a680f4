namespace Game;

/// <summary>The weapons that a content pack brings.</summary>
public sealed class WeaponContentMod : Component
{
    public List<WeaponManager.WeaponEntry> weaponEntries = [];
}

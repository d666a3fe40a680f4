namespace Game;

/// <summary>Lists the weapons that a content pack adds to the game.</summary>
public sealed class WeaponContentMod : ContentMod
{
    public List<WeaponManager.WeaponEntry> weaponEntries = [];
}

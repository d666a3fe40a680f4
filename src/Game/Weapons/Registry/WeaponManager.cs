namespace Game;

/// <summary>The registry of all weapons in the game, and of those that bots may carry.</summary>
public sealed partial class WeaponManager : Component
{
    private const string SECRET_WEAPON_KEY = "dtgzaza vfbmtg", SECRET_HALLOWEEN_WEAPON_KEY = "onzyp citsez";

    public static WeaponManager instance = null!;

    /// <summary>The game's own weapons, in the order of the menus. Some of them are looked up by their index.</summary>
    public WeaponEntry[] weapons = [];
    public WeaponEntry? secretWeapon, secretMemeWeapon, secretHalloweenWeapon;
    /// <summary>The badge of each <see cref="WeaponEntry.WeaponLevel"/>.</summary>
    public Sprite[] wpLevelSprites = [];
    /// <summary>All weapons: the game's own, then secret ones that the player has found and those of content packs.</summary>
    [State] public List<WeaponEntry> allWeapons = [];

    public enum WeaponSlot { Primary, Secondary, Gear, LargeGear }

    protected override void OnCreated()
    {
        instance = this;
        foreach (var entry in weapons)
            if (entry.tags.Length == 0)
                AssignAutomaticTag(entry);
        ClearContentModWeapons();
        CalculateWeaponNameHashes();
    }

    public static void ClearContentModWeapons()
    {
        instance.allWeapons = [.. instance.weapons];
        if (Preferences.Has(SECRET_WEAPON_KEY))
            UnlockSecretWeapon();
        if (Preferences.Has(SECRET_HALLOWEEN_WEAPON_KEY))
            UnlockSecretHalloweenWeapon();
    }

    /// <summary>Works out a number for each weapon's name. The player's settings store these numbers, so they must never change.</summary>
    public void CalculateWeaponNameHashes()
    {
        foreach (var entry in allWeapons)
            if (entry.nameHash == -1)
                entry.nameHash = Maths.HashOf(entry.name);
    }

    public static void UnlockSecretWeapon() =>
        Unlock(SECRET_WEAPON_KEY, GameManager.IsConnectedToSteam() ? instance.secretWeapon : instance.secretMemeWeapon);

    public static void UnlockSecretHalloweenWeapon() => Unlock(SECRET_HALLOWEEN_WEAPON_KEY, instance.secretHalloweenWeapon);

    public static List<WeaponEntry> GetWeaponEntriesOfSlot(WeaponSlot slot) => instance.allWeapons.FindAll(entry => entry.slot == slot);

    /// <summary>Finds a weapon by its name; null when there is none. Capital and small letters are the same here.</summary>
    /// <param name="prioritizedMod">Whose weapon to take if several have the name; null for the game's own.</param>
    public static WeaponEntry? GetWeaponEntryByName(string name, ModInformation? prioritizedMod = null)
    {
        WeaponEntry? found = null;
        foreach (var entry in instance.allWeapons)
        {
            if (!entry.name.Equals(name, StringComparison.OrdinalIgnoreCase))
                continue;
            found = entry;
            if (ModManager.GetWeaponEntrySourceMod(entry) == prioritizedMod)
                break;
        }
        return found;
    }

    private static void Unlock(string key, WeaponEntry? entry)
    {
        if (!Preferences.Has(key))
        {
            Preferences.Set(key, 1);
            Preferences.Save();
        }
        if (entry is not null && !instance.allWeapons.Contains(entry))
            AddFoundWeapon(entry);
    }

    /// <summary>Puts a weapon that the player has found into his lists, so that he can choose it at once.</summary>
    public static void AddFoundWeapon(WeaponEntry entry)
    {
        instance.allWeapons.Add(entry);
        instance.CalculateWeaponNameHashes();
    }

    [ResetsStatics]
    private static void Reset() => instance = null!;
}

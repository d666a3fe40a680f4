namespace Game;

/// <summary>The registry of all weapons that there are, and of those that bots may carry.</summary>
public sealed partial class WeaponManager : Component
{
    public static WeaponManager instance = null!;

    /// <summary>The game's own entries in the order of the menus; some are addressed by their place.</summary>
    public WeaponEntry[] weapons = [];
    /// <summary>The own entries, then unlocked ones and those of content packs.</summary>
    public List<WeaponEntry> allWeapons = [];

    public enum WeaponSlot { Primary, Secondary, Gear, LargeGear }

    protected override void OnCreated()
    {
        instance = this;
        ClearContentModWeapons();
    }

    public static void ClearContentModWeapons() => instance.allWeapons = [.. instance.weapons];

    public static void UnlockSecretWeapon() { }
    public static void UnlockSecretHalloweenWeapon() { }

    /// <summary>Works out anew what bots may carry.</summary>
    public void SetupAiWeaponEntries(List<WeaponEntry> entries) { }

    public static WeaponEntry? GetAiWeaponPrimary(AiActorController.LoadoutPickStrategy strategy, int team) => null;
    public static WeaponEntry? GetAiWeaponSecondary(AiActorController.LoadoutPickStrategy strategy, int team) => null;
    public static WeaponEntry? GetAiWeaponAllGear(AiActorController.LoadoutPickStrategy strategy, int team) => null;
    public static WeaponEntry? GetAiWeaponSmallGear(AiActorController.LoadoutPickStrategy strategy, int team) => null;
    public static WeaponEntry? GetAiWeaponLargeGear(AiActorController.LoadoutPickStrategy strategy, int team) => null;

    public static List<WeaponEntry> GetWeaponEntriesOfSlot(WeaponSlot slot) => instance.allWeapons.FindAll(entry => entry.slot == slot);
    public static WeaponEntry? GetWeaponEntryByName(string name) => instance.allWeapons.Find(entry => entry.name == name);

    [ResetsStatics]
    private static void Reset() => instance = null!;
}

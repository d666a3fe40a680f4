using static Game.LoadoutRules;
using static Game.WeaponManager;

namespace Game;

/// <summary>Handles the player's five slots for weapons: what lies in them, and how that is kept from one match to the next.</summary>
public sealed partial class LoadoutUi
{
    private const int EMPTY = -1;

    public Button? primaryButton, secondaryButton, gear1Button, gear2Button, gear3Button, largeGear2Button;

    /// <summary>What the player carries in his next life.</summary>
    public LoadoutSet loadout { get => RunForever.ins.ChoseWeapons; set => RunForever.ins.ChoseWeapons = value; }

    /// <summary>Stores the default weapons for all slots for which the player has not chosen yet.</summary>
    private static void StoreDefaults()
    {
        foreach (var entry in WeaponManager.instance.allWeapons)
            if (entry.isDeafaultWp && !Preferences.Has(GetSlotName(entry.deafaultWpSlot)))
                SaveDefaultSlotEntry(entry.deafaultWpSlot, entry);
    }

    /// <summary>
    /// Reads the loadout from the settings. A player who has chosen nothing gets a main weapon, a second weapon, grenades, an ammunition
    /// bag and bandages.
    /// </summary>
    public void LoadInitialLoadout()
    {
        hasKit = false;
        loadout = new LoadoutSet
        {
            primary = LoadSlotEntry(WeaponSlot.Primary, GetSlotName(SLOT_PRIMARY)),
            secondary = LoadSlotEntry(WeaponSlot.Secondary, GetSlotName(SLOT_SECONDARY)),
            gear1 = LoadGear(SLOT_GEAR_1, WeaponEntry.LoadoutType.Normal),
            gear2 = LoadGear(SLOT_GEAR_2, WeaponEntry.LoadoutType.ResupplyAmmo),
            gear3 = LoadGear(SLOT_GEAR_3, WeaponEntry.LoadoutType.ResupplyHealth),
        };
    }

    /// <summary>The stored weapon, if the player's class may still carry it, else the first that it may.</summary>
    public WeaponEntry? LoadSlotEntry(WeaponSlot slot, string keyName)
    {
        var isStored = Preferences.Has(keyName);
        var hash = Preferences.Get(keyName, EMPTY);
        if (isStored && hash == EMPTY)
            return null;
        WeaponEntry? first = null;
        foreach (var entry in Candidates(slot, SoldierClass))
        {
            if (entry.slot != slot && !(slot == WeaponSlot.LargeGear && entry.slot == WeaponSlot.Gear) || !IsAvailable(entry))
                continue;
            if (!isStored || entry.nameHash == hash)
                return entry;
            first ??= entry;
        }
        return first;
    }

    private WeaponEntry? LoadGear(int slot, WeaponEntry.LoadoutType usual)
    {
        if (Preferences.Has(GetSlotName(slot)))
            return LoadSlotEntry(slot == SLOT_GEAR_2 ? WeaponSlot.LargeGear : WeaponSlot.Gear, GetSlotName(slot));
        return UsualGear(usual);
    }

    private static WeaponEntry? UsualGear(WeaponEntry.LoadoutType type) =>
        Candidates(WeaponSlot.Gear, SoldierClass).Find(entry => entry.slot == WeaponSlot.Gear && entry.type == type && IsAvailable(entry));

    public static void SaveDefaultSlotEntry(int slot, WeaponEntry? entry)
    {
        Preferences.Set(GetSlotName(slot), entry?.nameHash ?? EMPTY);
        if (slot == SLOT_GEAR_2 && IsLarge(entry))
            Preferences.Set(GetSlotName(SLOT_GEAR_3), EMPTY);
        Preferences.Save();
    }

    public static string GetSlotName(int slot) => slot switch
    {
        SLOT_PRIMARY => "primary",
        SLOT_SECONDARY => "secondary",
        SLOT_GEAR_1 => "gear1",
        SLOT_GEAR_2 => "gear2",
        _ => "gear3",
    };

    /// <summary>Reads the loadout from the settings and shows it.</summary>
    public void SetGameUI()
    {
        LoadInitialLoadout();
        UpdateLoadout();
    }

    public void FlashWeaopon() => SetGameUI();

    public void UpdateLoadout()
    {
        UpdateLoadoutButton(primaryButton, loadout.primary);
        UpdateLoadoutButton(secondaryButton, loadout.secondary);
        UpdateLoadoutButton(gear1Button, loadout.gear1);
        ShowClassKit();
        var isLarge = IsLarge(loadout.gear2);
        gear2Button!.Object.SetActive(!isLarge);
        gear3Button!.Object.SetActive(!isLarge);
        largeGear2Button!.Object.SetActive(isLarge);
        UpdateLoadoutButton(isLarge ? largeGear2Button : gear2Button, loadout.gear2);
        if (!isLarge)
            UpdateLoadoutButton(gear3Button, loadout.gear3);
    }

    public void UpdateLoadoutButton(Button? button, WeaponEntry? entry) => button!.Get<WeaponInfo>()!.Show(entry);

    private (Button Button, int Slot)[] SlotButtons =>
    [
        (primaryButton!, SLOT_PRIMARY), (secondaryButton!, SLOT_SECONDARY), (gear1Button!, SLOT_GEAR_1),
        (gear2Button!, SLOT_GEAR_2), (gear3Button!, SLOT_GEAR_3), (largeGear2Button!, SLOT_GEAR_2),
    ];

    private void WireSlots()
    {
        foreach (var (button, slot) in SlotButtons)
            button.Clicked += () => OpenWeaponSelector(slot);
    }

    private void MarkTargetSlot()
    {
        foreach (var (button, slot) in SlotButtons)
            button.Transform.Find("Frame")!.Object.SetActive(slot == targetSlot);
    }
}

namespace Game;

/// <summary>
/// All weapons that the player carries, in the order of their keys, with the one in his hands marked. It follows what he really has, from
/// his loadout, a box or a fallen comrade, and closes while he sits where his own weapons are of no use.
/// </summary>
public sealed class InGameWeaponBagUI : Component
{
    public static InGameWeaponBagUI? ins;
    public static InGameWeaponBagUI? instance => ins;

    public InGameWeaponUIItem? primaryItem, secondaryItem, largeGearItem, gear1Item, gear2Item, gear3Item;
    /// <summary>How many pieces of gear are shown so far.</summary>
    [State] public int gearNumber;
    [State] public int InputFixedSlot = -1;
    [State] public int inputSlot;
    private InGameWeaponUIItem[] items = [];
    private readonly Weapon?[] known = new Weapon?[5];
    private bool isOpen;

    /// <summary>The slot of the weapon in the player's hands. Setting it makes him take that weapon.</summary>
    public int InputSlot
    {
        get => inputSlot;
        set
        {
            if (IngameUi.Player is { IsAlive: true } player && player.activeWeaponSlot != value)
                player.SwitchWeapon(value);
            inputSlot = value;
        }
    }

    protected override void OnCreated()
    {
        ins = this;
        Widgets.Fill(this);
        items = [primaryItem!, secondaryItem!, largeGearItem!, gear1Item!, gear2Item!, gear3Item!];
        foreach (var item in items[2..])
            item.SetActive(false);
        CloseSlot();
    }

    protected override void OnDestroyed()
    {
        if (ins == this)
            ins = null;
    }

    protected override void OnFrame()
    {
        if (IngameUi.Player is not { IsAlive: true, dead: false } player)
            return;
        if (player.seat && !player.seat.CanUsePersonalWeapons())
        {
            if (isOpen)
                CloseSlot();
        }
        else if (!player.weapons.AsSpan().SequenceEqual(known))
        {
            TrySetWeapons(player.weapons);
        }
    }

    public void TrySetWeapons(Weapon?[] weapons)
    {
        CloseSlot();
        isOpen = true;
        gearNumber = 0;
        weapons.CopyTo(known, 0);
        for (var i = 0; i < weapons.Length; i++)
            if (weapons[i] is { IsAlive: true } weapon)
                SetWeapon(weapon, i);
        if (IngameUi.Player is { IsAlive: true, activeWeapon.IsAlive: true } player)
            Select(player.activeWeapon.slot);
        if (IngameUi.instance)
            IngameUi.instance.ShowBagAmmo();
    }

    public void SetWeapon(Weapon weapon, int i)
    {
        if (weapon.weaponEntry is not { } entry)
            return;
        var item = items[RowOf(entry, i, ref gearNumber)];
        item.Object.SetActive(true);
        item.Transform.SiblingIndex = item.Transform.Parent!.Children.Count - 1;      // below the weapons with lower keys
        item.InitWeaponData(entry, i, weapon);
    }

    /// <summary>
    /// Where a weapon is shown: 0 for the one in the primary slot and 1 for the one in the secondary slot. Of those in the slots for gear,
    /// large gear is shown at 2 and everything else at 3 to 5.
    /// </summary>
    /// <param name="gear">How many weapons have gone to 3 to 5 so far.</param>
    internal static int RowOf(WeaponManager.WeaponEntry entry, int slot, ref int gear) => slot switch
    {
        LoadoutRules.SLOT_PRIMARY => 0,
        LoadoutRules.SLOT_SECONDARY => 1,
        _ => entry.slot == WeaponManager.WeaponSlot.LargeGear ? 2 : 3 + gear++,
    };

    /// <summary>Marks the weapon of a slot as the one in the player's hands.</summary>
    public void Select(int slot)
    {
        inputSlot = slot;
        foreach (var item in items)
            item.SetActive(item.IsThisWeapon(slot));
    }

    public void OnChange(int slot) => InputSlot = slot;
    public void OnChangeFixed(int slot) { }

    public void CloseSlot()
    {
        isOpen = false;
        Array.Clear(known);
        foreach (var item in items)
            item.Object.SetActive(false);
    }

    public void selectSlotOpen()
    {
        if (IngameUi.Player)
            TrySetWeapons(IngameUi.Player.weapons);
    }

    public void selectSlotClose()
    {
        foreach (var item in items)
            item.SetActive(false);
    }
}

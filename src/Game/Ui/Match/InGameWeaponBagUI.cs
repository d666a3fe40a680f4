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
    /// <summary>Pieces of gear that have been given a place.</summary>
    [State] public int gearNumber;
    [State] public int InputFixedSlot = -1;
    [State] public int inputSlot;
    private InGameWeaponUIItem[] items = [];
    private readonly Weapon?[] known = new Weapon?[5];
    private bool isOpen;

    /// <summary>The player takes this weapon in his hands.</summary>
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
        // By the place in which he carries it: the kit of a class has a knife among the gear.
        var item = weapon.weaponEntry?.slot switch
        {
            null => null,
            _ when i == LoadoutRules.SLOT_PRIMARY => primaryItem,
            _ when i == LoadoutRules.SLOT_SECONDARY => secondaryItem,
            WeaponManager.WeaponSlot.LargeGear => largeGearItem,
            _ => gearNumber++ switch { 0 => gear1Item, 1 => gear2Item, 2 => gear3Item, _ => null },
        };
        if (!item)
            return;
        item.Object.SetActive(true);
        item.Transform.SiblingIndex = item.Transform.Parent!.Children.Count - 1;      // below those with lower keys
        item.InitWeaponData(weapon.weaponEntry, i, weapon);
    }

    /// <summary>Marks the weapon of a slot as the one in his hands.</summary>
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

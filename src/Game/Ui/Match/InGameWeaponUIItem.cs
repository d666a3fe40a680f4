namespace Game;

/// <summary>One weapon in the HUD's bar of weapons.</summary>
public sealed class InGameWeaponUIItem : Component
{
    public WeaponManager.WeaponSlot type;
    public Image? bg, icon;
    public SceneObject? selected;
    /// <summary>The key that takes this weapon into the player's hands.</summary>
    public KeySign? key;
    [State] public WeaponManager.WeaponEntry? init_weapon;
    [State] public int slotNumer = -1;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        SetActive(type == WeaponManager.WeaponSlot.Primary);
    }

    /// <summary>Marks this weapon as the one in the player's hands.</summary>
    public void SetActive(bool val)
    {
        selected.Switch(val);
    }

    /// <summary>Shows a weapon in place of the last one: the player may carry another in each life.</summary>
    public void InitWeaponData(WeaponManager.WeaponEntry? entry, int slot, Weapon weapon)
    {
        if (entry is null)
        {
            Log.Error("error if initWeaponData");
            return;
        }
        (init_weapon, slotNumer) = (entry, slot);
        key!.inputs = [KestinInput.KeyBinds.Weapon1 + slot];
        ActiveWeapon(weapon);
    }

    public void ActiveWeapon(Weapon weapon)
    {
        if (init_weapon is null || !init_weapon.prefab)
            return;
        icon!.Sprite = weapon.uiSprite;
        icon.Enabled = weapon.uiSprite is not null;
    }

    public bool HasInit() => init_weapon is not null;
    public bool IsThisWeapon(int slot) => HasInit() && slotNumer == slot;

    public void OnClickThis()
    {
        if (!InGameWeaponBagUI.ins || !HasInit())
            return;
        InGameWeaponBagUI.ins.InputSlot = slotNumer;
        InGameWeaponBagUI.ins.Select(slotNumer);
    }
}

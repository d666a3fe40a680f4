namespace Game;

public partial class Actor
{
    /// <summary>The weapon in hand, or the one of the seat; none when it is put away.</summary>
    public Weapon? activeWeapon;
    /// <summary>Primary, secondary and three of further equipment.</summary>
    public readonly Weapon?[] weapons = new Weapon?[5];
    public int activeWeaponSlot;
    public bool wasFiring, aiming, needsResupply;
    public bool hasAmmoBox, hasMedipack, hasRepairTool, hasSmokeScreen;
    public int ammoBoxSlot, medipackSlot, repairToolSlot, smokeScreenSlot;

    public void SpawnLoadoutWeapons(WeaponManager.LoadoutSet? loadout) { }
    public Weapon? SpawnWeapon(WeaponManager.WeaponEntry? entry, int slotNumber) => null;
    public Weapon? EquipNewWeaponEntry(WeaponManager.WeaponEntry? entry, int slotNumber, bool autoEquip) => null;
    public void SwitchToFirstAvailableWeapon() { }
    public void SwitchWeapon(int slot) { }
    public void NextWeapon() { }
    public void PreviousWeapon() { }
    public void Unholster(Weapon weapon) { }
    public void HolsterActiveWeapon() { }
    public void DropWeapon(int slot) { }
    public bool HasWeaponInSlot(int i) => weapons[i];
    public bool HasUnholsteredWeapon() => activeWeapon && activeWeapon.unholstered;
    public bool CanFireWeapon() => HasUnholsteredWeapon();
    public bool CanReload() => HasUnholsteredWeapon();
    public void SwitchFireMode() { }
    public virtual void ApplyRecoil(Vector3 impulse) => controller.ApplyRecoil(impulse);
    public void InstantlyReloadCarriedWeapons() { }
    /// <summary>Call after the rounds of a carried weapon changed.</summary>
    public void AmmoChanged() { }
    public bool ResupplyAmmo() => false;
    public bool ResupplyHealth(float hp) => false;
}

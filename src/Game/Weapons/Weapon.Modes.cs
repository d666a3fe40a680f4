namespace Game;

/// <summary>
/// Second modes of a weapon, such as a grenade launcher below the barrel. Each is a weapon of its own that shares hands and animations with
/// the first.
/// </summary>
public partial class Weapon
{
    /// <summary>The weapon that this one is a second mode of; null for a weapon of its own.</summary>
    public Weapon? parentWeapon;
    public readonly List<Weapon> alternativeWeapons = [];
    /// <summary>The second mode that is in use, by its place in <see cref="alternativeWeapons"/>; −1 while the weapon itself is.</summary>
    [State] public int activeSubWeaponIndex = -1;

    public bool HasParentWeapon() => parentWeapon;

    public virtual Weapon GetActiveSubWeapon() => parentWeapon ? this : GetSubWeapon(activeSubWeaponIndex);

    public Weapon GetSubWeapon(int index) => index == -1 ? this
        : index >= 0 && index < alternativeWeapons.Count ? alternativeWeapons[index] : throw new ArgumentException($"this weapon has no mode {index}");

    public int AddSubWeapon(Weapon subWeapon)
    {
        if (subWeapon == this || subWeapon.alternativeWeapons.Count > 0)
            throw new ArgumentException("this weapon cannot be a part of that one");
        alternativeWeapons.Add(subWeapon);
        subWeapon.parentWeapon = this;
        subWeapon.user = user;
        subWeapon.animator = animator;
        return alternativeWeapons.Count - 1;
    }

    public void RemoveSubWeapon(Weapon weapon) => RemoveSubWeapon(alternativeWeapons.IndexOf(weapon));

    public void RemoveSubWeapon(int subWeaponIndex)
    {
        var mode = GetSubWeapon(subWeaponIndex);
        if (mode == this)
            throw new ArgumentException("that is no mode of this weapon");
        if (subWeaponIndex == activeSubWeaponIndex)
            EquipSubWeapon(-1);
        (mode.parentWeapon, mode.user, mode.animator) = (null, null, null);
        alternativeWeapons.RemoveAt(subWeaponIndex);
        if (activeSubWeaponIndex > subWeaponIndex)
            activeSubWeaponIndex--;
    }

    public void EquipSubWeapon(int subWeaponIndex)
    {
        if (subWeaponIndex == activeSubWeaponIndex)
            return;
        var next = GetSubWeapon(subWeaponIndex);
        GetActiveSubWeapon().HolsterSubWeapon();
        activeSubWeaponIndex = subWeaponIndex;
        next.UnholsterSubWeapon(switchedFromSubWeapon: true);
        if (animator)
            animator.SetInteger("alt weapon", subWeaponIndex + 1);
    }

    /// <summary>Switches to the next mode. After the last one comes the weapon itself.</summary>
    public void NextSubWeapon() => EquipSubWeapon(activeSubWeaponIndex + 1 < alternativeWeapons.Count ? activeSubWeaponIndex + 1 : -1);

    public void SwitchFireMode()
    {
        if (!GetActiveSubWeapon().reloading)
            NextSubWeapon();
    }
}

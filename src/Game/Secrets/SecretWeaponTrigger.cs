namespace Game;

/// <summary>A hidden place with the weapon of the haunted nights, which is the player's for good.</summary>
public sealed class SecretWeaponTrigger : HiddenWeaponTrigger
{
    public string weaponName = "";

    protected override void OnStarted()
    {
        base.OnStarted();
        var weapons = WeaponManager.instance;
        entry = weapons.allWeapons.FindLast(weapon => weapon.name == weaponName) ?? (weapons.secretHalloweenWeapon?.name == weaponName ? weapons.secretHalloweenWeapon : null);
        if (entry is not null)
            return;
        Log.Warning($"{this}: there is no weapon \"{weaponName}\"");
        Object.SetActive(false);
    }

    protected override void UnlockEntry(WeaponManager.WeaponEntry entry)
    {
        WeaponManager.UnlockSecretHalloweenWeapon();
        HandOver(entry, "ff2222ff");
    }
}

namespace Game;

/// <summary>A hidden place with a weapon of its own. The player keeps this weapon until he quits the game or loads other mods.</summary>
#pragma warning disable CS8981    // levels know it by this name
public sealed class sswt : HiddenWeaponTrigger
#pragma warning restore CS8981
{
    protected override void OnStarted()
    {
        base.OnStarted();
        if (WeaponManager.instance.allWeapons.Exists(weapon => weapon.name == entry?.name))
            Object.SetActive(false);        // the player has the weapon already
    }

    protected override void UnlockEntry(WeaponManager.WeaponEntry entry)
    {
        LoadoutRules.FindPlace(entry);
        WeaponManager.AddFoundWeapon(entry);
        HandOver(entry, "2299ffff");
        entry.hidden = false;
    }
}

namespace Game;

/// <summary>Shows on a weapon, or beside it, whether it can be fired now.</summary>
[ForAuthors("Weapons and shots")]
public sealed class WeaponStatusIndicator : ReadySign
{
    public Weapon? weapon;
    /// <summary>Whether the weapon counts as ready also while it is being drawn, and between two shots.</summary>
    public bool ignoreUnholster = true, ignoreCooldown = true;
    public string reloadText = "";

    protected override void OnFrame()
    {
        if (weapon)
            Show(!weapon.reloading && (ignoreUnholster || weapon.unholstered) && (ignoreCooldown || !weapon.CoolingDown()), weapon.reloading ? reloadText : null);
    }
}

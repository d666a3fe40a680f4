namespace Game;

/// <summary>A weapon that is loaded shell by shell. The reload animation repeats until the magazine is full.</summary>
[UsedAgain, ForAuthors("Weapons and shots")]
public class ShellLoadedWeapon : Weapon
{
    /// <summary>How many seconds a bot takes to load each shell. Bots' weapons have no reload animation that could set the pace.</summary>
    public float aiReloadTimePerShell = 0.4f;

    public override void Reload(bool overrideHolstered = false)
    {
        if (!overrideHolstered && !unholstered || reloading)
            return;
        if (animator)
        {
            animator.ResetTrigger("reloadDone");
            base.Reload();
            Cancel(nameof(ReloadDone));
            StopStandardReload();       // the usual reload would fill the magazine at once, before all shells are loaded
            SetReloadingPose(reloading);
            return;
        }
        configuration.reloadTime = aiReloadTimePerShell * (configuration.ammo - ammo);
        base.Reload();
    }

    /// <summary>Adds one shell to the magazine, and ends the reload if it is full. Called by the animation.</summary>
    [AnimationEvent]
    public void NewShell()
    {
        ammo++;
        RemoveSpareAmmo(1);
        OnAmmoChanged();
        if (ammo < configuration.ammo && HasSpareAmmo())
            return;
        SetReloadingPose(false);
        if (animator)
            animator.SetTrigger("reloadDone");
        Schedule(nameof(ReloadDone), ReloadDone, configuration.reloadTime);
    }
}

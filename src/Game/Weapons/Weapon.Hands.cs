namespace Game;

/// <summary>Taking the weapon out and putting it away.</summary>
public partial class Weapon
{
    /// <summary>Out, and ready to fire.</summary>
    [State] public bool unholstered;
    private bool switchedFromSubWeapon;

    public virtual void Unholster()
    {
        if (unholsterAudio && UserIsPlayer())
            unholsterAudio.Play();
        UnholsterSubWeapon(switchedFromSubWeapon: false);
        aiming = false;
        activeSubWeaponIndex = -1;
        if (configuration.unholsterIsReload)
            ReloadDone();
        if (HasActiveAnimator())
            animator!.SetTrigger("unholster");
        OnWeaponAnimatorActivated();
        thirdPersonImposter.Switch(true);
        Show();
    }

    public virtual void UnholsterSubWeapon(bool switchedFromSubWeapon)
    {
        holdingFire = unholstered = hasFiredSingleRoundThisTrigger = isLocked = false;
        this.switchedFromSubWeapon = switchedFromSubWeapon;
        if (user)
            user.AmmoChanged();
        if (switchedFromSubWeapon && changeFireModeAudio)
            changeFireModeAudio.Play();
        if (switchedFromSubWeapon)
            Hear(FIRE_MODE);
        SetAimLayer(0);
        Schedule("UnholsterDone", UnholsterDone, switchedFromSubWeapon ? configuration.changeFireModeTime : configuration.unholsterTime);
    }

    public void UnholsterDone()
    {
        SetAimLayer(1);
        unholstered = true;
        if (switchedFromSubWeapon && configuration.changeFireModeIsReload)
            ReloadDone();
    }

    /// <summary>The weapon's object was off for a while.</summary>
    public void OnWeaponAnimatorActivated()
    {
        RefreshHasAnyAmmo();
        AnimateAmmo();
        aimAmount = 0;
        ShowScopeObject(false);
    }

    public virtual void Holster()
    {
        GetActiveSubWeapon().HolsterSubWeapon();
        thirdPersonImposter.Switch(false);
        Object.SetActive(false);
    }

    public virtual void HolsterSubWeapon()
    {
        holdingFire = unholstered = aiming = false;
        CancelReload();
        StopCharge();
        StopFireLoop();
        if (reloadAudio)
            reloadAudio.Stop();
        CancelAll();
    }
}

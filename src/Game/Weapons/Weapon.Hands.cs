namespace Game;

/// <summary>Taking the weapon out and putting it away.</summary>
public partial class Weapon
{
    /// <summary>Whether the weapon is out and ready to fire.</summary>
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
        OnWeaponAnimatorActivated();
        if (HasActiveAnimator())
            animator!.SetTrigger("unholster");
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
        Schedule(nameof(UnholsterDone), UnholsterDone, switchedFromSubWeapon ? configuration.changeFireModeTime : configuration.unholsterTime);
    }

    public void UnholsterDone()
    {
        SetAimLayer(1);
        unholstered = true;
        if (switchedFromSubWeapon && configuration.changeFireModeIsReload)
            ReloadDone();
    }

    /// <summary>
    /// Resets animations and sights when the weapon is in the hands again, after it was put away or its holder lay on the ground.
    /// </summary>
    public void OnWeaponAnimatorActivated()
    {
        BeginMovementsAnew();
        RefreshHasAnyAmmo();
        AnimateAmmo();
        aimAmount = 0;
        ShowScopeObject(false);
    }

    /// <summary>
    /// Begins the animations anew. Otherwise the hands would go on where they were interrupted, with a reload that loads nothing or a throw
    /// that nobody wants any more.
    /// </summary>
    private void BeginMovementsAnew()
    {
        if (!animator || reloading)     // a gun on a mount goes on loading while nobody is there
            return;
        animator.Rebind();
        animator.SetInteger("alt weapon", activeSubWeaponIndex + 1);
        SetAimLayer(GetActiveSubWeapon().unholstered ? 1 : 0);
    }

    public virtual void Holster()
    {
        GetActiveSubWeapon().HolsterSubWeapon();
        thirdPersonImposter.Switch(false);
        Object.SetActive(false);
    }

    public virtual void HolsterSubWeapon()
    {
        Rest();
        Cancel(nameof(UnholsterDone));
        unholstered = false;
    }

    /// <summary>
    /// Cancels whatever the hands have begun with this weapon, such as a reload, so that nothing of it happens after the soldier has put
    /// the weapon away or fallen.
    /// </summary>
    public virtual void Rest()
    {
        StopFire();
        SetAiming(false);
        CancelReload();
    }
}

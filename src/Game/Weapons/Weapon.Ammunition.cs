namespace Game;

/// <summary>The weapon's ammunition: rounds in the magazine, spare rounds, and reloading.</summary>
public partial class Weapon
{
    /// <summary>Rounds in the magazine; −1 for an unlimited number.</summary>
    [State] public int ammo;
    /// <summary>Spare rounds, in addition to those in the magazine; −2 for an unlimited number.</summary>
    [State] public int spareAmmo;
    [State] public bool reloading;
    /// <summary>Seconds until the current reload is done.</summary>
    [State] public float CountDownReloadTime = 2;
    [State] public int currentReloadMotion;
    private bool cachedHasAnyAmmo = true;
    private Routine? standardReload;

    public bool HasLoadedAmmo() => ammo >= 1 || configuration.ammo == -1;
    public bool HasSpareAmmo() => configuration.spareAmmo == -2 || spareAmmo > 0;
    public bool HasInfiniteSpareAmmo() => configuration.spareAmmo == -2;
    public bool HasAnyAmmo() => cachedHasAnyAmmo;
    public bool IsEmpty() => ammo == 0;
    public bool AmmoFull() => ammo >= configuration.ammo;
    public bool AllowsResupply() => configuration.spareAmmo >= 0;

    /// <summary>
    /// Whether the player's reload is made up of several animations. The animator has to support this, because nothing else would end such a
    /// reload.
    /// </summary>
    private bool LoadsByMotions => configuration.advancedReload && UserIsPlayer() && animator && animator.Has("reload motion", ParameterKind.Int);

    public virtual void Reload(bool overrideHolstered = false)
    {
        var mode = GetActiveSubWeapon();
        if (mode != this)
        {
            mode.Reload(overrideHolstered);
            return;
        }
        // Nothing would ever end a reload of a weapon that lies inactive, for instance under a fallen soldier.
        if (AmmoFull() || !HasSpareAmmo() || !unholstered && !overrideHolstered || reloading || isLocked || !Object.IsActive)
            return;
        StopFireLoop();
        if (HasActiveAnimator())
            animator!.SetTrigger("reload");
        SetAimLayer(0);
        if (reloadAudio && UserIsPlayer())
            reloadAudio.Play();
        holdingFire = false;
        reloading = true;
        CountDownReloadTime = configuration.reloadTime;
        StopCharge();
        if (configuration.dropAmmoWhenReloading)
            DropRounds();
        if (LoadsByMotions)
        {
            SetReloadingPose(true);
            StartNextMotion();
        }
        else
        {
            standardReload = Run(LoadAfterAWhile());
        }
    }

    /// <summary>Completes a reload: fills the magazine from the spare rounds. Also loads at once if no reload has begun.</summary>
    [AnimationEvent]
    public void ReloadDone()
    {
        var mode = GetActiveSubWeapon();
        if (mode != this)
        {
            mode.ReloadDone();
            return;
        }
        reloading = false;
        StopStandardReload();
        SetAimLayer(1);
        if (!LoadsByMotions)
        {
            var missing = configuration.ammo - ammo;
            ammo += RemoveSpareAmmo(configuration.useMaxAmmoPerReload ? Math.Min(missing, configuration.maxAmmoPerReload) : missing);
        }
        OnAmmoChanged();
    }

    public void InstantlyReload() => ReloadDone();

    /// <summary>Ends a reload without loading anything.</summary>
    public void CancelReload()
    {
        reloading = false;
        StopStandardReload();
        SetReloadingPose(false);
        Cancel(nameof(AutoReload));
        Cancel(nameof(ReloadDone));
        if (reloadAudio)
            reloadAudio.Stop();
    }

    /// <summary>Loads the rounds of one of the animations that make up a reload. That animation calls this at its end.</summary>
    [AnimationEvent]
    public void MotionDone()
    {
        var mode = GetActiveSubWeapon();
        if (mode != this)
        {
            mode.MotionDone();
            return;
        }
        ammo += RemoveSpareAmmo(currentReloadMotion);
        OnAmmoChanged();
        StartNextMotion();
    }

    /// <summary>Takes rounds from the supply, as far as there are any; a negative count puts rounds back.</summary>
    /// <returns>How many rounds were taken.</returns>
    public virtual int RemoveSpareAmmo(int count)
    {
        if (HasInfiniteSpareAmmo())
            return count;
        var taken = Math.Min(count, Math.Max(spareAmmo, 0));      // −1 is the setting of weapons without a supply
        spareAmmo -= taken;
        return taken;
    }

    /// <summary>
    /// Takes spare rounds from an ammunition box, for all fire modes of the weapon. Returns false if none of them had room for more.
    /// </summary>
    public virtual bool Resupply()
    {
        var before = spareAmmo;
        if (AllowsResupply())
            spareAmmo = Math.Max(spareAmmo, Math.Min(configuration.spareAmmo, spareAmmo + configuration.resupplyNumber));
        var changed = spareAmmo != before;
        foreach (var mode in alternativeWeapons)
            changed |= mode.Resupply();
        RefreshHasAnyAmmo();
        return changed;
    }

    /// <summary>Called after every change of the rounds: tells the user, and reloads by itself when the magazine is empty.</summary>
    public void OnAmmoChanged()
    {
        RefreshHasAnyAmmo();
        if (user)
            user.AmmoChanged();
        if (GetActiveSubWeapon() == this)
            AnimateAmmo();
        if (HasLoadedAmmo() || !HasSpareAmmo() || reloading || IsScheduled(nameof(AutoReload)))
            return;
        if (configuration.forceAutoReload || Options.GetToggle(OptionToggle.Id.AutoReload))
            Schedule(nameof(AutoReload), AutoReload, configuration.autoReloadDelay);
    }

    public void AutoReload() => Reload();

    protected void StopStandardReload()
    {
        Stop(standardReload);
        standardReload = null;
    }

    private IEnumerator<Wait> LoadAfterAWhile()
    {
        yield return Wait.Seconds(configuration.reloadTime);
        standardReload = null;
        ReloadDone();
    }

    private void DropRounds()
    {
        var kept = Math.Min(ammo, configuration.maxRemainingAmmoAfterDrop);
        RemoveSpareAmmo(kept - ammo);
        ammo = kept;
    }

    /// <summary>
    /// Starts the reload animation that loads the most rounds without loading too many. When none is needed any more, the animator ends the
    /// reload.
    /// </summary>
    private void StartNextMotion()
    {
        var need = configuration.ammo - ammo;
        if (!HasInfiniteSpareAmmo())
            need = Math.Min(need, spareAmmo);
        currentReloadMotion = 0;
        foreach (var rounds in configuration.allowedReloads)
            if (rounds <= need)
                currentReloadMotion = Math.Max(currentReloadMotion, rounds);
        if (currentReloadMotion == 0)
            SetReloadingPose(false);
        else if (HasActiveAnimator())
            animator!.SetInteger("reload motion", currentReloadMotion);
    }

    private void RefreshHasAnyAmmo() => cachedHasAnyAmmo = HasLoadedAmmo() || HasSpareAmmo();
}

namespace Game;

/// <summary>
/// Firing the weapon: decides whether it fires when the trigger is pulled and how soon it can fire again, and deals with charging and heat.
/// </summary>
public partial class Weapon
{
    private const float SHOOT_LINE_LENGTH = 300;

    [State] public float lastFiredTimestamp;
    [State] public bool holdingFire, hasFiredSingleRoundThisTrigger;
    /// <summary>How hot the weapon is, from 0 to 1. At 1 it cannot fire until it has cooled down completely.</summary>
    [State] public float heat;
    [State] public bool isOverheating;

    private TimedAction chargeAction = new(0.5f), heatStayAction = new(0.2f), shootLineAction = new(0.05f);
    private float cooledAt;
    private LineRenderer? shootLine;

    /// <summary>Whether a bombardment fires this weapon: it fires weapons that nobody holds, whatever state they are in.</summary>
    private bool IsAirRaidLauncher => !user && RunForever.ins && RunForever.ins.IsZDShot;

    /// <summary>Pulls the trigger, or keeps it pulled: fires if the weapon can. Called in every frame while the trigger is held.</summary>
    /// <param name="useMuzzleDirection">Each muzzle fires along its own axis.</param>
    /// <param name="ISFire">Fires even if <see cref="CanFire"/> says no.</param>
    public virtual void Fire(Vector3 direction, bool useMuzzleDirection, bool ISFire = false)
    {
        var mode = GetActiveSubWeapon();
        if (mode != this)
        {
            mode.Fire(direction, useMuzzleDirection);
            return;
        }
        if (ammo == 0)
            OnAmmoChanged();
        if ((!unholstered || isOverheating || isLocked) && !(ISFire && IsAirRaidLauncher))
            return;
        if (!HasLoadedAmmo() && !reloading && !hasFiredSingleRoundThisTrigger)
        {
            hasFiredSingleRoundThisTrigger = true;
            Hear(DRY);
        }
        if ((ISFire || CanFire()) && Shoot(direction, useMuzzleDirection))
        {
            if (configuration.auto)
                KeepFireLoop();
            ShowShootLine(direction);
            if (configuration.applyHeat)
                HeatUp();
        }
        if (!HasLoadedAmmo())
            StopFireLoop();
        if (!HasLoadedAmmo() || reloading)
            return;
        // Only now: the pull that begins a charge cannot be the one that fires.
        if (!holdingFire && configuration.useChargeTime)
        {
            chargeAction.StartLifetime(configuration.chargeTime);
            if (configuration.chargeSound)
                configuration.chargeSound.Play();
        }
        holdingFire = true;
    }

    /// <summary>Releases the trigger.</summary>
    public void StopFire()
    {
        var mode = GetActiveSubWeapon();
        if (mode != this)
        {
            mode.StopFire();
            return;
        }
        if (configuration.auto)
            StopFireLoop();
        hasFiredSingleRoundThisTrigger = holdingFire = false;
        StopCharge();
    }

    public virtual bool CanFire()
    {
        if (reloading || isLocked || !HasLoadedAmmo())
            return false;
        if (!configuration.auto && hasFiredSingleRoundThisTrigger || CoolingDown())
            return false;
        if (isOverheating && configuration.applyHeat || targetTracker && !targetTracker.CanFire())
            return false;
        return !configuration.useChargeTime || chargeAction.TrueDone() && holdingFire;
    }

    public bool CoolingDown() => Clock.Time - lastFiredTimestamp < configuration.cooldown;

    /// <summary>
    /// The time from which the pause after a shot is counted. While the trigger is held, this is the exact end of the last pause, not the frame
    /// that noticed it; otherwise weapons would fire more slowly at a low frame rate.
    /// </summary>
    private float BeginningOfCooldown()
    {
        var late = Clock.Time - lastFiredTimestamp - configuration.cooldown;
        return holdingFire && late >= 0 && late < 1.5f * Clock.FrameTime ? Clock.Time - late : Clock.Time;      // half a frame more, for rounding
    }

    private void UpdateFiring()
    {
        if (!shootLineAction.Done() && shootLineAction.TrueDone() && shootLine)
            shootLine.Enabled = false;
        FadeFireLoop();
        if (!casingFall.Done() && casingFall.TrueDone())
            HearCasing();
        if (HasActiveAnimator())
            AnimateFiring();
        if (followupSpreadMagnitude > 0 && followupSpreadStayAction.TrueDone())
            followupSpreadMagnitude = MathF.Max(0, followupSpreadMagnitude - followupSpreadDissipateRate * Clock.FrameTime);
        if (configuration.applyHeat)
            CoolDown();
    }

    private void StopCharge()
    {
        chargeAction.Stop();
        if (configuration.chargeSound)
            configuration.chargeSound.Stop();
    }

    private void HeatUp()
    {
        heat = Math.Clamp(heat + configuration.heatGainPerShot, 0, 1);
        heatStayAction.StartLifetime(configuration.cooldown * 1.1f);
        isOverheating = heat >= 1;
        if (!isOverheating)
            return;
        StopFire();
        if (configuration.overheatParticles)
            configuration.overheatParticles.Play();
        if (configuration.overheatSound)
            configuration.overheatSound.Play();
    }

    /// <summary>Cools the barrel for the time since the last call. That was long ago if the weapon has been put away.</summary>
    private void CoolDown()
    {
        var seconds = Clock.Time - MathF.Max(cooledAt, heatStayAction.GetEnd());
        cooledAt = Clock.Time;
        if (seconds > 0)
            heat = Math.Clamp(heat - configuration.heatDrainRate * seconds, 0, 1);
        isOverheating &= heat > 0;
        if (heat != shownHeat)
            ShowHeat();
    }

    private LineRenderer AddShootLine() => Object.Add(new LineRenderer
    {
        StartColor = new Color(1, 0.92156863f, 0.015686275f), EndColor = new Color(1, 0.92156863f, 0.015686275f),
        StartWidth = 0.03f, EndWidth = 0.03f, WidthAtMetre = 0.006f, Brightness = 4, Positions = new Vector3[2], Enabled = false,
    });

    /// <summary>Draws a tracer in the air for about every tenth shot.</summary>
    private void ShowShootLine(Vector3 direction)
    {
        if (Dice.Show.Range(0, 100) > 10 || IsMeleeWeapon() || IsMountedWeapon())
            return;
        if (!shootLine)
            shootLine = AddShootLine();
        var muzzle = configuration.muzzles.Length > 0 && configuration.muzzles[0] ? configuration.muzzles[0].Position : Transform.Position;
        shootLine[0] = muzzle;
        shootLine[1] = muzzle + direction * SHOOT_LINE_LENGTH;
        shootLine.Enabled = true;
        shootLineAction.Start();
    }
}

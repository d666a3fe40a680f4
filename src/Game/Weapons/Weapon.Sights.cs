namespace Game;

/// <summary>Looking through the sights: choice of sights, and the view through a scope.</summary>
public partial class Weapon
{
    private const float SCOPE_SHOWN_AMOUNT = 0.95f;

    [State] public bool aiming;
    /// <summary>How far the weapon is raised: 0 at the hip, 1 at the eye.</summary>
    [State] public float aimAmount;
    [State] public bool showScopeObject;
    [State] public int activeSightModeIndex;
    /// <summary>For a fire mode that is a weapon of its own: whether it uses the sights of the weapon that it belongs to.</summary>
    public bool useParentWeaponSightModes;
    /// <summary>The camera that draws what the player sees in the lens of the scope.</summary>
    public Camera? renderTextureCamera;
    private float smoothSightMode;

    private bool LooksThroughParent => useParentWeaponSightModes && parentWeapon;

    public bool ShouldUseFineAim() => aiming || configuration.alwaysUseFineAim;
    public bool HasScopeObject() => configuration.scopeAimObject;

    public virtual void SetAiming(bool isAiming)
    {
        var mode = GetActiveSubWeapon();
        if (mode != this)
        {
            mode.SetAiming(isAiming);
            return;
        }
        if (isAiming && !aiming)
            Hear(AIM);
        aiming = isAiming;
        if (HasActiveAnimator())
            animator!.SetBool("aim", isAiming);
    }

    public virtual bool CanBeAimed()
    {
        var mode = GetActiveSubWeapon();
        return mode != this ? mode.CanBeAimed() : unholstered && (configuration.canBeAimedWhileReloading || !reloading && !isLocked);
    }

    /// <summary>The name of the current sights, for the player to read; empty for plain ones.</summary>
    public string SightName()
    {
        var mode = GetActiveSubWeapon();
        if (mode.LooksThroughParent)
            mode = mode.parentWeapon!;
        return mode.configuration.sightModes is { Length: > 0 } sights ? sights[mode.activeSightModeIndex].name : "";
    }

    public float GetAimFov()
    {
        if (LooksThroughParent)
            return parentWeapon!.GetAimFov();
        var modes = configuration.sightModes;
        return modes.Length > 0 && modes[activeSightModeIndex].overrideFov ? modes[activeSightModeIndex].fov : configuration.aimFov;
    }

    /// <summary>Changes to the next sights or magnification. Returns false when there is nothing to choose from.</summary>
    public virtual bool NextSightMode() => LooksThroughParent ? parentWeapon!.NextSightMode() : StepSightMode(1);
    public virtual bool PreviousSightMode() => LooksThroughParent ? parentWeapon!.PreviousSightMode() : StepSightMode(-1);

    private bool StepSightMode(int way)
    {
        var count = configuration.sightModes.Length;
        if (count == 0)
            return false;
        activeSightModeIndex = (activeSightModeIndex + way + count) % count;
        Hear(FIRE_MODE);
        return true;
    }

    private void UpdateSights()
    {
        if (!configuration.scopeAimObject || !UserIsPlayer())
            return;
        aimAmount = Maths.MoveTowards(aimAmount, aiming ? 1 : 0, AIM_AMOUNT_SPEED * Clock.FrameTime);
        if (showScopeObject != aimAmount >= SCOPE_SHOWN_AMOUNT)
            ShowScopeObject(!showScopeObject);
    }

    /// <summary>Shows or hides the view through a scope. While it is shown, nothing else of the weapon is drawn.</summary>
    private void ShowScopeObject(bool show)
    {
        if (!configuration.scopeAimObject)
            return;
        showScopeObject = show;
        configuration.scopeAimObject.SetActive(show);
        foreach (var renderer in nonScopeRenderers)
            if (renderer)
                renderer.Enabled = !show && !isHidden;
        if (show && user && user.controller is FpsActorController player)
            player.ScopeBlackout();
    }
}

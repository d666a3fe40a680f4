/*
 * Translates the weapon's state into animator parameters. FindAnimator comes first: it settles
 * whether there is a usable animator and remembers which optional parameters its controller has.
 * Shots, ammunition changes and reloads then report single events, while AnimateFiring refreshes
 * the continuous values such as sights, charge and sprinting.
 */
namespace Game;

/// <summary>Passes the weapon's actions on to its animator. Bots' weapons have no animator, since they are only seen from outside.</summary>
public partial class Weapon
{
    private const int AIM_LAYER = 1;

    [State] public Animator? animator;
    private bool notifyAnimatorRandom, notifyAnimatorCharge, notifySmoothSightMode;

    public bool HasActiveAnimator() => animator && animator.IsActiveAndEnabled;

    private void FindAnimator()
    {
        animator = Get<Animator>();
        // An animator without a controller counts as none, so the other methods need not test for
        // that case.
        if (animator && animator.Controller is null)
            animator = null;
        if (!animator)
            return;
        notifyAnimatorRandom = animator.Has("random", ParameterKind.Float);
        notifyAnimatorCharge = animator.Has("charging", ParameterKind.Bool);
        notifySmoothSightMode = animator.Has("smooth sight mode", ParameterKind.Float);
    }

    private void AnimateShot(int muzzle)
    {
        if (!HasActiveAnimator())
            return;
        // The muzzle number matters only if several muzzles fire in turn. It is set before the
        // trigger, so that the animation starts with the right one.
        if (configuration.muzzles.Length > 1 && !configuration.fireFromAllMuzzles)
            animator!.SetInteger("muzzle", muzzle);
        animator!.SetTrigger("fire");
    }

    /// <summary>
    /// The caller must make sure that there is an animator, since this method does not check it.
    /// </summary>
    private void AnimateFiring()
    {
        if (notifyAnimatorRandom)
            animator!.SetFloat("random", Dice.Show.Range(0f, 100f));
        AnimateSights();
        // The sights are kept up to date even on a holstered weapon; the rest applies only to one
        // in hand.
        if (!unholstered)
            return;
        if (notifyAnimatorCharge)
            animator!.SetBool("charging", !chargeAction.TrueDone());
        if (!user)
            return;
        animator!.SetBool("tuck", user.controller.IsSprinting() && !reloading);
        if (configuration.applyHeat)
            animator.SetBool("overheat", isOverheating);
    }

    private void AnimateSights()
    {
        // A sub-weapon that is aimed through its parent's sights shows the mode of the nearest
        // weapon up the chain that has its own.
        var sights = this;
        while (sights.LooksThroughParent)
            sights = sights.parentWeapon!;
        if (sights.configuration.sightModes.Length == 0)
            return;
        animator!.SetInteger("sight mode", sights.activeSightModeIndex);
        if (!notifySmoothSightMode)
            return;
        // Easing alone would only creep towards the goal, so a small constant step follows that
        // reaches it exactly. From 0 to 1 with a frame of 0.02 seconds, easing gives 0.3 and the
        // step makes it 0.32.
        var eased = Maths.Lerp(smoothSightMode, sights.activeSightModeIndex, 15 * Clock.FrameTime);
        smoothSightMode = Maths.MoveTowards(eased, sights.activeSightModeIndex, Clock.FrameTime);
        animator.SetFloat("smooth sight mode", smoothSightMode);
    }

    private void AnimateAmmo()
    {
        if (!HasActiveAnimator())
            return;
        // HasAnyAmmo returns a stored value, which OnAmmoChanged refreshes before it calls this
        // method.
        animator!.SetBool("no ammo", !HasAnyAmmo());
        if (animator.Has("no ammo blend", ParameterKind.Float))
            animator.SetFloat("no ammo blend", HasAnyAmmo() ? 0 : 1);
        if (animator.Has("loaded ammo", ParameterKind.Int))
            animator.SetInteger("loaded ammo", ammo);
    }

    /// <summary>
    /// Reload turns the pose on only for reloads made up of several motions; it ends when
    /// StartNextMotion finds nothing left to load, or when the reload is cancelled.
    /// </summary>
    protected void SetReloadingPose(bool isReloading)
    {
        if (HasActiveAnimator())
            animator!.SetBool("reloading", isReloading);
    }

    /// <summary>
    /// Sets the weight of the animation layer for aiming. It is 0 while the soldier draws or reloads the weapon, since he cannot aim then.
    /// </summary>
    private void SetAimLayer(float weight)
    {
        if (animator && animator.LayerCount > AIM_LAYER)
            animator.SetLayerWeight(AIM_LAYER, weight);
    }
}

namespace Game;

/// <summary>
/// Tells a soldier's animator how to pose the body: crouching, seated, swimming, aiming. This runs for all soldiers at the same time.
/// </summary>
public partial class Actor
{
    private const float AIM_LAYER_SPEED = 3;

    private float aimAnimationLayerWeight = 1;
    private bool wantsCrouch, wantsProne;
    private Vector2 slope;

    /// <summary>
    /// Tells the animator what the soldier is doing. This call may change nothing but his own body, see <see cref="Animator.GoalsWanted"/>.
    /// </summary>
    private void TellBody()
    {
        if (isFrozen || GameManager.IsPaused())
            return;
        var isSwimming = IsSwimming();
        UpdateAimLayer(isSwimming);
        animator.SetBool("seated", seat);
        animator.SetBool("idle", controller.IdlePose());
        animator.SetBool("swim", isSwimming);
        animator.SetBool("climbing", ladder);
        animator.SetBool("reloading", activeWeapon && activeWeapon.GetActiveSubWeapon().reloading);
        // A bot crouches only when his stance has changed; the player's own body follows his keys at once.
        animator.SetBool("crouched", aiControlled ? stance == Stance.Crouch : wantsCrouch);
        animator.SetBool("prone", aiControlled ? stance == Stance.Prone : wantsProne);
        animator.SetBool("moving", moving);
        animator.SetBool("sprinting", controller.IsSprinting());
        animator.SetFloat("movement x", movement.X);
        animator.SetFloat("movement y", movement.Y);
        animator.SetFloat("lean", controller.Lean());
        animator.Slope = seat ? Vector2.Zero : slope;
    }

    private void UpdateAimLayer(bool isSwimming)
    {
        var aims = !(controller.UseSprintingAnimation() && !controller.IdlePose()) && (!seat || seat.CanUsePersonalWeapons())
            && !ladder && !isSwimming && climbing.climbObstacleAnimationAction.TrueDone() && stance != Stance.Prone;
        aimAnimationLayerWeight = Maths.MoveTowards(aimAnimationLayerWeight, aims ? 1 : 0, AIM_LAYER_SPEED * Clock.FrameTime);
        animator.SetLayerWeight(AIM_ANIMATION_LAYER, aimAnimationLayerWeight);
    }
}

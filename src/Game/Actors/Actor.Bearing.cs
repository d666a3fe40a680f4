namespace Game;

/// <summary>How a soldier carries himself. His mind has decided by now; his body is told together with those of all others.</summary>
public partial class Actor
{
    private const float AIM_LAYER_SPEED = 3;

    private float aimAnimationLayerWeight = 1;
    private bool wantsCrouch, wantsProne;
    private Vector2 slope;

    /// <summary>See <see cref="Animator.GoalsWanted"/>: nothing but his own body changes here.</summary>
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
        // A bot may take his time; the player's own body obeys at once.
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

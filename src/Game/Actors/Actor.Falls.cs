/*
 * Takes a soldier from standing to ragdoll and back. FallOver hands the body to the ragdoll and
 * takes away input and weapon; UpdateRagdollStates waits until the body has been calm for a while
 * and calls GetUp; UpdateGettingUp then blends the animation back until FinishGettingUp restores
 * control. InstantGetUp skips the blend. The same update also notices landings and turns the
 * height of the drop into damage.
 */
namespace Game;

/// <summary>Makes a soldier fall over, lie and get up.</summary>
public partial class Actor
{
    private const float RAGDOLL_GETUP_SPEED_THRESHOLD = 2, FALL_DAMAGE_DAMAGE_THRESHOLD = 7, FALL_DAMAGE_LETHAL_THRESHOLD = 30;

    /// <summary>
    /// fallenOver stays true from FallOver until FinishGettingUp, so it includes the time in which
    /// isGettingUp is true. isFallingAsRagdoll holds the result of the last update, which is how a
    /// landing is recognised.
    /// </summary>
    [State] public bool fallenOver, isGettingUp, isFallingAsRagdoll;
    internal float fallStartHeight;
    public TimedAction fallAction = new(2), stopFallAction = new(0.3f), getupAction = new(2), justFellNaturallyAction = new(2);

    public void KnockOver(Vector3 force)
    {
        // Who already lies as a ragdoll gets no push from here; React calls ApplyRigidbodyForce
        // itself in that case.
        if (ragdoll.IsRagdoll())
            return;
        FallOver();
        ApplyRigidbodyForce(force);
    }

    public void ApplyRigidbodyForce(Vector3 force) => ragdoll.MainRigidbody().AddForce(force, ForceMode.Impulse);

    public void FallOver()
    {
        if (dead)
            return;
        LeaveSeatAndLadder();
        animator.SetBool("ragdolled", true);
        fallenOver = true;
        ragdoll.Ragdoll(cachedVelocity);
        controller.DisableInput();
        controller.StartRagdoll();
        ik.weight = 0;
        animator.SetLayerWeight(RAGDOLL_ANIMATION_LAYER, 1);
        fallAction.Start();
        // He may be knocked over again while getting up, so that attempt is cancelled here;
        // otherwise UpdateGettingUp would go on blending him upright.
        getupAction.Stop();
        isGettingUp = false;
        if (!activeWeapon)
            return;
        activeWeapon.GetActiveSubWeapon().Rest();
        activeWeapon.Object.SetActive(false);
    }

    private void LeaveSeatAndLadder()
    {
        LeaveSeat(forcedByFallingOver: true);
        ExitLadder();
    }

    private void UpdateRagdollStates()
    {
        var velocity = ragdoll.Velocity();
        var isFalling = velocity.Length() > RAGDOLL_GETUP_SPEED_THRESHOLD;
        animator.SetBool("falling", isFalling);
        animator.SetBool("onBack", ragdoll.OnBack());
        animator.SetBool("swim forward", IsSwimming() && controller.SwimInput().LengthSquared() >= 1e-10f);
        makesProximityMovementNoise = isFalling;

        // Each update that isn't calm restarts the timer, so he gets up after an unbroken calm of
        // its full length. GetUp ends the ragdoll state, which makes this branch run again and
        // keeps GetUp from being called twice.
        if (isFalling || !fallAction.TrueDone() || !ragdoll.IsRagdoll() || WasRecentlyInWater())
            stopFallAction.Start();
        else if (stopFallAction.TrueDone())
            GetUp();

        var wasFalling = isFallingAsRagdoll;
        isFallingAsRagdoll = velocity.Y < -1;
        if (isFallingAsRagdoll)
            return;
        parachuting.ResetCountdown();
        // He has landed if he fell in the last update and doesn't now. fallStartHeight is left
        // alone in that update, so the drop can still be measured; in calm updates it follows his
        // height.
        if (wasFalling && !isGettingUp)
        {
            HearFall();
            DealFallDamage();
        }
        else
        {
            fallStartHeight = Position().Y;
        }
    }

    /// <summary>Hurts the soldier according to the height of the fall that has just ended.</summary>
    public void DealFallDamage()
    {
        var drop = fallStartHeight - Position().Y;
        if (drop <= FALL_DAMAGE_DAMAGE_THRESHOLD)
            return;
        // Grows evenly from 0 at a drop of 7 to 100 at 30: a drop of 18.5 gives 11.5 / 23 * 100 =
        // 50. The same number is dealt as balance damage.
        var damage = (drop - FALL_DAMAGE_DAMAGE_THRESHOLD) / (FALL_DAMAGE_LETHAL_THRESHOLD - FALL_DAMAGE_DAMAGE_THRESHOLD) * 100;
        Damage(null, new(damage, damage, Position(), -controller.FacingDirection(), Vector3.Zero) { isPiercing = true });
    }

    public void GetUp()
    {
        ShowArrow(true);
        ragdoll.Animate();
        controller.GettingUp();
        Utter("sounds/voices/effort");
        getupAction.Start();
        isGettingUp = true;
        animator.SetBool("ragdolled", false);
        bonusSprintSpeedAction.StartLifetime(BONUS_SPRINT_SPEED_CHARGE_TIME);
    }

    /// <summary>How far the soldier has got up: 0 while he lies, 1 when he stands.</summary>
    public float GetupProgress() => ragdoll.IsRagdoll() ? 0 : getupAction.Ratio();

    private void UpdateGettingUp()
    {
        if (!isGettingUp || !fallenOver)
            return;
        if (getupAction.TrueDone())
        {
            FinishGettingUp();
            return;
        }
        var ratio = getupAction.Ratio();
        // The weight is 1 or more until halfway, then sinks to 0: ratio 0.75 gives 0.5. Input
        // returns in that second half.
        animator.SetLayerWeight(RAGDOLL_ANIMATION_LAYER, 2 * (1 - ratio));
        ik.weight = ratio;
        if (ratio > 0.5f)
            controller.EnableInput();
    }

    private void FinishGettingUp()
    {
        fallenOver = isGettingUp = false;
        controller.EnableInput();       // he may have been frozen for all the time in which he would have got his hands back
        animator.SetLayerWeight(RAGDOLL_ANIMATION_LAYER, 0);
        ik.weight = 1;
        climbing.climbObstacleCooldownAction.Start();
        controller.EndRagdoll();
        if (activeWeapon)
        {
            // FallOver switched the weapon's object off, so it must be active again before its
            // animator is told.
            activeWeapon.Object.SetActive(true);
            activeWeapon.OnWeaponAnimatorActivated();
        }
        FillEmptyHands();
        bonusSprintSpeedAction.StartLifetime(BONUS_SPRINT_SPEED_CHARGE_TIME);
        animatedSoldierHeightOffset = 0;
        lastSoldierHeight = Transform.Position.Y;
    }

    /// <summary>Makes a fallen soldier stand at once, without the animation of getting up, for instance when he takes a seat or a ladder.</summary>
    public void InstantGetUp()
    {
        ragdoll.StopRagdoll();
        animator.SetBool("ragdolled", false);
        controller.GettingUp();
        FinishGettingUp();
    }

    public void InstantGetUpAtPosition(Vector3 position)
    {
        // The move comes first, so that everything done on standing up happens at the new place.
        controller.Transform.Position = position;
        InstantGetUp();
    }

    /// <summary>Makes the soldier fall if he has no balance left. Must be called after <see cref="balance"/> was changed.</summary>
    public void OnBalanceSetManually()
    {
        // A balance of exactly 0 doesn't topple him. A negative one is raised to 0 before the
        // fall, so calling this again without a new loss does nothing.
        if (balance >= 0)
            return;
        balance = 0;
        FallOver();
    }
}

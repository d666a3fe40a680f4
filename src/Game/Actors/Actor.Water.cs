/*
 * Samples the water at the soldier's feet and chest and turns the result into swimming, holstered
 * weapons, tumbles, splashes and buoyancy. SampleWater has to come first, since the other steps
 * read the state that it leaves. ReactToWater and FallInWater compare this state with the earlier
 * one, passed as wasImmersed, to catch the moment of entering or leaving. FloatRagdoll turns the
 * same state into forces on hip and head.
 */
namespace Game;

/// <summary>Wading, swimming and floating.</summary>
public partial class Actor
{
    private const float RAGDOLL_IN_WATER_SPEED_THRESHOLD = 7, STOP_RAGDOLL_IN_WATER_SPEED_THRESHOLD = 1, SPLASH_IN_WATER_SPEED_THRESHOLD = 4;
    private const float RAGDOLL_SWIM_MOVE_ACCELERATION = 15, RAGDOLL_SWIM_FLOAT_ANTI_GRAVITY_MULTIPLIER = 3;

    /// <summary>He swims or floats; wet feet alone let him wade.</summary>
    [State] public bool immersedInWater, feetAreInWater;
    /// <summary>Metres of water above the place last asked for, and where its surface lies.</summary>
    [State] public float waterDepth, waterHeight;
    private TimedAction swimmingAction = new(0.15f), recentlyInWaterAction = new(1), preventWaterRagdollAction = new(1), splashCooldownAction = new(1);

    public bool IsSwimming() => !swimmingAction.TrueDone();
    public bool WasRecentlyInWater() => immersedInWater || !recentlyInWaterAction.TrueDone();

    private void SampleWater()
    {
        var feet = Position();
        feetAreInWater = WaterLevel.IsInWater(feet, out waterDepth);
        immersedInWater = false;
        if (!feetAreInWater)
            return;
        waterHeight = feet.Y + waterDepth;
        var chest = WaterSamplePosition();
        // A seat that allows diving keeps him from counting as immersed, so FallInWater does not
        // put him out of it.
        immersedInWater = WaterLevel.IsInWater(chest, out var depth) && !(seat && seat.allowUnderwater);
        if (immersedInWater)
            (waterDepth, waterHeight) = (depth, chest.Y + depth);
    }

    private Vector3 WaterSamplePosition()
    {
        if (ragdoll.IsRagdoll())
            return CenterPosition();
        // Once he swims, the point drops, so that small waves do not flip the state: standing, he
        // starts to swim in water 1 m deep and stops only below 0.5 m.
        var height = IsSwimming() ? 0.5f : stance switch { Stance.Stand => 1, Stance.Crouch => 0.6f, _ => 0.2f };
        return Transform.Position + new Vector3(0, height, 0);
    }

    private void ReactToWater(bool wasImmersed)
    {
        if (immersedInWater)
        {
            recentlyInWaterAction.Start();
            swimmingAction.Start();
            HearStroke();
            if (!fallenOver && activeWeapon)
                HolsterActiveWeapon();
        }
        else if (wasImmersed && !fallenOver && CanUnholsterWeapon())
        {
            // Holstering left activeWeaponSlot as it was, so this brings back the weapon he held
            // before.
            SwitchWeapon(activeWeaponSlot);
        }
    }

    /// <summary>Deep falls end in a tumble, and who floats at the top comes to himself again.</summary>
    private void FallInWater(bool wasImmersed)
    {
        // Comes before the water check because it also ends a tumble under an open parachute away
        // from water.
        if (parachuteDeployed && fallenOver && parachuteDeployAction.Done())
            InstantGetUpAtPosition(ragdoll.Position());
        if (!immersedInWater)
            return;
        CutParachutes();
        var sinking = -Velocity().Y;
        // With loose limbs, waterDepth counts from the spine, which must be within 0.3 m of the
        // surface here.
        if (fallenOver && !isGettingUp && MathF.Abs(sinking) < STOP_RAGDOLL_IN_WATER_SPEED_THRESHOLD && MathF.Abs(waterDepth) < 0.3f)
        {
            preventWaterRagdollAction.Start();
            // Puts his feet so deep that the chest point, 1 m above them at most, stays under
            // water and he swims on.
            InstantGetUpAtPosition(ragdoll.Position() with { Y = waterHeight - (aiControlled ? 2 : 1.77f) });
            ForceStance(Stance.Stand);
        }
        if (seat)
            LeaveSeat(forcedByFallingOver: true);
        // Sinking at 5 m/s only makes a splash; at 8 m/s he tumbles too, unless he got up in the
        // water just before.
        if (sinking > RAGDOLL_IN_WATER_SPEED_THRESHOLD && preventWaterRagdollAction.TrueDone() && !fallenOver)
        {
            FallOver();
            justFellNaturallyAction.Start();
        }
        if (wasImmersed || sinking <= SPLASH_IN_WATER_SPEED_THRESHOLD || !splashCooldownAction.TrueDone())
            return;
        GameManager.CreateSplashEffect(large: true, CenterPosition() with { Y = waterHeight });
        splashCooldownAction.Start();
        Hear("sounds/body/dive");
    }

    /// <summary>Each physics step while the limbs are loose.</summary>
    private void FloatRagdoll()
    {
        var gravity = Physics.Gravity;
        if (immersedInWater)
        {
            ResetParachuteCountdown();
            fallStartHeight = Position().Y;
            hipRigidbody.AddForce(-3 * gravity);
            (hipRigidbody.Drag, hipRigidbody.AngularDrag) = (8, 30);
            if (!dead)
            {
                headRigidbody.AddForce(-3.5f * gravity);
                (headRigidbody.Drag, headRigidbody.AngularDrag) = (10, 3);
            }
        }
        else
        {
            hipRigidbody.Drag = headRigidbody.Drag = 0;
            hipRigidbody.AngularDrag = headRigidbody.AngularDrag = 0.05f;
        }
        // In a fall Velocity.Y is negative, so the force points up and grows with speed: at -5 m/s
        // it is five times gravity.
        if (parachuteDeployed)
            headRigidbody.AddForce(gravity * hipRigidbody.Velocity.Y);
        if (dead || !immersedInWater || !WaterLevel.IsInWater(CenterPosition(), out _))
            return;
        var stroke = controller.SwimInput() * RAGDOLL_SWIM_MOVE_ACCELERATION;
        // Adds to the lift above, giving six times gravity on the hip and 6.5 on the head. The
        // head gets most of the stroke and so leads the body.
        hipRigidbody.AddForce(stroke * 0.2f - RAGDOLL_SWIM_FLOAT_ANTI_GRAVITY_MULTIPLIER * gravity);
        headRigidbody.AddForce(stroke * 0.8f - RAGDOLL_SWIM_FLOAT_ANTI_GRAVITY_MULTIPLIER * gravity);
    }
}

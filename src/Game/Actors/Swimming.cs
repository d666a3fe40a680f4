namespace Game;

/// <summary>How a soldier wades, swims and floats, and what happens when he falls into water.</summary>
internal sealed class Swimming(Actor soldier)
{
    private const float RAGDOLL_IN_WATER_SPEED_THRESHOLD = 7, STOP_RAGDOLL_IN_WATER_SPEED_THRESHOLD = 1, SPLASH_IN_WATER_SPEED_THRESHOLD = 4;
    private const float RAGDOLL_SWIM_MOVE_ACCELERATION = 15, RAGDOLL_SWIM_FLOAT_ANTI_GRAVITY_MULTIPLIER = 3, STROKE_SPEED = 1;

    public bool immersedInWater, feetAreInWater;
    public float waterHeight;
    /// <summary>Metres of water above the soldier's chest, or above his feet while the chest is dry.</summary>
    private float waterDepth;
    private bool wasImmersed;
    private TimedAction swimmingAction = new(0.15f), recentlyInWaterAction = new(1), preventWaterRagdollAction = new(1), splashCooldownAction = new(1);
    private TimedAction strokeAction = new(1.1f);

    public bool IsSwimming() => !swimmingAction.TrueDone();
    public bool WasRecentlyInWater() => immersedInWater || !recentlyInWaterAction.TrueDone();

    /// <summary>Resets everything for a new life, which begins on land.</summary>
    public void Forget()
    {
        immersedInWater = feetAreInWater = false;
        swimmingAction.Stop();
    }

    /// <summary>Finds out how deep the soldier is in the water. Also called for the dead, who float.</summary>
    public void Sample()
    {
        wasImmersed = immersedInWater;
        immersedInWater = false;
        var feet = soldier.Position();
        feetAreInWater = WaterLevel.IsInWater(feet, out waterDepth);
        if (!feetAreInWater)
            return;
        waterHeight = feet.Y + waterDepth;
        var chest = WaterSamplePosition();
        immersedInWater = WaterLevel.IsInWater(chest, out var depth) && !(soldier.seat && soldier.seat.allowUnderwater);
        if (immersedInWater)
            (waterDepth, waterHeight) = (depth, chest.Y + depth);
    }

    private Vector3 WaterSamplePosition()
    {
        if (soldier.ragdoll.IsRagdoll())
            return soldier.CenterPosition();
        var height = IsSwimming() ? 0.5f : soldier.stance switch { Actor.Stance.Stand => 1, Actor.Stance.Crouch => 0.6f, _ => 0.2f };
        return soldier.Transform.Position + new Vector3(0, height, 0);
    }

    /// <summary>Makes the soldier put his weapon away to swim, and take it up again afterwards.</summary>
    public void Swim()
    {
        if (immersedInWater)
        {
            recentlyInWaterAction.Start();
            swimmingAction.Start();
            HearStroke();
            if (!soldier.fallenOver && soldier.activeWeapon)
                soldier.HolsterActiveWeapon();
        }
        else if (wasImmersed)
        {
            soldier.FillEmptyHands();
        }
    }

    private void HearStroke()
    {
        if (soldier.fallenOver || !strokeAction.TrueDone() || soldier.cachedVelocity.ToGround().LengthSquared() < STROKE_SPEED * STROKE_SPEED)
            return;
        strokeAction.Start();
        soldier.Hear("sounds/body/swim");
    }

    /// <summary>Handles a soldier in deep water: he goes limp if he fell in fast, and recovers once he floats at the surface.</summary>
    public void Dive()
    {
        if (!immersedInWater)
            return;
        soldier.CutParachutes();
        var sinking = -soldier.Velocity().Y;
        if (soldier.fallenOver && !soldier.isGettingUp && MathF.Abs(sinking) < STOP_RAGDOLL_IN_WATER_SPEED_THRESHOLD && MathF.Abs(waterDepth) < 0.3f)
        {
            preventWaterRagdollAction.Start();
            var (place, feet) = (soldier.ragdoll.Position(), waterHeight - (soldier.aiControlled ? 2 : 1.77f));
            soldier.InstantGetUpAtPosition(place with { Y = soldier.FindGround(place, out var bed) ? MathF.Max(feet, bed.Point.Y) : feet });
            soldier.ForceStance(Actor.Stance.Stand);
        }
        soldier.LeaveSeat(forcedByFallingOver: true);
        if (sinking > RAGDOLL_IN_WATER_SPEED_THRESHOLD && preventWaterRagdollAction.TrueDone() && !soldier.fallenOver)
        {
            soldier.FallOver();
            soldier.justFellNaturallyAction.Start();
        }
        if (wasImmersed || sinking <= SPLASH_IN_WATER_SPEED_THRESHOLD || !splashCooldownAction.TrueDone())
            return;
        GameManager.CreateSplashEffect(large: true, soldier.CenterPosition() with { Y = waterHeight });
        splashCooldownAction.Start();
        soldier.Hear("sounds/body/dive");
    }

    /// <summary>Called in each physics step while the limbs are loose: the living swim with them, the dead drift.</summary>
    public void Float()
    {
        var (gravity, hip, head) = (Physics.Gravity, soldier.hipRigidbody, soldier.headRigidbody);
        if (!immersedInWater)
        {
            hip.Drag = head.Drag = 0;
            hip.AngularDrag = head.AngularDrag = 0.05f;
            return;
        }
        soldier.parachuting.ResetCountdown();
        soldier.fallStartHeight = soldier.Position().Y;
        hip.AddForce(-3 * gravity);
        (hip.Drag, hip.AngularDrag) = (8, 30);
        if (soldier.dead)
            return;
        head.AddForce(-3.5f * gravity);
        (head.Drag, head.AngularDrag) = (10, 3);
        if (!WaterLevel.IsInWater(soldier.CenterPosition(), out _))
            return;
        var stroke = soldier.controller.SwimInput() * RAGDOLL_SWIM_MOVE_ACCELERATION;
        hip.AddForce(stroke * 0.2f - RAGDOLL_SWIM_FLOAT_ANTI_GRAVITY_MULTIPLIER * gravity);
        head.AddForce(stroke * 0.8f - RAGDOLL_SWIM_FLOAT_ANTI_GRAVITY_MULTIPLIER * gravity);
    }
}

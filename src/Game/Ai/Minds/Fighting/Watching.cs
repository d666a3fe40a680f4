using static Game.AiActorController;

namespace Game;

/// <summary>
/// How a bot notices others. <see cref="Sight"/> finds out who could see whom and asks here about each enemy: whether he looks that way and
/// so far, and how well fog and vehicles hide the other one. Who stands guard then grows aware of him only by and by.
/// </summary>
internal sealed class Watching(AiActorController mind)
{
    private const float SIGHT_FOV_DOT = 0.65f, DETECTION_RATE_CLOSE_MULTIPLIER = 3, SLOW_DETECTION_CLOSE_DISTANCE_RANGE = 25, DETECTION_RATE_PRONE_MULTIPLIER = 0.5f;
    private const float MAX_FOCUS_DISTANCE_INFANTRY = 1000, FOCUS_DISTANCE_OFFSET_INFANTRY = 50, MAX_FOCUS_DISTANCE_VEHICLES = 3000;
    private const float FOCUS_DISTANCE_OFFSET_VEHICLES = 300, MAX_FOCUS_DISTANCE_HUGE_VEHICLES = 10000, FOCUS_DISTANCE_OFFSET_HUGE_VEHICLES = 2000, SPAWN_FOCUS_DISTANCE = 20;

    /// <summary>He stands guard, and has not yet made out whom he looks at.</summary>
    public bool slowTargetDetection;
    /// <summary>0 to 1: how much he has made out of his target.</summary>
    public float targetDetectionProgress;
    private float slowTargetDetectionRate = 1;
    private FocusDistance infantryFocus = new() { max = MAX_FOCUS_DISTANCE_INFANTRY, offset = FOCUS_DISTANCE_OFFSET_INFANTRY };
    private FocusDistance vehicleFocus = new() { max = MAX_FOCUS_DISTANCE_VEHICLES, offset = FOCUS_DISTANCE_OFFSET_VEHICLES };
    private FocusDistance hugeVehicleFocus = new() { max = MAX_FOCUS_DISTANCE_HUGE_VEHICLES, offset = FOCUS_DISTANCE_OFFSET_HUGE_VEHICLES };
    /// <summary>Where the shots come from.</summary>
    public Vector3 takingFireDirection;
    private TimedAction takingFireAction = new(3);

    public bool IsTakingFire() => !takingFireAction.TrueDone() && !mind.IsMeleeCharging();

    /// <summary>Forgets the last life: a new one begins with eyes for what is near, and with no shots in its ears.</summary>
    public void Forget()
    {
        takingFireAction.Stop();
        infantryFocus.range = vehicleFocus.range = hugeVehicleFocus.range = SPAWN_FOCUS_DISTANCE;
    }

    public void MarkTakingFireFrom(Vector3 direction)
    {
        takingFireDirection = direction;
        takingFireAction.Start();
    }

    public bool CanSeeActorFOV(Actor enemy) => mind.modifier.ignoreFovCheck || enemy.IsHighlighted()
        || Vector3.Dot((enemy.Position() - mind.actor.Position()).Normalized(), mind.facingDirectionVector) > SIGHT_FOV_DOT;

    public bool CanSeePointFOV(Vector3 point) => Vector3.Dot((point - mind.actor.CenterPosition()).Normalized(), mind.facingDirectionVector) > SIGHT_FOV_DOT;

    /// <summary>Whether he sees somebody through fog: that, distance and cover of a vehicle make it a matter of luck.</summary>
    public bool CanSeeActorFog(Actor enemy, float modifiedDistance)
    {
        if (enemy == mind.target && mind.HasSpottedTarget())
            return true;
        var isHighlighted = enemy.IsHighlighted();
        if (!isHighlighted && mind.modifier.maxDetectionDistance < modifiedDistance)
            return false;
        var chance = 1f;
        if (RenderSettings.Fog)
        {
            var density = RenderSettings.FogDensity * modifiedDistance;
            if (enemy.GetTargetType() is Actor.TargetType.Air or Actor.TargetType.AirFastMover)
                density /= 2;
            var clarity = MathF.Exp(-density * density);
            chance = clarity * clarity * (isHighlighted ? 2 : 1) * PARAMETERS.VISIBILITY_MULTIPLIER;
        }
        if (enemy.seat && enemy.seat.vehicle)
            chance *= enemy.seat.vehicle.spotChanceMultiplier;
        return chance >= 1 || Dice.Game.Chance(chance);
    }

    public float GetFocusRange(FocusType type) => type switch
    {
        FocusType.Infantry => infantryFocus.range,
        FocusType.Vehicle => vehicleFocus.range,
        _ => hugeVehicleFocus.range,
    };

    public void ActivateSlowTargetDetection(float detectionRate) =>
        (slowTargetDetection, slowTargetDetectionRate, targetDetectionProgress) = (true, detectionRate, 0);

    public void FocusOn(float targetDistance)
    {
        infantryFocus.UpdateTargetDistance(targetDistance);
        vehicleFocus.UpdateTargetDistance(targetDistance);
        hugeVehicleFocus.UpdateTargetDistance(targetDistance);
    }

    /// <summary>Lets him look farther and farther while he fights nobody.</summary>
    public void UpdateFocus()
    {
        if (slowTargetDetection)
            Detect();
        if (mind.HasSpottedTarget())
            return;
        infantryFocus.AutoGain(PARAMETERS.FOCUS_DISTANCE_GAIN_INFANTRY);
        vehicleFocus.AutoGain(PARAMETERS.FOCUS_DISTANCE_GAIN_VEHICLES);
        hugeVehicleFocus.AutoGain(PARAMETERS.FOCUS_DISTANCE_GAIN_HUGE_VEHICLES);
    }

    /// <summary>Makes him aware of whom he has in sight: soon if that one is near, late if he lies.</summary>
    private void Detect()
    {
        var rate = slowTargetDetectionRate;
        if (mind.HasTarget())
            rate *= mind.targetDistance < SLOW_DETECTION_CLOSE_DISTANCE_RANGE ? DETECTION_RATE_CLOSE_MULTIPLIER
                : mind.target!.stance == Actor.Stance.Prone ? DETECTION_RATE_PRONE_MULTIPLIER : 1;
        targetDetectionProgress = Maths.MoveTowards(targetDetectionProgress, mind.target ? 1 : 0, rate * Clock.FrameTime);
        if (targetDetectionProgress < 1)
            return;
        slowTargetDetection = false;
        mind.targeting.StartAcquireTargetAimPenaltyAction(1);
    }
}

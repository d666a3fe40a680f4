using static Game.AiActorController;

namespace Game;

/// <summary>
/// Lets a bot notice others. <see cref="Sight"/> finds out who could see whom, and asks here about each enemy: whether the bot looks that
/// way and that far, and how well fog and vehicles hide the enemy. A bot who stands guard becomes aware of him only little by little.
/// </summary>
internal sealed class Watching(AiActorController mind)
{
    private const float SIGHT_FOV_DOT = 0.65f, DETECTION_RATE_CLOSE_MULTIPLIER = 3, SLOW_DETECTION_CLOSE_DISTANCE_RANGE = 25, DETECTION_RATE_PRONE_MULTIPLIER = 0.5f;
    private const float MAX_FOCUS_DISTANCE_INFANTRY = 1000, FOCUS_DISTANCE_OFFSET_INFANTRY = 50, MAX_FOCUS_DISTANCE_VEHICLES = 3000;
    private const float FOCUS_DISTANCE_OFFSET_VEHICLES = 300, MAX_FOCUS_DISTANCE_HUGE_VEHICLES = 10000, FOCUS_DISTANCE_OFFSET_HUGE_VEHICLES = 2000, SPAWN_FOCUS_DISTANCE = 20;

    /// <summary>Whether the bot stands guard, and has not yet made out whom he looks at.</summary>
    public bool slowTargetDetection;
    /// <summary>How much a guard has made out of his target, 0 to 1.</summary>
    public float targetDetectionProgress;
    private float slowTargetDetectionRate = 1;
    private FocusDistance infantryFocus = new() { max = MAX_FOCUS_DISTANCE_INFANTRY, offset = FOCUS_DISTANCE_OFFSET_INFANTRY };
    private FocusDistance vehicleFocus = new() { max = MAX_FOCUS_DISTANCE_VEHICLES, offset = FOCUS_DISTANCE_OFFSET_VEHICLES };
    private FocusDistance hugeVehicleFocus = new() { max = MAX_FOCUS_DISTANCE_HUGE_VEHICLES, offset = FOCUS_DISTANCE_OFFSET_HUGE_VEHICLES };
    /// <summary>The direction from which the bot was last shot at.</summary>
    public Vector3 takingFireDirection;
    private TimedAction takingFireAction = new(3);

    public bool IsTakingFire() => !takingFireAction.TrueDone() && !mind.IsMeleeCharging();

    /// <summary>Called when a new life begins: the bot sees only what is near at first, and has heard no shots.</summary>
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

    /// <summary>Whether the bot makes out an enemy. Fog, distance and a vehicle around the enemy make it a matter of luck.</summary>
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

    /// <summary>Makes the bot look farther and farther while he fights nobody.</summary>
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

    /// <summary>Makes a guard aware of whoever he has in sight: sooner if that one is near, later if he lies down.</summary>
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

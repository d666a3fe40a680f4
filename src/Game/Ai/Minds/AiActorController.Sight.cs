/*
 * Decides whether an enemy can be noticed and how fast a bot becomes sure of him. The FOV tests
 * compare directions, and CanSeeActorFog adds distance, fog and luck. With slow detection on,
 * UpdateFocus lets Detect fill targetDetectionProgress, and until it reaches 1 HasSpottedTarget
 * stays false even though a target is set. While no target is spotted, UpdateFocus also widens the
 * three focus ranges.
 */
namespace Game;

/// <summary>Whom he notices. The registry asks this about enemies that could be seen.</summary>
public sealed partial class AiActorController
{
    /// <summary>
    /// The cosine of about 49 degrees, so he sees that far to either side of where he faces.
    /// </summary>
    private const float SIGHT_FOV_DOT = 0.65f, DETECTION_RATE_CLOSE_MULTIPLIER = 3, SLOW_DETECTION_CLOSE_DISTANCE_RANGE = 25, DETECTION_RATE_PRONE_MULTIPLIER = 0.5f;
    private const float MAX_FOCUS_DISTANCE_INFANTRY = 1000, FOCUS_DISTANCE_OFFSET_INFANTRY = 50, MAX_FOCUS_DISTANCE_VEHICLES = 3000;
    private const float FOCUS_DISTANCE_OFFSET_VEHICLES = 300, MAX_FOCUS_DISTANCE_HUGE_VEHICLES = 10000, FOCUS_DISTANCE_OFFSET_HUGE_VEHICLES = 2000;

    /// <summary>He grows aware of an enemy only by and by.</summary>
    [State] public bool slowTargetDetection;
    /// <summary>0 to 1: how much of its target it has made out.</summary>
    [State] public float targetDetectionProgress;
    /// <summary>
    /// Progress per second: a rate of 0.5 takes two seconds from 0 to 1.
    /// </summary>
    private float slowTargetDetectionRate = 1;
    public FocusDistance infantryFocus, vehicleFocus, hugeVehicleFocus;
    /// <summary>Where the shots come from.</summary>
    [State] public Vector3 takingFireDirection;
    public TimedAction takingFireAction = new(3), onlyPreferredOrHighPriorityTargetAction = new(2);

    public override bool IsTakingFire() => !takingFireAction.TrueDone() && !IsMeleeCharging();
    public bool OnlyAllowPreferredOrHighPriorityTargets() => !onlyPreferredOrHighPriorityTargetAction.TrueDone();

    public void MarkTakingFireFrom(Vector3 direction)
    {
        takingFireDirection = direction;
        takingFireAction.Start();
    }

    public bool CanSeeActorFOV(Actor enemy) => modifier.ignoreFovCheck || enemy.IsHighlighted()
        || Vector3.Dot((enemy.Position() - actor.Position()).Normalized(), facingDirectionVector) > SIGHT_FOV_DOT;

    public bool CanSeePointFOV(Vector3 point) => Vector3.Dot((point - actor.CenterPosition()).Normalized(), facingDirectionVector) > SIGHT_FOV_DOT;

    /// <summary>Fog, distance and cover of a vehicle make it a matter of luck.</summary>
    public bool CanSeeActorFog(Actor enemy, float modifiedDistance)
    {
        // An enemy already spotted is not left to luck again, or he would flicker in and out of
        // sight from call to call.
        if (enemy == target && HasSpottedTarget())
            return true;
        var isHighlighted = enemy.IsHighlighted();
        // Highlighted enemies are exempt from the distance limit, but fog can still hide them.
        if (!isHighlighted && modifier.maxDetectionDistance < modifiedDistance)
            return false;
        var chance = 1f;
        if (RenderSettings.Fog)
        {
            var density = RenderSettings.FogDensity * modifiedDistance;
            if (enemy.GetTargetType() is Actor.TargetType.Air or Actor.TargetType.AirFastMover)
                density /= 2;
            // Falls off with the square of density. With fog 0.005 at 200 metres, density is 1,
            // clarity 0.37 and its square 0.14, which normal difficulty doubles to 0.27. For an
            // aircraft density is 0.5, and the chance comes to 1.2, a certainty.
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

    /// <summary>
    /// A living target counts as spotted from this moment, however little progress was made.
    /// </summary>
    public void DeactivateSlowTargetDetection() => slowTargetDetection = false;

    /// <summary>Who fights nobody looks farther and farther.</summary>
    private void UpdateFocus()
    {
        // Comes first, so that a target made out in this call already stops the ranges from
        // growing.
        if (slowTargetDetection)
            Detect();
        if (HasSpottedTarget())
            return;
        infantryFocus.AutoGain(PARAMETERS.FOCUS_DISTANCE_GAIN_INFANTRY);
        vehicleFocus.AutoGain(PARAMETERS.FOCUS_DISTANCE_GAIN_VEHICLES);
        hugeVehicleFocus.AutoGain(PARAMETERS.FOCUS_DISTANCE_GAIN_HUGE_VEHICLES);
    }

    private void Detect()
    {
        var rate = slowTargetDetectionRate;
        // Nearness outweighs lying down. At a rate of 0.5, an enemy at 10 metres is made out in
        // 0.67 seconds, a prone one at 100 metres in 4.
        if (HasTarget())
            rate *= targetDistance < SLOW_DETECTION_CLOSE_DISTANCE_RANGE ? DETECTION_RATE_CLOSE_MULTIPLIER
                : target!.stance == Actor.Stance.Prone ? DETECTION_RATE_PRONE_MULTIPLIER : 1;
        // With no target, progress sinks back towards 0 instead of starting over.
        targetDetectionProgress = Maths.MoveTowards(targetDetectionProgress, target ? 1 : 0, rate * Clock.FrameTime);
        if (targetDetectionProgress < 1)
            return;
        slowTargetDetection = false;
        StartAcquireTargetAimPenaltyAction(1);
    }
}

/*
 * Bends the velocity in each frame before the base class runs its own step, once the delay set at
 * launch is over. Climb leads to a point near the target and then sets diving, which hands over to
 * Dive. Miss ends the steering for good and leaves the missile to gravity.
 */
namespace Game;

/// <summary>Steers the missile: it climbs, flies over to its target, and dives onto it.</summary>
public partial class TargetSeekingMissile
{
    protected override void OnFrame()
    {
        if (isTrackingTarget && currentTarget && currentTarget.CountermeasuresAreActive())
            Miss();
        if (thrustStartAction.TrueDone())
            Steer();
        base.OnFrame();
    }

    private void Steer()
    {
        if (!thrustEnabled)
            LightMotor();
        if (missing)
        {
            velocity += Physics.Gravity * Clock.FrameTime;
            return;
        }
        if (!HasTargetPoint(out var point))
            return;
        var wanted = (diving ? Dive(point - Transform.Position + Drift()) : Climb(point - Transform.Position + Drift())) * configuration.speed;
        // Weaker while climbing and for the first 3 seconds after launch: 200 becomes 140.
        var acceleration = correctionAcceleration * (diving && inaccurateDiveAction.TrueDone() ? 1 : INACCURATE_ACCELERATION_MULTIPLIER);
        velocity = Maths.MoveTowards(velocity, wanted, acceleration * Clock.FrameTime);
    }

    private void LightMotor()
    {
        thrustEnabled = true;
        ShowMotor(true);
        if (!currentTarget)
            velocity = noTargetVelocity;
    }

    private Vector3 Drift()
    {
        var time = Clock.Time * driftSpeed;
        return maxDrift * new Vector3(MathF.Sin(driftPhase + time * 0.93f), 0, MathF.Sin(driftPhase + time * 0.87f));
    }

    private Vector3 Climb(Vector3 way)
    {
        var level = way with { Y = 0 };
        if (level.Length() < DIVE_DISTANCE)
        {
            diving = true;
            // Gives the dive a second in which flying away from the target does not count as a
            // miss.
            cannotMissDiveAction.Start();
        }
        // Three metres or more below the set altitude it rises 3 for each 1 forward, about 72
        // degrees; at or above it, it flies level.
        return (level.Normalized() + new Vector3(0, Math.Clamp(targetAltitude - Transform.Position.Y, 0, 3), 0)).Normalized();
    }

    private Vector3 Dive(Vector3 way)
    {
        if (cannotMissDiveAction.TrueDone() && Vector3.Dot(way, velocity) < 0)
            Miss();     // the missile has passed its target
        // Taking off part of the present course overcorrects, which cancels sideways motion
        // sooner.
        return missing ? Vector3.Zero : (way.Normalized() - VELOCITY_COMPENSATION * velocity.Normalized()).Normalized();
    }

    private void Miss()
    {
        missing = true;
        DropTracking();
    }
}

namespace Game;

/// <summary>
/// The wheels of an aircraft. They roll freely while the engine runs, and brake while it is off or the throttle is pulled back. They also
/// report hard landings as crashes, because their springs would soften any fall.
/// </summary>
public sealed class LandingWheels : Component
{
    private const float RUNNING_POWER = 0.75f;

    public WheelCollider[] wheels = [];
    /// <summary>The braking torque of each wheel, in newton metres.</summary>
    public float brakeTorque = 2000;
    /// <summary>The throttle below which the wheels are braked; −1 is fully back.</summary>
    public float rollingThrottle = -0.3f;
    private Vehicle? vehicle;
    private bool stood;
    private Vector3 lastVelocity;

    protected override void OnCreated() => vehicle = GetInParents<Vehicle>(includeInactive: true);

    protected override void OnPhysicsStep()
    {
        if (!vehicle || !vehicle.rigidbody)
            return;
        var brakes = vehicle.engine.power < RUNNING_POWER || vehicle.driverInput.Y < rollingThrottle;
        var stands = false;
        foreach (var wheel in wheels)
        {
            wheel.BrakeTorque = brakes ? brakeTorque : 0;
            if (stands || !wheel.GetGroundHit(out var ground))
                continue;
            stands = true;
            if (!stood)
                vehicle.Crash(-Vector3.Dot(lastVelocity, ground.Normal), ground.Point);
        }
        (stood, lastVelocity) = (stands, vehicle.rigidbody.Velocity);
        // A plane stands with its nose up: with brakes alone it would creep backwards for ever.
        if (stands && vehicle is Plane && !vehicle.HasDriver() && vehicle.IsStill())
            vehicle.Hold(vehicle.rigidbody);
    }
}

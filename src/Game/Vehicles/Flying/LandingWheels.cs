namespace Game;

/// <summary>
/// The wheels of an aircraft: free while its engine runs, braked while it stands and whenever the throttle is pulled back. Their springs
/// would swallow any fall, so they report a hard landing as the crash that it is.
/// </summary>
public sealed class LandingWheels : Component
{
    private const float RUNNING_POWER = 0.75f;

    public WheelCollider[] wheels = [];
    /// <summary>Newton metres at each of them.</summary>
    public float brakeTorque = 2000;
    /// <summary>They are braked below it.</summary>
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
        // A plane stands with its nose up: on braked wheels alone it would creep backwards for ever.
        if (stands && vehicle is Plane && !vehicle.HasDriver() && vehicle.IsStill())
            vehicle.Hold(vehicle.rigidbody);
    }
}

namespace Game;

/// <summary>The wheels of an aircraft: free while its engine runs, braked while it stands and whenever the throttle is pulled back.</summary>
public sealed class LandingWheels : Component
{
    private const float RUNNING_POWER = 0.75f;

    public WheelCollider[] wheels = [];
    /// <summary>Newton metres at each of them.</summary>
    public float brakeTorque = 2000;
    /// <summary>They are braked below it.</summary>
    public float rollingThrottle = -0.3f;
    private Vehicle? vehicle;

    protected override void OnCreated() => vehicle = GetInParents<Vehicle>(includeInactive: true);

    protected override void OnPhysicsStep()
    {
        var brakes = !vehicle || vehicle.engine.power < RUNNING_POWER || vehicle.driverInput.Y < rollingThrottle;
        foreach (var wheel in wheels)
            wheel.BrakeTorque = brakes ? brakeTorque : 0;
    }
}

namespace Game;

/// <summary>A helicopter: its rotor pushes it in the direction of the rotor's axis, and the pilot tilts that.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed class Helicopter : Aircraft
{
    private const float MANOUVERABILITY_SCALE = 0.35f, GROUND_EFFECT_START_ALTITUDE = 20, GROUND_EFFECT_ALTITUDE_GAIN = 0.1f;
    /// <summary>The altitude, in metres, below which the helicopter stands on its skids.</summary>
    private const float STANDING_ALTITUDE = 1.3f;
    private const float MAX_SPIN = 1.5f, SINK = 0.5f, BURNING_THRUST = 0.3f, AXIS_TILT = 0.05f, LIFT_TILT = 0.15f;

    /// <summary>How much harder than its own weight the rotor can lift, in metres per second squared, and how quickly the helicopter turns.</summary>
    public float rotorForce = 5, manouverability = 1;
    /// <summary>How much stronger the rotor is when it pushes against the direction of flight: 0.3 is 30 % more.</summary>
    public float extraForceWhenStopping = 0.3f;
    /// <summary>The share of control that the pilot has left while the helicopter burns.</summary>
    public float controlWhenBurning = 0.1f;
    /// <summary>How much more the rotor lifts close to the ground, in metres per second squared.</summary>
    public float groundEffectAcceleration = 2;
    /// <summary>How much more lift each metre per second of speed ahead gives.</summary>
    public float aerodynamicLift = 0.03f;

    [State] public Vector3 randomBurningTorque;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (rigidbody)
            rigidbody.MaxAngularVelocity = MAX_SPIN;
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (dead || !rigidbody)
            return;
        MeasureAltitude();
        var (up, forward) = (Transform.Up, Transform.Forward);
        rigidbody.AddForce(up * (Vector3.Dot((forward + LIFT_TILT * up).Normalized(), cachedVelocity) * aerodynamicLift));
        if (Driver() is not { IsAlive: true } driver)
        {
            driverInput = default;
            return;
        }
        driverInput = Clamp4(driver.controller.HelicopterInput()) * engine.power;
        // The rotor also pulls ahead a little. Without this the helicopter would slide away while the pilot waits.
        if (altitude < STANDING_ALTITUDE && driverInput.Y <= 0)
            return;
        var axis = (up + AXIS_TILT * forward).Normalized();
        axis = (axis - new Vector3(0, AXIS_TILT * axis.Y, 0)).Normalized();
        var thrust = axis * Thrust(axis, driverInput.Y);
        // A burning helicopter goes down and does not obey its pilot.
        if (burning)
        {
            rigidbody.AddForce(thrust * BURNING_THRUST);
            return;
        }
        rigidbody.AddForce(thrust);
        rigidbody.AddRelativeTorque(new Vector3(driverInput.W, driverInput.X, -driverInput.Z) * (manouverability * MANOUVERABILITY_SCALE));
    }

    protected override void StartBurning(Actor? source)
    {
        base.StartBurning(source);
        randomBurningTorque = Dice.Game.InsideSphere * 0.005f + new Vector3(0, 0.025f, 0);
    }

    /// <summary>How hard the rotor lifts. Without any throttle it nearly carries the helicopter's weight.</summary>
    private float Thrust(Vector3 axis, float throttle)
    {
        var against = Math.Clamp(-Vector3.Dot(axis, cachedVelocity.Normalized()), 0, 1);
        var cushion = (GROUND_EFFECT_START_ALTITUDE - altitude) * MathF.Max(throttle, 0) * axis.Y * GROUND_EFFECT_ALTITUDE_GAIN;
        return (1 + extraForceWhenStopping * against) * throttle * rotorForce
            + groundEffectAcceleration * Math.Clamp(cushion, 0, 1) - Physics.Gravity.Y - SINK;
    }
}

namespace Game;

/// <summary>
/// A plane. The faster it flies, the more its wings lift it; this also depends on the angle at which the air meets them. It retracts its
/// landing gear after take-off and lowers it to land.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public sealed class Plane : Aircraft
{
    private const float RETRACT_LANDING_GEAR_SPEED_THRESHOLD = 30, RETRACT_LANDING_GEAR_ALTITUDE_THRESHOLD = 20;
    private const float EXTEND_LANDING_GEAR_ALTITUDE_THRESHOLD = 50, LANDING_PHYSICS_ALTITUDE = 10;
    private const float LIFT_SPEED_THRESHOLD_MIN = 10, LIFT_SPEED_THRESHOLD_MAX = 30;
    private const float AIRBRAKE_DRAG_FLIGHT = 0.05f, AIRBRAKE_DRAG_LANDING = 0.1f;
    private const float AIRBRAKE_THROTTLE = -0.3f, AIRBRAKE_FLIGHT_SPEED = 60, WHEEL_BRAKE = 0.5f, WHEEL_BRAKE_MAX_SPEED = 30, STANDING_SPEED = 0.1f;
    private const float UNMANNED_LIFT = 0.1f, UNMANNED_THRUST = 0.2f;

    /// <summary>
    /// How well the wings lift, and how well the controls work, by the angle in degrees between the nose and the direction of flight. The angle
    /// is positive if the nose points higher.
    /// </summary>
    public Curve liftVsAngleOfAttack = new(), controlVsAngleOfAttack = new();
    /// <summary>The object along whose forward axis the engine pulls; null for the plane's own axis.</summary>
    public Transform? thruster;
    /// <summary>How hard the wings lift; multiplies <see cref="liftVsAngleOfAttack"/>.</summary>
    public float baseLift = 0.5f;
    /// <summary>How hard the engine pulls at full throttle, and with the throttle pulled back; <c>acceleration</c> applies in between.</summary>
    public float accelerationThrottleUp = 12, accelerationThrottleDown = 8;
    public new float acceleration = 10;
    /// <summary>How much higher the engine sounds at full throttle: 0.1 is a tenth.</summary>
    public float throttleEngineAudioPitchControl = 0.1f;
    /// <summary>
    /// How strongly speed turns the nose down (below 0) or up, and how strongly the air resists when the plane drifts sideways, up or down.
    /// </summary>
    public float autoPitchTorqueGain = -0.001f, perpendicularDrag = 1;
    /// <summary>How quickly the plane pitches, turns and rolls.</summary>
    public float pitchSensitivity = 1, yawSensitivity = 0.5f, rollSensitivity = 1;
    /// <summary>Seconds until the wings lift fully after the pilot has got in, or has braked on the ground.</summary>
    public float liftGainTime = 7;
    /// <summary>The share of control that the pilot has left while the plane burns.</summary>
    public float controlWhenBurning = 0.1f;
    /// <summary>Objects that are active only while the landing gear is down.</summary>
    public SceneObject[] landingGearActivationObjects = [];

    [State] public bool airbrake, gearsRetracted;
    private TimedAction engineOnAction = new(1), liftGainAction = new(1), retractLandingGearAction = new(2), extendLandingGearAction = new(2);

    protected override void OnDriverEntered()
    {
        base.OnDriverEntered();
        engineOnAction.Start();
        liftGainAction.StartLifetime(liftGainTime);
    }

    protected override void StartBurning(Actor? source)
    {
        base.StartBurning(source);
        if (rigidbody)
            rigidbody.Drag = rigidbody.AngularDrag = 0;
        acceleration = 4;
        perpendicularDrag *= 0.1f;
    }

    public void RetractLandingGear() => SetGear(isDown: false);
    public void ExtendLandingGear() => SetGear(isDown: true);

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (dead || !rigidbody)
            return;
        MeasureAltitude();
        var driver = Driver();
        driverInput = driver is { IsAlive: true } ? Clamp4(driver.controller.AirplaneInput()) : default;
        airbrake = driverInput.Y < AIRBRAKE_THROTTLE;
        if (!engineOnAction.TrueDone())
        {
            if (airbrake)
                engineOnAction.Start();
            return;
        }
        var lands = (!driver || airbrake) && altitude < EXTEND_LANDING_GEAR_ALTITUDE_THRESHOLD;
        MoveGear(lands);
        Fly(rigidbody, driver, lands);
    }

    private void Fly(Rigidbody body, bool isManned, bool lands)
    {
        var speed = cachedLocalVelocity.Z;
        var angleOfAttack = MathF.Atan2(-cachedLocalVelocity.Y, speed) * Maths.RadiansToDegrees;
        var coefficient = liftVsAngleOfAttack.At(angleOfAttack);
        var carried = Math.Clamp((speed - LIFT_SPEED_THRESHOLD_MIN) / (LIFT_SPEED_THRESHOLD_MAX - LIFT_SPEED_THRESHOLD_MIN), 0, 1);
        var lift = speed * coefficient * carried * baseLift * (isManned ? 1 : UNMANNED_LIFT);
        var autoPitch = speed * coefficient * autoPitchTorqueGain;
        var thrust = engine.power * engine.power * (isManned ? 1 : UNMANNED_THRUST);
        var control = controlVsAngleOfAttack.At(angleOfAttack) * engine.power;
        if (!liftGainAction.TrueDone())
        {
            var gained = liftGainAction.Ratio() * liftGainAction.Ratio();
            lift *= gained;
            autoPitch *= gained;
        }
        if (burning)
        {
            control *= controlWhenBurning;
            thrust *= 0.7f;
            lift *= 0.6f;
        }
        var isTouchingDown = lands && altitude < LANDING_PHYSICS_ALTITUDE;
        var braking = Brake(speed, lands, isTouchingDown, ref thrust);
        var hold = (isManned, lands) switch { (true, _) => isTouchingDown ? 0.7f : 1, (false, true) => 0.1f, _ => 1 };
        var damping = new Vector3(-perpendicularDrag * cachedLocalVelocity.X, -perpendicularDrag * carried * hold * cachedLocalVelocity.Y, braking);
        body.AddForce(2 * (Vector3.TransformNormal(damping, cachedLocalToWorldMatrix) + Pull(isManned) * thrust * (thruster ? thruster : Transform).Forward + lift * Transform.Up));
        body.AddRelativeTorque(new Vector3(autoPitch + control * driverInput.W * pitchSensitivity, control * driverInput.X * yawSensitivity,
            -2 * control * driverInput.Z * rollSensitivity));
    }

    /// <summary>
    /// How hard the brakes work: flaps in the air, and on the ground the wheels, too. While the wheels brake, the engine does not pull, and the
    /// wings lose their lift for a while.
    /// </summary>
    private float Brake(float speed, bool lands, bool isTouchingDown, ref float thrust)
    {
        if (!airbrake || !lands && speed <= AIRBRAKE_FLIGHT_SPEED)
            return 0;
        var braking = -speed * (lands ? AIRBRAKE_DRAG_LANDING : AIRBRAKE_DRAG_FLIGHT);
        if (!isTouchingDown || speed is <= STANDING_SPEED or >= WHEEL_BRAKE_MAX_SPEED)
            return braking;
        liftGainAction.StartLifetime(liftGainTime);
        thrust = 0;
        return braking - WHEEL_BRAKE;
    }

    private float Pull(bool isManned)
    {
        if (!isManned)
            return acceleration;
        var throttle = driverInput.Y;
        engine.targetPitch = 1 + throttle * throttleEngineAudioPitchControl;
        return Maths.Lerp(acceleration, throttle >= 0 ? accelerationThrottleUp : accelerationThrottleDown, MathF.Abs(throttle));
    }

    private void MoveGear(bool lands)
    {
        if (!lands)
            extendLandingGearAction.Start();
        if (lands || cachedLocalVelocity.Z <= RETRACT_LANDING_GEAR_SPEED_THRESHOLD || altitude <= RETRACT_LANDING_GEAR_ALTITUDE_THRESHOLD)
            retractLandingGearAction.Start();
        if (gearsRetracted && extendLandingGearAction.TrueDone())
            ExtendLandingGear();
        else if (!gearsRetracted && retractLandingGearAction.TrueDone())
            RetractLandingGear();
    }

    private void SetGear(bool isDown)
    {
        gearsRetracted = !isDown;
        if (animator)
            animator.SetBool("landing gears", isDown);
        foreach (var gear in landingGearActivationObjects)
            gear.SetActive(isDown);
    }
}

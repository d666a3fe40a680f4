namespace Game;

/// <summary>A car with physical wheels: each has its own torque, brake and steering angle, and can lose its grip.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed class Car : Vehicle
{
    private const float STEER_RATE = 5, MIN_BRAKE_RPM = 10, BRAKE_TORQUE = 300, PARKING_TORQUE = 120;
    private const float CAN_TURN_TOWARDS_DISTANCE_BIAS = 1, NEAR = 4;

    /// <summary>How many metres the centre of mass is lowered, so that the car tips over less easily.</summary>
    public float extraStability = 0.5f;
    public float maxTorque = 300;
    /// <summary>The greatest steering angle in degrees.</summary>
    public float maxSteer = 40;
    /// <summary>The radius in metres of the smallest circle that the car can drive, for bots.</summary>
    public float turningRadius = 5;
    public new WheelConfiguration[] wheels = [];
    /// <summary>Kept for old templates, without effect.</summary>
    public float enginePitch = 1;
    [State] public float steerAngle;

    public sealed class WheelConfiguration
    {
        /// <summary>The wheel's collider. Its first child is the visible wheel.</summary>
        public WheelCollider? collider;
        public bool motor, steer;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (rigidbody)
            rigidbody.CenterOfMass -= Transform.ToLocalDirection(Vector3.UnitY) * extraStability;
        SetTorques(0, PARKING_TORQUE);
    }

    /// <summary>Whether the car can reach a place in a single curve. It cannot if the place is close by and too far to one side.</summary>
    public bool CanTurnTowards(Vector3 deltaPosition)
    {
        var distance = deltaPosition.Length();
        return distance < NEAR
            || distance > 2 * turningRadius * Vector3.Cross(deltaPosition / distance, Transform.Forward).Length() + CAN_TURN_TOWARDS_DISTANCE_BIAS;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (dead)
            return;
        var (pitch, throttle) = (HasDriver() ? 0.5f : 0, 0f);
        if (Driver() is { IsAlive: true } driver && !burning)
        {
            var input = Clamp2(driver.controller.CarInput());
            driverInput = new Vector4(input, 0, 0);
            throttle = MathF.Abs(input.Y);
            if (rigidbody)
                FreeItself(rigidbody, input, standsOnWheels: Array.TrueForAll(wheels, static wheel => wheel.collider is not { IsAlive: true, IsGrounded: false }));
            steerAngle = Maths.MoveTowards(steerAngle, input.X * maxSteer, maxSteer * STEER_RATE * Clock.FrameTime);
            foreach (var wheel in wheels)
                Steer(wheel, input.Y, ref pitch);
        }
        (engine.targetPitch, engine.targetThrottle) = (pitch, throttle);
    }

    protected override void OnLateFrame()
    {
        foreach (var wheel in wheels)
            UpdateVisuals(wheel);
    }

    protected override void OnDriverEntered()
    {
        base.OnDriverEntered();
        SetTorques(0, 0);
        if (rigidbody)
            rigidbody.WakeUp();
    }

    /// <summary>Applies the parking brake. Unlike in other vehicles, the engine stays switched on.</summary>
    protected override void DriverExited() => SetTorques(0, PARKING_TORQUE);

    /// <summary>Lets the car roll out: the engine has failed, and the driver can do nothing until the fire is put out.</summary>
    protected override void StartBurning(Actor? damageSource)
    {
        base.StartBurning(damageSource);
        if (HasDriver())
            SetTorques(0, 0);
    }

    public override void Die(Actor? killer)
    {
        base.Die(killer);
        foreach (var wheel in wheels)
            if (wheel.collider)
                wheel.collider.Object.SetActive(false);
    }

    public static void UpdateVisuals(WheelConfiguration wheel)
    {
        if (!wheel.collider || wheel.collider.Transform.Children is not [var seen, ..])
            return;
        var (position, rotation) = wheel.collider.GetWorldPose();
        seen.SetPlace(position, rotation);
    }

    private void Steer(WheelConfiguration wheel, float throttle, ref float pitch)
    {
        if (!wheel.collider)
            return;
        if (wheel.motor)
        {
            wheel.collider.MotorTorque = throttle * maxTorque;
            var isBraking = throttle < 0 && wheel.collider.Rpm > MIN_BRAKE_RPM || throttle > 0 && wheel.collider.Rpm < -MIN_BRAKE_RPM;
            wheel.collider.BrakeTorque = isBraking ? BRAKE_TORQUE : 0;
            pitch = isBraking ? 0.5f : MathF.Abs(throttle) * (throttle > 0 ? 0.6f : 0.2f) + 0.5f;
        }
        if (wheel.steer)
            wheel.collider.SteerAngle = steerAngle;
    }

    private void SetTorques(float motor, float brake)
    {
        foreach (var wheel in wheels)
            if (wheel.collider)
                (wheel.collider.MotorTorque, wheel.collider.BrakeTorque) = (motor, brake);
    }
}

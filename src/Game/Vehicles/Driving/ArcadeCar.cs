namespace Game;

/// <summary>
/// A car that drives as players expect rather than as real tyres do: wheels carry it, but it is pushed, turned and braked as a whole. Its top
/// speed follows from <see cref="acceleration"/> and <see cref="groundDrag"/>.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public partial class ArcadeCar : Vehicle
{
    private const float FORCE_STOP_FORWARD_SPEED = 0.5f, FORCE_STOP_SIDEWAYS_SPEED = 1, SLEEP_THRESHOLD = 0.05f, EMPTY_BRAKE_DRAG = 0.5f, PARKING_BRAKE = 4;
    private const float HIGH_SUSPENSION_LOAD = 0.3f, DONT_APPLY_BRAKES_WHEN_EXITING_SPEED = 8, CAN_TURN_DISTANCE = 4;
    private const float NO_GRIP = 0.5f, FULL_GRIP = 0.7f;        // limits for the upward direction of the car's roof: 60 and 45 degrees of slope
    private const int NUMBER_WHEEL_UPDATE_BUCKETS = 2, STABLE_WHEELS = 2;

    /// <summary>How many metres per second the car gains each second when it drives ahead.</summary>
    public new float acceleration = 8;
    /// <summary>How many metres per second the car gains each second in reverse gear.</summary>
    public float reverseAcceleration = 4;
    /// <summary>
    /// How many metres below the centre of mass engine and brakes act. The greater the distance, the more the front rises and dips.
    /// </summary>
    public float accelerationTipAmount = 0.3f, frictionTipAmount = 0.1f;
    /// <summary>
    /// The speed in metres per second that bots aim for; steering and the sound of brakes depend on it, too. It does not limit the car:
    /// <c>groundDrag</c> does.
    /// </summary>
    public float topSpeed = 10;
    /// <summary>
    /// How quickly the car loses speed when it slides sideways and when it brakes. At 1, about two thirds are gone after a second.
    /// </summary>
    public float slideDrag = 5, brakeDrag = 0.5f;
    /// <summary>The share of its grip that the car loses while it drifts, and how many seconds a drift lasts.</summary>
    public float driftingSlip = 0.5f, driftDuration = 1.5f;
    /// <summary>Whether the car can also swim. It then needs a <c>FloatingRigidbody</c> on the same object, and <c>allowUnderwater</c> for its seats.</summary>
    public bool isAmphibious;
    /// <summary>How many metres the centre of mass is lowered while the car stands on its wheels, so that it tips over less easily.</summary>
    public float extraStability;
    /// <summary>
    /// How quickly the car loses speed on the ground, how quickly it stops turning in any direction, and what is added to that for turning
    /// left and right. At 1, about two thirds are gone after a second.
    /// </summary>
    public float groundDrag = 0.1f, groundAngularDrag = 3, groundSteeringDrag;
    /// <summary>How quickly the car loses speed in the air, and how quickly it stops turning. At 1, about two thirds are gone after a second.</summary>
    public float airDrag, airAngularDrag = 0.1f;
    /// <summary>How hard the air presses the car down, for each metre per second of speed.</summary>
    public float downforcePerSpeed = 0.15f;
    public SoundBank? suspensionShiftSounds, brakeSounds;

    [State] public FloatingRigidbody? floatPhysics;
    [State] public bool applyBrakes = true;
    [State] public bool justSpawnedSettling;
    [State] public Vector3 centerOfMassAir;
    public Vector3 centerOfMassGrounded => centerOfMassAir - new Vector3(0, extraStability, 0);
    private Vector3 centerOfMass;
    private int wheelUpdateBaseIndex;
    private TimedAction isStableGroundedAction = new(0.1f), driftAction, justSpawnedSettleAction = new(2);
    private TimedAction highSuspensionLoadCooldown = new(0.6f), ramExitAction = new(1);

    protected override void OnCreated()
    {
        base.OnCreated();
        StartSettleAction();
        floatPhysics = Get<FloatingRigidbody>();
        if (rigidbody)
        {
            centerOfMass = centerOfMassAir = rigidbody.CenterOfMass;
            rigidbody.SleepThreshold = SLEEP_THRESHOLD;
        }
        wheelUpdateBaseIndex = Dice.Game.Range(0, NUMBER_WHEEL_UPDATE_BUCKETS);
    }

    public override bool IsAmphibious() => isAmphibious;
    public override bool IsInWater() => floatPhysics ? floatPhysics.waterDragApplied : base.IsInWater();

    /// <summary>Holds a new car in place while its suspension settles, so that it does not slide away.</summary>
    public void StartSettleAction()
    {
        justSpawnedSettleAction.Start();
        justSpawnedSettling = true;
        if (rigidbody)
            rigidbody.Constraints |= BodyConstraints.FreezePositionX | BodyConstraints.FreezePositionZ;
    }

    public void EndSettleAction()
    {
        justSpawnedSettling = false;
        if (rigidbody)
            rigidbody.Constraints &= ~(BodyConstraints.FreezePositionX | BodyConstraints.FreezePositionZ);
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (dead || !rigidbody)
            return;
        if (justSpawnedSettling && justSpawnedSettleAction.TrueDone())
            EndSettleAction();
        if (rigidbody.IsSleeping && !HasDriver())
            return;
        var touching = PushWheels(rigidbody);
        if (touching > STABLE_WHEELS)
            isStableGroundedAction.Start();
        var isStable = !isStableGroundedAction.TrueDone();
        var isInWater = floatPhysics && floatPhysics.waterDragApplied;
        Operate(rigidbody, canDrive: isStable || isAmphibious && isInWater);
        if (isInWater)
        {
            ShiftCenter(centerOfMassGrounded);
            return;
        }
        if (isStable)
            RunOnGround(rigidbody);
        else
            RunInAir(touching > 0 ? centerOfMassGrounded : centerOfMassAir);
        PushDown(rigidbody);
    }

    public override void Die(Actor? killer)
    {
        base.Die(killer);
        RunInAir(centerOfMassAir);
    }

    protected override void OnPlayerEntered()
    {
        base.OnPlayerEntered();
        if (brakeSounds)
            brakeSounds.SetPriority(2);
        if (suspensionShiftSounds)
            suspensionShiftSounds.SetPriority(3);
    }

    protected override void OnPlayerExited()
    {
        // If the player jumps out at speed, the car rolls on.
        if (LocalVelocity().Z > DONT_APPLY_BRAKES_WHEN_EXITING_SPEED)
            ramExitAction.Start();
        base.OnPlayerExited();
        if (brakeSounds)
            brakeSounds.ResetPriority();
        if (suspensionShiftSounds)
            suspensionShiftSounds.ResetPriority();
    }

    protected override void OnDriverEntered()
    {
        base.OnDriverEntered();
        EndSettleAction();
        ChangeGear(forward: true);
        if (rigidbody)
            rigidbody.WakeUp();
    }

    /// <summary>Makes each wheel push the car up from the ground. Returns how many wheels touch it.</summary>
    private int PushWheels(Rigidbody body)
    {
        wheelUpdateBaseIndex = (wheelUpdateBaseIndex + 1) % NUMBER_WHEEL_UPDATE_BUCKETS;
        var (touching, load) = (0, 0f);
        for (var i = 0; i < wheels.Count; i++)
        {
            var wheel = wheels[i];
            if (playerIsInside || i % NUMBER_WHEEL_UPDATE_BUCKETS == wheelUpdateBaseIndex || wheel.WasCarriedOff(cachedLocalToWorldMatrix.Translation))
                wheel.UpdateWheel();
            load = MathF.Max(load, wheel.suspensionLoad);
            if (!wheel.isTouchingGround)
                continue;
            body.AddForceAtPosition(wheel.acceleration, wheel.touchGroundWorldPoint);
            touching++;
        }
        if (load > HIGH_SUSPENSION_LOAD && cachedVelocity.LengthSquared() > 0.25f)
            PlayHighSuspensionLoadSound((load - HIGH_SUSPENSION_LOAD) * 1.5f + 0.5f);
        return touching;
    }

    private void RunOnGround(Rigidbody body)
    {
        ShiftCenter(centerOfMassGrounded);
        body.Drag = groundDrag;
        body.AngularDrag = groundAngularDrag * (driftAction.TrueDone() ? 1 : 1 - driftingSlip);
        var wereBrakesOn = applyBrakes;
        if (justSpawnedSettling)
            applyBrakes = true;
        var speed = cachedLocalVelocity;
        var brake = applyBrakes ? -speed.Z * (HasDriver() ? brakeDrag : MathF.Max(brakeDrag, EMPTY_BRAKE_DRAG)) : 0;
        // Holds an empty car. With the usual brakes alone it would creep down every slope for ever.
        if (applyBrakes && !HasDriver())
            brake -= Math.Clamp(speed.Z / Clock.FrameTime, -PARKING_BRAKE, PARKING_BRAKE);
        var grip = Grip();
        if (wereBrakesOn && applyBrakes && grip == 1 && MathF.Abs(speed.Y) < FORCE_STOP_FORWARD_SPEED && MathF.Abs(speed.X) < FORCE_STOP_SIDEWAYS_SPEED
            && MathF.Abs(speed.Z) < FORCE_STOP_FORWARD_SPEED)
            Hold(body);
        body.AddForceAtPosition(Vector3.TransformNormal(new Vector3(-speed.X * slideDrag, 0, brake) * grip, cachedLocalToWorldMatrix), PointBelowCenter(frictionTipAmount));
        body.AddRelativeTorque(new Vector3(0, -body.AngularVelocity.Y * groundSteeringDrag, 0));
    }

    private void RunInAir(Vector3 center)
    {
        ShiftCenter(center);
        if (rigidbody)
            (rigidbody.Drag, rigidbody.AngularDrag) = (airDrag, airAngularDrag);
    }

    /// <summary>Presses a fast car onto the road.</summary>
    private void PushDown(Rigidbody body)
    {
        var (ahead, speed) = (cachedLocalVelocity.Z, cachedVelocity.Length());
        if (speed > 1e-3f)
            body.AddRelativeForce(new Vector3(0, -downforcePerSpeed * MathF.Abs(ahead) * ahead / speed, 0));
    }

    /// <summary>How much of its grip the car has on this slope, from 0 to 1, so that nobody drives along a wall.</summary>
    private float Grip() => Math.Clamp((Transform.Up.Y - NO_GRIP) / (FULL_GRIP - NO_GRIP), 0, 1);

    private Vector3 PointBelowCenter(float depth) => rigidbody!.WorldCenterOfMass - Transform.Up * depth;

    private void ShiftCenter(Vector3 center)
    {
        if (center == centerOfMass || !rigidbody)
            return;
        rigidbody.CenterOfMass = centerOfMass = center;
    }
}

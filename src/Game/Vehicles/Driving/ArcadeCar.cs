namespace Game;

/// <summary>
/// A car that drives as players expect rather than as tyres do: wheels carry it, and it pushes, turns and brakes itself along the ground.
/// Top speed comes of <see cref="acceleration"/> against <see cref="groundDrag"/>.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public partial class ArcadeCar : Vehicle
{
    private const float FORCE_STOP_FORWARD_SPEED = 0.5f, FORCE_STOP_SIDEWAYS_SPEED = 1, SLEEP_THRESHOLD = 0.05f, EMPTY_BRAKE_DRAG = 0.5f, PARKING_BRAKE = 4;
    private const float HIGH_SUSPENSION_LOAD = 0.3f, DONT_APPLY_BRAKES_WHEN_EXITING_SPEED = 8, CAN_TURN_DISTANCE = 4;
    private const float NO_GRIP = 0.5f, FULL_GRIP = 0.7f;        // how far up it points on slopes of 60 and of 45 degrees
    private const int NUMBER_WHEEL_UPDATE_BUCKETS = 2, STABLE_WHEELS = 2;

    /// <summary>Metres a second that it gains in a second: ahead, and backwards.</summary>
    public new float acceleration = 8;
    public float reverseAcceleration = 4;
    /// <summary>How far below the centre of mass engine and brakes act: the nose rises and dives.</summary>
    public float accelerationTipAmount = 0.3f, frictionTipAmount = 0.1f;
    /// <summary>Metres a second that bots aim for, and the scale of steering and brake sounds. It holds nobody back: <c>groundDrag</c> does.</summary>
    public float topSpeed = 10;
    /// <summary>Share of its speed that it loses in a second: sideways, and by the brake.</summary>
    public float slideDrag = 5, brakeDrag = 0.5f;
    /// <summary>Share of its grip that is gone while it drifts, and seconds for which it does.</summary>
    public float driftingSlip = 0.5f, driftDuration = 1.5f;
    /// <summary>It swims, with a <c>FloatingRigidbody</c> beside it.</summary>
    public bool isAmphibious;
    /// <summary>Metres by which the centre of mass sinks while it stands on its wheels.</summary>
    public float extraStability;
    /// <summary>Share that it loses in a second on the ground: of its speed; of its turning, in two ways that add up.</summary>
    public float groundDrag = 0.1f, groundAngularDrag = 3, groundSteeringDrag;
    /// <summary>The same in the air.</summary>
    public float airDrag, airAngularDrag = 0.1f;
    /// <summary>How hard the wind presses it down, for each metre a second.</summary>
    public float downforcePerSpeed = 0.15f;
    public SoundBank? suspensionShiftSounds, brakeSounds;

    [State] public FloatingRigidbody? floatPhysics;
    [State] public bool applyBrakes = true;
    [State] public bool justSpawnedSettling;
    [State] public Vector3 centerOfMassGrounded, centerOfMassAir;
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
            centerOfMassGrounded = centerOfMassAir - new Vector3(0, extraStability, 0);
            rigidbody.SleepThreshold = SLEEP_THRESHOLD;
        }
        driftAction = new TimedAction(driftDuration);
        maxSpeedTorque = topSpeed * speedTurnTorque;
        wheelUpdateBaseIndex = Dice.Game.Range(0, NUMBER_WHEEL_UPDATE_BUCKETS);
    }

    public override bool IsAmphibious() => isAmphibious;
    public override bool IsInWater() => floatPhysics ? floatPhysics.waterDragApplied : base.IsInWater();

    /// <summary>Lets a new car sink into its springs without sliding off.</summary>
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
        // Whoever jumps off at speed lets it roll on.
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

    /// <returns>How many wheels stand on the ground.</returns>
    private int PushWheels(Rigidbody body)
    {
        wheelUpdateBaseIndex = (wheelUpdateBaseIndex + 1) % NUMBER_WHEEL_UPDATE_BUCKETS;
        var (touching, load) = (0, 0f);
        for (var i = 0; i < wheels.Count; i++)
        {
            var wheel = wheels[i];
            if (playerIsInside || i % NUMBER_WHEEL_UPDATE_BUCKETS == wheelUpdateBaseIndex)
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
        // Against its drag alone an empty car would creep down every slope for ever.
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

    /// <summary>Part of its hold on the ground that a slope leaves it: nobody drives along a wall.</summary>
    private float Grip() => Math.Clamp((Transform.Up.Y - NO_GRIP) / (FULL_GRIP - NO_GRIP), 0, 1);

    private Vector3 PointBelowCenter(float depth) => rigidbody!.WorldCenterOfMass - Transform.Up * depth;

    private void ShiftCenter(Vector3 center)
    {
        if (center == centerOfMass || !rigidbody)
            return;
        rigidbody.CenterOfMass = centerOfMass = center;
    }
}

namespace Game;

/// <summary>
/// A tank on two rows of physical wheels; each row pulls by itself. Its turret is a rigid body of its own that is held by a joint and flies
/// off when the tank is destroyed.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public sealed class Tank : Vehicle
{
    private const float DEFAULT_WHEEL_HEIGHT = 0.743f, DEFAULT_TRACK_HEIGHT = 0.7f, WHEEL_DISTANCE = 4.13f;
    private const float HOLDING_TORQUE = 3, WRECK_TORQUE = 100;

    /// <summary>The wheels of each side. The visible track lies on the first two of them.</summary>
    public WheelCollider[] wheelCollidersLeft = [], wheelCollidersRight = [];
    /// <summary>Parts that vanish when the tank is destroyed.</summary>
    public Transform[] autoDestroyOnKill = [];
    public Transform? tracksLeft, tracksRight;
    public Joint? towerJoint;
    public Rigidbody? towerRigidbody;
    public float maxTorque = 7000;
    /// <summary>The grip of the wheels while the tank drives.</summary>
    public float driveStiffness = 3;
    public float extraStability = 1;
    public UvOffset? trackOffsetLeft, trackOffsetRight;
    public float trackUvSpeedMultiplier = 1;
    public OwnerIndicator? ownerIndicator;
    /// <summary>Kept for old templates, without effect.</summary>
    public float enginePitch = 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (rigidbody)
            rigidbody.CenterOfMass -= Transform.ToLocalDirection(Vector3.UnitY) * extraStability;
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (!dead)
            UpdateMovement();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (dead)
            return;
        UpdateTrack(tracksLeft, wheelCollidersLeft, trackOffsetLeft);
        UpdateTrack(tracksRight, wheelCollidersRight, trackOffsetRight);
    }

    private void UpdateMovement()
    {
        var (stiffness, brake, left, right, pitch, throttle) = (1f, HOLDING_TORQUE, 0f, 0f, 0f, 0f);
        if (Driver() is { IsAlive: true } driver && !burning)
        {
            var input = driver.controller.CarInput();
            driverInput = new Vector4(input, 0, 0);
            FreeItself(rigidbody!, input, standsOnWheels: Array.TrueForAll(wheelCollidersLeft, static wheel => wheel.IsGrounded) && Array.TrueForAll(wheelCollidersRight, static wheel => wheel.IsGrounded));
            if (input != Vector2.Zero)
            {
                (stiffness, brake) = (driveStiffness, 0);
                left = Math.Clamp((input.Y + input.X) * maxTorque, -maxTorque, maxTorque);
                right = Math.Clamp((input.Y - input.X) * maxTorque, -maxTorque, maxTorque);
            }
            throttle = MathF.Min(MathF.Abs(input.Y) + MathF.Abs(input.X), 1);
            pitch = MathF.Min(throttle + 0.7f, 1);
        }
        Pull(wheelCollidersLeft, left, brake, stiffness);
        Pull(wheelCollidersRight, right, brake, stiffness);
        (engine.targetPitch, engine.targetThrottle) = (pitch, throttle);
    }

    private static void Pull(WheelCollider[] wheels, float motor, float brake, float stiffness)
    {
        foreach (var wheel in wheels)
            (wheel.MotorTorque, wheel.BrakeTorque, wheel.ForwardStiffness) = (motor, brake, stiffness);
    }

    /// <summary>Moves and tilts a visible track with its first two wheels, and makes it run.</summary>
    private void UpdateTrack(Transform? track, WheelCollider[] wheels, UvOffset? offset)
    {
        if (!track || wheels is not [var first, var second, ..])
            return;
        var (h1, h2) = (HeightOf(first), HeightOf(second));
        track.LocalPosition = track.LocalPosition with { Y = (h1 + h2) / 2 + DEFAULT_TRACK_HEIGHT };
        track.LocalAngles = new Vector3(-MathF.Atan2(h1 - h2, WHEEL_DISTANCE) * Maths.RadiansToDegrees - 90, 0, 0);
        if (offset)
            offset.IncrementOffset(new Vector2((first.Rpm * first.Radius + second.Rpm * second.Radius) / 2 * trackUvSpeedMultiplier * Clock.FrameTime, 0));

        float HeightOf(WheelCollider wheel) => Transform.ToLocalPoint(wheel.GetWorldPose().Position).Y - DEFAULT_WHEEL_HEIGHT;
    }

    protected override void OnDriverEntered()
    {
        base.OnDriverEntered();
        if (ownerIndicator)
            ownerIndicator.SetOwner(Driver()!.team);
        if (rigidbody)
            rigidbody.WakeUp();
    }

    protected override void DriverExited()
    {
        base.DriverExited();
        if (ownerIndicator)
            ownerIndicator.SetOwner(-1);
    }

    public override void Die(Actor? killer)
    {
        base.Die(killer);
        foreach (var part in autoDestroyOnKill)
            part.Object.Destroy();
        Pull(wheelCollidersLeft, 0, WRECK_TORQUE, 1);
        Pull(wheelCollidersRight, 0, WRECK_TORQUE, 1);
    }

    protected override void Explode()
    {
        base.Explode();
        if (towerJoint)
            towerJoint.Destroy();
        Run(ApplyExplosionForce());
    }

    /// <summary>Throws the destroyed tank into the air, its turret higher than its hull.</summary>
    private IEnumerator<Wait> ApplyExplosionForce()
    {
        yield return Wait.Step;
        if (rigidbody)
            rigidbody.AddForce(Vector3.UnitY * 3 + Dice.Game.InsideSphere * 2, ForceMode.VelocityChange);
        if (!towerRigidbody)
            yield break;
        towerRigidbody.AddForce(Vector3.UnitY * 25 + Dice.Game.InsideSphere * 6, ForceMode.VelocityChange);
        towerRigidbody.AddTorque(Dice.Game.InsideSphere * 10, ForceMode.VelocityChange);
    }
}

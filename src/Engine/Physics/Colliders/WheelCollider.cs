namespace Engine;

/// <summary>
/// A wheel with a suspension spring. It finds the ground below it with a ray, carries its share of the body's weight, and turns torque into a
/// force as far as the tyre grips. Queries and other bodies pass through it. Its object's forward axis is the direction in which it rolls.
/// </summary>
public sealed class WheelCollider : Collider
{
    private const float rollingLoss = 0.01f;        // rolling resistance as part of the load on the wheel
    private const float usualSpring = 128, usualDamper = 11;   // for each kilogram on the wheel: the car rocks 1.8 times a second, and soon comes to rest
    private const float tilt = 0.1f;                // part of the height of the centre of mass that side forces can use to tilt the body
    private Predicate<Collider>? isOwnBody;
    private RayHit ground;
    private float spin;                             // radians per second, positive ahead
    private float turned;                           // degrees that the visible wheel has rolled

    /// <summary>Centre of the wheel, in the space of its object, while the spring is fully compressed.</summary>
    public Vector3 Center { get; set; }
    public float Radius { get; set; } = 0.5f;
    public float Mass { get; set; } = 20;
    /// <summary>How many metres the wheel can hang down below <see cref="Center"/>.</summary>
    public float SuspensionDistance { get; set; } = 0.3f;
    /// <summary>Stiffness of the spring in newtons for each metre; 0 chooses one that suits the weight.</summary>
    public float Spring { get; set; }
    /// <summary>Damping of the spring in newtons for each metre per second; 0 chooses a value that suits the weight.</summary>
    public float Damper { get; set; }
    /// <summary>The tyre's greatest force ahead or back before it slips, as a fraction of the load on it.</summary>
    public float ForwardStiffness { get; set; } = 1;
    public float SidewaysStiffness { get; set; } = 1;

    /// <summary>Torque of the engine on the wheel, in newton metres; negative to drive backwards.</summary>
    public float MotorTorque { get; set; }
    /// <summary>Torque with which the brake holds the wheel, in newton metres.</summary>
    public float BrakeTorque { get; set; }
    /// <summary>Angle by which the wheel is steered to the right, in degrees.</summary>
    public float SteerAngle { get; set; }

    /// <summary>Revolutions of the wheel per minute.</summary>
    public float Rpm => spin * 60 / MathF.Tau;
    public bool IsGrounded { get; private set; }

    /// <summary>Finds the point where the tyre touches the ground; false while the wheel is in the air.</summary>
    public bool GetGroundHit(out RayHit hit)
    {
        hit = ground;
        return IsGrounded;
    }

    /// <summary>Position and rotation at which the wheel's model should be drawn.</summary>
    public (Vector3 Position, Quaternion Rotation) GetWorldPose()
    {
        var top = Transform.ToWorldPoint(Center);
        var drop = IsGrounded ? Math.Clamp(Vector3.Dot(top - ground.Point, Transform.Up) - Radius, 0, SuspensionDistance) : SuspensionDistance;
        return (top - Transform.Up * drop, Transform.Rotation * Maths.FromAngles(0, SteerAngle, 0) * Maths.FromAngles(turned, 0, 0));
    }

    public override void CollectTriangles(in Bounds area, List<Vector3> corners) { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Simulation.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Simulation.Remove(this);
        IsGrounded = false;
    }

    internal override bool Place(ref SolidShape shape) => false;

    /// <summary>Applies the forces of the wheel to the body: those of the spring, the engine and the brake.</summary>
    /// <param name="share">Part of the body's mass that this wheel carries.</param>
    internal void Push(float step, float share)
    {
        var body = Body!;
        if (body.Solid is null || body.IsSleeping && MotorTorque == 0)
            return;
        isOwnBody ??= collider => ReferenceEquals(collider.Carrier, Body);
        ref readonly var place = ref Transform.Placement;
        var up = new Vector3(place.M21, place.M22, place.M23).Normalized();
        var top = Vector3.Transform(Center, place);
        // The ray starts above the wheel, so that a wheel that was pressed into the ground finds it again.
        IsGrounded = Physics.Raycast(top + up * Radius, -up, out ground, SuspensionDistance + 2 * Radius, Physics.LayersMeeting(Object.Layer), isOwnBody, triggers: false);
        if (IsGrounded)
            Stand(body, step, body.Mass * share, up);
        else
            SpinFreely(step);
        turned += spin * step * Maths.RadiansToDegrees;
        if (MathF.Abs(turned) > 360)
            turned %= 360;
    }

    private void Stand(Rigidbody body, float step, float mass, Vector3 up)
    {
        // The wheel already works against the gravity of this step, or parked cars would creep downhill.
        var speed = body.GetPointVelocity(ground.Point) + (body.UseGravity ? Physics.Gravity * step : Vector3.Zero);
        if (ground.Body is { IsAlive: true } below)
            speed -= below.GetPointVelocity(ground.Point);
        // Spring and damper are worked out for the end of the step, so that even stiff ones don't shake.
        var pressed = SuspensionDistance + 2 * Radius - ground.Distance;
        var spring = Spring > 0 ? Spring : usualSpring * mass;
        var stiffness = (Damper > 0 ? Damper : usualDamper * mass) + spring * step;
        var load = (spring * pressed - stiffness * Vector3.Dot(speed, up)) / (1 + stiffness * step / mass);
        if (load <= 0)
        {
            SpinFreely(step);
            return;
        }
        body.AddForceAtPosition(up * load, ground.Point, ForceMode.Force);

        ref readonly var place = ref Transform.Placement;
        var (right, forward) = (new Vector3(place.M11, place.M12, place.M13), new Vector3(place.M31, place.M32, place.M33));
        var (sine, cosine) = MathF.SinCos(SteerAngle * Maths.DegreesToRadians);
        var ahead = forward * cosine + right * sine;
        ahead = (ahead - ground.Normal * Vector3.Dot(ahead, ground.Normal)).Normalized();
        var aside = Vector3.Cross(ground.Normal, ahead);
        var rolling = Vector3.Dot(speed, ahead);
        var halt = -rolling * mass / step;
        var brake = BrakeTorque / Radius + load * rollingLoss;
        var push = MotorTorque / Radius + Math.Clamp(halt, -brake, brake);
        // A tyre that slides sideways still pulls: tanks turn that way.
        var most = load * SidewaysStiffness;
        var hold = Math.Clamp(-Vector3.Dot(speed, aside) * mass / step, -most, most);
        // The tyre slips when push and side force together are more than it can hold.
        var used = new Vector2(push / (load * ForwardStiffness + 1e-3f), hold / (most + 1e-3f)).Length();
        var slip = MathF.Max(used, 1);
        var height = Vector3.Dot(body.WorldCenterOfMass - ground.Point, up);
        body.AddForceAtPosition((ahead * push + aside * hold) / slip, ground.Point + up * (height * (1 - tilt)), ForceMode.Force);
        spin = rolling / Radius;
        if (ground.Body is { IsAlive: true, IsKinematic: false } carrier)
            carrier.AddForceAtPosition(-up * load, ground.Point, ForceMode.Force);
    }

    private void SpinFreely(float step)
    {
        var inertia = MathF.Max(Mass * Radius * Radius / 2, 1e-3f);
        spin += MotorTorque / inertia * step;
        spin = Maths.MoveTowards(spin, 0, (BrakeTorque / inertia + 1) * step);
        spin = Math.Clamp(spin, -300, 300);
    }
}

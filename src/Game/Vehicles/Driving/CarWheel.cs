namespace Game;

/// <summary>
/// A wheel without a body of its own: a ray looks for the ground below it, and the nearer that is, the harder the spring pushes the car up.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public sealed class CarWheel : Component
{
    private const int LAYER_MASK = Masks.Level;
    private const float WHEEL_TURN_SPEED = 5, DAMPED_TIME = 1f / 60;

    /// <summary>Metres that the spring reaches, and from the axle to the ground.</summary>
    public float suspensionHeight = 0.5f, wheelRadius = 0.3f;
    /// <summary>How hard the spring pushes, and how soon it comes to rest.</summary>
    public float suspensionAcceleration = 10, suspensionDrag = 100;
    /// <summary>What is seen of it; its axle lies along z.</summary>
    public Transform? wheelModel;
    /// <summary>It is seen to roll, or to roll the other way.</summary>
    public bool rotate = true, invertRotation;
    /// <summary>Degrees at full steering.</summary>
    public float turnAngle = 20;
    /// <summary>Where its speed is taken, for the tracks of a tank that turns on the spot.</summary>
    public Transform? speedSampleTransform;

    /// <summary>0 hangs free, 1 is pushed together.</summary>
    [State] public float suspensionLoad;
    [State] public bool isTouchingGround;
    /// <summary>−1 left to 1 right.</summary>
    [State] public float turn;
    [State] public Vehicle? vehicle;
    /// <summary>What the spring does to the car in this step.</summary>
    [State] public Vector3 acceleration;
    [State] public Vector3 touchGroundWorldPoint;
    /// <summary>As it was last touched.</summary>
    [State] public RayHit ground;
    private Vector3 localRayOrigin, localDownVector, localOriginPosition;
    private float roll;

    protected override void OnCreated()
    {
        vehicle = GetInParents<Vehicle>(includeInactive: true);
        if (!vehicle)
            return;
        var raised = new Vector3(0, suspensionHeight, 0);
        localRayOrigin = vehicle.Transform.ToLocalPoint(Transform.Position) + raised;
        localDownVector = vehicle.Transform.ToLocalDirection(-Transform.Up);
        localOriginPosition = Transform.LocalPosition + raised;
    }

    protected override void OnStarted()
    {
        if (vehicle)
            vehicle.wheels.Add(this);
    }

    /// <summary>Looks for the ground and pushes the car up from it.</summary>
    public void UpdateWheel()
    {
        if (!vehicle || !vehicle.rigidbody || vehicle.rigidbody.IsSleeping)
            return;
        var origin = Vector3.Transform(localRayOrigin, vehicle.cachedLocalToWorldMatrix);
        var down = Vector3.TransformNormal(localDownVector, vehicle.cachedLocalToWorldMatrix);
        var length = suspensionHeight + wheelRadius;
        isTouchingGround = Physics.Raycast(origin, down, out var hit, length, LAYER_MASK);
        var distance = isTouchingGround ? hit.Distance : length;
        Transform.LocalPosition = localOriginPosition + new Vector3(0, wheelRadius - distance, 0);
        suspensionLoad = 1 - distance / length;
        if (!isTouchingGround)
            return;
        ground = hit;
        touchGroundWorldPoint = hit.Point;
        var speed = Vector3.TransformNormal(vehicle.rigidbody.GetPointVelocity(origin), vehicle.cachedWorldToLocalMatrix).Y;
        // The damper works with the usual step, or slow motion, whose steps are short, would leave the car rocking.
        acceleration = suspensionLoad * (suspensionDrag * speed * DAMPED_TIME - suspensionAcceleration) * down;
    }

    protected override void OnFrame()
    {
        if (!wheelModel || !vehicle)
            return;
        var steering = vehicle.HasDriver() ? vehicle.driverInput.X : 0;
        var speed = rotate ? Speed(vehicle) : 0;
        if (speed == 0 && turn == steering)
            return;
        roll = (roll + (invertRotation ? -1 : 1) * speed / wheelRadius * Maths.RadiansToDegrees * Clock.FrameTime) % 360;
        turn = Maths.MoveTowards(turn, steering, WHEEL_TURN_SPEED * Clock.FrameTime);
        wheelModel.LocalAngles = new Vector3(wheelModel.LocalAngles.X, turn * turnAngle, roll);
    }

    private float Speed(Vehicle car) => speedSampleTransform && car.rigidbody
        ? Vector3.Dot(car.rigidbody.GetPointVelocity(speedSampleTransform.Position), speedSampleTransform.Forward)
        : car.LocalVelocity().Z;
}

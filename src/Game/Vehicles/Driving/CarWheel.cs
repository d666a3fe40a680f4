namespace Game;

/// <summary>
/// A wheel of an <see cref="ArcadeCar"/>. It has no body of its own: it looks for the ground below, and the nearer that is, the harder its spring
/// pushes the car up.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public sealed class CarWheel : Component
{
    private const int LAYER_MASK = Masks.Level;
    private const float WHEEL_TURN_SPEED = 5, DAMPED_TIME = 1f / 60, FARTHEST_FROM_CAR = 10;

    /// <summary>The length of the spring in metres, and the radius of the wheel.</summary>
    public float suspensionHeight = 0.5f, wheelRadius = 0.3f;
    /// <summary>How hard the spring pushes the car up, and how quickly the car stops rocking.</summary>
    public float suspensionAcceleration = 10, suspensionDrag = 100;
    /// <summary>The visible wheel. Its axle must lie along z.</summary>
    public Transform? wheelModel;
    /// <summary>Whether the visible wheel rolls, and whether it rolls the other way.</summary>
    public bool rotate = true, invertRotation;
    /// <summary>How many degrees the visible wheel turns when the driver steers fully.</summary>
    public float turnAngle = 20;
    /// <summary>The place whose speed makes the wheel roll, for tanks that turn on the spot; without one it is the speed of the vehicle.</summary>
    public Transform? speedSampleTransform;

    /// <summary>How far the spring is pushed together: 0 if the wheel hangs free, 1 if it cannot give way any further.</summary>
    [State] public float suspensionLoad;
    [State] public bool isTouchingGround;
    /// <summary>How far the visible wheel is turned, from −1 to the left to 1 to the right.</summary>
    [State] public float turn;
    [State] public Vehicle? vehicle;
    /// <summary>How the spring pushes the car in this physics step.</summary>
    [State] public Vector3 acceleration;
    [State] public Vector3 touchGroundWorldPoint;
    /// <summary>The ground that the wheel touched last.</summary>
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

    /// <summary>
    /// Whether a script has set the car down far from the ground that the wheel touched. Pushed from there, the car would spin.
    /// </summary>
    public bool WasCarriedOff(Vector3 car) => isTouchingGround && Vector3.DistanceSquared(touchGroundWorldPoint, car) > FARTHEST_FROM_CAR * FARTHEST_FROM_CAR;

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
        // Uses a fixed length of time: in slow motion physics steps are short, and the car would go on rocking.
        acceleration = suspensionLoad * (suspensionDrag * speed * DAMPED_TIME - suspensionAcceleration) * down;
    }

    protected override void OnFrame()
    {
        if (!wheelModel || !vehicle)
            return;
        var steering = vehicle.driverInput.X;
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

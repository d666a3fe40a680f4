namespace Game;

/// <summary>Drives a simple car on four wheels by the keys for walking, to try out slopes and wheels without a battle.</summary>
[ForAuthors("Trials")]
public sealed class CarController : Component
{
    public WheelCollider[] WheelColForward = [], WheelColBack = [];
    /// <summary>The visible wheels, in the order of the colliders.</summary>
    public Transform[] wheelsMeshF = [], wheelsMeshB = [];
    /// <summary>Metres that a wheel hangs down while it does not touch the ground.</summary>
    public float wheelOffset = 0.1f;
    public float wheelRadius = 0.38f;
    /// <summary>Degrees that the front wheels turn at full steering.</summary>
    public float maxAngle = 40;
    /// <summary>How strongly the engine turns the wheels, and how strongly the brakes hold them.</summary>
    public float maxAccelerate = 130, maxBrake = 50;
    public Transform? MassCenter;
    private WheelData[] wheels = [];

    protected override void OnStarted()
    {
        var body = Get<Rigidbody>();
        if (body && MassCenter)
            body.CenterOfMass = MassCenter.LocalPosition;
        wheels = [.. WheelColForward.Zip(wheelsMeshF).Concat(WheelColBack.Zip(wheelsMeshB)).Select(pair => new WheelData(pair.Second, pair.First))];
    }

    protected override void OnPhysicsStep()
    {
        Drive(Input.Axis("Vertical"), Input.Axis("Horizontal"));
        foreach (var wheel in wheels)
            Follow(wheel);
    }

    private void Drive(float acceleration, float steering)
    {
        foreach (var wheel in WheelColForward)
            wheel.SteerAngle = maxAngle * steering;
        foreach (var wheel in WheelColBack)
        {
            wheel.BrakeTorque = acceleration == 0 ? maxBrake : 0;
            wheel.MotorTorque = maxAccelerate * acceleration;       // none while braking, since it would be stronger than the brake
        }
    }

    private void Follow(WheelData wheel)
    {
        var place = wheel.wheelTransform.LocalPosition;
        place.Y = wheel.col.GetGroundHit(out var ground)
            ? place.Y - (Vector3.Dot(wheel.wheelTransform.Position - ground.Point, Transform.Up) - wheelRadius)
            : wheel.wheelStartPos.Y - wheelOffset;
        wheel.wheelTransform.LocalPosition = place;
        wheel.rotation = (wheel.rotation + Clock.FrameTime * wheel.col.Rpm * 360 / 60) % 360;
        if (wheel.rotation < 0)
            wheel.rotation += 360;
        wheel.wheelTransform.LocalAngles = new Vector3(wheel.rotation, wheel.col.SteerAngle, 90);
    }

    private sealed class WheelData(Transform wheelTransform, WheelCollider col)
    {
        public readonly Transform wheelTransform = wheelTransform;
        public readonly WheelCollider col = col;
        public readonly Vector3 wheelStartPos = wheelTransform.LocalPosition;
        /// <summary>How far the wheel has turned, in degrees.</summary>
        public float rotation;
    }
}

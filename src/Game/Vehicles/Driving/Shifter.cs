namespace Game;

/// <summary>The gear lever of a car.</summary>
[ForAuthors("Vehicles")]
public sealed class Shifter : Component
{
    public float shiftSpeed = 5;
    /// <summary>How many degrees the lever turns from the reverse gear to the forward gear, on each axis.</summary>
    public Vector3 shiftForwardRotation = new(30, 0, 0);
    private ArcadeCar? car;
    private Vector3 restAngles;
    private float amount;

    protected override void OnCreated()
    {
        car = GetInParents<ArcadeCar>(includeInactive: true);
        restAngles = Transform.LocalAngles;
    }

    protected override void OnFrame()
    {
        if (!car)
            return;
        amount = Maths.MoveTowards(amount, car.inReverseGear ? 0 : 1, shiftSpeed * Clock.FrameTime);
        Transform.LocalAngles = restAngles + shiftForwardRotation * amount;
    }
}

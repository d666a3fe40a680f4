namespace Game;

/// <summary>
/// How a vehicle frees itself when it lies on its side or roof, or its wheels hang in the air: it rocks as long as the driver steers or uses the
/// throttle.
/// </summary>
public partial class Vehicle
{
    private const float LIES_BELOW = 0.4f, LIES_STILL = 1.5f, ROLLING = 2.2f, CRAWLING = 1.2f;
    private TimedAction liesAction = new(0.8f);

    /// <summary>Whether the vehicle lies on its side or roof.</summary>
    public bool Lies => Transform.Up.Y < LIES_BELOW;

    /// <summary>
    /// Rocks a vehicle that cannot drive because it lies on its side or roof or its wheels hang in the air. Called in each physics step.
    /// </summary>
    /// <param name="body">The vehicle's own body.</param>
    /// <param name="input">The driver's steering and throttle. Steering decides to which side a vehicle on its roof rolls.</param>
    /// <param name="standsOnWheels">Whether enough wheels touch the ground to drive.</param>
    protected void FreeItself(Rigidbody body, Vector2 input, bool standsOnWheels)
    {
        var lies = Lies;
        if (!lies && standsOnWheels || input == Vector2.Zero || !(lies && liesAction.TrueDone()) && body.Velocity.LengthSquared() > LIES_STILL * LIES_STILL)
        {
            liesAction.Start();
            return;
        }
        if (!liesAction.TrueDone())
            return;
        var (ahead, tilt) = (Transform.Forward, Transform.Right.Y);
        if (!lies)
        {
            if (input.Y != 0)
                body.AddForce(ahead * (input.Y * CRAWLING - Vector3.Dot(body.Velocity, ahead)), ForceMode.VelocityChange);
            return;
        }
        var side = MathF.Abs(tilt) > 0.2f ? -MathF.Sign(tilt) : input.X < 0 ? 1 : -1;
        body.AddTorque(ahead * (side * ROLLING - Vector3.Dot(body.AngularVelocity, ahead)), ForceMode.VelocityChange);
    }
}

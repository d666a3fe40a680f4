namespace Game;

/// <summary>A boat: it floats, can be driven while it is in the water, and sinks when it is destroyed.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed class Boat : Vehicle
{
    private const float SINK_TIME_MIN = 5, SINK_TIME_MAX = 10, ANCHORED_SPEED = 0.1f;
    /// <summary>
    /// How upright the boat must be to be pushed ahead, 1 being level. Otherwise a boat with its bow on a pier would push its stern under water.
    /// </summary>
    private const float LEAST_UPRIGHT = 0.92f;

    /// <summary>The points on the hull at which the water pushes the boat up.</summary>
    public Transform[] floatingSamplers = [];
    /// <summary>
    /// How hard water pushes the boat up, in metres per second squared, and the depth in metres at which a point of the hull gets the full push.
    /// </summary>
    public float floatAcceleration = 15, floatDepth = 0.5f;
    /// <summary>How hard water still pushes the boat up when it has sunk, and how hard it rolls on its way down.</summary>
    public float sinkingFloatAcceleration = 9, sinkingMaxTorque = 5;
    /// <summary>How hard the boat is pushed ahead, what share of that it has backwards, and how hard it turns.</summary>
    public float speed = 5, reverseMultiplier = 0.5f, turnSpeed = 5;
    /// <summary>How many metres the centre of mass lies below the boat's origin. The more, the steadier the boat.</summary>
    public float stability = 1;
    /// <summary>Whether bots keep this boat away from shallow water.</summary>
    public bool requireDeepWater;
    /// <summary>Kept for old templates, without effect.</summary>
    public float audioPitch = 1;

    [State] public bool inWater, isSinking;
    private TimedAction inWaterAction = new(2), sinkAction;
    private Vector3 sinkTorque;
    private float ballast;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (rigidbody)
            TakeBallast(rigidbody);
    }

    private void TakeBallast(Rigidbody body)
    {
        ballast = stability;
        body.CenterOfMass = new Vector3(0, -ballast, 0);
    }

    public override bool IsWatercraft() => true;
    /// <summary>Whether the boat is in the water and hardly moves.</summary>
    public override bool IsInWater() => !inWaterAction.TrueDone() && rigidbody && rigidbody.Velocity.LengthSquared() < ANCHORED_SPEED * ANCHORED_SPEED;

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (!rigidbody)
            return;
        if (ballast != stability)
            TakeBallast(rigidbody);     // a script has changed it
        inWater = FloatingRigidbody.ApplyFloatingPhysics(floatingSamplers, rigidbody, floatDepth, isSinking ? Sink(rigidbody) : floatAcceleration) > 1;
        if (inWater)
            inWaterAction.Start();
        engine.targetThrottle = 0;
        if (!dead)
            engine.targetPitch = Driver() is { IsAlive: true } driver ? inWater ? Push(rigidbody, Clamp2(driver.controller.BoatInput())) : 0.7f : 0;
    }

    public override void Die(Actor? killer)
    {
        base.Die(killer);
        sinkAction.StartLifetime(Dice.Game.Range(SINK_TIME_MIN, SINK_TIME_MAX));
        sinkTorque = Dice.Game.OnSphere * sinkingMaxTorque * new Vector3(1, 0.1f, 1);
        isSinking = true;
    }

    protected override void PlayImpactSound(Vector3 position)
    {
        if (!dead)
            base.PlayImpactSound(position);
    }

    /// <summary>Pushes and turns the boat as its driver steers. Returns the pitch of the engine's sound.</summary>
    private float Push(Rigidbody body, Vector2 input)
    {
        driverInput = new Vector4(input, 0, 0);
        var turn = input.X * engine.power;
        var drive = input.Y * engine.power * (input.Y < 0 ? reverseMultiplier : Transform.Up.Y < LEAST_UPRIGHT ? 0 : 1);
        body.AddForce(Transform.Forward.ToGround().Normalized() * (speed * drive));
        body.AddRelativeTorque(Transform.Up * (turnSpeed * turn));
        engine.targetThrottle = MathF.Min(MathF.Abs(turn) * 0.5f + MathF.Abs(drive), 1);
        return engine.targetThrottle * 0.3f + 1;
    }

    /// <summary>Rolls the sinking boat. Returns how hard water still pushes it up.</summary>
    private float Sink(Rigidbody body)
    {
        var progress = sinkAction.Ratio();
        body.AddRelativeTorque(sinkTorque * (Math.Clamp(Transform.Up.Y, 0, 1) * progress));
        return Maths.Lerp(floatAcceleration, sinkingFloatAcceleration, progress);
    }
}

namespace Game;

/// <summary>Floats on its samplers, is pushed and turned while it lies in the water, and goes down rolling when it dies.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed class Boat : Vehicle
{
    private const float SINK_TIME_MIN = 5, SINK_TIME_MAX = 10, ANCHORED_SPEED = 0.1f;
    /// <summary>How upright it must be for a push ahead: one with its bow on a pier would drive its stern under it.</summary>
    private const float LEAST_UPRIGHT = 0.92f;

    /// <summary>Where the water carries it.</summary>
    public Transform[] floatingSamplers = [];
    /// <summary>How hard, in metres a second squared, and metres of depth at which it does so wholly.</summary>
    public float floatAcceleration = 15, floatDepth = 0.5f;
    /// <summary>The same as it goes down, and how hard it rolls then.</summary>
    public float sinkingFloatAcceleration = 9, sinkingMaxTorque = 5;
    /// <summary>How hard it is pushed ahead, what of that is left backwards, and how hard it turns.</summary>
    public float speed = 5, reverseMultiplier = 0.5f, turnSpeed = 5;
    /// <summary>Metres from the middle of the hull down to the centre of mass.</summary>
    public float stability = 1;
    /// <summary>It keeps away from the shore.</summary>
    public bool requireDeepWater;
    /// <summary>Kept for old templates, without effect.</summary>
    public float audioPitch = 1;

    [State] public bool inWater, isSinking;
    private TimedAction inWaterAction = new(2), sinkAction;
    private Vector3 sinkTorque;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (rigidbody)
            rigidbody.CenterOfMass = new Vector3(0, -stability, 0);
    }

    public override bool IsWatercraft() => true;
    /// <summary>Lies still in the water.</summary>
    public override bool IsInWater() => !inWaterAction.TrueDone() && rigidbody && rigidbody.Velocity.LengthSquared() < ANCHORED_SPEED * ANCHORED_SPEED;

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (!rigidbody)
            return;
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

    /// <returns>The pitch of the engine.</returns>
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

    /// <returns>How much its lift still carries.</returns>
    private float Sink(Rigidbody body)
    {
        var progress = sinkAction.Ratio();
        body.AddRelativeTorque(sinkTorque * (Math.Clamp(Transform.Up.Y, 0, 1) * progress));
        return Maths.Lerp(floatAcceleration, sinkingFloatAcceleration, progress);
    }
}

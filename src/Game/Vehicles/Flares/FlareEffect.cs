namespace Game;

/// <summary>A burning flare: it is thrown up, lights a moment later, and then sinks slowly.</summary>
[ForAuthors("Vehicles")]
public sealed class FlareEffect : Component
{
    private const float DRAG_AIR = 0.5f, DRAG_FALLING = 2, COUNTERACT_GRAVITY_AMOUNT = 0.92f;

    /// <summary>How fast the flare is thrown up, and how fast to a random side, in metres per second.</summary>
    public float launchSpeed = 20, launchRandomHorizontalSpeed = 5;
    /// <summary>Seconds until the flare lights.</summary>
    public float activationTime = 0.3f;
    /// <summary>The light and smoke of the flare, switched on when it lights.</summary>
    public SceneObject? activatedObject;
    [State] public bool isActivated;
    private Rigidbody body = null!;
    private Collider hull = null!;

    protected override void OnCreated() => (body, hull) = (Need<Rigidbody>(), Need<Collider>());

    protected override void OnStarted()
    {
        var aside = (Dice.Game.InsideSphere with { Y = 0 }).Normalized();
        hull.Enabled = false;       // the flare has to get out through the vehicle that throws it
        body.Velocity = new Vector3(0, launchSpeed, 0) + aside * launchRandomHorizontalSpeed;
        Run(Deploy());
    }

    private IEnumerator<Wait> Deploy()
    {
        body.UseGravity = true;
        yield return Wait.Seconds(activationTime);
        isActivated = hull.Enabled = true;
        activatedObject.Switch(true);
        body.Drag = DRAG_AIR;
    }

    protected override void OnPhysicsStep()
    {
        if (isActivated)
            body.AddForce(-COUNTERACT_GRAVITY_AMOUNT * Physics.Gravity);
        if (body.Velocity.Y < 0)
            body.Drag = DRAG_FALLING;
    }
}

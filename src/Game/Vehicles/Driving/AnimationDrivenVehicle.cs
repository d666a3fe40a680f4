/*
 * Turns the driver's controls into parameters of an animator, and moves the vehicle by the motion
 * that the animator reports back. Each frame smooths the steering and passes it on; each physics
 * step adds falling to the animator's velocity, moves the capsule and turns the vehicle. Without
 * an animator the vehicle takes no input, but it still falls.
 */
namespace Game;

/// <summary>A vehicle that walks. Its animation moves it, and a capsule keeps it on the ground.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed class AnimationDrivenVehicle : Vehicle
{
    private static readonly Vector3 stickToGround = new(0, -0.1f, 0);

    /// <summary>The number of frames over which steering is smoothed; 0 for none.</summary>
    public int inputSmoothness = 16;
    /// <summary>Whether the vehicle reads the driver's controls for a plane, instead of those for a helicopter.</summary>
    public bool planeInput;
    /// <summary>Kept for old templates, without effect.</summary>
    public GroundChecker[] groundCheckers = [];
    private CharacterCapsule? controller;
    private MeanFilterVector2? inputFilter;
    private int smoothness;
    /// <summary>
    /// Holds just the speed gained by falling. Velocity() adds the animation's share and the
    /// constant downward push.
    /// </summary>
    private Vector3 velocity;

    public sealed class GroundChecker
    {
        public Transform? checker;
        public float rayLength = 1;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        controller = Get<CharacterCapsule>();
    }

    public override Vector3 Velocity() => velocity + (animator ? animator.Velocity : Vector3.Zero) + stickToGround;
    public override Vector3 AngularVelocity() => animator ? animator.AngularVelocity : Vector3.Zero;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (dead || !animator)
            return;
        var input = Vector2.Zero;
        var driver = Driver() is { IsAlive: true } actor ? actor.controller : null;
        if (driver)
        {
            input = Clamp2(driver.CarInput());
            driverInput = Clamp4(planeInput ? driver.AirplaneInput() : driver.HelicopterInput());
        }
        // Also builds the filter on the first frame, since smoothness starts at 0. A change during
        // play drops the inputs averaged so far.
        if (inputSmoothness != smoothness)
        {
            smoothness = inputSmoothness;
            inputFilter = smoothness > 0 ? new MeanFilterVector2(smoothness) : null;
        }
        // Runs without a driver too: the zero input then passes through the filter, so the walk
        // fades out over several frames.
        if (inputFilter is not null)
            input = inputFilter.Tick(input);
        // Forward and right both at 1 give a length of about 1.41, hence the limit.
        engine.targetThrottle = MathF.Min(input.Length(), 1);
        animator.SetFloat("input forward", input.Y);
        animator.SetFloat("input right", input.X);
        animator.SetBool("moving", input != Vector2.Zero);
        animator.SetBool("sprint", driver && driver.HoldingSprint());
        animator.SetBool("crouch", driver && driver.Crouch());
        animator.SetBool("jump", driver && driver.Jump());
        animator.SetFloat("lean", driver ? driver.Lean() : 0);
        animator.SetBool("touching ground", controller && controller.IsGrounded);
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (dead || !controller)
            return;
        velocity = controller.IsGrounded ? Vector3.Zero : velocity + Physics.Gravity * Clock.FrameTime;
        controller.Move(Velocity() * Clock.FrameTime);
        // Keeps the vehicle upright by dropping pitch and roll. At 0.5 radians per second, a step
        // of 0.02 seconds turns it by about 0.57 degrees.
        Transform.Rotation = Maths.FromAngles(0, Transform.Angles.Y + AngularVelocity().Y * Maths.RadiansToDegrees * Clock.FrameTime, 0);
    }
}

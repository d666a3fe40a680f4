namespace Game;

/// <summary>A gun that keeps pointing where its gunner aims while the vehicle turns and tilts under it.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed partial class MountedStabilizedTurret : TurretWeapon
{
    /// <summary>How far bots can turn the gun in a sixtieth of a second, in degrees on each axis.</summary>
    private const float AI_MAX_TURN_INPUT = 3;
    private const int SPRING_STEPS = 8;

    public bool useMaxTurnSpeed;
    /// <summary>How fast the gun can turn, in degrees per second. Only counts with <see cref="useMaxTurnSpeed"/>.</summary>
    public float maxTurnSpeed = 100;

    /// <summary>Whether the gun swings a little too far and comes back, as if loosely held.</summary>
    public bool useSpring;
    public float springAmount = 0.002f, springForce = 30, springDrag = 5;
    public Vector2 springMaxOffset = new(0.1f, 0.1f);
    private readonly Spring spring = new(0, 0, 0, SPRING_STEPS);

    /// <summary>The direction in which the gun should point, in the world.</summary>
    [State] public Quaternion lookDirection = Quaternion.Identity;

    public override Vector3 GetClampedTurretRandomLookDirection() => BearingFrame.Forward + Dice.Game.InsideSphere * 0.5f;

    protected override void OnCreated()
    {
        base.OnCreated();
        ResetLookDirection();
    }

    public override void Unholster()
    {
        base.Unholster();
        ResetLookDirection();
    }

    protected override void OnPhysicsStep()
    {
        if (!useSpring)
            return;
        (spring.spring, spring.drag, spring.max) = (springForce, springDrag, new Vector3(springMaxOffset, 0));
        spring.min = -spring.max;
        spring.Update();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!pitchTransform || !bearingTransform || bearingTransform.Parent == null)
            return;     // a script has made the turret, but not given it its parts yet
        if (user && !GameManager.IsPaused())
        {
            Turn(GetInput());
            Stabilize();
        }
        // Takes over the direction that the limits allow. A gun that nobody holds turns with its mount.
        lookDirection = pitchTransform.Rotation;
    }

    private void ResetLookDirection() => lookDirection = Maths.Look(CurrentMuzzle().Forward);

    private void Turn(Vector2 input)
    {
        if (useSpring)
        {
            spring.position += new Vector3(input * springAmount, 0);
            input += new Vector2(spring.position.X, spring.position.Y);
        }
        var most = maxTurnSpeed * Clock.FrameTime;
        if (useMaxTurnSpeed && input.Length() > most)
            input *= most / input.Length();
        var reference = UserIsPlayer() && FpsActorController.ActiveCamera is { IsAlive: true } eyes ? eyes.Transform : pitchTransform;
        lookDirection = Maths.FromAngles(input.X * reference.Up - input.Y * reference.Right) * lookDirection;
    }

    private Vector2 GetInput()
    {
        if (IsUnattended)
            return Vector2.Zero;
        if (UserIsPlayer() && !GameManager.gameOver)
            return HandInput() * Precision();
        var most = new Vector2(AI_MAX_TURN_INPUT * FrameShare);
        return Vector2.Clamp(MindInput(pitchTransform), -most, most);
    }

    /// <summary>Slows the gun down while the gunner looks through a scope.</summary>
    private float Precision() =>
        (FpsActorController.ActiveCamera is { IsAlive: true } eyes ? FpsActorController.GetSensitivityMultiplierFromFov(eyes.FieldOfView) : 1)
        * (ShouldUseFineAim() ? configuration.aimSensitivityMultiplier : 1);

    private void Stabilize()
    {
        var aim = Vector3.Transform(Vector3.UnitZ, lookDirection);
        var bearing = SMath.SignedAngleBetween(BearingFrame.Forward, aim, bearingTransform.Up);
        Bearing = clampX.Limit(bearing);
        var pitch = SMath.SignedAngleBetween(bearingTransform.Forward, aim, pitchTransform.Right);
        if (clampY.enabled)
        {
            GetNotchedClampYValues(bearing, out var min, out var max);
            pitch = Math.Clamp(Maths.WrapAngle(pitch), min, MathF.Max(min, max));
        }
        Pitch = pitch;
    }
}

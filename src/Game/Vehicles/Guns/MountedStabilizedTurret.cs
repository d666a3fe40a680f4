namespace Game;

/// <summary>A mount that keeps pointing where its gunner looks while the vehicle turns and pitches under it.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed partial class MountedStabilizedTurret : TurretWeapon
{
    /// <summary>Degrees on each axis in a sixtieth of a second.</summary>
    private const float AI_MAX_TURN_INPUT = 3;
    private const int SPRING_STEPS = 8;

    public bool useMaxTurnSpeed;
    /// <summary>Degrees a second, if there is a limit.</summary>
    public float maxTurnSpeed = 100;

    /// <summary>A gun in loose hands overshoots and comes back.</summary>
    public bool useSpring;
    public float springAmount = 0.002f, springForce = 30, springDrag = 5;
    public Vector2 springMaxOffset = new(0.1f, 0.1f);
    private Spring? spring;

    /// <summary>Where the gun is meant to point in the world.</summary>
    [State] public Quaternion lookDirection = Quaternion.Identity;

    public override Vector3 GetClampedTurretRandomLookDirection() => BearingFrame.Forward + Dice.Game.InsideSphere * 0.5f;

    protected override void OnCreated()
    {
        if (useSpring)
            spring = new Spring(springForce, springDrag, -springMaxOffset.X, -springMaxOffset.Y, 0, springMaxOffset.X, springMaxOffset.Y, 0, SPRING_STEPS);
        base.OnCreated();
        ResetLookDirection();
    }

    public override void Unholster()
    {
        base.Unholster();
        ResetLookDirection();
    }

    protected override void OnPhysicsStep() => spring?.Update();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!pitchTransform || !bearingTransform || bearingTransform.Parent == null)
            return;     // made by a script that has not given it its parts yet
        if (user && !GameManager.IsPaused())
        {
            Turn(GetInput());
            Stabilize();
        }
        // With its limits in it; a gun that nobody holds goes where its mount goes.
        lookDirection = pitchTransform.Rotation;
    }

    private void ResetLookDirection() => lookDirection = Maths.Look(CurrentMuzzle().Forward);

    private void Turn(Vector2 input)
    {
        if (spring is not null)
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

    /// <summary>Whoever looks through a telescope turns slower.</summary>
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

namespace Game;

/// <summary>A gun on a mount whose gunner turns one part and raises the other, each within its limits.</summary>
public abstract class TurretWeapon : MountedWeapon
{
    /// <summary>Degrees that an angle may take.</summary>
    public sealed class Clamp
    {
        public bool enabled;
        public float min, max;

        public float ClampAngle(float angle) => Math.Clamp(Maths.WrapAngle(angle), min, max);
        public bool IsInRange(float angle) => Maths.WrapAngle(angle) is var wrapped && min <= wrapped && wrapped <= max;
        /// <summary>Any angle where nothing is limited.</summary>
        public float Limit(float angle) => enabled ? ClampAngle(angle) : angle;
    }

    private const float AI_TURN = 5;

    /// <summary>Turns about its own upright axis.</summary>
    public Transform bearingTransform = null!;
    /// <summary>Below the other one; positive angles lower the barrel.</summary>
    public Transform pitchTransform = null!;
    public Clamp clampX = new(), clampY = new();
    public float sensitivityX = 1, sensitivityY = 1;

    /// <summary>What the mount stands on.</summary>
    [State] public Transform parentTransform = null!;
    /// <summary>Where the gun pointed at first, seen from there.</summary>
    [State] public Vector3 defaultLocalCenterAim;

    /// <summary>What the bearing is counted from.</summary>
    protected Transform BearingFrame => bearingTransform.Parent!;
    protected float Bearing { get => bearingTransform.LocalAngles.Y; set => bearingTransform.LocalAngles = bearingTransform.LocalAngles with { Y = value }; }
    protected float Pitch { get => pitchTransform.LocalAngles.X; set => pitchTransform.LocalAngles = pitchTransform.LocalAngles with { X = value }; }

    public override bool IsClampedTurret() => clampX.enabled;

    protected override void OnCreated()
    {
        base.OnCreated();
        parentTransform = GetInParents<Rigidbody>(includeInactive: true) is { IsAlive: true } body ? body.Transform : Transform.Root;
        if (clampX.enabled)
            Bearing = (clampX.min + clampX.max) / 2;
        if (clampY.enabled)
            Pitch = (clampY.min + clampY.max) / 2;
        defaultLocalCenterAim = parentTransform.ToLocalDirection(CurrentMuzzle().Forward);
    }

    protected Vector2 HandInput() => HandInput(sensitivityX, sensitivityY);
    protected Vector2 MindInput(Transform barrel) => MindInput(barrel, AI_TURN);
}

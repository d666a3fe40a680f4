namespace Game;

/// <summary>A gun on a mount with two parts: one turns to the sides, the other raises and lowers the barrel, each within its limits.</summary>
public abstract class TurretWeapon : MountedWeapon
{
    /// <summary>Limits of an angle, in degrees.</summary>
    public sealed class Clamp
    {
        public bool enabled;
        public float min, max;

        public float ClampAngle(float angle) => Math.Clamp(Maths.WrapAngle(angle), min, max);
        public bool IsInRange(float angle) => Maths.WrapAngle(angle) is var wrapped && min <= wrapped && wrapped <= max;
        /// <summary>Restricts an angle to the limits, if they are enabled.</summary>
        public float Limit(float angle) => enabled ? ClampAngle(angle) : angle;
    }

    private const float AI_TURN = 5;

    /// <summary>The part that turns to the sides, about its own upright axis.</summary>
    public Transform bearingTransform = null!;
    /// <summary>The part that raises and lowers the barrel. It lies below <see cref="bearingTransform"/>; positive angles lower the barrel.</summary>
    public Transform pitchTransform = null!;
    public Clamp clampX = new(), clampY = new();
    public float sensitivityX = 1, sensitivityY = 1;

    /// <summary>The vehicle or other physical body that carries the gun. If there is none, this is the topmost object above it.</summary>
    [State] public Transform parentTransform = null!;
    /// <summary>The direction in which the gun pointed at first, in the local space of <see cref="parentTransform"/>.</summary>
    [State] public Vector3 defaultLocalCenterAim;

    /// <summary>
    /// The object relative to which the bearing is measured: the one that carries <see cref="bearingTransform"/>, or the gun itself while
    /// that is not set.
    /// </summary>
    protected Transform BearingFrame => bearingTransform && bearingTransform.Parent is { IsAlive: true } mount ? mount : Transform;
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

using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using Solid = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>
/// Connects its body to a point of another body, or of the world. The pose that the two have when they are connected is the rest pose; limits
/// are measured from it. A drive can turn the joint towards any pose. Connected bodies do not collide with each other.
/// </summary>
public abstract class Joint : Component
{
    private static readonly TimeSpan restBeforeSleep = TimeSpan.FromSeconds(0.5);       // half as long as for single bodies, as limbs never lie quite still
    private readonly List<Constraint> parts = [];
    private int used;                       // number of constraints that are made anew already, while the bodies are tied
    private bool isHung;
    private Rigidbody? carrier;
    private Rigidbody? connectedBody;
    private Vector3 anchor;
    private Vector3 restPlace;              // place of this object in the rest pose, as seen from the connected one
    private Solid? own, other;
    private BallSocket? socket;
    private AngularServo? servo;
    private Quaternion? target;
    private (float, float, float, Quaternion, float) drive;     // settings of the drive as the solver knows them

    /// <summary>The body that this one is connected to; null for a point of the world.</summary>
    public Rigidbody? ConnectedBody { get => connectedBody; set { connectedBody = value; Hang(); } }

    /// <summary>The joint's point on this object, in this object's local space.</summary>
    public Vector3 Anchor { get => anchor; set { anchor = value; Rebuild(); } }

    /// <summary>
    /// The joint's point on the connected object, in that object's local space. To connect the bodies as they are placed now, set it to where
    /// <see cref="Anchor"/> lies at this moment.
    /// </summary>
    [State]
    public Vector3 ConnectedAnchor
    {
        get => restPlace + Vector3.Transform(anchor * Transform.Scale, RestRotation);
        set
        {
            restPlace = value - Vector3.Transform(anchor * Transform.Scale, RestRotation);
            Rebuild();
        }
    }

    /// <summary>The drive's torque in newton metres for each radian between the joint and its target; 0 lets the joint move freely.</summary>
    public float Spring { get; set; }
    /// <summary>The drive's damping: a braking torque in newton metres for each radian per second.</summary>
    public float Damping { get; set; }
    /// <summary>The greatest torque of the drive, in newton metres.</summary>
    public float MaxTorque { get; set; } = 5000;

    /// <summary>
    /// The rotation towards which the drive turns this object, relative to the connected one. For a bone this is its wanted local rotation.
    /// </summary>
    public Quaternion TargetRotation { get => target ?? RestRotation; set => target = value; }

    /// <summary>Force in newtons, and torque in newton metres, beyond which the joint breaks.</summary>
    public float BreakForce { get; set; } = float.PositiveInfinity;
    public float BreakTorque { get; set; } = float.PositiveInfinity;

    /// <summary>Called after the joint broke.</summary>
    public event Action<Joint>? Broken;

    /// <summary>Rotation of this object in the rest pose, relative to the connected one.</summary>
    protected Quaternion RestRotation { get; private set; } = Quaternion.Identity;

    /// <summary>
    /// Adds the joint's limits to the solver. While this runs, the connected object is at the origin without rotation, and this one in its
    /// rest pose.
    /// </summary>
    private protected abstract void AddLimits(Solid from, Solid to);

    private protected T Add<T>(Solid from, Solid to) where T : Constraint, new()
    {
        if (used < parts.Count && parts[used] is not T)
            TakeApart(used);
        if (used == parts.Count)
            parts.Add(Simulation.World.CreateConstraint<T>(from, to));
        var part = (T)parts[used++];
        part.IsEnabled = true;
        part.ResetWarmStart();
        return part;
    }

    private protected void Rebuild() => isHung = false;

    protected override void OnCreated() => Hang();

    protected override void OnEnabled() => Simulation.Add(this);

    protected override void OnDisabled()
    {
        Simulation.Remove(this);
        isHung = false;
        foreach (var part in parts)
            if (part.IsValid)
                part.IsEnabled = false;
        if (carrier)
            carrier.WakeUp();
        if (connectedBody)
            connectedBody.WakeUp();
    }

    protected override void OnDestroyed() => TakeApart(0);

    internal void BeforeStep(float step)
    {
        if (!carrier)
            carrier = Get<Rigidbody>();
        if (carrier is not { IsAlive: true, Solid: { } solid } body)
            return;
        var partner = connectedBody != null ? connectedBody.Solid : Simulation.World.NullBody;
        if (partner is null || ReferenceEquals(partner, solid))
            return;
        if (!isHung || !ReferenceEquals(own, solid) || !ReferenceEquals(other, partner))
            Build(body, solid, partner);
        Drive(step);
    }

    internal void AfterStep(float step)
    {
        if (socket is null || float.IsInfinity(BreakForce) && float.IsInfinity(BreakTorque))
            return;
        var torque = servo is { IsEnabled: true } ? servo.Impulse.Length() : 0;
        if (socket.Impulse.Length() <= BreakForce * step && torque <= BreakTorque * step)
            return;
        Destroy();
        Broken?.Invoke(this);
    }

    private void Hang()
    {
        if (Object is null)
            return;
        var (place, turn) = connectedBody != null ? (connectedBody.Transform.Position, connectedBody.Transform.Rotation) : (Vector3.Zero, Quaternion.Identity);
        var back = Quaternion.Conjugate(turn);
        restPlace = Vector3.Transform(Transform.Position - place, back);
        RestRotation = Quaternion.Normalize(back * Transform.Rotation);
        Rebuild();
    }

    private void Build(Rigidbody body, Solid solid, Solid partner)
    {
        if (!ReferenceEquals(own, solid) || !ReferenceEquals(other, partner))
            TakeApart(0);
        (own, other, used, drive) = (solid, partner, 0, default);
        if (connectedBody != null)
            Simulation.Assemble(connectedBody, body);
        solid.DeactivationTime = partner.DeactivationTime = restBeforeSleep;
        // The library takes the present pose for the rest pose, so both bodies are put into that for a moment.
        ref var from = ref partner.Data;
        ref var to = ref solid.Data;
        var kept = (from.Position, from.Orientation, to.Position, to.Orientation);
        from.Position = connectedBody != null ? connectedBody.CurrentCenter : Vector3.Zero;
        from.Orientation = JQuaternion.Identity;
        to.Position = restPlace + Vector3.Transform(body.CurrentCenter, RestRotation);
        to.Orientation = Simulation.ToSolver(RestRotation);
        socket = Add<BallSocket>(partner, solid);
        socket.Initialize(ConnectedAnchor);
        AddLimits(partner, solid);
        servo = Add<AngularServo>(partner, solid);
        servo.Initialize();
        TakeApart(used);
        (from.Position, from.Orientation, to.Position, to.Orientation) = kept;
        isHung = true;
    }

    private void Drive(float step)
    {
        var wanted = (Spring, Damping, MaxTorque, TargetRotation, step);
        if (wanted == drive)
            return;     // telling the library again would keep the bodies awake
        drive = wanted;
        var stiffness = Damping + step * Spring;
        servo!.IsEnabled = stiffness > 0;
        if (stiffness <= 0)
            return;
        // A spring and a damper that stay stable however stiff they are. The library counts half the angle as the error.
        servo.Softness = 1 / stiffness;
        servo.Bias = 2 * step * Spring / stiffness;
        servo.MaximumTorque = MaxTorque;
        servo.TargetRelativeOrientation = Simulation.ToSolver(TargetRotation);
        own!.SetActivationState(true);
    }

    /// <summary>Removes the joint's constraints from the solver, starting with the given index.</summary>
    private void TakeApart(int first)
    {
        for (var i = first; i < parts.Count; i++)
            if (parts[i].IsValid)
                Simulation.World.Remove(parts[i]);
        parts.RemoveRange(first, parts.Count - first);
    }
}

using Jitter2.LinearMath;
using Solid = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>
/// Makes its object, with all colliders on it and its children, a body that falls, is pushed and pushes others. The object follows the body after
/// each physics step; if a script moves the object, the body moves with it. A kinematic body stays where it is put, and pushes others only when it
/// is moved with <see cref="MovePosition"/>.
/// </summary>
public sealed partial class Rigidbody : Follower
{
    internal readonly List<Collider> Parts = [];
    internal readonly List<int> PartSlots = [];     // numbers of the parts in ColliderWorld, kept for fast queries
    internal readonly List<BodyShape> Shapes = [];
    internal int Slot = -1;                 // number in ColliderWorld, −1 without parts
    internal int Layers;                    // layers of all parts together
    internal bool IsListed;                 // whether it is in ColliderWorld.changedBodies
    internal Solid? Solid;                  // its counterpart in the solver, null while nothing can push or pull it
    internal int Depth;                     // number of parents above the object, to sort parents first
    internal object? Assembly;              // shared by all bodies that are jointed together: they pass through each other
    internal Vector3 CurrentCenter;
    internal bool IsNearScenery;            // whether there is scenery that it may reach in this step
    internal int Wheels;                    // number of wheels that carry it in this step
    internal bool PartsChanged, PartsMoved;
    internal bool IsExpected;               // whether the simulation will look at it before the next step
    private Vector3? ownCenter;
    private float mass = 1;
    private bool isKinematic;

    /// <summary>How quickly the body loses speed, as a share of it per second. At 50 it stops within two steps.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.05f;
    public bool UseGravity { get; set; } = true;
    /// <summary>
    /// Whether the object also moves smoothly between physics steps. For objects that players look at while they move. It only changes what is
    /// drawn.
    /// </summary>
    public bool Interpolates { get; set; }
    /// <summary>
    /// The greatest distance, in metres, between the object and any part of its body; 0 if it isn't known. If it is known, queries can skip the
    /// body quickly, which matters in a crowd.
    /// </summary>
    public float Reach { get; set; }
    /// <summary>
    /// An object in the middle of the body, such as a hip, from which no part is ever farther away than <see cref="MiddleReach"/>. If it is set,
    /// queries that come close to the body but miss it need not test every part.
    /// </summary>
    public Transform? Middle { get; set; }
    public float MiddleReach { get; set; }
    /// <summary>The highest speed at which the body can turn, in radians per second.</summary>
    public float MaxAngularVelocity { get; set; } = 7;
    /// <summary>The highest speed at which the body is pushed out of something that it overlaps, in metres per second.</summary>
    public float MaxDepenetrationVelocity { get; set; } = 10;
    /// <summary>The energy below which the body may fall asleep, in joules for each kilogram.</summary>
    public float SleepThreshold { get; set { field = value; ApplySettings(); } } = 0.005f;
    public BodyConstraints Constraints { get; set { field = value; ApplySettings(); } }

    public float Mass
    {
        get => mass;
        set
        {
            if (!(value > 0 && float.IsFinite(value)))
            {
                Log.Warning($"{this}: a mass of {value} is not possible, {mass} stays");
                return;
            }
            mass = value;
            ApplyMass();
        }
    }

    public bool IsKinematic { get => isKinematic; set { isKinematic = value; ChangeParts(); } }

    /// <summary>Whether the body collides with others. If not, it falls through everything, but queries still find it.</summary>
    public bool DetectCollisions { get; set; } = true;

    public bool FreezeRotation
    {
        get => (Constraints & BodyConstraints.FreezeRotation) == BodyConstraints.FreezeRotation;
        set => Constraints = value ? Constraints | BodyConstraints.FreezeRotation : Constraints & ~BodyConstraints.FreezeRotation;
    }

    public Vector3 Position { get => Transform.Position; set => Transform.Position = value; }
    public Quaternion Rotation { get => Transform.Rotation; set => Transform.Rotation = value; }

    /// <summary>The speed of the centre of mass, in metres per second.</summary>
    [Setting]
    public Vector3 Velocity
    {
        get => Solid is not null ? Solid.Velocity : restVelocity;
        set => SetMotion(value, AngularVelocity);
    }

    /// <summary>The speed at which the body turns, in radians per second around the world's axes.</summary>
    [Setting]
    public Vector3 AngularVelocity
    {
        get => Solid is not null ? Solid.AngularVelocity : restSpin;
        set => SetMotion(Velocity, value);
    }

    /// <summary>
    /// The centre of mass, relative to the object. It may be changed in every step; this affects neither the speed nor the position of the object.
    /// </summary>
    public Vector3 CenterOfMass
    {
        get
        {
            Settle();
            return CurrentCenter;
        }
        set
        {
            if (!float.IsFinite(value.LengthSquared()))
                return;
            ownCenter = value;
            Settle();
            MoveCenter(value);
        }
    }

    /// <summary>The centre of mass from the template; null to use the middle of the colliders.</summary>
    [Setting]
    public Vector3? FixedCenterOfMass
    {
        get => ownCenter;
        set
        {
            ownCenter = value;
            ChangeParts();
        }
    }

    public Vector3 WorldCenterOfMass => Transform.Position + Vector3.Transform(CenterOfMass, Transform.Rotation);

    public void ResetCenterOfMass()
    {
        ownCenter = null;
        Settle();
        ApplyMass();
    }

    public bool IsSleeping => Solid is { IsActive: false };

    public void Sleep()
    {
        Settle();
        if (Solid is null || isKinematic)
            return;
        (Solid.Data.Velocity, Solid.Data.AngularVelocity) = (JVector.Zero, JVector.Zero);
        Solid.SetActivationState(false);
    }

    public void WakeUp() => Solid?.SetActivationState(true);

    public Vector3 GetPointVelocity(Vector3 worldPoint) => Velocity + Vector3.Cross(AngularVelocity, worldPoint - WorldCenterOfMass);

    /// <summary>Moves the body to a position during the next physics step. A kinematic body carries along what lies on it.</summary>
    public void MovePosition(Vector3 position)
    {
        goal = position;
        Simulation.Expect(this);
    }

    public void MoveRotation(Quaternion rotation)
    {
        turnGoal = rotation;
        Simulation.Expect(this);
    }

    public Vector3 ClosestPointOnBounds(Vector3 point)
    {
        ColliderWorld.Refresh(Layers);
        var bounds = Bounds.Empty;
        foreach (var part in Parts)
            bounds = bounds.With(part.CurrentBounds);
        return Parts.Count == 0 ? Transform.Position : Vector3.Clamp(point, bounds.Min, bounds.Max);
    }

    /// <summary>Sets the mass from the volume of the colliders and a density in kilograms per cubic metre.</summary>
    public void SetDensity(float density)
    {
        Settle();
        var volume = 0f;
        foreach (var shape in Shapes)
            volume += shape.Volume;
        if (volume > 0)
            Mass = volume * density;
    }

    protected override void OnCreated() => ColliderWorld.BodiesChanged(Object);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        isMoved = true;
        ChangeParts();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ColliderWorld.MarkMoved(this);      // until somebody looks at its place again, no further move is reported
        ParkSolid();
        restVelocity = restSpin = push = spin = Vector3.Zero;
    }

    protected override void OnDestroyed()
    {
        if (parked is not null)
            Simulation.World.Remove(parked);
        parked = null;
        ColliderWorld.BodiesChanged(Object);
    }
}

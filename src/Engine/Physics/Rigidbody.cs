using Jitter2.LinearMath;
using Solid = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>
/// Makes its object, with all colliders on it and below, one body that falls, is pushed and pushes. The object follows the body after
/// each physics step; who moves the object himself puts the body there. A kinematic body goes where it is put and pushes others only
/// when moved with <see cref="MovePosition"/>.
/// </summary>
public sealed partial class Rigidbody : Follower
{
    internal readonly List<Collider> Parts = [];
    internal readonly List<int> PartSlots = [];     // their numbers in ColliderWorld, for queries in a hurry
    internal readonly List<BodyShape> Shapes = [];
    internal int Slot = -1;                 // in ColliderWorld, −1 without parts
    internal int Layers;                    // of all parts
    internal bool IsListed;                 // waits for its ball in ColliderWorld
    internal Solid? Solid;                  // in the solver, null while nothing can push or pull it
    internal int Depth;                     // parents above it, as the solver last saw them
    internal object? Assembly;              // jointed bodies share one and pass through each other
    internal Vector3 CurrentCenter;
    internal bool IsNearScenery;            // in this step
    internal int Wheels;                    // that carry it in this step
    internal bool PartsChanged, PartsMoved;
    internal bool IsExpected;               // by the simulation, before the next step
    private Vector3? ownCenter;
    private float mass = 1;
    private bool isKinematic;

    /// <summary>Part of the speed that is lost in a second; at 50 a body stops within two steps.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.05f;
    public bool UseGravity { get; set; } = true;
    /// <summary>Pictures show it on its way between two steps. For what people look at while it moves; everything else sees no difference.</summary>
    public bool Interpolates { get; set; }
    /// <summary>
    /// No part ever comes farther from the object than this; 0 if nobody knows. In a crowd it saves the work for all whom no question comes near.
    /// </summary>
    public float Reach { get; set; }
    /// <summary>
    /// An object in the middle of its parts: none ever comes farther from it than <see cref="MiddleReach"/>. Of the questions that come within
    /// the wide reach most pass beside the body.
    /// </summary>
    public Transform? Middle { get; set; }
    public float MiddleReach { get; set; }
    /// <summary>Radians per second.</summary>
    public float MaxAngularVelocity { get; set; } = 7;
    /// <summary>Speed at which it leaves what it has got into.</summary>
    public float MaxDepenetrationVelocity { get; set; } = 10;
    /// <summary>Below this energy for each kilogram it may fall asleep.</summary>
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

    /// <summary>Off: falls through everything, and queries still see it.</summary>
    public bool DetectCollisions { get; set; } = true;

    public bool FreezeRotation
    {
        get => (Constraints & BodyConstraints.FreezeRotation) == BodyConstraints.FreezeRotation;
        set => Constraints = value ? Constraints | BodyConstraints.FreezeRotation : Constraints & ~BodyConstraints.FreezeRotation;
    }

    public Vector3 Position { get => Transform.Position; set => Transform.Position = value; }
    public Quaternion Rotation { get => Transform.Rotation; set => Transform.Rotation = value; }

    /// <summary>Of the centre of mass.</summary>
    [Setting]
    public Vector3 Velocity
    {
        get => Solid is not null ? Solid.Velocity : restVelocity;
        set => SetMotion(value, AngularVelocity);
    }

    /// <summary>Radians per second around the axes of the world.</summary>
    [Setting]
    public Vector3 AngularVelocity
    {
        get => Solid is not null ? Solid.AngularVelocity : restSpin;
        set => SetMotion(Velocity, value);
    }

    /// <summary>Counted from the object. It may be moved in every step; speed and place of the object stay.</summary>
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

    /// <summary>The centre of mass where a template says it; none for the middle of the colliders.</summary>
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

    /// <summary>Goes there during the next step. A kinematic body takes along what lies on it.</summary>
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

    /// <summary>Sets the mass from the size of the colliders, in kilograms for a cubic metre.</summary>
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
        ColliderWorld.MarkMoved(this);      // from now on it is not heard when it moves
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

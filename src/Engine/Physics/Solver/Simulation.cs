using Jitter2;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Moves all bodies, one step at a time and always in the same order: the same run gives the same positions, on any number of cores.</summary>
internal static class Simulation
{
    private static readonly List<Rigidbody> bodies = [];        // all bodies with a counterpart in the solver: most soldiers stand in a battle without one
    private static readonly List<Rigidbody> expected = [];      // bodies that have changed since the last step
    private static readonly List<Rigidbody> awake = [];         // bodies that were awake after the last step
    private static readonly List<Joint> joints = [];
    private static readonly List<WheelCollider> wheels = [];
    private static World? world;
    private static int orderVersion = -1;
    private static readonly List<Bounds> disturbed = [];
    private static Contacts contacts = new();
    private static SceneryContacts? scenery;        // made together with the world

    /// <summary>The solver, made when the first body needs it.</summary>
    public static World World => world ??= MakeWorld();

    /// <summary>True while objects are moved to where the solver has put their bodies.</summary>
    public static bool IsWritingBack { get; private set; }

    /// <summary>
    /// Notes that a body has changed. Before the next step its counterpart in the solver is brought up to date, or made if the body now
    /// needs one.
    /// </summary>
    public static void Expect(Rigidbody body)
    {
        if (!body.Running || body.IsExpected)
            return;
        _ = World;
        body.IsExpected = true;
        expected.Add(body);
    }

    public static void Add(Rigidbody body)
    {
        bodies.Add(body);
        orderVersion = -1;
    }

    public static void Remove(Rigidbody body) => bodies.Remove(body);

    public static void Add(Joint joint) => joints.Add(joint);

    public static void Remove(Joint joint) => joints.Remove(joint);

    public static void Add(WheelCollider wheel) => wheels.Add(wheel);

    public static void Remove(WheelCollider wheel) => wheels.Remove(wheel);

    /// <summary>Joins two bodies, and everything that is already joined to either, into one group whose members pass through each other.</summary>
    public static void Assemble(Rigidbody a, Rigidbody b)
    {
        a.Assembly ??= a;
        var (whole, joined) = (a.Assembly, b.Assembly);
        b.Assembly = whole;
        if (joined is null || ReferenceEquals(joined, whole))
            return;
        foreach (var body in bodies)
            if (ReferenceEquals(body.Assembly, joined))
                body.Assembly = whole;
    }

    public static JQuaternion ToSolver(Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    /// <summary>Whether a collider of a body can collide with anything.</summary>
    public static bool IsSolid(Collider part) => part.IsPlaced && !part.IsTrigger && Physics.LayersMeeting(part.Object.Layer) != 0;

    /// <summary>Notes that the scenery in an area has changed. Bodies that rest there will wake up and check again what they touch.</summary>
    public static void Disturb(in Bounds area)
    {
        if (bodies.Count > 0)
            disturbed.Add(area);
    }

    private static World MakeWorld()
    {
        contacts = new Contacts();
        var made = new World { SolveMode = SolveMode.Deterministic, NarrowPhaseFilter = contacts };
        made.BroadPhaseFilter = scenery = new SceneryContacts(made, contacts);
        Loop.On(Stage.Simulate, Step);
        Loop.On(Stage.Contacts, contacts.Tell);
        Loop.On(Stage.AnimationEvents, static () => BetweenSteps.Show(awake), order: 1000);
        Loop.On(Stage.Present, BetweenSteps.TakeBack, order: 1000);
        return made;
    }

    private static void Step()
    {
        var step = Clock.StepLength;
        ColliderWorld.Refresh(Physics.SolidLayers);
        WakeDisturbed();
        contacts.BeginStep();
        PushWheels(step);
        PrepareExpected();
        PutInOrder();
        ForEach(bodies, step, static (body, step) => body.BeforeStep(step));
        ForEach(joints, step, static (joint, step) => joint.BeforeStep(step));
        scenery!.Find(bodies);
        World.Step(step, multiThread: false);
        scenery.KeepOutside(step);
        IsWritingBack = true;
        awake.Clear();
        ForEach(bodies, step, static (body, _) =>
        {
            body.AfterStep();
            if (body.IsAwake)
                awake.Add(body);
        });
        IsWritingBack = false;
        for (var i = joints.Count - 1; i >= 0; i--)
            joints[i].AfterStep(step);
    }

    /// <summary>Calls a method of each joint or wheel. One that fails is switched off, so that all others still have their step.</summary>
    private static void ForEach<T>(List<T> parts, float step, Action<T, float> call) where T : Component
    {
        for (var i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            try
            {
                call(part, step);
            }
            catch (Exception failure)
            {
                Log.Failure($"{part.Object}: {typeof(T).Name} is left out", failure);
                part.Enabled = false;
            }
        }
    }

    private static void PushWheels(float step)
    {
        foreach (var wheel in wheels)
            if (wheel.Body)
                wheel.Body.Wheels = 0;
        foreach (var wheel in wheels)
            if (wheel.Body)
                wheel.Body.Wheels++;
        foreach (var wheel in wheels)
            if (wheel.Body)
                wheel.Push(step, 1f / wheel.Body.Wheels);
    }

    private static void WakeDisturbed()
    {
        if (disturbed.Count == 0)
            return;
        var waker = new Waker();
        foreach (var area in disturbed)
            ColliderWorld.Movers.Query(ref waker, area.Center, area.Extents.Length() + 0.1f, ~0);
        disturbed.Clear();
    }

    private struct Waker : ITreeVisitor
    {
        public readonly float Visit(int item, float reach)
        {
            var body = ColliderWorld.Colliders[item].Carrier;
            if (body != null && !body.IsKinematic)
                body.LookAgain();
            return reach;
        }
    }

    /// <summary>
    /// Sorts the bodies so that parents come before their children: moving a parent moves its children too, and only then are these put in
    /// their own places.
    /// </summary>
    private static void PutInOrder()
    {
        if (orderVersion == ColliderWorld.BodyVersion)
            return;
        orderVersion = ColliderWorld.BodyVersion;
        SortByDepth(bodies);
    }

    /// <summary>Brings changed bodies up to date, parents first: the solver numbers bodies in the order in which they are added.</summary>
    private static void PrepareExpected()
    {
        SortByDepth(expected);
        ForEach(expected, 0, static (body, _) =>
        {
            body.IsExpected = false;
            if (body.Running)
                body.Prepare();
        });
        expected.Clear();
    }

    private static void SortByDepth(List<Rigidbody> some)
    {
        foreach (var body in some)
        {
            body.Depth = 0;
            for (var at = body.Transform.Parent; at is not null; at = at.Parent)
                body.Depth++;
        }
        some.Sort(static (a, b) =>
        {
            var byDepth = a.Depth.CompareTo(b.Depth);
            return byDepth != 0 ? byDepth : a.InstanceId.CompareTo(b.InstanceId);
        });
    }

    [ResetsStatics(1)]
    private static void Reset()
    {
        bodies.Clear();
        expected.Clear();
        awake.Clear();
        joints.Clear();
        wheels.Clear();
        disturbed.Clear();
        world?.Dispose();
        world = null;
        scenery = null;
        contacts = new();
        orderVersion = -1;
        IsWritingBack = false;
    }
}

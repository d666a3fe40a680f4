using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Collects which colliders touch during a physics step, and tells their components after it, when these may change the scene.</summary>
internal sealed class Contacts : INarrowPhaseFilter
{
    private const int mostInTrigger = 256;
    private static readonly Predicate<Collider> isScenery = static collider => collider.Carrier == null && collider is not CharacterCapsule;
    /// <summary>
    /// Sorts the calls to components. The solver finds contacts in another order each time the game is started, and the order of the calls
    /// can decide which soldier survives.
    /// </summary>
    private static readonly Comparison<(Call Call, Collision Collision)> byPair = static (a, b) =>
        a.Call != b.Call ? a.Call - b.Call
        : a.Collision.Own.InstanceId != b.Collision.Own.InstanceId ? a.Collision.Own.InstanceId.CompareTo(b.Collision.Own.InstanceId)
        : a.Collision.Other.InstanceId.CompareTo(b.Collision.Other.InstanceId);
    private readonly TouchingPairs touching = new(), inside = new();
    private readonly List<(Collider First, Collider Second)> ended = [];
    private readonly List<(Call Call, Collision Collision)> calls = [];
    private readonly Collider[] found = new Collider[mostInTrigger];
    private readonly List<Component> listeners = [];

    private enum Call { CollisionStarted, CollisionEnded, TriggerEntered, TriggerStayed, TriggerLeft }

    public void BeginStep() => touching.BeginStep();

    /// <summary>
    /// Called by the physics library for each pair of bodies that touch. Returns whether the library should handle the contact itself.
    /// </summary>
    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        if (shapeA is BodyShape a && shapeB is BodyShape b)
        {
            Add(a.Collider, b.Collider, pointA, normal);
            if (!a.Body.CanYield(normal) && !b.Body.CanYield(normal))
                return false;
            var tooDeep = MathF.Min(a.Body.TooDeep(penetration), b.Body.TooDeep(penetration));
            if (tooDeep > 0)
            {
                Simulation.World.RegisterContact(a.ShapeId, b.ShapeId, a.RigidBody, b.RigidBody, pointA, pointB + normal * tooDeep, normal);
                return false;
            }
        }
        return true;
    }

    /// <summary>Records a contact between two colliders, if any component wants to know about it.</summary>
    /// <param name="normal">Points from the first towards the second.</param>
    public void Add(Collider first, Collider second, Vector3 point, Vector3 normal)
    {
        if (IsHeard(first, second) && touching.Add(first, second))
            CallBoth(Call.CollisionStarted, new Collision(first, second, point, -normal, Speed(first, point) - Speed(second, point)));
    }

    /// <summary>
    /// Whether any component wants to know about contacts of either collider. For most colliders none does, so their contacts are not
    /// recorded.
    /// </summary>
    public static bool IsHeard(Collider first, Collider second) => Hears(first) || Hears(second);

    private static bool Hears(Collider collider) => collider.Object.HearsTouches || collider.Carrier is { } body && body.Object.HearsTouches;

    public void Tell()
    {
        touching.TakeEnded(ended);
        foreach (var (first, second) in ended)
            CallBoth(Call.CollisionEnded, new Collision(first, second, default, default, default));
        ended.Clear();
        calls.Sort(byPair);
        FindVisitors();
        for (var i = 0; i < calls.Count; i++)
            Make(calls[i].Call, calls[i].Collision);
        calls.Clear();
    }

    private static Vector3 Speed(Collider collider, Vector3 point) => collider.Carrier is { IsAlive: true } body ? body.GetPointVelocity(point) : Vector3.Zero;

    private void FindVisitors()
    {
        inside.BeginStep();
        ColliderWorld.Refresh(Physics.SolidLayers);
        foreach (var trigger in ColliderWorld.Triggers)
        {
            var layers = Physics.LayersMeeting(trigger.Object.Layer);
            if (layers == 0)
                continue;       // this trigger is there for rays alone
            var query = new OverlapQuery(ColliderWorld.Shapes[trigger.Slot], found, layers, triggers: false, except: isScenery);
            query.Run();
            foreach (var visitor in found.AsSpan(0, query.Count))
            {
                if (visitor.Carrier != null && ReferenceEquals(visitor.Carrier, trigger.Carrier))
                    continue;
                var pair = new Collision(trigger, visitor, default, default, default);
                if (inside.Add(trigger, visitor))
                    CallBoth(Call.TriggerEntered, pair);
                CallBoth(Call.TriggerStayed, pair);
            }
            found.AsSpan(0, query.Count).Clear();       // otherwise the buffer would keep things of an unloaded level in memory
        }
        inside.TakeEnded(ended);
        foreach (var (trigger, visitor) in ended)
            CallBoth(Call.TriggerLeft, new Collision(trigger, visitor, default, default, default));
        ended.Clear();
    }

    private void CallBoth(Call call, in Collision collision)
    {
        calls.Add((call, collision));
        calls.Add((call, new Collision(collision.Other, collision.Own, collision.Point, -collision.Normal, -collision.RelativeVelocity)));
    }

    private void Make(Call call, in Collision collision)
    {
        var (own, other) = (collision.Own, collision.Other);
        if (!own.Object.IsAlive)
            return;
        FindListeners(own.Object, call);
        if (own.Carrier is { IsAlive: true } body && body.Object != own.Object)
            FindListeners(body.Object, call);
        foreach (var listener in listeners)
        {
            if (!listener.IsAlive)
                continue;
            try
            {
                switch (call)
                {
                    case Call.CollisionStarted: ((ICollisionListener)listener).OnCollisionStarted(collision); break;
                    case Call.CollisionEnded: ((ICollisionListener)listener).OnCollisionEnded(own, other); break;
                    case Call.TriggerEntered: ((ITriggerListener)listener).OnTriggerEntered(own, other); break;
                    case Call.TriggerStayed: ((ITriggerListener)listener).OnTriggerStayed(own, other); break;
                    case Call.TriggerLeft: ((ITriggerListener)listener).OnTriggerLeft(own, other); break;
                }
            }
            catch (Exception failure)
            {
                Log.Failure($"{listener}: {call}", failure);
            }
        }
        listeners.Clear();
    }

    private void FindListeners(SceneObject at, Call call)
    {
        for (var i = 0; i < at.Components.Count; i++)
            if (call <= Call.CollisionEnded ? at.Components[i] is ICollisionListener : at.Components[i] is ITriggerListener)
                listeners.Add(at.Components[i]);
    }
}

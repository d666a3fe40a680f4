using System.Runtime.InteropServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Solid = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>
/// Lets bodies touch the scenery without a copy of it in the solver: what the bodies touch is looked up in <see cref="ColliderWorld"/>, on
/// all cores, before each step. So scenery can be moved, dug and removed at no cost, and the ground is solid at any depth. Also decides
/// which bodies may touch each other.
/// </summary>
internal sealed class SceneryContacts : IBroadPhaseFilter
{
    private const int shapesInPiece = 4;
    private readonly World world;
    private readonly Contacts contacts;
    private readonly Solid ground;
    private readonly List<BodyShape> moving = [];
    private readonly List<List<Touch>> found = [];      // a list for each piece of the work
    private readonly Action<int> findPiece;
    private readonly Predicate<Touch> renew;

    private readonly record struct Touch(Collider Still, int Triangle, BodyShape Shape, JVector OnStill, JVector OnShape, JVector Normal);

    public SceneryContacts(World world, Contacts contacts)
    {
        this.world = world;
        this.contacts = contacts;
        findPiece = FindPiece;
        renew = Renew;
        ground = world.CreateRigidBody();
        ground.MotionType = MotionType.Static;
        world.DynamicTree.Filter = MayPair;
    }

    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) => a is BodyShape first && b is BodyShape second && MayMeet(first.Body, second.Body);

    /// <summary>
    /// Finds all that the bodies touch now, and passes it to the solver. The contacts come in the order of the bodies, whichever thread was
    /// done first, because their order changes the result.
    /// </summary>
    public void Find(List<Rigidbody> bodies)
    {
        moving.Clear();
        foreach (var body in bodies)
            if (body is { IsKinematic: false, IsAwake: true, DetectCollisions: true })
                moving.AddRange(body.Shapes);
        var pieces = (moving.Count + shapesInPiece - 1) / shapesInPiece;
        while (found.Count < pieces)
            found.Add([]);
        Workers.ForEach(pieces, findPiece);
        for (var piece = 0; piece < pieces; piece++)
        {
            foreach (ref readonly var touch in CollectionsMarshal.AsSpan(found[piece]))
                Register(touch);
            found[piece].Clear();
        }
    }

    /// <summary>
    /// Moves bodies that went through a wall in this step back to its other side. Only those that <see cref="Find"/> looked at can have done
    /// so.
    /// </summary>
    public void KeepOutside(float step)
    {
        foreach (var shape in moving)
            shape.Body.StayOutside(step);
    }

    private void FindPiece(int piece)
    {
        var touches = found[piece];
        foreach (var shape in CollectionsMarshal.AsSpan(moving)[(piece * shapesInPiece)..Math.Min((piece + 1) * shapesInPiece, moving.Count)])
            FindTouches(shape, touches);
        touches.RemoveAll(renew);
    }

    /// <summary>
    /// Deals with a touch at once, on any thread, if its order doesn't matter: when it cannot push the body, or when the solver knows it
    /// already and nobody listens to it. False if it must still be registered in order.
    /// </summary>
    private bool Renew(Touch touch)
    {
        if (!touch.Shape.Body.CanYield(touch.Normal))
            return true;
        if (Contacts.IsHeard(touch.Still, touch.Shape.Collider) || !world.GetArbiter(NumberOf(touch), touch.Shape.ShapeId, out var arbiter))
            return false;
        Show(touch, arbiter);
        return true;
    }

    private void Register(in Touch touch)
    {
        world.GetOrCreateArbiter(NumberOf(touch), touch.Shape.ShapeId, ground, touch.Shape.RigidBody, out var arbiter);
        Show(touch, arbiter);
        contacts.Add(touch.Still, touch.Shape.Collider, touch.OnStill, touch.Normal);
    }

    /// <summary>The number by which the solver knows what is touched. The library's own numbers never have the highest bit.</summary>
    private static ulong NumberOf(in Touch touch) => 1UL << 63 | (ulong)touch.Triangle << 32 | (uint)touch.Still.InstanceId;

    /// <summary>Tells the solver the point where the two touch, and how slippery they are.</summary>
    /// <param name="arbiter">What the solver keeps about the pair from step to step.</param>
    private void Show(in Touch touch, Arbiter arbiter)
    {
        var (still, moving) = (touch.Still.Material, touch.Shape.Collider.Material);
        ref var data = ref arbiter.Handle.Data;
        data.Friction = MathF.Max(still.Friction, moving.Friction);
        data.Restitution = MathF.Max(still.Bounce, moving.Bounce);
        world.RegisterContact(arbiter, touch.OnStill, touch.OnShape + touch.Normal * touch.Shape.Body.TooDeep(JVector.Dot(touch.OnStill - touch.OnShape, touch.Normal)), touch.Normal);
    }

    /// <summary>Whether the solver should examine a pair of shapes that are near each other. Most shapes of a battle can never collide.</summary>
    private static bool MayPair(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        World.DefaultDynamicTreeFilter(a, b) && a is BodyShape first && b is BodyShape second && (Physics.LayersMeeting(first.Layer) & 1 << second.Layer) != 0;

    private static bool MayMeet(Rigidbody a, Rigidbody b) =>
        a.DetectCollisions && b.DetectCollisions && (a.Assembly == null || !ReferenceEquals(a.Assembly, b.Assembly));

    private static void FindTouches(BodyShape shape, List<Touch> touches)
    {
        var mask = Physics.LayersMeeting(shape.Layer);
        foreach (var terrain in ColliderWorld.Terrains)
            if ((mask & 1 << terrain.Object.Layer) != 0)
                TouchGround(shape, terrain, touches);
        var box = shape.WorldBoundingBox;
        // Also looks for what the shape may reach in this step, as Rigidbody.StayOutside needs it.
        Vector3 ahead = shape.RigidBody.Data.Velocity * Clock.StepLength;
        var area = new Bounds(box.Min + Vector3.Min(ahead, Vector3.Zero), box.Max + Vector3.Max(ahead, Vector3.Zero));
        var visitor = new SceneryVisitor { Shape = shape, Touches = touches };
        ColliderWorld.Scenery.Query(ref visitor, area, mask);
    }

    /// <summary>
    /// Tests four low points of a shape, and the middle between them, against the heights of the ground: so it catches on no edges and
    /// never falls through.
    /// </summary>
    private static void TouchGround(BodyShape shape, TerrainCollider terrain, List<Touch> touches)
    {
        var body = shape.RigidBody;
        var box = shape.WorldBoundingBox;
        Vector3 middle = (box.Min + box.Max) * 0.5f;
        // Nothing touches when the middle is well above the ground. What a sharp ridge hides here is found in the next step: the ground is
        // solid at any depth.
        if (!terrain.Sample(middle, out var below, out var slope) || (middle.Y - below) * slope.Y > (middle - (Vector3)box.Min).Length() + 0.3f)
            return;
        var orientation = body.Orientation;
        var turn = new Quaternion(orientation.X, orientation.Y, orientation.Z, orientation.W);
        var back = Quaternion.Conjugate(turn);
        Vector3 position = body.Position;
        var side = Vector3.Normalize(Vector3.Cross(slope, Vector3.UnitX));
        var other = Vector3.Cross(slope, side);
        var sum = Vector3.Zero;
        for (var i = 0; i < 5; i++)
        {
            Vector3 low;
            if (i == 4)
            {
                low = sum / 4;
            }
            else
            {
                var lean = side * ((i & 1) * 0.5f - 0.25f) + other * ((i >> 1) * 0.5f - 0.25f);
                shape.SupportMap(Vector3.Transform(lean - slope, back), out var farthest);
                low = position + Vector3.Transform(farthest, turn);
                sum += low;
            }
            terrain.Sample(low, out var height, out var normal);
            var depth = (height - low.Y) * normal.Y;
            if (depth > 0)
                touches.Add(new Touch(terrain, 0, shape, low + normal * depth, low, normal));
        }
    }

    private static void TouchShape(BodyShape shape, Collider collider, List<Touch> touches)
    {
        ref var still = ref ColliderWorld.Shapes[collider.Slot];
        var box = shape.WorldBoundingBox;
        if (!still.Bounds.Overlaps(new Bounds(box.Min, box.Max)))
            return;     // the shape may get there in this step, but doesn't touch it yet
        var body = shape.RigidBody;
        if (!NarrowPhase.MprEpa(still, shape, still.Turn, body.Orientation, still.Center, body.Position, out var onStill, out var onShape, out var normal, out _))
            return;
        CollisionManifold manifold = default;
        manifold.BuildManifold(still, shape, still.Turn, body.Orientation, still.Center, body.Position, onStill, onShape, normal);
        Add(touches, collider, 0, shape, ref manifold, normal);
    }

    private static void TouchTriangle(BodyShape shape, MeshCollider collider, Vector3 a, Vector3 b, Vector3 c, int triangle, List<Touch> touches)
    {
        var body = shape.RigidBody;
        var front = Vector3.Cross(b - a, c - a).Normalized();
        shape.GetCenter(out var center);
        JVector.Transform(center, body.Orientation, out center);
        if (front == Vector3.Zero || Vector3.Dot((Vector3)(center + body.Position) - a, front) < 0)
            return;     // the shape is behind the triangle
        JVector.ConjugatedTransform(-front, body.Orientation, out var down);
        shape.SupportMap(down, out var lowest);
        JVector.Transform(lowest, body.Orientation, out lowest);
        lowest += body.Position;
        if (Vector3.Dot((Vector3)lowest - a, front) > 0)
            return;     // the shape is wholly in front of the triangle's plane
        var surface = new TriangleSupport(b - a, c - a);
        if (!NarrowPhase.MprEpa(surface, shape, JQuaternion.Identity, body.Orientation, a, body.Position, out var onStill, out var onShape, out var normal, out _))
            return;
        var leans = collider.Leans(triangle);
        if (Leans(normal, a, b, front) > leans.X || Leans(normal, b, c, front) > leans.Y || Leans(normal, c, a, front) > leans.Z || Vector3.Dot(normal, front) < 0)
        {
            // At an inner edge of the mesh, only the face of the triangle counts.
            onShape = lowest;
            onStill = onShape + (JVector)front * Vector3.Dot(a - (Vector3)onShape, front);
            normal = front;
            if (Vector3.DistanceSquared(ShapeOverlaps.ClosestOnTriangle(onStill, a, b, c), onStill) > 1e-4f)
                return;
        }
        CollisionManifold manifold = default;
        manifold.BuildManifold(surface, shape, JQuaternion.Identity, body.Orientation, a, body.Position, onStill, onShape, normal);
        Add(touches, collider, triangle, shape, ref manifold, normal);
    }

    private static float Leans(Vector3 normal, Vector3 start, Vector3 end, Vector3 front) =>
        Vector3.Dot(normal, Vector3.Cross(end - start, front).Normalized()) - 0.02f;

    private static void Add(List<Touch> touches, Collider still, int triangle, BodyShape shape, ref CollisionManifold manifold, JVector normal)
    {
        var onStill = manifold.ManifoldA;
        var onShape = manifold.ManifoldB;
        for (var i = 0; i < manifold.Count; i++)
            touches.Add(new Touch(still, triangle, shape, onStill[i], onShape[i], normal));
    }

    private struct SceneryVisitor : ITreeVisitor
    {
        public BodyShape Shape;
        public List<Touch> Touches;

        public readonly float Visit(int item, float reach)
        {
            var collider = ColliderWorld.Colliders[item];
            if (collider.IsTrigger || !collider.IsAlive || collider is CharacterCapsule)
                return reach;
            Shape.Body.IsNearScenery = true;
            if (collider is MeshCollider mesh)
            {
                var box = Shape.WorldBoundingBox;
                var triangles = new TriangleVisitor { Shape = Shape, Collider = mesh, Touches = Touches };
                mesh.Visit(new Bounds(box.Min, box.Max), ref triangles);
            }
            else
            {
                TouchShape(Shape, collider, Touches);
            }
            return reach;
        }
    }

    private struct TriangleVisitor : ITriangleVisitor
    {
        public BodyShape Shape;
        public List<Touch> Touches;
        public MeshCollider Collider;

        public readonly void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle) => TouchTriangle(Shape, Collider, a, b, c, triangle, Touches);
    }
}

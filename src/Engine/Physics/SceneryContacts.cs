/*
 * Works as a filter on the pairs that the solver's broad phase finds. A pair of two body shapes is
 * only judged by layers, assemblies and collision switches, while a pair with the endless box
 * sends the shape through Touch. From there terrains are sampled by height, and other colliders
 * are visited one by one, meshes triangle by triangle. What touches goes to the solver as contacts
 * with one static body and to the shared Contacts as a report. Meet supplies the arbiter on both
 * ways, so friction and bounce are set there alone.
 */
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Solid = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>
/// Lets bodies touch the scenery without a copy of it in the solver: one endless box stands for all of it there, and what near bodies
/// really touch is looked up in <see cref="ColliderWorld"/>. So scenery can be moved, dug and removed at no cost, and the ground is solid
/// at any depth. Also decides which bodies may touch each other.
/// </summary>
internal sealed class SceneryContacts : IBroadPhaseFilter
{
    private readonly World world;
    private readonly Contacts contacts;
    private readonly Everywhere everywhere = new();
    /// <summary>
    /// The static body on the other side of all scenery contacts, whichever collider caused them.
    /// </summary>
    private readonly Solid ground;

    public SceneryContacts(World world, Contacts contacts)
    {
        this.world = world;
        this.contacts = contacts;
        ground = world.CreateRigidBody();
        ground.MotionType = MotionType.Static;
        world.DynamicTree.AddProxy(everywhere, active: false);
    }

    /// <summary>
    /// For a pair with the endless box the answer is always false, as Touch has by then registered
    /// the contacts itself and the solver must not test the box as a shape. Sleeping and kinematic
    /// bodies are not looked up.
    /// </summary>
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        if (ReferenceEquals(a, everywhere) || ReferenceEquals(b, everywhere))
        {
            if ((ReferenceEquals(a, everywhere) ? b : a) is BodyShape { Body: { IsAlive: true, IsKinematic: false, IsAwake: true, DetectCollisions: true } } shape)
                Touch(shape);
            return false;
        }
        return a is BodyShape first && b is BodyShape second && MayMeet(first.Body, second.Body)
            && (Physics.LayersMeeting(first.Collider.Object.Layer) & 1 << second.Collider.Object.Layer) != 0;
    }

    /// <summary>
    /// The null test matters: two bodies without an assembly would otherwise count as parts of the
    /// same one and pass through each other.
    /// </summary>
    private static bool MayMeet(Rigidbody a, Rigidbody b) =>
        a.DetectCollisions && b.DetectCollisions && (a.Assembly == null || !ReferenceEquals(a.Assembly, b.Assembly));

    private void Touch(BodyShape shape)
    {
        var mask = Physics.LayersMeeting(shape.Collider.Object.Layer);
        foreach (var terrain in ColliderWorld.Terrains)
            if ((mask & 1 << terrain.Object.Layer) != 0)
                TouchGround(shape, terrain);
        var box = shape.WorldBoundingBox;
        // Also what it may reach in this step: see Rigidbody.StayOutside.
        Vector3 ahead = shape.RigidBody.Data.Velocity * Clock.StepLength;
        // The box grows only towards the movement. At 10 m/s along X and a step of 0.02 s, its
        // maximum moves by 0.2 m and its minimum stays.
        var area = new Bounds(box.Min + Vector3.Min(ahead, Vector3.Zero), box.Max + Vector3.Max(ahead, Vector3.Zero));
        var visitor = new SceneryVisitor { Contacts = this, Shape = shape };
        ColliderWorld.Scenery.Query(ref visitor, area, mask);
    }

    /// <summary>Four low points of the shape and their middle against the heights: no edges to catch on, no way through.</summary>
    private void TouchGround(BodyShape shape, TerrainCollider terrain)
    {
        var body = shape.RigidBody;
        var box = shape.WorldBoundingBox;
        // The height above the ground times slope.Y is roughly the distance to the sloping
        // surface. A cube with sides of 1 m has a half diagonal of 0.87 m, so over flat ground it
        // is skipped once its middle is more than 1.17 m up.
        Vector3 middle = (box.Min + box.Max) * 0.5f;
        // Well above the ground it touches nothing. What a sharp ridge hides here is found in the next step: the ground is solid at any depth.
        if (!terrain.Sample(middle, out var below, out var slope) || (middle.Y - below) * slope.Y > (middle - (Vector3)box.Min).Length() + 0.3f)
            return;
        var orientation = body.Orientation;
        var turn = new Quaternion(orientation.X, orientation.Y, orientation.Z, orientation.W);
        var back = Quaternion.Conjugate(turn);
        Vector3 position = body.Position;
        var side = Vector3.Normalize(Vector3.Cross(slope, Vector3.UnitX));
        var other = Vector3.Cross(slope, side);
        var sum = Vector3.Zero;
        Arbiter? arbiter = null;
        // The first four rounds lean the downward direction by a quarter to each side, which finds
        // the four lower corners of a box lying flat. Each adds to the sum before it can be
        // skipped, so the last round has the true middle, which also notices a bump between the
        // corners.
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
                // SupportMap expects a direction in the space of the body and answers relative to
                // its centre of mass, hence the turn back before and the turn and shift after.
                shape.SupportMap(Vector3.Transform(lean - slope, back), out var farthest);
                low = position + Vector3.Transform(farthest, turn);
                sum += low;
            }
            terrain.Sample(low, out var height, out var normal);
            // Turns the vertical gap into depth along the normal: 0.5 m below a slope of 45
            // degrees gives 0.35 m.
            var depth = (height - low.Y) * normal.Y;
            if (depth <= 0)
                continue;
            // The arbiter is fetched at the first point that touches and shared by the others, so
            // a shape clear of the ground creates none.
            world.RegisterContact(arbiter ??= Meet(terrain, 0, shape), low + normal * depth, low, normal);
            contacts.Add(terrain, shape.Collider, low, normal);
        }
    }

    private void TouchShape(BodyShape shape, Collider collider)
    {
        ref var still = ref ColliderWorld.Shapes[collider.Slot];
        var body = shape.RigidBody;
        if (!NarrowPhase.MprEpa(still, shape, still.Turn, body.Orientation, still.Center, body.Position, out var onStill, out var onShape, out var normal, out _))
            return;
        CollisionManifold manifold = default;
        manifold.BuildManifold(still, shape, still.Turn, body.Orientation, still.Center, body.Position, onStill, onShape, normal);
        Register(collider, 0, shape, ref manifold, normal);
    }

    /// <summary>
    /// Triangles are solid from the front only, the side from which a, b and c run
    /// counter-clockwise. Corners are given relative to a, which then serves as the position of the
    /// surface.
    /// </summary>
    private void TouchTriangle(BodyShape shape, MeshCollider collider, Vector3 a, Vector3 b, Vector3 c, int triangle)
    {
        var body = shape.RigidBody;
        var front = Vector3.Cross(b - a, c - a).Normalized();
        shape.GetCenter(out var center);
        JVector.Transform(center, body.Orientation, out center);
        if (front == Vector3.Zero || Vector3.Dot((Vector3)(center + body.Position) - a, front) < 0)
            return;     // it came from behind
        var surface = new TriangleSupport(b - a, c - a);
        if (!NarrowPhase.MprEpa(surface, shape, JQuaternion.Identity, body.Orientation, a, body.Position, out var onStill, out var onShape, out var normal, out _))
            return;
        // One limit for each edge, in the order ab, bc, ca, on how far a contact normal may tilt
        // outwards over it.
        var leans = collider.Leans(triangle);
        if (Leans(normal, a, b, front) > leans.X || Leans(normal, b, c, front) > leans.Y || Leans(normal, c, a, front) > leans.Z || Vector3.Dot(normal, front) < 0)
        {
            // An inner edge: only the face counts.
            JVector.ConjugatedTransform(-front, body.Orientation, out var down);
            shape.SupportMap(down, out var lowest);
            JVector.Transform(lowest, body.Orientation, out onShape);
            onShape += body.Position;
            // Drops the shape's deepest point onto the plane of the triangle. If it lands more
            // than 1 cm outside the triangle, the contact is left out.
            onStill = onShape + (JVector)front * Vector3.Dot(a - (Vector3)onShape, front);
            normal = front;
            if (Vector3.DistanceSquared(ShapeOverlaps.ClosestOnTriangle(onStill, a, b, c), onStill) > 1e-4f)
                return;
        }
        CollisionManifold manifold = default;
        manifold.BuildManifold(surface, shape, JQuaternion.Identity, body.Orientation, a, body.Position, onStill, onShape, normal);
        Register(collider, triangle, shape, ref manifold, normal);
    }

    /// <summary>
    /// The cross product points out of the triangle across the edge, so the result is the sine of
    /// the outward tilt less a small tolerance: 30 degrees give 0.48.
    /// </summary>
    private static float Leans(Vector3 normal, Vector3 start, Vector3 end, Vector3 front) =>
        Vector3.Dot(normal, Vector3.Cross(end - start, front).Normalized()) - 0.02f;

    /// <summary>
    /// The manifold must have been built with the scenery as its first shape, since its A points
    /// are taken as lying there. All points go to the solver, but only the first is reported.
    /// </summary>
    private void Register(Collider still, int triangle, BodyShape shape, ref CollisionManifold manifold, JVector normal)
    {
        var arbiter = Meet(still, triangle, shape);
        var onStill = manifold.ManifoldA;
        var onShape = manifold.ManifoldB;
        for (var i = 0; i < manifold.Count; i++)
            world.RegisterContact(arbiter, onStill[i], onShape[i], normal);
        if (manifold.Count > 0)
            contacts.Add(still, shape.Collider, onStill[0], normal);
    }

    /// <summary>What the solver keeps about a pair from step to step. No number of the library's own starts with the highest bit.</summary>
    private Arbiter Meet(Collider still, int triangle, BodyShape shape)
    {
        // The triangle fills the bits from 32 up and the collider's id the lower 32, so each
        // triangle keeps its own arbiter. Triangle 5 of collider 7 gives 0x8000000500000007. The
        // cast to uint stops a negative id from spilling into the upper bits.
        world.GetOrCreateArbiter(1UL << 63 | (ulong)triangle << 32 | (uint)still.InstanceId, shape.ShapeId, ground, shape.RigidBody, out var arbiter);
        ref var data = ref arbiter.Handle.Data;
        data.Friction = MathF.Max(still.Material.Friction, shape.Collider.Material.Friction);
        data.Restitution = MathF.Max(still.Material.Bounce, shape.Collider.Material.Bounce);
        return arbiter;
    }

    private struct SceneryVisitor : ITreeVisitor
    {
        public SceneryContacts Contacts;
        public BodyShape Shape;

        /// <summary>
        /// Returning the reach unchanged keeps the query from narrowing, so further colliders are
        /// still visited.
        /// </summary>
        public readonly float Visit(int item, float reach)
        {
            var collider = ColliderWorld.Colliders[item];
            if (collider.IsTrigger || !collider.IsAlive || collider is CharacterCapsule)
                return reach;
            // Set before any exact test, so it also holds for scenery that the body may only reach
            // during this step.
            Shape.Body.IsNearScenery = true;
            if (collider is MeshCollider mesh)
            {
                var box = Shape.WorldBoundingBox;
                var triangles = new TriangleVisitor { Contacts = Contacts, Shape = Shape, Collider = mesh };
                mesh.Visit(new Bounds(box.Min, box.Max), ref triangles);
            }
            else
            {
                Contacts.TouchShape(Shape, collider);
            }
            return reach;
        }
    }

    private struct TriangleVisitor : ITriangleVisitor
    {
        public SceneryContacts Contacts;
        public BodyShape Shape;
        public MeshCollider Collider;

        public readonly void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle) => Contacts.TouchTriangle(Shape, Collider, a, b, c, triangle);
    }

    private sealed class Everywhere : IDynamicTreeProxy
    {
        public int SetIndex { get; set; } = -1;
        public int NodePtr { get; set; }
        public JVector Velocity => JVector.Zero;
        /// <summary>
        /// Shapes get scenery contacts only while their boxes overlap this one, within a million
        /// metres of the origin on each axis.
        /// </summary>
        public JBoundingBox WorldBoundingBox { get; } = new(new JVector(-1e6f), new JVector(1e6f));
    }
}

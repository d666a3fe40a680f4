using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A collider as the physics solver sees it. Its position is relative to the body and not to the centre of mass, so that this centre can
/// change without new shapes.
/// </summary>
internal sealed class BodyShape(Collider collider, Rigidbody body) : RigidBodyShape
{
    private SolidShape source;      // shape of the collider, in the space of the body
    private SolidShape shape;       // the same; for a mesh, the box around its hull
    private Vector3[] hull = [];
    private Mesh? hullMesh;

    public readonly Collider Collider = collider;
    public readonly Rigidbody Body = body;
    /// <summary>Layer of the collider. If that changes, the shape is replaced by a new one.</summary>
    public readonly int Layer = collider.Object.Layer;
    public float Volume { get; private set; }
    public Vector3 Center => shape.Center;
    /// <summary>Distance in metres from the centre of the shape to its nearest side.</summary>
    public float Thickness => shape.Kind < ShapeKind.Box ? shape.Radius : MathF.Min(shape.Half.X, MathF.Min(shape.Half.Y, shape.Half.Z));

    /// <summary>Updates the shape from its collider. Returns false if nothing has changed.</summary>
    public bool Update()
    {
        var local = ColliderWorld.Shapes[Collider.Slot];
        var back = Quaternion.Conjugate(Body.Transform.Rotation);
        local.Center = Vector3.Transform(local.Center - Body.Transform.Position, back);
        local.Rotation = back * local.Rotation;
        if (local.Kind == ShapeKind.Capsule)
            local.Half = Vector3.Transform(local.Half, back);
        var mesh = Collider is MeshCollider meshed ? meshed.CurrentMesh : null;
        if (Volume > 0 && IsNear(local, source) && mesh == hullMesh)
            return false;
        source = shape = local;
        hullMesh = mesh;
        if (mesh is not null)
            UpdateHull(mesh);
        Volume = shape.Kind switch
        {
            ShapeKind.Sphere => 4.19f * shape.Radius * shape.Radius * shape.Radius,
            ShapeKind.Capsule => MathF.PI * shape.Radius * shape.Radius * (1.333f * shape.Radius + 2 * shape.Half.Length()),
            _ => 8 * shape.Half.X * shape.Half.Y * shape.Half.Z,
        };
        Volume = MathF.Max(Volume, 1e-9f);
        return true;
    }

    /// <summary>The moment of inertia of this shape around its own centre, for a mass of 1, along the axes of the body.</summary>
    public JSymmetricMatrix Inertia()
    {
        if (shape.Kind == ShapeKind.Sphere)
            return Diagonal(new Vector3(0.4f * shape.Radius * shape.Radius));
        if (shape.Kind == ShapeKind.Capsule)
        {
            // Worked out as for a cylinder of nearly the same length.
            var length = 2 * shape.Half.Length() + 1.5f * shape.Radius;
            var around = shape.Radius * shape.Radius / 2;
            var across = shape.Radius * shape.Radius / 4 + length * length / 12;
            var axis = shape.Half.Normalized();
            var outer = JSymmetricMatrix.Outer(axis);
            return Diagonal(new Vector3(across)) + outer * (around - across);
        }
        var size = shape.Half * 2;
        var inertia = Diagonal(new Vector3(size.Y * size.Y + size.Z * size.Z, size.X * size.X + size.Z * size.Z, size.X * size.X + size.Y * size.Y) / 12);
        var q = shape.Rotation;
        return JSymmetricMatrix.Transform(inertia, JMatrix.CreateFromQuaternion(Simulation.ToSolver(q)));
    }

    public override void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = direction;
        var middle = shape.Center - Body.CurrentCenter;
        switch (shape.Kind)
        {
            case ShapeKind.Box:
                result = middle + Vector3.Transform(Vector3.CopySign(shape.Half, shape.ToLocal(d)), shape.Rotation);
                break;
            case ShapeKind.Other:
                result = Farthest(d) - Body.CurrentCenter;
                break;
            default:
                shape.SupportMap(direction, out var tip);
                result = middle + (Vector3)tip;
                break;
        }
    }

    public override void GetCenter(out JVector point) => point = shape.Center - Body.CurrentCenter;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var q = new Quaternion(orientation.X, orientation.Y, orientation.Z, orientation.W);
        var turned = shape;
        turned.Center = Vector3.Transform(shape.Center - Body.CurrentCenter, q) + (Vector3)position;
        turned.Rotation = q * shape.Rotation;
        if (shape.Kind == ShapeKind.Capsule)
            turned.Half = Vector3.Transform(shape.Half, q);
        if (shape.Kind == ShapeKind.Other)
            turned.Kind = ShapeKind.Box;        // the hull lies inside the box around it
        var bounds = turned.Bounds;
        box = new JBoundingBox(bounds.Min, bounds.Max);
    }

    private static JSymmetricMatrix Diagonal(Vector3 v) => new(v.X, 0, 0, v.Y, 0, v.Z);

    private static bool IsNear(in SolidShape a, in SolidShape b) =>
        Vector3.DistanceSquared(a.Center, b.Center) < 1e-7f && Vector3.DistanceSquared(a.Half, b.Half) < 1e-7f
        && MathF.Abs(a.Radius - b.Radius) < 1e-4f && (a.Kind < ShapeKind.Box || MathF.Abs(Quaternion.Dot(a.Rotation, b.Rotation)) > 0.999999f);

    private Vector3 Farthest(Vector3 direction)
    {
        var (best, farthest) = (float.MinValue, Vector3.Zero);
        foreach (var point in hull)
        {
            var along = Vector3.Dot(point, direction);
            if (along > best)
                (best, farthest) = (along, point);
        }
        return farthest;
    }

    /// <summary>
    /// Reduces the mesh to a convex hull with few corners: those that lie farthest out in 64 evenly spread directions. Each collision test
    /// goes through all of them.
    /// </summary>
    private void UpdateHull(Mesh mesh)
    {
        hull = [.. mesh.Positions.Select(p => source.Center + Vector3.Transform(p * source.Half, source.Rotation))];
        const int directions = 64;
        var chosen = new HashSet<Vector3>();
        for (var i = 0; i < directions; i++)
        {
            var y = 1 - (i + 0.5f) * 2 / directions;
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            var flat = MathF.Sqrt(1 - y * y);
            chosen.Add(Farthest(new Vector3(flat * cos, y, flat * sin)));
        }
        hull = [.. chosen];
        var bounds = Bounds.Empty;
        foreach (var point in hull)
            bounds = bounds.With(point);
        (shape.Center, shape.Half, shape.Rotation) = (bounds.Center, bounds.Extents, Quaternion.Identity);
    }
}

/*
 * Describes a sphere to the physics world as a center and a radius, both worked out from the
 * object's transform. For triangles it borrows the capsule's round mesh with a zero axis.
 */
namespace Engine;

/// <summary>A sphere. It always stays round: its size follows the largest scale of its object.</summary>
public sealed class SphereCollider : Collider
{
    private Vector3 center;
    private float radius = 0.5f;

    public Vector3 Center { get => center; set { center = value; Touch(); } }
    public float Radius { get => radius; set { radius = value; Touch(); } }

    public override void CollectTriangles(in Bounds area, List<Vector3> corners)
    {
        var scale = Transform.Scale;
        CapsuleCollider.AddRoundTriangles(Transform.ToWorldPoint(center), Vector3.Zero, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), corners);
    }

    internal override bool Place(ref SolidShape shape)
    {
        var scale = Transform.Scale;
        shape.Kind = ShapeKind.Sphere;
        shape.Center = Transform.ToWorldPoint(center);
        shape.Half = Vector3.Zero;
        // A negative radius counts as positive. Radius 0.5 at scale (1, 3, 2) gives 1.5.
        shape.Radius = MathF.Abs(radius) * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return ColliderChecks.HasSize(this, shape.Radius);
    }
}

/*
 * Holds a box in its object's space; setters only mark it, and the next refresh has its world
 * shape computed anew, while triangles are built on request.
 */
namespace Engine;

/// <summary>A box that turns and scales with its object.</summary>
public sealed class BoxCollider : Collider
{
    private static readonly int[] faces = [0, 6, 2, 0, 4, 6, 1, 3, 7, 1, 7, 5, 0, 1, 5, 0, 5, 4, 2, 7, 3, 2, 6, 7, 0, 3, 1, 0, 2, 3, 4, 5, 7, 4, 7, 6];
    private Vector3 center;
    private Vector3 size = Vector3.One;

    public Vector3 Center { get => center; set { center = value; Touch(); } }
    public Vector3 Size { get => size; set { size = value; Touch(); } }

    public override void CollectTriangles(in Bounds area, List<Vector3> corners)
    {
        var placement = Transform.ToWorld;
        foreach (var corner in faces)
        {
            // Bits 0, 1 and 2 choose the side in x, y and z: corner 6 gives (-0.5, 0.5, 0.5).
            var way = new Vector3((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f);
            corners.Add(Vector3.Transform(center + way * size, placement));
        }
    }

    internal override bool Place(ref SolidShape shape)
    {
        shape.Kind = ShapeKind.Box;
        shape.Center = Transform.ToWorldPoint(center);
        shape.Rotation = Transform.Rotation;
        // Negative sizes or mirrored scales still give positive halves.
        shape.Half = Vector3.Abs(size * Transform.Scale) / 2;
        // Tests the sum, so a box flat in one or two directions still counts.
        return ColliderChecks.HasSize(this, shape.Half.X + shape.Half.Y + shape.Half.Z);
    }
}

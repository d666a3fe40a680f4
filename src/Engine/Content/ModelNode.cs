namespace Engine;

public enum ColliderShape { None, Box, Sphere, Capsule, Hull, Mesh }

/// <summary>
/// A node of a <see cref="Model"/>: a named place, with or without a mesh. Two kinds of names say what a node is for: <list type="bullet">
/// <item>"body-lod1", "body-lod2" … are coarser forms of the mesh "body", for greater distances;</item> <item>"collider-box…",
/// "collider-sphere…", "collider-capsule…", "collider-hull…" and "collider-mesh…" are colliders, and never drawn. A box, ball or upright
/// capsule is as large as the mesh's bounds in the node's own space; a hull and a mesh have the mesh's triangles. A collider moves with the
/// node above it. A model without colliders is not solid.</item> </list>
/// </summary>
/// <param name="Parent">Index in <see cref="Model.Nodes"/>, −1 for a root.</param>
/// <param name="Materials">Names of materials, one for each part of the mesh.</param>
public sealed record ModelNode(string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale, Mesh? Mesh, bool IsSkinned, string[] Materials)
{
    private const string detailMark = "-lod", colliderMark = "collider-";

    /// <summary>Number of the level of detail: 0 for the finest form, and for meshes with only one.</summary>
    public int Detail { get; } = DetailOf(Name);

    /// <summary>The name without the level of detail.</summary>
    public string BaseName { get; } = DetailOf(Name) > 0 ? Name[..Name.LastIndexOf(detailMark, StringComparison.Ordinal)] : Name;

    public ColliderShape Collider { get; } = ShapeOf(Name);

    public Matrix4x4 Local => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);

    private static int DetailOf(string name) =>
        name.LastIndexOf(detailMark, StringComparison.Ordinal) is var at and > 0 && int.TryParse(name.AsSpan(at + detailMark.Length), out var level) ? level : 0;

    private static ColliderShape ShapeOf(string name)
    {
        if (name.StartsWith(colliderMark, StringComparison.Ordinal))
            foreach (var shape in Enum.GetValues<ColliderShape>())
                if (name.AsSpan(colliderMark.Length).StartsWith(shape.ToString(), StringComparison.OrdinalIgnoreCase))
                    return shape;
        return ColliderShape.None;
    }
}

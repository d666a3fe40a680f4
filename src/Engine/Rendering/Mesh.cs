namespace Engine;

/// <summary>Up to four bones that move a vertex; the weights add up to 1.</summary>
public record struct BoneWeights(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights);

/// <summary>
/// Triangles as plain arrays, clockwise seen from outside. The renderer, colliders and the navigation scan read the same arrays; whoever
/// changes them calls <see cref="Changed"/>. Arrays that a mesh does not need are empty.
/// </summary>
[Asset]
public sealed class Mesh
{
    public string Name = "";
    public Vector3[] Positions = [];
    public Vector3[] Normals = [];
    public Vector2[] Uvs = [];
    public Color[] Colors = [];
    public BoneWeights[] Bones = [];
    public int[] Triangles = [];
    /// <summary>First index in <see cref="Triangles"/> of each part that has a material of its own; the first is 0.</summary>
    public int[] Parts = [0];
    public BlendShape[] BlendShapes = [];
    public Bounds Bounds;

    /// <summary>Rises with each change, so that copies on the graphics card know when they are old.</summary>
    public int Version { get; private set; }

    internal MeshBuffer? OnCard;

    /// <summary>Call after writing into the arrays.</summary>
    public void Changed()
    {
        Bounds = Bounds.Empty;
        foreach (var position in Positions)
            Bounds = Bounds.With(position);
        if (Positions.Length == 0)
            Bounds = default;
        Version++;
    }
}

/// <summary>A second form of a mesh, as offsets, that is mixed in by a weight of 0 to 100.</summary>
public sealed record BlendShape(string Name, Vector3[] Positions, Vector3[] Normals);

using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Up to four bones that move a vertex; the weights add up to 1.</summary>
public record struct BoneWeights(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights);

/// <summary>
/// The triangles of a shape, in plain arrays. Their corners run clockwise when seen from outside. The renderer, colliders and the
/// navigation scan read the same arrays; whoever changes them calls <see cref="Changed"/>. Arrays that a mesh does not need are empty.
/// </summary>
[Asset]
public sealed class Mesh : ILasting
{
    public string Name = "";
    public Vector3[] Positions = [];
    public Vector3[] Normals = [];
    public Vector2[] Uvs = [];
    /// <summary>Further texture coordinates. A material says which of them its second texture, "_DetailTex", uses.</summary>
    public Vector2[] Uvs2 = [], Uvs3 = [], Uvs4 = [];
    /// <summary>
    /// For each corner, the direction on the surface that is right in the texture. The texture's upward direction is the normal's cross
    /// product with it, times w. For meshes without tangents the shader works them out itself.
    /// </summary>
    public Vector4[] Tangents = [];
    public Color[] Colors = [];
    /// <summary>
    /// Further values for each corner, which only the game's own models have and "lit.glsl" reads. Red is the corner's brightness. Green is
    /// lower than red on thin parts, such as the bars of a fence: the lower, the thinner. Blue is lower than red in rooms with windows: the
    /// lower, the more daylight comes in. Alpha is how much lamplight the corner gets or, on bodies, the set of clothes that it belongs to.
    /// </summary>
    public Color[] Traits = [];
    public BoneWeights[] Bones = [];
    /// <summary>For meshes that bend: the matrix from the mesh to each bone, as both stood when the mesh was made.</summary>
    public Matrix4x4[] BindPoses = [];
    public int[] Triangles = [];
    /// <summary>First index in <see cref="Triangles"/> of each part that has a material of its own; the first is 0.</summary>
    public int[] Parts = [0];
    public BlendShape[] BlendShapes = [];
    public Bounds Bounds;

    public Action Remember()
    {
        var (back, version) = (Originals.FieldsOf(this), Version);
        return () =>
        {
            back();
            if (Version != version)
                TellRenderers();
        };
    }

    /// <summary>Gives weights to a mesh that was made without: each of its points follows the two bones nearest to it.</summary>
    internal void FollowNearestBones()
    {
        var places = Array.ConvertAll(BindPoses, bind => Matrix4x4.Invert(bind, out var place) ? place.Translation : default);
        Bones = Array.ConvertAll(Positions, point =>
        {
            int first = 0, second = 0;
            float near = float.MaxValue, next = float.MaxValue;
            for (var i = 0; i < Math.Min(places.Length, byte.MaxValue); i++)
            {
                var distance = Vector3.Distance(point, places[i]);
                if (distance < near)
                    (first, near, second, next) = (i, distance, first, near);
                else if (distance < next)
                    (second, next) = (i, distance);
            }
            var between = places[second] - places[first];
            var share = Math.Clamp(Vector3.Dot(point - places[first], between) / MathF.Max(between.LengthSquared(), 1e-6f), 0, 1);
            return new BoneWeights((byte)first, (byte)second, 0, 0, new Vector4(1 - share, share, 0, 0));
        });
        Changed();
    }

    /// <summary>A number that rises with each change, so that copies on the graphics card know when they are old.</summary>
    public int Version { get; private set; }

    internal MeshBuffer? OnCard;
    /// <summary>How many parts the mesh had when its renderers were last told of a change; 0 while nothing draws it.</summary>
    internal int PartsShown;

    /// <summary>Updates the bounds of the mesh, and marks it as changed. Must be called after writing into the arrays.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]      // otherwise so long a loop would be compiled again while it runs
    public void Changed()
    {
        Bounds = Bounds.Empty;
        foreach (var position in Positions)
            Bounds = Bounds.With(position);
        if (Positions.Length == 0)
            Bounds = default;
        TellRenderers();
    }

    private void TellRenderers()
    {
        Version++;
        if (PartsShown > 0)
            DrawBatches.Refit(this);
    }
}

/// <summary>A second shape of a mesh, given as offsets, that is blended in with a weight of 0 to 100.</summary>
public sealed record BlendShape(string Name, Vector3[] Positions, Vector3[] Normals);

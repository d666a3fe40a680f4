/*
 * Mixes weighted blend shapes into a private copy of a mesh's positions and normals, while the
 * other arrays are shared with the source. Setting a weight only marks the copy as old; Refresh
 * then mixes both arrays again and reports the change. When IsOutdated becomes true, the copy
 * constructor builds a replacement that takes over the weights.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A copy of a mesh into which the mesh's blend shapes are mixed, each by a weight of 0 to 100.</summary>
internal sealed class BlendedMesh
{
    private readonly float[] weights;
    private readonly int version;
    private bool isOld;

    public BlendedMesh(Mesh source)
    {
        (Source, version) = (source, source.Version);
        weights = new float[source.BlendShapes.Length];
        Mesh = new Mesh
        {
            Name = source.Name, Positions = [.. source.Positions], Normals = [.. source.Normals], Uvs = source.Uvs, Uvs2 = source.Uvs2, Uvs3 = source.Uvs3,
            Uvs4 = source.Uvs4, Tangents = source.Tangents, Colors = source.Colors, Traits = source.Traits, Bones = source.Bones, BindPoses = source.BindPoses,
            Triangles = source.Triangles, Parts = source.Parts,
        };
        Mesh.Changed();
    }

    /// <summary>Makes the copy anew, with the same weights, after its source has changed.</summary>
    public BlendedMesh(BlendedMesh outdated) : this(outdated.Source)
    {
        // Weights are matched by index. If the source now has fewer shapes, the surplus is
        // dropped; if more, the new ones stay at 0.
        outdated.weights.AsSpan(0, Math.Min(outdated.weights.Length, weights.Length)).CopyTo(weights);
        isOld = true;
    }

    public bool IsOutdated => Source.Version != version;

    public Mesh Source { get; }
    public Mesh Mesh { get; }

    /// <summary>
    /// The cast to uint turns −1 into 4294967295, so one comparison rejects both ends. A shape
    /// outside the range reads as 0 and ignores writes.
    /// </summary>
    public float this[int shape]
    {
        get => (uint)shape < (uint)weights.Length ? weights[shape] : 0;
        set
        {
            if ((uint)shape >= (uint)weights.Length || weights[shape] == value)
                return;
            weights[shape] = value;
            isOld = true;
        }
    }

    public void Refresh()
    {
        if (!isOld)
            return;
        isOld = false;
        Mix(Mesh.Positions, Source.Positions, static shape => shape.Positions);
        Mix(Mesh.Normals, Source.Normals, static shape => shape.Normals);
        Mesh.Changed();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]      // otherwise so long a loop would be compiled again while it runs
    private void Mix(Vector3[] target, Vector3[] source, Func<BlendShape, Vector3[]> offsets)
    {
        // Starting from the source each time keeps offsets of earlier mixes from adding up.
        source.CopyTo(target, 0);
        for (var shape = 0; shape < weights.Length; shape++)
        {
            var way = offsets(Source.BlendShapes[shape]);
            // Shapes whose array differs in length, such as an empty one, are skipped. A weight of
            // 25 adds a quarter of each offset.
            if (weights[shape] != 0 && way.Length == target.Length)
                for (var i = 0; i < target.Length; i++)
                    target[i] += way[i] * (weights[shape] / 100);
        }
    }
}

using Forge.Models;

namespace Forge.Soldiers;

/// <summary>Binds shapes to the bones of the <see cref="Skeleton"/>.</summary>
public static class Skinning
{
    /// <summary>Makes the shape move with one bone.</summary>
    public static Solid On(this Solid solid, Bone bone) => solid.Along(0, bone);

    /// <summary>
    /// Makes the shape move with a chain of up to four bones, each the next one's parent or neighbour; around the joints their movements
    /// mix.
    /// </summary>
    /// <param name="softness">Half the length of the zone in which a joint bends the shape.</param>
    public static Solid Along(this Solid solid, float softness, params Bone[] chain)
    {
        foreach (var face in solid.Faces)
            face.Weights = [.. face.Corners.Select(corner => WeightsAt(corner, softness, chain))];
        return solid;
    }

    private static BoneWeights WeightsAt(Vector3 corner, float softness, Bone[] chain)
    {
        var weights = Vector4.Zero;
        var left = 1f;
        for (var i = 0; i < chain.Length; i++)
        {
            var beyond = 0f;
            if (i + 1 < chain.Length)
            {
                var way = (Direction(chain[i]) + Direction(chain[i + 1])).Normalized();
                var t = Math.Clamp(Vector3.Dot(corner - Skeleton.Joints[(int)chain[i + 1]], way) / (2 * softness) + 0.5f, 0, 1);
                beyond = t * t * (3 - 2 * t);
            }
            weights[i] = left * (1 - beyond);
            left *= beyond;
        }
        return new BoneWeights(Index(0), Index(1), Index(2), Index(3), weights);

        byte Index(int i) => (byte)(i < chain.Length ? chain[i] : chain[0]);
    }

    private static Vector3 Direction(Bone bone) => Vector3.Transform(-Vector3.UnitX, Skeleton.Rest[(int)bone]);
}

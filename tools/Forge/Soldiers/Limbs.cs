/*
 * Makes the right limb from a copy of the left by flipping its shape and then moving its weights
 * to the matching bones.
 */
using Forge.Models;

namespace Forge.Soldiers;

/// <summary>Builds limbs on the left and mirrors them, bones included.</summary>
public static class Limbs
{
    /// <summary>
    /// Adding these distances needs left and right bones numbered in the same order.
    /// </summary>
    private const int arms = Bone.RightShoulder - Bone.LeftShoulder, legs = Bone.RightUpperLeg - Bone.LeftUpperLeg;

    public static Solid MirrorLimb(this Solid solid)
    {
        solid.Flip();
        foreach (var face in solid.Faces)
            for (var i = 0; i < face.Weights.Length; i++)
            {
                ref var w = ref face.Weights[i];
                w = new BoneWeights(Other(w.Bone0), Other(w.Bone1), Other(w.Bone2), Other(w.Bone3), w.Weights);
            }
        return solid;
    }

    /// <summary>Adds the same limb on the other side.</summary>
    public static Solid Pair(this Solid solid) => solid.Add(solid.Copy().MirrorLimb());

    /// <summary>
    /// Right and middle bones stay unchanged, so limbs must be modelled on the left.
    /// </summary>
    private static byte Other(byte bone) => (Bone)bone switch
    {
        >= Bone.LeftShoulder and <= Bone.LeftHand => (byte)(bone + arms),
        >= Bone.LeftUpperLeg and <= Bone.LeftFoot => (byte)(bone + legs),
        _ => bone,
    };
}

using System.Runtime.InteropServices;

namespace Game;

public sealed partial class TerrainAlphamap
{
    /// <summary>
    /// A copy of how a part of the ground is painted, to which that part can be reset. It also stores the list of layers.
    /// </summary>
    public sealed class State
    {
        private readonly TerrainAlphamap alphamap;
        private readonly int xBase, yBase;
        private readonly float[,,] samples;
        private readonly Layer[] layers;

        internal State(TerrainAlphamap alphamap, int xBase, int yBase, int width, int height)
        {
            (this.alphamap, this.xBase, this.yBase) = (alphamap, xBase, yBase);
            samples = alphamap.terrain.Data.GetWeights(xBase, yBase, width, height);
            layers = [.. alphamap.layers];
        }

        private Span<float> Flat => samples.Length == 0 ? [] : MemoryMarshal.CreateSpan(ref samples[0, 0, 0], samples.Length);

        /// <summary>The number of stored paint weights.</summary>
        public int Count => samples.Length;

        /// <summary>Makes a new copy of the same part of the ground, as it is now.</summary>
        public State Again() => new(alphamap, xBase, yBase, samples.GetLength(1), samples.GetLength(0));

        /// <summary>Whether the ground is still painted as it was when this copy was made.</summary>
        public bool IsStill() => Flat.SequenceEqual(Again().Flat);

        public void Revert()
        {
            if (!layers.SequenceEqual(alphamap.layers))
            {
                alphamap.layers = [.. layers];
                // Changed textures of a material are not taken back here: each layer looks as its material does now, which is also how it
                // will be saved.
                alphamap.terrain.Data.SetLayers([.. layers.Select(static layer => layer.GetMaterial().GetSplatPrototype())]);
            }
            alphamap.terrain.Data.SetWeights(xBase, yBase, samples);
        }
    }

    public State GetState() => GetState(0, 0, width, height);

    public State GetState(int xBase, int yBase, int width, int height)
    {
        VerifyArgs(xBase, yBase, width, height);
        return new(this, xBase, yBase, width, height);
    }

    /// <summary>Paints the whole ground by the rules of a texturer.</summary>
    public void ApplyPileTexturer(PileTexturer pileTexturer) => pileTexturer.ApplyTexture([terrain]);
}

using System.Runtime.InteropServices;

namespace Game;

public sealed partial class TerrainAlphamap
{
    /// <summary>A part of the map as it was, to go back to. That of the whole map knows its layers, too.</summary>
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

        /// <summary>How many weights are kept.</summary>
        public int Count => samples.Length;

        /// <summary>The same part as it is now.</summary>
        public State Again() => new(alphamap, xBase, yBase, samples.GetLength(1), samples.GetLength(0));

        /// <summary>Nothing has changed since the copy was made.</summary>
        public bool IsStill() => Flat.SequenceEqual(Again().Flat);

        public void Revert()
        {
            if (!layers.SequenceEqual(alphamap.layers))
            {
                alphamap.layers = [.. layers];
                // Pictures are no steps of the history: each layer looks as its material does now, and will be saved so.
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

    /// <summary>Lets the ground be covered by its rules.</summary>
    public void ApplyPileTexturer(PileTexturer pileTexturer) => pileTexturer.ApplyTexture([terrain]);
}

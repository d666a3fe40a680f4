namespace Game;

public sealed partial class PileTexturer
{
    /// <summary>A rule that decides where one of the terrain's layers covers the ground.</summary>
    public sealed class Layer
    {
        public enum Type
        {
            /// <summary>The layer stays as it was painted.</summary>
            Keep,
            /// <summary>The layer covers the ground everywhere.</summary>
            Set,
            /// <summary>How much of the layer covers the ground depends on the slope, in degrees.</summary>
            Slope,
            /// <summary>How much of the layer covers the ground depends on the height, in metres above the lowest possible ground.</summary>
            Height,
        }

        public Type type;
        public float inputGain = 1;
        public Curve curve = Curve.Linear(Vector2.Zero, Vector2.One);
        public float outputGain = 1;
        /// <summary>How strongly random noise varies the layer, and how many waves of noise fit across the terrain.</summary>
        public float outputNoise, noiseFrequency = 10;
        public int noiseSeed;

        /// <summary>A random starting point in the noise, so that layers differ. The same seed always gives the same point.</summary>
        internal Vector2 NoiseOffset()
        {
            const float farthest = 1000;
            var dice = new Dice(noiseSeed);
            return new(dice.Range(-farthest, farthest), dice.Range(-farthest, farthest));
        }

        internal float WeightAt(float current, TerrainData ground, Vector2 place, float heightOffset, Vector2 noise)
        {
            var weight = type switch
            {
                Type.Set => outputGain,
                Type.Slope => curve.At(inputGain * ground.SteepnessAt(place.X, place.Y)) * outputGain,
                Type.Height => curve.At(inputGain * ground.HeightAt(place.X, place.Y) + heightOffset) * outputGain,
                _ => current,
            };
            if (outputNoise != 0 && weight != 0)
                weight *= 1 + 2 * outputNoise * (Noise.At(noise.X + place.X * noiseFrequency, noise.Y + place.Y * noiseFrequency) - 0.5f);
            return Math.Clamp(weight, 0, 1);
        }
    }
}

namespace Game;

public sealed partial class PileTexturer
{
    /// <summary>A rule that says where one layer covers the ground.</summary>
    public sealed class Layer
    {
        public enum Type
        {
            /// <summary>The layer stays where it was painted.</summary>
            Keep,
            /// <summary>The layer lies everywhere.</summary>
            Set,
            /// <summary>The slope decides, in degrees.</summary>
            Slope,
            /// <summary>The height decides, in metres above the lowest possible ground.</summary>
            Height,
        }

        public Type type;
        public float inputGain = 1;
        public Curve curve = Curve.Linear(Vector2.Zero, Vector2.One);
        public float outputGain = 1;
        /// <summary>How much noise changes the layer's weight, and how many waves of it lie over the ground.</summary>
        public float outputNoise, noiseFrequency = 10;
        public int noiseSeed;

        /// <summary>The place in the noise where the ground begins. The same seed always gives the same place.</summary>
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

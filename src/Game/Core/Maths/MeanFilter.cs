namespace Game;

/// <summary>Mean of the last values, to calm what changes from frame to frame. It starts at rest at zero.</summary>
public sealed class MeanFilter(int taps)
{
    private readonly float[] samples = new float[Math.Max(taps, 1)];
    private float sum;
    private int oldest;

    public float Tick(float input)
    {
        sum = sum - samples[oldest] + input;
        samples[oldest] = input;
        oldest = (oldest + 1) % samples.Length;
        return Value();
    }

    public float Value() => sum / samples.Length;
}

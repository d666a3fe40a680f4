/*
 * Keeps a ring of samples and their running sum, so a tick costs the same for any number of taps.
 */
namespace Game;

/// <summary>A <see cref="MeanFilter"/> for vectors.</summary>
public sealed class MeanFilterVector3(int taps)
{
    /// <summary>
    /// At least one slot, so that Value never divides by zero.
    /// </summary>
    private readonly Vector3[] samples = new Vector3[Math.Max(taps, 1)];
    private Vector3 sum;
    private int oldest;

    public Vector3 Tick(Vector3 input)
    {
        // The old sample must leave the sum before its slot is overwritten. With two taps, inputs
        // 4, 6, 8 give 2, 5, 7.
        sum = sum - samples[oldest] + input;
        samples[oldest] = input;
        oldest = (oldest + 1) % samples.Length;
        return Value();
    }

    public Vector3 Value() => sum / samples.Length;
}

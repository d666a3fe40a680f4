/*
 * Times each frame run through it and counts the bytes allocated since it was made, from which it
 * gives the median, the 99th percentile and the mean garbage per frame.
 */
using System.Diagnostics;

namespace Director;

/// <summary>Measures the frames that one line of the script takes.</summary>
internal sealed class Measurement
{
    private readonly List<double> milliseconds = [];
    private readonly long allocatedBefore = GC.GetTotalAllocatedBytes(precise: true);

    public void Frame(Action frame)
    {
        var begin = Stopwatch.GetTimestamp();
        frame();
        milliseconds.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
    }

    public double Median => At(0.5);
    public double P99 => At(0.99);
    public long BytesPerFrame => milliseconds.Count == 0 ? 0 : (GC.GetTotalAllocatedBytes(precise: true) - allocatedBefore) / milliseconds.Count;

    private double At(double share)
    {
        // The place is rounded down: of 60 frames, 0.99 * 59 = 58.41 gives index 58, the second
        // slowest.
        var sorted = milliseconds.Order().ToArray();
        return sorted.Length == 0 ? 0 : sorted[(int)(share * (sorted.Length - 1))];
    }
}

namespace Bench;

public sealed record Figure(string Name, double Value, string Unit);

/// <summary>
/// Measures one thing of the game and answers its figures. Each measurement is a class of its own, found by itself; it starts with a
/// fresh game, and its class name is what to call it by on the command line.
/// </summary>
public abstract class Measurement
{
    public abstract IEnumerable<Figure> Measure();

    /// <summary>Microseconds that each of these calls took, the shortest first.</summary>
    protected static double[] Times(int count, Action call)
    {
        var times = new double[count];
        for (var i = 0; i < count; i++)
        {
            var begin = System.Diagnostics.Stopwatch.GetTimestamp();
            call();
            times[i] = System.Diagnostics.Stopwatch.GetElapsedTime(begin).TotalMicroseconds;
        }
        Array.Sort(times);
        return times;
    }
}

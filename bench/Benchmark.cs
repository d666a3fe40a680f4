using System.Diagnostics;

namespace Bench;

/// <summary>Measures one subject in a fresh game. Classes that derive from it are found by themselves.</summary>
public abstract class Benchmark
{
    public abstract void Run();

    protected static void Report(string name, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"BENCH {{\"name\":\"{name}\",\"value\":{value:0.###},\"unit\":\"{unit}\"}}"));

    /// <summary>Nanoseconds for one of <paramref name="count"/> calls, see <see cref="Usual"/>.</summary>
    protected static double Measure(int count, Action<int> call, int rounds = 9)
    {
        var times = new double[rounds];
        for (var round = 0; round < rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < count; i++)
                call(i);
            times[round] = Stopwatch.GetElapsedTime(start).TotalNanoseconds / count;
        }
        return Usual(times);
    }

    /// <summary>A quick one among several: other work on the machine only ever adds.</summary>
    protected static double Usual(double[] times)
    {
        Array.Sort(times);
        return times[times.Length / 5];
    }
}

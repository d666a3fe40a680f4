using System.Diagnostics;

namespace Bench;

/// <summary>Measures one subject in a fresh game. Classes that derive from it are found by themselves.</summary>
public abstract class Benchmark
{
    public abstract void Run();

    protected static void Report(string name, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"BENCH {{\"name\":\"{name}\",\"value\":{value:0.###},\"unit\":\"{unit}\"}}"));

    /// <summary>Nanoseconds for one of <paramref name="count"/> calls: the middle of several rounds after warming up.</summary>
    protected static double Measure(int count, Action<int> call, int rounds = 9)
    {
        var times = new List<double>();
        for (var round = -rounds / 2; round < rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < count; i++)
                call(i);
            if (round >= 0)
                times.Add(Stopwatch.GetElapsedTime(start).TotalNanoseconds / count);
        }
        times.Sort();
        return times[times.Count / 2];
    }
}

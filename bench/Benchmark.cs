using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>Measures one subject in a fresh game. Classes that derive from it are found by themselves.</summary>
public abstract class Benchmark
{
    public abstract void Run();

    protected static void Report(string name, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"BENCH {{\"name\":\"{name}\",\"value\":{value:0.###},\"unit\":\"{unit}\"}}"));

    /// <summary>
    /// Waits from the click to the first frame of the match. It fails when none comes: a level that cannot be played leads back to the
    /// menu.
    /// </summary>
    protected static void AwaitMatch()
    {
        const int longest = 5000;
        for (var frame = 0; frame < longest; frame++)
        {
            Loop.Frame(1 / 60.0);
            if (GameManager.instance.ingame && !GameManager.IsInMainMenu() && GameManager.ElapsedGameTime() <= 1)
                return;
        }
        throw new InvalidOperationException($"The match has not begun: the game is in {Scenes.Active}");
    }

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

    /// <summary>The time that the work usually takes: one of the quicker ones, for other programs only ever add to it.</summary>
    protected static double Usual(double[] times)
    {
        Array.Sort(times);
        return times[times.Length / 5];
    }
}

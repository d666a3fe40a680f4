using System.Diagnostics;
using System.Globalization;
using Game;

namespace Bench;

/// <summary>
/// Whole frames of real matches, as a player has them: he fights himself, with vehicles, HUD and sound; what is drawn goes to a
/// <see cref="SilentCard"/>. Each level gets a process of its own, since a match begins with code that was never run. Of each figure the
/// worse level counts.
/// </summary>
public sealed class MatchFrames : Benchmark
{
    public const string Child = "--match";
    private static readonly string[] levels = ["Sence_00", "Sence_TPY"];

    public override void Run()
    {
        Compare("firstMinute", soldiers: 50, skipped: 0, seconds: 60);
        Compare("frame200", soldiers: 200, skipped: 60, seconds: 120);
        Compare("frame1000", soldiers: 1000, skipped: 60, seconds: 60);
        Compare("tenMinutes", soldiers: 200, skipped: 60, seconds: 600);
    }

    private static void Compare(string name, int soldiers, int skipped, int seconds)
    {
        var worst = new Dictionary<string, (double Value, string Unit)>();
        foreach (var level in levels)
        {
            using var game = Process.Start(new ProcessStartInfo("dotnet", [Environment.GetCommandLineArgs()[0], Child, level, $"{soldiers}", $"{skipped}", $"{seconds}"]) { RedirectStandardOutput = true })!;
            while (game.StandardOutput.ReadLine() is { } line)
                if (line.Split(' ') is [var figure, var value, var unit] && double.TryParse(value, CultureInfo.InvariantCulture, out var number))
                    worst[figure] = (Math.Max(number, worst.GetValueOrDefault(figure).Value), unit);
            game.WaitForExit();
        }
        foreach (var (figure, (value, unit)) in worst)
            Report(name + (figure == "Middle" ? "" : figure), value, unit);
    }

    /// <summary>Plays one match and prints its figures; runs in a process of its own.</summary>
    public static void Play(string level, int soldiers, int skipped, int seconds)
    {
        Start(level, soldiers);
        var player = new FightingPlayer();
        for (var i = 0; i < skipped * 60; i++)
        {
            player.Act();
            Loop.Frame(1 / 60.0);
        }
        Measure(player, seconds * 60);
    }

    /// <summary>Goes from the start of the game to a match in which the player has just come to life.</summary>
    internal static void Start(string level, int soldiers)
    {
        Content.AddGameFolders();
        Window.Gl = SilentCard.Open();
        Window.Pretend(1920, 1080);
        SilentSpeaker.Open();
        Startup.Launch();
        Startup.CompileAhead().Wait();      // compiling is done by the time that a player has chosen his match
        for (var i = 0; i < 60; i++)
            Loop.Frame(1 / 60.0);
        Preferences.Set("PaoFen", 1);       // the question about the graphics quality would stop the battle
        Dice.Seed(1);
        GameManager.StartLevel(new() { name = level, sceneName = level },
            new() { gameModePrefab = GameManager.instance.defaultGameModePrefab, balance = 0.5f, gameLength = 4, actorCount = soldiers, hasExplicitActorCount = true });
        AwaitMatch();
        Loop.Frame(1 / 60.0);
        FpsActorController.instance!.CloseLoadout();
    }

    private static void Measure(FightingPlayer player, int frames)
    {
        var (times, triangles, calls) = (new double[frames], new double[frames], new double[frames]);
        var (garbage, longestPause) = (GC.GetTotalAllocatedBytes(), TimeSpan.Zero);
        for (var frame = 0; frame < frames; frame++)
        {
            player.Act();
            var (paused, drawn) = (GC.GetTotalPauseDuration(), SilentCard.Triangles);
            var start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60.0);
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            (triangles[frame], calls[frame]) = (SilentCard.Triangles - drawn, Statistics.DrawCalls);
            paused = GC.GetTotalPauseDuration() - paused;
            longestPause = paused > longestPause ? paused : longestPause;
        }
        garbage = GC.GetTotalAllocatedBytes() - garbage;
        foreach (var sorted in (double[][])[times, triangles, calls])
            Array.Sort(sorted);
        Say("Middle", times[frames / 2], "ms");
        Say("P99", times[frames * 99 / 100], "ms");
        Say("Worst", times[^1], "ms");
        Say("Pause", longestPause.TotalMilliseconds, "ms");
        Say("Garbage", (double)garbage / frames, "bytes");
        Say("Triangles", triangles[frames / 2], "triangles");
        Say("DrawCalls", calls[frames / 2], "calls");
    }

    private static void Say(string figure, double value, string unit) => Console.WriteLine(FormattableString.Invariant($"{figure} {value:0.###} {unit}"));
}

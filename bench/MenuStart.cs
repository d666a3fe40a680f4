using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>
/// From the start of the process to the drawn menu: the game is started once more as a process of its own and goes through the first scene
/// without a stop. Its window is drawn, but not shown, so that no display is needed.
/// </summary>
public sealed class MenuStart : Benchmark
{
    public const string Child = "--menu";

    public override void Run()
    {
        var times = new List<double>();
        for (var round = 0; round < 5; round++)
        {
            var start = Stopwatch.GetTimestamp();
            using var game = Process.Start(new ProcessStartInfo("dotnet", [Environment.GetCommandLineArgs()[0], Child])
            {
                RedirectStandardOutput = true,
                Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["ALSOFT_DRIVERS"] = "null" },
            })!;
            var answer = game.StandardOutput.ReadLine();
            times.Add(Stopwatch.GetElapsedTime(start).TotalSeconds);
            game.WaitForExit();
            if (answer != Child)
                throw new InvalidOperationException("The game did not come to its menu");
        }
        times.Sort();
        Report("menu", times[1], "s");
    }

    /// <summary>Does all that a player's start does, up to the menu; runs in a process of its own.</summary>
    public static void Play()
    {
        UserFiles.Open(Path.Combine(Path.GetTempPath(), $"tolvanor-bench-{Environment.ProcessId}"));
        Content.AddGameFolders();
        Startup.ReadAhead();
        Window.Open("Tolvanor", 1280, 720);
        AudioOutput.Open();
        Startup.Launch();
        Loop.Frame(FramePace.Next());
        Scenes.Load("Menu");
        while (Scenes.Active.Name != "Menu")
            Loop.Frame(FramePace.Next());
        Loop.Frame(FramePace.Next());
        Console.WriteLine(Child);
        AudioOutput.Close();
        Window.Close();
    }
}

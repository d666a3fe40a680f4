using System.Diagnostics;
using System.Reflection;

namespace Bench;

/// <summary>
/// Runs all benchmarks, or those whose names are given, and prints a line for each figure. Each benchmark gets a process of its own: code
/// that was compiled for an earlier one would be slower than in the game.
/// </summary>
public static class Program
{
    public static void Main(string[] names)
    {
        Log.Written += static (level, text) =>
        {
            if (level == LogLevel.Error)
                Console.Error.WriteLine(text);      // figures are worth nothing when the game fails
        };
        if (names is [MenuStart.Child])
        {
            MenuStart.Play();
            return;
        }
        if (names is [MatchFrames.Child, var level, var soldiers, var skipped, var seconds])
        {
            MatchFrames.Play(level, int.Parse(soldiers), int.Parse(skipped), int.Parse(seconds));
            return;
        }
        var chosen = Assembly.GetExecutingAssembly().GetTypes().Where(t => t.IsSubclassOf(typeof(Benchmark)))
            .Where(type => names.Length == 0 || names.Contains(type.Name, StringComparer.OrdinalIgnoreCase)).OrderBy(type => type.Name).ToList();
        if (chosen is [var only])
        {
            ((Benchmark)Activator.CreateInstance(only)!).Run();
            return;
        }
        foreach (var type in chosen)
        {
            using var child = Process.Start("dotnet", [Environment.GetCommandLineArgs()[0], type.Name]);
            child.WaitForExit();
        }
    }
}

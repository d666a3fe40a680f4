using System.Diagnostics;

namespace Game.Tests;

/// <summary>The program that players start, in a process of its own.</summary>
public sealed class ProgramTests
{
    /// <summary>Also while the game still starts, everything is saved, and the next start does not believe that this one crashed.</summary>
    [Fact]
    public void It_ends_in_order_when_the_system_asks_it_to()
    {
        if (OperatingSystem.IsWindows())
            return;
        var home = Directory.CreateTempSubdirectory("home-").FullName;
        var program = Path.Combine(AppContext.BaseDirectory, "Tolvanor.dll");
        using var game = Process.Start(new ProcessStartInfo("dotnet", ["exec", program, "--home", home]) { RedirectStandardError = true })!;
        try
        {
            var logs = Path.Combine(home, "logs");
            while (!game.HasExited && !(Directory.Exists(logs) && Directory.GetFiles(logs).Length > 0))
                Thread.Sleep(10);
            Thread.Sleep(100);
            // The shell has this of its own; small systems have no such program.
            using (var kill = Process.Start("sh", ["-c", $"kill -TERM {game.Id}"]))
                kill.WaitForExit();
            Assert.True(game.WaitForExit(300_000));
            Assert.Equal((0, ""), (game.ExitCode, game.StandardError.ReadToEnd()));
            Assert.EndsWith("The game has ended.", File.ReadAllText(Assert.Single(Directory.GetFiles(logs))).TrimEnd());
            Assert.True(File.Exists(Path.Combine(home, "preferences.json")));
        }
        finally
        {
            game.Kill();
        }
        Directory.Delete(home, recursive: true);
    }
}

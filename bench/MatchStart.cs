using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>
/// From the click in the menu to the first frame of the match, on both levels. The loading screen draws its frames as fast as it can.
/// </summary>
public sealed class MatchStart : Benchmark
{
    public override void Run()
    {
        Content.AddGameFolders();
        Window.Gl = SilentCard.Open();
        Window.Pretend(1920, 1080);
        Startup.Launch();
        GameManager.ReturnToMenu();
        for (var i = 0; i < 60; i++)
            Loop.Frame(1 / 60.0);
        var slowest = 0.0;
        foreach (var level in new[] { "Sence_00", "Sence_TPY" })
        {
            GameManager.StartLevel(new() { name = level, sceneName = level }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Test), balance = 0.5f, actorCount = 50, hasExplicitActorCount = true });
            var start = Stopwatch.GetTimestamp();
            AwaitMatch();
            Loop.Frame(1 / 60.0);
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalSeconds);
            GameManager.ReturnToMenu();
            Loop.Frame(1 / 60.0);
        }
        Report("match", slowest, "s");
        Window.Gl = null;
    }
}

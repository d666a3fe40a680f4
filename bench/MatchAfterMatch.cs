using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>
/// Five battles in one process, some left through the menu and some begun again: nothing of a match may stay behind, neither memory nor
/// objects on the graphics card, and the last one starts as fast as the first.
/// </summary>
public sealed class MatchAfterMatch : Benchmark
{
    private const int matches = 5, fight = 60 * 60;

    public override void Run()
    {
        Content.AddGameFolders();
        Window.Gl = SilentCard.Open();
        Window.Pretend(1920, 1080);
        Startup.Launch();
        Play(60);
        ReportMemory("Menu");
        var settings = new GameModeParameters
        {
            gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Battalion), playerTeam = -1, balance = 0.5f, actorCount = 40, hasExplicitActorCount = true,
        };
        for (var number = 1; number <= matches; number++)
        {
            Dice.Seed(1);       // the same battle each time, so that the same things are loaded
            var start = Stopwatch.GetTimestamp();
            GameManager.StartLevel(new() { name = "Sence_00", sceneName = "Sence_00" }, settings);
            AwaitMatch();
            var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            Play(fight);
            if (number == matches)
                ReportMemory("Match");
            if (number % 2 == 0)
            {
                GameManager.RestartLevel();
                AwaitMatch();
            }
            GameManager.ReturnToMenu();
            Play(60);
            if (number == matches)
                ReportMemory("After");
            GC.GetTotalMemory(forceFullCollection: true);
            Play(3);            // what was let go on the graphics card is deleted in the next frame
            Report($"match{number}Start", seconds, "s");
            Report($"match{number}Memory", GC.GetTotalMemory(forceFullCollection: true) / 1e6, "MB");
            Report($"match{number}Objects", Scenes.FindAll<Transform>(includeInactive: true).Count, "objects");
            Report($"match{number}Card", SilentCard.Objects, "objects");
        }
        Window.Gl = null;
    }

    /// <summary>Reports the memory of the process, as the system counts it.</summary>
    private static void ReportMemory(string when) => Report("memory" + when, Environment.WorkingSet / 1e6, "MB");

    private static void Play(int frames)
    {
        for (var i = 0; i < frames; i++)
            Loop.Frame(1 / 60.0);
    }
}

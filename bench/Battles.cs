/*
 * Runs a battle of 200 and then one of 1000 soldiers and reports frame times, garbage and sweeps
 * for each. Fight sets the game up from nothing, so the statics are reset between the two calls.
 * Within it the match must have begun before the armies are placed, and they get a stretch of
 * unmeasured frames to meet.
 */
using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>Two armies fight on the coast without a window. Measures the time of whole frames, once they have met.</summary>
public sealed class Battles : Benchmark
{
    private const int approach = 60 * 60, measured = 60 * 20;

    public override void Run()
    {
        Fight(200);
        Statics.ResetAll();
        Fight(1000);
    }

    private static void Fight(int soldiers)
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Loop.Frame(1 / 60.0);
        var match = new GameModeParameters { playerTeam = -1, actorCount = 0, hasExplicitActorCount = true, gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Test) };
        GameManager.StartLevel(new() { name = "Sence_00", sceneName = "Sence_00" }, match);
        AwaitMatch();
        Play(DirectedArmies.Fight(soldiers / 2, soldiers / 2));
        for (var frame = 0; frame < approach; frame++)
            Loop.Frame(1 / 60.0);

        var times = new double[measured];
        // Both hold the counts at the start here and become differences after the loop.
        var (sweeps, garbage) = (ActorManager.instance.sweeps, GC.GetTotalAllocatedBytes());
        for (var frame = 0; frame < measured; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60.0);
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        garbage = GC.GetTotalAllocatedBytes() - garbage;
        sweeps = ActorManager.instance.sweeps - sweeps;
        Array.Sort(times);
        Report($"battle{soldiers}", times[measured / 2], "ms");
        // Index 1188 of the 1200 sorted times.
        Report($"battle{soldiers}P99", times[measured * 99 / 100], "ms");
        Report($"battle{soldiers}Garbage", (double)garbage / measured, "bytes");
        // Seconds of game time per sweep: 40 sweeps in 20 s give 0.5. Without a sweep it reports
        // the whole 20 s instead of dividing by zero.
        Report($"battle{soldiers}Sweep", measured / 60.0 / Math.Max(sweeps, 1), "s");
        Report($"battle{soldiers}Fighting", ActorManager.instance.aiActorControllers.Count(mind => mind && mind.HasSpottedTarget()), "soldiers");
    }

    /// <summary>
    /// Draws one frame per step of the routine; the numbers it yields are ignored.
    /// </summary>
    private static void Play(IEnumerator<float> routine)
    {
        while (routine.MoveNext())
            Loop.Frame(1 / 60.0);
    }
}

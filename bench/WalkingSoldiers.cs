/*
 * Sends 200 soldiers of two teams over hilly ground and measures each frame twice: as a whole, and
 * only the two spans in which the soldiers' code runs. Begin and End are hooked into stages of the
 * loop and work as a pair: Begin notes the start in since, End adds the span to time. Run sets
 * time to zero before each frame and stores the sum after it.
 */
using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>Two hundred soldiers cross rolling ground. The time of their own code is measured apart from that of poses and physics.</summary>
public sealed class WalkingSoldiers : Benchmark
{
    private const int count = 200, frames = 600;
    private readonly List<double> own = [], whole = [];
    private long since;
    private double time;

    public override void Run()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Loop.Frame(1 / 60.0);
        ActorManager.instance.StartGame();
        GameManager.instance.ingame = true;
        var terrain = PhysicsWorlds.Hills();
        var dice = new Dice(4);
        var soldiers = Enumerable.Range(0, count).Select(i => ActorManager.CreateAIActor(i % 2)).ToArray();
        foreach (var soldier in soldiers)
            soldier.SpawnAt(PhysicsWorlds.Ground(terrain, dice, 150), Quaternion.Identity);
        // The game's calls lie between these stages.
        Loop.On(Stage.Contacts, Begin, 1000);
        // The first span goes from Contacts to Animate, the second from AnimationEvents to
        // AfterLate. What runs from Animate to AnimationEvents is left out of the sum. Each End
        // needs its own Begin, or it would count an earlier span again.
        Loop.On(Stage.Animate, End, -1000);
        Loop.On(Stage.AnimationEvents, Begin, 1000);
        Loop.On(Stage.AfterLate, End, -1000);
        var garbage = 0L;
        for (var frame = 0; frame < frames; frame++)
        {
            // New goals are given at frames 0 and 300.
            if (frame % 300 == 0)
                foreach (var soldier in soldiers)
                    ((AiActorController)soldier.controller).GotoDirect(PhysicsWorlds.Ground(terrain, dice, 150));
            time = 0;
            var before = GC.GetTotalAllocatedBytes();
            var start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60.0);
            // The first 100 frames are played but not counted, which leaves 500 values.
            if (frame < 100)
                continue;
            whole.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            own.Add(time);
            garbage += GC.GetTotalAllocatedBytes() - before;
        }
        own.Sort();
        whole.Sort();
        // Index 100 of 500 sorted values: a fast frame, with a fifth of them below it. The two
        // lists are sorted apart, so both figures need not come from the same frame.
        Report("soldiers200Code", own[own.Count / 5], "ms");
        Report("soldiers200Frame", whole[whole.Count / 5], "ms");
        Report("soldiers200Garbage", garbage / (double)own.Count, "bytes");
    }

    private void Begin() => since = Stopwatch.GetTimestamp();
    private void End() => time += Stopwatch.GetElapsedTime(since).TotalMilliseconds;
}

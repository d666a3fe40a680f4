/*
 * Measures frames in which 100 objects run the same small script. Run sets up the scripting
 * services first, because the behaviours need them, then adds the walkers and lets the loop run.
 * It times each frame by itself in order to report a slow one besides the usual one.
 */
using Game;

namespace Bench;

/// <summary>A frame of 100 scripts, each of which reads two places, reckons with them and moves its object.</summary>
public sealed class Scripts : Benchmark
{
    public override void Run()
    {
        Content.AddGameFolders();
        var services = new SceneObject("Scripting");
        services.Add<ScriptConsole>();
        // The engine and the events are added while the manager's initializer runs, so both are on
        // the object before the manager is.
        services.Add(new TolvanscriptManager { _engine = services.Add<ScriptEngine>(), _events = services.Add<TolvanscriptEvents>() });
        // A walker moves away from its home by the frame time, about 1/60 in each frame, and jumps
        // back once it is more than 5 away, after some 300 frames. So it moves in every frame
        // without ever getting far.
        var source = new TextAsset("Walker", """
            behaviour("Walker")
            function Walker:Awake() self.home = self.transform.position end
            function Walker:Update()
                local way = self.transform.position - self.home
                if way.magnitude > 5 then way = Vector3.zero end
                self.transform.position = self.home + way + Vector3(0, 0, Time.deltaTime)
            end
            """);
        for (var i = 0; i < 100; i++)
            new SceneObject("Walker").Add(new ScriptedBehaviour { source = source });
        var frames = new double[2000];
        for (var i = 0; i < 500; i++)
            Loop.Frame(1 / 60.0);
        for (var i = 0; i < frames.Length; i++)
            frames[i] = Measure(1, static _ => Loop.Frame(1 / 60.0), rounds: 1) / 1e6;
        Array.Sort(frames);
        Report("scripts100", frames[frames.Length / 2], "ms");
        // Entry 1980 of the 2,000 sorted times: only 19 frames come after it.
        Report("scripts100OneInAHundred", frames[frames.Length * 99 / 100], "ms");
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Loop.Frame(1 / 60.0);
        Report("scripts100Garbage", (GC.GetAllocatedBytesForCurrentThread() - before) / 100 / 1000.0, "KB");
    }
}

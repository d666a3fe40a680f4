/*
 * Times a frame of a scene in which few objects have work to do, then counts the bytes that such a
 * frame allocates. Every fifth object gets a Moving, which makes 2,000 of the 20,000 components.
 */
namespace Bench;

/// <summary>A frame of 10,000 objects with 20,000 components, of which a tenth has a frame call.</summary>
public sealed class Objects : Benchmark
{
    public override void Run()
    {
        for (var i = 0; i < 10_000; i++)
        {
            var place = new SceneObject("Thing");
            place.Add<Still>();
            if (i % 5 == 0)
                place.Add<Moving>();
            else
                place.Add<Still>();
        }
        Report("objects", Measure(100, static _ => Loop.Frame(1 / 60.0)) / 1e6, "ms");
        // Counted after the timing, so that what the first frames allocate is left out. The
        // counter covers this thread only.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            Loop.Frame(1 / 60.0);
        Report("objectsGarbage", (GC.GetAllocatedBytesForCurrentThread() - before) / 1000.0, "bytes");
    }

    private sealed class Still : Component;

    private sealed class Moving : Component
    {
        private float angle;

        protected internal override void OnFrame() => angle += Clock.FrameTime;
    }
}

namespace Bench;

/// <summary>A frame of 10,000 objects with 20,000 components, of which a tenth has a frame call.</summary>
internal sealed class Objects : Measurement
{
    public override IEnumerable<Figure> Measure()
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
        Action frame = static () => Loop.Frame(1 / 60.0);
        Times(300, frame);      // compiled and settled
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            frame();
        var garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        yield return new Figure("objects", Times(1000, frame)[500] / 1000, "ms");
        yield return new Figure("objectsGarbage", garbage / 1000.0, "bytes");
    }

    private sealed class Still : Component;

    private sealed class Moving : Component
    {
        private float angle;

        protected override void OnFrame() => angle += Clock.FrameTime;
    }
}

/*
 * Measures a frame of a scene with 10,000 objects, then the copying of a small tree of objects.
 * The first part fills the scene with Idle and Busy components; the second, after a reset, builds
 * a template of 30 objects linked by Joint.
 */
namespace Bench;

/// <summary>The cost of the scene itself: many objects of which few do something, and copies of a template of a soldier's size.</summary>
public sealed class SceneObjects : Benchmark
{
    public override void Run()
    {
        for (var i = 0; i < 10_000; i++)
        {
            var thing = new SceneObject("thing");
            thing.Add(new Idle());
            if (i % 5 == 0)
                thing.Add(new Busy());
            else
                thing.Add(new Idle());
        }
        // Two frames run first, so that what new components need at their start isn't measured.
        Loop.Frame(1 / 60.0);
        Loop.Frame(1 / 60.0);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Report("scene10000", Measure(200, _ => Loop.Frame(1 / 60.0)) / 1e6, "ms");
        Report("scene10000Garbage", (GC.GetAllocatedBytesForCurrentThread() - bytes) / 1800.0, "B");

        Statics.ResetAll();
        var soldier = new SceneObject("soldier");
        var bone = soldier;
        for (var i = 1; i < 30; i++)
        {
            // Every sixth bone starts a new chain at the soldier: bones 1 to 5 form the first, and
            // 6, 12, 18 and 24 begin four more of six bones each.
            bone = new SceneObject($"bone {i}", i % 6 == 0 ? soldier : bone);
            bone.Add(new Joint { next = bone.Transform.Parent });
        }
        soldier.SetActive(false);
        // Each copy is destroyed at once, so that the scene doesn't grow from one to the next. The
        // figure covers both.
        Report("copySoldier", Measure(500, _ => soldier.Copy().DestroyNow(), rounds: 20) / 1000, "µs");
    }
}

public sealed class Idle : Component;

public sealed class Busy : Component
{
    private int frames;
    protected internal override void OnFrame() => frames++;
}

public sealed class Joint : Component
{
    public Transform? next;
    public float weight = 1;
    public Vector3 offset;
}

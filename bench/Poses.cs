/*
 * Times whole frames in which 200 animators blend movement and looks, first with the helper
 * threads and then without. The soldiers are set up once and keep their parameters, so both
 * figures measure the same scene.
 */
namespace Bench;

/// <summary>States, clips, looks and bones of 200 soldiers who move in all directions, on all cores and on one.</summary>
public sealed class Poses : Benchmark
{
    private const int soldiers = 200;

    public override void Run()
    {
        // Kept in order to be put back at the end, since the setting is shared by the whole
        // process.
        var all = Workers.Helpers;
        Content.AddGameFolders();
        var model = Content.Load<Model>("models/soldier-blue-1")!;
        var rules = Content.Load<AnimatorController>("animators/soldier");
        for (var i = 0; i < soldiers; i++)
        {
            var body = new SceneObject("Soldier");
            model.CreateObjects(body);
            var animator = body.Add(new Animator { Controller = rules });
            animator.SetBool("moving", true);
            // x goes from -2 to 2 and y from -2 to 4. As 5 and 7 have no common factor, all 35
            // pairs occur.
            animator.SetFloat("movement x", i % 5 - 2);
            animator.SetFloat("movement y", i % 7 - 2);
            animator.SetLookAtPosition(new Vector3(10, 5, 90));
            animator.SetLookAtWeight(1, 1, 1);
        }
        for (var i = 0; i < 600; i++)
            Loop.Frame(1 / 60.0);
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        Report("poses", Measure(200, _ => Loop.Frame(1 / 60.0)) / 1e6, "ms");
        Report("posesGarbage", (GC.GetAllocatedBytesForCurrentThread() - garbage) / 1800.0, "B");
        Workers.Helpers = 0;
        Report("posesOneCore", Measure(200, _ => Loop.Frame(1 / 60.0)) / 1e6, "ms");
        Workers.Helpers = all;
    }
}

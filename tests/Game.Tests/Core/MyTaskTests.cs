/*
 * Runs MyTask through its life, with one counter for the steps of its work and one for its reports
 * of the end.
 */
namespace Game.Tests;

public sealed class MyTaskTests : FreshGame
{
    private int steps, reports;

    [Fact]
    public void A_task_can_be_held_and_finished()
    {
        var task = new MyTask(Count());
        task.Finished += _ => reports++;
        Play(0.1f);
        Assert.True(steps > 2);
        task.Pause();
        Play(0.1f);
        // Read only after some paused frames, so that a step still under way at the pause does no
        // harm.
        var held = steps;
        Play(0.1f);
        Assert.Equal(held, steps);
        task.Resume();
        Play(0.1f);
        Assert.True(steps > held);
        task.Finish();
        Play(0.1f);
        // Resuming a finished task must not bring a second report.
        task.Resume();
        Play(0.1f);
        Assert.Equal(1, reports);
    }

    [Fact]
    public void A_task_without_work_reports_in_the_next_frame()
    {
        // The listener is added after the constructor has run, so a report from within the
        // constructor would be missed.
        new MyTask(null).Finished += _ => reports++;
        Assert.Equal(0, reports);
        Play(1 / 30f);
        Assert.Equal(1, reports);
    }

    /// <summary>
    /// Never ends by itself; only Finish can bring the report.
    /// </summary>
    private IEnumerator<Wait> Count()
    {
        while (true)
        {
            steps++;
            yield return Wait.Frame;
        }
    }
}

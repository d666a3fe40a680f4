namespace Game;

/// <summary>An example of how a task is used in code: it runs until twenty seconds of game time have passed.</summary>
[ForAuthors("Trials")]
public sealed class UseTask : Component
{
    protected override void OnStarted()
    {
        var task = new MyTask(TaskOne());
        task.Finished += finished =>
        {
            if (finished)
                Log.Info("after 匿名 finished");
        };
    }

    private static IEnumerator<Wait> TaskOne()
    {
        while (true)
        {
            Log.Trace("TaskOne running");
            if (CheckTaskOneFinished())
                break;
            yield return Wait.Frame;
        }
        Log.Info("TaskOne Finished");
    }

    private static bool CheckTaskOneFinished()
    {
        Log.Trace($"Time.time:{Clock.Time}");
        return Clock.Time > 20;
    }
}

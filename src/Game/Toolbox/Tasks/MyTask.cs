namespace Game;

/// <summary>A running task, as its owner holds on to it.</summary>
public sealed class MyTask
{
    private readonly MyTaskManager.TaskState task;

    public event Action<bool>? Finished;

    public MyTask(IEnumerator<Wait>? routine, bool autoStart = true)
    {
        task = MyTaskManager.CreateTask(routine);
        task.Finished += result => Finished?.Invoke(result);
        if (autoStart)
            task.Start();
    }

    public void Pause() => task.Pause();
    public void Resume() => task.Resume();
    public void Finish() => task.Finish();
}

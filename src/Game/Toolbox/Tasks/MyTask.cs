namespace Game;

/// <summary>A routine that whoever started it can pause, resume and finish.</summary>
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

/*
 * Steps a routine inside a monitor that runs on the host and reads the state before each step.
 * Start launches the monitor, while Pause, Resume and Finish only set the state, so they take
 * effect when the monitor next wakes. Leaving its loop raises Finished.
 */
namespace Game;

public sealed partial class MyTaskManager
{
    /// <summary>One task: a routine, and whether it is running, paused or finished.</summary>
    public sealed class TaskState(MyTaskManager host, IEnumerator<Wait>? routine)
    {
        public enum State { Running, Paused, Stopped, Finished }

        public State state { get; private set; } = State.Running;

        /// <summary>Raised once when the task has ended, always with true.</summary>
        public event Action<bool>? Finished;

        public void Start()
        {
            state = State.Running;
            host.Run(TaskStateMonitor());
        }

        public void Pause() => state = State.Paused;

        public void Resume()
        {
            if (state == State.Paused)
                state = State.Running;
        }

        public void Finish() => state = State.Finished;

        private IEnumerator<Wait> TaskStateMonitor()
        {
            // Waiting a frame first lets the caller subscribe to Finished after starting the task,
            // even if the routine is null or ends at once.
            yield return Wait.Frame;
            while (state is State.Running or State.Paused)
            {
                if (state == State.Paused)
                    yield return Wait.Frame;
                else if (routine is not null && routine.MoveNext())
                    yield return routine.Current;
                else
                    state = State.Finished;
            }
            Finished?.Invoke(true);
        }
    }
}

namespace Game;

/// <summary>Replaces the bridges of all networks on a developer's machine: remembers what was asked, and calls back a moment later.</summary>
public sealed class SimulatedBridge : IJavaBridge
{
    private const int REMEMBERED = 20;

    private readonly HashSet<string> ready = [];

    /// <summary>Calls of the adapters and callbacks to them, the latest last.</summary>
    public readonly Queue<string> log = [];
    /// <summary>
    /// The failures to simulate: the bridge's class is missing, there is no screen, calls fail, there is no advertisement to load.
    /// </summary>
    public bool isMissing, hasNoActivity, fails, isEmpty;

    public object? CurrentActivity => hasNoActivity ? null : "screen";

    public void Open(string bridge)
    {
        if (isMissing)
            throw new TypeLoadException($"{bridge} is missing");
    }

    public bool Call(AdNetworkRow caller, string method, params object?[] arguments)
    {
        Remember($"{caller.Name}: {method}({string.Join(", ", arguments)})");
        if (fails)
            throw new InvalidOperationException("simulated");
        if (method == caller.Ready)
            return ready.Contains(caller.Name);
        if (method == caller.Load && isEmpty)
            Answer(caller, caller.Callbacks.LoadFailed);
        else if (method == caller.Load)
        {
            ready.Add(caller.Name);
            Answer(caller, caller.Callbacks.LoadOk);
        }
        else if (method == caller.Show && ready.Remove(caller.Name))
            Answer(caller, caller.Callbacks.Show, caller.Callbacks.Complete, caller.Callbacks.Close);
        else if (method == caller.Show)
            return false;
        return true;
    }

    /// <summary>Calls the adapter back in later frames, as a network does.</summary>
    private void Answer(AdNetworkRow caller, params string[] callbacks)
    {
        RunForever.ins.Run(Send());

        IEnumerator<Wait> Send()
        {
            foreach (var callback in callbacks)
            {
                yield return Wait.RealSeconds(0.1f);
                if (callback.Length == 0)
                    continue;
                Remember($"{callback} to {caller.Name}");
                AdNetworks.Deliver(caller.Name, callback, "simulated");
            }
        }
    }

    private void Remember(string line)
    {
        log.Enqueue(line);
        if (log.Count > REMEMBERED)
            log.Dequeue();
    }
}

using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// Watches a value that a method of a script returns. It is read in each frame; when it changes, another method is called, or a panel shows it.
/// </summary>
public sealed class ValueMonitor(string monitorMethodName, string? callbackMethodName, ValueMonitorPanel? panel, DynValue monitorData)
{
    /// <summary>The monitor whose methods are running now; null if none is.</summary>
    public static ValueMonitor? invokingMonitor;

    private LuaMethod monitor, callback;
    private DynValue lastValue = DynValue.Nil;

    public readonly string monitorMethodName = monitorMethodName;
    /// <summary>The data that the script passed when it added the monitor. The called methods can read it as CurrentEvent.listenerData.</summary>
    public readonly DynValue monitorData = monitorData;

    /// <summary>Finds the monitor's methods by their names, and reads the first value without reporting it as a change.</summary>
    public void UpdateMethodPointers(ScriptedBehaviour script)
    {
        monitor = script.GetMethod(monitorMethodName);
        callback = callbackMethodName is null ? default : script.GetMethod(callbackMethodName);
        if (TryRead(out var value))
            Accept(value);
    }

    public void Update()
    {
        if (!TryRead(out var value) || value.Equals(lastValue))
            return;
        // When the called method fails, the old value stays: the change is reported again in the next frame.
        var outer = invokingMonitor;
        invokingMonitor = this;
        var isHeard = callback.TryCall(out _, value);
        invokingMonitor = outer;
        if (isHeard)
            Accept(value);
    }

    public void OnRemoved()
    {
        if (panel is { IsAlive: true })
            panel.Object.Destroy();
    }

    private void Accept(DynValue value)
    {
        lastValue = value;
        if (panel is { IsAlive: true })
            panel.UpdateValueText(value.ToPrintString());
    }

    private bool TryRead(out DynValue value)
    {
        var outer = invokingMonitor;
        invokingMonitor = this;
        var went = monitor.TryCall(out value);
        invokingMonitor = outer;
        return went;
    }

    [ResetsStatics]
    private static void Reset() => invokingMonitor = null;
}

using MoonSharp.Interpreter;

namespace Game;

/// <summary>Asks a method of a script each frame for a value. When it has changed, another method is called, or a panel shows it.</summary>
public sealed class ValueMonitor(string monitorMethodName, string? callbackMethodName, ValueMonitorPanel? panel, DynValue monitorData)
{
    /// <summary>The monitor whose methods run at this moment, if any.</summary>
    public static ValueMonitor? invokingMonitor;

    private LuaMethod monitor, callback;
    private DynValue lastValue = DynValue.Nil;

    public readonly string monitorMethodName = monitorMethodName;
    /// <summary>Data that the script gave along with the monitor. The called methods read it as CurrentEvent.listenerData.</summary>
    public readonly DynValue monitorData = monitorData;

    /// <summary>Looks the methods up and takes the current value as the first one, without telling anybody.</summary>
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

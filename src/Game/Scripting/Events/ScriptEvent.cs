using MoonSharp.Interpreter;

namespace Game;

/// <summary>Something that scripts listen to, and that they may take upon themselves. Its listeners go with their scripts.</summary>
public class ScriptEvent
{
    /// <summary>Those that are being told at this moment, the innermost last.</summary>
    private static readonly Stack<ScriptEvent> callStack = new();

    private readonly List<EventListener> eventListeners = [];
    private EventListener? invokingListener;
    /// <summary>Consumed in the call under way. A listener may make the same happen again, which has an answer of its own.</summary>
    private bool isTaken;

    /// <summary>A listener dealt with it: the caller does nothing more.</summary>
    public bool isConsumed;

    private sealed record EventListener(ScriptedBehaviour Script, string MethodName, DynValue Data);

    public static ScriptEvent? Current => callStack.TryPeek(out var innermost) ? innermost : null;

    public bool HasListeners => eventListeners.Count > 0;

    /// <summary>Calls the method whenever this happens. A second time changes nothing.</summary>
    public void AddListener(ScriptedBehaviour script, string methodName, DynValue data)
    {
        if (!script.HasMethod(methodName))
            throw new ScriptRuntimeException($"cannot find method '{methodName}'");
        RemoveInvalidListeners();
        if (!eventListeners.Exists(known => known.Script == script && known.MethodName == methodName))
        {
            eventListeners.Add(new(script, methodName, data));
            script.Hears(this);
        }
    }

    public void RemoveListener(ScriptedBehaviour script, string methodName)
    {
        var at = eventListeners.FindIndex(known => known.Script == script && known.MethodName == methodName);
        if (at >= 0)
            eventListeners.RemoveAt(at);
    }

    public void RemoveInvalidListeners() => eventListeners.RemoveAll(static known => !known.Script);

    public void Consume() => isConsumed = isTaken = true;

    /// <summary>What the listener said when it was added; the method reads it there.</summary>
    public DynValue GetCurrentInvokingListenerData() => invokingListener?.Data ?? DynValue.Nil;

    /// <summary>Tells all listeners in the order in which they came. They may come and go meanwhile.</summary>
    protected void InvokeScripts(params ReadOnlySpan<object?> arguments)
    {
        RemoveInvalidListeners();
        if (eventListeners.Count == 0)
            return;
        var (outer, monitor, wasTaken) = (invokingListener, ValueMonitor.invokingMonitor, isTaken);
        isTaken = false;
        ValueMonitor.invokingMonitor = null;        // listeners find their own data, also when a monitor's method made it happen
        callStack.Push(this);
        try
        {
            foreach (var listener in eventListeners.ToArray())
                if (listener.Script)
                {
                    (invokingListener, isConsumed) = (listener, isTaken);
                    listener.Script.Call(listener.MethodName, arguments);
                }
        }
        finally
        {
            callStack.Pop();
            (invokingListener, ValueMonitor.invokingMonitor) = (outer, monitor);
            (isConsumed, isTaken) = (isTaken, wasTaken);
        }
    }

    [ResetsStatics]
    private static void Reset() => callStack.Clear();
}
